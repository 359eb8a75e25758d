using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Leads to the full screen and back. A hand that bangs on its key again and again switches only now and then.</summary>
internal sealed unsafe class FullScreenSwitch(SDL_Window* window)
{
    private static readonly TimeSpan LeastPause = TimeSpan.FromSeconds(1);

    private TimeSpan restsUntil;

    public void Press(TimeSpan now)
    {
        if (now < restsUntil)
        {
            return;
        }

        restsUntil = now + LeastPause;
        bool isFull = (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        SDL_SetWindowFullscreen(window, !isFull);
    }
}
