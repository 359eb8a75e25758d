using System.Buffers;
using System.Numerics;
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
        gl.BindTexture(TextureTarget.Texture2D, Id);
        SetFilters(gl, texture.IsSmooth, texture.Repeats, texture.IsSmooth);
        Upload(texture);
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

    /// <summary>
    /// Each strip goes over in all sizes in which the texture may be seen. A driver could make the smaller ones, but where the processor
    /// draws, it would first finish all that was begun of the picture, and everybody would wait.
    /// </summary>
    private void Upload(Texture texture)
    {
        int rowBytes = texture.Width * 4;
        int smallest = BitOperations.Log2((uint)Math.Clamp(StripBytes / rowBytes, Math.Min(2, texture.Height), texture.Height));
        int rowsInStrip = 1 << smallest;
        int largest = isHalved ? 1 : 0;
        if (!texture.IsSmooth)
        {
            smallest = largest;
        }

        for (int halvings = largest; halvings <= smallest; halvings++)
        {
            gl.TexImage2D(TextureTarget.Texture2D, halvings - largest, InternalFormat.Rgba8, Sized(texture.Width, halvings),
                Sized(texture.Height, halvings), 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        }

        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMaxLevel, smallest - largest);
        ReadOnlySpan<byte> pixels = texture.Pixels;
        byte[] strip = ArrayPool<byte>.Shared.Rent(rowsInStrip * rowBytes);
        fixed (byte* first = strip)
        {
            for (int row = 0; row < texture.Height; row += rowsInStrip)
            {
                int rows = Math.Min(rowsInStrip, texture.Height - row);
                Premultiply(pixels[Math.Min(row * rowBytes, pixels.Length)..], strip.AsSpan(0, rows * rowBytes));
                for (int halvings = 0; halvings <= smallest && rows >> halvings > 0; halvings++)
                {
                    if (halvings > 0)
                    {
                        Halve(strip, (int)Sized(texture.Width, halvings - 1), rows >> (halvings - 1));
                    }

                    if (halvings >= largest)
                    {
                        gl.TexSubImage2D(TextureTarget.Texture2D, halvings - largest, 0, row >> halvings, Sized(texture.Width, halvings),
                            (uint)(rows >> halvings), PixelFormat.Rgba, PixelType.UnsignedByte, first);
                    }
                }
            }
        }

        ArrayPool<byte>.Shared.Return(strip);
    }

    private static uint Sized(int length, int halvings) => (uint)Math.Max(1, length >> halvings);

    /// <summary>Makes one dot of each four, from the beginning on.</summary>
    private static void Halve(Span<byte> dots, int width, int height)
    {
        int rowBytes = width * 4;
        int right = width > 1 ? 4 : 0;
        int end = 0;
        for (int row = 0; row < height / 2; row++)
        {
            for (int column = 0; column < Math.Max(1, width / 2); column++)
            {
                int left = row * 2 * rowBytes + column * 8;
                for (int i = left; i < left + 4; i++)
                {
                    dots[end++] = (byte)((dots[i] + dots[i + right] + dots[i + rowBytes] + dots[i + rowBytes + right] + 2) / 4);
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
