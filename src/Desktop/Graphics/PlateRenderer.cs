/*
 * Puts plates together from sprites in an atlas of its own and draws them as quads over a world.
 * Draw lays all plates, finishes the atlas and then sends the quads. For each plate in sight, Lay
 * finds its place on the target and its row of pieces, and Add turns each piece into four corners.
 * The pieces are kept across frames until the atlas changes its generation.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Desktop.Drawing;
using Engine.World;
using Silk.NET.OpenGL;

namespace Desktop.Graphics;

/// <summary>
/// Draws all plates of a world in one call. They lie on whole pixels, so that their numbers are sharp, and are hidden by what hides their wearers.
/// </summary>
sealed class PlateRenderer : IDisposable
{
    /// <summary>
    /// Start, gap, end and the ten digits of the largest int make 13 pieces, which is all that a
    /// row can hold.
    /// </summary>
    const int PageSize = 512, MostPieces = 13;
    /// <summary>How much nearer an icon lies than its plate.</summary>
    const float Sheet = 1e-5f;
    [StructLayout(LayoutKind.Sequential)]
    readonly record struct Corner(Vector3 Position, Vector3 TexturePlace);

    readonly GL gl;
    readonly ShaderProgram shader;
    readonly Atlas atlas;
    readonly QuadBuffer<Corner> quads;
    readonly List<PlatePieces> pieces = [];
    int generation;

    public PlateRenderer(GL gl)
    {
        this.gl = gl;
        shader = new(gl, "plate.vert", "sharp.frag");
        atlas = new(gl, PageSize);
        quads = new(gl, corner =>
        {
            corner.Floats(3);
            corner.Floats(3);
        });
    }

    public void Draw(List<Plate> plates, Camera camera, RenderTarget target)
    {
        if (plates.Count == 0) return;
        Lay(plates, camera, target);
        // The second pass starts afresh: Lay clears the quads, so none from the first pass are
        // drawn.
        if (atlas.CanMakeRoom) Lay(plates, camera, target);
        atlas.Finish();
        gl.Enable(EnableCap.Blend);
        gl.Disable(EnableCap.CullFace);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        shader.Use();
        atlas.Bind();
        quads.Send();
        quads.Draw(0, quads.Count);
        // Leaves culling on and blending off, whatever they were before. The depth test is not
        // touched here, though hiding plates depends on it.
        gl.Enable(EnableCap.CullFace);
        gl.Disable(EnableCap.Blend);
    }

    void Lay(List<Plate> plates, Camera camera, RenderTarget target)
    {
        atlas.BeginFrame();
        quads.Clear();
        var view = camera.ViewProjection;
        var half = new Vector2(target.Width, target.Height) / 2;
        float scale = camera.SignScale * target.Width / camera.Screen.X;
        foreach (var plate in plates)
        {
            // Transform does not divide by w, so this needs a projection that leaves w at 1. The
            // target then spans -1 to 1, and the limit of 1.1 keeps plates whose middle lies just
            // outside.
            var at = Vector3.Transform(plate.At - camera.Direction * plate.Ahead, view);
            if (MathF.Abs(at.X) < 1.1f && MathF.Abs(at.Y) < 1.1f) Lay(plate, at, half, PiecesOf(plate.Style, scale));
        }
    }

    void Lay(in Plate plate, Vector3 at, Vector2 half, PlatePieces pieces)
    {
        Span<Sprite> row = stackalloc Sprite[MostPieces];
        // A negative number shows as 0. For 305, unit grows to 100, and the digits come out as 3,
        // 0 and 5.
        int number = Math.Max(0, plate.Number), unit = 1, count = 0, width = 0;
        row[count++] = pieces.Start;
        if (plate.Icon != null) row[count++] = pieces.Gap;
        while (number / unit >= 10) unit *= 10;
        for (; unit > 0; unit /= 10) row[count++] = pieces.Digit(number / unit % 10);
        row[count++] = pieces.End;
        row = row[..count];
        foreach (var sprite in row) width += sprite.Width;
        // Rounding the start is enough, as the widths added to it are whole.
        float x = MathF.Round((at.X + 1) * half.X - width / 2f), y = MathF.Round((at.Y + 1) * half.Y - pieces.Height / 2f);
        float left = x;
        foreach (var sprite in row)
        {
            Add(sprite, x, y, half, at.Z);
            x += sprite.Width;
        }
        if (plate.Icon is not { } icon) return;
        // Centres the icon on the seam between start and gap. At a height of 20 the icon is 30
        // wide; with a start of 4 it begins 11 pixels left of the plate and ends with the gap, at
        // 19.
        int beyond = pieces.IconSize / 2 - pieces.Start.Width, above = (pieces.IconSize - pieces.Height) / 2;
        Add(pieces.Icon(icon), left - beyond, y - above, half, at.Z - Sheet);
    }

    void Add(in Sprite sprite, float x, float y, Vector2 half, float depth)
    {
        float left = x / half.X - 1, right = (x + sprite.Width) / half.X - 1, low = y / half.Y - 1, high = (y + sprite.Height) / half.Y - 1;
        var corners = quads.Add();
        corners[0] = new(new(left, high, depth), new(sprite.X, sprite.Y, sprite.Page));
        corners[1] = new(new(right, high, depth), new(sprite.X + sprite.Width, sprite.Y, sprite.Page));
        corners[2] = new(new(right, low, depth), new(sprite.X + sprite.Width, sprite.Y + sprite.Height, sprite.Page));
        corners[3] = new(new(left, low, depth), new(sprite.X, sprite.Y + sprite.Height, sprite.Page));
    }

    PlatePieces PiecesOf(PlateStyle style, float scale)
    {
        // Pieces remember sprites by their place in the atlas, so those of an older generation
        // must go before any is looked up.
        if (generation != atlas.Generation) pieces.Clear();
        generation = atlas.Generation;
        int height = (int)MathF.Round(style.Height * scale);
        foreach (var known in pieces)
            if (ReferenceEquals(known.Style, style) && known.Height == height) return known;
        pieces.Add(new(atlas, style, height));
        return pieces[^1];
    }

    public void Dispose()
    {
        shader.Dispose();
        atlas.Dispose();
        quads.Dispose();
    }
}
