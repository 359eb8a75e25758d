/*
 * Reads pictures of faces out of the texture atlas and compares them dot by dot, without a stage.
 * PictureOf cuts the square of one preset out of an atlas and keeps its alpha values; the tests
 * use these to tell expressions apart, to look at the borders and to compare open eyes with shut
 * ones.
 */
using Bravonauts.Content.Figures.Faces;

namespace Bravonauts.Content.Tests.Figures;

public sealed class FaceTests
{
    private static readonly FaceAtlas Atlas = FaceAtlas.Of(FaceStyle.Person);

    [Fact]
    public void Every_expression_has_a_picture_of_its_own_with_a_clear_border()
    {
        HashSet<Vector2> places = [];
        HashSet<string> pictures = [];
        foreach (FacialExpressionPresetSo preset in Expressions.All)
        {
            byte[] open = PictureOf(Atlas.EyesOpen, preset, out int size);
            Assert.True(places.Add(preset.OffsetLocation));
            // Arrays compare by reference, so a hash of the content stands for the picture in the
            // set.
            Assert.True(pictures.Add(Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(open))), $"{preset} looks like another one");
            // Adds the dots at i on the bottom, left, right and top edges; bytes can't be
            // negative, so 0 means that all four are clear. With size 4 and i = 1 these are dots
            // 1, 4, 7 and 13.
            Assert.All(Enumerable.Range(0, size),
                i => Assert.Equal(0, open[i] + open[i * size] + open[(i + 1) * size - 1] + open[size * (size - 1) + i]));
        }

        Assert.Equal(32, places.Count);
        Assert.Equal(Vector2.Zero, Expressions.Neutral.OffsetLocation);
        Assert.Equal("Landing_facialExpressionPreset", Expressions.Landing.Name);
    }

    [Fact]
    public void A_blink_shuts_the_eyes_and_leaves_the_mouth()
    {
        byte[] open = PictureOf(Atlas.EyesOpen, Expressions.Surprised, out int size);
        byte[] shut = PictureOf(Atlas.EyesClosed, Expressions.Surprised, out _);
        // Dots run from the bottom row up, so the first third of the array is the lower part of
        // the face.
        int mouth = size * size / 3;
        Assert.True(open.AsSpan(0, mouth).SequenceEqual(shut.AsSpan(0, mouth)));
        Assert.False(open.AsSpan(mouth).SequenceEqual(shut.AsSpan(mouth)));
    }

    /// <summary>How solid each dot is that a face with this preset shows, from the bottom row up.</summary>
    private static byte[] PictureOf(Texture atlas, FacialExpressionPresetSo preset, out int size)
    {
        size = atlas.Width / 4;
        // An offset of zero doesn't mean the atlas corner: the square starts an eighth of the
        // height further up.
        Vector2 corner = (preset.OffsetLocation + new Vector2(0, 0.125f)) * atlas.Size;
        byte[] picture = new byte[size * size];
        for (int i = 0; i < picture.Length; i++)
        {
            // i / size is the row and i % size the column within the square. A dot has four bytes,
            // and + 3 picks its alpha.
            picture[i] = atlas.Pixels[(((int)corner.Y + i / size) * atlas.Width + (int)corner.X + i % size) * 4 + 3];
        }

        return picture;
    }
}
