using System.Buffers;
using JpegLibrary;

namespace Engine.Desktop;

/// <summary>Packs pictures for files that may lose a little.</summary>
public static class JpegFile
{
    /// <param name="pixels">Red, green, blue and alpha of each dot, the top row first.</param>
    /// <param name="quality">From 1 to 100.</param>
    public static byte[] Pack(int width, int height, byte[] pixels, int quality)
    {
        var encoder = new JpegEncoder();
        encoder.SetQuantizationTable(JpegStandardQuantizationTable.ScaleByQuality(JpegStandardQuantizationTable.GetLuminanceTable(JpegElementPrecision.Precision8Bit, 0), quality));
        encoder.SetQuantizationTable(JpegStandardQuantizationTable.ScaleByQuality(JpegStandardQuantizationTable.GetChrominanceTable(JpegElementPrecision.Precision8Bit, 1), quality));
        encoder.SetHuffmanTable(true, 0, JpegStandardHuffmanEncodingTable.GetLuminanceDCTable());
        encoder.SetHuffmanTable(false, 0, JpegStandardHuffmanEncodingTable.GetLuminanceACTable());
        encoder.SetHuffmanTable(true, 1, JpegStandardHuffmanEncodingTable.GetChrominanceDCTable());
        encoder.SetHuffmanTable(false, 1, JpegStandardHuffmanEncodingTable.GetChrominanceACTable());
        for (byte component = 0; component < 3; component++)
        {
            // Brightness has tables of its own; both colours share theirs.
            byte table = Math.Min(component, (byte)1);
            encoder.AddComponent((byte)(component + 1), table, table, table, 1, 1);
        }

        var packed = new ArrayBufferWriter<byte>();
        encoder.SetInputReader(new Blocks(width, height, pixels));
        encoder.SetOutput(packed);
        encoder.Encode();
        return packed.WrittenSpan.ToArray();
    }

    /// <summary>Hands out squares of eight dots by eight, as brightness and two colours. Beyond its edge the picture goes on as it ends.</summary>
    private sealed class Blocks(int width, int height, byte[] pixels) : JpegBlockInputReader
    {
        private const int Side = 8;

        public override int Width => width;

        public override int Height => height;

        public override void ReadBlock(ref short blockRef, int componentIndex, int x, int y)
        {
            Span<short> block = System.Runtime.InteropServices.MemoryMarshal.CreateSpan(ref blockRef, Side * Side);
            for (int i = 0; i < block.Length; i++)
            {
                int at = (Math.Min(y + i / Side, height - 1) * width + Math.Min(x + i % Side, width - 1)) * 4;
                (float red, float green, float blue) = (pixels[at], pixels[at + 1], pixels[at + 2]);
                float value = componentIndex switch
                {
                    0 => 0.299f * red + 0.587f * green + 0.114f * blue,
                    1 => 128 - 0.168736f * red - 0.331264f * green + 0.5f * blue,
                    _ => 128 + 0.5f * red - 0.418688f * green - 0.081312f * blue,
                };
                block[i] = (short)Math.Clamp(MathF.Round(value), 0, 255);
            }
        }
    }
}
