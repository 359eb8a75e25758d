namespace Bravonauts.Places.SpaceStation;

/// <summary>
/// The station, and who plays there. It is divided into corners that lie side by side; each keeps to its own room and hangs
/// its things on its own stretch of wall.
/// </summary>
internal sealed record StationPlan(Scene Scene, SceneObject Services, SceneObject Floor, MonoActor Bristle, MonoActor Barkus)
{
    /// <summary>Where one can walk.</summary>
    public const float Left = -24;
    public const float Right = 17.5f;

    /// <summary>How far back the walls stand.</summary>
    public const float Back = 6.5f;

    /// <summary>
    /// From left to right: beds of plants, the brick machine, Bristle's bunk with the pipes, the console before the great window, and the
    /// airlock.
    /// </summary>
    public static readonly Room Garden = new(-24, -13.5f);
    public static readonly Room Lab = new(-13.5f, -6);
    public static readonly Room Bunk = new(-6, -1.6f);
    public static readonly Room Console = new(-1.6f, 8.4f);
    public static readonly Room Airlock = new(8.4f, 17.5f);

    /// <summary>The middle of the great window, which is as high as the wall.</summary>
    public static readonly Vector3 Window = new(1.2f, 3.62f, Back);
    public const float WindowRadius = 3.12f;

    /// <summary>The stretch of wall with the window. It rolls up when the child shoots asteroids; leave it free of other things.</summary>
    public static readonly Room Bay = new(-9.2f, 11.6f);

    /// <summary>Who is in charge of the station.</summary>
    public IReadOnlyList<MonoActor> Heroes => [Bristle, Barkus];

    /// <summary>From where to where a corner reaches along the wall.</summary>
    public readonly record struct Room(float Left, float Right)
    {
        public float Middle => (Left + Right) / 2;

        public float Width => Right - Left;
    }
}
