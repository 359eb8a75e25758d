/*
 * Strike chooses by trait one of four routines, and each brings its actor into place, turns him
 * and runs his move. DoAt ties the blow to a moment within that move; the leap watches the height
 * of the feet instead, and the yarn counts when it arrives. A blow that counts goes to
 * HighStrikerResponse, while turn.IsValid tells Play, which waits for Strike to end, whether to be
 * happy or sad. Mallet and line are wrapped in disposables that the stay owns, so they are given
 * back even when a turn is cut short.
 */
using System.Collections;
using Bravonauts.Behaviours;
using Bravonauts.Effects;
using Bravonauts.Older;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>How each of them strikes: with the mallet, with a leap, from a line, or from afar.</summary>
public sealed partial class StrikeActivity
{
    private const string MalletHit = "sfx_mallet_hit";
    private const float SecondsToAim = 0.2f;
    private const int FramesBeforeLeap = 7;

    /// <summary>Whoever is farther from his place, or looks elsewhere, misses the plate.</summary>
    private const float FarthestBlow = 0.5f;
    /// <summary>
    /// Wider than the limits for a blow, because a leap rarely ends just where it began.
    /// </summary>
    private const float FarthestLanding = 1;
    private const float WidestBlow = 50;
    private const float WidestLanding = 80;

    /// <summary>How high above the plate somebody's feet are for sure in the air, and how low they strike it.</summary>
    private const float InAir = 1.2f;
    private const float OnPlate = 0.4f;

    private static readonly BasicProjectileBehaviourSo Shot =
        new()
        {
            Name = "Ball of yarn",
            speed = 12,
            hitEffect = Particles.Stars.Get<ParticleSystem>(),
            cannotHaveTraits = [Traits.Humanoid,
            Traits.Thing]
        };

    [Required] public MonoActor? malletActor;

    /// <summary>Where the mallet rests.</summary>
    [Required] public MonoSnapPeg? malletRestSnapPeg;

    /// <summary>Seen while it is swung.</summary>
    [Required] public SceneObject? malletTrailsParent;
    [Required] public ParticleSystem? adultMalletHitParticles;
    [Required] public ParticleSystem? kidMalletHitParticles;
    [Required] public Transform? civilianHitPosition;
    public BehaviourDescriptor holdMalletBehaviourDescriptor = Can.HoldRight;
    public BehaviourDescriptor civilianStrikeBehaviourDescriptor = Can.Do(Actions.SwingMallet);

    public Trait? thuddTrait = Traits.Thudd;
    [Required] public Transform? standPosition;
    public BehaviourDescriptor superJumpBehaviour = Can.Do("SuperJump");
    public float thuddJumpHeight = 4;
    [Required] public Gradient? thuddConfetti;

    public Trait? kippoTrait = Traits.Kippo;
    public BehaviourDescriptor webJumpBehaviour = Can.Do("WebJump");
    public BehaviourDescriptor webShootBehaviour = Can.Do(LineTricks.ShootRight);
    public BehaviourDescriptor webFallBehaviour = Can.FromHigh;

    /// <summary>How high his line goes.</summary>
    public float webHeight = 6.5f;

    /// <summary>Seconds for which he still hangs there after his shot.</summary>
    public float kippoFreeDelay = 0.4f;
    [Required] public MonoActor? webProjectileActor;
    [Required] public Transform? webTarget;

    /// <summary>Where he goes first when the machine is before him.</summary>
    [Required] public List<Transform> kippoMoveTargets = [];
    [Required] public Gradient? kippoConfetti;

    public Trait? zuviaTrait = Traits.Zuvia;
    [Required] public Transform? zuviaPosition;
    [Required] public Transform? zuviaTarget;
    public BehaviourDescriptor stretchHitBehaviour = Can.Do("ArmHit");
    [Required] public Gradient? zuviaConfetti;

    /// <summary>The moment of a move at which it strikes.</summary>
    public BehaviourEmission attackExecutedBehaviourEmission = Moments.Impact;
    public BehaviourEmission webShotBehaviourEmission = Moments.Shot;

