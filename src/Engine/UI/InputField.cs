/*
 * Lets a label be edited while the field has focus. Typed characters come through a subscription
 * made on waking, while editing keys are read in each update; both end in the Text setter, which
 * keeps the caret in range and tells listeners. Focus and LeaveFocus pair the keyboard's
 * BeginWriting and EndWriting.
 */
using System.Globalization;
using System.Numerics;
using R3;

namespace Engine;

public enum InputKind
{
    Text,
    WholeNumber,
    Number,
}

/// <summary>A line that can be typed into once it was tapped.</summary>
public sealed class InputField : Control, IPointerClickHandler
{
    private const float BlinkSeconds = 0.5f;

    public Label label = null!;
    public InputKind kind;
    public bool isReadOnly;
    public DesignerEvent<string> onChanged = new();

    /// <summary>Return was pressed, or the finger went elsewhere.</summary>
    public DesignerEvent<string> onEditEnd = new();

    private Image? caretMark;
    private int caret;

    public bool HasFocus { get; private set; }

    public string Text
    {
        // The label holds the only copy of the text, so code that writes to the label directly
        // bypasses the caret and onChanged.
        get => label.text;
        set
        {
            if (label.text != value)
            {
                label.text = value;
                // Clamps the caret to the new text before listeners run: at 5, it moves to 3 when
                // the text becomes "abc".
                Caret = caret;
                onChanged.Raise(value);
            }
        }
    }

    /// <summary>The number of characters before the place at which typing goes on.</summary>
    public int Caret
    {
        get => caret;
        set => caret = Math.Clamp(value, 0, Text.Length);
    }

    public void Focus()
    {
        if (!IsInteractable)
        {
            return;
        }

        // A tap on a field that already has focus only sends the caret to the end; BeginWriting
        // isn't called a second time.
        Caret = Text.Length;
        if (!HasFocus)
        {
            HasFocus = true;
            Stage.Get<Keyboard>().BeginWriting();
        }
    }

    public void LeaveFocus()
    {
        if (HasFocus)
        {
            // Cleared before the event, so a listener that calls LeaveFocus again does nothing.
            HasFocus = false;
            Stage.Get<Keyboard>().EndWriting();
            onEditEnd.Raise(Text);
        }
    }

    void IPointerClickHandler.OnPointerClick(PointerData data) => Focus();

    protected internal override void OnWake()
    {
        label.style.readsTags = false;
        label.style.wraps = false;
        var mark = new SceneObject("Caret", label.Transform) { Layer = SceneObject.Layer };
        caretMark = mark.Add<Image>(image => image.takesRays = false);
        caretMark.Enabled = false;
        // Stays subscribed without focus too, which is why Type checks HasFocus itself.
        Own(Stage.Get<Keyboard>().Typed.Subscribe(Type));
    }

    protected internal override void OnDisable() => LeaveFocus();

    protected internal override void OnUpdate()
    {
        Pointers pointers = Stage.Get<Pointers>();
        // A press that meets nothing yields null, and comparing with true makes that count as
        // elsewhere.
        if (HasFocus && pointers.Main.WentDown && pointers.Pick(pointers.Position).Object?.Transform.IsBelow(Transform) != true)
        {
            LeaveFocus();
        }

        if (HasFocus)
        {
            ReadKeys(Stage.Get<Keyboard>());
        }

        ShowCaret();
    }

    private void ReadKeys(Keyboard keyboard)
    {
        if (keyboard.WentDown(Key.Return))
        {
            // Focus stays, so leaving the field later raises this event once more.
            onEditEnd.Raise(Text);
        }

        // Comes before the read-only check, so the caret moves there too. The setter stops it at
        // both ends.
        Caret = keyboard.WentDown(Key.Home) ? 0
            : keyboard.WentDown(Key.End) ? Text.Length
            : Caret + (keyboard.WentDown(Key.Right) ? 1 : 0) - (keyboard.WentDown(Key.Left) ? 1 : 0);
        if (isReadOnly)
        {
            return;
        }

        if (keyboard.WentDown(Key.Backspace) && Caret > 0)
        {
            // The caret steps back first, onto the character to remove: "abc" with the caret at 2
            // becomes "ac" with it at 1.
            Caret--;
            Text = Text.Remove(Caret, 1);
        }

        if (keyboard.WentDown(Key.Delete) && Caret < Text.Length)
        {
            Text = Text.Remove(Caret, 1);
        }

        if (keyboard.WentDown(Key.V) && keyboard.IsHeld(Key.Control))
        {
            Type(Stage.Get<Device>().Clipboard);
        }
    }

    private void Type(string typed)
    {
        // Judges the text as it would become, so a paste is taken whole or not at all. Min guards
        // against a label that was shortened directly.
        string changed = Text.Insert(Math.Min(Caret, Text.Length), typed);
        if (!HasFocus || isReadOnly || !Allows(changed))
        {
            return;
        }

        // Worked out beforehand, as listeners called by the Text setter may move the caret. It is
        // set after the text, because it is clamped to the current length.
        int next = Caret + typed.Length;
        Text = changed;
        Caret = next;
    }

    /// <summary>Numbers may be unfinished while they are typed.</summary>
    private bool Allows(string text) => kind switch
    {
        _ when text.Length == 0 || (text == "-" && kind != InputKind.Text) => true,
        InputKind.WholeNumber => long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out _),
        InputKind.Number => double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out _),
        _ => !text.Contains('\n'),
    };

    private void ShowCaret()
    {
        // Shown in the first half of each second of real time: at 1.3 yes, at 1.7 no.
        caretMark!.Enabled = HasFocus && !isReadOnly && Time.RealNow % (2 * BlinkSeconds) < BlinkSeconds;
        if (!caretMark.Enabled)
        {
            return;
        }

        TextLayout layout = label.Layout;
        caretMark.color = label.color;
        caretMark.Box.Size = new Vector2(MathF.Max(2, layout.FontSize * 0.06f), layout.FontSize);
        caretMark.Transform.LocalPosition = new Vector3(layout.PenBefore(Caret) + new Vector2(0, layout.FontSize * 0.35f), 0);
    }
}
