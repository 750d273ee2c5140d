using Engine.World;
using Qel.Data;

namespace Qel.Production;

/// <summary>Shows what lies before a machine, what rises from it, and now and then a product that is not done yet.</summary>
sealed class MachineGoodsLook(Machine machine) : Look
{
    const float PeekTime = 0.12f; // as a share of the work between two of them

    protected override void Draw(View view)
    {
        var place = Owner.Place;
        int number = 0;
        foreach (var input in machine.Inputs)
            for (int i = input.Landed; i > 0; i--) Draw(view, input.ResourceType.Ware.Mesh, number++, place);
        var product = machine.Area.ProductType.Ware.Mesh;
        for (int i = 0; i < (IsPeeking ? machine.OutputCount : machine.ProductCount); i++) Draw(view, product, Machine.InputPlaces + i, place);
        if (machine.IsTurning) machine.Recipe.Plume?.Draw(view, Vector3.Transform(machine.Recipe.PlumeFrom, place));
    }

    bool IsPeeking => machine.IsWorking && machine.Progress * (machine.Recipe.Peeks + 1) is > 1 and var parts && parts % 1 < PeekTime;

    static void Draw(View view, Mesh ware, int number, in Matrix4x4 place) =>
        view.Draw(ware, Matrix4x4.CreateTranslation(Art.Building.Machine.PlaceOfProduct(number)) * place);
}
