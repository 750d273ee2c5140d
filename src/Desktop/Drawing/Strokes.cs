using System.Numerics;
using Desktop.Graphics;
using Silk.NET.OpenGL;

namespace Desktop.Drawing;

/// <summary>The quads of a frame in their order. Those that follow each other with the same brush are one stroke, which is drawn in one call.</summary>
sealed class Strokes(GL gl, Atlas atlas) : IDisposable
{
    /// <param name="World">Where its pixels come from, if not from the atlas.</param>
    readonly record struct Stroke(int First, Brush Brush, SmallWorld? World);

    readonly QuadBuffer quads = new(gl);
    readonly Brushes brushes = new(gl);
    readonly List<Stroke> all = [];

    public int QuadCount => quads.Count;

    public void Clear()
    {
        quads.Clear();
        all.Clear();
    }

    public void Add(ReadOnlySpan<Vector2> positions, ReadOnlySpan<Vector2> places, in Paint paint, Brush brush, SmallWorld? world)
    {
        if (all is not [.., var last] || last.Brush != brush || last.World != world) all.Add(new(quads.Count, brush, world));
        quads.Add(positions, places, paint);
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
            else Draw(first, count, brush, target, new(Atlas.Size));
        }
    }

    void DrawWorld(SmallWorld world, int first, int count, RenderTarget target)
    {
        world.Paint();
        Prepare(target);
        world.Picture.Bind();
        Draw(first, count, Brush.Smooth, target, new(world.Picture.Width, world.Picture.Height));
        gl.Flush(); // it may be large, and can be filled in while the rest is handed over
        atlas.Bind();
    }

    void Draw(int first, int count, Brush brush, RenderTarget target, Vector2 page)
    {
        brushes.Use(brush, new(target.Width, target.Height), page);
        quads.Draw(first, count);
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
