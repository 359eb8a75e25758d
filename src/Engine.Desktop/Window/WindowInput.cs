/*
 * Turns SDL's queued events into reports for the stage's pointers, keyboard and device. Listen
 * drains the queue through Handle, which sends keys to Press, touches to Touch, and mouse and
 * finger places alike to Report. Report converts them with the frame given to that same Listen.
 * Whether the game is hidden is settled once after the queue is empty, from what the events left
 * behind, and passed on as a pause only when it changes.
 */
using System.Diagnostics;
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
    private readonly MouseButtons buttons = new();
    private readonly FullScreenSwitch fullScreen = new(window);
    private readonly Company company = new(stage);

    /// <summary>For what must not take longer where the game can't keep up.</summary>
    private readonly Stopwatch watch = Stopwatch.StartNew();
    private PictureFrame frame;
    /// <summary>
    /// Kept between calls, since the window's events tell only of changes.
    /// </summary>
    private bool isCovered;

    /// <summary>Nobody sees the picture, or nobody is there to look.</summary>
    public bool IsHidden { get; private set; }

    /// <summary>Some systems still report a picture as uncovered then.</summary>
    private bool IsPutAway => (SDL_GetWindowFlags(window) & (SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN)) != 0;

    public void Listen(in PictureFrame pictureFrame)
    {
        // Comes before the events, since Report places pointers by this frame.
        frame = pictureFrame;
        // SDL is asked for its own state, so that text input is started or stopped only when it
        // differs from what the keyboard wants.
        if (keyboard.IsWriting != SDL_TextInputActive(window))
        {
            _ = keyboard.IsWriting ? SDL_StartTextInput(window) : SDL_StopTextInput(window);
        }

        SDL_Event happened;
        while (SDL_PollEvent(&happened))
        {
            company.Hear(happened.Type, watch.Elapsed);
            Handle(happened);
        }

        company.Look(watch.Elapsed);
        // Waits for the last event, so a window covered and uncovered within one batch doesn't
        // pause the game.
        Hide(isCovered || company.HasLeft);

        // A finger can be given up without an event of its own. The sample then has no place to
        // tell, only the number and that it is lost.
        while (fingers.TryForgetVanished(stage.Clock.RealNow, out int vanished))
        {
            pointers.Report(new PointerSample(vanished, PointerPhase.Lost, default));
        }
    }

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
            case SDL_EventType.SDL_EVENT_WINDOW_OCCLUDED:
                isCovered = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
            case SDL_EventType.SDL_EVENT_WINDOW_SHOWN:
            case SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED:
            // A window that is minimized or hidden stays covered here even if it is reported as
            // exposed.
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED when !IsPutAway:
                isCovered = false;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                pointers.LoseAll();
                // Goes with LoseAll. If a button still counted as held after its release
                // elsewhere, the next press wouldn't be the first, and no Down would be reported.
                buttons.Forget();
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
            // The guard itself records the button, so it must run for each press. With button 1,
            // then 3, the held bits go 0, 2, 10: only the first reports Down. Releasing 1 and then
            // 3 leaves 8, then 0: only the last reports Up.
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when buttons.Press(happened.button.button, isDown: true):
                Report(PointerData.Mouse, PointerPhase.Down, happened.button.x, happened.button.y);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when buttons.Press(happened.button.button, isDown: false):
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
                fullScreen.Press(watch.Elapsed);
            }

            // Releases and repeats of the full screen keys end here too, so the keyboard doesn't
            // hear of them.
            return;
        }

        if (KnownKeys.Find(key) is { } known)
        {
            keyboard.Report(known, key.down, key.repeat);
        }
    }

    private void Touch(PointerPhase phase, in SDL_TouchFingerEvent touch)
    {
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        // SDL gives touches as fractions of the window, so they are brought to points like the
        // mouse: 0.5 of a window 800 wide is 400.
        Report(fingers.Of(touch.fingerID, stage.Clock.RealNow), phase, touch.x * width, touch.y * height);
        // Only after the report, which still needs the finger's number.
        if (phase is PointerPhase.Up or PointerPhase.Lost)
        {
            fingers.Forget(touch.fingerID);
        }
    }

    /// <summary>
    /// The system counts in points, of which dense screens have fewer than dots. It also tells of a held mouse far outside the window, but what
    /// is dragged stays in the picture.
    /// </summary>
    private void Report(int pointer, PointerPhase phase, float x, float y)
    {
        Vector2 size = stage.Get<Screen>().Size;
        Vector2 place = frame.ToScreen(new Vector2(x, y) * SDL_GetWindowPixelDensity(window), size);
        // A press keeps its true place, even on the bars: with Left 100, Width 800 and a screen
        // 1600 wide, dot 50 becomes -100. In any other phase that would be held at 0.
        pointers.Report(new PointerSample(pointer, phase, phase == PointerPhase.Down ? place : Vector2.Clamp(place, Vector2.Zero, size)));
    }
}
