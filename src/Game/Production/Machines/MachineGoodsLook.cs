/*
 * Draws a machine's goods straight from its counts, finished products first and then landed
 * inputs, and keeps no tally of its own that could go stale.
 */
using Art.Building;
using Engine.World;
using Qel.Data;

namespace Qel.Production;

/// <summary>Shows what a machine has made, and those of its inputs that it has not swallowed.</summary>
sealed class MachineGoodsLook(Machine machine) : Look
{
    [Inject] readonly StageVariantsConfig variants = null!;

    protected override void Draw(View view)
    {
        var place = Owner.Place;
        // GetProducts takes from the highest of these same places, so the remaining products stay
        // put.
        for (int i = 0; machine.HasProductToCollect && i < machine.ProductCount; i++)
            Draw(view, machine.Area.ProductType, Workplace.PlaceOfProduct(Machine.InputPlaces + i), place);
        if (machine.Model.Intake != null && !machine.Recipe.ShowsInputs) return;
        // During a pass one piece of each input counts as on the machine: 3 landed, 2 drawn. The
        // number runs on across inputs, so kinds never share a place.
        int onMachine = machine.Pass == null ? 0 : 1, number = 0;
        foreach (var input in machine.Inputs)
            for (int i = input.Landed - onMachine; i > 0 && number < Machine.InputPlaces; i--, number++)
                Draw(view, input.ResourceType, machine.Model.PlaceOfInput(number) + Rattle(view.Time, number), place);
    }

    /// <summary>
    /// The absolute sine keeps pieces from sinking below their place; the number shifts each one's
    /// phase.
    /// </summary>
    Vector3 Rattle(float time, int number) => machine is { IsTurning: true, Recipe.IsShakeItem: true }
        ? new(0.02f * MathF.Sin(time * 41 + number), 0.07f * MathF.Abs(MathF.Sin(time * 17 + number * 2)), 0)
        : default;

    void Draw(View view, ResourceType product, Vector3 at, in Matrix4x4 place) =>
        view.Draw(variants.WareOf(product).Mesh, Matrix4x4.CreateTranslation(at) * place);
}
