using SDL;

namespace Engine.Desktop;

/// <summary>
/// Notices when nobody is there any more. A game that was left open fades into silence and then rests until somebody shows up.
/// </summary>
internal sealed class Company(Stage stage)
{
    private const float FadeSeconds = 4;
    private const float ReturnSeconds = 0.2f;

    private static readonly TimeSpan LongestSilence = TimeSpan.FromMinutes(10);

    private TimeSpan lastSign;
    private bool isFading;

    public bool HasLeft => Silence >= LongestSilence;

    private TimeSpan Silence => stage.Clock.RealNow - lastSign;

    public void Hear(SDL_EventType happened)
    {
        if (IsSign(happened))
        {
            lastSign = stage.Clock.RealNow;
        }
    }

    public void Look()
    {
        if (!stage.Get<Device>().MaySleep)
        {
            // Who watches a film has nothing to touch.
            lastSign = stage.Clock.RealNow;
        }

        bool isLeaving = Silence >= LongestSilence - TimeSpan.FromSeconds(FadeSeconds);
        if (isFading != isLeaving)
        {
            isFading = isLeaving;
            stage.Get<SoundSystem>().Master.FadeTo(isLeaving ? 0 : 1, isLeaving ? FadeSeconds : ReturnSeconds);
        }
    }

    /// <summary>What the window, the keys and the mouse report lies in one row. A window that changes has to be drawn anew, too.</summary>
    private static bool IsSign(SDL_EventType happened) => happened
        is (>= SDL_EventType.SDL_EVENT_WINDOW_FIRST and <= SDL_EventType.SDL_EVENT_MOUSE_WHEEL)
        or (>= SDL_EventType.SDL_EVENT_FINGER_DOWN and <= SDL_EventType.SDL_EVENT_FINGER_CANCELED);
}
