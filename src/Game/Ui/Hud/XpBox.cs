using Qel.Data;

namespace Qel.Ui;

/// <summary>The player's level and how far it is to the next one.</summary>
sealed class XpBox : Element
{
    readonly UserData userData;
    readonly UserLevelConfig levels;
    readonly Effects effects;
    readonly Label number = Plain("", Theme.Level).Middle();
    readonly Meter progress = new() { Covered = new(10, 0, 26, 0) };
    readonly Element badge, boost;
    (int Level, long Xp)? shown;

    public XpBox(UserData userData, UserLevelConfig levels, ExpBoosterConfig booster, Effects effects)
    {
        this.userData = userData;
        this.levels = levels;
        this.effects = effects;
        badge = Overlay(number.WithMargin(0, 0, 0, 8)).Wide(117).High(117).On(Theme.Badge);
        boost = Ornaments.Tag($"x{1 + booster.ExpMultiplier}").WithMargin(70, -8, 0, 0);
        Fill(this, progress.WithMargin(104, 0, 22, 0), Icon("xp", 52).At(Align.End, Align.Center), badge, boost);
    }

    protected override void UpdateSelf(float seconds)
    {
        boost.IsVisible = userData.HasExpModifier;
        if (shown != (userData.Level, userData.Xp)) Refresh(userData.Level, userData.Xp);
        base.UpdateSelf(seconds);
    }

    void Refresh(int level, long xp)
    {
        var before = shown;
        shown = (level, xp);
        number.Text = $"{level}";
        var (start, end) = levels.GetProgress(xp);
        if (level < levels.MaxLevel) progress.Show(xp - start, end - start, $"{Utility.MoneyToString(xp - start)}/{Utility.MoneyToString(end - start)}"); // millions would not fit
        else progress.Show(1, 1, "MAX");
        if (before == null) return;
        badge.Bump();
        if (level > before.Value.Level)
            badge.Play(new FreeTween(_ => { }, 0.5f) { Finished = () => effects.Burst(badge.CenterOnScreen, 16, Icons.Get("star")) });
    }
}
