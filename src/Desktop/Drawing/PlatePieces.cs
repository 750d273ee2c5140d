using System.Numerics;
using Engine.Interface;
using Engine.World;
using SkiaSharp;

namespace Desktop.Drawing;

/// <summary>
/// The pieces of plates of one kind and size. Each is a stretch of the plate with a digit on it, so a plate is put together by laying them side by
/// side, and a number that changes needs no new one.
/// </summary>
/// <param name="height">In pixels.</param>
sealed class PlatePieces(Atlas atlas, PlateStyle style, int height)
{
    const float Beyond = 100, IconShare = 1.5f;
    readonly float scale = height / style.Height;
    readonly Sprite?[] digits = new Sprite?[10];
    readonly Dictionary<Picture, Sprite> icons = [];
    Sprite? start, gap, end;

    public PlateStyle Style => style;
    public int Height => height;

    /// <summary>An icon is larger than the plate, and lies over its end.</summary>
    public int IconSize => (int)MathF.Round(height * IconShare);

    int EndWidth => (int)MathF.Ceiling(style.Box.Radius * scale / 2);

    public Sprite Start => start ??= Draw(EndWidth, left: 0, right: Beyond);
    /// <summary>Room for half an icon.</summary>
    public Sprite Gap => gap ??= Draw(IconSize / 2, Beyond, Beyond);
    public Sprite End => end ??= Draw(EndWidth, left: Beyond, right: 0);

    public Sprite Digit(int digit) => digits[digit] ??= DrawDigit($"{digit}");

    public Sprite Icon(Picture icon) => icons.TryGetValue(icon, out var known) ? known : icons[icon] = DrawIcon(icon);

    Sprite DrawIcon(Picture icon) => atlas.Draw(IconSize, IconSize, Vector2.Zero, canvas => PictureArtist.Draw(canvas, icon, IconSize, IconSize));

    Sprite DrawDigit(string digit)
    {
        using var font = FontOf(style.LetterSize);
        return Draw((int)MathF.Round(font.MeasureText(digit)), Beyond, Beyond, canvas =>
        {
            using var letters = FontOf(style.LetterSize);
            using var paint = new SKPaint { Color = style.Letters.ForSkia, IsAntialias = true };
            canvas.DrawText(digit, 0, MathF.Round((height + letters.Metrics.CapHeight) / 2), SKTextAlign.Left, letters, paint);
        });
    }

    SKFont FontOf(float size) => new(Typefaces.Bold, size * scale) { Hinting = SKFontHinting.None, Subpixel = true };

    /// <param name="left">How far the plate goes on beyond the piece, and so on.</param>
    Sprite Draw(int width, float left, float right, Action<SKCanvas>? inside = null) => atlas.Draw(width, height, Vector2.Zero, canvas =>
    {
        BoxArtist.Draw(canvas, style.Box, new(-left, 0, width + right, height), scale);
        inside?.Invoke(canvas);
    });
}
