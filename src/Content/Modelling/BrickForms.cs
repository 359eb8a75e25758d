using System.Numerics;

namespace Bravonauts.Content.Modelling;

/// <summary>Building bricks on the <see cref="BrickGrid"/>, so many studs wide and deep and so many layers high. They stand on their place.</summary>
public static class BrickForms
{
    /// <summary>Between two bricks, so that one sees where one ends.</summary>
    private const float Gap = 0.01f;

    private const float Edge = 0.025f;

    public static void Brick(this ModelBuilder make, int columns, int rows, int layers, Vector3 at, Color color, Vector3 turn = default) =>
        AddBlock(make, columns, rows, layers * BrickGrid.Layer, at, color, turn);

    /// <summary>A third as high as a brick.</summary>
    public static void Plate(this ModelBuilder make, int columns, int rows, Vector3 at, Color color, Vector3 turn = default) =>
        AddBlock(make, columns, rows, BrickGrid.Layer / 3, at, color, turn);

    /// <summary>A can as wide as so many studs.</summary>
    public static void RoundBrick(this ModelBuilder make, int columns, int layers, Vector3 at, Color color)
    {
        float height = layers * BrickGrid.Layer - Gap;
        make.Can(columns * BrickGrid.Stud / 2 - Gap / 2, height, at, color, round: Edge);

        // The outer pegs move in, or they would stand over the edge.
        make.Within(at + new Vector3(0, height, 0), default, () => make.Pegs(columns, columns, default, color), columns > 1 ? 0.86f : 1);
    }

    public static void Pegs(this ModelBuilder make, int columns, int rows, Vector3 at, Color color)
    {
        for (int i = 0; i < columns * rows; i++)
        {
            var place = new Vector3(i % columns - (columns - 1) / 2f, 0, i / columns - (rows - 1) / 2f);
            make.Turned([new(BrickGrid.PegRadius, 0), new(BrickGrid.PegRadius, BrickGrid.PegHeight), new(0, BrickGrid.PegHeight)],
                at + place * BrickGrid.Stud, color, round: Edge, sides: 12);
        }
    }

    private static void AddBlock(ModelBuilder make, int columns, int rows, float height, Vector3 at, Color color, Vector3 turn) =>
        make.Within(at, turn, () =>
    {
        make.Block(new Vector3(columns * BrickGrid.Stud - Gap, height - Gap, rows * BrickGrid.Stud - Gap), default, color, round: Edge);
        make.Pegs(columns, rows, new Vector3(0, height - Gap, 0), color);
    });
}