    /// <summary>
    /// The peg itself tells whether the mallet is free, so no flag has to be kept in step with it.
    /// </summary>
    private bool IsMalletIdle => malletRestSnapPeg!.PeggedActors.Value != null;

    /// <summary>
    /// Compares squares and so needs no root: with 0.5 as the limit, a distance of 0.6 gives 0.36
    /// against 0.25 and is lost, while exactly 0.5 still counts.
    /// </summary>
    internal static bool HasLostPositionToStrike(Vector3 actorPos, Vector3 strikePos, float farthest = FarthestBlow) =>
        Vector3.DistanceSquared(actorPos, strikePos) > farthest * farthest;

    /// <summary>Who stands on the target itself can't look away from it.</summary>
    internal static bool HasLostOrientationToStrike(Vector3 actorFacing, Vector3 targetDirection, float widest = WidestBlow) =>
        targetDirection != Vector3.Zero && Vectors.Angle(actorFacing, targetDirection) > widest;

    private static Vector3 FacingOf(IActor actor) => actor.GetActorComponent<IAnchoringComponent>()!.GetDirectionForward("base");

    /// <summary>
    /// The order decides for an actor with several of these traits, and whoever has none of them
    /// takes the mallet. It runs nothing itself but hands the chosen routine to Play.
    /// </summary>
    private IEnumerator Strike(Turn turn)
    {
        IActor actor = turn.Actor;
        return actor.Has(thuddTrait) ? StrikeWithLeap(turn)
            : actor.Has(kippoTrait) ? StrikeFromLine(turn)
            : actor.Has(zuviaTrait) ? StrikeFromAfar(turn)
            : StrikeWithMallet(turn);
    }

    /// <summary>Fetches the mallet, heaves it up, and hopes for the best.</summary>
    private IEnumerator StrikeWithMallet(Turn turn)
    {
        IActor civilian = turn.Actor;
        yield return MoveToPosition(civilian, malletRestSnapPeg!.ApproachPosition());
        // Asked after the walk, as the mallet may be gone by then. TakeMallet runs only if it is
        // there, and leaving here keeps IsValid false, so that Play shows the frustrated
        // behaviour.
        if (!IsMalletIdle || TakeMallet(turn) is not { } hold)
        {
            yield break;
        }

        // Kept as a value, so that Land measures against the very spot he was sent to.
        Vector3 place = civilianHitPosition!.Position;
        yield return MoveToPosition(civilian, place);
        yield return TurnTo(civilian, strikerPosition!.Position);
        yield return Wait.Seconds(SecondsToAim);
        malletTrailsParent!.SetActive(true);
        bool isChild = civilian.Has(kidTrait);
        // Without such a move, DoAt ends at once and the deed never runs: no blow, and IsValid
        // stays false.
        yield return Wait.ForEnd(DoAt(civilianStrikeBehaviourDescriptor.Run<IEmittingBehaviour>(civilian).Behaviour?.Activate(),
            attackExecutedBehaviourEmission, () =>
        {
            (isChild ? kidMalletHitParticles : adultMalletHitParticles)!.Burst(malletActor!.Place("hitPoint"), Quaternion.Identity);
            malletTrailsParent.SetActive(false);
            Trigger(MalletHit);
            Land(turn, place, isChild ? StrengthTier.Weak : StrengthTier.Medium, confetti: null);
        }));
        yield return Wait.Seconds(SecondsOfBreath);
        // The stay owns this too, but the action of such a disposable runs just once, so the
        // mallet isn't pegged again when the stay ends later.
        hold.Dispose();
    }

