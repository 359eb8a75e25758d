/*
 * Borrows each crew member whenever his bored trait comes on, marks him as idle and waiting, and
 * lets the endless routine Idle turn him at random intervals. Actors tells who has been taken,
 * LostActor who is gone again. What Take hangs on the stay, the routine and the running turn
 * included, ends together with it.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// Keeps those of the crew alive who have nothing to do: they turn to and fro, and some tap their foot. Whoever wants one gets him.
/// </summary>
public sealed class ReconstructionCrewIdleActivity : Activity, IComposableActivity
{
    public Trait? boredTrait = Traits.Bored;
    public Trait? idleTrait = Traits.Idle;
    public List<MonoActor> crew = [];
    public SimpleBehavioursActivactor simpleBehaviours = new();
    public BehaviourDescriptor turnBehaviour = Can.TurnTo;
    public BehaviourDescriptor impatientBehaviour = Can.Do(Emotions.Impatient1);

    /// <summary>How often a turn is followed by it.</summary>
    public float impatientChance = 0.5f;
    public RandomValueDefinition randomTurnInterval = new() { value = 5, plus = 3, minus = 2 };

    private readonly Subject<IActor> gainedOwnership = new();
    private readonly Subject<IActor> lostActor = new();

    public Observable<IActor> Actors => gainedOwnership;

    public Observable<IActor> LostActor => lostActor;

    protected override PropMoves AllowedPropMoves => PropMoves.ActorRelease | PropMoves.NonActorRelease;

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override void OnStart()
    {
        foreach (MonoActor member in crew)
        {
            member.GetTrait(boredTrait!).Where(static isBored => isBored).Subscribe(_ => Take(member)).AddTo(this);
        }
    }

    private void Take(IActor member)
    {
        if (Borrow(member) is not { } stay)
        {
            return;
        }

        // Registered before the marks below, so LostActor can also emit for somebody whom Actors
        // has not announced.
        stay.Undo(() => lostActor.OnNext(member));
        stay.Activate(simpleBehaviours);
        stay.Mark(idleTrait);
        stay.Mark(Traits.Waiting);
        // A mark can make a listener take him at once. Then the stay is over already, and no
        // routine may start for it.
        if (!stay.IsOver)
        {
            Routine idling = StartRoutine(Idle(stay));
            stay.Undo(idling.Stop);
            gainedOwnership.OnNext(member);
        }
    }

    /// <summary>Squares up to the child or away from it, whichever is nearer.</summary>
    private IEnumerator Idle(Stay stay)
    {
        IAnchoringComponent anchoring = stay.Actor.GetActorComponent<IAnchoringComponent>()!;
        SerialDisposable turn = new();
        // Each new turn replaces the one before and cuts off what is left of it; the last one ends
        // with the stay.
        stay.Own(turn);
        while (true)
        {
            yield return Wait.Seconds(randomTurnInterval.GetRandomValue());
            // The aim is one unit before or behind him along Z: a forward Z of 0.3 or 0 gives +Z,
            // one of -0.3 gives -Z.
            Vector3 aim = anchoring.GetPosition("base") + Vector3.UnitZ * (anchoring.GetDirectionForward("base").Z >= 0 ? 1 : -1);
            Observable<Unit> turned = turnBehaviour.Turn(stay.Actor, aim);
            turn.Disposable = (Rng.Value <= impatientChance ? turned.SelectMany(_ => impatientBehaviour.Play(stay.Actor)) : turned).Subscribe();
        }
    }
}
