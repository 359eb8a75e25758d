/*
 * Builds the backdrop of this place: a buttery ground under a day sky, with three rows of huge
 * brick hills that fade into the haze. AddTo lays the ground first and then runs through the lazy
 * AddHills, which rolls and places one hill per step. MakeHill turns a roll into a model, and
 * AddFace draws on those of the front row. The seeds are fixed, so the same width gives the same
 * hills.
 */
namespace Bravonauts.Places.BuildAndPlay;

/// <summary>What one sees there: hills that are giant bricks, on a ground like butter.</summary>
internal sealed record BuildAndPlaySet(SceneObject Ground, IReadOnlyList<SceneObject> Hills)
{
    /// <summary>How far behind the wall the middle of the last row stands.</summary>
    public const float LastHills = FirstHills + (Rows - 1) * BetweenRows;

    private const int Rows = 3;
    private const float FirstHills = 12;
    private const float BetweenRows = 10;

    private static readonly Color Butter = Color.FromHex("FBE3A4");
    private static readonly Color Haze = Color.FromHex("DDE9FF");

    private static readonly Landscape Table = new()
    {
        Ground = Butter,
        Hills = [],
        Light = Lights.Day with
        {
            SkyTop = Color.FromHex("2F72E8"),
            SkyBottom = Color.FromHex("DCEBFF"),
            Haze = Haze,
            HazeRange = new Vector2(30, 130),
            Above = Color.FromHex("D9DCF2"),
            CloudCount = 7,
        },
    };

    /// <summary>Calmer than what the child builds with, and paler with each row.</summary>
    private static readonly Color[] Colors = [Color.FromHex("F2A48F"), Color.FromHex("BFD979"), Color.FromHex("8FB4F0"), Color.FromHex("F5CE74")];

    public static BuildAndPlaySet AddTo(Scene scene, float width)
    {
        SceneObject ground = Table.AddTo(scene, width, seed: 8);
        return new BuildAndPlaySet(ground, [.. AddHills(scene, width)]);
    }

    private static IEnumerable<SceneObject> AddHills(Scene scene, float width)
    {
        // The order of the rolls is part of the look: columns, layers, colour, turn, gap. One roll
        // more or less changes the hills that come after it.
        var dice = new RandomSource(14);
        for (int row = Rows - 1; row >= 0; row--)
        {
            float size = 4 + row * 2.4f;
            // x is the left edge of the next hill. Row 0 starts 8 beyond the end of the width and
            // row 2 starts 24 beyond it, since a deeper row needs more breadth to fill the
            // picture.
            float x = -width / 2 - 8 - row * 8;
            while (x < width / 2 + 8 + row * 8)
            {
                (int columns, int layers) = (dice.Range(3, 6), dice.Range(2, 4));
                Color color = Color.Lerp(Colors[dice.Range(0, Colors.Length)], Haze, row * 0.14f);
                float half = columns * BrickGrid.Stud * size / 2;
                yield return MakeHill(columns, layers, size, color, hasFace: row == 0)
                    .AddTo(scene, new Vector3(x + half, -0.1f, FirstHills + row * BetweenRows), dice.Range(-7f, 7f));
                x += half * 2 + dice.Range(0.2f, 1.8f);
            }
        }
    }

    /// <summary>Those in front doze with a smile. Each is ticklish.</summary>
    private static Model MakeHill(int columns, int layers, float size, Color color, bool hasFace) => new("Hill", make =>
    {
        make.Finish = Finish.Dull;
        make.CastsShadow = false;
        make.Within(default, default, () => make.Brick(columns, 3, layers, default, color), size);
        if (hasFace)
        {
            // Within scales the brick alone, so the place of the face is multiplied by size here,
            // while eyes and mouth keep their own measures. The brick is three studs deep, which
            // puts its front at -1.5; the last 0.03 lifts the face off it.
            AddFace(make, new Vector3(0, layers * BrickGrid.Layer * 0.62f, -1.5f * BrickGrid.Stud) * size - new Vector3(0, 0, 0.03f), color);
        }
    });

    private static void AddFace(ModelBuilder make, Vector3 middle, Color color)
    {
        Color ink = Color.Lerp(color, Bright.Chocolate, 0.85f);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            Vector3 eye = middle + new Vector3(side * 0.62f, 0, 0);
            // The middle point lies lower than both ends, which bends the tube into a closed eye.
            make.Tube([eye + new Vector3(-0.2f, 0.06f, 0), eye + new Vector3(0, -0.07f, 0), eye + new Vector3(0.2f, 0.06f, 0)], 0.065f, ink);
            make.Flat(Outlines.Ellipse(0.2f, 0.13f, 16), middle + new Vector3(side * 0.98f, -0.32f, 0), Color.Lerp(color, Bright.Cherry, 0.45f));
        }

        make.Tube([middle + new Vector3(-0.3f, -0.3f, 0), middle + new Vector3(0, -0.47f, 0), middle + new Vector3(0.3f, -0.3f, 0)], 0.07f, ink);
    }
}
