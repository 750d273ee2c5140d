using Engine.World;
using Qel.Data;

namespace Qel.Production;

/// <summary>Shows what lies before a machine: what it has made, and inputs that have gone neither into it nor onto it.</summary>
sealed class MachineGoodsLook(Machine machine) : Look
{
    [Inject] readonly StageVariantsConfig variants = null!;

    protected override void Draw(View view)
    {
        var place = Owner.Place;
        for (int i = 0; i < machine.ProductCount; i++) Draw(view, machine.Area.ProductType, Machine.InputPlaces + i, place);
        if (machine.Model.Intake != null || machine.Pass != null) return;
        int number = 0;
        foreach (var input in machine.Inputs)
            for (int i = input.Landed; i > 0; i--) Draw(view, input.ResourceType, number++, place);
    }

    void Draw(View view, ResourceType product, int number, in Matrix4x4 place) =>
        view.Draw(variants.WareOf(product).Mesh, Matrix4x4.CreateTranslation(Art.Building.Machine.PlaceOfProduct(number)) * place);
}
