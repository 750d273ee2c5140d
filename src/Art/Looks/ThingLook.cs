/*
 * Lets a village thing draw itself at its owner's current place.
 */
using Art.Village;

namespace Art.Looks;

public sealed class ThingLook(Thing thing) : Look
{
    protected override void Draw(View view) => thing.Draw(view, Owner.Place);
}
