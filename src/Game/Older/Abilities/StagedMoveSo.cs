using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Plays one move and tells how far it has come: for eating, drinking, throwing, lifting and conjuring.
/// For a move that has moments with names take <see cref="EphemeralAnimationDrivenBehaviourSo"/>.
/// </summary>
public sealed class StagedMoveSo : BehaviourSo<StagedMove, StagedMoveSo>
{
    public AnimationTriggerVo animTrigger = new();

    /// <summary>When it counts, from 0 to 1: the hand lets go, a bite is taken.</summary>
    public List<float> normalizedTimes = [];

    /// <summary>The actor carries it meanwhile. Whoever takes it away ends the move.</summary>
    public Trait? trait;

    /// <summary>Every other time, at the end.</summary>
    public SoundId? reactionSoundId;

    protected override void Register(IActor actor, StagedMove behaviour)
    {
        actor.AddBehaviour<IStagedBehaviour>(behaviour);
        actor.AddBehaviour<IStagedWorkBehaviour>(behaviour);
    }
}

public sealed class StagedMove(IActor actor, StagedMoveSo settings) : RunningBehaviour<StagedMoveSo>(actor, settings), IStagedBehaviour, IStagedWorkBehaviour
{
    private const float ChanceOfReaction = 0.5f;

    Observable<AnimationEmission> IStagedBehaviour.Activate() => Play().Select(static isOver => isOver ? AnimationEmission.AnimationEnded : AnimationEmission.MidAnimation);

    Observable<AnimationEmitterStage> IStagedWorkBehaviour.Activate() => Cold.Defer(() =>
    {
        bool hasWorked = false;
        return Play().Select(isOver =>
        {
            hasWorked |= !isOver;
            return !isOver ? AnimationEmitterStage.MidAnimation : hasWorked ? AnimationEmitterStage.FinalEmission : AnimationEmitterStage.EndedEarly;
        });
    });

    /// <summary>False at each moment that counts, and true at the end.</summary>
    private Observable<bool> Play() => Run(cleanUp => Cold.Create<bool>(observer =>
    {
        Actor.Mark(Settings.trait, cleanUp);
        Observable<AnimationDataVo> move = Need<IAnimatorComponent>().TriggerAnimation(Settings.animTrigger);
        foreach (float moment in Settings.normalizedTimes)
        {
            move = move.DoAt(moment, () => observer.OnNext(false));
        }

        Observable<Unit> isUnwanted = Settings.trait == null ? Observable.Never<Unit>() : Actor.GetTrait(Settings.trait).Where(static hasIt => !hasIt).AsUnitObservable();
        return move.WhenOver().Merge(isUnwanted).Take(1).Subscribe(_ =>
        {
            if (Rng.Range(0f, 1f) < ChanceOfReaction)
            {
                Actor.GetActorComponent<ISoundComponent>()?.PlayOwn(Settings.reactionSoundId);
            }

            observer.OnNext(true);
            observer.OnCompleted();
        });
    }));
}
