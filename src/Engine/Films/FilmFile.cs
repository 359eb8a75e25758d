using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>
/// Our own film format: a head, the lengths of all pictures, then the pictures themselves as JPEG. They lie upside down,
/// as in textures. The sound is an Ogg file of the same name beside it.
/// </summary>
public sealed class FilmFile : IDisposable
{
    private const int Mark = 0x4D4C4946; // "FILM"
    private const int MostPictures = 1_000_000;

    private readonly SafeFileHandle file;
    private readonly long[] starts;

    private FilmFile(SafeFileHandle file, int width, int height, int picturesPerSecond, long[] starts)
    {
        this.file = file;
        this.starts = starts;
        Width = width;
        Height = height;
        PicturesPerSecond = picturesPerSecond;
    }

    public int Width { get; }

    public int Height { get; }

    public int PicturesPerSecond { get; }

    public int Count => starts.Length - 1;

    public float Seconds => (float)Count / PicturesPerSecond;

    /// <exception cref="IOException">It isn't there.</exception>
    /// <exception cref="InvalidDataException">It is no film.</exception>
    public static FilmFile Open(string path)
    {
        using var reader = new BinaryReader(File.OpenRead(path));
        try
        {
            bool isFilm = reader.ReadInt32() == Mark;
            (int width, int height, int rate, int count) = (reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32());
            if (!isFilm || width is < 1 or > 8192 || height is < 1 or > 8192 || rate is < 1 or > 120 || count is < 1 or > MostPictures)
            {
                throw new InvalidDataException($"'{path}' is no film.");
            }

            long[] starts = new long[count + 1];
            starts[0] = reader.BaseStream.Position + count * sizeof(int);
            for (int i = 0; i < count; i++)
            {
                starts[i + 1] = starts[i] + Math.Max(0, reader.ReadInt32());
            }

            if (starts[^1] > reader.BaseStream.Length)
            {
                throw new EndOfStreamException();
            }

            return new FilmFile(File.OpenHandle(path), width, height, rate, starts);
        }
        catch (EndOfStreamException exception)
        {
            throw new InvalidDataException($"'{path}' is cut off.", exception);
        }
    }

    public static void Write(string path, int width, int height, int picturesPerSecond, IReadOnlyList<byte[]> pictures)
    {
        using var writer = new BinaryWriter(File.Create(path));
        foreach (int number in (int[])[Mark, width, height, picturesPerSecond, pictures.Count, .. pictures.Select(picture => picture.Length)])
        {
            writer.Write(number);
        }

        foreach (byte[] picture in pictures)
        {
            writer.Write(picture);
        }
    }

    /// <summary>The dots of one picture, as a texture takes them. May run on any thread.</summary>
    /// <exception cref="InvalidDataException">The picture is broken.</exception>
    public byte[] Read(int picture)
    {
        byte[] packed = new byte[starts[picture + 1] - starts[picture]];
        int read = RandomAccess.Read(file, packed, starts[picture]);
        return read == packed.Length && PictureFile.Unpack(packed, Math.Max(Width, Height)) is { } opened
            && opened.Width == Width && opened.Height == Height
            ? opened.Data
            : throw new InvalidDataException($"Picture {picture} of a film is broken.");
    }

    public void Dispose() => file.Dispose();
}
