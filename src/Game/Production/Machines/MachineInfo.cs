namespace Qel.Production;

/// <summary>Shows over a machine that waits which pieces it needs. What is not there yet is faint.</summary>
sealed class MachineInfo(Machine machine) : Component
{
    const float Height = 2.9f, Farthest = 26, Size = 42, Faint = 0.35f;
    [Inject] readonly SignLayer signs = null!;
    WorldSign sign = null!;
    int level;

    protected override void Wake() => sign = new(() => Owner.Position + new Vector3(0, Height, 0)) { Farthest = Farthest };
    protected override void Enable() => signs.Children.Add(sign);

    protected override void Update(float seconds)
    {
        sign.IsVisible = machine is { CanUse: true, IsWorking: false, HasProductToCollect: false, Workers.Count: > 0 };
        if (!sign.IsVisible) return;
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
        sign.Children.Add(Column(2, [.. machine.Inputs.Select(input => Row(2, [.. Enumerable.Range(0, input.Count).Select(_ => Icon($"{input.ResourceType}", Size))]))]).On(Theme.Bubble, 12, 8));
    }

    protected override void Disable() => signs.Children.Remove(sign);
}
