/*
 * Builds the overlay of a battle in Wake and keeps its texts in step with the battle. Changes of
 * phase or enemy count mark it stale, and Refresh rewrites the labels from the current state, so
 * no text is patched by the events themselves. The turns of the battle play through one Banner: a
 * wave opens on the Ready phase and is reported cleared on MsgWaveEnded. MsgBattleEnded hides the
 * HUD and shows the result popup, whose closing leads out of the battle.
 */
using Engine.World;
using Qel.Locks;

namespace Qel.Battle;

/// <summary>What lies over a battle: where we are, who is left, what is won, the boat, and the banners and popups of its turns.</summary>
sealed class BattleHud : Component
{
    [Inject] readonly Expedition expedition = null!;
    [Inject] readonly BattleManager battle = null!;
    [Inject] readonly UnitSpawner spawner = null!;
    [Inject] readonly BattleSelectionManager selection = null!;
    [Inject] readonly TutorialManager tutorials = null!;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly Camera camera = null!;
    readonly Label wave = Small(""), enemies = Number("");
    readonly Banner banner = new();
    UIView? result;

    protected override void Wake()
    {
        var hud = layers.Hud;
        hud.AddBehindButtons(new LifeBars(battle, spawner, expedition.Field, camera));
        Fill(hud.Top, LevelPanel(), Column(10, EnemyCountPanel(), Loot()).At(Align.End, Align.Start));
        hud.Bottom.Children.Add(new UnitSelectionPanel(spawner, battle, tutorials));
        hud.Children.Add(banner);
        hud.SetupStartSequence();
        // The clock is held while the result or the question about retreat is open. Until a battle
        // ends, result is null, and the pattern counts that as not open.
        Game.Clock.Hold(this, () => result is { IsOpen: true } || layers.Views.IsOpen<PopupRetreatView>());
        Listen<MsgWaveEnded>(_ => banner.Play("Wave cleared", "ribbon_green"));
        Listen<MsgBattleEnded>(ShowResult);
    }

    protected override void Start()
    {
        battle.HumanEntity.Subscribe(_ => MarkStale()).UntilDestroyed(this);
        battle.Phase.Subscribe(_ => MarkStale()).UntilDestroyed(this);
        battle.Phase.Where(phase => phase == BattlePhase.Ready).Subscribe(_ => OpenWave()).UntilDestroyed(this);
    }

    protected override void Refresh()
    {
        var level = battle.LevelController;
        int left = battle.HumanEntity.Value;
        // The order of the cases matters: enemies left come first, then the fort once all waves
        // are out and orders are still taken, and the last text covers everything else.
        enemies.Text = left > 0 ? $"Defeat <color={Theme.Highlight}>{left}</color> <sprite name=Islander> more"
            : battle.TakesOrders && level.IsAllWavesSpawned ? "Now the fort" : "Nobody left";
        // CurrentWave counts from zero, so 0 of 3 reads "wave 1 of 3". A level with a single wave
        // names no wave.
        wave.Text = level.TotalWaves > 1 ? $"Level {expedition.Level}, wave {level.CurrentWave + 1} of {level.TotalWaves}" : $"Level {expedition.Level}";
    }

    void OpenWave()
    {
        layers.Hud.ShowHUD();
        int number = battle.LevelController.CurrentWave;
        // Wave 0 has its own words; index 1 is announced as "Wave 2".
        banner.Play(number == 0 ? "To the beach" : $"Wave {number + 1}", "ribbon");
    }

    Element LevelPanel() => Column(2, Line(expedition.Field.Name, Theme.Level).Sized(40), wave).On(Theme.Pill, 30, 14).At(Align.Start, Align.Start);

    Element EnemyCountPanel() => Overlay(enemies.Sized(38).Middle()).On(Theme.Pill, 30, 16).Wide(440);

    /// <summary>Shows what has been picked up. A replay picks up nothing.</summary>
    Element Loot() => Row(20,
        new CurrencyPill("coin", () => battle.Tally.AccumulatedGold, width: 205),
        new CurrencyPill("elixir", () => battle.Tally.AccumulatedElixir, width: 205)).At(Align.End, Align.Start).If(!battle.Tally.IsReplay);

    void ShowResult(MsgBattleEnded end)
    {
        layers.Hud.HideHUD();
        // Kept in the field so that the hold on the clock set up in Wake sees it. Where to go is
        // decided only when the popup calls back on closing.
        layers.Views.Show(result = new PopupBattleResultView(end.BattleResult, battle.Tally, () =>
        {
            if (end.BackToMainScene) selection.GoToMainGame();
            else selection.LoadBattleSelectionScene(GameMode.Pve);
        }));
    }

    /// <summary>A ribbon that unfolds across the field, stays for a moment, and folds away.</summary>
    sealed class Banner : Element
    {
        Tween? show;

        public void Play(string text, string ribbon)
        {
            // The running show must stop before the new ribbon goes in, since its end clears
            // Children and would take the new one along.
            show?.Kill();
            var shown = Ornaments.Ribbon(text, ribbon, 860).At(Align.Center, Align.Start).WithMargin(0, 330, 0, 0);
            shown.Scale = new(0, 1);
            Children.Clear();
            Children.Add(shown);
            // Lasts 0.25 + 0.35 + 1.5 + 0.25 = 2.35 seconds. The ribbon starts with no width, so
            // nothing is seen during the first wait.
            show = Play(new TweenSequence { Finished = Children.Clear }
                .Wait(0.25f).Append(shown.ScaleTo(1, 0.35f, Ease.OutBack)).Wait(1.5f).Append(shown.ScaleTo(new Vector2(1, 0), 0.25f, Ease.OutQuart)));
        }
    }
}
