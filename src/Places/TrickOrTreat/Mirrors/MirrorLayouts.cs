namespace Bravonauts.Places.TrickOrTreat;

/// <summary>Something on the beam's way, in the plane of the beam: x to the right, y up.</summary>
internal abstract record Station(Vector2 At);

/// <summary>A touch turns it from one of these to the next, and at last to the station that follows.</summary>
/// <param name="Elsewhere">Where it sends the beam when it is wrong. It starts with the first; if there is none, it is right from the start.</param>
internal sealed record MirrorStation(Vector2 At, params Vector2[] Elsewhere) : Station(At);

/// <summary>Somebody asleep in the middle of the way.</summary>
internal sealed record GhostStation(Vector2 At) : Station(At);

/// <summary>The ways on which a beam can be led from the lamp to the pumpkin.</summary>
internal static class MirrorLayouts
{
    /// <summary>About where the hero holds the lamp.</summary>
    public static readonly Vector2 Lamp = new(-4.9f, 1.2f);

    public static readonly Vector2 Pumpkin = new(5.9f, 2.08f);

    /// <summary>What is fun to hit: the villain's hood, and the ball that scatters the light.</summary>
    public static readonly Vector2 Hood = new(4.1f, 1.75f);
    public static readonly Vector2 Ball = new(0.9f, 5.5f);

    private static readonly Vector2 Ceiling = new(-1.6f, 6.7f);

    /// <summary>The first one is for the first visit.</summary>
    public static IReadOnlyList<Station[]> All { get; } =
    [
        [new MirrorStation(new(-2.7f, 4.4f)), new MirrorStation(new(-0.3f, 2.1f), Ceiling, Ball), new MirrorStation(new(2.9f, 4.5f), Hood)],
        [new MirrorStation(new(-0.9f, 2.1f), Ceiling), new MirrorStation(new(-3.2f, 4.9f), Ball, new(1, 0)),
            new GhostStation(new(-0.3f, 3.85f)), new MirrorStation(new(2.5f, 2.8f), Hood, Ball)],
        [new MirrorStation(new(-3.1f, 4.8f), Ball), new MirrorStation(new(-1.6f, 2.1f), Ceiling),
            new MirrorStation(new(-0.5f, 4.9f), new(0.4f, 0), Hood), new GhostStation(new(0.65f, 3.5f)),
            new MirrorStation(new(1.8f, 2.1f), Ball), new MirrorStation(new(3.3f, 4.9f), Hood)],
        [new MirrorStation(new(1.5f, 2.1f), Hood, Ball), new GhostStation(new(-0.7f, 2.95f)),
            new MirrorStation(new(-2.9f, 3.8f), Ceiling, new(-1, 0)), new MirrorStation(new(3.5f, 5), Ball, Hood)],
    ];
}
