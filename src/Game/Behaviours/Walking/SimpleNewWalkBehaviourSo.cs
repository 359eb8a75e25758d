/*
 * Shows the walk in the animator, turns the actor the way it goes and plays a footstep sound at
 * chosen moments of the walk and run states. Begin has to come before OnActive, since it finds the
 * sound component and lets the base create Ground. All that OnActive subscribes to hangs on its
 * work and ends with it.
 */
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Walks as <see cref="SimpleWalkBehaviourSo"/> does, and is heard at each step.</summary>
public sealed class SimpleNewWalkBehaviourSo : BehaviourSo<SimpleNewWalkBehaviour, SimpleNewWalkBehaviourSo>
{
    public string walkSpeedParam = "Unassigned";
    public Trait? walkingTrait = Traits.Walking;
    public SoundId? footstepsSoundId;
    public AnimatorStateId? walkStateId;
    public AnimatorStateId? runStateId;

    /// <summary>When a foot comes down in each round of walking, from 0 to 1.</summary>
    public List<float> walkSoundNormalizedTimes = [];
    public List<float> runSoundNormalizedTimes = [];

    protected override void Register(IActor actor, SimpleNewWalkBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class SimpleNewWalkBehaviour(IActor actor, SimpleNewWalkBehaviourSo settings)
    : WalkWatch<SimpleNewWalkBehaviourSo>(actor, settings, settings.walkingTrait, settings.walkSpeedParam)
{
    private ISoundComponent sounds = null!;

    protected internal override void Begin()
    {
        sounds = Need<ISoundComponent>();
        base.Begin();
    }

    protected override void OnActive(CompositeDisposable work)
    {
        // The base puts the actor's Legs to rest, if it has any, so that only one of them drives
        // the walk animation.
        base.OnActive(work);
        WalkFacing.Follow(Need<IAnchoringComponent>(), Ground, work);
        Observable<AnimationDataVo> reports = Need<IAnimatorComponent>().AnimationEmittedStream;
        // Walking and running each have their own state and times, but share the reports and the
        // sound.
        reports.Subscribe(new LoopMoments(Settings.walkStateId, Settings.walkSoundNormalizedTimes, Tread).Hear).AddTo(work);
        reports.Subscribe(new LoopMoments(Settings.runStateId, Settings.runSoundNormalizedTimes, Tread).Hear).AddTo(work);
    }

    private void Tread() => sounds.PlayOwn(Settings.footstepsSoundId);
}