    /// <summary>Answers what puts it back. That also happens when its holder is gone.</summary>
    private IDisposable? TakeMallet(Turn turn)
    {
        if (holdMalletBehaviourDescriptor.Run<IHoldActorBehaviour>(turn.Actor).Behaviour is not { } hand)
        {
            return null;
        }

        // The mallet leaves its peg before the hand takes it. If the hand refuses, it goes
        // straight back, or IsMalletIdle would stay false and nobody could fetch it any more.
        malletRestSnapPeg!.UnpegActor();
        if (!hand.Activate((malletActor!, "hold")).Result)
        {
            RestMallet();
            return null;
        }

        IDisposable hold = Disposable.Create(() =>
        {
            hand.Stop();
            RestMallet();
        });
        // From here on, the end of the stay by any way, such as LongestTurn running out, stops the
        // hand and returns the mallet.
        turn.Stay.Own(hold);
        return hold;
    }

    private void RestMallet()
    {
        // The trails are put out here as well, since a swing that is broken off never reaches the
        // moment that does it.
        malletTrailsParent!.SetActive(false);
        malletRestSnapPeg!.PegActor(malletActor!, "base", matchRotation: true);
    }

    /// <summary>Up from the plate, and down on it with all his weight.</summary>
    private IEnumerator StrikeWithLeap(Turn turn)
    {
        IActor thudd = turn.Actor;
        Vector3 place = standPosition!.Position;
        yield return MoveToPosition(thudd, place);
        yield return TurnTo(thudd, strikerPosition!.Position);
        // Set when the leap ends in whatever way. Both waits below also look at it, so a leap that
        // never gets high enough can't hold up the turn.
        bool isOver = false;
        (superJumpBehaviour.Run<ILeapBehaviour>(thudd).Behaviour?.Activate(thuddJumpHeight) ?? Observable.Empty<bool>()).WhenEnded()
            .Subscribe(_ => isOver = true).AddTo(turn.Stay);
        // Two waits are needed because he starts out below the lower mark. With the plate at 0.2,
        // his feet must first pass 1.4 and then sink under 0.6, which is the moment of the blow.
        yield return Wait.Until(() => isOver || thudd.Place().Y > place.Y + InAir);
        yield return Wait.Until(() => isOver || thudd.Place().Y < place.Y + OnPlate);
        // His height is levelled with the plate first, as he is still up to OnPlate above it and
        // only the distance along the ground should count.
        turn.IsValid = !HasLostPositionToStrike(thudd.Place() with { Y = place.Y }, place, FarthestLanding)
            && !HasLostOrientationToStrike(FacingOf(thudd), GetReferenceDirectionToTarget(place), WidestLanding);
        if (turn.IsValid)
        {
            HighStrikerResponse(StrengthTier.Strongest, thuddConfetti);
        }

        // The lamps start at the blow, but Play may give him his next move only when the leap is
        // over.
        yield return Wait.Until(() => isOver);
    }

    /// <summary>Up on a line, and a ball of yarn from there.</summary>
    private IEnumerator StrikeFromLine(Turn turn)
    {
        IActor kippo = turn.Actor;
        // Only from the far side of the plate does he walk first, to the nearest of the spots. An
        // empty list gives null, and he stays where he is.
        if (kippo.Place().Z > strikerPosition!.Position.Z
            && kippoMoveTargets.MinBy(spot => Vector3.DistanceSquared(spot.Position, kippo.Place())) is { } free)
        {
            yield return MoveToPosition(kippo, free.Position);
        }

        yield return TurnTo(kippo, strikerPosition.Position);
        yield return Wait.ForEnd(After.Frames(FramesBeforeLeap));
        // Made before the jump, so that a turn broken off on the way up or on the line still gives
        // him back his feet.
        IDisposable hanging = Disposable.Create(() => LetGoOfLine(kippo));
        turn.Stay.Own(hanging);
        var jump = webJumpBehaviour.Run<ITargetedEphemeralBehaviour<(Vector3 Point, bool Fall), bool>>(kippo).Behaviour;
        // The point is straight above him: his own X and Z, with webHeight as the height.
        yield return Wait.ForEnd(jump?.Activate((kippo.Place() with { Y = webHeight }, false)) ?? Observable.Empty<bool>());
        yield return Wait.ForEnd(DoAt(webShootBehaviour.Run<IEmittingBehaviour>(kippo).Behaviour?.Activate(),
            webShotBehaviourEmission, () => ShootYarn(kippo)));
        yield return Wait.Seconds(kippoFreeDelay);
        // He needs his feet again before the fall is played. The stay's later disposal of the same
        // object does nothing.
        hanging.Dispose();
        yield return Wait.ForEnd(webFallBehaviour.Play(kippo));
        // Neither place nor facing is tested for him. The response comes from ShootYarn, when the
        // ball arrives.
        turn.IsValid = true;
    }

