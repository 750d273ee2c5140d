/*
 * Paints a portrait of an elder from flat shapes and from the headgear of the 3D model. Find
 * accepts names with the prefix and keeps what Draw makes. Draw looks up the elder's appearance,
 * lists the shapes from back to front in a square of 100, and fits the projected headgear onto the
 * painted head.
 */
using System.Collections.Concurrent;
using Art.Figures;
using Engine.Interface;

namespace Art.Pictures;

/// <summary>The elders as pictures, such as "elder_Wheat": a painted face under the headgear of the model. Each is drawn when it is first asked for.</summary>
static class ElderPictures
{
    const string Prefix = "elder_";
    /// <summary>Units of the picture for one of the model.</summary>
    const float Scale = 54;
    /// <summary>
    /// Where the origin of the headgear lands in the picture. Y is turned over, because pictures
    /// count downwards: a corner at (0.5, 0.5) comes to (50 + 27, 41 - 27) = (77, 14).
    /// </summary>
    static readonly Vector2 topOfHead = new(50, 41);
    /// <summary>
    /// A slight turn and tilt, so that the headgear shows some of its side and depth.
    /// </summary>
    static readonly Matrix4x4 turn = Matrix4x4.CreateRotationY(0.1f) * Matrix4x4.CreateRotationX(0.12f);
    static readonly Color line = 0x4A2A1C, pupil = 0x2B2233;
    /// <summary>
    /// Keeps null as well, so an unknown elder is looked up once and not at each request.
    /// </summary>
    static readonly ConcurrentDictionary<string, Picture?> made = [];

    public static Picture? Find(string name) => name.StartsWith(Prefix) ? made.GetOrAdd(name, Draw) : null;

    static Picture? Draw(string name)
    {
        // The name without its prefix is the key: "elder_Wheat" asks for "Wheat".
        if (Elders.LookOf(name[Prefix.Length..]) is not { } elder) return null;
        // A touch of the coat's colour in the skin, so that faces differ too.
        var skin = Elders.Skin.Towards(elder.Coat, 0.12f);
        return new(name, new(100),
        [
            Rimmed("M14 97 Q14 78 36 76 L64 76 Q86 78 86 97 Z", elder.Coat),
            Rimmed("M30 77 L70 77 L62 97 L38 97 Z", elder.Trim, 2),
            Rimmed("M27 52 L6 50 Q10 66 27 68 Z M73 52 L94 50 Q90 66 73 68 Z", skin.Shade(0.94f)),
            Rimmed("M36 40 L64 40 Q75 41 76 52 L77 70 Q77 85 60 85 L40 85 Q23 85 23 70 L24 52 Q25 41 36 40 Z", skin),
            .. elder.HasBeard ? Beard() : Cheeks(),
            Rimmed("M40 75 Q50 78 60 75 Q58 82 50 82 Q42 82 40 75 Z", 0x7A2230, 1.5f),
            Rimmed("M33 80 L33 69 L40 79 Z M67 80 L67 69 L60 79 Z", 0xFFFBEA, 2),
            .. Eyes(elder.HasGlasses),
            Rimmed("M50 63 A5.5 4.2 0 1 1 49.95 63 Z", skin.Shade(0.86f), 1.5f),
            .. Portrait.Paint(Make.Mesh(elder.Headgear), turn, corner => topOfHead + Scale * new Vector2(corner.X, -corner.Y), outline: 1.5f),
            Rimmed("M27 55 Q34 46 46 51 Q44 55 38 53 Z M73 55 Q66 46 54 51 Q56 55 62 53 Z", Elders.Hair, 1.5f),
        ]);
    }

    static PictureShape[] Beard() => [Rimmed("M23 66 Q36 74 50 70 Q64 74 77 66 Q78 90 50 98 Q22 90 23 66 Z", Elders.Hair)];
    /// <summary>
    /// The arcs stop 0.05 short of their start and Z closes them, because an arc that ends where it
    /// began draws nothing. The eyes and the nose do the same.
    /// </summary>
    static PictureShape[] Cheeks() => [Plain("M30 66 A4.5 3 0 1 1 29.95 66 Z M70 66 A4.5 3 0 1 1 69.95 66 Z", 0xF2A8A0)];

    /// <summary>
    /// Glasses take the place of the whites of the eyes, and the pupils are laid over either.
    /// </summary>
    static PictureShape[] Eyes(bool hasGlasses) =>
    [
        hasGlasses
            ? new("M38 52 A8 8 0 1 1 37.95 52 Z M62 52 A8 8 0 1 1 61.95 52 Z M46 58 L54 58 L54 59 L46 59 Z", White, 0xDDF0FF, 0xC98A1C, 4)
            : Rimmed("M38 54 A6 5.5 0 1 1 37.95 54 Z M62 54 A6 5.5 0 1 1 61.95 54 Z", White, 2),
        Plain("M39 57 A3 3 0 1 1 38.95 57 Z M61 57 A3 3 0 1 1 60.95 57 Z", pupil),
    ];

    /// <summary>
    /// Lighter at the top and darker at the bottom, which makes the shape look round. Plain gives
    /// one colour twice and no rim.
    /// </summary>
    static PictureShape Rimmed(string path, Color color, float rim = 3.5f) => new(path, color.Shade(1.06f), color.Shade(0.9f), line, rim);
    static PictureShape Plain(string path, Color color) => new(path, color, color, default, 0);
}
