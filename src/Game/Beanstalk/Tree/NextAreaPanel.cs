using Qel.Data;

namespace Qel.Beanstalk;

/// <summary>Hangs in the lowest clouds and says how many beans lift them.</summary>
sealed class NextAreaPanel : Element
{
    readonly UserData userData;
    readonly BeanstalkAreaConfig areas;
    readonly Label prompt = Note("").Middle();
    readonly Meter progress = new(54);
    (int Area, int Beans) shown = (-1, -1);

    public NextAreaPanel(UserData userData, BeanstalkAreaConfig areas)
    {
        this.userData = userData;
        this.areas = areas;
        Fill(this, Column(12, prompt, progress).CenteredVertically(), Icon("lock", 84).At(Align.Center, Align.Start).WithMargin(0, -76, 0, 0));
        this.On(Theme.Bubble, 30, 18);
    }

    /// <param name="area">-1 when all are open.</param>
    public void Show(int area)
    {
        IsVisible = area >= 0;
        if (!IsVisible || shown == (area, userData.TotalFruitCollected)) return;
        shown = (area, userData.TotalFruitCollected);
        float target = areas.GetFruitRange(area).From;
        prompt.Text = $"Achieve {target} <sprite name=beans> to unlock this area";
        progress.Show(shown.Beans, target, $"{shown.Beans}/{target}");
    }
}
