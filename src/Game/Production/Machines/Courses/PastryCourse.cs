using Art.Building;

namespace Qel.Production;

/// <summary>Twice in a batch the oven is opened to see how things stand. The work goes on meanwhile.</summary>
sealed class PastryCourse : Course
{
    const int InterruptCount = 2;
    const float Opening = 0.4f, Open = 0.7f, Closing = 0.2f, Whole = Opening + Open + Closing;
    int looks;
    float sinceOpened;

    public override bool IsFreeTime => sinceOpened < Whole;
    public override Pass? Pass => new(looks, Math.Clamp(MathF.Min(sinceOpened / Opening, (Whole - sinceOpened) / Closing), 0, 1));

    public override void Begin()
    {
        base.Begin();
        looks = 0;
        sinceOpened = Whole;
    }

    public override void Advance(Machine machine, float seconds)
    {
        base.Advance(machine, seconds);
        sinceOpened += seconds;
        if (looks == InterruptCount || Progress < (looks + 1f) / (InterruptCount + 1)) return;
        looks++;
        if (!IsFreeTime) sinceOpened = 0;
    }
}
