using Bravonauts.InView;

namespace Bravonauts.Places.Funfair;

/// <summary>Trodden ground between the tents, with lamps on cords above it, and what else one finds at a fair.</summary>
internal static class FairSet
{
    public static readonly Vector3 Wheel = new(0, 0, 3.8f);
    public static readonly Vector3 Striker = new(-8.5f, 0, 4);
    public static readonly Vector3 TargetPractice = new(8.5f, 0, 4);

    public static readonly RideColors WheelColors =
        new(FunfairLook.Cream, FunfairLook.Brick, FunfairLook.Sun, Bright.Teal, Bright.Grape, FunfairLook.Sunset);

    /// <summary>How far one can walk to both sides.</summary>
    public const float HalfWidth = 26.9f;

    /// <summary>Nobody walks here, where tents would hide him.</summary>
    public const float BehindStage = 5.4f;

    /// <summary>Of the pictures: where the outermost toys are, a tent, the wheel, and the same again.</summary>
    public static readonly float[] Middles = [-21, -13.1f, 0, 13.1f, 21];

    private const float Width = 60;
    private const int Seed = 10;

    private static readonly Color Path = Color.FromHex("E2BCA8");

    /// <summary>A second ferris wheel would only be in the way of this one.</summary>
    private static readonly Landscape Ground =
        FunfairLook.Ground with { Skyline = [.. FunfairLook.Ground.Skyline.Where(static far => far.Name != "Far ferris wheel")] };

    private static readonly Model Pole = new("Striped pole", static make =>
    {
        for (int i = 0; i < 8; i++)
        {
            make.Can(0.11f, 0.6f, new Vector3(0, i * 0.575f, 0), i % 2 == 0 ? FunfairLook.Cream : FunfairLook.Brick, round: 0.02f);
        }

        make.Ball(0.2f, new Vector3(0, 4.7f, 0), FunfairLook.Sun);
    });

    /// <returns>The ground on which everybody stands.</returns>
    public static SceneObject AddTo(Scene scene)
    {
        SceneObject ground = Ground.AddTo(scene, Width, Seed);
        foreach (SceneObject plant in Ground.Plant(scene, Width, Seed, static place => place.Y > 6.5f))
        {
            plant.AnswerTouch("sfx_leaves", swing: 4);

            // There are always others beside it.
            plant.Add<MayBeHidden>();
        }

        scene.AddRoundSquare(new Vector2(0, 2.6f), 4.4f, Path);
        scene.AddPath(Path, 1.7f,
            [new(-42, 0.4f), new(-26, 0.1f), new(-18, 0.4f), new(-12.5f, 0.2f), new(-6, 0.5f), new(0, 0.2f), new(6, 0.5f), new(12.5f, 0.2f),
                new(18, 0.4f), new(26, 0.1f), new(42, 0.4f)]);
        AddLights(scene);
        Tent.Pitch(scene, new Vector3(-4.9f, 0, 7.8f).Turned(10, 1.1f),
            new RideColors(FunfairLook.Plum, FunfairLook.Sun, Bright.Teal, FunfairLook.Cream));
        Tent.Pitch(scene, new Vector3(5.4f, 0, 7.8f).Turned(-8, 1.1f),
            new RideColors(FunfairLook.Plum, FunfairLook.Sun, FunfairLook.Sunset, FunfairLook.Cream));
        Tent.Pitch(scene, new Vector3(15.2f, 0, 7.6f).Turned(6, 1.35f),
            new RideColors(FunfairLook.Plum, FunfairLook.Sun, Bright.Grape, FunfairLook.Cream));
        return ground;
    }

    /// <summary>Toys beside the wheel, each of which one finds with the next step.</summary>
    /// <param name="strong">Shows what he can do with a shield.</param>
    public static void AddToys(Scene scene, MonoActor strong)
    {
        RideColors colors = FunfairLook.Colors;
        BalloonBunch.AddTo(scene, new Vector3(-5.1f, 0, 2.4f), WheelColors, count: 7);
        IceCreamCart.AddTo(scene, new Vector3(5.2f, 0, 2.4f).Turned(-6), new RideColors(FunfairLook.Cream, FunfairLook.Brick), People.Gardener);
        SlideQueue.AddTo(scene, new Vector3(-15.2f, 0, 3.4f), WheelColors, new Vector3(-15.9f, 0, 0.6f), FunfairLook.Brick);
        PumpkinPatch.AddTo(scene, new Vector3(14, 0, 2.2f), new RideColors(Bright.Toffee, Bright.Leaf));
        ShieldStand.AddTo(scene, new Vector3(17.3f, 0, 1.6f), colors, strong);
        ShieldStand.GiveTo(scene, colors, strong);
    }

    /// <summary>From the tents to poles behind the wheel and at the fair's ends.</summary>
    private static void AddLights(Scene scene)
    {
        foreach (float side in (float[])[-1, 1])
        {
            Vector3 tent = new(side * TargetPractice.X, 4.9f, 4.2f);
            Vector3 outer = new(side * 18.4f, 4.6f, 7.6f);
            foreach ((Vector3 from, Vector3 pole) in ((Vector3, Vector3)[])[(tent, new(side * 3.9f, 4.6f, 8.6f)), (tent, outer),
                (outer, new(side * 28.6f, 4.6f, 7))])
            {
                Pole.AddTo(scene, pole with { Y = 0 });
                LightStrings.AddTo(scene, from, pole);
            }
        }
    }
}
