using Engine.Core;
using Engine.Interface;
using Qel.Account;
using Qel.App;
using Qel.Composition;
using Qel.Data;
using Qel.DevTools;
using Qel.Online;
using Qel.Shop;
using Qel.Ui;

namespace Tests.Online;

/// <summary>The real game on a server, worked by hand.</summary>
sealed class PlayerWithAccount : IDisposable
{
    const string Elsewhere = "https://qel.example/";

    public PlayerWithAccount(FlakyServer server, string? folder = null, string address = Elsewhere)
    {
        Folder = folder ?? TestFolder.Create();
        Game = QelGame.StartInWorld(Folder, more: new Silence());
        Game.Log.Write = Log.Add;
        server.Connect(Game, address);
        Hand = new(Game);
        Hand.CloseAll();
    }

    public string Folder { get; }
    public string KeyFile => Path.Combine(Folder, KeyFileLoginManager.FileName);
    public Game Game { get; }
    public Hand Hand { get; }
    public List<string> Log { get; } = [];
    public UserData Data => Get<UserData>();
    public bool IsSignedIn => Get<SaveLoadManager>().IsSignedIn;

    public T Get<T>() where T : class => Game.Scope.Get<T>();

    /// <summary>Somebody with 77 gems, whose game is on the server.</summary>
    public static PlayerWithAccount SignedIn(FlakyServer server, string address = Elsewhere)
    {
        var player = new PlayerWithAccount(server, address: address);
        player.Data.PurchasedProducts.Value.Add("a pack");
        player.Data.Gem = 77;
        player.Connect();
        Assert.True(player.IsSignedIn);
        player.Hand.CloseAll();
        return player;
    }

    /// <summary>An empty folder with a copy of his key.</summary>
    public string MoveKey()
    {
        string folder = TestFolder.Create();
        File.WriteAllText(Path.Combine(folder, KeyFileLoginManager.FileName), File.ReadAllText(KeyFile) + "\n");
        return folder;
    }

    public void Connect()
    {
        Hand.Open<UserProfileView>(HudRank.Profile.Id);
        Hand.Wait(1);
        PressAndWait(AccountGroup.ConnectId);
        if (Hand.Front is PopupCloudSaveView) Game.Until(() => !Shows("fetching"));
    }

    /// <summary>Presses one of the chooser's buttons, and confirms.</summary>
    public void Choose(string id)
    {
        Hand.Open<PopupConfirmationView>(id);
        PressAndWait(PopupConfirmationView.YesId);
        Game.Until(() => Get<ITravel>().IsLoadingFinished);
    }

    /// <summary>Lets game time pass, and then the server answer.</summary>
    public void Play(float seconds)
    {
        Game.Advance(seconds);
        Game.Until(() => !Get<SaveLoadManager>().IsBusy);
    }

    public bool Shows(string text) => Hand.All<Label>(Hand.Front).Exists(label => label.Text.Contains(text));

    void PressAndWait(string id)
    {
        var signingIn = Get<SigningIn>();
        Hand.Press(id, until: () => true);
        Game.Until(() => !signingIn.IsWaiting);
        Hand.Wait(1);
    }

    public void Dispose() => Game.Dispose();
}
