namespace Engine;

public enum ForceMode
{
    /// <summary>Acts over one physics step; heavy things move less.</summary>
    Force,

    /// <summary>Acts over one physics step, on light and heavy things alike.</summary>
    Acceleration,

    /// <summary>Changes the velocity at once; heavy things move less.</summary>
    Impulse,

    /// <summary>Changes the velocity at once, of light and heavy things alike.</summary>
    Velocity,
}
