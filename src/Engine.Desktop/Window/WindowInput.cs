using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Translates the window's events for the stage.</summary>
internal sealed unsafe class WindowInput(Stage stage, SDL_Window* window)
{
    private readonly Pointers pointers = stage.Get<Pointers>();
    private readonly Keyboard keyboard = stage.Get<Keyboard>();
    private readonly Device device = stage.Get<Device>();
    private readonly FingerNumbers fingers = new();
    private PictureFrame frame;

    public bool IsHidden { get; private set; }

    public void Listen(in PictureFrame pictureFrame)
    {
        frame = pictureFrame;
        if (keyboard.IsWriting != SDL_TextInputActive(window))
        {
            _ = keyboard.IsWriting ? SDL_StartTextInput(window) : SDL_StopTextInput(window);
        }

        SDL_Event happened;
        while (SDL_PollEvent(&happened))
        {
            Handle(happened);
        }

        while (fingers.TryForgetVanished(stage.Clock.RealNow, out int vanished))
        {
            pointers.Report(new PointerSample(vanished, PointerPhase.Lost, default));
        }
    }

    private static Key? KeyOf(SDL_Keycode code) => code switch
    {
        SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Escape,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Return,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_SPACE => Key.Space,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_LSHIFT or SDL_Keycode.SDLK_RSHIFT => Key.Shift,
        SDL_Keycode.SDLK_LCTRL or SDL_Keycode.SDLK_RCTRL => Key.Control,
        SDL_Keycode.SDLK_A => Key.A,
        SDL_Keycode.SDLK_C => Key.C,
        SDL_Keycode.SDLK_I => Key.I,
        SDL_Keycode.SDLK_Q => Key.Q,
        SDL_Keycode.SDLK_R => Key.R,
        SDL_Keycode.SDLK_V => Key.V,
        SDL_Keycode.SDLK_X => Key.X,
        _ => null,
    };

    /// <summary>By their place, since some languages reach the digits only with the shift key.</summary>
    private static Key? DigitOf(SDL_Scancode place) => place switch
    {
        SDL_Scancode.SDL_SCANCODE_0 or SDL_Scancode.SDL_SCANCODE_KP_0 => Key.Digit0,
        >= SDL_Scancode.SDL_SCANCODE_1 and <= SDL_Scancode.SDL_SCANCODE_9 => Key.Digit1 + (place - SDL_Scancode.SDL_SCANCODE_1),
        >= SDL_Scancode.SDL_SCANCODE_KP_1 and <= SDL_Scancode.SDL_SCANCODE_KP_9 => Key.Digit1 + (place - SDL_Scancode.SDL_SCANCODE_KP_1),
        _ => null,
    };

    private void Handle(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                device.Quit();
                break;
            case SDL_EventType.SDL_EVENT_LOW_MEMORY:
                device.WarnOfLowMemory();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
            case SDL_EventType.SDL_EVENT_WINDOW_HIDDEN:
                Hide(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
            case SDL_EventType.SDL_EVENT_WINDOW_SHOWN:
            case SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
                Hide(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                pointers.LoseAll();
                device.SetFocus(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                device.SetFocus(true);
                device.Clipboard = SDL_GetClipboardText() ?? "";
                break;
            case SDL_EventType.SDL_EVENT_CLIPBOARD_UPDATE:
                device.Clipboard = SDL_GetClipboardText() ?? "";
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
            case SDL_EventType.SDL_EVENT_KEY_UP:
                Press(happened.key);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                keyboard.Report(happened.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Report(PointerData.Mouse, PointerPhase.Moved, happened.motion.x, happened.motion.y);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                Report(PointerData.Mouse, PointerPhase.Down, happened.button.x, happened.button.y);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                Report(PointerData.Mouse, PointerPhase.Up, happened.button.x, happened.button.y);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                pointers.ReportWheel(new Vector2(happened.wheel.x, happened.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                Touch(PointerPhase.Down, happened.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                Touch(PointerPhase.Moved, happened.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
                Touch(PointerPhase.Up, happened.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                Touch(PointerPhase.Lost, happened.tfinger);
                break;
        }
    }

    private void Hide(bool isHidden)
    {
        if (IsHidden != isHidden)
        {
            IsHidden = isHidden;
            device.SetPaused(isHidden);
        }
    }

    private void Press(in SDL_KeyboardEvent key)
    {
        bool isAlt = (key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;
        if (key.key == SDL_Keycode.SDLK_F11 || (isAlt && key.key == SDL_Keycode.SDLK_RETURN))
        {
            if (key.down && !key.repeat)
            {
                bool isFull = (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
                SDL_SetWindowFullscreen(window, !isFull);
            }

            return;
        }

        if ((KeyOf(key.key) ?? DigitOf(key.scancode)) is { } known)
        {
            keyboard.Report(known, key.down);
        }
    }

    private void Touch(PointerPhase phase, in SDL_TouchFingerEvent touch)
    {
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        Report(fingers.Of(touch.fingerID, stage.Clock.RealNow), phase, touch.x * width, touch.y * height);
        if (phase is PointerPhase.Up or PointerPhase.Lost)
        {
            fingers.Forget(touch.fingerID);
        }
    }

    /// <summary>The system counts in points, of which dense screens have fewer than dots.</summary>
    private void Report(int pointer, PointerPhase phase, float x, float y) => pointers.Report(new PointerSample(
        pointer,
        phase,
        frame.ToScreen(new Vector2(x, y) * SDL_GetWindowPixelDensity(window), stage.Get<Screen>().Size)));
}
