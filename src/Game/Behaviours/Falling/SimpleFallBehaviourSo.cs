/*
 * Adds sounds and a landing animation to FallWatch, which does the falling and marks the actor
 * with the two traits handed to it. FallWatch calls OnLanded() when a fall is over, and that is
 * where this code comes in.
 */
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Falls and lands whenever there is no ground under the feet.</summary>
public sealed class SimpleFallBehaviourSo : BehaviourSo<SimpleFallBehaviour, SimpleFallBehaviourSo>
{
    public float fallSpeed = 10;
    public Trait? fallingTrait = Traits.Falling;
    public Trait? inAirTrait = Traits.InAir;
    public AnimationTriggerVo landAnimation = new();
    public SoundId? landSoundId = SoundIds.Thump;
    public SoundId? oofSoundId = SoundIds.Land;

    protected override void Register(IActor actor, SimpleFallBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class SimpleFallBehaviour(IActor actor, SimpleFallBehaviourSo settings)
    : FallWatch<SimpleFallBehaviourSo>(actor, settings, settings.fallSpeed, isLinear: false, settings.inAirTrait, settings.fallingTrait)
{
    private readonly SerialDisposable landing = new();
    private ISoundComponent sounds = null!;
    private IAnimatorComponent animator = null!;

    protected internal override void Begin()
    {
        sounds = Need<ISoundComponent>();
        animator = Need<IAnimatorComponent>();
        // Comes last, because base.Begin() subscribes to the falls and OnLanded() needs both
        // fields.
        base.Begin();
    }

    protected override void OnLanded()
    {
        sounds.PlayOwn(Settings.landSoundId);
        // A new landing cuts off the former one, and turning off ends it too, so that no late
        // oofSoundId is heard.
        landing.Disposable = animator.TriggerAnimation(Settings.landAnimation)
            .DoAt(0.25f, () => sounds.PlayOwn(Settings.oofSoundId))
            .Until(IsActive.Where(static isActive => !isActive))
            .Subscribe();
    }
}
