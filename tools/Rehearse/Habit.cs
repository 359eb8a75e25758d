namespace Rehearsals;

/// <summary>The one way in which a child plays. Most real ones have one.</summary>
public enum Habit
{
    /// <summary>Only taps.</summary>
    Taps,

    /// <summary>Only pulls.</summary>
    Pulls,

    /// <summary>Taps everything twice or three times.</summary>
    Twice,

    /// <summary>Touches something every eight seconds.</summary>
    Calm,

    /// <summary>Never waits for an answer.</summary>
    Hasty,

    /// <summary>Cares for heroes alone.</summary>
    Heroes,

    /// <summary>Has one hero, and touches nobody and nothing else.</summary>
    OneHero,

    /// <summary>Touches things, and nobody.</summary>
    Things,

    /// <summary>Pulls away whoever is busy.</summary>
    Disturbs,

    /// <summary>Leaves in the middle, and comes back.</summary>
    Leaves,
}
