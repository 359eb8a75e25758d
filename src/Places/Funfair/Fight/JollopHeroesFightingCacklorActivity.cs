using System.Collections;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>
/// Has the heroes as long as the villain is there. A tap on one lets him attack, a tap on the villain anybody who has time. The rest of
/// the time they keep an eye on him, run after him, are frightened by his pumpkins, and cheer.
/// </summary>
public sealed partial class JollopHeroesFightingCacklorActivity : Activity
{
    private const float SecondsBetweenLooks = 0.25f;

    /// <summary>Whoever is idle no longer than this only changes from one thing to the next.</summary>
    private const int FramesOfLeisure = 3;

    /// <summary>On the ground, from a bang to who is thrown off balance by it.</summary>
    private const float NearEntrance = 4;
    private const float NearBomb = 2.83f;

    /// <summary>Whatever keeps somebody.</summary>
    private const float LongestAttack = 12;

    [Required] public JollopCacklorFightController? fightController;
    [Required] public MonoActor? villain;

    /// <summary>Who is idle stands on the ground: nobody is caught in the air and left there.</summary>
    public List<Trait> mustHaveTraits = [Traits.Hero, Traits.Idle];
    public List<Trait> cannotHaveTraits = [Traits.InAir, Traits.Dragged, Traits.Falling];

    /// <summary>The first that fits is taken, as with the moves.</summary>
    [Required] public List<TraitToAttackStrategy> traitToAttackStrategies = [];
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    public List<BehaviourDescriptor> negativeReactionBehaviourDecriptors =
        [Can.Threaten, Can.NegativeReaction, Can.Do(Emotions.Disbelieve), Can.Do(Emotions.Encourage)];
    public BehaviourDescriptor celebrateBehaviourDescriptor = Can.Cheer;
    public BehaviourDescriptor loseBalanceBehaviourDescriptor = Can.LoseBalance;

    private readonly List<ActorStatus> castedActors = [];

    private bool isOver;

    private enum ActorFightStatus
    {
        Free = 0,
        Arriving = 1,
        SuccessReacting = 2,
        HitReacting = 3,
        Attacking = 4,
    }

    private IActor Villain => villain!;

    protected override PersistentBehavioursHelper? Keeps => null;

    /// <summary>To the child at any time, and to who sends them somewhere unless they are attacking.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency)
    {
        ITraitQueryable traits = CastingService.GetActivityTraits(asker);
        return traits.Has(Traits.DragActivity) || (traits.Has(Traits.GoTo) && !IsActorAttacking(actor));
    }

    protected override void OnStart()
    {
        fightController!.EntranceBombLanded.Subscribe(bang =>
        {
            isOver = false;
            CastAll(bang.BombPos, bang.VillainSpawnPos);
        }).AddTo(this);
        fightController.CacklorActivatedStream.Select(_ => Every.Seconds(SecondsBetweenLooks).Until(fightController.CacklorDefeatedStream)).Switch()
            .Subscribe(_ => CastAll(bang: null, Villain.Place())).AddTo(this);
        fightController.CacklorDefeatedStream.Subscribe(_ => Dismiss()).AddTo(this);
        fightController.CacklorJumpedStream.Subscribe(place => castedActors.ForEach(hero =>
        {
            InterruptAttacks(hero.Stay.Actor);
            FollowVillain(hero, place);
        })).AddTo(this);
        fightController.BombLandedStream.Subscribe(ReactToBomb).AddTo(this);
        fightController.CacklorHitStream.Subscribe(_ => Celebrate()).AddTo(this);
        Villain.Clicks().Subscribe(_ => AttackWithAnybody()).AddTo(this);
    }

    private static bool IsNear(IActor actor, Vector3 bang, float distance) =>
        Vector3.DistanceSquared(actor.Place() with { Y = 0 }, bang with { Y = 0 }) <= distance * distance;

    private static void CleanUpActorWhenUncasted(IActor actor) => actor.GetActorComponent<IUltimateLookingController>()?.LookAround();

    private bool IsActorAttacking(IActor actor) => castedActors.Find(hero => hero.Stay.Actor == actor)?.Status == ActorFightStatus.Attacking;

    private bool IsValidActor(IActor actor) => !Has(actor) && mustHaveTraits.TrueForAll(actor.Has) && !actor.HasAny(cannotHaveTraits);

    private void CastAll(Vector3? bang, Vector3 villainPlace)
    {
        foreach (IActor actor in CastingService.AllActors)
        {
            if (IsValidActor(actor))
            {
                DelayedActorCheckStream(actor).Subscribe(_ => Cast(actor, bang, villainPlace)).AddTo(this);
            }
        }
    }

    /// <summary>Answers only if he is still free then.</summary>
    private Observable<Unit> DelayedActorCheckStream(IActor actor) => After.Frames(FramesOfLeisure)
        .Until(CastingService.WhenOwnershipChanged(actor)).Where(_ => actor.Exists() && IsValidActor(actor));

    private void Cast(IActor actor, Vector3? bang, Vector3 villainPlace)
    {
        if (Borrow(actor, UrgencyLevel.High) is not { } stay)
        {
            return;
        }

        stay.Mark(Traits.Waiting);
        var hero = new ActorStatus(stay);
        stay.Undo(() => castedActors.Remove(hero));
        stay.Undo(() => CleanUpActorWhenUncasted(actor));
        actor.Clicks().Where(_ => castedActors.Contains(hero)).Subscribe(_ => Attack(hero)).AddTo(stay);
        Do(hero, ActorFightStatus.Arriving, Arrive(hero, bang is { } place && IsNear(actor, place, NearEntrance), villainPlace));
    }

