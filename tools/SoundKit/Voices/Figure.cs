namespace SoundKit;

/// <summary>
/// What makes a figure's voice its own. Each has a pitch of its own, so that one knows who speaks without looking; mind that lively ones
/// sound higher than their calm voice.
/// </summary>
/// <param name="Name">As in the names of its sound groups.</param>
/// <param name="Pitch">The pitch of its calm voice in hertz.</param>
/// <param name="Size">Size of the head: 1 is a grown man, smaller sounds smaller and brighter.</param>
/// <param name="Breath">How airy it speaks, from 0 to 1.</param>
/// <param name="Rasp">How rough, from 0 to 1.</param>
/// <param name="Lively">How far its voice goes up and down.</param>
/// <param name="Pace">How fast it speaks.</param>
/// <param name="Honk">How much it speaks through its nose, from 0 to 1.</param>
/// <param name="Smile">Above 1 its vowels are bright and wide, below dark and round.</param>
public sealed record Figure(string Name, double Pitch, double Size, double Breath = 0.15, double Rasp = 0, double Lively = 1,
    double Pace = 1, double Honk = 0, double Smile = 1)
{
    public static IReadOnlyList<Figure> Heroes { get; } =
    [
        new("kippo", 240, 0.84, Breath: 0.04, Lively: 1.2, Pace: 1.1, Honk: 0.35, Smile: 1.1),
        new("twirlo", 310, 0.77, Breath: 0.2, Lively: 1.35, Pace: 1.28, Honk: 0.25, Smile: 1.08),
        new("driftwing", 190, 0.84, Breath: 0.5, Lively: 0.9, Pace: 0.88, Smile: 0.94),
        new("hummera", 400, 0.72, Breath: 0.1, Lively: 1.2, Pace: 1.2, Honk: 0.6),
        new("thudd", 92, 1.18, Rasp: 0.5, Lively: 1.25, Pace: 0.95, Honk: 0.3, Smile: 0.88),
        new("zuvia", 285, 0.8, Breath: 0.6, Lively: 1.1, Pace: 1.02, Smile: 0.9),
        new("pintor", 178, 0.9, Lively: 1.4, Pace: 1.12, Honk: 0.12, Smile: 1.06),
        new("voltan", 118, 0.9, Breath: 0.6, Lively: 1.1, Pace: 0.95, Smile: 1.14),
        new("starbrave", 142, 1, Breath: 0.02, Lively: 1.15, Pace: 1.15, Honk: 0.25, Smile: 1),
        new("nightclaw", 160, 0.9, Breath: 0.42, Rasp: 0.1, Lively: 1.05, Pace: 0.98, Honk: 0.3, Smile: 0.96),
        new("bristle", 292, 0.8, Breath: 0.45, Lively: 0.8, Pace: 0.84, Honk: 0.15, Smile: 0.98),
        new("barkus", 74, 1.12, Rasp: 0.12, Lively: 1.3, Pace: 1.02, Smile: 1.1),
    ];

    public static IReadOnlyList<Figure> Villains { get; } =
    [
        new("cacklor", 150, 0.92, Breath: 0.2, Rasp: 0.35, Lively: 1.2, Pace: 1.05, Honk: 0.9, Smile: 0.98),
        new("sparkjaw", 128, 1.05, Breath: 0.1, Rasp: 0.6, Lively: 1.35, Pace: 1.12, Honk: 0.35, Smile: 1.12),
        new("krakoll", 106, 1.1, Breath: 0.15, Rasp: 0.45, Lively: 1.4, Pace: 0.96, Honk: 0.7, Smile: 0.94),
        new("dunegrit", 84, 1.24, Breath: 0.5, Rasp: 0.5, Lively: 1.3, Pace: 0.88, Smile: 0.94),
    ];

    public static Figure Santa { get; } = new("santa", 102, 1.34, Breath: 0.4, Lively: 1.15, Pace: 0.76, Smile: 0.88);

    /// <summary>Everyone without a name: their takes are mixed, so that a crowd is not one person.</summary>
    public static IReadOnlyList<Figure> Grownups { get; } =
    [
        new("man", 104, 1, Lively: 1.05),
        new("woman", 205, 0.93, Breath: 0.32, Lively: 0.95, Pace: 0.94, Smile: 0.9),
    ];

    public static IReadOnlyList<Figure> Children { get; } =
    [
        new("girl", 455, 0.75, Breath: 0.2, Lively: 1.1, Pace: 1.1),
        new("boy", 348, 0.78, Lively: 1.05, Pace: 1.12),
    ];
}
