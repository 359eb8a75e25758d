using System.Numerics;

namespace Engine;

public enum PointerPhase
{
    Down,
    Moved,
    Up,

    /// <summary>The press ended without a release: the touch was cancelled or the window lost the focus.</summary>
    Lost,
}

/// <summary>One message of a device, or of a scripted finger. The position is in screen pixels, from the bottom left.</summary>
public readonly record struct PointerSample(int Id, PointerPhase Phase, Vector2 Position);

/// <summary>The mouse or one finger as it is in this frame.</summary>
public sealed class Pointer(int id)
{
    private readonly Queue<PointerSample> samples = new();

    public int Id => id;

    public Vector2 Position { get; private set; }

    /// <summary>It went down in this frame.</summary>
    public bool WentDown { get; private set; }

    public bool IsHeld { get; private set; }

    /// <summary>It lifted, or was lost, in this frame.</summary>
    public bool WentUp { get; private set; }

    /// <summary>It went up without being released.</summary>
    public bool WasLost { get; private set; }

    internal bool HasMoved { get; private set; }

    internal Gesture? Gesture { get; set; }

    internal bool IsIdle => !IsHeld && !WentUp && samples.Count == 0;

    internal void Add(PointerSample sample) => samples.Enqueue(sample);

    /// <summary>
    /// Takes over what the device reported, up to the next press or release: each lasts a frame at least,
    /// however fast the finger was.
    /// </summary>
    internal void BeginFrame()
    {
        Vector2 before = Position;
        WentDown = WentUp = WasLost = false;
        while (samples.TryPeek(out PointerSample sample) && !WentDown && !WentUp)
        {
            if (sample.Phase == PointerPhase.Down && IsHeld)
            {
                // The release went missing on the way.
                Lift(isLost: true);
                break;
            }

            samples.Dequeue();
            if (sample.Phase != PointerPhase.Lost)
            {
                Position = sample.Position;
            }

            if (sample.Phase == PointerPhase.Down)
            {
                IsHeld = WentDown = true;
            }
            else if (sample.Phase != PointerPhase.Moved && IsHeld)
            {
                Lift(sample.Phase == PointerPhase.Lost);
            }
        }

        HasMoved = Position != before;
    }

    private void Lift(bool isLost)
    {
        IsHeld = false;
        WentUp = true;
        WasLost = isLost;
    }
}
