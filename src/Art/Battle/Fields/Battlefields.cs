/*
 * Finds the battlefield for a level and a number of waves, and holds the looks of the sixteen
 * islands. Of asks a cache first; a new pair makes ThemeOf build a theme, which goes into a new
 * Battlefield together with the waves. The themes are data without steps of their own: Battlefield
 * reads them when it lays out, paints and draws the island. Moods are borrowed from other
 * landscapes and shapes from classes such as Plants and Belongings, so a change there shows here
 * too.
 */
using System.Collections.Concurrent;
using Art.Landmarks;
using Art.Looks;
using Art.Village;
using Art.Worlds;

namespace Art.Battle;

/// <summary>The islands that do not want bread. Any further ones look like the first again.</summary>
public static class Battlefields
{
    /// <summary>
    /// Must equal the number of cases in ThemeOf: fifteen have a number, and the last takes what
    /// remains, which is 16. If this grew without a new case, level 17 would look like 16 instead
    /// of like 1.
    /// </summary>
    const int Themes = 16;
    /// <summary>
    /// Level and waves form the key together, as the level decides the looks and the waves the
    /// length. Nothing is ever removed, so an island's land, once made, need not be laid out again
    /// when somebody returns.
    /// </summary>
    static readonly ConcurrentDictionary<(int Level, int Waves), Battlefield> made = [];
    /// <summary>
    /// Sand is shared by levels 1, 4 and 11, snow and frost by 5, 6 and 12, so a new value here
    /// changes several islands.
    /// </summary>
    static readonly Color sand = 0xF8E0A6, snow = 0xF3F8FF, frost = 0xD3E6F4;

    /// <summary>
    /// Levels count from 1. Taking 1 away before the remainder and adding it afterwards keeps 16 as
    /// 16 and turns 17 into 1. The key holds the level as it was given, so 1 and 17 are two
    /// battlefields that look alike. When two threads ask for the same new pair at once, both may
    /// build one, but both receive the one that was stored.
    /// </summary>
    public static Battlefield Of(int level, int waves) =>
        made.GetOrAdd((level, waves), static island => new(ThemeOf((island.Level - 1) % Themes + 1), island.Waves));

