using Silk.NET.OpenGL;

namespace Desktop.Graphics;

/// <summary>Textures of the kind from which the interface takes its pixels: colours, in one or more layers.</summary>
static unsafe class Layers
{
    const TextureTarget Kind = TextureTarget.Texture2DArray;

    /// <summary>Leaves the new texture bound.</summary>
    public static uint Create(GL gl, int width, int height, int count)
    {
        uint texture = gl.GenTexture();
        Bind(gl, texture);
        gl.TexImage3D(Kind, 0, InternalFormat.Rgba8, (uint)width, (uint)height, (uint)count, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        gl.TexParameter(Kind, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(Kind, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        gl.TexParameter(Kind, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(Kind, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        return texture;
    }

    public static void Bind(GL gl, uint texture)
    {
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(Kind, texture);
    }
}
