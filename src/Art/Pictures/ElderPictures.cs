using System.Collections.Concurrent;
using Art.Figures;
using Engine.Interface;

namespace Art.Pictures;

/// <summary>The elders as pictures, such as "elder_Wheat". Each is drawn when it is first asked for.</summary>
static class ElderPictures
{
    const string Prefix = "elder_";
    static readonly ConcurrentDictionary<string, Picture?> made = [];

    public static Picture? Find(string name) => name.StartsWith(Prefix) ? made.GetOrAdd(name, Draw) : null;

    static Picture? Draw(string name) =>
        Elders.SitterFor(name[Prefix.Length..]) is { } elder ? Portrait.Of(name, OrcPictures.Stand(elder, without: OrcBones.Tool), outline: 1.6f) : null;
}
