using SDL;

namespace Engine.Desktop;

/// <summary>
/// Notices when nobody is there any more. A game that was left open fades into silence and then rests until somebody shows up. It goes by
/// the clock on the wall, behind which a slow machine's game falls back.
/// </summary>
internal sealed class Company(Stage stage)
{
    private const float FadeSeconds = 4;
    private const float ReturnSeconds = 0.2f;

    private static readonly TimeSpan LongestSilence = TimeSpan.FromMinutes(10);
    private static readonly TimeSpan SilenceBeforeFade = LongestSilence - TimeSpan.FromSeconds(2 * FadeSeconds);

    private TimeSpan lastSign;
    private bool isFading;

    /// <summary>Nobody has touched anything for so long that nobody plays.</summary>
    public bool HasLeft { get; private set; }

    /// <param name="now">Since the window opened.</param>
    public void Hear(SDL_EventType happened, TimeSpan now)
    {
        if (IsSign(happened))
        {
            lastSign = now;
        }
    }

    /// <inheritdoc cref="Hear" path="/param"/>
    public void Look(TimeSpan now)
    {
        if (!stage.Get<Device>().MaySleep)
        {
            // Who watches a film has nothing to touch.
            lastSign = now;
        }

        HasLeft = now - lastSign >= LongestSilence;
        bool isLeaving = now - lastSign >= SilenceBeforeFade;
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
