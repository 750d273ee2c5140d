using Qel.Workers;

namespace Qel.Production;

/// <summary>
/// Shows over a machine that waits which pieces it needs; what is not there yet is faint. From afar only one machine of a stage does so,
/// and only when there is nothing to fetch: then the player has something to mend.
/// </summary>
sealed class MachineInfo(Machine machine) : Component
{
    const float Height = 2.9f, Size = 36, Faint = 0.4f;
    [Inject] readonly SignLayer signs = null!;
    WorldSign sign = null!;
    int level;

    protected override void Wake() => sign = new(() => Owner.Position + new Vector3(0, Height, 0)) { GivesWay = true };
    protected override void Enable() => signs.Children.Add(sign);

    protected override void Update(float seconds)
    {
        sign.IsVisible = machine.IsWaiting;
        if (!sign.IsVisible) return;
        sign.Farthest = machine.Area.MachineController.Machines.Find(other => other.IsStarving) == machine ? BubbleSign.Far : BubbleSign.Near;
        if (machine.Level != level) ShowItem();
        var rows = sign.Children[0].Children;
        for (int row = 0; row < rows.Count; row++)
            for (int i = 0; i < rows[row].Children.Count; i++) rows[row].Children[i].Opacity = i < machine.Inputs[row].Landed ? 1 : Faint;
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