    /// <summary>
    /// Battlefield gives these values their effect. The Count of a growth is for one wave, so 12
    /// become 36 on an island with three. Border needs at least one entry; its entries take turns
    /// from pair to pair along the lane, and BorderAura goes to every other pair, so of two entries
    /// it accompanies the first, like the lantern of level 6. Setting IsDark makes the ground tiled
    /// and leaves out the pebbles: Odd of Y alone gives stripes across the lane, Odd of X compared
    /// with that of Y a chequered one. Hills = 0 takes the hills away.
    /// </summary>
    static IslandTheme ThemeOf(int level) => level switch
    {
        1 => new("No Thank You", CrumbCove.Landscape.Mood, sand, 0xF2D696, 0xE8C684, Material.Planks, Belongings.DeckChairs)
        {
            Wild = [new(Plants.Fronds(Green, 1.7f, trunk: 3.2f), 12, 3), new(Shore.Parasol, 4, 4), new(Shore.SandCastle, 3, 3), Rocks(Stone), Tufts(Leaf)],
            Border = [Belongings.Rope],
        },
        2 => new("Little Fence", Dim(CrumbCove.Landscape.Mood, 0x8C8C84, 0xA4B0C0), 0xE4D2A4, 0x7CC05A, 0xC8A070, Material.Planks, Belongings.Shed)
        {
            Wild = [new(Belongings.BeanPoles, 16, 2.2f), new(Belongings.Cabbages, 16, 2), new(Plants.RoundTree(Leaf, Red), 7, 2), Tufts(Leaf)],
            Border = [Belongings.Hedge, Belongings.Rope],
            Weather = new(0xD8ECFF, 0.05f, 13, 0, Streak: 4),
        },
        3 => new("Squeaky Gate", CocoaSteps.Landscape.Mood, 0xE8C088, 0x4CA04A, 0xC8A068, Material.Stones, Jungle.Idol)
        {
            Wild =
            [
                new(Plants.Fronds(0x3FA04A, 1.7f, trunk: 3.2f), 16, 2.2f), new(Plants.RoundTree(0x2E8A4A, Orange), 10, 2),
                new(Plants.Fronds(0x7CC84C, 1.2f), 22, 1.3f), new(Plants.Flowers(0xFF5F6E, Orange), 14, 0.8f),
            ],
            Border = [Plants.Fronds(0x58B84C, 1.1f), Plants.Rock(0x8E8A88, cap: 0x4F9E4A)],
        },
        4 => new("Hobby Horse Green", CrumbCove.Landscape.Mood, sand, 0x7EC54E, 0xB0E060, Material.PaintedBlocks, Belongings.Tent)
        {
            Wild = [new(Belongings.Tent, 2, 5, 3), new(Plants.RoundTree(Leaf), 12, 2), new(Plants.Flowers(White, Pink), 22, 1)],
            Border = [Belongings.Bunting],
            IsDark = at => Odd(at.Y),
            Hills = 0,
        },
        5 => new("Cold Shoulder", Butterfrost.Landscape.Mood, frost, snow, 0xB4E2F4, Material.Ice, Alp.SnowOrc)
        {
            Wild = [new(Belongings.Icicles, 16, 2.2f), new(Alp.Penguin, 12, 1.2f), new(Alp.Floe, 8, 3, -7, -1.5f), new(Alp.Sledge, 2, 3)],
            Border = [Plants.Rock(0xA8DCF4, cap: White)],
        },
        6 => new("Shut For Winter", Dim(Butterfrost.Landscape.Mood, 0x68607C, 0x8490C4), frost, snow, 0xBCC4DC, Material.Planks, Alp.Hut)
        {
            Wild = [new(Alp.Hut, 3, 5, 3), new(Plants.Pine(0x2F8474, snow: White), 24, 1.9f), Rocks(0x8E97B4)],
            Border = [Belongings.Lantern, Plants.Rock(snow)],
            BorderAura = new() { Light = 4.5f, Strength = 0.28f },
            Weather = new(White, 0.11f, 1.6f, 0.7f),
        },
        7 => new("Kettle Rock", SteamHollow.Landscape.Mood, 0xDDBB8C, 0xA8785C, 0xC8B4A4, Material.Pots, Belongings.Kettle)
        {
            Wild = [new(Spa.Pipe, 4, 3.4f), new(Belongings.Kettle, 1, 5, 3), new(Plants.Rock(0x8A7468), 22, 1.4f, -0.2f), Tufts(Orange)],
            Border = [Belongings.Vent, Plants.Rock(0x9A8478)],
            BorderAura = new() { Plumes = [(Aura.Vapour with { Radius = 0.3f, Way = new(0.4f, 2.6f, 0) }, new(0, 1.1f, 0))] },
            HasLadles = true,
        },
        8 => new("Crumbless", SteamHollow.Landscape.Mood, 0xE8CC9C, 0xC8A050, 0xDCD0C0, Material.Stones, Belongings.Shed)
        {
            Wild = [new(Belongings.BareTree, 15, 2.6f), new(Garden.Bench, 3, 3), new(Belongings.LeafSacks, 7, 2.4f)],
            Border = [Belongings.Hedge, Belongings.Broom],
            IsDark = at => Odd(at.X) != Odd(at.Y),
            Hills = 0,
        },
        9 => new("The Other Boot", GiantsStubble.Landscape.Mood, 0xF2DCA0, 0xC99E4A, 0xE6C888, Material.PaintedBlocks, Belongings.Fitted(Giant.Boot))
        {
            Wild = [new(Giant.Stalk, 16, 1.8f), new(Giant.Stump, 12, 1.5f), Rocks(0xB08458), new(Plants.Flowers(Red, Blue), 14, 0.8f)],
            Border = [Giant.Stump, Belongings.Rope],
            Weather = new(0xFFE8A8, 0.07f, 0.5f, 2),
        },
        10 => new("Already Eaten", LongTable.Landscape.Mood, 0xA898BC, 0x74487F, 0xC8B4D0, Material.Plates, Belongings.WashingUp)
        {
            Wild = [new(Belongings.WashingUp, 3, 4, 3), new(Feast.Goblet, 5, 3), new(Feast.Column, 4, 4), new(Feast.Firefly, 20, 1.1f, -3, Glow: 0.6f)],
            Border = [Feast.Candles, Belongings.Rope],
            BorderAura = new() { Light = 6.5f, Strength = 0.4f },
            IsDark = at => Odd(at.X) != Odd(at.Y),
            Hills = 0,
            HasLadles = true,
        },
        11 => new(
            "Gone Fishing", Dim(CocoaSteps.Landscape.Mood, 0xE89058, 0x9888A8),
            sand, 0xC8B468, 0xD8B484, Material.Planks, Belongings.Lighthouse)
        {
            Wild = [new(Shore.Reeds, 26, 1.4f, 0.4f, 4), new(Shore.OldBoat, 5, 4), new(Shore.Driftwood, 8, 2.4f), Rocks(Stone), Tufts(Straw)],
            Border = [Belongings.Rope, Garden.Barrels],
        },
        12 => new(
            "Mind The Penguin", Dim(Butterfrost.Landscape.Mood, 0xB0809C, 0x8C98D0),
            frost, 0xBCD8F0, snow, Material.Ice, Belongings.Fitted(Alp.Penguin))
        {
            Wild = [new(Alp.Penguin, 26, 1.2f), new(Plants.Rock(0x7C9CC8, cap: White), 12, 1.8f), new(Alp.Floe, 10, 3, -7, -1.5f)],
            Border = [Alp.Penguin, Belongings.Rope],
            IsDark = at => Odd(at.Y),
            Weather = new(White, 0.09f, 2.4f, 0.9f),
        },
        13 => new("Do Not Touch", CrumbCove.Landscape.Mood, 0xECE0CC, 0x6CBC50, 0xF4ECDC, Material.Hedges, Belongings.Fitted(Belongings.ClippedTree))
        {
            Wild = [new(Belongings.ClippedTree, 14, 2.8f), new(Plants.Flowers(Red, White), 26, 1), new(Garden.Bench, 3, 3)],
            Border = [Belongings.Rope, Belongings.ClippedTree],
            IsDark = at => Odd(at.X) != Odd(at.Y),
            Hills = 0,
        },
        14 => new("Still Asleep", LongTable.Landscape.Mood, 0x8C90B4, 0x4C7C70, 0x8C9CA8, Material.Pillows, Belongings.Tent)
        {
            Wild =
            [
                new(Belongings.Sheep, 8, 2.6f), new(Plants.RoundTree(0x3C7868), 12, 2.2f),
                new(Garden.Mushrooms, 14, 1.2f), new(Feast.Firefly, 20, 1.1f, -3, Glow: 0.6f),
            ],
            Border = [Belongings.Lantern, Belongings.Rope],
            BorderAura = new() { Light = 5, Strength = 0.35f },
        },
        15 => new("We Bake Our Own", GiantsStubble.Landscape.Mood, 0xF0D8B0, 0xD8A85C, 0xF0DCC0, Material.Loaves, Belongings.Fitted(Shore.Toast))
        {
            Wild = [new(Garden.HayBale, 12, 2), new(Clutter.Sacks, 10, 2.2f), new(Clutter.TeaTable, 5, 2.6f), new(Plants.RoundTree(Orange), 8, 2.2f)],
            Border = [Belongings.Vent, Belongings.Broom],
            BorderAura = new() { Plumes = [(Aura.Vapour, new(0, 1.1f, 0))] },
            IsDark = at => Odd(at.X) != Odd(at.Y),
        },
        _ => new(
            "Cake Or Nothing", Dim(CrumbCove.Landscape.Mood, 0xD898A0, 0x9C90B8),
            0xFFF0E0, 0xF4A0BC, 0xFFECDC, Material.Sponge, Belongings.Fitted(Feast.Cake))
        {
            Wild =
            [
                new(Plants.RoundTree(0xFFC0D4, Red), 14, 2.2f), new(Feast.Candles, 12, 1.8f),
                new(Belongings.Fitted(Feast.Cake), 1, 6, 3), new(Plants.Flowers(White, Red), 20, 1),
            ],
            Border = [Feast.Candles, Belongings.Bunting],
            IsDark = at => Odd(at.X) != Odd(at.Y),
            HasLadles = true,
        },
    };

    /// <summary>
    /// Puts the given lights in place of the old ones and does not check that they are darker. It
    /// works on a copy, so levels 1, 4 and 13 keep the mood of CrumbCove as it is while 2 and 16
    /// change theirs.
    /// </summary>
    static Mood Dim(Mood mood, Color sun, Color sky) => mood with { SunLight = sun, SkyLight = sky };
    /// <summary>
    /// Levels 1, 6, 9 and 11 share these numbers and differ in the colour of the stone alone.
    /// </summary>
    static Growth Rocks(Color stone) => new(Plants.Rock(stone), 9, 1.4f, -0.4f, 3);
    /// <summary>
    /// Used by levels 1, 2, 7 and 11. As with every growth in Wild, Battlefield multiplies the
    /// count by the waves, so longer islands are not barer.
    /// </summary>
    static Growth Tufts(Color grass) => new(Garden.Tuft(grass), 30, 0.9f);

    /// <summary>Every other pair of the ground's squares.</summary>
    static bool Odd(float along) => (int)MathF.Floor(along / (2 * GroundTiles.Cell)) % 2 != 0;
}
