using Desktop.Graphics;
using Engine.World;
using Silk.NET.OpenGL;

namespace Desktop.Drawing;

/// <summary>A world that is shown inside the interface. It is painted anew for every frame into a picture of its own, which is drawn like a sprite.</summary>
sealed class SmallWorld(GL gl) : IDisposable
{
    const int Samples = 4, MostSampledPixels = 400_000;
    /// <summary>Painting it so much larger smooths edges nearly as well as samples do, and for half the work where there is no graphics card.</summary>
    const float Enlargement = 1.5f;
    readonly WorldRenderer renderer = new(gl, new(), isBare: true);
    RenderTarget? sampled;

    public View View { get; set; } = null!;
    public RenderTarget Picture { get; private set; } = null!;

    /// <summary>Makes ready to be shown at a size in pixels.</summary>
    public void Fit(int width, int height, Quality quality)
    {
        bool isSampled = quality.Samples > 1 || width * height <= MostSampledPixels;
        if (!isSampled)
        {
            width = (int)(width * Enlargement * quality.Scale);
            height = (int)(height * Enlargement * quality.Scale);
        }
        if (Picture is { } fits && fits.Width == width && fits.Height == height && isSampled == (sampled != null)) return;
        Free();
        Picture = new(gl, width, height, samples: 1);
        sampled = isSampled ? new(gl, width, height, Samples) : null;
    }

    public void Paint()
    {
        renderer.Draw(View, sampled ?? Picture);
        sampled?.CopyTo(Picture);
    }

    /// <summary>Gives up its pictures, until it is fitted again.</summary>
    public void Free()
    {
        sampled?.Dispose();
        Picture?.Dispose();
        sampled = null;
        Picture = null!;
    }

    public void Dispose()
    {
        Free();
        renderer.Dispose();
    }
}
