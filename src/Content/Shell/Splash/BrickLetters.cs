/*
 * Turns words into letters of bricks from small patterns of '#' and '.'. Bricks joins neighbouring
 * '#' of a row into one long brick; AddFlat draws these as images, and AddStanding builds them as
 * models. Both hang each letter on an object named by Bone, which the splash scene's clips move,
 * and keep the picture in a child for TopplingLetter, so that clip and toppling have separate
 * transforms. Introduce then links the letters. A word may use only letters found in Forms and
 * needs at least two.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>Letters built of bricks, flat on a canvas and standing in a scene. A tapped one lands upside down.</summary>
internal static class BrickLetters
{
    /// <summary>
    /// Each form has this many rows, the top one first, all as wide as its first, since WidthOf
    /// measures only that one.
    /// </summary>
    public const int Rows = 5;

    /// <summary>Of a letter that stands in a scene.</summary>
    public const float Height = Rows * 2 * BrickGrid.Layer;

    /// <summary>Between letters, in studs.</summary>
    private const float Space = 0.6f;

    /// <summary>Only letters that somebody needed.</summary>
    private static readonly Dictionary<char, string[]> Forms = new()
    {
        ['A'] = ["####", "#..#", "####", "#..#", "#..#"],
        ['B'] = ["###.", "#.#.", "####", "#..#", "####"],
        ['I'] = ["#", "#", "#", "#", "#"],
        ['L'] = ["#..", "#..", "#..", "#..", "###"],
        ['N'] = ["#..#", "##.#", "####", "#.##", "#..#"],
        ['O'] = ["####", "#..#", "#..#", "#..#", "####"],
        ['Q'] = ["####", "#..#", "#..#", "####", "..##"],
        ['R'] = ["###.", "#.#.", "####", "#..#", "#..#"],
        ['S'] = ["####", "#...", "####", "...#", "####"],
        ['T'] = ["###", ".#.", ".#.", ".#.", ".#."],
        ['U'] = ["#..#", "#..#", "#..#", "#..#", "####"],
        ['V'] = ["#..#", "#..#", "#..#", "####", ".##."],
        ['Y'] = ["#.#", "#.#", "###", ".#.", ".#."],
    };

    /// <summary>The front of a brick, to be tinted and stretched.</summary>
    private static readonly Sprite Front = new(Dots.Picture("Brick front", 64, 64, static point =>
    {
        Vector2 at = Vector2.Abs(point * 2 - Vector2.One);
        // Distance from a rounded rectangle whose corners begin at 0.72 and have a radius of 0.25;
        // it is negative inside. As 64 pixels span two units, times 32 makes it pixels, and the
        // opacity falls from 1 to 0 within one pixel at the rim.
        float edge = Vector2.Max(at - new Vector2(0.72f), Vector2.Zero).Length() - 0.25f;
        float light = point.Y > 0.84f ? 1 : point.Y < 0.16f ? 0.82f : 0.94f;
        return new Color(light, light, light, Math.Clamp(0.5f - edge * 32, 0, 1));
    }), pixelsPerUnit: Sprite.DefaultPixelsPerUnit * 2)
    {
        // The corners take about 9 pixels and the light and dark bands about 10, so a border of 16
        // keeps both unstretched on long bricks.
        Border = new Vector4(16),
    };

    /// <summary>In studs.</summary>
    public static int WidthOf(char letter) => Forms[letter][0].Length;

    /// <summary>By this name clips move a letter.</summary>
    /// <param name="number">Its place in the word.</param>
    public static string Bone(int number) => $"Letter{number}";

    /// <summary>The word stands in the middle of the parent.</summary>
    public static void AddFlat(Component parent, string word, float cell, IReadOnlyList<Color> colors)
    {
        // The word's left end. "QUILLORY" has 26 studs of letters and 7 gaps of 0.6, together
        // 30.2; with a cell of 40 it is 1208 wide and starts at -604.
        float x = -WidthOf(word) / 2 * cell;
        List<TopplingLetter> letters = [];
        foreach (char letter in word)
        {
            float width = WidthOf(letter) * cell;
            UIRect place = parent.AddElement<UIRect>(Bone(letters.Count), new Vector2(width, Rows * cell), new Vector2(x + width / 2, 0));
            UIRect picture = place.AddElement<UIRect>("Picture", place.Size);
            foreach ((int row, int column, int length) in Bricks(letter))
            {
                Color color = colors[letters.Count % colors.Count];
                for (int peg = column; peg < column + length && !IsFilled(letter, row - 1, column); peg++)
                {
                    // The peg's middle lies on the upper edge of the brick's row. The brick is
                    // added after it, and so covers the lower part.
                    Add("Peg", new Vector2(cell * 0.6f, cell * 0.5f), peg + 0.5f, row, color);
                }

                Add("Brick", new Vector2(length * cell - 3, cell - 3), column + length / 2f, row + 0.5f, color);
            }

            letters.Add(place.SceneObject.Add<TopplingLetter>(it => (it.picture, it.height) = (picture.Transform, cell * 2)));
            x += width + cell * Space;

            // Takes columns from the left and rows from the top, in cells, and places them from
            // the letter's middle: row 0 is 2.5 cells above it.
            void Add(string name, Vector2 size, float column, float row, Color color) =>
                picture.AddElement<Image>(name, size, new Vector2(column * cell - width / 2, (Rows / 2f - row) * cell),
                    image => (image.sprite, image.color) = (Front, color));
        }

        Introduce(letters);
    }

    /// <summary>Letters turn and stretch from their feet.</summary>
    /// <param name="foot">The middle of the word's lower edge.</param>
    public static void AddStanding(SceneObject parent, string word, Vector3 foot, IReadOnlyList<Color> colors, int firstBone)
    {
        float x = -WidthOf(word) / 2 * BrickGrid.Stud;
        List<TopplingLetter> letters = [];
        foreach (char letter in word)
        {
            float width = WidthOf(letter) * BrickGrid.Stud;
            // Goes on from firstBone, so that several lines of one name share a single run of
            // bones and colours.
            int number = firstBone + letters.Count;
            SceneObject bone = new(Bone(number), parent.Transform, foot + new Vector3(x + width / 2, 0, 0));
            // The bone stands at the letter's feet for the clips, while this lies at half its
            // height, so the picture turns around the letter's middle. The model is lowered by as
            // much to stand on the feet again.
            SceneObject place = new($"{letter}", bone.Transform, new Vector3(0, Height / 2, 0));
            SceneObject picture = new("Picture", place.Transform);
            Standing(letter, colors[number % colors.Count]).Make(picture.Transform, new Vector3(0, -Height / 2, 0));
            place.Add<BoxCollider>(box => box.Size = new Vector3(width, Height, 1));
            letters.Add(place.Add<TopplingLetter>(it => it.picture = picture.Transform));
            x += width + BrickGrid.Stud * Space;
        }

        Introduce(letters);
    }

    private static float WidthOf(string word) => word.Sum(letter => WidthOf(letter)) + (word.Length - 1) * Space;

    private static Model Standing(char letter, Color color) => new($"Letter {letter}", make =>
    {
        foreach ((int row, int column, int length) in Bricks(letter))
        {
            // The brick's middle, counted from the letter's: in "#..#" the right brick has column
            // 3 and length 1, so 3 + (1 - 4) / 2 = 1.5 studs.
            float x = (column + (length - WidthOf(letter)) / 2f) * BrickGrid.Stud;
            make.Brick(length, 2, 2, new Vector3(x, (Rows - 1 - row) * 2 * BrickGrid.Layer, 0), color);
        }
    });

    /// <summary>From the lowest row up, as one builds. Bricks are as long as they can be.</summary>
    private static IEnumerable<(int Row, int Column, int Length)> Bricks(char letter)
    {
        for (int row = Rows - 1; row >= 0; row--)
        {
            for (int column = 0; column < WidthOf(letter); column++)
            {
                int start = column;
                // Ends at the row's right edge too, because IsFilled is false there. The column
                // then stands on a gap or past the end, which the outer loop steps over: "#..#" in
                // row 3 gives (3, 0, 1) and (3, 3, 1).
                while (IsFilled(letter, row, column))
                {
                    column++;
                }

                if (column > start)
                {
                    yield return (row, start, column - start);
                }
            }
        }
    }

    private static bool IsFilled(char letter, int row, int column) =>
        row >= 0 && column < WidthOf(letter) && Forms[letter][row][column] == '#';

    private static void Introduce(List<TopplingLetter> letters)
    {
        for (int i = 0; i < letters.Count; i++)
        {
            // Each letter gets the one before it and the first gets the second, so a lone letter
            // would throw here.
            letters[i].neighbour = letters[i > 0 ? i - 1 : 1];
        }
    }
}
