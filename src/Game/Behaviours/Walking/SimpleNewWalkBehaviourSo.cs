using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Walks as <see cref="SimpleWalkBehaviourSo"/> does, and is heard at each step.</summary>
public sealed class SimpleNewWalkBehaviourSo : BehaviourSo<SimpleNewWalkBehaviour, SimpleNewWalkBehaviourSo>
{
    public string walkSpeedParam = "Unassigned";
    public Trait? walkingTrait;
    public SoundId? footstepsSoundId;
    public AnimatorStateId? walkStateId;
    public AnimatorStateId? runStateId;

    /// <summary>When a foot comes down in each round of walking, from 0 to 1.</summary>
    public List<float> walkSoundNormalizedTimes = [];
    public List<float> runSoundNormalizedTimes = [];

    protected override void Register(IActor actor, SimpleNewWalkBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class SimpleNewWalkBehaviour(IActor actor, SimpleNewWalkBehaviourSo settings) : SimpleBehaviour<SimpleNewWalkBehaviourSo>(actor, settings)
{
    private GroundedDeltaStreamGetter ground = null!;
    private WalkAnimationHandler legs = null!;
    private IAnimatorComponent animator = null!;
    private ISoundComponent sounds = null!;

    protected internal override void Begin()
    {
        ground = new GroundedDeltaStreamGetter(Need<IAnchoringComponent>());
        animator = Need<IAnimatorComponent>();
        sounds = Need<ISoundComponent>();
        legs = new WalkAnimationHandler(Actor, animator, Settings.walkingTrait, Settings.walkSpeedParam);
    }

    protected override void OnActive(CompositeDisposable work)
    {
        legs.Follow(ground, work);
        WalkFacing.Follow(Need<IAnchoringComponent>(), ground, work);
        animator.AnimationEmittedStream.Subscribe(new LoopMoments(Settings.walkStateId, Settings.walkSoundNormalizedTimes, Tread).Hear).AddTo(work);
        animator.AnimationEmittedStream.Subscribe(new LoopMoments(Settings.runStateId, Settings.runSoundNormalizedTimes, Tread).Hear).AddTo(work);
    }

    private void Tread() => sounds.PlayOwn(Settings.footstepsSoundId);
}
