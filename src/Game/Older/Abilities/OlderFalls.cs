/*
 * Brings an actor down when it loses the ground, in one of two ways, each switched on by Activate.
 * FallBehaviour leaves the movement to FallWithoutGround and adds the landing animation.
 * GlideFallBehaviour watches the ground reports itself, starts a SpiralSail when the ground is
 * lost, and hands it Drop to work out the last stretch.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Older;

/// <summary>Drops straight down whenever there is no ground below, and lands on its feet.</summary>
public sealed class FallBehaviour : SwitchedComponent, ISimpleBehaviour
{
    [Required] public PrefabReferences? prefabReferences;
    public Trait? inAirTrait = Traits.InAir;
    public Trait? fallingTrait = Traits.Falling;

    /// <summary>Units a second, on average.</summary>
    public float fallSpeed = 10;

    public override IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { StandardBehaviourTags.Fall, StandardBehaviourTags.Air };

    public bool Activate() => SwitchOn();

    protected override void OnStart() => Actor.FallWithoutGround(IsActive, fallSpeed, isLinear: false, [inAirTrait, fallingTrait])
        .Where(static isInAir => !isInAir)
        .Subscribe(_ => prefabReferences!.Animator!.SetTrigger("Land"))
        .AddTo(this);
}

/// <summary>Sails down in a spiral to a height that can be set, turns to the child and drops the rest.</summary>
public sealed class GlideFallBehaviour : SwitchedComponent, ISimpleBehaviour
{
    public const string KippoZelkaFly = "KippoZelkaFly";

    /// <summary>
    /// Counts for the drop alone; the sail goes by g.
    /// </summary>
    private const float GravityOfDrop = 20;

    [Required] public PrefabReferences? prefabReferences;
    public Trait? inAirTrait = Traits.InAir;
    public Trait? flyingTrait = Traits.Flying;
    public Trait? fallingTrait = Traits.Falling;

    /// <summary>The smaller, the longer it sails.</summary>
    public float g = 3;

    /// <summary>For each unit of height.</summary>
    public float radiusMultiplier = 0.5f;

    /// <inheritdoc cref="radiusMultiplier"/>
    public float rotationsMultiplier = 0.5f;

    /// <summary>In the world, wherever the ground is.</summary>
    public float glideHeightThreshold = 1.5f;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    public override IReadOnlySet<IBehaviourTag> Tags { get; } =
        new HashSet<IBehaviourTag> { StandardBehaviourTags.Fall, StandardBehaviourTags.Air, StandardBehaviourTags.Glide };

    public bool Activate() => SwitchOn();

    /// <summary>
    /// Reports that only move the ground don't restart a sail, as just a change of IsGrounded
    /// passes. This has to come before Where: after it, only false would arrive and nothing but the
    /// first fall would get through. Switch ends a sail that still runs when the next one starts.
    /// </summary>
    protected override void OnActive(CompositeDisposable work) => Anchoring.Ground()
        .DistinctUntilChangedBy(static report => report.IsGrounded)
        .Where(static report => !report.IsGrounded)
        .Select(report => Sail(report.Ground.Or(Anchoring.GetPosition("base"))))
        .Switch()
        .Subscribe()
        .AddTo(work);

    private Observable<Unit> Sail(Vector3 ground)
    {
        audioService.TriggerCustomEvent(KippoZelkaFly, Transform);
        var sail = new SpiralSail(Actor, mainCamera, new AnimationTriggerVo(), new SerialDisposable(), inAirTrait, fallingTrait, flyingTrait)
        {
            Course = (place, ended) => new GlideData(place, glideHeightThreshold, rotationsMultiplier, radiusMultiplier, g, ended),
        };
        // Walking comes back on dispose, so also when the sail is cut off before it lands.
        return sail.Down(ground, Drop).Do(onDispose: Actor.SwitchWalkingOn);
    }

    /// <summary>
    /// The time follows from height = ½ · gravity · seconds², and InQuad gives the matching
    /// speed-up. From 2.5 units up it takes √(5 / 20) = 0.5 seconds, and with a threshold of 1.5
    /// the trigger is "Jump"; from 0.4 it takes 0.2 seconds with "JumpInstantly". Feet already
    /// below the place count as height 0, or the root would be NaN.
    /// </summary>
    private (Vector3 To, float Seconds, Ease Ease) Drop(Vector3 place)
    {
        Vector3 feet = Anchoring.GetPosition("base");
        float height = feet.Y - place.Y;
        prefabReferences!.Animator!.SetTrigger(glideHeightThreshold > height ? "JumpInstantly" : "Jump");
        return (feet with { Y = place.Y }, MathF.Sqrt(2 * MathF.Max(0, height) / GravityOfDrop), Ease.InQuad);
    }
}
