using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>What stands about on a building site and along a road.</summary>
public static class SiteThings
{
    public static readonly Model[] Heaps = Model.Variants("Sand heap", 2, (make, dice) =>
    {
        make.Finish = Finish.Dull;
        make.Turned([new(0, 0), new(dice.Range(1f, 1.3f), 0), new(0.5f, 0.5f), new(0, 0.8f)], new Vector3(0, -0.03f, 0), Calm.Sand, round: 0.35f, low: Color.FromHex("D9BE85"));
        make.Turned([new(0, 0), new(0.7f, 0), new(0.3f, 0.3f), new(0, 0.45f)], new Vector3(0.8f, -0.03f, -0.2f), Calm.Sand, round: 0.2f, low: Color.FromHex("D9BE85"));
    });

    public static readonly Model Cone = new("Traffic cone", make =>
    {
        make.Block(new Vector3(0.5f, 0.06f, 0.5f), default, Bright.Tangerine, round: 0.025f);
        make.Turned([new(0.19f, 0), new(0.05f, 0.62f), new(0, 0.62f)], new Vector3(0, 0.05f, 0), Bright.Tangerine, round: 0.03f);
        make.Turned([new(0.162f, 0), new(0.125f, 0.15f)], new Vector3(0, 0.2f, 0), Bright.White, round: 0);
        make.Turned([new(0.1f, 0), new(0.075f, 0.1f)], new Vector3(0, 0.45f, 0), Bright.White, round: 0);
    });

    public static readonly Model Barrier = new("Barrier", make =>
    {
        for (int i = 0; i < 6; i++)
        {
            make.Cutout([new(-0.22f, -0.14f), new(0.1f, -0.14f), new(0.22f, 0.14f), new(-0.1f, 0.14f)], 0.08f, new Vector3((i - 2.5f) * 0.32f, 0.82f, 0), i % 2 == 0 ? Bright.Cherry : Bright.White, round: 0.02f);
        }

        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Rod(new Vector3(side * 0.75f, 0.04f, -0.3f), new Vector3(side * 0.75f, 0.95f, 0.03f), 0.045f, Bright.Sun);
            make.Rod(new Vector3(side * 0.75f, 0.04f, 0.36f), new Vector3(side * 0.75f, 0.95f, 0.06f), 0.045f, Bright.Sun);
        }

        make.Finish = Finish.Glowing;
        make.Ball(0.09f, new Vector3(-0.75f, 1.06f, 0.04f), Bright.Tangerine);
        make.Ball(0.09f, new Vector3(0.75f, 1.06f, 0.04f), Bright.Tangerine);
        make.Obstacle(new Vector3(2, 1, 0.6f), default);
    });

    /// <summary>Bricks on a pallet.</summary>
    public static readonly Model BrickPile = new("Pile of bricks", make =>
    {
        make.Finish = Finish.Dull;
        for (int i = 0; i < 3; i++)
        {
            make.Block(new Vector3(1.7f, 0.1f, 0.22f), new Vector3(0, 0, (i - 1) * 0.4f), Calm.Plank, round: 0.02f);
        }

        make.Finish = Finish.Shiny;
        Color[] colors = [Bright.Cherry, Bright.Sun, Bright.Sky];
        for (int layer = 0; layer < 3; layer++)
        {
            for (int i = 0; i < 2 - layer / 2; i++)
            {
                make.Brick(2, 2, 1, new Vector3((i - (1 - layer / 2) / 2f) * 2 * BrickGrid.Stud, 0.1f + layer * BrickGrid.Layer, 0), colors[(layer + i) % 3]);
            }
        }

        make.Obstacle(new Vector3(1.6f, 0.8f, 0.9f), default);
    });

    /// <summary>Its "Jib" turns about the mast.</summary>
    public static readonly Model Crane = new("Crane", make =>
    {
        make.Block(new Vector3(1.6f, 0.3f, 1.6f), default, Calm.DarkStone);
        AddLattice(make, new Vector3(0, 0.3f, 0), 6, 0.62f, isUpright: true);
        make.Part("Jib", new Vector3(0, 6.4f, 0), jib =>
        {
            jib.Block(new Vector3(0.9f, 0.8f, 0.9f), default, Bright.Sun);
            jib.Block(new Vector3(0.6f, 0.42f, 0.06f), new Vector3(0, 0.24f, -0.45f), Color.FromHex("BFE6F5"), round: 0.03f);
            AddLattice(jib, new Vector3(0.4f, 0.95f, 0), 5, 0.42f, isUpright: false);
            jib.Block(new Vector3(1.2f, 0.2f, 0.4f), new Vector3(-0.9f, 0.85f, 0), Bright.Sun);
            jib.Block(new Vector3(0.6f, 0.7f, 0.6f), new Vector3(-1.35f, 0.3f, 0), Calm.DarkStone);
            jib.Rod(new Vector3(4.6f, 0.9f, 0), new Vector3(4.6f, -1.4f, 0), 0.03f, Bright.Ink);
            jib.Tube([new(4.6f, -1.4f, 0), new(4.75f, -1.6f, 0), new(4.6f, -1.78f, 0), new(4.45f, -1.66f, 0)], 0.05f, Bright.Silver);
            jib.Spot("Hook", new Vector3(4.6f, -1.75f, 0));
        });
        make.Obstacle(new Vector3(1.6f, 6.4f, 1.6f), default);
    });

    private static void AddLattice(ModelBuilder make, Vector3 at, int fields, float width, bool isUpright) => make.Within(at, isUpright ? default : new Vector3(0, 0, -90), () =>
    {
        float half = width / 2;
        foreach ((int x, int z) in (ReadOnlySpan<(int, int)>)[(-1, -1), (1, -1), (1, 1), (-1, 1)])
        {
            make.Rod(new Vector3(x * half, 0, z * half), new Vector3(x * half, fields, z * half), 0.06f, Bright.Sun);
        }

        for (int i = 0; i < fields; i++)
        {
            int side = i % 2 == 0 ? 1 : -1;
            make.Rod(new Vector3(-half * side, i, -half), new Vector3(half * side, i + 1, -half), 0.04f, Bright.Sun);
            make.Rod(new Vector3(-half, i + 1, -half), new Vector3(half, i + 1, -half), 0.04f, Bright.Sun);
        }
    });
}
