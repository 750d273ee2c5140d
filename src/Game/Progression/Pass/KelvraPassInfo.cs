/*
 * Builds a popup with one row per step, an icon beside its text, and lets the rows grow in one
 * after the other.
 */
namespace Qel.Progression;

/// <summary>How a track of rewards works, in steps that come one after the other.</summary>
sealed class KelvraPassInfo : PopupView
{
    const float TimeEachAnim = 0.2f, Interval = 0.15f;

    public KelvraPassInfo(params (string Icon, string Text)[] steps) : base("How it works", "ribbon_blue")
    {
        var effect = new TweenSequence();
        foreach (var (number, (icon, text)) in steps.Index())
        {
            var step = Row(24, Icon(icon, 120), Heading(text).Wrapped().CenteredVertically().Growing()).On(Theme.Row, 30, 18);
            step.Scale = default;
            // Rows overlap a little: row 1 grows from 0.15 to 0.35, and row 2 sets out at 0.3.
            effect.Insert(number * Interval, step.ScaleTo(1, TimeEachAnim, Ease.InQuad));
            Hold(step);
        }
        Play(effect);
    }

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return new("Season", "how it works", stand =>
            stand.Layers.Views.Show(new KelvraPassInfo(("bell", "Serve customers."), ("flowers", "Enough flowers make a level."))));
    }
}
