using System.Numerics;
using Desktop.Graphics;
using Silk.NET.OpenGL;

namespace Desktop.Drawing;

/// <summary>How a quad is filled in. The smooth brush can do all; the others do the most common cases with far less work for each pixel.</summary>
enum Brush
{
    /// <summary>Mixes neighbouring pixels of its sprite, and can take their colour away.</summary>
    Smooth,
    /// <summary>Takes the pixels of its sprite as they are, where they lie on those of the picture.</summary>
    Sharp,
    /// <summary>Fills with one colour, without a sprite.</summary>
    Plain,
}

/// <summary>The shaders of the interface.</summary>
sealed class Brushes(GL gl) : IDisposable
{
    const string Corners = "interface.vert";
    readonly ShaderProgram[] shaders = [new(gl, Corners, "smooth.frag"), new(gl, Corners, "sharp.frag"), new(gl, Corners, "plain.frag")];

    /// <param name="page">The size of the pages from which it takes its pixels.</param>
    public void Use(Brush brush, Vector2 screen, Vector2 page)
    {
        var shader = shaders[(int)brush];
        shader.Use();
        shader.Set("ScreenSize", screen);
        shader.Set("PixelSize", brush == Brush.Smooth ? Vector2.One / page : Vector2.One);
    }

    public void Dispose()
    {
        foreach (var shader in shaders) shader.Dispose();
    }
}
