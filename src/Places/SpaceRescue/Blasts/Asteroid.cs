/*
 * Moves and spins a rock each frame and counts down its hit points. A blast comes in through
 * HandleProjectileHit, which either knocks the rock about with Punch or ends it with Explode;
 * listeners hear of both through the two events. While switched on, the rock is known to the
 * EndlessSpaceGenerator, if there is one, and can be shifted by Warp.
 */
using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>A rock that drifts and tumbles, takes some blasts, and bursts.</summary>
internal sealed class Asteroid : Component, IProjectileHitHandler, ICanWarp
{
    private const float SecondsOfPunch = 0.15f;

    /// <summary>Over times from 0 to 1.</summary>
    public Curve punchScaleCurve = Curve.Through((0, 1), (0.35f, 0.72f), (0.7f, 1.14f), (1, 1));
    public DesignerEvent OnProjectileHit = new();
    public DesignerEvent OnAsteroidExplode = new();

    /// <summary>Blasts until it bursts.</summary>
    public int hitPoints = 1;

    /// <summary>Degrees a second about its own axes.</summary>
    private Vector3 angularVelocity;

    public Vector3 Velocity { get; private set; }

    public void SetHitPoints(int hp) => hitPoints = hp;

    public void SetVelocity(Vector3 newVelocity) => Velocity = newVelocity;

    public void SetAngularVelocity(Vector3 newAngularVelocity) => angularVelocity = newAngularVelocity;

    public void Warp(Vector3 shift) => Transform.ShiftBy(shift);

    /// <summary>
    /// With 3 hit points, two blasts punch and the third bursts. On that last one OnAsteroidExplode
    /// comes before OnProjectileHit, and the rock is already switched off when either is heard.
    /// </summary>
    public void HandleProjectileHit(Vector3 hitWorldPos, Vector3 hitForce)
    {
        hitPoints--;
        if (hitPoints <= 0)
        {
            Explode(hitForce);
        }
        else
        {
            Punch(hitForce);
        }

        OnProjectileHit.Raise();
    }

    /// <param name="hitForce">The blast's ring stands across it.</param>
    public void Explode(Vector3 hitForce)
    {
        Vector3 place = Transform.Position;
        VisualEffects.Instance?.DoRingExplosion(place, Rotations.Look(hitForce) * Rotations.About(Vector3.UnitX, 90), 2);
        VisualEffects.Instance?.DoDustExplosion(place, 5, 0.75f);
        // Nearer bursts shake harder: 0.4 at z = -10 or less, 0.25 at 0, and 0.1 from 10 on.
        VisualEffects.Instance?.ShakeCamera(Utils.RemapValue(Math.Clamp(place.Z, -10, 10), -10, 10, 0.4f, 0.1f), 1);
        SceneObject.SetActive(false);
        OnAsteroidExplode.Raise();
    }

    public void Punch(Vector3 hitForce)
    {
        VisualEffects.Instance?.DoDustExplosion(Transform.Position, 2, 0.75f);
        // Only the direction of the force counts. The pushes add up from blast to blast, whereas
        // the spin is replaced by a random one.
        Velocity += hitForce.Normalized() * 0.25f;
        angularVelocity = Rng.OnSphere() * Rng.Range(120f, 360f);
        // Punch can also be called from outside, and a rock that is off can't run a routine.
        if (IsOn)
        {
            StartRoutine(Pulse());
        }
    }

    protected override void OnEnable()
    {
        // A rock switched off in the middle of a pulse could otherwise come back squashed. Hit
        // points and velocities are not reset here, so whoever reuses a rock sets them.
        Transform.LocalScale = Vector3.One;
        EndlessSpaceGenerator.Instance?.RegisterLooseAsteroid(this);
        EndlessSpaceGenerator.Instance?.RegisterWarpable(this);
    }

    protected override void OnDisable() => EndlessSpaceGenerator.Instance?.UnregisterLooseAsteroid(this);

    protected override void OnUpdate()
    {
        Transform.Position += Velocity * Time.Delta;
        Transform.Rotate(angularVelocity * Time.Delta);
    }

    private IEnumerator Pulse()
    {
        for (float elapsed = 0; elapsed < SecondsOfPunch; elapsed += Time.Delta)
        {
            // The curve wants 0 to 1: after 0.0525 s it is asked at 0.35 and gives 0.72. The loop
            // stops short of 1, hence the exact scale set at the end.
            Transform.LocalScale = new Vector3(punchScaleCurve.Evaluate(elapsed / SecondsOfPunch));
            yield return null;
        }

        Transform.LocalScale = Vector3.One;
    }
}