    /// <summary>Who is tapped after the fright joins at once.</summary>
    private IEnumerator Arrive(ActorStatus hero, bool isNear, Vector3 villainPlace)
    {
        IActor actor = hero.Stay.Actor;
        if (isNear)
        {
            yield return Wait.ForEnd(loseBalanceBehaviourDescriptor.Play(actor));
        }

        yield return Wait.ForEnd(After.Seconds(Rng.Range(0, 0.4f))
            .SelectMany(_ => turnToBehaviourDescriptor.Turn(actor, villainPlace))
            .SelectMany(_ => RandomNegativeBehaviourStream(actor, 0.05f, 0.5f))
            .Until(actor.Clicks()));
        castedActors.Add(hero);
    }

    /// <summary>What he does now ends what he did before.</summary>
    private void Do(ActorStatus hero, ActorFightStatus status, IEnumerator work)
    {
        hero.Doing?.Dispose();
        Stay part = CastingService.BeginStay(hero.Stay.Actor, this);
        (hero.Doing, hero.Status) = (part, status);
        if (status != ActorFightStatus.Free)
        {
            part.Actor.GetActorComponent<IUltimateLookingController>()?.LookAround();
        }

        part.Undo(StartRoutine(Work()).Stop);

        IEnumerator Work()
        {
            yield return work;
            if (isOver)
            {
                hero.Stay.Free();
                yield break;
            }

            hero.Status = ActorFightStatus.Free;
            part.Actor.GetActorComponent<IUltimateLookingController>()
                ?.SetPointOfInterestStream(Villain.GetActorComponent<IAnchoringComponent>()!.GetPostionStream("base"));
            if (status == ActorFightStatus.Arriving)
            {
                FollowVillain(hero, Villain.Place());
            }
            else if (status != ActorFightStatus.Free && hero.MissedJump is { } place)
            {
                MoveFor(hero, place, turnsFirst: true);
            }
        }
    }

    /// <summary>Who is in the middle of a leap comes down first.</summary>
    private void Dismiss()
    {
        isOver = true;
        castedActors.FindAll(static hero => hero.Status != ActorFightStatus.Attacking).ForEach(static hero => hero.Stay.Free());
    }

    private void AttackWithAnybody()
    {
        List<ActorStatus> able = castedActors.FindAll(static hero => hero.Status != ActorFightStatus.Attacking);
        if (able.Count > 0)
        {
            Attack(Rng.Pick(able));
        }
    }

    private void Attack(ActorStatus hero)
    {
        if (hero.Status != ActorFightStatus.Attacking && traitToAttackStrategies.Find(mapping => hero.Stay.Actor.Has(mapping.trait)) is { } way)
        {
            Do(hero, ActorFightStatus.Attacking, way.attackStrategy!.Attack(hero.Stay.Actor));
            After.Seconds(LongestAttack)
                .Subscribe(_ => Do(hero, ActorFightStatus.Free, Enumerable.Empty<object>().GetEnumerator())).AddTo(hero.Doing!);
        }
    }

    private void InterruptAttacks(IActor actor)
    {
        foreach (TraitToAttackStrategy mapping in traitToAttackStrategies)
        {
            if (actor.Has(mapping.trait))
            {
                mapping.attackStrategy!.Interrupt(actor);
            }
        }
    }

    private void ReactToBomb(Vector3 place)
    {
        foreach (ActorStatus hero in castedActors.FindAll(static hero => hero.Status < ActorFightStatus.HitReacting))
        {
            Do(hero, ActorFightStatus.HitReacting, BeStartled(hero.Stay.Actor, IsNear(hero.Stay.Actor, place, NearBomb)));
        }
    }

    private IEnumerator BeStartled(IActor actor, bool isNear)
    {
        if (isNear)
        {
            yield return Wait.Seconds(Rng.Range(0.05f, 0.15f));
            yield return Wait.ForEnd(loseBalanceBehaviourDescriptor.Play(actor));
        }

        yield return Wait.ForEnd(RandomNegativeBehaviourStream(actor, 0, 0.2f));
    }

    /// <summary>One, some or all of those who have time.</summary>
    private void Celebrate()
    {
        List<ActorStatus> free = castedActors.FindAll(static hero => hero.Status < ActorFightStatus.SuccessReacting);
        foreach (ActorStatus hero in free.Take(Rng.Range(1, free.Count + 1)))
        {
            Do(hero, ActorFightStatus.SuccessReacting, Cheer(hero.Stay.Actor));
        }
    }

    private IEnumerator Cheer(IActor actor)
    {
        yield return Wait.ForEnd(celebrateBehaviourDescriptor.Play(actor));
    }

    /// <summary>Shows what he thinks of that villain.</summary>
    private Observable<Unit> RandomNegativeBehaviourStream(IActor actor, float delayMin, float delayMax) =>
        After.Seconds(Rng.Range(delayMin, delayMax)).SelectMany(_ => Rng.Pick(negativeReactionBehaviourDecriptors).Play(actor));

    [Authored]
    public sealed class TraitToAttackStrategy
    {
        public Trait? trait;
        public AttackStrategy? attackStrategy;
    }

    /// <summary>One hero in the fight.</summary>
    private sealed class ActorStatus(Stay stay)
    {
        public Stay Stay => stay;

        public Stay? Doing { get; set; }

        public ActorFightStatus Status { get; set; }

        /// <summary>Where the villain has leapt while the hero was busy. He makes up for it each time that he has done something else.</summary>
        public Vector3? MissedJump { get; set; }
    }
}
