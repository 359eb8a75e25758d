namespace Engine;

/// <summary>How a motion gathers and loses speed.</summary>
public enum Ease
{
    /// <summary>Nobody chose one. Played, it means the tween's default: out-quad for a motion, linear for punches, shakes and sequences.</summary>
    Unset,
    Linear,

    // From here on three ways each, in this order: Eases counts on it.
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InElastic,
    OutElastic,
    InOutElastic,
    InBack,
    OutBack,
    InOutBack,
    InBounce,
    OutBounce,
    InOutBounce,
    InFlash,
    OutFlash,
    InOutFlash,

    Flash,
}
