using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Plays a <see cref="LastingMove"/> and tells how far it has come: for eating, drinking, throwing, lifting and conjuring.
/// For a move that has moments with names take <see cref="EphemeralAnimationDrivenBehaviourSo"/>.
/// </summary>
public sealed class StagedMoveSo : BehaviourSo<StagedMove, StagedMoveSo>
{
    public AnimationTriggerVo animTrigger = new();

    /// <summary>When it counts, from 0 to 1: the hand lets go, a bite is taken.</summary>
    public List<float> normalizedTimes = [];

    /// <summary>The move goes on as long as the actor has it.</summary>
    public Trait? trait;

    /// <summary>Every other time, at the end.</summary>
    public SoundId? reactionSoundId;

    /// <summary>Whether it can also be switched on: then one sees a single round, and nothing is told.</summary>
    public bool isGesture;

    protected override void Register(IActor actor, StagedMove behaviour)
    {
        actor.AddBehaviour<IStagedBehaviour>(behaviour);
        actor.AddBehaviour<IStagedWorkBehaviour>(behaviour);
        if (isGesture)
        {
            actor.AddBehaviour<ISimpleBehaviour>(behaviour);
        }
    }
}

public sealed class StagedMove(IActor actor, StagedMoveSo settings) : RunningBehaviour<StagedMoveSo>(actor, settings), IStagedBehaviour,
IStagedWorkBehaviour, ISimpleBehaviour
{
    private const float ChanceOfReaction = 0.5f;

    /// <summary>A gesture is over by itself.</summary>
    ReadOnlyObservableValue<bool> ISimpleBehaviour.IsActive { get; } = new ObservableValue<bool>();

    bool ISimpleBehaviour.Activate()
    {
        Need<IAnimatorComponent>().TriggerAnimation(Settings.animTrigger).WhenOver().Until(Actor.OnDestroyed).Subscribe();
        return true;
    }

    Observable<AnimationEmission> IStagedBehaviour.Activate() =>
        Play().Select(static isOver => isOver ? AnimationEmission.AnimationEnded : AnimationEmission.MidAnimation);

    Observable<AnimationEmitterStage> IStagedWorkBehaviour.Activate() => Cold.Defer(() =>
    {
        bool hasWorked = false;
        return Play().Select(isOver =>
        {
            hasWorked |= !isOver;
            return !isOver ? AnimationEmitterStage.MidAnimation : hasWorked ? AnimationEmitterStage.FinalEmission : AnimationEmitterStage.EndedEarly;
        });
    });

    private Observable<bool> Play() => Run(cleanUp =>
    {
        cleanUp.Add(Disposable.Create(React));
        return LastingMove.Play(Actor, Settings.animTrigger, Settings.normalizedTimes, Settings.trait);
    });

    private void React()
    {
        if (Actor.Exists() && Rng.Range(0f, 1f) < ChanceOfReaction)
        {
            Actor.GetActorComponent<ISoundComponent>()?.PlayOwn(Settings.reactionSoundId);
        }
    }
}
