namespace Engine.Desktop;

/// <summary>Small hands press any button, or two at once. So all are one finger: it goes down with the first and up with the last.</summary>
internal sealed class MouseButtons
{
    private uint held;

    /// <returns>Whether the finger goes down or up with it.</returns>
    public bool Press(int button, bool isDown)
    {
        uint before = held;
        uint bit = 1u << button;
        held = isDown ? held | bit : held & ~bit;
        return (before == 0) != (held == 0);
    }

    /// <summary>Nobody tells how those are that change while another window has the focus.</summary>
    public void Forget() => held = 0;
}
