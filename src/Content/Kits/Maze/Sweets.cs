using System.Numerics;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Kits;

/// <summary>What the walls of a maze are made of: three boxes of sweets, seen from above.</summary>
internal static class Sweets
{
    private static readonly Color Milk = Color.FromHex("A5683C");
    private static readonly Color Dark = Color.FromHex("6B3F2A");
    private static readonly Color Ivory = Color.FromHex("FBE6C2");

    public static readonly Model[] Chocolates =
    [
        Sweet("Swirl", make =>
        {
            Square(make, Milk);
            make.Tube([.. Enumerable.Range(0, 22).Select(i => OnTop(0.05f + i * 0.0125f, i * 34))], 0.045f, Ivory);
        }),
        Sweet("Nut", make =>
        {
            Round(make, Dark);
            make.Ball(new Vector3(0.19f, 0.16f, 0.19f), new Vector3(0, 0.42f, 0), Bright.Honey);
        }),
        Sweet("Stripes", make =>
        {
            Square(make, Ivory);
            for (int i = -1; i <= 1; i++)
            {
                make.Tube([new(-0.3f, 0.42f, i * 0.2f - 0.08f), new(0.3f, 0.42f, i * 0.2f + 0.08f)], 0.04f, Dark);
            }
        }),
        Sweet("Heart", make => make.Cutout(Outlines.Heart(0.92f), 0.4f, new Vector3(0, 0.22f, 0.04f), Color.FromHex("C2533F"), new Vector3(90, 0, 0), 0.12f)),
    ];

    public static readonly Model[] Bonbons = [Wrapped(Bright.Cherry), Wrapped(Bright.Sun), Wrapped(Bright.Teal), Wrapped(Bright.Grape)];

    public static readonly Model[] Jellies =
    [
        Sweet("Heart jelly", make => make.Cutout(Outlines.Heart(0.92f), 0.34f, new Vector3(0, 0.2f, 0.04f), Bright.Tangerine, new Vector3(90, 0, 0), 0.12f)),
        Sweet("Ring jelly", make => make.Tube([.. Enumerable.Range(0, 19).Select(i => OnTop(0.28f, i * 20) with { Y = 0.2f })], 0.15f, Bright.Lime)),
        Sweet("Drop jelly", make => Round(make, Bright.Pink)),
        Sweet("Cube jelly", make => Square(make, Bright.Sky)),
    ];

    private static Model Sweet(string name, Action<ModelBuilder> build) => new(name, make =>
    {
        make.CastsShadow = false;
        build(make);
    });

    private static Model Wrapped(Color color) => Sweet("Bonbon", make =>
    {
        make.Ball(new Vector3(0.3f, 0.26f, 0.27f), new Vector3(0, 0.26f, 0), color);
        foreach (int side in (int[])[-1, 1])
        {
            make.Turned([new(0.04f, 0), new(0.24f, 0.2f), new(0.2f, 0.24f), new(0, 0.14f)], new Vector3(side * 0.25f, 0.26f, 0), Color.Lerp(color, Color.White, 0.35f), new Vector3(0, 0, side * -90), round: 0.03f);
        }
    });

    private static void Square(ModelBuilder make, Color color) => make.Block(new Vector3(0.86f, 0.4f, 0.86f), default, color, round: 0.16f);

    private static void Round(ModelBuilder make, Color color) => make.Ball(new Vector3(0.43f, 0.38f, 0.43f), new Vector3(0, 0.1f, 0), color);

    private static Vector3 OnTop(float radius, float angle) => new(MathF.Cos(angle * MathF.PI / 180) * radius, 0.42f, MathF.Sin(angle * MathF.PI / 180) * radius);
}
