/*
 * Hangs shirts and trousers on a line and gives them what they need to wave. The models are made
 * once for each cloth, while the line itself is built anew in AddTo because its length differs.
 * Garment builds the limbs as parts named "Left" and "Right"; AddTo finds them by these names and
 * hands them to WavingGarment, which turns them.
 */
namespace Bravonauts.Places.Street;

/// <summary>A line from window to window. What hangs on it waves to the child, first of all when a finger touches it.</summary>
internal static class WashingLine
{
    private const float Thickness = 0.05f;
    /// <summary>
    /// Must stay above Shirts and Trousers: static fields are set in the order of the text, and
    /// both read it.
    /// </summary>
    private static readonly Color[] Cloths = [Bright.White, StreetLook.Forest, StreetLook.Cream, Bright.Teal, Color.FromHex("F9BCA0"), Bright.Sun];

    private static readonly Model[] Shirts =
        [.. Cloths.Select(static cloth =>
            Garment("Shirt", cloth, body =>
                body.Cutout([new(-0.2f, -0.62f), new(0.2f, -0.62f), new(0.2f, 0), new(0.08f, 0), new(0, -0.06f), new(-0.08f, 0),
                    new(-0.2f, 0)], Thickness, default, cloth, round: 0.02f), 0.19f, new Vector2(0.15f, 0.36f), 38))];
    private static readonly Model[] Trousers =
        [.. Cloths.Select(static cloth =>
            Garment("Trousers", cloth,
                body => body.Cutout(Outlines.Rectangle(0.4f, 0.2f), Thickness, new Vector3(0, -0.1f, 0), cloth, round: 0.02f), 0.1f,
                new Vector2(0.18f, 0.52f), 4, drop: 0.16f))];

    /// <summary>
    /// The line runs from its left end towards +X. The same seed and length give the same washing,
    /// as long as the dice are asked in the same order.
    /// </summary>
    public static void AddTo(Scene scene, Vector3 from, float length, int seed)
    {
        var dice = new RandomSource(seed);
        SceneObject line = new Model("Washing line", make =>
        {
            make.IsOffGround = true;
            make.CastsShadow = false;
            make.Tube([default, new Vector3(length / 2, -0.08f, 0), new Vector3(length, 0, 0)], 0.015f, Bright.White);
        }).AddTo(scene, from);
        // A garment gets at least 0.62 of line: a length of 1.6 holds 2, at 0.4 and 1.2, and a
        // length of 2 holds 3. Below 0.62 the line stays empty.
        int count = (int)(length / 0.62f);
        for (int i = 0; i < count; i++)
        {
            Model[] kind = dice.Value < 0.65f ? Shirts : Trousers;
            float x = length * (i + 0.5f) / count;
            SceneObject garment = kind[dice.Range(0, kind.Length)].Make(line.Transform, new Vector3(x, -0.07f, -0.03f));
            garment.AddTouchBox(new Vector3(0, -0.3f, 0), new Vector3(0.6f, 0.7f, 0.3f));
            garment.Add<WavingGarment>(it => (it.left, it.right) = (garment.Find("Left")!.Transform, garment.Find("Right")!.Transform));
        }
    }

    /// <summary>Hangs from its top edge, and has a limb at each side that can wave.</summary>
    private static Model Garment(string name, Color cloth, Action<ModelBuilder> body, float side, Vector2 limb, float spread,
        float drop = 0.02f) => new(name, make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Dull;
        body(make);
        foreach ((string part, int way) in (ReadOnlySpan<(string, int)>)[("Left", -1), ("Right", 1)])
        {
            make.Part(part, new Vector3(way * side, -drop, 0), piece =>
            {
                piece.IsOffGround = true;
                piece.CastsShadow = false;
                piece.Finish = Finish.Dull;
                // The spread is built into the shape, not into the part's own rotation, which
                // WavingGarment overwrites in its updates.
                piece.Within(default, new Vector3(0, 0, way * spread),
                    () => piece.Cutout(Outlines.Rectangle(limb.X, limb.Y), Thickness,
                        new Vector3(0, -limb.Y / 2 + 0.03f, 0.002f), cloth, round: 0.02f));
            });
        }

        make.Finish = Finish.Shiny;
        foreach (int way in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Block(new Vector3(0.035f, 0.1f, 0.05f), new Vector3(way * 0.13f, -0.02f, 0), Bright.Honey, round: 0.01f);
        }
    });
}
