using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using Bravonauts.Sounds;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Music;

/// <summary>
/// A musician's place with the instruments that belong there. Whoever stands on it takes them and plays, the right one better than
/// others. The child drags somebody onto it or taps the instrument; a further tap sends the musician away.
/// </summary>
public sealed class InstrumentActivity : PodiumActivity, IMusicTrackTrigger
{
    private const float ArrivalRadius = 1;

    /// <summary>The scene asks the child to play.</summary>
    public SceneEvent? invitationToPlaySceneEvent;

    /// <summary>Of all who make music.</summary>
    public Trait playingTrait = Traits.Musician;

    /// <summary>Says how one plays this instrument.</summary>
    [Required] public Trait? instrumentTrait;

    /// <summary>Who has it can really play this.</summary>
    [Required] public Trait? correctPlayerTrait;
    public Trait humanoidTrait = Traits.Humanoid;
    public List<InstrumentToHold> instrumentsToHold = [];

    /// <summary>Carries the <see cref="ITouchInputComponent"/> of the instrument.</summary>
    [Required] public SceneObject? touchInputObject;
    public BehaviourDescriptor goToBehaviour = Can.GoTo;
    public BehaviourDescriptor turnToBehaviour = Can.TurnTo;
    public BehaviourDescriptor jumpToBehaviour = Can.JumpTo;
    public SimpleBehavioursActivactor walkBehaviour = new();

    /// <summary>From here one jumps onto the place, and back when one leaves.</summary>
    [Required] public Transform? approachPoint;

    /// <summary>Carries the <see cref="IActorFilter"/> of those whom a tap can call.</summary>
    [Required] public SceneObject? traitBasedActorFilter;

    private readonly ObservableValue<TriggerState> triggerState = new(TriggerState.Inactive);

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    private IActorFilter actorFilter = null!;

    public ReadOnlyObservableValue<TriggerState> State => triggerState;

    /// <summary>One plays with empty hands.</summary>
    protected override PersistentBehavioursHelper? Keeps => null;

    /// <summary>The instruments stay, and a finger has to pull the musician off.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        actor.Has(humanoidTrait) && !CastingService.GetActivityTraits(asker).HasAny([draggedTrait, Traits.DragActivity]);

    protected override bool MayBeDragged(IActor actor) => actor.Has(humanoidTrait);

    protected override bool MayBeCalled(IActor actor) => actorFilter.IsAllowed(actor);

    protected override void Call(List<IActor> candidates)
    {
        if (candidates.Count > 0)
        {
            TryCall(candidates[0]);
        }
    }

    protected override Observable<Unit> Come(Stay way)
    {
        way.Activate(walkBehaviour);
        return goToBehaviour.GoTo(way.Actor, approachPoint!.Position, ArrivalRadius)
            .SelectMany(_ => jumpToBehaviour.MoveTo(way.Actor, snapPeg!.ApproachPosition()));
    }

    /// <summary>Plays until he has hopped off.</summary>
    protected override Observable<Unit> Leave(Stay way) =>
        turnToBehaviour.Turn(way.Actor, approachPoint!.Position).SelectMany(_ => jumpToBehaviour.MoveTo(way.Actor, approachPoint.Position));

    protected override void Perform(Stay stay)
    {
        IActor musician = stay.Actor;
        musician.Clicks().Subscribe(_ => Answer()).AddTo(stay);
        foreach (InstrumentToHold instrument in instrumentsToHold)
        {
            stay.Undo(() => instrument.TakeFrom(musician, this));
            instrument.GiveTo(musician, this);
        }

        stay.Mark(playingTrait);
        stay.Mark(instrumentTrait);
        stay.Undo(() => triggerState.Value = TriggerState.Inactive);
        triggerState.Value = musician.Has(correctPlayerTrait) ? TriggerState.Correct : TriggerState.Incorrect;
    }

    protected override void OnWake() => actorFilter = traitBasedActorFilter!.Get<IActorFilter>()!;

    protected override void OnStart()
    {
        base.OnStart();
        foreach (InstrumentToHold instrument in instrumentsToHold)
        {
            TakeIn(instrument.propActor!);
            instrument.PutBack();
        }

        touchInputObject!.Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => Answer()).AddTo(this);
        sceneEvents.When(invitationToPlaySceneEvent).Subscribe(_ => Invite()).AddTo(this);
    }

    private void Invite()
    {
        if (MainCamera.Sees(snapPeg!.ApproachPosition()) && !CastingService.AllActors.Any(actor => actor.Has(playingTrait)))
        {
            audioService.PlayPrompt((instrumentsToHold.FirstOrDefault()?.propObject ?? touchInputObject!).Transform);
            instrumentsToHold.ForEach(static instrument => instrument.Shake());
        }
    }
}
