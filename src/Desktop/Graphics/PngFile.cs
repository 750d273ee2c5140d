using SkiaSharp;

namespace Desktop.Graphics;

public static class PngFile
{
    /// <summary>Writes a picture, or nothing if the disk is too full for it.</summary>
    public static void Write(string path, SKBitmap picture)
    {
        using var content = picture.Encode(SKEncodedImageFormat.Png, 100); // not into the file: what that throws within Skia ends the program
        using var file = new FileStream(path, new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, PreallocationSize = content.Size });
        content.SaveTo(file);
    }
}
