/*
 * Feeds made-up SDL events to a GameWindow and checks what the game gets to know of them through
 * Pointers, Keyboard and Device. Open makes the window on a driver without a screen, Push and its
 * helpers put events into SDL's queue, and Play carries them through one frame. Where only the
 * window's own state matters, the tests call Listen alone. The queue belongs to the whole process,
 * which is why the class is in the SDL collection.
 */
using System.Diagnostics;
using System.Numerics;
using Engine.Tests;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop.Tests;

[Collection("SDL")]
public sealed unsafe class WindowInputTests : StageTest
{
    [Fact]
    public void Mouse_and_fingers_arrive_where_they_are_on_the_game_s_screen()
    {
        using GameWindow window = Open();

        // How large it is depends on the screen.
        (int width, int height) = FirstSize.Fit(1280, 720);
        // Half the width and a quarter of the height from the top become (960, 810) on a screen of
        // 1920 by 1080 that counts upwards: 1080 * 3 / 4 = 810. Fingers come as fractions of the
        // window instead.
        Push(new SDL_Event { button = new() { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, button = 1, x = width / 2f, y = height / 4f } });
        Push(new SDL_Event { tfinger = new() { type = SDL_EventType.SDL_EVENT_FINGER_DOWN, fingerID = (SDL_FingerID)77, x = 0.25f, y = 0.5f } });
        Play(window);

        Pointers pointers = Stage.Get<Pointers>();
        Assert.True(pointers.Main.WentDown);
        Assert.Equal(new Vector2(960, 810), pointers.Main.Position);
        Pointer finger = Assert.Single(pointers.Touches);
        // The game numbers fingers itself from 0, whatever SDL calls them.
        Assert.Equal(0, finger.Id);
        Assert.Equal(new Vector2(480, 540), finger.Position);
    }

    [Fact]
    public void What_a_mouse_drags_out_of_the_window_stays_in_the_picture()
    {
        using GameWindow window = Open();
        Push(new SDL_Event { button = new() { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, button = 1, x = 300, y = 200 } });
        Play(window);
        Push(new SDL_Event { motion = new() { type = SDL_EventType.SDL_EVENT_MOUSE_MOTION, x = -700, y = 5000 } });
        Play(window);
        // Left of the window and below it is held to the lower left corner.
        Assert.Equal(Vector2.Zero, Stage.Get<Pointers>().Main.Position);
    }

    [Fact]
    public void Losing_the_focus_ends_a_press_and_the_game_goes_on()
    {
        using GameWindow window = Open();
        Push(new SDL_Event { button = new() { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, button = 1, x = 640, y = 180 } });
        Play(window);
        Push(new SDL_Event { window = new() { type = SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST } });
        Play(window);

        Assert.True(Stage.Get<Pointers>().Main.WasLost);
        Assert.False(Stage.Get<Device>().HasFocus);
        // The loss is told for one frame, in which the pointer is still there to be asked; the
        // press is gone in the next.
        Play(window);
        Assert.False(Stage.Get<Pointers>().Main.IsHeld);
    }

    [Fact]
    public void A_window_that_comes_back_goes_on()
    {
        using GameWindow window = Open();
        Push(new SDL_Event { window = new() { type = SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED } });
        window.Listen();
        Assert.True(window.IsHidden);
        Push(new SDL_Event { window = new() { type = SDL_EventType.SDL_EVENT_WINDOW_RESTORED } });
        window.Listen();
        Assert.False(window.IsHidden);
    }

    [Fact]
    public void A_picture_that_others_cover_waits_until_it_is_seen_again()
    {
        using GameWindow window = Open();
        Push(new SDL_Event { window = new() { type = SDL_EventType.SDL_EVENT_WINDOW_OCCLUDED } });
        window.Listen();
        Assert.True(window.IsHidden);
        Push(new SDL_Event { window = new() { type = SDL_EventType.SDL_EVENT_WINDOW_EXPOSED } });
        window.Listen();
        Assert.False(window.IsHidden);
    }

    [Fact]
    public void All_buttons_of_the_mouse_are_one_finger()
    {
        using GameWindow window = Open();
        // This one object is kept and read again after each frame, so it has to be Main itself
        // that changes.
        Pointer mouse = Stage.Get<Pointers>().Main;
        Assert.True(AfterButton(3, isDown: true).WentDown);
        // The press lasts from the first button down to the last one up: 3 down begins it, 1 down
        // adds nothing, 3 up leaves it held by 1, and 1 up ends it.
        Assert.False(AfterButton(1, isDown: true).WentDown);
        Assert.True(AfterButton(3, isDown: false).IsHeld);
        Assert.True(AfterButton(1, isDown: false).WentUp);

        // What was held when the window lost the focus is let go unheard.
        AfterButton(2, isDown: true);
        Push(new SDL_Event { window = new() { type = SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST } });
        Play(window);
        // No release of button 2 ever arrives. If it still counted as held, button 1 would not
        // begin a new press.
        Assert.True(AfterButton(1, isDown: true).WentDown);

        Pointer AfterButton(byte button, bool isDown)
        {
            SDL_EventType type = isDown ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP;
            Push(new SDL_Event { button = new() { type = type, button = button, down = isDown, x = 100, y = 100 } });
            Play(window);
            return mouse;
        }
    }

