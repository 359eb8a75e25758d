/*
 * Fires a one-off reaction on the animator and reports when it is over. Begin must have run first,
 * as it fetches the animator and hashes the state names that MayPlay compares with each layer.
 * Activate then sets the trigger, registers EndReaction as clean-up, plays the start sounds and
 * waits until the associated trait is off.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>A wave or another emotion, if the animator has time for it. Who is busy is done at once.</summary>
public sealed class EphemeralAnimationBehaviourSo : BehaviourSo<EphemeralAnimationBehaviour, EphemeralAnimationBehaviourSo>
{
    public string reactionTrigger = "Wave";
    public string stopTrigger = "StopAllEmotions";

    /// <summary>Full names, "Layer.State". All of them must be playing.</summary>
    public List<string> mustBeInStates = [];
    public List<string> blackListOfStates = [];

    /// <summary>The actor carries it during the reaction.</summary>
    public Trait? associatedTrait;

    /// <summary>Those for the start are played.</summary>
    public List<SoundEvent> soundEvents = [];

    protected override void Register(IActor actor, EphemeralAnimationBehaviour behaviour) => actor.AddBehaviour<IPlayOnceBehaviour>(behaviour);
}

public sealed class EphemeralAnimationBehaviour(IActor actor, EphemeralAnimationBehaviourSo settings)
    : RunningBehaviour<EphemeralAnimationBehaviourSo>(actor, settings), IPlayOnceBehaviour
{
    private Animator animator = null!;
    private HashSet<int> neededStates = [];
    private HashSet<int> forbiddenStates = [];

    /// <summary>Whether the animator has time for it.</summary>
    internal bool MayPlay => StatesAmong(forbiddenStates) == 0 && StatesAmong(neededStates) == neededStates.Count;

    public Observable<Unit> Activate() => Run(cleanUp =>
    {
        // Leaves before any trigger is set or clean-up registered, so a refused reaction doesn't
        // send the stop trigger into whatever is playing.
        if (!MayPlay)
        {
            return Observable.Return(Unit.Default);
        }

        // A trigger stays set until a transition uses it, so one left over from an earlier
        // EndReaction could cut this reaction short.
        animator.ResetTrigger(Settings.stopTrigger);
        animator.SetTrigger(Settings.reactionTrigger);
        cleanUp.Add(Disposable.Create(EndReaction));
        PlayStartSounds();
        // The trait is looked at only after this wait, since one not yet set would read as false
        // and end the reaction at once. Without an associated trait, the reaction counts as over
        // right after the wait.
        return After.Frames()
            .SelectMany(_ => Settings.associatedTrait is { } trait ? Actor.GetTrait(trait) : Observable.Return(false))
            .Where(static isReacting => !isReacting)
            .Take(1)
            .AsUnitObservable();
    });

    protected internal override void Begin()
    {
        animator = Need<IAnimatorComponent>().Animator;
        // A set drops names listed twice, which matters because MayPlay compares its size with the
        // number of matching layers.
        neededStates = [.. Settings.mustBeInStates.Select(AnimatorName.HashOf)];
        forbiddenStates = [.. Settings.blackListOfStates.Select(AnimatorName.HashOf)];
    }

    /// <summary>On how many layers one of the states plays or comes next.</summary>
    private int StatesAmong(HashSet<int> states)
    {
        // Counts layers, not states: two needed states match only if they are found on two
        // different layers. An empty set gives 0, so an empty list demands or forbids nothing. A
        // forbidden state blocks as soon as a transition leads to it.
        int count = 0;
        for (int layer = 0; layer < animator.LayerCount && states.Count > 0; layer++)
        {
            bool isAmong = states.Contains(animator.CurrentState(layer).FullPathHash)
                || (animator.NextState(layer) is { } next && states.Contains(next.FullPathHash));
            count += isAmong ? 1 : 0;
        }

        return count;
    }

    private void PlayStartSounds()
    {
        foreach (SoundEvent sound in Settings.soundEvents)
        {
            if (sound.EventTiming.eventTimingType == EventTiming.EventTimingType.OnStart)
            {
                Need<ISoundComponent>().PlayOwn(sound.SoundId);
            }
        }
    }

    private void EndReaction()
    {
        // The clean-up can run when the animator is already gone.
        if (animator.Exists())
        {
            // Takes back a start trigger that no transition has used yet, or the reaction could
            // still begin after its end.
            animator.ResetTrigger(Settings.reactionTrigger);
            animator.SetTrigger(Settings.stopTrigger);
        }
    }
}
