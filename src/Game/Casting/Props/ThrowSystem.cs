/*
 * Moves the object along a jump arc and destroys the prop at its end. Activate starts the flight
 * and the wait for the impact, which comes by time or, if allowed, by collision. Burst then shows
 * and sounds the hit, and End follows shortly after to stop the flight and destroy the prop. The
 * flight field holds all that runs in the air, so clearing it stops both movement and impact.
 */
using System.Numerics;
using Bravonauts.Sounds;
using quillory;
using R3;

namespace Bravonauts.Casting;

/// <summary>Flies a prop to a target, where it bursts.</summary>
public sealed class ThrowSystem : Component, IPropSystem<Vector3>
{
    private const float Gravity = 40;
    private const float SecondsFromBurstToEnd = 0.1f;
    private const float BurstBeforeProp = 0.55f;

    /// <summary>The arc ends this far above the target.</summary>
    public float radius = 0.5f;
    public float jumpMultiplier = 0.5f;

    /// <summary>The first thing in the way ends the flight.</summary>
    public bool destroyEarlyFromCollision;
    public ParticleSystem? explosionParticles;
    public string hitSoundEffect = "Impact_smash";
    public string throwSoundEvent = "Throw_boulder";

    /// <summary>The prop carries it while it flies.</summary>
    [Required] public Trait? throwingTrait;

    private readonly SerialDisposable flight = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public void Activate(IProp prop, Vector3 data)
    {
        prop.AddTrait(throwingTrait!);
        audioService.TriggerCustomEvent(throwSoundEvent, Transform);
        var arc = new JumpCurve(Transform.Position, data with { Y = data.Y + radius }, jumpMultiplier);
        // The same duration sets the impact timer and scales the arc: in a flight of 2 seconds,
        // 0.5 seconds elapsed evaluates the arc at 0.25.
        float duration = arc.CalculateTotalJumpDuration(Gravity);
        float elapsed = 0;
        Observable<Unit> impact = After.Seconds(duration);
        if (destroyEarlyFromCollision)
        {
            impact = impact.Merge(Get<Collider>()!.TriggerEnter.AsUnitObservable());
        }

        // Assigning a new flight disposes the one before, so a second Activate replaces the first.
        // Take(1) keeps the timer from bursting the prop again after a collision.
        flight.Disposable = new CompositeDisposable(
            Every.Frame.Subscribe(_ => Transform.Position = arc.Evaluate((elapsed += Time.Delta) / duration)),
            impact.Take(1).Where(_ => this.Exists()).Subscribe(_ => Burst(prop)));
    }

    public void Deactivate() => flight.Disposable = null;

    protected override void OnWake() => Own(flight);

    private void Burst(IProp prop)
    {
        Vector3 place = prop.GetPropComponent<IAnchoringComponent>()!.GetPosition(AnchoringComponent.OwnAnchor);
        // The particles are moved toward the camera so that the prop does not hide them. With the
        // camera straight ahead at Z -10 and the prop at Z 0, they appear at Z -0.55.
        Vector3 towardChild = (mainCamera.Transform.Position - place).Normalized();
        explosionParticles?.Spawn(place + towardChild * BurstBeforeProp, Quaternion.Identity).Play();
        audioService.TriggerCustomEvent(hitSoundEffect, Transform);

        // What has burst is gone, whatever becomes of the flight.
        After.Seconds(SecondsFromBurstToEnd).Subscribe(_ => End(prop)).AddTo(this);
    }

    private void End(IProp prop)
    {
        flight.Disposable = null;
        // The trait is removed by hand because DestroyIt may leave the object in place, as
        // MonoProp does without destroyOnDestroy.
        prop.RemoveTrait(throwingTrait!);
        prop.DestroyIt();
    }
}
