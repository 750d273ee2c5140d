using Engine.World;
using Qel.Data;

namespace Qel.Production;

/// <summary>Shows what lies before a machine: what it has made, and inputs that are not on it or out of sight in it.</summary>
sealed class MachineGoodsLook(Machine machine) : Look
{
    [Inject] readonly StageVariantsConfig variants = null!;

    protected override void Draw(View view)
    {
        var place = Owner.Place;
        for (int i = 0; i < machine.ProductCount; i++) Draw(view, machine.Area.ProductType, Machine.InputPlaces + i, place);
        if (machine.Model.Intake != null && !machine.Recipe.IsShakeItem) return;
        int onMachine = machine.Pass == null ? 0 : 1, number = 0;
        foreach (var input in machine.Inputs)
            for (int i = input.Landed - onMachine; i > 0 && number < Machine.InputPlaces; i--, number++)
                Draw(view, input.ResourceType, number, Rattle(view.Time, number) * place);
    }

    Matrix4x4 Rattle(float time, int number) => machine is { IsTurning: true, Recipe.IsShakeItem: true }
        ? Matrix4x4.CreateTranslation(0.02f * MathF.Sin(time * 41 + number), 0.07f * MathF.Abs(MathF.Sin(time * 17 + number * 2)), 0)
        : Matrix4x4.Identity;

    void Draw(View view, ResourceType product, int number, in Matrix4x4 place) =>
        view.Draw(variants.WareOf(product).Mesh, Matrix4x4.CreateTranslation(Art.Building.Machine.PlaceOfProduct(number)) * place);
}
