using Art.Stages;
using Engine.World;

namespace Qel.Production;

/// <summary>Shows the ground of a stage before anything stands there.</summary>
sealed class PlotLook(Stage stage, Site site) : Look
{
    protected override void Draw(View view) => view.Draw(stage.IsForSale ? site.Plot : Plots.Reserved, Owner.Place);
}
