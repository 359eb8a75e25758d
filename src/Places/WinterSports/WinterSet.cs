namespace Bravonauts.Places.WinterSports;

/// <summary>The valley below the mountain. It is divided into corners that lie side by side; each keeps to its own room.</summary>
internal sealed record WinterSet(Scene Scene, SceneObject Services, SceneObject Ground, IReadOnlyList<MonoActor> Heroes)
{
    public const float Width = 42;

    /// <summary>Where one can walk.</summary>
    public const float Left = -17.5f;
    public const float Right = 20.5f;

    /// <summary>From left to right: bricks, the bus, ice hockey, and the foot of the slope.</summary>
    public static readonly Room Bricks = new(-17.5f, -9.5f);
    public static readonly Room Bus = new(-9.5f, -1);
    public static readonly Room Rink = new(-1, 10.2f);
    public static readonly Room Slope = new(10.2f, 20.5f);

    /// <summary>Its foot, behind the slope.</summary>
    public static readonly Vector3 Mountain = new(11, -0.5f, 31);

    /// <summary>Its snow hangs to one side like a nightcap, with a bobble at the end.</summary>
    private static readonly Model SleepyMountain = new("Sleepy mountain", make =>
    {
        Color low = Color.FromHex("6FA9DE");
        make.Finish = Finish.Far;
        make.IsOffGround = true;
        (make.CastsShadow, make.TakesShade) = (false, false);

        // The cable car comes near it.
        make.Detail = 2;
        make.Turned([new(8.6f, 0), new(7, 1.4f), new(5.3f, 4), new(3.7f, 6.8f), new(2.6f, 8.3f), new(0, 9.4f)], default, WinterLook.Ice,
            round: 0.6f, sides: 32, low: low);
        make.Turned([new(5.2f, 0), new(4.4f, 1), new(2.7f, 3.4f), new(0, 4.8f)], new Vector3(-6.6f, 0, 1), Color.FromHex("A5D0F4"),
            round: 0.5f, sides: 11, low: low);

        // The cap: a fat brim, and a tail that has slipped down on the left.
        make.Tube([.. Enumerable.Range(0, 25).Select(i => Around(i / 24f, 3.25f, 7.25f))], 0.75f, Color.White, steps: 2);
        make.Turned([new(3.3f, 0), new(3.1f, 1.1f), new(2.1f, 2.5f), new(0.9f, 3.3f), new(0, 3.5f)], new Vector3(0, 7.3f, 0),
            WinterLook.Snow, round: 0.5f, low: WinterLook.Shade);
        make.Tube([new(0.4f, 9.4f, -0.6f), new(-1.6f, 10.7f, -1), new(-3.9f, 10.1f, -1.6f), new(-5.1f, 8.2f, -2), new(-5.5f, 6.5f, -2.2f)],
            1.5f, WinterLook.Snow, endRadius: 0.5f, steps: 8);
        make.Ball(1.05f, new Vector3(-5.55f, 5.6f, -2.2f), Color.White, low: WinterLook.Shade);
    });

    /// <summary>Puts up light, sky and ground.</summary>
    public static SceneObject AddGround(Scene scene)
    {
        SceneObject ground = WinterLook.Valley.AddTo(scene, Width, seed: 23);
        SleepyMountain.AddTo(scene, Mountain);
        return ground;
    }

    private static Vector3 Around(float share, float radius, float height)
    {
        (float sine, float cosine) = MathF.SinCos(share * MathF.Tau);
        return new Vector3(cosine * radius, height + 0.25f * MathF.Sin(share * MathF.Tau * 5), sine * radius);
    }

    /// <summary>From where to where a corner reaches along the valley.</summary>
    public readonly record struct Room(float Left, float Right)
    {
        public float Middle => (Left + Right) / 2;
    }
}
