/*
 * Plays an animation on an actor and, as reports of its progress arrive, carries out the mappings
 * that are due: sounds, particles, traits and a facial expression. The asset builds the behaviour
 * for an actor and registers that one object under two interfaces. Both ways of activating draw on
 * the same stream of moments, one passing on the emission events and the other only the end. A
 * watcher compares each report with every mapping, performs the effects and then tells its
 * listener.
 */
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Plays one animation, and lets things happen at its moments. Its caller can wait for them.</summary>
public class EphemeralAnimationDrivenBehaviourSo : BehaviourSo
{
    public AnimationTriggerVo animationTrigger = new();
    public List<AnimationToBehaviourEmissionMapping> behaviourEmissionMappings = [];

    public sealed override void AddActorBehaviour(IActor actor, Container diContainer)
    {
        // The animation is settled here, so each run of this behaviour plays the same one, even
        // when a strategy picked it at random.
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

    /// <summary>
    /// Falls back to the fixed trigger when no strategy is set or when it returns null, as the
    /// random one does for an empty list.
    /// </summary>
    protected override AnimationTriggerVo AnimationFor() => animationStrategy?.GetAnimation() ?? animationTrigger;
}

public sealed class EphemeralAnimationDrivenBehaviour(IActor actor, EphemeralAnimationDrivenBehaviourSo settings, AnimationTriggerVo animation)
    : RunningBehaviour<EphemeralAnimationDrivenBehaviourSo>(actor, settings), IEmittingBehaviour, IPlayOnceBehaviour
{
    /// <summary>Emits each moment when all that belongs to it has been done.</summary>
    private Observable<AnimationToBehaviourEmissionMapping> Moments => field ??= Run(_ => Cold.Create<AnimationToBehaviourEmissionMapping>(observer =>
        Need<IAnimatorComponent>().TriggerAnimation(animation).Subscribe(new Watcher(this, observer))));

    private Observable<BehaviourEmission> Emissions =>
        field ??= Moments.Where(static moment => moment.emitEvent != null).Select(static moment => moment.emitEvent!);

    /// <summary>
    /// A value comes only from a mapping whose phase counts as over; without one in the list, a
    /// caller that waits for the end gets no value.
    /// </summary>
    private Observable<Unit> End => field ??= Moments.Where(static moment => moment.animationPhase.IsOver()).AsUnitObservable();

    public Observable<BehaviourEmission> Activate() => Emissions;

    Observable<Unit> IPlayOnceBehaviour.Activate() => End;

    private void Act(AnimationToBehaviourEmissionMapping moment)
    {
        // Who is taken away in the middle of it ends early, too.
        if (!Actor.Exists())
        {
            // Only the effects are skipped: the watcher still passes the moment on, so those who
            // wait for the end hear of it.
            return;
        }

        PlaySoundIds(moment.playSounds);
        PlaySoundGroups(moment.playSoundGroups);
        SpawnParticles(moment.spawnParticles);
        HandleTraits(moment.addTraits, moment.removeTraits);
        PlayFacialExpression(moment);
    }

    private void PlaySoundIds(List<SoundId> sounds)
    {
        foreach (SoundId sound in sounds)
        {
            Need<ISoundComponent>().PlayOwn(sound);
        }
    }

    private void PlaySoundGroups(List<string> groups)
    {
        foreach (string group in groups)
        {
            Need<ISoundComponent>().PlaySoundGroup(group, null, follow: true);
        }
    }

    private void SpawnParticles(List<ParticleAnchorMapping> particles)
    {
        foreach (ParticleAnchorMapping burst in particles)
        {
            burst.Spawn(Need<IAnchoringComponent>());
        }
    }

    private void HandleTraits(List<Trait> add, List<Trait> remove)
    {
        Actor.AddTraits(add);
        Actor.RemoveTraits(remove);
    }

    private void PlayFacialExpression(AnimationToBehaviourEmissionMapping moment)
    {
        if (moment.PlayFacialExpressionSequence is { } face)
        {
            // A character without this component skips the expression, while sounds and particles
            // ask for theirs through Need.
            Actor.GetActorComponent<IFacialExpressionsComponent>()?.StartExpressionSequence(face);
        }
    }

    /// <summary>Waits for the moments of one run.</summary>
    private sealed class Watcher(EphemeralAnimationDrivenBehaviour behaviour, Observer<AnimationToBehaviourEmissionMapping> observer)
        : Relay<AnimationDataVo, AnimationToBehaviourEmissionMapping>(observer)
    {
        private readonly List<AnimationToBehaviourEmissionMapping> moments = behaviour.Settings.behaviourEmissionMappings;
        /// <summary>
        /// Built anew for each watcher and in the same order as moments, so one index fits both
        /// lists.
        /// </summary>
        private readonly List<BehaviourEmissionValidator> validators =
            behaviour.Settings.behaviourEmissionMappings.ConvertAll(static moment => moment.NewValidator());

        protected override void OnNextCore(AnimationDataVo report)
        {
            // One report can set off several moments, in list order. If mappings 0 and 2 of three
            // are due, 0 is done and announced, then 2.
            for (int i = 0; i < validators.Count; i++)
            {
                if (validators[i].CanExecute(report.AnimationPhase, report.NormalizedTime))
                {
                    behaviour.Act(moments[i]);
                    Listener.OnNext(moments[i]);
                }
            }
        }
    }
}
