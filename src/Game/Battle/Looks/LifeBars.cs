/*
 * Draws bars over the things of the current wave and over the landed orcs, straight onto the
 * canvas in each frame. Draw skips whatever is inactive, and everything while the battle takes no
 * orders. Walls have a bar even when whole, others only once hurt. Positions go from plan to world
 * to screen in Over.
 */
using Art.Battle;
using Engine.Geometry;
using Engine.World;

namespace Qel.Battle;

/// <summary>How much life walls and the hurt have left.</summary>
sealed class LifeBars(BattleManager battle, UnitSpawner spawner, Battlefield field, Camera camera) : Element
{
    const int Split = 4;
    static readonly BoxStyle track = new(9, Theme.Ink, Theme.Ink);
    static readonly Color full = 0x7DE84A, half = 0xFFD23C, empty = 0xF0482E, blue = 0x5AB4FF;
    readonly Picture padlock = Icons.Get("lock");

    protected override void DrawSelf(ICanvas canvas)
    {
        foreach (var thing in battle.LevelController.CurrentWaveData.Things) Draw(canvas, thing);
        foreach (var orc in spawner.SpawnedUnits) Draw(canvas, orc);
    }

    void Draw(ICanvas canvas, BaseAuthoring thing)
    {
        if (!thing.IsActive || !battle.TakesOrders) return;
        float life = thing.Life.Share;
        if (thing is WallAuthoring) DrawWall(canvas, thing, life);
        else if (life < 1)
            DrawBar(canvas, Rect.Around(Over(thing), 1.15f * camera.Scale, 16), life, thing is UnitAuthoring { Owner: FactionId.Orc } ? full : blue);
    }

    void DrawWall(ICanvas canvas, BaseAuthoring wall, float life)
    {
        var area = Rect.Around(Over(wall), 5 * camera.Scale, 34);
        // Two blends meet at half life: 0.75 gives the middle between half and full, 0.25 the
        // middle between empty and half.
        DrawBar(canvas, area, life, life > 0.5f ? half.Towards(full, 2 * life - 1) : empty.Towards(half, 2 * life));
        // Three strokes at the quarters; the 2 taken off centres each stroke of width 4.
        for (int i = 1; i < Split; i++) canvas.Fill(new(area.X + area.Width * i / Split - 2, area.Y, 4, area.Height), Theme.Ink);
        if (wall is FortAuthoring { IsLocked: true }) canvas.Picture(Rect.Around(area.Center, 64, 64), padlock);
    }

    static void DrawBar(ICanvas canvas, Rect area, float share, Color color)
    {
        canvas.Box(area, track);
        var inside = area.Shrink(new(4));
        canvas.Fill(inside with { Width = inside.Width * share }, color);
    }

    Vector2 Over(BaseAuthoring thing)
    {
        // Height above the ground at which the bar hangs, by kind; units take the last value.
        float height = thing switch { FortAuthoring => 1, GateAuthoring => 2.6f, ResourceTowerAuthoring => 4.4f, BarrierAuthoring => 2, _ => 2.9f };
        return camera.Project(field.ToWorld(thing.Transform.Position + new Vector3(0, height, 0)));
    }
}
