using Desktop.Graphics;
using Silk.NET.OpenGL;

namespace Desktop.Drawing;

/// <summary>
/// Pictures with several samples for each pixel, one for each size. They are large, and so take long to come by, but are only needed
/// while something is painted. So all that is of one size shares one.
/// </summary>
sealed class SampledTargets(GL gl)
{
    const int Samples = 4;
    readonly List<RenderTarget> all = [];

    public RenderTarget Of(int width, int height)
    {
        foreach (var target in all)
            if (target.Width == width && target.Height == height) return target;
        var added = new RenderTarget(gl, width, height, Samples);
        all.Add(added);
        return added;
    }

    public void Clear()
    {
        foreach (var target in all) target.Dispose();
        all.Clear();
    }
}
