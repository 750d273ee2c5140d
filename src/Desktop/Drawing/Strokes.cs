using System.Numerics;
using System.Runtime.InteropServices;
using Desktop.Graphics;
using Engine.Geometry;
using Silk.NET.OpenGL;

namespace Desktop.Drawing;

/// <summary>What all corners of a quad share: its page of the atlas, how grey it is, its colour and where it may be seen.</summary>
readonly record struct Paint(int Page, float Grey, Color Color, Vector4 Clip);

/// <summary>The quads of a frame in their order. Those that follow each other with the same brush are one stroke, which is drawn in one call.</summary>
sealed class Strokes(GL gl, Atlas atlas) : IDisposable
{
    /// <param name="World">Where its pixels come from, if not from the atlas.</param>
    readonly record struct Stroke(int First, Brush Brush, SmallWorld? World);

    [StructLayout(LayoutKind.Sequential)]
    readonly record struct Corner(Vector2 Position, Vector4 TexturePlace, Vector4 Clip, Color Color);

    readonly QuadBuffer<Corner> quads = new(gl, corner =>
    {
        corner.Floats(2);
        corner.Floats(4);
        corner.Floats(4);
        corner.Color();
    });
    readonly Brushes brushes = new(gl);
    readonly List<Stroke> all = [];

    public int QuadCount => quads.Count;

    public void Clear()
    {
        quads.Clear();
        all.Clear();
    }

    /// <param name="positions">Four corners in pixels, clockwise.</param>
    /// <param name="places">Where these corners lie on the page of the atlas, in pixels.</param>
    public void Add(ReadOnlySpan<Vector2> positions, ReadOnlySpan<Vector2> places, in Paint paint, Brush brush, SmallWorld? world)
    {
        if (all is not [.., var last] || last.Brush != brush || last.World != world) all.Add(new(quads.Count, brush, world));
        var corners = quads.Add();
        for (int i = 0; i < corners.Length; i++) corners[i] = new(positions[i], new(places[i], paint.Page, paint.Grey), paint.Clip, paint.Color);
    }

    public void Draw(RenderTarget target)
    {
        quads.Send();
        Prepare(target);
        for (int i = 0; i < all.Count; i++)
        {
            var (first, brush, world) = all[i];
            int count = (i + 1 < all.Count ? all[i + 1].First : quads.Count) - first;
            if (world != null) DrawWorld(world, first, count, target);
            else Draw(first, count, brush, target, new(atlas.Size));
        }
    }

    void DrawWorld(SmallWorld world, int first, int count, RenderTarget target)
    {
        world.Paint();
        Prepare(target);
        world.Picture.Bind();
        Draw(first, count, Brush.Smooth, target, new(world.Picture.Width, world.Picture.Height));
        gl.HandOver(); // it may be large, and can be filled in while the rest is handed over
        atlas.Bind();
    }

    void Draw(int first, int count, Brush brush, RenderTarget target, Vector2 page)
    {
        brushes.Use(brush, new(target.Width, target.Height), page);
        for (int side = 0; side < 4; side++) gl.Enable(EnableCap.ClipDistance0 + side);
        quads.Draw(first, count);
        for (int side = 0; side < 4; side++) gl.Disable(EnableCap.ClipDistance0 + side);
    }

    void Prepare(RenderTarget target)
    {
        target.Use();
        atlas.Bind();
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
    }

    public void Dispose()
    {
        quads.Dispose();
        brushes.Dispose();
    }
}
