using Engine.World;
using Qel.Workers;

namespace Qel.Production;

/// <summary>
/// Shows over a machine that waits which pieces it needs; what is not there yet is faint. From afar only one machine of a stage speaks,
/// and only when there is nothing to fetch: then the player has something to mend, and it says in small what is missing.
/// </summary>
sealed class MachineInfo(Machine machine) : Component
{
    const float Height = 2.9f, Size = 36, Faint = 0.4f;
    /// <summary>The background of the sign. Neither white eggs nor black coal fade away on it.</summary>
    static readonly BoxStyle box = Theme.Inset with { Radius = 18, Border = Theme.Bark, BorderWidth = 3 };
    [Inject] readonly SignLayer signs = null!;
    [Inject] readonly Camera camera = null!;
    WorldSign sign = null!;
    Element board = null!, missing = null!;
    int level;

    protected override void Wake() => sign = new(() => Owner.Position + new Vector3(0, Height, 0)) { Kind = SignKind.News };
    protected override void Enable() => signs.Children.Add(sign);

    protected override void Update(float seconds)
    {
        sign.IsVisible = machine.IsWaiting;
        if (!sign.IsVisible) return;
        bool speaksForAll = machine.Area.MachineController.Machines.Find(other => other.IsStarving && other.IsInSight) == machine;
        sign.Farthest = speaksForAll ? BubbleSign.Far : BubbleSign.Near;
        if (machine.Level != level) ShowItem();
        board.IsVisible = camera.Size <= BubbleSign.Near;
        missing.IsVisible = !board.IsVisible;
        for (int row = 0; row < machine.Inputs.Count; row++) Show(machine.Inputs[row], board.Children[row].Children, missing.Children[row]);
    }

    static void Show(MachineInput input, ElementList pieces, Element kind)
    {
        for (int i = 0; i < pieces.Count; i++) pieces[i].Opacity = i < input.Landed ? 1 : Faint;
        kind.IsVisible = !input.IsComplete;
    }

    /// <summary>Lays out a line for each input.</summary>
    void ShowItem()
    {
        level = machine.Level;
        sign.Children.Clear();
        board = Column(2, [.. machine.Inputs.Select(LineOf)]).On(box, 9, 6);
        missing = Row(2, [.. machine.Inputs.Select(input => Icon($"{input.ResourceType}", Size))]).On(box, 9, 3);
        Fill(sign, board, missing);

        static Element LineOf(MachineInput input) => Row(2, [.. Enumerable.Range(0, input.Count).Select(_ => Icon($"{input.ResourceType}", Size))]);
    }

    protected override void Disable() => signs.Children.Remove(sign);
}
