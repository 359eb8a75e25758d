using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Translates the window's events for the stage.</summary>
internal sealed unsafe class WindowInput(SDL_Window* window)
{
    public bool IsClosed { get; private set; }

    public bool IsHidden { get; private set; }

    public void Listen(in PictureFrame frame)
    {
        SDL_Event happened;
        while (SDL_PollEvent(&happened))
        {
            Handle(happened, frame);
        }
    }

    private void Handle(in SDL_Event happened, in PictureFrame frame)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                IsClosed = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
            case SDL_EventType.SDL_EVENT_WINDOW_HIDDEN:
                IsHidden = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
            case SDL_EventType.SDL_EVENT_WINDOW_SHOWN:
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                IsHidden = false;
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                Press(happened.key);
                break;
        }
    }

    private void Press(in SDL_KeyboardEvent key)
    {
        bool isAlt = (key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;
        if (!key.repeat && (key.key == SDL_Keycode.SDLK_F11 || (isAlt && key.key == SDL_Keycode.SDLK_RETURN)))
        {
            bool isFull = (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
            SDL_SetWindowFullscreen(window, !isFull);
        }
    }
}
