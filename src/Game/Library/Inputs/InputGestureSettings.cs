/*
 * Supplies the limits that gesture recognition compares touches with: fixed times, and a distance
 * that follows the screen size.
 */
namespace Quillory.Inputs;

/// <summary>What tells gestures apart, in seconds and pixels.</summary>
public interface IInputGestureSettings
{
    float TapTimeThreshold { get; }

    float HoldTimeThreshold { get; }

    float LongHoldTimeThreshold { get; }

    float DragBeginThreshold { get; }

    float ScreenHeight { get; }

    float ScreenWidth { get; }

    float CurrentTime { get; }
}

public sealed class InputGestureSettings : IInputGestureSettings
{
    public float TapTimeThreshold => 0.25f;

    public float HoldTimeThreshold => 1;

    public float LongHoldTimeThreshold => 2;

    /// <summary>
    /// The shorter side decides, so turning the screen changes nothing: 1920 by 1080 and 1080 by
    /// 1920 both give 54 pixels.
    /// </summary>
    public float DragBeginThreshold => 0.05f * MathF.Min(ScreenWidth, ScreenHeight);

    public float ScreenHeight => Screen.Height;

    public float ScreenWidth => Stage.Current.Get<Screen>().Width;

    public float CurrentTime => Time.RealNow;
}
