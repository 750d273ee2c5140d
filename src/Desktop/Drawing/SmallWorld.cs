using Desktop.Graphics;
using Engine.World;
using Silk.NET.OpenGL;

namespace Desktop.Drawing;

/// <summary>A world that is shown inside the interface. It is painted anew for every frame into a picture of its own, which is drawn like a sprite.</summary>
/// <param name="smoothing">Where it is painted first to have its edges smoothed.</param>
sealed class SmallWorld(GL gl, ShaderProgram shader, SampledTargets smoothing) : IDisposable
{
    const int MostSampledPixels = 400_000;
    /// <summary>Painting it so much larger smooths edges nearly as well as samples do, and for half the work where there is no graphics card.</summary>
    const float Enlargement = 1.5f;
    readonly WorldRenderer renderer = new(gl, new(), shader);
    bool isSampled;

    public View View { get; set; } = null!;
    public RenderTarget Picture { get; private set; } = null!;

    /// <summary>Makes ready to be shown at a size in pixels.</summary>
    public void Fit(int width, int height, Quality quality)
    {
        bool willBeSampled = quality.Samples > 1 || width * height <= MostSampledPixels;
        if (!willBeSampled)
        {
            width = (int)(width * Enlargement * quality.Scale);
            height = (int)(height * Enlargement * quality.Scale);
        }
        if (Picture is { } fits && fits.Width == width && fits.Height == height && isSampled == willBeSampled) return;
        Free();
        Picture = new(gl, width, height, samples: 1);
        isSampled = willBeSampled;
    }

    public void Paint()
    {
        var target = isSampled ? smoothing.Of(Picture.Width, Picture.Height) : Picture;
        renderer.Draw(View, target);
        if (isSampled) target.CopyTo(Picture);
    }

    /// <summary>Gives up its picture, until it is fitted again.</summary>
    public void Free()
    {
        Picture?.Dispose();
        Picture = null!;
    }

    public void Dispose()
    {
        Free();
        renderer.Dispose();
    }
}
