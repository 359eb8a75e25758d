using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>What can be said where no game window opens.</summary>
public static unsafe class MessageWindow
{
    /// <summary>Returns when somebody has closed it.</summary>
    public static void Show(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);
}
