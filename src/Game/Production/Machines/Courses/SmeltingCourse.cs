namespace Qel.Production;

/// <summary>How the furnaces work: a batch has two equal shares, one for each orc. An orc that is alone does one after the other.</summary>
sealed class SmeltingCourse : Course
{
    const int Slots = 2;
    readonly float[] done = new float[Slots];

    public override void Begin()
    {
        base.Begin();
        Array.Clear(done);
    }

    public override void Advance(Machine machine, float seconds)
    {
        var crew = machine.Workers;
        for (int i = 0; i < Math.Min(Slots, crew.Count); i++)
        {
            int slot = crew.Count == 1 && done[0] >= 1 ? 1 : i;
            done[slot] = MathF.Min(1, done[slot] + Slots * ShareOf(machine, seconds, crew[i].WorkerLoad));
        }
        Progress = (done[0] + done[1]) / Slots;
    }
}
