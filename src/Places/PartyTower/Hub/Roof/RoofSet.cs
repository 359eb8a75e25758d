/*
 * Builds the roof backdrop from models that are described once and then placed, some of them many
 * times. AddTo lays the ground, spreads the tiles, lines the far edge with wall pieces and sets
 * three rows of towers beyond. Edge ties these together: the tiles stop short of it, the wall
 * stands on it, and the towers begin past it at z 17. The towers are placed with a fixed seed, so
 * each call repeats the same draws.
 */
namespace Bravonauts.Places.PartyTower;

/// <summary>The roof at night: pink tiles, a low wall behind, and the lit windows of the town below.</summary>
internal static class RoofSet
{
    public const float Width = 36;

    /// <summary>Where the roof ends.</summary>
    public const float Edge = 8.2f;

    /// <summary>
    /// 18 + 14 = 32 to either side of the middle, so tiles and wall run on past Width.
    /// </summary>
    private const float Half = Width / 2 + 14;

    private static readonly Landscape Roof = new()
    {
        Ground = Color.FromHex("E27AAE"),
        Hills = [],
        Back = Edge,
        OnPegs = [PegFolk.Snail, PegFolk.Ladybird],
        Light = TowerLook.Night with
        {
            Air = (scene, width) =>
            {
                Skies.Moon.AddTo(scene, new Vector3(-13, 14, 57), 0, 1.6f);
                Airs.AddStars(scene, width);
            },
        },
    };

    private static readonly Model Tiles = new("Roof tiles", make =>
    {
        const float size = 2;
        const float front = -20;
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        make.CastsShadow = false;
        for (int column = 0; column * size < Half * 2; column++)
        {
            // The last row starts at z 6 and ends at 8. Without the 0.5 another would start at 8
            // and hang over the edge to 10.
            for (int row = 0; front + row * size < Edge - 0.5f; row++)
            {
                if ((column + row) % 2 == 0)
                {
                    make.Lying(Outlines.Rectangle(size, size),
                        new Vector3(-Half + (column + 0.5f) * size, 0.004f, front + (row + 0.5f) * size), Color.FromHex("F08FBF"));
                }
            }
        }
    });

    /// <summary>Pegs on it, as on all that is built in this world.</summary>
    private static readonly Model Wall = new("Roof wall", make =>
    {
        // Must match the step of 4 in AddTo's wall loop, or the pieces gape or overlap.
        const float length = 4;
        make.Finish = Finish.Dull;
        make.Block(new Vector3(length, 0.62f, 0.7f), default, TowerLook.Violet, round: 0.06f);
        make.Block(new Vector3(length - 0.04f, 0.16f, 0.86f), new Vector3(0, 0.6f, 0), TowerLook.Cyan, round: 0.05f);
        make.Detail = 0.6f;
        make.Pegs(10, 2, new Vector3(0, 0.75f, 0), TowerLook.Cyan);
    });

    private static readonly Model[] Towers = Model.Variants("Night tower", 5, (make, dice) =>
    {
        make.Finish = Finish.Far;
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.UnseenSide = Vector3.UnitZ;
        Color wall = new[] { Color.FromHex("3A3F9E"), Color.FromHex("4A3A96"), Color.FromHex("2F4A9A"), Color.FromHex("5A3C8E"),
            Color.FromHex("34408C") }[dice.Range(0, 5)];
        float width = dice.Range(2.6f, 3.8f);
        int floors = dice.Range(9, 16);
        float height = floors * 0.9f + 0.5f;
        make.Block(new Vector3(width, height, 2), default, wall, round: 0.12f);
        make.Detail = 0.6f;
        make.Pegs((int)(width / 0.8f), 2, new Vector3(0, height, 0), Color.Lerp(wall, Color.White, 0.15f));
        make.Finish = Finish.Glowing;
        int columns = (int)(width / 0.75f);
        for (int i = 0; i < floors * columns; i++)
        {
            if (dice.Value < 0.4f)
            {
                // Whole-number division gives the floor and the remainder the column: with 4
                // columns, i = 6 is column 2 on floor 1, at x 0.36 and y 1.6. The z of -1.01 keeps
                // the window just in front of the wall.
                make.Flat(Outlines.Rectangle(0.36f, 0.48f),
                    new Vector3((i % columns - (columns - 1) / 2f) * 0.72f, 0.7f + i / columns * 0.9f, -1.01f),
                    TowerLook.Lamps[dice.Range(0, 3)]);
            }
        }
    });

    /// <returns>The ground.</returns>
    public static SceneObject AddTo(Scene scene)
    {
        SceneObject ground = Roof.AddTo(scene, Width, seed: 34);
        Tiles.AddTo(scene, default);
        for (float x = -Half; x < Half; x += 4)
        {
            Wall.AddTo(scene, new Vector3(x, 0, Edge));
        }

        var dice = new RandomSource(7);
        for (int row = 0; row < 3; row++)
        {
            // Farther rows reach 10 more to each side. One more draw anywhere in here shifts every
            // tower after it.
            for (float x = -Half - row * 10; x < Half + row * 10; x += dice.Range(3.6f, 5.4f))
            {
                Towers[dice.Range(0, Towers.Length)]
                    .AddTo(scene, new Vector3(x, -15.5f + row * 1.4f + dice.Range(0, 2.8f), 17 + row * 9 + dice.Range(0, 2f)), 0,
                        1 + row * 0.25f);
            }
        }

        return ground;
    }
}
