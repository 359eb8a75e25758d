using R3;

namespace Engine;

public enum Key
{
    Escape,
    Return,
    Tab,
    Space,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    Shift,
    Control,
    A,
    C,
    I,
    Q,
    R,
    V,
    X,

    /// <summary>The other digits follow in their order.</summary>
    Digit0,
    Digit1,
    Digit2,
    Digit3,
    Digit4,
    Digit5,
    Digit6,
    Digit7,
    Digit8,
    Digit9,
}

/// <summary>The few keys that the game knows, and the text that is typed. What was pressed in a frame can be read for the whole of it.</summary>
public sealed class Keyboard : StageSystem
{
    private readonly Subject<string> typed = new();
    private readonly List<string> waitingText = [];
    private int writers;
    private List<Key> waitingPresses = [];
    private List<Key> presses = [];
    private uint waitingHeld;
    private uint pressed;
    private uint held;

    /// <summary>Text as it comes from the keyboard, shift keys and accents applied.</summary>
    public Observable<string> Typed => typed;

    /// <summary>Somewhere text is written. Only then does the system send any, and show its keyboard on a touch screen.</summary>
    public bool IsWriting => writers > 0;

    /// <summary>What went down since the last frame, one after the other: pictures may come more slowly than somebody types.</summary>
    public IReadOnlyList<Key> Presses => presses;

    public bool WentDown(Key key) => (pressed & Bit(key)) != 0;

    public bool AnyWentDown => pressed != 0;

    public bool IsHeld(Key key) => (held & Bit(key)) != 0;

    /// <summary>For the window and for tests. Takes effect when the next frame begins.</summary>
    /// <param name="isRepeat">It has been down for a while, and the system reports it again and again.</param>
    public void Report(Key key, bool isDown, bool isRepeat = false)
    {
        if (isRepeat && !Repeats(key))
        {
            return;
        }

        if (isDown)
        {
            waitingPresses.Add(key);
            waitingHeld |= Bit(key);
        }
        else
        {
            waitingHeld &= ~Bit(key);
        }
    }

    public void Report(string text) => waitingText.Add(text);

    internal void BeginWriting() => writers++;

    internal void EndWriting() => writers--;

    protected override void OnOpen() => Stage.On(FramePhase.Device, BeginFrame);

    private static uint Bit(Key key) => 1u << (int)key;

    /// <summary>Only who writes or leafs through a row wants a key again and again. Any other is pressed once, also by an arm that lies on it.</summary>
    private static bool Repeats(Key key) => key is Key.Left or Key.Right or Key.Up or Key.Down or Key.Backspace or Key.Delete;

    private void BeginFrame()
    {
        (presses, waitingPresses) = (waitingPresses, presses);
        waitingPresses.Clear();
        pressed = 0;
        foreach (Key key in presses)
        {
            pressed |= Bit(key);
        }

        held = waitingHeld;
        for (int i = 0; i < waitingText.Count; i++)
        {
            typed.OnNext(waitingText[i]);
        }

        waitingText.Clear();
    }
}
