/*
 * Moves a shield by code, frame by frame, along a closed loop. Activate detaches it, starts a
 * sound and a short tween that lays it flat, and then lets a Flight advance until its time is up.
 * Flight holds the start, direction and wobble of one throw, so each throw makes a new one. What
 * goes into cleanUp stops the sound and the tween.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using quillory;
using R3;

namespace Bravonauts.Older;

/// <summary>Flies a shield out in a wide loop, flat and spinning, and back to where a hand can catch it. The target is how long that takes.</summary>
public sealed class FlyingShieldBehaviourSo : BehaviourSo<FlyingShieldBehaviour, FlyingShieldBehaviourSo>
{
    protected override void Register(IActor actor, FlyingShieldBehaviour behaviour) =>
        actor.AddBehaviour<ITargetedEphemeralBehaviour<float, Unit>>(behaviour);
}

public sealed class FlyingShieldBehaviour(IActor actor, FlyingShieldBehaviourSo settings)
    : RunningBehaviour<FlyingShieldBehaviourSo>(actor, settings), ITargetedEphemeralBehaviour<float, Unit>
{
    private const float Distance = 7;
    private const float Height = 4;

    /// <summary>In degrees, about the upright: where it sets out, from straight ahead.</summary>
    private const float Aside = 45;
    private const float SecondsToLieFlat = 0.1f;

    // Degrees a second, and degrees.
    private const float Spin = 1440;
    private const float Wobble = 90;
    private const float MostWobble = 5;

    /// <summary>It comes back a little higher and farther behind.</summary>
    private static readonly Vector3 Return = new(0, 0.75f, 1);

    [Inject]
    private readonly IAudioService audioService = null!;

    private Transform Body => ((Component)Actor).Transform;

    public Observable<Unit> Activate(float seconds) => Run(cleanUp =>
    {
        Transform shield = Body;
        audioService.TriggerCustomEvent("ShieldThrown", shield);
        cleanUp.Add(Disposable.Create(() => audioService.TriggerCustomEvent("StopShieldThrown", shield)));
        shield.SetParent(null);
        // Flight reads position and forward direction when it is made, so this comes before the
        // tween starts to turn the shield.
        var flight = new Flight(shield, seconds);
        Tween flat = shield.RotateTo(Rotations.About(-Vector3.UnitX, -90), SecondsToLieFlat);
        cleanUp.Add(Disposable.Create(() => flat.Kill()));
        // The test itself moves the shield: each call advances the flight by a frame, and the
        // first true ends it.
        return Every.Frame.Where(_ => flight.IsOver(Time.Delta)).Take(1);
    });

    private sealed class Flight(Transform shield, float seconds)
    {
        private readonly Vector3 start = shield.Position;
        private readonly Vector3 ahead = Vector3.Transform(shield.Forward, Rotations.About(Vector3.UnitY, Aside));
        private float elapsed;
        private float tilt;
        private float sway = 1;

        public bool IsOver(float delta)
        {
            elapsed += delta;
            float share = MathF.Min(1, elapsed / seconds);
            // Out and back: at a share of 0.25 or 0.75 this is 0.75, at 0.5 it is 1. At 1 it is 0,
            // so only start plus Return remains.
            float outward = Easing.Quadratic.Out(share < 0.5f ? 2 * share : 2 - 2 * share);
            // With the 45 degrees already in ahead, these 315 complete a full turn.
            Vector3 way = Vector3.Transform(ahead, Rotations.About(Vector3.UnitY, share * (360 - Aside)));
            shield.Position = start + Return * share + (way * Distance + Vector3.UnitY * Height) * outward;
            // The left factor tilts about the world's x axis, the right one spins about the
            // shield's own z axis.
            shield.Rotation = Rotations.About(Vector3.UnitX, NextWobble(delta)) * shield.Rotation * Rotations.About(Vector3.UnitZ, Spin * delta);
            return share >= 1;
        }

        private float NextWobble(float delta)
        {
            // Turns round only after the limit is reached: in steps of 1.5 degrees, tilt goes 4.5,
            // 6, 4.5.
            sway = MathF.Abs(tilt) >= MostWobble ? -MathF.Sign(tilt) : sway;
            float step = Wobble * delta * sway;
            tilt += step;
            return step;
        }
    }
}
