using System.Buffers;
using Silk.NET.OpenGL;

namespace Engine.Desktop;

/// <summary>A texture on the graphics card. Colours are stored multiplied with their alpha, so that edges blend without a rim.</summary>
internal sealed unsafe class GpuTexture(GL gl, Trash trash)
{
    /// <summary>Pictures go over in strips: a copy of the whole would take as much room as the picture itself.</summary>
    private const int StripBytes = 64 * 1024;

    private int version = -1;
    private bool isHalved;

    ~GpuTexture() => trash.Add(TrashKind.Texture, Id);

    public uint Id { get; } = gl.GenTexture();

    /// <summary>The picture in which it was last used, for whoever counts them.</summary>
    public long LastUsed { get; set; }

    /// <param name="mayBeHalved">Nobody would see it if it had half as many dots along each side.</param>
    public void Refresh(Texture texture, bool mayBeHalved)
    {
        if (version == texture.Version && (mayBeHalved || !isHalved))
        {
            return;
        }

        version = texture.Version;
        isHalved = mayBeHalved && texture.Width % 2 == 0 && texture.Height % 2 == 0;
        int divisor = isHalved ? 2 : 1;
        gl.BindTexture(TextureTarget.Texture2D, Id);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)(texture.Width / divisor), (uint)(texture.Height / divisor), 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        Upload(texture.Pixels, texture.Width, texture.Height);
        SetFilters(gl, texture.IsSmooth, texture.Repeats, texture.IsSmooth);
        if (texture.IsSmooth)
        {
            gl.GenerateMipmap(TextureTarget.Texture2D);
        }
    }

    /// <summary>At once. The collector would come for it much later.</summary>
    public void Delete()
    {
        gl.DeleteTexture(Id);
        GC.SuppressFinalize(this);
    }

    public static void SetFilters(GL gl, bool isSmooth, bool repeats, bool hasMipmaps)
    {
        int near = (int)(isSmooth ? TextureMagFilter.Linear : TextureMagFilter.Nearest);
        int wrap = (int)(repeats ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, hasMipmaps ? (int)TextureMinFilter.LinearMipmapLinear : near);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, near);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, wrap);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, wrap);
    }

    private void Upload(ReadOnlySpan<byte> pixels, int width, int height)
    {
        int rowBytes = width * 4;
        int rowsInStrip = Math.Clamp(StripBytes / rowBytes / 2 * 2, Math.Min(2, height), height);
        byte[] strip = ArrayPool<byte>.Shared.Rent(rowsInStrip * rowBytes);
        fixed (byte* first = strip)
        {
            for (int row = 0; row < height; row += rowsInStrip)
            {
                int rows = Math.Min(rowsInStrip, height - row);
                Premultiply(pixels[Math.Min(row * rowBytes, pixels.Length)..], strip.AsSpan(0, rows * rowBytes));
                if (isHalved)
                {
                    Halve(strip.AsSpan(0, rows * rowBytes), rowBytes);
                    gl.TexSubImage2D(TextureTarget.Texture2D, 0, 0, row / 2, (uint)width / 2, (uint)rows / 2, PixelFormat.Rgba, PixelType.UnsignedByte, first);
                }
                else
                {
                    gl.TexSubImage2D(TextureTarget.Texture2D, 0, 0, row, (uint)width, (uint)rows, PixelFormat.Rgba, PixelType.UnsignedByte, first);
                }
            }
        }

        ArrayPool<byte>.Shared.Return(strip);
    }

    /// <summary>Makes one dot of each four, from the beginning on.</summary>
    private static void Halve(Span<byte> dots, int rowBytes)
    {
        int end = 0;
        for (int row = 0; row < dots.Length; row += 2 * rowBytes)
        {
            for (int left = row; left < row + rowBytes; left += 8)
            {
                for (int i = left; i < left + 4; i++)
                {
                    dots[end++] = (byte)((dots[i] + dots[i + 4] + dots[i + rowBytes] + dots[i + rowBytes + 4] + 2) / 4);
                }
            }
        }
    }

    private static void Premultiply(ReadOnlySpan<byte> pixels, Span<byte> result)
    {
        // A texture with too few pixels stays clear where they are missing.
        int length = Math.Min(pixels.Length, result.Length);
        result[length..].Clear();
        for (int i = 0; i + 3 < length; i += 4)
        {
            int alpha = pixels[i + 3];
            result[i] = (byte)(pixels[i] * alpha / 255);
            result[i + 1] = (byte)(pixels[i + 1] * alpha / 255);
            result[i + 2] = (byte)(pixels[i + 2] * alpha / 255);
            result[i + 3] = (byte)alpha;
        }
    }
}
