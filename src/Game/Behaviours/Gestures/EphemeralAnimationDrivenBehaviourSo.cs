using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Plays one animation, and lets things happen at its moments. Its caller can wait for them.</summary>
public class EphemeralAnimationDrivenBehaviourSo : BehaviourSo
{
    public AnimationTriggerVo animationTrigger = new();
    public List<AnimationToBehaviourEmissionMapping> behaviourEmissionMappings = [];

    public sealed override void AddActorBehaviour(IActor actor, Container diContainer)
    {
        var behaviour = new EphemeralAnimationDrivenBehaviour(actor, this, AnimationFor());
        actor.AddBehaviour<IEmittingBehaviour>(behaviour);
        actor.AddBehaviour<IPlayOnceBehaviour>(behaviour);
    }

    /// <summary>Asked once for each actor.</summary>
    protected virtual AnimationTriggerVo AnimationFor() => animationTrigger;
}

/// <summary>The same with an animation that is chosen for each actor.</summary>
public sealed class EphemeralAnimationStrategyDrivenBehaviourSo : EphemeralAnimationDrivenBehaviourSo
{
    public GetAnimationStrategyBaseSo? animationStrategy;

    protected override AnimationTriggerVo AnimationFor() => animationStrategy?.GetAnimation() ?? animationTrigger;
}

public sealed class EphemeralAnimationDrivenBehaviour(IActor actor, EphemeralAnimationDrivenBehaviourSo settings, AnimationTriggerVo animation)
    : RunningBehaviour<EphemeralAnimationDrivenBehaviourSo>(actor, settings), IEmittingBehaviour, IPlayOnceBehaviour
{
    public Observable<BehaviourEmission> Activate() => Play().Where(static moment => moment.emitEvent != null).Select(static moment => moment.emitEvent!);

    Observable<Unit> IPlayOnceBehaviour.Activate() => Play()
        .Where(static moment => moment.animationPhase.IsOver())
        .AsUnitObservable();

    /// <summary>Emits each moment when all that belongs to it has been done.</summary>
    private Observable<AnimationToBehaviourEmissionMapping> Play() => Run(_ => Cold.Create<AnimationToBehaviourEmissionMapping>(observer =>
    {
        BehaviourEmissionValidator[] validators = [.. Settings.behaviourEmissionMappings.Select(static mapping => mapping.NewValidator())];
        return Need<IAnimatorComponent>().TriggerAnimation(animation).Subscribe(report =>
        {
            for (int i = 0; i < validators.Length; i++)
            {
                if (validators[i].CanExecute(report.AnimationPhase, report.NormalizedTime))
                {
                    AnimationToBehaviourEmissionMapping moment = Settings.behaviourEmissionMappings[i];
                    Act(moment);
                    observer.OnNext(moment);
                }
            }
        }, observer.OnCompleted);
    }));

    private void Act(AnimationToBehaviourEmissionMapping moment)
    {
        // Who is taken away in the middle of it ends early, too.
        if (!Actor.Exists())
        {
            return;
        }

        if (moment.playSounds.Count + moment.playSoundGroups.Count > 0)
        {
            ISoundComponent sounds = Need<ISoundComponent>();
            moment.playSounds.ForEach(sounds.PlayOwn);
            moment.playSoundGroups.ForEach(group => sounds.PlaySoundGroup(group, null, follow: true));
        }

        moment.spawnParticles.ForEach(particles => particles.Spawn(Need<IAnchoringComponent>()));
        Actor.AddTraits(moment.addTraits);
        Actor.RemoveTraits(moment.removeTraits);
        if (moment.PlayFacialExpressionSequence is { } face)
        {
            Actor.GetActorComponent<IFacialExpressionsComponent>()?.StartExpressionSequence(face);
        }
    }
}
