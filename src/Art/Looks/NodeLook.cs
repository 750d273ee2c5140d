using Art.Stages;

namespace Art.Looks;

/// <summary>Shows something that is harvested, at any point of the work.</summary>
/// <param name="look">From 0 on.</param>
public sealed class NodeLook(Node node, Func<int> look, Func<Ripeness> ripeness) : Look
{
    protected override void Draw(View view) => view.Draw(node.Look(look(), ripeness()), Owner.Place);
}
