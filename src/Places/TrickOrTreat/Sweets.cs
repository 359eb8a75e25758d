/*
 * Builds the sweets of the pack out of simple shapes and brings them into play in three ways: Drop
 * lays them on the floor as toys that answer a touch, MakeShower sets up a particle system as a
 * burst of coloured balls, and Make wraps a model as a thing with the traits of food and candy.
 * Drop takes its models by turns from All, to which the bucket doesn't belong.
 */
namespace Bravonauts.Places.TrickOrTreat;

/// <summary>What people bring home on this evening, if nobody sucks it in before.</summary>
internal static class Sweets
{
    public static readonly Model Lollipop = new("Lollipop", make =>
    {
        make.Rod(default, new Vector3(0, 0.44f, 0), 0.026f, Bright.White);
        make.Can(0.22f, 0.1f, new Vector3(0, 0.56f, 0.05f), TreatLook.Candy, new Vector3(-90, 0, 0));
        // The can reaches to z = -0.05, so the spiral lies on its front. The 22 points take the
        // share from 0 to 1: over 2.2 turns the radius grows to 0.19, inside the 0.22 of the
        // candy, and the last point is at about (0.06, 0.74).
        make.Tube([.. Enumerable.Range(0, 22).Select(static i => Spiral(i / 21f))], 0.026f, Bright.White, steps: 2);

        static Vector3 Spiral(float share)
        {
            (float sine, float cosine) = MathF.SinCos(share * MathF.Tau * 2.2f);
            return new Vector3(cosine * share * 0.19f, 0.56f + sine * share * 0.19f, -0.055f);
        }
    });

    public static readonly Model Bonbon = new("Bonbon", make =>
    {
        make.Ball(new Vector3(0.2f, 0.18f, 0.18f), new Vector3(0, 0.18f, 0), Bright.Lime);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Cutout([new(0, 0), new(side * 0.2f, 0.15f), new(side * 0.15f, 0), new(side * 0.2f, -0.15f)], 0.07f,
                new Vector3(side * 0.17f, 0.18f, 0), Bright.Sun, round: 0.03f);
        }

        make.Tube([new(-0.05f, 0.35f, -0.03f), new(-0.03f, 0.26f, -0.16f), new(0, 0.16f, -0.18f), new(0.04f, 0.06f, -0.14f)], 0.03f, Bright.Sun);
    });

    public static readonly Model ToffeeApple = new("Toffee apple", make =>
    {
        make.Ball(new Vector3(0.23f, 0.21f, 0.23f), new Vector3(0, 0.21f, 0), Bright.Cherry);
        make.Rod(new Vector3(0, 0.36f, 0), new Vector3(0.03f, 0.68f, 0), 0.028f, Bright.Honey);
        make.Ball(new Vector3(0.07f, 0.03f, 0.02f), new Vector3(-0.09f, 0.31f, -0.18f), Bright.White, new Vector3(0, 0, 25));
    });

    /// <summary>
    /// Must stay below the three models: static initialisers run from top to bottom, and further up
    /// it would be filled with nulls.
    /// </summary>
    public static IReadOnlyList<Model> All { get; } = [Lollipop, ToffeeApple, Bonbon];

    /// <summary>What one wins back: a pumpkin full of everything.</summary>
    public static readonly Model Bucket = new("Bucket of sweets", make =>
    {
        // The outline goes up the outside, over the rim and back to the axis at 0.4. That closes
        // the bucket below the rim, and the balls sink into this floor a little (0.47 - 0.11 =
        // 0.36).
        make.Turned([new(0, 0), new(0.24f, 0), new(0.36f, 0.22f), new(0.31f, 0.46f), new(0.27f, 0.46f), new(0.27f, 0.4f), new(0, 0.4f)],
            default, TreatLook.Pumpkin, round: 0.04f);
        make.Tube([new(-0.31f, 0.44f, 0), new(-0.24f, 0.78f, 0), new(0.24f, 0.78f, 0), new(0.31f, 0.44f, 0)], 0.028f, Bright.Ink);
        Color[] colors = [TreatLook.Candy, Bright.Sun, Bright.Lime, Bright.Sky, Bright.Cherry, Bright.White];
        for (int i = 0; i < colors.Length; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / colors.Length);
            make.Ball(0.11f, new Vector3(cosine * 0.17f, 0.47f, sine * 0.17f), colors[i]);
        }

        make.Finish = Finish.Glowing;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The depths follow the wall: at height 0.3 its radius is about 0.34, at the 0.17 of
            // the mouth about 0.33. Whoever changes the outline has to move the face too.
            make.Cutout([new(-0.06f, -0.04f), new(0.06f, -0.04f), new(0, 0.07f)], 0.05f, new Vector3(side * 0.11f, 0.3f, -0.34f),
                TreatLook.Candlelight, round: 0.01f);
        }

        make.Cutout([new(-0.15f, 0.03f), new(-0.07f, -0.05f), new(0.07f, -0.05f), new(0.15f, 0.03f), new(0, -0.01f)], 0.05f,
            new Vector3(0, 0.17f, -0.33f), TreatLook.Candlelight, round: 0.01f);
    });

    /// <summary>The house eats untidily. Only tall windows show so much of the floor.</summary>
    public static void Drop(Scene scene, IReadOnlyList<Vector3> places)
    {
        for (int i = 0; i < places.Count; i++)
        {
            // Goes round the list: place 3 gets a lollipop again, turned by 120 degrees. An empty
            // list lays nothing.
            SceneObject sweet = All[i % All.Count].AddTo(scene, places[i], 40 * i, 2);
            sweet.AnswerTouch("sfx_boing_small", Particles.Sparkle, new Vector3(0, 0.5f, -0.3f));
        }
    }

    /// <summary>Sweets in all colours that fly up and hop on the floor.</summary>
    public static void MakeShower(ParticleSystem sweets)
    {
        // Comes first, because the lines below replace part of what it sets.
        Particles.MakeConfetti(sweets);
        sweets.solid = Shapes.Ball(0.5f);
        sweets.size = (0.16f, 0.28f);
        sweets.bursts = [new ParticleBurst((36, 44))];
        sweets.speed = (4, 8);
    }

    public static SceneObject Make(Model sweet) => Thing.Make(sweet, Traits.Food, Traits.Candy);
}
