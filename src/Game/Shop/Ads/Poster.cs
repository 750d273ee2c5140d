using Engine.Geometry;

namespace Qel.Shop;

/// <summary>Something that the orcs would advertise.</summary>
/// <param name="Orc">The level of the one who recommends it.</param>
sealed record Poster(string Product, string Icon, string Claim, string SmallPrint, int Orc, Color Sky, Color Ground)
{
    public static readonly Poster[] All =
    [
        new("BREAD", "Bread", "Now with a crust on every side.", "Also sold as a doorstop.", 3, 0xFFD867, 0xF07A1C),
        new("THE HAMMER", "hammer", "Mends anything, once.", "Thumb not included.", 6, 0x8FDEFF, 0x2F7FC0),
        new("EGG", "Egg", "Comes in its own box.", "Approved by a majority of hens.", 2, 0xB6F07A, 0x3F9E3A),
        new("A CLOUD", "cloud", "One owner. Hardly rained.", "Buyer collects.", 8, 0xC9A8FF, 0x6E3FD0),
        new("SYRUP", "Syrup", "You will not want to put it down.", "You will not be able to.", 5, 0xFFB0A0, 0xD8432F),
    ];
}
