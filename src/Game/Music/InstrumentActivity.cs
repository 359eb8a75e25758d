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
public sealed class InstrumentActivity : Activity, IMusicTrackTrigger
{
    private const float ArrivalRadius = 1;
    private const string PromptEvent = "byo_ui_brick_prompt";

    /// <summary>The scene asks the child to play.</summary>
    public SceneEvent? invitationToPlaySceneEvent;
    [Required] public MonoSnapPeg? snapPeg;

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
    public Trait draggedTrait = Traits.Dragged;
    public Trait heroTrait = Traits.Hero;
    public Snapping snapping = Snapping.WhenMeant;

    private readonly ObservableValue<TriggerState> triggerState = new(TriggerState.Inactive);
    private readonly Subject<IActor> announced = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly float zPlane;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    private IActorFilter actorFilter = null!;

    /// <summary>Somebody comes or goes, and needs no further tap.</summary>
    private Stay? way;

    /// <summary>The musician's time with the instruments.</summary>
    private Stay? performance;

    public ReadOnlyObservableValue<TriggerState> State => triggerState;

    /// <summary>One plays with empty hands.</summary>
    protected override PersistentBehavioursHelper? Keeps => null;

    private IActor? Musician => snapPeg!.PeggedActors.Value;

    /// <summary>The instruments stay, and a finger has to pull the musician off.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        actor.Has(humanoidTrait) && (actor != Musician || !CastingService.GetActivityTraits(asker).HasAny([draggedTrait, Traits.DragActivity]));

    protected override void OnWake() => actorFilter = traitBasedActorFilter!.Get<IActorFilter>()!;

    protected override void OnStart()
    {
        foreach (InstrumentToHold instrument in instrumentsToHold)
        {
            TakeIn(instrument.propActor!);
            instrument.PutBack();
        }

        touchInputObject!.Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => Answer()).AddTo(this);
        CastingService.ActorsStream().Where(actor => actor.Has(humanoidTrait)).Subscribe(WatchDrags).AddTo(this);
        new DraggedActorToBeUnpegged(announced, [snapPeg!], zPlane, mainCamera, snapping).Pulls.Subscribe(pull => PullOff(pull.Actor, pull.Pointer)).AddTo(this);
        sceneEvents.OneShotEvents.Where(told => told == invitationToPlaySceneEvent).Subscribe(_ => Invite()).AddTo(this);
    }

    private void Answer()
    {
        if (way is { IsOver: false })
        {
            return;
        }

        if (Musician is { } musician)
        {
            Leave(musician);
        }
        else
        {
            _ = CastingService.AllActors.Where(actor => !Has(actor) && actorFilter.IsAllowed(actor))
                .ForErrand(actorActivityTracker.LastActiveActor(), heroTrait, approachPoint!.Position)
                .Any(TryCall);
        }
    }

    private bool TryCall(IActor actor)
    {
        if (Borrow(actor) is not { } stay)
        {
            return false;
        }

        // Whom the child puts there meanwhile has the place.
        snapPeg!.PeggedActors.Where(other => other != null && other != actor).Take(1).Subscribe(_ => stay.Free()).AddTo(stay);
        Stay walk = CastingService.BeginStay(actor, this);
        way = walk;
        walk.Activate(walkBehaviour);
        goToBehaviour.GoTo(actor, approachPoint!.Position, ArrivalRadius)
            .SelectMany(_ => jumpToBehaviour.MoveTo(actor, snapPeg.ApproachPosition()))
            .Subscribe(_ =>
            {
                walk.Dispose();
                Play(stay);
            }).AddTo(walk);
        return true;
    }

    private void WatchDrags(IActor actor) => actor.PegsMeant([snapPeg!], snapping, draggedTrait, mainCamera, zPlane).Subscribe(_ =>
    {
        if (Borrow(actor) is { } stay)
        {
            Play(stay);
        }
    }).AddTo(this);

    private void Play(Stay stay)
    {
        IActor musician = stay.Actor;
        if (!snapPeg!.PegActor(musician, "base", matchRotation: true))
        {
            stay.Free();
            return;
        }

        performance = stay;
        stay.Undo(snapPeg.UnpegActor);
        foreach (InstrumentToHold instrument in instrumentsToHold)
        {
            stay.Undo(() => instrument.TakeFrom(musician, this));
            instrument.GiveTo(musician, this);
        }

        stay.Mark(playingTrait);
        stay.Mark(instrumentTrait);
        stay.Undo(() => triggerState.Value = TriggerState.Inactive);
        triggerState.Value = musician.Has(correctPlayerTrait) ? TriggerState.Correct : TriggerState.Incorrect;
        musician.Clicks().Subscribe(_ => Answer()).AddTo(stay);
        announced.OnNext(musician);
    }

    /// <summary>Puts the instruments down and hops off.</summary>
    private void Leave(IActor musician)
    {
        performance!.Dispose();
        Stay stay = CastingService.BeginStay(musician, this);
        way = stay;
        stay.FreeAfter(turnToBehaviour.MoveTo(musician, approachPoint!.Position).SelectMany(_ => jumpToBehaviour.MoveTo(musician, approachPoint.Position)));
    }

    private void PullOff(IActor actor, PointerData pointer)
    {
        if (Has(actor))
        {
            snapPeg!.UnpegActor();
            mainCamera.DropOff(pointer, zPlane, actor.GetActorComponent<IAnchoringComponent>()!, "base");
            Free(actor);
        }
    }

    private void Invite()
    {
        if (Utils.CheckInsideScreen(mainCamera, snapPeg!.ApproachPosition()) && !CastingService.AllActors.Any(actor => actor.Has(playingTrait)))
        {
            audioService.TriggerCustomEvent(PromptEvent, Transform);
            instrumentsToHold.ForEach(static instrument => instrument.Shake());
        }
    }
}
