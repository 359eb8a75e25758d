using Bravonauts.Casting;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>
/// Takes whoever is suggested for one of the pegs beside it and keeps him until he is pulled off or needed urgently.
/// So people stand on bricks.
/// </summary>
public sealed class PegBasedAcivity : Activity, IComposableActivity
{
    private const float SecondsBetweenGreetings = 1;

    /// <summary>Switched on for those who are here.</summary>
    public SimpleBehavioursActivactor simpleBehaviours = new();

    /// <summary>Pegs of these kinds hold no things.</summary>
    public List<PegType> blockPegs = [];

    private readonly Subject<IActor> gainedOwnership = new();
    private readonly Subject<IActor> released = new();

    private SnapPegCollection snapPegCollection = null!;
    private IActorFilter? actorFilter;

    public Observable<IActor> Actors => gainedOwnership;

    public Observable<IActor> LostActor => released;

    public override bool CanActorHoldProp(IActor actor, IProp prop, ISnapPeg snapPeg, bool isManual) => MayHoldThings(snapPeg);

    public override bool CanNonActorHoldProp(IProp prop, ISnapPeg snapPeg, bool isManual) => MayHoldThings(snapPeg);

    protected override PropMoves AllowedPropMoves => PropMoves.All;

    protected override bool MayTakeUp(IActor actor, IHoldActorBehaviour? holdBehaviour) => true;

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => urgency == UrgencyLevel.High;

    protected override void OnWake()
    {
        snapPegCollection = Get<SnapPegCollection>()!;
        actorFilter = Get<IActorFilter>();
    }

    protected override void OnStart() => Get<SnapPegActivityHelper>()!.PegEvents
        .Where(pegging => actorFilter?.IsAllowed(pegging.Actor) != false)
        .Subscribe(Take)
        .AddTo(this);

    private static Observable<Unit> Greet(IActor actor)
    {
        actor.GetActorComponent<ISoundComponent>()?.PlaySound(SoundIds.Hey, null);
        return Can.Wave.Play(actor).AsUnitObservable();
    }

    private bool MayHoldThings(ISnapPeg peg) => peg.GetPegType is not { } type || !blockPegs.Contains(type);

    private void Take(IPeggingEvent pegging)
    {
        if (Borrow(pegging.Actor) is not { } stay)
        {
            return;
        }

        IActor actor = stay.Actor;
        stay.Undo(() => released.OnNext(actor));
        stay.Undo(() => snapPegCollection.snapPegs.Find(peg => peg.PeggedActors.Value == actor)?.UnpegActor());
        stay.Activate(simpleBehaviours);
        gainedOwnership.OnNext(actor);
        actor.Clicks().ThrottleFirst(SecondsBetweenGreetings).SelectMany(_ => Greet(actor)).Subscribe().AddTo(stay);

        // Pulled off or sent away; or the brick under his feet has gone.
        stay.FreeAfter(pegging.Accept().Where(unpegging => unpegging.Actor == actor).Take(1).Do(static unpegging => unpegging.Accept()));
    }
}
