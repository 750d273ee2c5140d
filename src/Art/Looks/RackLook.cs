using Art.Products;
using Art.Stages;

namespace Art.Looks;

/// <summary>Shows a rack and what lies on it. Products there need no looks of their own: most of them are hidden by others, and those are left out.</summary>
/// <param name="look">The number of its look, from 0 on.</param>
public sealed class RackLook(Ware ware, Func<int> look, Func<int> count) : Look
{
    protected override void Draw(View view)
    {
        var place = Owner.Place;
        var form = look();
        view.Draw(Racks.Of(ware, form), place);
        Racks.Fill(view, ware, form, count(), place);
    }
}
