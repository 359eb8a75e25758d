using System.Numerics;

namespace Bravonauts.Content.Figures.Parts;

/// <summary>All heads have a flat front, on which the face is printed.</summary>
public static class Heads
{
    public static void Block(FigureBuilder make) => Add(make, new Vector3(0.62f, 0.54f, 0.52f), 0.2f);

    public static void Egg(FigureBuilder make) => Add(make, new Vector3(0.56f, 0.57f, 0.5f), 0.24f);

    public static void Ears(FigureBuilder make)
    {
        foreach (float side in (float[])[-1, 1])
        {
            make.Head.Ball(new Vector3(0.045f, 0.07f, 0.055f), new Vector3(side * 0.315f, 0.23f, 0), make.Figure.Skin);
        }
    }

    private static void Add(FigureBuilder make, Vector3 size, float round) =>
        make.Face(head => head.Add(Shapes.Box(size, round, 4), new Vector3(0, size.Y / 2 - 0.01f, 0), make.Figure.Skin));
}
