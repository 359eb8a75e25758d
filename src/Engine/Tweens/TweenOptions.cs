namespace Engine;

/// <summary>Which time a tween follows.</summary>
public enum TweenClock
{
    /// <summary>Game time: slows down and stands still with it.</summary>
    Game,

    /// <summary>Goes on at the same pace whatever the game's time does.</summary>
    Real,

    /// <summary>Moves once for each physics step, before it: for what pushes simulated things.</summary>
    Physics,
}

/// <summary>What a tween does that plays more than once.</summary>
public enum TweenLoop
{
    /// <summary>Begins again from the start.</summary>
    Restart,

    /// <summary>Plays there and back.</summary>
    Yoyo,

    /// <summary>Goes the same way again from where it is.</summary>
    Incremental,
}

public enum RotateMode
{
    /// <summary>The shortest way to the given angles.</summary>
    Shortest,

    /// <summary>Each angle runs to its given value, also over several full turns.</summary>
    Beyond360,

    /// <summary>Turns by the given angles about the world's axes (the parent's, for a local turn).</summary>
    AddWorldAxes,

    /// <summary>Turns by the given angles about the object's own axes.</summary>
    AddLocalAxes,
}

public enum PathType
{
    Linear,
    CatmullRom,

    /// <summary>Points come in threes: a control for the way out, a control for the way in, and where to.</summary>
    CubicBezier,
}
