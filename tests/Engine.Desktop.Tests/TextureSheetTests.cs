/*
 * Checks that a TextureSheet draws its parts only when they are needed, and that a part stays
 * sharp in its place when it is shown small. AddCard puts a surface before a camera, the _Offset
 * override moves it from part to part, and OffscreenPictures takes the picture whose dots are
 * compared.
 */
using System.Numerics;
using Engine.Tests;

namespace Engine.Desktop.Tests;

[Collection("SDL")]
public sealed class TextureSheetTests : StageTest
{
    /// <summary>
    /// The index is the part's number, row * 2 + column, so part 2 is blue.
    /// </summary>
    private static readonly Color[] Colors = [Color.Red, Color.Green, Color.Blue, Color.White];

    [Fact]
    public void A_surface_shows_the_part_to_which_it_is_moved_and_no_other_is_drawn()
    {
        List<int> drawn = [];
        var sheet = new TextureSheet("Parts", 2, 2, 4, (column, row) =>
        {
            int part = row * 2 + column;
            lock (drawn)
            {
                drawn.Add(part);
            }

            return [.. Enumerable.Repeat(Colors[part], 16)
                .SelectMany(color => (byte[])[(byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255), 255])];
        });
        MeshRenderer card = AddCard(sheet);

        Assert.Equal(Color.Red, ShownWith(default));
        Assert.Equal(Color.White, ShownWith(new Vector4(0.5f, 0.5f, 0, 0)));
        Assert.Equal(Color.Green, ShownWith(new Vector4(0.5f, 0, 0, 0)));
        // This must come before Pixels is read, since that fills in the part still missing.
        Assert.Equal([0, 3, 1], drawn);
        // Row 4 of a sheet 8 dots wide begins at byte 4 * 8 * 4 = 128. It lies in part 2, which no
        // surface has shown, and yet its red is 0 and its blue 255.
        Assert.Equal(0, sheet.Pixels[(4 * 8 + 0) * 4]);
        Assert.Equal(255, sheet.Pixels[(4 * 8 + 0) * 4 + 2]);

        Color ShownWith(Vector4 offset)
        {
            card.Overrides.SetVector("_Offset", offset);
            Stage.Step();
            return OffscreenPictures.Take(Stage, 64, 64)[32, 32];
        }
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.5f, 0.5f)]
    public void A_part_with_far_more_dots_than_its_surface_looks_the_same(float right, float up)
    {
        const int Size = 256;
        AddCard(new TextureSheet("Flags", 2, 2, Size, static (_, _) => [.. Enumerable.Range(0, Size * Size).SelectMany(static dot =>
            (byte[])[(byte)(dot % Size < Size / 2 ? 255 : 0), 0, (byte)(dot / Size < Size / 2 ? 255 : 0), 255])]))
            .Overrides.SetVector("_Offset", new Vector4(right, up, 0, 0));
        Stage.Step();

        Picture picture = OffscreenPictures.Take(Stage, 64, 64);

        // The left half of a part is red and its lower half blue. The middle of the picture, at
        // 32, is the middle of the part, and the second index counts downwards, so [29, 35] is
        // left and low and has both.
        Assert.Equal(new Color(1, 0, 1), picture[29, 35]);
        Assert.Equal(new Color(0, 0, 1), picture[35, 35]);
        Assert.Equal(Color.Red, picture[29, 29]);
        Assert.Equal(new Color(0, 0, 0), picture[35, 29]);
    }

    /// <summary>
    /// The coordinates run from 0.1 to 0.4, inside the first part of a 2 by 2 sheet; an offset of
    /// 0.5 leads to the same place in the next one.
    /// </summary>
    private MeshRenderer AddCard(TextureSheet sheet)
    {
        Camera camera = Scene.Create("Camera").Add<Camera>();
        (camera.orthographic, camera.Transform.Position) = (true, new Vector3(0, 0, -5));
        MeshRenderer card = Scene.Create("Card").Add<MeshRenderer>();
        card.mesh = new Mesh("Card")
        {
            Positions = [new(-1, -1, 0), new(-1, 1, 0), new(1, 1, 0), new(1, -1, 0)],
            TextureCoordinates = [new(0.1f, 0.1f), new(0.1f, 0.4f), new(0.4f, 0.4f), new(0.4f, 0.1f)],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
        card.SharedMaterial = new Material("Card", Shaders.Unlit) { MainTexture = sheet };
        return card;
    }
}
