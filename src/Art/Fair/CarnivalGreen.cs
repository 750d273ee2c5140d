/*
 * Describes the carnival's green as a single Landscape value, which joins fixed data, such as the
 * big top and the wild plants, with small functions that answer for one spot at a time.
 */
using Art.Village;
using Art.Worlds;

namespace Art.Fair;

/// <summary>A village green at noon, small enough for one look. The big top stands at the back, and the camels' road runs along the front.</summary>
public static class CarnivalGreen
{
    static readonly Color lawn = 0x9EE060, mown = 0x8CD456;
    /// <summary>
    /// Both are centres of clearings in IsTaken, 4.6 round the big top and 4 round the merchant.
    /// They stand above Landscape because static fields are filled from top to bottom, and
    /// Landmarks reads bigTop while it is built.
    /// </summary>
    static readonly Vector2 bigTop = new(1, -22), merchant = new(1, 9.5f);

    public static readonly Landscape Landscape = new()
    {
        Name = "Carnival Green",
        Island = new(new(33, 29), at => Island.Oval(at, 0, -6, 32, 22) + Island.Ragged(at), _ => 0),
        Mood = new() { SunLight = 0xD0B484, SkyLight = 0x8E98B4, Fog = 0xFFE6D8 },
        Paving = new(road: 0xF6D9A0, rim: 0xE8907A, stones: 0xFFF0CC, yard: 0xF4EDB4),
        Ground = spot => spot.Inland < 1.4f ? 0xF8E0A6 : spot.Inland < 2 ? 0xD8D873 : spot.Patch > 0 ? lawn : mown,
        IsTaken = at => Vector2.Distance(at, bigTop) < 4.6f || Vector2.Distance(at, merchant) < 4,
        Landmarks = [(Fairground.BigTop, bigTop, 0, 0)],
        Wild =
        [
            new(Plants.RoundTree(Pink.Shade(1.05f)), 14, 2, 1.8f, 4) { Sheds = true },
            new(Plants.RoundTree(Leaf, Red), 20, 2, 1.8f, 4.5f) { Sheds = true },
            new(Fairground.Bunch, 9, 4, 2.5f, 9),
            new(Plants.Bush(Green), 14, 1.4f, MostInland: 7),
            new(Plants.Flowers(0xFF7F9E, Yellow), 26, 1, 2.4f),
            new(Plants.Flowers(White, 0xB48CF0), 26, 1, 2.4f),
            new(Garden.Tuft(0x8CCB46), 50, 0.9f, 2.2f),
        ],
    };
}
