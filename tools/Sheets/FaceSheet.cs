/*
 * Lays out the faces of one style straight from the pixels of its atlas, without a stage or
 * camera. Draw finds each expression's square in the atlas by its offset, and Cut copies it over
 * the skin colour, once with open eyes and once with closed ones.
 */
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Engine.Desktop;

namespace Sheets;

/// <summary>All faces of a kind on skin, in the order of <see cref="Expressions.All"/>; below them what a blink shows.</summary>
internal sealed record FaceSheet(FaceStyle Style, Color Skin) : ISheet
{
    public static readonly FaceSheet[] All =
    [
        new(FaceStyle.Person, Skins.Peach),
        new(FaceStyle.Hero, Skins.Peach),
        new(FaceStyle.Heroine, Skins.Honey),
        new(FaceStyle.Villain, Skins.Porcelain),
        new(FaceStyle.Cat, Color.FromHex("F0A24A")),
    ];

    private const int Columns = 8;

    public string Name => $"Faces {Style.Name}";

    public Picture Draw()
    {
        FaceAtlas atlas = FaceAtlas.Of(Style);
        int size = atlas.EyesOpen.Width / 4;
        // Counts full rows only, so the number of expressions has to be a multiple of 8; otherwise
        // the last open faces would run into the rows of closed ones.
        int rows = Expressions.All.Count / Columns;
        var sheet = new Picture(Columns * size, rows * size * 2, new byte[Columns * rows * size * size * 8]);
        for (int i = 0; i < Expressions.All.Count; i++)
        {
            // Offsets are fractions of the atlas: 0.25 across a width of 1024 starts at dot 256.
            Vector2 offset = Expressions.All[i].offsetLocation + new Vector2(0, 0.125f);
            int left = (int)(offset.X * atlas.EyesOpen.Width);
            int bottom = (int)(offset.Y * atlas.EyesOpen.Height);
            sheet.Paste(Cut(atlas.EyesOpen, left, bottom, size), i % Columns * size, i / Columns * size);
            sheet.Paste(Cut(atlas.EyesClosed, left, bottom, size), i % Columns * size, (rows + i / Columns) * size);
        }

        return sheet;
    }

    private Picture Cut(Texture atlas, int left, int bottom, int size)
    {
        byte[] pixels = new byte[size * size * 4];
        for (int i = 0; i < size * size; i++)
        {
            // Turns the rows over, since the atlas is counted from the bottom and the picture from
            // the top: the first row is read from bottom + size - 1, the last from bottom.
            int from = ((bottom + size - 1 - i / size) * atlas.Width + left + i % size) * 4;
            float alpha = atlas.Pixels[from + 3] / 255f;
            pixels[i * 4] = Mix(from, Skin.R);
            pixels[i * 4 + 1] = Mix(from + 1, Skin.G);
            pixels[i * 4 + 2] = Mix(from + 2, Skin.B);
            pixels[i * 4 + 3] = 255;

            // Where the atlas is clear the skin remains, where it is opaque the atlas wins: skin
            // 0.8 under a value of 50 at half alpha gives (204 + 50) / 2 = 127.
            byte Mix(int at, float skin) => (byte)float.Lerp(skin * 255, atlas.Pixels[at], alpha);
        }

        return new Picture(size, size, pixels);
    }
}
