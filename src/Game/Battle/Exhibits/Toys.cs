/*
 * Shows the fighters in three parades that differ only in their stance, which a function works out
 * from the time. Each parade lines up the trained orcs, the same callings at a higher level with
 * another weapon, and then an islander of every calling.
 */
using Art.Battle;
using Engine.World;

namespace Qel.Battle;

/// <summary>The fighters of both sides.</summary>
static class Toys
{
    static readonly Calling[] trained = [Calling.Swordsman, Calling.Archer, Calling.Knight, Calling.Catapult];

    public static IEnumerable<Exhibit> Exhibits()
    {
        yield return Parade("at ease", _ => default);
        yield return Parade("marching", time => new() { Walked = time * 3, Pace = 1 });
        // A blow runs from 0 to 1 in one second, then null gives 0.4 seconds of rest: at 2.0
        // seconds it stands at 0.6, at 2.5 there is none.
        yield return Parade("attacking", time => new() { Attack = time % 1.4f < 1 ? time % 1.4f : null });
    }

    static Exhibit Parade(string state, Func<float, Stance> stance) => new("Fighters", state, stand => stand.LineUp(4, 4.6f,
    [
        .. trained.Select(calling => (NameOf(calling), new Look[] { new FighterLook(Fighters.Orc(calling, level: 5), stance) })),
        .. trained.Select(calling => ($"Gold {NameOf(calling)}", new Look[] { new FighterLook(Fighters.Orc(calling, level: 10, weapon: 4), stance) })),
        .. Enum.GetValues<Calling>().Select(calling => (NameOf(calling), new Look[] { new FighterLook(Fighters.Islander(calling), stance) })),
    ], deep: 1.45f));

    static string NameOf(Calling calling) => calling switch
    {
        Calling.BatteringRam => "Battering Ram",
        Calling.FortDefender => "Fort Defender",
        _ => $"{calling}",
    };
}
