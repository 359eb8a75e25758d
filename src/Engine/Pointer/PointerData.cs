using System.Numerics;

namespace Engine;

/// <summary>
/// The record of one press. Every event from finger down to finger up carries the same one, and it is brought up to date
/// before the events of a frame go out: keep it and read it whenever you like, also after the release.
/// </summary>
public sealed class PointerData(int id = PointerData.Mouse)
{
    public const int Mouse = -1;

    /// <summary>How far a press may wander and still be a tap, as a share of the screen's height.</summary>
    private const float LongestTap = 0.01f;

    private PointerHit? hit;

    /// <summary><see cref="Mouse"/>, or the finger's number from 0.</summary>
    public int Id => id;

    /// <summary>In screen pixels. It stays where the finger went down until a drag begins, and then catches up.</summary>
    public Vector2 Position { get; set; }

    /// <summary>Where the finger really is: for whoever measures how fast it goes.</summary>
    public Vector2 FingerPosition { get; internal set; }

    public Vector2 PressPosition { get; set; }

    /// <summary>The movement in this frame.</summary>
    public Vector2 Delta { get; set; }

    /// <summary>How far the wheel turned in this frame, in notches: up and right are positive.</summary>
    public Vector2 Wheel { get; set; }

    /// <summary>Still set in the events that end a drag.</summary>
    public bool IsDragging { get; set; }

    /// <summary>It has left the screen: the press is over, or its last events are just going out.</summary>
    public bool IsLifted { get; internal set; }

    /// <summary>It was never released: the touch was cancelled, or the window lost the focus.</summary>
    public bool IsLost { get; internal set; }

    /// <summary>What lay under the finger when it went down.</summary>
    public PointerHit PressHit { get; set; }

    /// <summary>What lies under the finger now.</summary>
    public PointerHit Hit
    {
        get => hit ??= Pointers?.Pick(Position) ?? default;
        set => hit = value;
    }

    /// <summary>The camera that saw the press; none on a canvas that lies over everything.</summary>
    public Camera? PressCamera => PressHit.Caster?.Camera;

    /// <summary>Who hears that the finger lifts.</summary>
    public SceneObject? PressTarget { get; set; }

    /// <summary>Who hears a click, if the finger lifts over it.</summary>
    public SceneObject? ClickTarget { get; set; }

    /// <summary>
    /// Who hears the drag. To hand a running drag over, write the new object here and send it
    /// <see cref="PointerEvent.BeginDrag"/>: it gets all that follows.
    /// </summary>
    public SceneObject? DragTarget { get; set; }

    /// <summary>Asked for what lies under the finger when somebody wants to know. That takes too long for every frame.</summary>
    internal Pointers? Pointers { get; init; }

    /// <summary>Whether the finger is where it went down. A click comes after a drag, too, if that ends over the same object.</summary>
    public bool IsTap => Vector2.Distance(PressPosition, Position) <= LongestTap * Screen.Height;

    /// <summary>A tap where this press began, for what takes a pull for one.</summary>
    public PointerData AsTap() => new(Id)
    {
        Position = PressPosition,
        PressPosition = PressPosition,
        FingerPosition = PressPosition,
        PressHit = PressHit,
        Hit = PressHit,
        IsLifted = true,
    };

    internal void MoveTo(Vector2 position)
    {
        Delta = position - Position;
        Position = position;
        hit = null;
    }
}
