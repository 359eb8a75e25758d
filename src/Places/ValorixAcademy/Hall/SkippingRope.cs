/*
 * Turns a rope every frame and lets a touch interrupt it. Skip runs each frame and either advances
 * the angle or, until tangledUntil has passed, shows the slump; Tangle only sets that time and
 * starts the effects. Both ways of moving go through Place, which keeps rope and handles at one
 * height.
 */
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>A rope that skips all by itself. Touched, it gets its feet tangled, lies there for a moment, and tries again.</summary>
public sealed class SkippingRope : Component
{
    private const float HandleHeight = 0.95f;
    /// <summary>
    /// Makes 486 degrees a second, or one round in about 0.74 seconds.
    /// </summary>
    private const float RoundsPerSecond = 1.35f;
    private const float Hop = 0.3f;
    private const float SecondsTangled = 1.5f;

    private static readonly Model Look = new("Skipping rope", make =>
    {
        // Its origin lies on the line between the handles, so turning the part about x swings the
        // rope around them.
        make.Part("Loop", new Vector3(0, HandleHeight, 0), loop =>
            loop.Tube([new(-0.8f, 0, 0), new(-0.72f, -0.5f, 0), new(-0.4f, -0.86f, 0), new(0, -0.96f, 0), new(0.4f, -0.86f, 0),
                new(0.72f, -0.5f, 0), new(0.8f, 0, 0)], 0.045f, Bright.Cherry));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Part(side < 0 ? "Left handle" : "Right handle", new Vector3(side * 0.82f, HandleHeight, 0), handle =>
            {
                handle.Can(0.09f, 0.4f, new Vector3(0, -0.1f, 0), Bright.Sun);
                handle.Ball(0.11f, new Vector3(0, 0.34f, 0), Bright.Lime);
            });
        }
    });

    private Transform loop = null!;
    private Transform[] handles = [];
    private float angle;
    private float tangledUntil;

    public static void AddTo(Scene scene, Vector3 place, float turn)
    {
        SceneObject rope = Look.AddTo(scene, place, turn);
        rope.AddTouchBox(new Vector3(0, 0.95f, 0), new Vector3(1.9f, 1.9f, 0.7f));
        rope.Add<SkippingRope>();
    }

    protected override void OnStart()
    {
        // These names must match the parts in Look.
        loop = SceneObject.Find("Loop")!.Transform;
        handles = [SceneObject.Find("Left handle")!.Transform, SceneObject.Find("Right handle")!.Transform];
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Tangle()).AddTo(this);
        Every.Frame.Subscribe(_ => Skip()).AddTo(this);
    }

    private void Tangle()
    {
        Transform.PlaySound("sfx_boing");
        // Another touch while it is tangled makes a sound but does not prolong the wait.
        if (Time.Now < tangledUntil)
        {
            return;
        }

        tangledUntil = Time.Now + SecondsTangled;
        Particles.DustPuff.Spawn(Transform.Position, Quaternion.Identity);
        foreach (Transform handle in handles)
        {
            handle.PunchRotation(new Vector3(0, 0, 40), SecondsTangled, vibrato: 7);
        }
    }

    private void Skip()
    {
        // It slumps, and picks itself up again.
        if (Time.Now < tangledUntil)
        {
            // Runs from 1 down to 0 while the rope is tangled.
            float left = (tangledUntil - Time.Now) / SecondsTangled;
            // The root makes it sink slowly and rise fast: it is lowest, at -0.55, when a quarter
            // of the time is left, and back at 0 at the end.
            Place(-0.55f * MathF.Sin(MathF.PI * MathF.Sqrt(left)));
            // The rope swings down to hang straight within the first sixth of the time, 0.25
            // seconds, while a sideways shiver fades out.
            loop.LocalEulerAngles = new Vector3(float.Lerp(angle, 0, MathF.Min(1, (1 - left) * 6)), MathF.Sin(Time.Now * 30) * 12 * left, 0);
            // By now the rope already hangs at 0, so clearing the angle shows no jump, and
            // skipping begins again from the bottom.
            if (left < 0.8f)
            {
                angle = 0;
            }

            return;
        }

        // Keeps the angle below 360, so it doesn't grow without end.
        angle = Scalars.Repeat(angle + Time.Delta * RoundsPerSecond * 360, 360);
        loop.LocalEulerAngles = new Vector3(angle, 0, 0);

        // Nobody is in the rope, so the handles do the jumping.
        Place(Hop * MathF.Max(0, MathF.Cos(float.DegreesToRadians(angle))));
    }

    /// <summary>
    /// Changes only Y, for rope and handles alike; moving one without the other would tear them
    /// apart.
    /// </summary>
    private void Place(float height)
    {
        loop.LocalPosition = loop.LocalPosition with { Y = HandleHeight + height };
        foreach (Transform handle in handles)
        {
            handle.LocalPosition = handle.LocalPosition with { Y = HandleHeight + height };
        }
    }
}
