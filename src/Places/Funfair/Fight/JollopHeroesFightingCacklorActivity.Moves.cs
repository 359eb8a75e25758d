using System.Collections;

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
        hero.MissedJump = jumpTarget;
        if (hero.Status == ActorFightStatus.Free
            && traitToMovePointSelectionStrategyMappings.Find(mapping => hero.Stay.Actor.Has(mapping.trait)) is { } way)
        {
            Do(hero, ActorFightStatus.Free, Move(hero, way.movePointSelectionStrategy!, jumpTarget));
        }
    }

    private IEnumerator Move(ActorStatus hero, MovePointSelectionStrategy strategy, Vector3 jumpTarget)
    {
        IActor actor = hero.Stay.Actor;
        yield return Wait.Seconds(Rng.Range(0.2f, 0.45f));
        if (GetAngleFromVillain(actor) > WidestLook)
        {
            yield return Wait.ForEnd(turnToBehaviourDescriptor.Turn(actor, Villain.Place()));
        }

        Routine? aside = null;
        try
        {
            using (actor.KeepEyesOn(Villain, faceTargetBehaviourDescriptor, walkWhileFacingBehaviour))
            {
                aside = Rng.Value < ChanceToGrumble ? StartRoutine(Grumble(actor, EarliestGrumble, LatestGrumble)) : null;
                yield return Wait.ForEnd(goToBehaviourDescriptor.Arrive(actor, strategy.GetMovePoint(actor, jumpTarget), 0));
                hero.MissedJump = null;
                yield return Wait.Until(() => aside?.IsOver != false);
                yield return Grumble(actor, EarliestGrumble, LatestGrumble);
            }
        }
        finally
        {
            aside?.Stop();
        }
    }

    private float GetAngleFromVillain(IActor actor)
    {
        Vector3 feet = actor.Place();
        return Vectors.Angle(actor.GetActorComponent<IAnchoringComponent>()!.GetDirectionForward("base"), Villain.Place() with { Y = feet.Y } - feet);
    }

    [Authored]
    public sealed class TraitToMoveSpots
    {
        public Trait? trait;
        public MovePointSelectionStrategy? movePointSelectionStrategy;
    }
}
