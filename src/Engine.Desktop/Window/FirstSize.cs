using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>How large a window begins, so that its title bar and the desktop's task bar are seen on small screens, too.</summary>
internal static unsafe class FirstSize
{
    private const int TitleBar = 40;

    /// <summary>Not every desktop tells that it has one.</summary>
    private const int TaskBar = 48;

    public static (int Width, int Height) Fit(int width, int height)
    {
        SDL_DisplayID screen = SDL_GetPrimaryDisplay();
        SDL_Rect whole, free;
        return SDL_GetDisplayBounds(screen, &whole) && SDL_GetDisplayUsableBounds(screen, &free)
            ? Fit(width, height, whole.h, free.w, free.h, SDL_GetDisplayContentScale(screen)) : (width, height);
    }

    /// <summary>Keeps the shape.</summary>
    /// <param name="scale">How many of the screen's units its owner wants to see as one. More than 1 only where the system counts in dots.</param>
    internal static (int Width, int Height) Fit(int width, int height, int screenHeight, int freeWidth, int freeHeight, float scale = 1)
    {
        scale = Math.Max(1, scale);
        float room = Math.Min(freeHeight, screenHeight - TaskBar * scale) - TitleBar * scale;
        float times = Math.Min(scale, Math.Min(room / height, (float)freeWidth / width));
        return times > 0 ? ((int)(width * times), (int)(height * times)) : (width, height);
    }
}
