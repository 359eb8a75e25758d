using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Sets;

/// <summary>Pieces two units long, to be put in rows with <see cref="Rows.Along"/>.</summary>
public static class Fences
{
    public const float Length = 2;

    public static readonly Model Picket = new("Picket fence", make =>
    {
        make.Finish = Finish.Dull;
        make.Detail = 0.7f;
        foreach (float height in (ReadOnlySpan<float>)[0.28f, 0.68f])
        {
            make.Block(new Vector3(Length, 0.1f, 0.07f), new Vector3(0, height, 0.06f), Calm.Paper, round: 0.02f);
        }

        for (int i = 0; i < 5; i++)
        {
            make.Cutout([new(-0.125f, -0.5f), new(0.125f, -0.5f), new(0.125f, 0.36f), new(0, 0.52f), new(-0.125f, 0.36f)], 0.08f, new Vector3((i - 2) * 0.4f, 0.52f, 0), Calm.Paper, round: 0.03f);
        }

        make.Obstacle(new Vector3(Length, 1, 0.2f), default);
    });

    /// <summary>A low wall of bricks with pegs on top.</summary>
    public static readonly Model BrickWall = new("Brick wall", make =>
    {
        Color[] colors = [Calm.Brick, Calm.Peach, Color.FromHex("E39A80")];
        for (int layer = 0; layer < 3; layer++)
        {
            float shift = layer % 2 * BrickGrid.Stud;
            for (float x = -Length / 2; x < Length / 2 - 0.01f;)
            {
                float end = Math.Min(x == -Length / 2 && shift > 0 ? x + shift : x + 2 * BrickGrid.Stud, Length / 2);
                make.Block(new Vector3(end - x - 0.012f, BrickGrid.Layer - 0.01f, 0.4f), new Vector3((x + end) / 2, layer * BrickGrid.Layer, 0), colors[(int)MathF.Abs(x * 5 + layer) % 3], round: 0.03f);
                x = end;
            }
        }

        make.Pegs(5, 1, new Vector3(0, 3 * BrickGrid.Layer, 0), Calm.Peach);
        make.Obstacle(new Vector3(Length, 0.75f, 0.4f), default);
    });

    public static readonly Model Rail = new("Rail fence", make =>
    {
        make.Finish = Finish.Dull;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Can(0.09f, 0.95f, new Vector3(side * 0.99f, 0, 0), Calm.Bark, round: 0.05f);
        }

        make.Rod(new Vector3(-1, 0.4f, 0), new Vector3(1, 0.44f, 0), 0.06f, Calm.Plank);
        make.Rod(new Vector3(-1, 0.76f, 0), new Vector3(1, 0.74f, 0), 0.06f, Calm.Plank);
        make.Obstacle(new Vector3(Length, 0.9f, 0.2f), default);
    });
}
