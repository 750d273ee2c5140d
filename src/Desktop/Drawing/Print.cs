using Engine.Interface;
using SkiaSharp;

namespace Desktop.Drawing;

/// <summary>Pictures as pixels, for what lies outside the window.</summary>
public static class Print
{
    public static SKBitmap Of(Picture picture, int size)
    {
        var format = new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var drawn = new SKBitmap(format);
        using (var canvas = new SKCanvas(drawn)) PictureArtist.Draw(canvas, picture, size, size);
        var print = new SKBitmap(format.WithAlphaType(SKAlphaType.Unpremul)); // as other programs expect it
        drawn.PeekPixels().ReadPixels(print.PeekPixels());
        return print;
    }
}
