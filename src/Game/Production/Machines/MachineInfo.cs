namespace Qel.Production;

/// <summary>
/// Shows over a machine that waits which pieces it needs; what is not there yet is faint. From afar only one machine of a stage does so,
/// and only when there is nothing to fetch: then the player has something to mend.
/// </summary>
sealed class MachineInfo(Machine machine) : Component
{
    const float Height = 2.9f, Near = 17, Far = 26, Size = 36, Faint = 0.4f, Patience = 3;
    [Inject] readonly SignLayer signs = null!;
    WorldSign sign = null!;
    int level;
    float starved;

    protected override void Wake() => sign = new(() => Owner.Position + new Vector3(0, Height, 0)) { GivesWay = true };
    protected override void Enable() => signs.Children.Add(sign);

    protected override void Update(float seconds)
    {
        sign.IsVisible = Waits(machine);
        starved = sign.IsVisible && Starves(machine) ? starved + seconds : 0;
        if (!sign.IsVisible) return;
        sign.Farthest = starved > Patience && IsFirstToStarve() ? Far : Near;
        if (machine.Level != level) ShowItem();
        var rows = sign.Children[0].Children;
        for (int row = 0; row < rows.Count; row++)
            for (int i = 0; i < rows[row].Children.Count; i++) rows[row].Children[i].Opacity = i < machine.Inputs[row].Landed ? 1 : Faint;
    }

    static bool Waits(Machine machine) => machine is { CanUse: true, IsWorking: false, HasProductToCollect: false, Workers.Count: > 0 };

    /// <summary>Whether a machine lacks something, and nobody is on the way with anything.</summary>
    static bool Starves(Machine machine) =>
        machine.Inputs.Exists(input => input.Missing > 0) && machine.Inputs.TrueForAll(input => input.Missing == input.Count - input.Held);

    bool IsFirstToStarve()
    {
        var machines = machine.Area.MachineController.Machines;
        for (int i = 0; machines[i] != machine; i++)
            if (Waits(machines[i]) && Starves(machines[i])) return false;
        return true;
    }

    /// <summary>Lays out a line for each input.</summary>
    void ShowItem()
    {
        level = machine.Level;
        sign.Children.Clear();
        sign.Children.Add(Column(2, [.. machine.Inputs.Select(LineOf)]).On(Theme.Hint, 9, 6));

        static Element LineOf(MachineInput input) => Row(2, [.. Enumerable.Range(0, input.Count).Select(_ => Icon($"{input.ResourceType}", Size))]);
    }

    protected override void Disable() => signs.Children.Remove(sign);
}