    private void ShootYarn(IActor kippo)
    {
        Vector3 hand = kippo.Place("rightHand");
        // Starts 0.1 from the hand on the straight way to the target.
        MonoActor ball = webProjectileActor!.Spawn(hand + (webTarget!.Position - hand).Normalized() * 0.1f, Quaternion.Identity);
        TakeIn(ball);
        // Bound to the activity and not to the turn, so a ball in flight still arrives and counts
        // when his stay has ended.
        Shot.Make(ball, diContainer).Activate(webTarget.Position).Subscribe(_ =>
        {
            HighStrikerResponse(StrengthTier.Strong, kippoConfetti);
            ball.DestroyIt();
        }).AddTo(this);
    }

    /// <summary>On the line he had no feet to stand on. Without them he would hang wherever the child drops him.</summary>
    private void LetGoOfLine(IActor kippo)
    {
        // This also runs when the stay ends because he is gone, and then there is nothing left to
        // restore.
        if (kippo.Exists())
        {
            kippo.GetActorComponent<IAnchoringComponent>()!.Enable();
            kippo.RemoveTrait(Traits.Swinging);
        }
    }

    /// <summary>From where she stands.</summary>
    private IEnumerator StrikeFromAfar(Turn turn)
    {
        IActor zuvia = turn.Actor;
        Vector3 place = zuviaPosition!.Position;
        yield return MoveToPosition(zuvia, place);
        yield return TurnTo(zuvia, zuviaTarget!.Position);
        var hit = stretchHitBehaviour.Run<ITargetedEphemeralBehaviour<Vector3, BehaviourEmission>>(zuvia).Behaviour;
        // She turns to zuviaTarget, yet Land measures her facing against the plate. The two
        // directions, seen from her place, must stay within WidestBlow (50 degrees), or her blows
        // won't count.
        yield return Wait.ForEnd(DoAt(hit?.Activate(strikerPosition!.Position), attackExecutedBehaviourEmission,
            () => Land(turn, place, StrengthTier.Strong, zuviaConfetti)));
    }

    /// <summary>It counts if he still stands and looks as he should.</summary>
    private void Land(Turn turn, Vector3 place, StrengthTier strength, Gradient? confetti)
    {
        IActor actor = turn.Actor;
        // Tested at the moment of impact and not at the start, so an actor who was moved or turned
        // during his swing misses. IsValid is set either way, and the response follows only a hit.
        turn.IsValid = !HasLostPositionToStrike(actor.Place(), place)
            && !HasLostOrientationToStrike(FacingOf(actor), GetReferenceDirectionToTarget(place));
        if (turn.IsValid)
        {
            HighStrikerResponse(strength, confetti);
        }
    }

    /// <summary>
    /// Height is dropped, so that a plate lower or higher than the striker's spot doesn't widen the
    /// angle.
    /// </summary>
    private Vector3 GetReferenceDirectionToTarget(Vector3 strikePos) => ((strikerPosition!.Position - strikePos) with { Y = 0 }).Normalized();

    /// <summary>A move, with something that happens at one of its moments. A move that somebody lacks is over at once.</summary>
    private static Observable<BehaviourEmission> DoAt(Observable<BehaviourEmission>? move, BehaviourEmission awaited, Action deed) =>
        (move ?? Observable.Empty<BehaviourEmission>()).Do(moment =>
        {
            if (moment == awaited)
            {
                deed();
            }
        });
}
