using Engine.Core;
using SkiaSharp;

namespace Desktop.Drawing;

/// <summary>Pictures from the web, each fetched once.</summary>
public sealed class WebPictures(HttpClient web, Log log)
{
    readonly Dictionary<string, SKImage> known = [];

    /// <returns>Null if there is none to be had. The log says why, and the next call tries again.</returns>
    [Unused]
    public async Task<SKImage?> GetTexture(string id, Uri address)
    {
        if (known.TryGetValue(id, out var kept)) return kept;
        try
        {
            if (SKImage.FromEncodedData(await web.GetByteArrayAsync(address)) is { } picture) return known[id] = picture;
            log.Warning($"{address} is no picture.");
        }
        catch (Exception problem) when (problem is HttpRequestException or TaskCanceledException) { log.Warning(problem.Message); }
        return null;
    }
}
