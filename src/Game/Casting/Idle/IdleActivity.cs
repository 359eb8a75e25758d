using R3;

namespace Bravonauts.Casting;

/// <summary>
/// Takes every actor that nobody else owns: lets it settle, turns it to the child, and lets it get bored.
/// It gives an actor up to whoever asks.
/// </summary>
public sealed class IdleActivity : Activity, IBaseLayerActivity, IComposableActivity
{
    private static readonly IActorBehaviourQuery TurnTo = ActorBehaviourQuery.Empty.AddTag(StandardBehaviourTags.TurnTo, mustHave: true);

    public SimpleBehavioursActivactor simpleBehaviours = new();

    /// <summary>Seconds without use before an actor is bored.</summary>
    public RandomValueDefinition boredDelay = new();
    public Trait? idleTrait = Traits.Idle;
    public Trait? boredTrait = Traits.Bored;

    /// <summary>An actor with one of these is not turned toward the camera.</summary>
    public List<Trait> blockFaceCameraTraits = [];
    public bool allowNonEphemeralSuggestions;

    private readonly Subject<IActor> released = new();
    private readonly Subject<IActor> gainedOwnership = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    public Observable<IActor> Actors => gainedOwnership;

    public Observable<IActor> LostActor => released;

    public void HandleOrphanedActor(IActor actor)
    {
        gainedOwnership.OnNext(actor);

        // All that waits for this actor ends with its stay. It may be over already: whoever hears of the actor can take it at once.
        Stay stay = CastingService.BeginStay(actor, this);
        stay.Ended.Subscribe(released.OnNext);
        PersistentBehaviours.KeepOnly(actor, this, persistentBehavioursHelper);
        Every.FrameEnd.Take(1).Subscribe(_ => Settle(stay)).AddTo(stay);
        FollowBoredom(stay);
    }

    public override bool SuggestBehaviour(IActor actor, INonEphemeralBehaviourSuggestion behaviour, bool activate)
    {
        if (allowNonEphemeralSuggestions)
        {
            behaviour.Accept(activate);
        }

        return allowNonEphemeralSuggestions;
    }

    protected override PropMoves AllowedPropMoves => PropMoves.All;

    protected override bool MayTakeUp(IActor actor, IHoldActorBehaviour? holdBehaviour) => true;

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    private void Settle(Stay stay)
    {
        IActor actor = stay.Actor;
        stay.Mark(idleTrait);
        stay.Activate(simpleBehaviours);
        if (stay.IsOver || actor.GetActorComponent<IAnchoringComponent>() is not { } anchoring)
        {
            return;
        }

        bool mayFaceCamera = !actor.HasAny(blockFaceCameraTraits);
        anchoring.IsGrounded().Where(isGrounded => isGrounded).Take(1).Subscribe(_ =>
        {
            actor.SwitchWalkingOn();
            if (mayFaceCamera)
            {
                FaceCamera(stay);
            }
        }).AddTo(stay);
    }

    private void FaceCamera(Stay stay) =>
        TurnTo.Run<IMoveToBehaviour>(stay.Actor).Behaviour?.Activate(mainCamera.Transform.Position).Subscribe().AddTo(stay);

    /// <summary>Whom the child hasn't used at all is bored sooner: of two delays the shorter one counts.</summary>
    private void FollowBoredom(Stay stay)
    {
        IActor actor = stay.Actor;
        stay.Undo(() => actor.Set(boredTrait, false));
        actorActivityTracker.LastActiveActorStream()
            .Where(active => active == actor)
            .Do(_ => actor.Set(boredTrait, false))
            .Select(_ => boredDelay.GetRandomValue())
            .StartWith(MathF.Min(boredDelay.GetRandomValue(), boredDelay.GetRandomValue()))
            .Select(seconds => After.Seconds(seconds)).Switch()
            .Subscribe(_ => actor.Set(boredTrait, true)).AddTo(stay);
    }
}
