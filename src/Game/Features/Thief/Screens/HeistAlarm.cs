/*
 * Turns the state of a heist into what the player sees and hears. Start builds the card, the edges
 * and the layer of arrows, and then subscribes to the manager: ShowPanic switches the whole view
 * for the chase and back, and Follow handles arrows and the result as the heist moves on. The glow
 * at the edges is an element of its own that throbs by itself.
 */
using Engine.Geometry;
using Engine.World;
using Qel.App;
using Qel.Data;
using Qel.Progression;

namespace Qel.Features;

/// <summary>Clears the view for the chase: red edges, the thieves' card in place of the quest, and arrows to those who are out of sight.</summary>
sealed class HeistAlarm : Component
{
    [Inject] readonly ThiefManager manager = null!;
    [Inject] readonly HeistRewards rewards = null!;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly SignLayer signs = null!;
    [Inject] readonly QuestSwitcher switcher = null!;
    [Inject] readonly MusicManager music = null!;
    [Inject] readonly Camera camera = null!;
    readonly ThiefAlertScreen edges = new() { IsVisible = false };
    readonly Element arrows = new();
    ThiefQuestPanel card = null!;

    protected override void Start()
    {
        card = new(rewards.ClaimGems);
        switcher.Add(QuestSlot.Thief, card, () => card.IsOn);
        layers.Hud.AddBehindButtons(edges);
        layers.Hud.AddBehindButtons(arrows);
        // A win whose gems were not claimed yet is still in the record, so the card offers them
        // again.
        if (userData.MapData.ThiefData is { HasReward: true } record) card.SetWinState(record.RewardToClaim);
        // The card must exist before these subscriptions, as their handlers use it. The first
        // value is skipped here and for ThiefCaught, but not for EventState, whose first state is
        // followed too.
        manager.IsInPanicMode.Skip(1).Subscribe(ShowPanic).UntilDestroyed(this);
        manager.ThiefCaught.Skip(1).Subscribe(card.ShowCaught).UntilDestroyed(this);
        manager.EventState.Subscribe(Follow).UntilDestroyed(this);
    }

    protected override void Destroyed()
    {
        // The visible edges double as the mark that a chase is on, so the thief music is stopped
        // only if it was started here.
        if (edges.IsVisible) music.PlayThiefBGM(false);
    }

    void ShowPanic(bool isOn)
    {
        edges.IsVisible = layers.Hud.IsCleared = signs.IsCleared = isOn;
        layers.Hud.ShowBottomHUD(!isOn);
        music.PlayThiefBGM(isOn);
        if (isOn) card.SetData(manager.ThiefCaught.Value, manager.TargetThiefAmount);
    }

    void Follow(ThiefEventState state)
    {
        if (state.Timing == ThiefTiming.End)
        {
            arrows.Children.Clear();
            card.ShowResult(state.IsWin);
            if (state.IsWin && card.IsOn) layers.Effects.Burst(card.CenterOnScreen, 14, Icons.Get("star"));
        }
        else if (state.Timing == manager.CurrentHeist.IndicatorTiming)
        {
            // Old arrows go first, so a repeated state does not double them. Only thieves whom the
            // manager lists at this moment get one.
            arrows.Children.Clear();
            foreach (var thief in manager.Thieves) arrows.Children.Add(ThiefIndicator(thief));
        }
    }

    /// <summary>
    /// The position is null, which leaves the arrow without a target, once the thief is caught or
    /// has escaped, or while the HUD is not in its world mode.
    /// </summary>
    EdgeArrow ThiefIndicator(Thief thief) => new(camera,
        () => thief.IsAtLarge && layers.Hud.Mode == HudMode.World ? thief.Owner.Position : null, Icons.Get("arrow"), Icons.Get("thief"))
    { Obstacles = layers.Hud.Sides };
}

/// <summary>A red glow that throbs round the edges of the window.</summary>
sealed class ThiefAlertScreen : Element
{
    const int Bands = 12;
    const float BandWidth = 8, Throb = 5;
    static readonly Color red = new(255, 42, 30, Alpha: 20);
    static readonly BoxStyle glow = new(0, red, red);
    float time;

    public ThiefAlertScreen()
    {
        // All bands start at the edge and overlap, which makes the glow fade inwards: the outer 8
        // units lie under all 12 bands, those from 88 to 96 under just one.
        for (int band = 1; band <= Bands; band++)
            foreach (var side in (Align[])[Align.Start, Align.End])
                Fill(this,
                    new Element { Background = glow, Height = band * BandWidth }.At(Align.Fill, side),
                    new Element { Background = glow, Width = band * BandWidth }.At(side, Align.Fill));
    }

    protected override void UpdateSelf(float seconds)
    {
        time += seconds;
        // Swings between 0.4 and 1, about once in 1.26 seconds (2π / 5).
        Opacity = 0.7f + 0.3f * MathF.Sin(time * Throb);
    }

    /// <summary>
    /// Finds nothing at any point, so the glow does not catch taps meant for what lies under it.
    /// </summary>
    protected override Element? FindInside(Vector2 point) => null;
}
