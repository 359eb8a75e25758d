/*
 * Moves or turns an object a little each frame, for as long as a switch is on. Every step is
 * scaled by the frame's time, so the pace doesn't hang on the frame rate. The three components
 * work apart from one another; scene calls only change their switches and speeds, which the next
 * update reads.
 */
using System.Numerics;

namespace Bravonauts.TapToys;

/// <summary>Drifts on and on, along its own axes.</summary>
public sealed class SimpleMover : Component
{
    public bool move;

    /// <summary>Units a second.</summary>
    public float speed = 1;
    /// <summary>
    /// Not normalised, so its length multiplies the speed.
    /// </summary>
    public Vector3 direction;

    /// <summary>Draws the speed from the range when it starts.</summary>
    public bool randomise;
    public Vector2 randomRange;

    public void SetMove(bool value) => move = value;

    public void SetSpeed(float value) => speed = value;

    protected override void OnStart()
    {
        if (randomise)
        {
            // Replaces the authored speed and any set before the start.
            speed = Rng.Range(randomRange.X, randomRange.Y);
        }
    }

    protected override void OnUpdate()
    {
        if (move)
        {
            Transform.Position += Transform.ToWorldDirection(direction * speed * Time.Delta);
        }
    }
}

/// <summary>Goes to and fro between its place and another.</summary>
public sealed class SimplePingpongPosition : Component
{
    public bool onStart;

    /// <summary>One-way trips a second.</summary>
    public float speed;
    public Vector3 targetOffset;

    private Vector3 positionOrigin;
    private float timePassed;
    private bool pingpong;

    public void Toggle(bool value) => pingpong = value;

    protected override void OnStart()
    {
        pingpong = onStart;
        // Taken once, so the trip stays tied to this place in the parent.
        positionOrigin = Transform.LocalPosition;
    }

    protected override void OnUpdate()
    {
        if (pingpong)
        {
            // Stands still while switched off, so the trip resumes where it halted.
            timePassed += Time.Delta * speed;
            // A triangle wave: time 0 gives 0, 0.5 half the offset, 1 all of it, 1.5 half again, 2
            // the origin.
            Transform.LocalPosition = positionOrigin + targetOffset * (1 - MathF.Abs(Scalars.Repeat(timePassed, 2) - 1));
        }
    }
}

/// <summary>Spins about one of its own axes.</summary>
public sealed class SimpleRotater : Component
{
    public bool onStart;

    /// <summary>Degrees a second.</summary>
    public float speed = 45;
    public Vector3 localAxis;

    private bool rotate;

    public void ToggleRotate(bool toggleValue) => rotate = toggleValue;

    public void SetRotateSpeed(float value) => speed = value;

    public void FlipSpeed() => speed = -speed;

    /// <summary>
    /// Keeps a spin that was switched on before the start.
    /// </summary>
    protected override void OnStart() => rotate |= onStart;

    protected override void OnUpdate()
    {
        if (rotate)
        {
            // Multiplied on the right, the step turns about the object's own axis; normalising
            // keeps rounding errors from piling up.
            Transform.LocalRotation = Quaternion.Normalize(Transform.LocalRotation * Rotations.About(localAxis, speed * Time.Delta));
        }
    }
}