    [Fact]
    public void A_pen_is_a_mouse_and_not_a_finger_too()
    {
        using GameWindow window = Open();
        // The second argument is what SDL answers when the hint isn't set, so false here shows
        // that the hint was really switched off.
        Assert.False(SDL_GetHintBoolean(SDL_HINT_PEN_TOUCH_EVENTS, true));
        Assert.True(SDL_GetHintBoolean(SDL_HINT_PEN_MOUSE_EVENTS, true));
    }

    [Theory]
    [InlineData(SDL_Keycode.SDLK_ESCAPE, Key.Escape, 1)]
    [InlineData(SDL_Keycode.SDLK_RIGHT, Key.Right, 4)]
    public void A_key_under_an_arm_is_pressed_once_and_one_that_leafs_goes_on(SDL_Keycode code, Key key, int presses)
    {
        using GameWindow window = Open();
        for (int i = 0; i < 4; i++)
        {
            PressKey(code, isRepeat: i > 0);
        }

        // All four events arrive in one frame. The first is a true press and three are repeats,
        // which count for Right but not for Escape.
        window.Listen();
        Stage.Step();
        Assert.Equal(Enumerable.Repeat(key, presses), Stage.Get<Keyboard>().Presses);
        Assert.True(Stage.Get<Keyboard>().IsHeld(key));
    }

    [Fact]
    public void A_hand_that_bangs_on_the_key_for_the_full_screen_switches_it_once_a_second()
    {
        using GameWindow window = Open();
        using SDLOpaquePointerArray<SDL_Window> windows = SDL_GetWindows()!;
        // The switch works on SDL's own window, which is found through the list of open windows.
        SDL_Window* own = windows[0];
        var key = new FullScreenSwitch(own);
        int switches = 0;
        for (int i = 0; i < 30; i++)
        {
            bool wasFull = IsFull();
            // Presses at 0, 0.1 up to 2.9 seconds switch at 0, 1 and 2. The time since the last
            // switch counts; measured from the last press, the pause would never end.
            key.Press(TimeSpan.FromSeconds(i * 0.1));
            switches += IsFull() == wasFull ? 0 : 1;
        }

        Assert.Equal(3, switches);

        bool IsFull() => (SDL_GetWindowFlags(own) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
    }

    [Fact]
    public void A_touch_that_the_system_takes_away_is_no_tap()
    {
        using GameWindow window = Open();
        Touch(SDL_EventType.SDL_EVENT_FINGER_DOWN, finger: 5);
        Play(window);
        Touch(SDL_EventType.SDL_EVENT_FINGER_CANCELED, finger: 5);
        Play(window);
        Assert.True(Assert.Single(Stage.Get<Pointers>().Touches).WasLost);
    }

    [Fact]
    public void A_finger_that_vanishes_lets_go_after_a_while_and_one_that_rests_does_not()
    {
        using GameWindow window = Open();
        Touch(SDL_EventType.SDL_EVENT_FINGER_DOWN, finger: 5);
        Touch(SDL_EventType.SDL_EVENT_FINGER_DOWN, finger: 6);
        Play(window);
        for (int i = 0; i < 4; i++)
        {
            // Both are still there after 30 silent seconds of finger 5, and by the end of the
            // fourth round it has been let go.
            Assert.Equal(2, Stage.Get<Pointers>().Touches.Count);
            Stage.Run(10);
            Touch(SDL_EventType.SDL_EVENT_FINGER_MOTION, finger: 6);
            Play(window);
        }

        // A touch that ends is still listed in the frame that ends it, so one more frame is needed
        // before finger 6, with the Id 1, is alone.
        Play(window);
        Assert.Equal(1, Assert.Single(Stage.Get<Pointers>().Touches).Id);
    }

    [Fact]
    public void The_system_s_wish_to_end_is_followed_in_good_order()
    {
        using GameWindow window = Open();
        // SDL turns this signal into a quit event once it is running. The window must therefore be
        // open first, or the signal would end the test process.
        using var kill = Process.Start("kill", ["-TERM", $"{Environment.ProcessId}"]);
        kill.WaitForExit();
        for (int i = 0; i < 500 && !Stage.Get<Device>().IsQuitting; i++)
        {
            Thread.Sleep(10);
            window.Listen();
        }

        Assert.True(Stage.Get<Device>().IsQuitting);
    }

    private GameWindow Open()
    {
        // Chooses the driver that needs no screen.
        OffscreenPictures.Take(Stage, 16, 9);
        var window = new GameWindow(Stage, "Test");
        // Takes up the events that come with opening, so that a test starts with its own.
        window.Listen();
        return window;
    }

    private static void Touch(SDL_EventType type, ulong finger) =>
        Push(new SDL_Event { tfinger = new() { type = type, fingerID = (SDL_FingerID)finger, x = 0.5f, y = 0.5f } });

    private static void PressKey(SDL_Keycode code, bool isRepeat = false) =>
        Push(new SDL_Event { key = new() { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = code, down = true, repeat = isRepeat } });

    /// <summary>
    /// SDL copies the event into its queue, so the address of the parameter need not outlive the
    /// call. The event is a union, and the type set in any member is the type of the whole.
    /// </summary>
    private static void Push(SDL_Event happened) => SDL_PushEvent(&happened);

    /// <summary>
    /// The order is that of a real frame: Listen passes the events on, Step lets the game see them,
    /// and Show brings up the picture. What a test reads afterwards belongs to this frame.
    /// </summary>
    private void Play(GameWindow window)
    {
        window.Listen();
        Stage.Step();
        window.Show();
    }
}
