using Art.Looks;
using Art.Stages;
using Engine.World;
using Qel.App;

namespace Qel.Production;

/// <summary>Shows the ground of a stage before anything stands there. Under the mist it is overgrown; when that has gone, the plot drops in.</summary>
sealed class PlotLook(Stage stage, Site site) : Look
{
    const float DropDelay = 0.8f;
    [Inject] readonly WorldLand land = null!;
    [Inject] readonly ParticleEffectManager effects = null!;
    [Inject] readonly AudioManager audio = null!;
    readonly Arrival clearing = new(() => !stage.HasCloudsAbove);
    Thicket? thicket;

    protected override void Draw(View view)
    {
        float age = clearing.Follow(view.Time);
        var place = Owner.Place;
        if (age < Thicket.Seconds) (thicket ??= new(land.Land.Landscape)).Draw(view, place, MathF.Max(0, age));
        if (age > DropDelay) view.Draw(stage.IsForSale ? site.Plot : Plots.Reserved, DropIn.At(age - DropDelay, place));
        if (!clearing.Reaches(DropDelay + DropIn.DropDuration)) return;
        effects.PlayDustVFX(Owner.Position);
        audio.PlaySFX("RoadDrop", 0.7f, Owner.Position);
    }
}
