/*
 * Checks that pictures are refused when they are cut off, have far too many scans or unpack to
 * much more than their size calls for. The tests shorten or lengthen one small JPEG or build a PNG
 * from its parts. Refusal shows as null from PictureFile, as no pixels from PackedPicture, and as
 * an InvalidDataException from a film once the frame is read.
 */
using System.Buffers.Binary;
using System.IO.Compression;

namespace Engine.Tests.Drawing;

public sealed class PictureFileTests
{
    /// <summary>Eight dots by eight, sharper from scan to scan.</summary>
    private static readonly byte[] Jpeg = Convert.FromBase64String(
        "/9j/4AAQSkZJRgABAQAAAQABAAD/2wBDABsSFBcUERsXFhceHBsgKEIrKCUlKFE6PTBCYFVlZF9VXVtqeJmBanGQc1tdhbWGkJ6jq62rZ4C8ybqmx5moq6T/2wBDARweHigjKE4rK06k"
        + "bl1upKSkpKSkpKSkpKSkpKSkpKSkpKSkpKSkpKSkpKSkpKSkpKSkpKSkpKSkpKSkpKSkpKT/wgARCAAIAAgDASIAAhEBAxEB/8QAFQABAQAAAAAAAAAAAAAAAAAAAAL/xAAVAQEBAAAA"
        + "AAAAAAAAAAAAAAADBP/aAAwDAQACEAMQAAABoDX/AP/EABQQAQAAAAAAAAAAAAAAAAAAAAD/2gAIAQEAAQUCf//EABQRAQAAAAAAAAAAAAAAAAAAAAD/2gAIAQMBAT8Bf//EABQRAQAA"
        + "AAAAAAAAAAAAAAAAAAD/2gAIAQIBAT8Bf//EABQQAQAAAAAAAAAAAAAAAAAAAAD/2gAIAQEABj8Cf//EABQQAQAAAAAAAAAAAAAAAAAAAAD/2gAIAQEAAT8hf//aAAwDAQACAAMAAAAQ"
        + "D//EABQRAQAAAAAAAAAAAAAAAAAAAAD/2gAIAQMBAT8Qf//EABQRAQAAAAAAAAAAAAAAAAAAAAD/2gAIAQIBAT8Qf//EABQQAQAAAAAAAAAAAAAAAAAAAAD/2gAIAQEAAT8Qf//Z");

    /// <summary>
    /// The timeout of 20 seconds only works for a test that awaits, so the decoding goes to
    /// Task.Run; on the test's own thread, decoding that never ended would hang the run.
    /// </summary>
    [Fact(Timeout = 20_000)]
    public async Task A_picture_that_was_cut_off_is_refused_wherever_it_ends()
    {
        Assert.Equal(8, Open(Jpeg)!.Width);
        // From no bytes at all up to a single one missing.
        await Task.Run(() => Assert.All(Enumerable.Range(0, Jpeg.Length), length => Assert.Null(Open(Jpeg[..length]))));
    }

    [Fact(Timeout = 20_000)]
    public async Task So_is_one_of_the_app_s_own_and_one_in_a_film()
    {
        string file = Path.Combine(Directory.CreateTempSubdirectory("pictures").FullName, "cover.jpg");
        await Task.Run(() =>
        {
            // Each of the first bytes, where the size stands, and some of the others.
            foreach (int length in Enumerable.Range(0, Jpeg.Length).Where(static length => length < 30 || length % 40 == 0).Append(Jpeg.Length))
            {
                File.WriteAllBytes(file, Jpeg[..length]);
                // The whole picture has four bytes for each of its dots. Null and an empty picture
                // both count as 0 here.
                Assert.Equal(length == Jpeg.Length ? 8 * 8 * 4 : 0, PackedPicture.Open(file)?.Pixels.Length ?? 0);
                FilmFile.Write(file, 8, 8, 25, [Jpeg[..length]]);
                // A film with a broken frame can still be written and opened; only Read refuses.
                // It is disposed at the end of each round, before the next one writes the same
                // file.
                using var film = FilmFile.Open(file);
                if (length < Jpeg.Length)
                {
                    Assert.Throws<InvalidDataException>(() => film.Read(0));
                }
            }
        });
        Directory.Delete(Path.GetDirectoryName(file)!, recursive: true);
    }

    [Fact]
    public void A_picture_with_endless_scans_is_refused()
    {
        int lastScan = Jpeg.AsSpan().LastIndexOf<byte>([0xFF, 0xDA]);
        // From the start of the last scan up to the two bytes that end the picture.
        byte[] scan = Jpeg[lastScan..^2];
        // The copies go in before the end marker, so the picture is complete and only the number
        // of its scans is out of the ordinary.
        Assert.Null(Open([.. Jpeg[..^2], .. Enumerable.Repeat(scan, 1000).SelectMany(static part => part), .. Jpeg[^2..]]));
    }

    /// <summary>
    /// Both files claim a single grey dot, which takes 2 bytes: one that leads the row and the dot
    /// itself. The first unpacks to just that, the second to 50,000,001.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(50_000_000, false)]
    public void One_dot_may_not_unpack_to_a_full_memory(int size, bool opens) => Assert.Equal(opens, Open(OneDot(size)) != null);

    private static Texture? Open(byte[] packed) => PictureFile.Open("Icon", packed, longestSide: 1024);

    /// <param name="size">Bytes of what should be the picture's only one, behind that of its row.</param>
    private static byte[] OneDot(int size)
    {
        using var content = new MemoryStream();
        using (var packing = new ZLibStream(content, CompressionLevel.Fastest, leaveOpen: true))
        {
            // Zeros pack so well that the file stays small. The packing stream writes its last
            // bytes when disposed, so content is read only after this block.
            packing.Write(new byte[1 + size]);
        }

        // One dot by one, in grey.
        return [0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A, .. Part("IHDR"u8, [0, 0, 0, 1, 0, 0, 0, 1, 8, 0, 0, 0, 0]),
            .. Part("IDAT"u8, content.ToArray()), .. Part("IEND"u8, [])];
    }

    /// <summary>Nobody looks at its checksum.</summary>
    private static byte[] Part(ReadOnlySpan<byte> kind, byte[] content)
    {
        byte[] length = new byte[4];
        // A PNG part gives the length of its content alone, without kind and checksum, highest
        // byte first.
        BinaryPrimitives.WriteInt32BigEndian(length, content.Length);
        return [.. length, .. kind, .. content, 0, 0, 0, 0];
    }
}
