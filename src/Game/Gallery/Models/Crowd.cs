using Art.Building;
using Art.Figures;
using Art.Worlds;
using Engine.World;
using Qel.Data;

namespace Qel.Gallery;

/// <summary>Orcs on their ways between the piles and the well, at their machines and in the fields, and some guests. They only look busy.</summary>
sealed class Crowd(StageSitesConfig sites, int count) : Look
{
    const float Speed = 2.6f;
    const int MostGuests = 5;
    readonly (StageType Stage, StageSite Site)[] places = [.. sites.Sites.Where(site => site.Key != StageType.Order).Select(site => (site.Key, site.Value))];

    protected override void Draw(View view)
    {
        for (int i = 0; i < count; i++)
        {
            var (stage, site) = places[i % places.Length];
            int turn = i / places.Length;
            if (turn % 3 == 0 && site.Machine != null) Work(view, i, stage.Site.Craft, site.PlaceOfMachine(turn / 3 % 3), Workplace.PlaceToWork(turn));
            else if (turn % 3 == 0 && site.Nodes.Length > 0)
                Work(view, i, stage.Site.Craft, site.Nodes[turn / 3 % site.Nodes.Length], (stage.Site.Node!.WorkPlace, MathF.PI * 0.85f));
            else Walk(view, i, stage, site.Pile);
        }
        for (int i = 0; i < MostGuests; i++) Wait(view, i);
    }

    /// <summary>Draws a guest who waits on a half ring before the well. Each is in his own mood.</summary>
    static void Wait(View view, int number)
    {
        float angle = (number - (MostGuests - 1) / 2f) * 0.55f;
        var mood = number switch { 1 => GuestMovements.Impatient, 3 => GuestMovements.Happy, _ => GuestMovements.Idle };
        var place = Matrix4x4.CreateRotationY(number % 2 * 0.8f - 0.5f)
            * Matrix4x4.CreateTranslation(MathF.Sin(angle) * 4.2f, Island.Meadow, MathF.Cos(angle) * 4.2f);
        view.Draw(Guests.Of((Stature)(number % 3), number % Guests.Coats), place, mood, (view.Time / 1.5f + number * 0.2f) % 1);
    }

    static void Work(View view, int number, Craft craft, Vector3 place, (Vector3 At, float Yaw) spot)
    {
        var at = Matrix4x4.CreateRotationY(spot.Yaw) * Matrix4x4.CreateTranslation(place + spot.At + new Vector3(0, Island.Meadow, 0));
        float time = (view.Time / craft.Seconds + number * 0.37f) % 1;
        view.Draw(Orcs.Of(LevelOf(number)), at, craft.Movement, time);
        if (craft.Tool is { } tool) view.Draw(HandTools.Of(tool, LevelOf(number)), at, craft.Movement, time);
    }

    /// <summary>Draws an orc who walks from the pile to the well with something in the hands, or back with nothing.</summary>
    static void Walk(View view, int number, StageType stage, Vector3 pile)
    {
        bool carries = number % 2 == 0;
        float length = pile.Length() - 4.5f, gone = 2.3f + (number * 3.7f + view.Time * Speed) % length;
        var way = Vector3.Normalize(carries ? -pile : pile);
        var at = (carries ? pile : Vector3.Zero) + way * gone + new Vector3(way.Z, 0, -way.X) * (0.5f + 0.5f * MathF.Sin(number * 5));
        var place = Matrix4x4.CreateRotationY(MathF.Atan2(way.X, way.Z)) * Matrix4x4.CreateTranslation(at with { Y = Island.Meadow });
        view.Draw(Orcs.Of(LevelOf(number)), place, carries ? OrcMovements.Carry : OrcMovements.Walk, (view.Time / 0.7f + number * 0.37f) % 1);
        if (carries) view.Draw(stage.Site.Ware.Mesh, Matrix4x4.CreateTranslation(0, 0.75f, 0.62f) * place);
    }

    static int LevelOf(int number) => 1 + number % 13;
}
