/*
 * Turns strikes into dizziness, defeat and his way out. Hit decides: a first blow starts
 * BeStunned, a later one in the same spell makes him reel again or, when enough have counted,
 * starts DefeatedLeaveSequence. Both sequences go through Do and replace what he was doing, while
 * Reel runs beside them in reaction and is stopped separately. isHittable guards all this: landing
 * from a leap sets it; leaps, the end of a spell and defeat clear it. PrepareForHits has to run
 * before each fight.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>What a blow does to him. The first one makes him dizzy, one more while he is dizzy counts, and some of those bring him down.</summary>
public sealed partial class JollopCacklorActivity
{
    private const float FallOntoGround = 8;
    private const float SecondsOnGround = 1;
    private const float ChanceOfRevenge = 0.4f;
    private const float AboveFeet = 1.9f;
    private const float BeforeFeet = 0.5f;
    private const float SecondsToTakeLastBomb = 0.3f;
    private const float SecondsOfLastBomb = 0.25f;

    /// <summary>
    /// Runs from the first blow; further ones while he is dizzy don't prolong it.
    /// </summary>
    public float dizzyTime = 5;
    /// <summary>
    /// Must be at least 1, since the count is raised from 0 before it is compared. With 2, a spell
    /// counts after two blows on top of the stunning one.
    /// </summary>
    public int hitsWhileStunnedToDefeat = 1;

    /// <summary>Somebody heavy has come down, which shakes the wheel as much as a blow.</summary>
    public SceneEvent? smashFallLandedSceneEvent;

    /// <summary>Circles above him while he is dizzy.</summary>
    [Required] public SceneObject? dizzyEffect;
    public Trait? fallingTrait = Traits.InAir;
    public List<BehaviourDescriptor> hitReactionBehaviourDescriptors = [Can.Hit, Can.Do(Emotions.LoseBalance)];
    public BehaviourDescriptor dizzyBehaviourDescriptor = Can.Do(Emotions.Dizzy);
    public BehaviourDescriptor wakeUpFromDizzyBehaviourDescriptor = Can.Do(Actions.WakeUp);
    public BehaviourDescriptor ohNoLoseBalanceBehaviourDescriptor = Can.LoseBalance;
    public BehaviourDescriptor fallInPlaceBehaviourDescriptor = Can.FallOver;
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;

    /// <summary>Speed of his tumble from the wheel.</summary>
    public float fallSpeed = 2;

    /// <summary>Where he vanishes.</summary>
    [Required] public List<Transform> leaveSpots = [];

    /// <summary>On from when he lies on the ground until he has vanished.</summary>
    public SimpleBehavioursActivactor simpleBehavioursActivator = new();
    [Required] public SceneObject? exitSmokeParticle;

    private bool isFirstFight = true;
    private bool isStunned;
    private int hitsInStun;
    private int defeatsToGo;
    private Routine? reaction;

    /// <summary>Two in the first fight, later two to four.</summary>
    private int GetDefeatsToWin()
    {
        int count = isFirstFight ? 2 : Rng.Range(2, 5);
        isFirstFight = false;
        return count;
    }

    private void PrepareForHits()
    {
        isHittable = false;
        isStunned = false;
        defeatsToGo = GetDefeatsToWin();
    }

    private void Hit()
    {
        // No distance is looked at: a strike or heavy landing counts if he is hittable just then.
        if (!isHittable)
        {
            return;
        }

        fightController!.CacklorHit();
        // With one hit needed and two defeats to go, blow 1 stuns and blow 2 lowers defeatsToGo to
        // 1. Blow 3 in the same spell makes hitsInStun 2, so defeatsToGo isn't touched and he just
        // reels. In the next spell blow 1 stuns again and blow 2 brings defeatsToGo to 0.
        if (!isStunned)
        {
            Do(BeStunned());
        }
        else if (++hitsInStun == hitsWhileStunnedToDefeat && --defeatsToGo == 0)
        {
            Do(DefeatedLeaveSequence());
        }
        else
        {
            React();
        }
    }

    private IEnumerator BeStunned()
    {
        (isStunned, hitsInStun) = (true, 0);
        audioService.TriggerCustomEvent("sfx_cacklor_stunned_loop", cacklor!.Transform);
        try
        {
            React();
            yield return Wait.Seconds(dizzyTime);
        }
        finally
        {
            audioService.TriggerCustomEvent("stop_sfx_cacklor_stunned_loop", cacklor.Transform);
            // Reel is a routine of its own and loops until it is stopped here, also when defeat
            // cuts the spell short.
            reaction?.Stop();
            (isStunned, isHittable) = (false, false);
        }

        yield return Wait.ForEnd(wakeUpFromDizzyBehaviourDescriptor.Play(Cacklor));
        // Four times in ten he throws a bomb before he leaps on. He can't be hit meanwhile:
        // isHittable comes back with his next landing.
        if (Rng.Value <= ChanceOfRevenge)
        {
            yield return Wait.ForEnd(turnToBehaviourDescriptor.Turn(Cacklor, GetTurnToTarget()));
            yield return SpawnBombAndTriggerThrow();
            yield return Wait.ForEnd(tauntBehaviourDescriptor.Play(Cacklor));
        }

        // The blow replaced the routine in which he leapt about, so this one takes it up again.
        yield return LeapAbout();
    }

    private void React()
    {
        reaction?.Stop();
        reaction = StartRoutine(Reel());
    }

    /// <summary>Takes the blow, and sees stars from then on.</summary>
    private IEnumerator Reel()
    {
        yield return Wait.ForEnd(Rng.Pick(hitReactionBehaviourDescriptors).Play(Cacklor));
        try
        {
            SetDizzy(true);
            while (true)
            {
                yield return Wait.ForEnd(dizzyBehaviourDescriptor.Play(Cacklor));
                // Lets a frame pass, so that the endless loop can't spin if Play ends at once.
                yield return null;
            }
        }
        finally
        {
            SetDizzy(false);
        }
    }

    private void SetDizzy(bool isDizzy)
    {
        dizzyEffect!.SetActive(isDizzy);
        if (isDizzy)
        {
            dizzyEffect.Transform.Position = Cacklor.Place() + new Vector3(0, AboveFeet, 0);
        }
    }

    private IEnumerator DefeatedLeaveSequence()
    {
        // From here on Hit returns early, so no blow can replace this routine before he has
        // vanished.
        isHittable = false;
        fightController!.CacklorDefeated();
        yield return Wait.ForEnd(ohNoLoseBalanceBehaviourDescriptor.Play(Cacklor));
        // The mark lasts for the tumble alone: the stay ends before he falls over and walks.
        using (Stay fall = CastingService.BeginStay(Cacklor, this))
        {
            fall.Mark(fallingTrait);
            yield return Tumble();
        }

        cameraShaker.ShakeCamera(0.4f, 0.25f, true, Ease.OutQuad);
        Particles.DustPuff.Spawn(Cacklor.Place(), Quaternion.Identity);
        yield return Wait.ForEnd(fallInPlaceBehaviourDescriptor.Play(Cacklor));
        simpleBehavioursActivator.ActivateBehaviours(Cacklor, true);
        yield return Wait.Seconds(SecondsOnGround);
        yield return LeaveInSmoke();
    }

    /// <summary>In an arc over everybody's head, and down where the child sees him best.</summary>
    private IEnumerator Tumble()
    {
        // He has to be off his peg before he is moved, as the wheel takes along whoever is pegged
        // to it.
        LeavePerch();
        Vector3 roof = Cacklor.Place();
        Vector3 way = (NearestLeaveSpot() - roof) with { Y = 0 };
        // From a roof at (0, 10, 0) with the spot 10 away along X, edge is (2, 10.4, 0) and below
        // is (8.5, 5.5, 0). The fall ends at (8.5, 0, 0), so 1.5 are left to walk.
        Vector3 edge = roof + way * 0.2f + new Vector3(0, 0.4f, 0);
        Vector3 below = roof + way * 0.85f + new Vector3(0, roof.Y * -0.45f, 0);
        yield return Wait.ForEnd(Join.AllEnded(
        [
            cacklorAnchoring.RotateToTarget(Rotations.Look((Child - roof) with { Y = 0 }), Vector3.Distance(roof, edge) / fallSpeed, Ease.Unset),
            cacklorAnchoring.MoveAnchorOnPath([edge, below], fallSpeed, Ease.Linear, speedBased: true, "base", PathType.CatmullRom, lookAhead: false),
        ]));
        yield return Wait.ForEnd(cacklorAnchoring.Fall(below with { Y = 0 }, FallOntoGround, "base", linear: true));
    }

    /// <summary>
    /// Needs at least one spot. Asked on the roof and again on the ground, each time from where he
    /// is then.
    /// </summary>
    private Vector3 NearestLeaveSpot()
    {
        Vector3 here = Cacklor.Place();
        return leaveSpots.MinBy(spot => Vector3.DistanceSquared(spot.Position, here))!.Position;
    }

    private IEnumerator LeaveInSmoke()
    {
        Cacklor.SwitchWalkingOn();
        yield return Wait.ForEnd(goToBehaviourDescriptor.Arrive(Cacklor, NearestLeaveSpot(), 0));
        yield return Wait.ForEnd(turnToBehaviourDescriptor.Turn(Cacklor, Child));
        yield return ThrowLastBomb();
        yield return Wait.ForEnd(laughBehaviourDescriptor.Play(Cacklor));
        simpleBehavioursActivator.ActivateBehaviours(Cacklor, false);
        Hide();
        // Comes last, because the controller mends the wheel on hearing it, and its cycle waits
        // for that.
        fightController!.CacklorDespawned();
    }

    /// <summary>At his own feet. It harms nobody.</summary>
    private IEnumerator ThrowLastBomb()
    {
        SceneObject bomb = TakeBomb(SecondsToTakeLastBomb);
        yield return ThrowWhatHeHolds(() =>
        {
            bomb.Transform.SetParent(null);
            StartRoutine(Drop());
        });

        IEnumerator Drop()
        {
            // Unlike Fly, this doesn't call BombLanded, so whoever listens for landings hears
            // nothing of it.
            Vector3 target = Cacklor.Place() + cacklorAnchoring.GetDirectionForward("default") * BeforeFeet;
            yield return bomb.Transform.MoveTo(target, SecondsOfLastBomb).Ease(Ease.InQuad);
            bomb.Destroy();
            exitSmokeParticle!.Spawn(target, Quaternion.Identity);
            audioService.TriggerCustomEvent("sfx_cacklor_smoke_bomb", cacklor!.Transform);
        }
    }
}
