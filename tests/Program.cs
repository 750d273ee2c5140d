/*
 * Lets the test program run as a separate process that a test can kill. The first argument picks
 * the job and the following ones give its folder and, for some, a place or a seed.
 */
using Tests.App;
using Tests.Data;
using Tests.Engine;
using Tests.Gacha;
using Tests.Progression;
using Tests.Rough;
using Tests.Shop;

namespace Tests;

/// <summary>Programs that tests start in order to kill them.</summary>
static class Program
{
    static void Main(string[] arguments)
    {
        // A word or number of arguments that fits no pattern does nothing and ends the program; a
        // seed that is no integer throws.
        switch (arguments)
        {
            case ["files", var folder]: FileTests.WriteForever(folder); break;
            case ["quests", var folder]: QuestPlayer.PlayForever(folder); break;
            case ["chests", var folder]: ChestKillTests.OpenForever(folder); break;
            case ["shopper", var folder]: ProductTests.BuyForever(folder); break;
            case ["child", var folder, var place, var seed]: PlaceKillTests.PlayForever(folder, place, int.Parse(seed)); break;
            case ["stuck", var folder, var place]: WatchmanTests.GetStuck(folder, place); break;
            case ["player", var folder, var seed]: RandomPlayer.PlayForever(folder, int.Parse(seed)); break;
        }
    }
}
