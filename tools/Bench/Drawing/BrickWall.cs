/*
 * Works out mesh, place and colour of each brick from its number alone. Nothing is random or
 * remembered, so whoever draws the wall gets the same one, in whatever order the bricks are asked
 * for.
 */
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>20,000 bricks of 30 kinds, all in view: the same for whoever draws them.</summary>
internal static class BrickWall
{
    public const int Count = 20_000;
    public const int Kinds = 30;
    public const int Width = 1280;
    public const int Height = 720;
    public const float FieldOfView = 45;

    public static readonly Vector3 Eye = new(0, 14, -38);
    public static readonly Vector3 Target = new(0, 4, 0);

    private const float Unit = 0.32f;

    private static readonly Color[] Palette =
        Array.ConvertAll<string, Color>(["E8352E", "2B7DE9", "FFC61A", "3BB54A", "FF7A1A", "F4F1EA"], Color.FromHex);

    public static Mesh MakeKind(int kind)
    {
        // Kinds 0 to 29 give each pairing of 1 to 6 columns with 1 to 5 rows once: kind 8 is 3 by
        // 2. From 30 on they repeat.
        int columns = 1 + kind % 6;
        int rows = 1 + kind / 6 % 5;
        var builder = new MeshBuilder();
        builder.Add(Shapes.Box(new Vector3(columns * 0.08f, Unit, rows * 0.08f), 0.015f, 1), Vector3.Zero);
        Mesh peg = Shapes.Cylinder(0.03f, 0.08f, 0.01f, 8);
        for (int i = 0; i < columns * rows; i++)
        {
            // Centres the pegs on the brick's top: three columns lie at -0.08, 0 and 0.08.
            builder.Add(peg, new Vector3((i % columns - (columns - 1) / 2f) * 0.08f, Unit / 2, (i / columns - (rows - 1) / 2f) * 0.08f));
        }

        return builder.Build($"Brick {columns}x{rows}");
    }

    public static Matrix4x4 PlaceOf(int brick)
    {
        // A hundred columns, twenty layers and ten rows make 20,000. Brick 4321 is in column 21,
        // layer 3, row 2.
        int column = brick % 100;
        int layer = brick / 100 % 20;
        int row = brick / 2000;
        // Turned first and moved after, so each brick spins on its own spot and not around the
        // middle of the wall.
        return Matrix4x4.CreateRotationY(brick * 0.7f) * Matrix4x4.CreateTranslation((column - 49.5f) * 0.42f, 0.2f + layer * 0.4f, row * 1.2f - 5);
    }

    public static Color ColorOf(int brick) => Palette[brick % Palette.Length];
}
