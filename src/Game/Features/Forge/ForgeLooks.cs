using Art.Products;
using Art.Stages;
using Engine.World;
using Qel.Data;
using Qel.Production;

namespace Qel.Features;

/// <summary>Shows the anvil with what lies before it and on it, and a finished weapon on its way to its stand.</summary>
sealed class AnvilLook(MilitaryArea area) : Look
{
    const float Size = 6;
    [Inject] readonly WeaponCodex codex = null!;
    [Inject] readonly StageVariantsConfig variants = null!;

    protected override void Draw(View view)
    {
        if (!view.Camera.Sees(Owner.Position, Size)) return;
        var machine = area.Machine;
        view.Draw(Smithy.Anvil, Owner.Place);
        DrawIngredients(view, machine);
        if (machine.Progress > 0) Smithy.DrawWork(view, Owner.Position, ModelOf(machine.Weapon), machine.Progress, machine.IsTurning);
        var (weapon, at) = machine.Finished;
        if (weapon == ResourceType.None || !machine.IsOnItsWay(weapon)) return;
        float share = (float)(Game.Clock.Now - at) / Smithy.ShowTime;
        if (machine.Bearer is { } smith) view.Draw(ModelOf(weapon), Smithy.InArms * smith.Owner.Place);
        else Smithy.DrawFinished(view, Owner.Position, area.GetStorage(weapon)!.Owner.Position, ModelOf(weapon), share);
    }

    /// <summary>Draws the ingredients before the anvil. They dwindle as the work goes on.</summary>
    void DrawIngredients(View view, MilitaryMachine machine)
    {
        int number = 0;
        foreach (var (type, count) in machine.Formula)
            for (float left = MathF.Min(area.Stock.CountOf(type), count * (1 - machine.Progress)); left > 0; left--)
                view.Draw(variants.WareOf(type).Mesh, Matrix4x4.CreateTranslation(Owner.Position + Smithy.PlaceOfIngredient(number++)));
    }

    Mesh ModelOf(ResourceType weapon) => Armoury.Of(weapon.Ware, codex.GetCurrentUpgradeLevel(weapon));
}

/// <summary>Shows the weapons of one kind, at the level that the codex has reached.</summary>
sealed class WeaponStandLook(MilitaryArea area, StorageController piles) : Look
{
    [Inject] readonly WeaponCodex codex = null!;

    protected override void Draw(View view)
    {
        var weapon = piles.ResourceType;
        int underWay = area.Machine.IsOnItsWay(weapon) ? 1 : 0;
        Smithy.DrawStand(view, Owner.Position, weapon.Ware, codex.GetCurrentUpgradeLevel(weapon), piles.TotalProductCount - underWay);
    }
}
