namespace Bravonauts.Content.Animation;

/// <summary>
/// How somebody moves where everybody has a way of its own: jumping, swinging, falling from high up.
/// The shared animator knows it as the number "manner".
/// </summary>
public enum Manner
{
    Plain,

    /// <summary>Turns somersaults for joy.</summary>
    Merry,

    /// <summary>Spins like a top.</summary>
    Whirling,

    /// <summary>Lies on the air like a kite.</summary>
    Sailing,

    /// <summary>Comes down like a sack of drums.</summary>
    Heavy,

    /// <summary>Makes itself long, and a parachute of its skirt.</summary>
    Lanky,

    /// <summary>Hardly touches the ground anyway.</summary>
    Fluttering,

    /// <summary>Goes flat, and pops up again.</summary>
    Squeezed,

    /// <summary>Stands on its own steam.</summary>
    Steaming,

    /// <summary>Goes head over heels, and never on purpose.</summary>
    Tumbling,
}

public static class Manners
{
    public const string Parameter = "manner";

    /// <summary>The same movement for everybody but those who have one of their own.</summary>
    public static Motion Or(this Motion others, IReadOnlyDictionary<Manner, Clip> own) => own.Count == 0
        ? others
        : Blend.Along(Parameter,
            [.. Enum.GetValues<Manner>().Select(manner => ((float)manner, own.TryGetValue(manner, out Clip? clip) ? clip : others))]);
}
