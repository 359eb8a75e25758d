/*
 * Sends heroes after the villain when he leaps. FollowVillain either starts a run at once or notes
 * the place in MissedJump, which the routine in Do takes up through MoveFor once the hero has
 * finished. MoveFor picks the strategy by the hero's trait and hands the Move routine to Do, which
 * ends whatever he did before.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>How heroes follow the villain: they run to another place with their eyes on him.</summary>
public sealed partial class JollopHeroesFightingCacklorActivity
{
    private const float EarliestGrumble = 0.05f;
    private const float LatestGrumble = 0.65f;

    /// <summary>Also on the way. Whoever has arrived always does.</summary>
    private const float ChanceToGrumble = 0.3f;
    private const float WidestLook = 30;

    public List<TraitToMoveSpots> traitToMovePointSelectionStrategyMappings = [];
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public BehaviourDescriptor walkWhileFacingBehaviour = Can.Do("WalkWithoutFacing");
    public BehaviourDescriptor faceTargetBehaviourDescriptor = Can.Do("FaceTarget");

    private void FollowVillain(ActorStatus hero, Vector3 jumpTarget)
    {
        // A hero still on a run is Free too, so a new leap ends that run and starts the next.
        // MissedJump keeps just the latest leap.
        if (hero.Status == ActorFightStatus.Free)
        {
            MoveFor(hero, jumpTarget, turnsFirst: false);
        }
        else
        {
            hero.MissedJump = jumpTarget;
        }
    }

    private void MoveFor(ActorStatus hero, Vector3 jumpTarget, bool turnsFirst)
    {
        if (traitToMovePointSelectionStrategyMappings.Find(mapping => hero.Stay.Actor.Has(mapping.trait)) is { } way)
        {
            // As the run counts as Free, a running hero can still attack, cheer or be startled,
            // and Do starts no further run when it ends.
            Do(hero, ActorFightStatus.Free, Move(hero.Stay.Actor, way.movePointSelectionStrategy!, jumpTarget, turnsFirst));
        }
    }

    private IEnumerator Move(IActor actor, MovePointSelectionStrategy strategy, Vector3 jumpTarget, bool turnsFirst)
    {
        if (turnsFirst && GetAngleFromVillain(actor) > WidestLook)
        {
            yield return Wait.ForEnd(TurnToVillainStream(actor));
        }

        yield return Wait.Seconds(Rng.Range(0.2f, 0.45f));
        using (actor.KeepEyesOn(Villain, faceTargetBehaviourDescriptor, walkWhileFacingBehaviour))
        {
            Observable<Unit> aside = Rng.Value < ChanceToGrumble
                ? RandomNegativeBehaviourStream(actor, EarliestGrumble, LatestGrumble) : Observable.Empty<Unit>();
            // Without a grumble, aside ends at once and only the run is waited for.
            yield return Wait.ForEnd(Join.AllEnded(
                [goToBehaviourDescriptor.Arrive(actor, strategy.GetMovePoint(actor, jumpTarget), 0).AsUnitObservable(), aside]));
            yield return Wait.ForEnd(RandomNegativeBehaviourStream(actor, EarliestGrumble, LatestGrumble));
        }
    }

    private Observable<Unit> TurnToVillainStream(IActor actor) => turnToBehaviourDescriptor.Turn(actor, Villain.Place());

    private float GetAngleFromVillain(IActor actor)
    {
        Vector3 feet = actor.Place();
        // Height is taken out, or a villain 5 up and 2 straight ahead would be 68 degrees off
        // instead of 0 and the hero would turn for nothing.
        return Vectors.Angle(actor.GetActorComponent<IAnchoringComponent>()!.GetDirectionForward("base"), Villain.Place() with { Y = feet.Y } - feet);
    }

    [Authored]
    public sealed class TraitToMoveSpots
    {
        public Trait? trait;
        public MovePointSelectionStrategy? movePointSelectionStrategy;
    }
}
