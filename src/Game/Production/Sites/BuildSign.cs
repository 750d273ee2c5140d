using Qel.Data;
using Qel.Locks;

namespace Qel.Production;

/// <summary>Hangs over the ground of a stage that can be opened now, with what it makes and costs. It beckons once the player can pay.</summary>
sealed class BuildSign(Stage stage, ResourceType product) : Component
{
    public const string Id = "BuildSign";
    static readonly Vector3 top = new(0, 2.3f, 0);
    [Inject] readonly SignLayer signs = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    WorldSign sign = null!;
    Button button = null!;
    PriceTag price = null!;

    protected override void Wake()
    {
        price = new(stage.Coin, stage.UnlockPrice, () => userData.Gold);
        button = Fill(new Button { Name = Id, Clicked = stage.Tap }, Row(9, Icon($"{product}", 66), price.CenteredVertically())).On(Theme.Green, 15, 9);
        sign = Fill(new WorldSign(() => Owner.Position + top) { IsVisible = false, Kind = SignKind.Call }, button);
    }

    protected override void Enable() => signs.Children.Add(sign);

    protected override void Update(float seconds)
    {
        sign.IsVisible = stage.IsForSale && !stage.IsUnderClouds;
        if (!sign.IsVisible) return;
        price.Price = stage.UnlockPrice;
        button.IsEnabled = tutorials.CanClickStage(stage.StageType);
        // It pops up with the ground when the camera comes there.
        float beat = price.CanPay ? 1 + 0.05f * MathF.Sin((float)Game.InterfaceClock.Now * 4) : 1;
        button.Scale = new(Owner.LocalScale.X * beat);
    }

    protected override void Disable() => signs.Children.Remove(sign);
}
