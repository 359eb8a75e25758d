/*
 * Brings heroes to a prop that has landed and keeps them there until it is lost. OnPropLanded
 * builds one signal for that loss, which both stops new heroes from coming and frees those who
 * came. Gather borrows a hero, gives him the next place and sends him to the prop; StandBeside
 * then starts his behaviours. Whatever is started for a hero hangs on his Stay, so freeing it ends
 * everything together.
 */
using R3;

namespace Bravonauts.Places.Park;

/// <summary>Heroes stand around something that has come down, until somebody takes it. The source beside it says who comes.</summary>
public sealed class HeroesGatherAroundCacklorPropActivity : Activity
{
    private const int Spots = 3;
    private const float FromProp = 1.2f;
    private const float GraceSeconds = 0.2f;
    private const int FramesToSettle = 2;

    private static readonly IActorBehaviourQuery BackToBase = ActorBehaviourQuery.Empty.AddTag(StandardBehaviourTags.BackToBase, mustHave: true);
    private static readonly IActorBehaviourQuery StandAround = ActorBehaviourQuery.Empty.AddTag(StandardBehaviourTags.StandAround, mustHave: true);

    public SimpleBehavioursActivactor simpleBehaviours = new();

    /// <summary>What lies there and belongs to nobody has it.</summary>
    public Trait idlePropTrait = Traits.Idle;

    private int positionIterator;

    protected override PropMoves AllowedPropMoves => PropMoves.All;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override bool MayTakeUp(IActor actor, IHoldActorBehaviour? holdBehaviour) => true;

    /// <summary>Who is given something leaves first.</summary>
    public override bool CanActorHoldProp(IActor actor, IProp prop, ISnapPeg snapPeg, bool isManual)
    {
        Free(actor);
        return true;
    }

    public void OnPropLanded(IActor prop)
    {
        // The trait is read only after two frames, so that a prop not yet idle on landing doesn't
        // count as taken. Destruction counts at once.
        Observable<Unit> lost = After.Frames(FramesToSettle).SelectMany(_ => prop.GetTrait(idlePropTrait))
            .Where(static isIdle => !isIdle).AsUnitObservable()
            .Merge(prop.OnDestroyed.AsUnitObservable()).Take(1);

        // Nobody comes for what is gone.
        Get<IActorSource>()!.Actors.Until(lost).Subscribe(hero => Gather(hero, prop, lost)).AddTo(this);
    }

    private void Gather(IActor hero, IActor prop, Observable<Unit> lost)
    {
        // A hero who can't be borrowed uses up no place.
        if (Borrow(hero) is not { } stay)
        {
            return;
        }

        stay.Activate(simpleBehaviours);
        lost.Subscribe(_ => stay.Free()).AddTo(stay);
        Vector3 middle = prop.Place();
        // Quarter turns round the prop: the first hero stands at -X, the second a quarter further,
        // the third at +X, each 1.2 units away. A fourth gets the first place again. The count
        // runs on from one prop to the next.
        Vector3 spot = middle + Vector3.Transform(-Vector3.UnitX, Rotations.About(Vector3.UnitY, positionIterator * 90)) * FromProp;
        positionIterator = (positionIterator + 1) % Spots;
        Can.GoTo.Arrive(hero, middle, 0).Where(static hasArrived => hasArrived).Subscribe(_ => StandBeside(stay, prop, spot)).AddTo(stay);
    }

    private void StandBeside(Stay stay, IActor prop, Vector3 spot)
    {
        IActor hero = stay.Actor;
        if (BackToBase.Run<ITargetedBehaviour<(Vector3, Vector3, float), bool>>(hero).Behaviour is { } home)
        {
            // Stop is handed to the stay before the behaviour starts, so freeing the hero ends it.
            // Either behaviour may be missing without holding up the other.
            stay.Undo(home.Stop);
            home.Activate((spot, prop.Place() - spot, GraceSeconds));
        }

        if (StandAround.Run<ITargetedBehaviour<List<Observable<Vector3>>, bool>>(hero).Behaviour is { } idle)
        {
            stay.Undo(idle.Stop);
            // The list is made once, when this hero arrives: heroes borrowed later are not added
            // to what he watches.
            idle.Activate([.. CastingService.GetActorsOwnedByActivity(this).Where(other => other != hero)
                .Select(static other => Watch(other, "drag")), Watch(prop, "base")]);
        }
    }

    private static Observable<Vector3> Watch(IActor actor, string anchor) => actor.GetActorComponent<IAnchoringComponent>()!.GetPostionStream(anchor);
}
