/*
 * Turns a planet under a finger or after a tap and passes its spin on to its moons and rings. Do
 * stops the running routine before it starts another, so Drag and Settle never both write the
 * rotation and AngularSpeed. Drag follows the finger and samples its speed; Settle coasts with
 * that speed, or with the one a tap gave, and then eases to the nearer face. Only Settle calls
 * DriveOthers, so during a drag moons and rings keep the extra speed they were last given.
 */
using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>
/// A planet to spin. A tap turns it, the faster the nearer to its edge; a finger may hold and fling it. It always comes to rest on one of
/// its two faces.
/// </summary>
internal sealed class Planet : Component
{
    private const float SecondsBetweenSamples = 0.05f;

    /// <summary>Degrees a second: slower than this it comes to rest.</summary>
    private const float SlowestSpin = 90;
    private const float Friction = 40;
    private const float Damping = 0.5f;
    /// <summary>
    /// Used twice: as the turn between two sounds, and as the speed in degrees a second above which
    /// they are heard.
    /// </summary>
    private const float DegreesOfWhoosh = 180;

    public float visualRadius = 5;

    /// <summary>From the spin it has to its face at rest, over times from 0 to 1. It may overshoot.</summary>
    public Curve settleCurve = Curve.Through((0, 0), (0.5f, 0.75f), (0.75f, 1.06f), (1, 1));
    public float tapSpinSpeedMultiplier = 10;
    public List<Moon> moons = [];
    public List<Ring> rings = [];
    public string tapAudioEventName = "";

    [Inject("main")]
    private readonly Camera mainCam = null!;

    private Quaternion defaultPlanetRotation;
    private Routine? doing;
    private float whoosh;

    public float VisualRadius => visualRadius;

    /// <summary>Degrees a second about its own axis.</summary>
    public float AngularSpeed { get; private set; }

    /// <summary>
    /// The sign gives the direction. At 90 or less the coasting is skipped and the planet goes
    /// straight to its last second of easing.
    /// </summary>
    public void SpinPlanet(float spinSpeed)
    {
        Log.Info($"Spin Speed: {spinSpeed}");
        AngularSpeed = spinSpeed;
        Do(Settle());
    }

    protected override void OnWake()
    {
        defaultPlanetRotation = Transform.LocalRotation;
        InputHandler finger = Get<InputHandler>() ?? SceneObject.Add<InputHandler>();
        finger.onPointerDown.Listen(data => Do(Drag(data)));
        finger.onPointerUp.Listen(_ => Do(Settle()));
        finger.onPointerClick.Listen(HandlePlanetTap);
    }

    protected override void OnEnable() => (AngularSpeed, Transform.LocalRotation) = (0, defaultPlanetRotation);

    private void HandlePlanetTap(PointerData data)
    {
        Transform.Fire(tapAudioEventName);
        SpinPlanet(tapSpinSpeedMultiplier * AngleAt(data.Position));
    }

    private void Do(IEnumerator what)
    {
        doing?.Stop();
        doing = StartRoutine(what);
    }

    /// <summary>How far beside its axis a point of the screen is, as degrees of a turn.</summary>
    private float AngleAt(Vector2 screenPoint)
    {
        Vector2 center = mainCam.WorldToScreen(Transform.Position).XY();
        Vector2 axis = (mainCam.WorldToScreen(Transform.Position + Transform.Up).XY() - center).Normalized();
        Vector2 way = screenPoint - center;
        // The cross product is the distance from the axis in pixels, with a side as its sign; the
        // screen's height counts as a full turn. A tenth of the height beside the axis gives 36
        // degrees, which a tap with a multiplier of 10 makes 360 degrees a second.
        return (axis.X * way.Y - axis.Y * way.X) / Stage.Get<Screen>().Size.Y * 360;
    }

    private IEnumerator Drag(PointerData finger)
    {
        float start = AngleAt(finger.Position);
        Quaternion startRotation = Transform.LocalRotation;
        float previous = 0;
        AngularSpeed = 0;
        for (float elapsed = 0; ; elapsed += Time.Delta)
        {
            // Measured from where the finger came down, so the planet doesn't jump when it is
            // gripped.
            float angle = AngleAt(finger.Position) - start;
            Transform.LocalRotation = startRotation * Rotations.About(Vector3.UnitY, angle);
            // Between samples the last speed stands, and Settle takes it over. A touch shorter
            // than the first sample leaves 0.
            if (elapsed > SecondsBetweenSamples)
            {
                (AngularSpeed, previous, elapsed) = ((angle - previous) / SecondsBetweenSamples, angle, 0);
            }

            Whoosh();
            yield return null;
        }
    }

    private IEnumerator Settle()
    {
        while (MathF.Abs(AngularSpeed) > SlowestSpin)
        {
            // Friction takes the same amount each second, damping a share of what is left: 360
            // degrees a second falls at first by about 40 + 180 a second, 100 only by about 40 +
            // 50.
            AngularSpeed = Scalars.MoveToward(AngularSpeed, 0, Friction * Time.Delta) * (1 - Damping * Time.Delta);
            Spin();
            Whoosh();
            yield return null;
        }

        float startSpeed = AngularSpeed;
        Quaternion coasting = Transform.LocalRotation;
        // All turns are about the planet's own Y, so one of the two faces is at most 90 degrees
        // away. At 100 degrees from the default the back wins, being 80 away.
        Quaternion target = Rotations.Angle(coasting, defaultPlanetRotation) < 90
            ? defaultPlanetRotation : defaultPlanetRotation * Rotations.About(Vector3.UnitY, 180);
        // Lasts one second, so elapsed is also the time on the curve.
        for (float elapsed = 0; elapsed < 1; elapsed += Time.Delta)
        {
            AngularSpeed = startSpeed * (1 - quillory.Easing.Quadratic.Out(elapsed));
            coasting *= Rotations.About(Vector3.UnitY, AngularSpeed * Time.Delta);
            // The planet coasts on beneath the blend: the curve starts at 0, so there is no jerk,
            // and ends at 1, on the target. Unclamped, because the curve rises to 1.06 on its way.
            Transform.LocalRotation = Rotations.SlerpUnclamped(coasting, target, settleCurve.Evaluate(elapsed));
            DriveOthers();
            yield return null;
        }

        (Transform.LocalRotation, AngularSpeed) = (target, 0);
        // Passes on the zero, or moons and rings would keep the last bit of extra speed.
        DriveOthers();
    }

    private void Spin()
    {
        Transform.LocalRotation *= Rotations.About(Vector3.UnitY, AngularSpeed * Time.Delta);
        DriveOthers();
    }

    private void DriveOthers()
    {
        // Replaces the extra speed instead of adding to it, so it may be called each frame. A spin
        // of 360 gives a moon 72 more and a ring 108.
        moons.ForEach(moon => moon.SetExtraOrbitSpeed(AngularSpeed * 0.2f));
        rings.ForEach(ring => ring.SetExtraOrbitSpeed(AngularSpeed * 0.3f));
    }

    /// <summary>Once each half turn, if it is fast.</summary>
    private void Whoosh()
    {
        whoosh += MathF.Abs(AngularSpeed) * Time.Delta;
        if (whoosh > DegreesOfWhoosh)
        {
            whoosh %= DegreesOfWhoosh;
            if (MathF.Abs(AngularSpeed) > DegreesOfWhoosh)
            {
                Transform.Fire("planets_whoosh");
            }
        }
    }
}
