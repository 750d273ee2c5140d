using Art.Looks;
using Art.Stages;
using Art.Village;
using Art.Worlds;
using Engine.World;
using Qel.App;
using Qel.Data;
using Qel.Production;
using Qel.Rewards;

namespace Qel.Features;

/// <summary>Where the witch lives: a plot at first, then her tent, with a sign that says how long she sleeps, or offers her help.</summary>
sealed class BoosterCamp : Component
{
    const float TentRadius = 1.5f, UnlockOrthoSize = 23;
    static readonly Vector3 tent = new(0, 0, -0.5f), signPlace = new(0, 3, -0.5f);
    [Inject] readonly BoosterArea booster = null!;
    [Inject] readonly BoostDataConfig config = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly WalkGround ground = null!;
    [Inject] readonly StageManager stages = null!;
    [Inject] readonly SignLayer signs = null!;
    [Inject] readonly ViewManager views = null!;
    [Inject] readonly CameraController camera = null!;
    [Inject] readonly ParticleEffectManager effects = null!;
    [Inject] readonly AudioManager audio = null!;
    [Inject] readonly NotificationPopup notification = null!;
    [Inject] readonly IRewardedAds ads = null!;
    readonly SceneObject plot = new("Plot"), camp = new("Camp");
    readonly Image adIcon = Icon("film", 42).CenteredVertically();
    WorldSign? locked, prompt, boostNow, coolDown;
    Vector3 place;

    public const string BoostId = "BoostNow";
    public bool HasUnlocked { get; private set; }
    public Witch? Witch { get; private set; }
    /// <summary>What the player taps.</summary>
    public Pickable Ground => field ??= new(new(4, 2, 3.6f)) { Tapped = Tap };

    protected override void Wake()
    {
        if (booster.CampPlace is not { } at) return;
        place = at with { Y = Island.Meadow };
        ground.Grid.Close(point => Vector2.Distance(point, new(at.X + tent.X, at.Z + tent.Z)) < TentRadius);
        plot.Components.Add(new StillLook(() => Plots.Reserved));
        camp.Components.Add(new CampLook(booster));
        Scene.Objects.Add(new("Booster camp") { LocalPosition = place, Components = { Ground }, Children = { plot, camp } });
        HangSigns();
    }

    protected override void Start()
    {
        if (booster.CampPlace == null) return;
        camp.IsActive = false;
        if (userData is { IsUnlockedBooster: true, IsWitchOutside: false }) Pitch();
        Listen<DoubleSpeedBoosted>(_ => OnUnlocked()); // called by her button before anybody had asked her in
    }

    void HangSigns()
    {
        var time = new ValueLabel(() => Math.Ceiling(booster.RemainingTime.TotalSeconds), left => StringPool.Write($"{(int)left / 60:00}m {left % 60:00}s"), Theme.Small);
        var boost = Fill(new Button { Clicked = Tap }, Row(6, adIcon, Icon("bolt", 48), Line("x2", Theme.ButtonText).CenteredVertically()));
        locked = new LockSign($"Level {config.UnlockedLevel}", () => place);
        prompt = new WantSign("witch", () => place + Vector3.UnitY, Tap);
        coolDown = Fill(new WorldSign(() => place + signPlace) { Kind = SignKind.News }, Row(6, Icon("clock", 36), time.CenteredVertically()).On(Theme.Pill, 14, 6));
        boostNow = Fill(new WorldSign(() => place + signPlace) { Kind = SignKind.Remark, MovesAside = true }, boost.WithId(BoostId).On(Theme.Green, 18, 12));
        Fill(signs, locked.If(false), prompt.If(false), boostNow.If(false), coolDown.If(false));
    }

    protected override void Update(float seconds)
    {
        if (locked == null) return;
        // The middle of an island opens with its well, and its clouds wait for the camera.
        bool isInSight = (userData.IsUnlockedOrder || userData.CurrentMapType != MapType.Normal) && stages.Covered.Count + stages.Clearing.Count == 0;
        locked.IsVisible = isInSight && !HasUnlocked && !booster.CanUnlock;
        prompt!.IsVisible = isInSight && !HasUnlocked && booster.CanUnlock;
        boostNow!.IsVisible = isInSight && HasUnlocked && booster.IsReady;
        adIcon.IsVisible = ads.Cost == AdCost.Ad;
        coolDown!.IsVisible = isInSight && HasUnlocked && booster.IsCooldownTime;
    }

    void Tap()
    {
        if (HasUnlocked && booster.IsReady) views.Get<PopupDoubleSpeedView>().Open(booster);
        else if (HasUnlocked)
        {
            notification.ShowNotification(booster.IsCooldownTime
                ? $"The witch is asleep. She wakes in {Utility.TimeToString(booster.RemainingTime)}." : "The witch is busy.");
        }
        else if (!booster.CanUnlock) notification.ShowNotification($"A witch moves in at level {config.UnlockedLevel}.");
        else
        {
            views.Show(new PopupBoosterUnlockView(OnUnlocked) { OnCloseView = () => camera.Unfocus() });
            camera.Focus(place, UnlockOrthoSize);
        }
    }

    /// <summary>Flies to the plot, if she is waiting to be asked in. Her sign is up by itself.</summary>
    [Unused]
    public void CheckCanUnlock()
    {
        if (booster.CampPlace != null && booster.CanUnlock && !HasUnlocked) camera.MoveToPosition(place);
    }

    public void OnUnlocked()
    {
        if (HasUnlocked) return;
        userData.IsUnlockedBooster = true;
        userData.IsWitchOutside = false;
        Pitch();
        effects.PlayUnlockSmokePuffFX(place, size: 0.5f);
        audio.PlaySFX("UnlockStage", 1);
        camp.LocalScale = Vector3.Zero;
        Play(camp.ScaleTo(Vector3.One, 0.25f, Ease.OutBack));
    }

    void Pitch()
    {
        HasUnlocked = camp.IsActive = true;
        plot.IsActive = false;
        Witch = new(booster, place);
        Scene.Objects.Add(new("Witch") { LocalPosition = Witch.StartPoint, Components = { Witch.Agent, Witch } });
    }

    /// <summary>The drum beats by itself while the spell lasts.</summary>
    sealed class CampLook(BoosterArea booster) : Look
    {
        protected override void Draw(View view) =>
            view.Draw(Homes.BoosterCamp, Owner.Place, Homes.Drumming, booster.IsActiveBooster ? view.Time * 2.5f % 1 : 0);
    }
}
