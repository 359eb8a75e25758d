/*
 * Ends a fight once IsCacklorFightable turns false. PullCacklor, a routine, chooses heroes and
 * places as two lists that share an index, waits until the heroes stand there, and then plays
 * three pulls through PullTowards, with a pause before each. Each pull joins the hops of the
 * heroes with one jerk of the board. The fall runs beside the last pull, and FinishedActivity is
 * called only after both have ended.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.Park;

/// <summary>Where heroes stand to pull, for one middle of a fight.</summary>
[Authored]
public sealed class FightEndPositions
{
    [Required] public Transform? battleCenter;
    [Required] public List<Transform> endPositions = [];
}

/// <summary>
/// Enough lines hold the villain: heroes line up and pull, first from the right, then from the left, then all at once. Then he comes down.
/// With fewer heroes than usual, those pull who are there.
/// </summary>
public sealed class CacklorFightEndComponent : Component
{
    private const float ArrivalRadius = 0.1f;
    private const float SecondsOfJump = 0.4f;
    private const float HeightOfJump = 0.5f;
    private const float SecondsOfSwerve = 0.3f;
    /// <summary>
    /// Decides how hard the board is twisted. WebProjectileHit normalises it for the push, so a
    /// higher value doesn't drive the board further.
    /// </summary>
    private const float SpeedOfPull = 10;

    public float delayBeforeRightJump = 0.5f;
    public float delayBeforeLeftJump = 0.5f;
    public float delayBeforeFinalJump = 0.7f;

    /// <summary>From the beginning of the last pull.</summary>
    public float delayBeforeFall = 0.35f;
    public float jumpDistance = 1;

    /// <summary>How far each pull moves the board.</summary>
    public float pullDistance = 1;

    /// <summary>For each middle of a fight.</summary>
    [Required] public List<FightEndPositions> fightEndPositions = [];
    [Required] public HoverBoard? hoverboard;

    private CacklorActivity cacklorActivity = null!;

    protected override void OnStart()
    {
        cacklorActivity = Get<CacklorActivity>()!;
        // The first value is skipped, so a raid that begins with false doesn't set off the pull.
        cacklorActivity.IsCacklorFightable.Skip(1).Where(static isOn => !isOn).Subscribe(_ => StartRoutine(PullCacklor())).AddTo(this);
    }

    private IEnumerator PullCacklor()
    {
        List<IActor> heroes = GetActorEndPositionPairings(out List<Vector3> places);
        yield return Wait.ForEnd(MoveToEndPositionStream(heroes, places));
        heroes.ForEach(hero => Face(hero, cacklorActivity.CacklorAnchoring.GetPosition("base")));
        yield return Wait.Seconds(delayBeforeRightJump);
        yield return Wait.ForEnd(RightJumpStream(heroes));
        yield return Wait.Seconds(delayBeforeLeftJump);
        yield return Wait.ForEnd(LeftJumpStream(heroes));
        yield return Wait.Seconds(delayBeforeFinalJump);
        yield return Wait.ForEnd(Join.AllEnded([AllJumpStream(heroes), DelayedFall()]));
        cacklorActivity.FinishedActivity();
    }

    /// <summary>
    /// The appended frame gives the join something to wait for even when there are no heroes.
    /// </summary>
    private static Observable<Unit> MoveToEndPositionStream(List<IActor> heroes, List<Vector3> places) =>
        Join.AllEnded(heroes.Select((hero, i) => Can.GoTo.GoTo(hero, places[i], ArrivalRadius)).Append(After.Frames()).ToArray());

    /// <summary>
    /// The list runs from left to right. With heroes at X -2, 0 and 2, those at 0 and 2 hop, and
    /// the board is jerked towards the one at 2. A single hero doesn't hop here, but still draws
    /// the board.
    /// </summary>
    private Observable<Unit> RightJumpStream(List<IActor> heroes) => PullTowards(heroes.Skip(1), heroes.TakeLast(1));

    private Observable<Unit> LeftJumpStream(List<IActor> heroes) => PullTowards(heroes.Take(1), heroes.Take(1));

    private Observable<Unit> AllJumpStream(List<IActor> heroes) => PullTowards(heroes, heroes);

    /// <summary>
    /// Counted from the start of the last pull: at 0.35 seconds the crash comes just before the
    /// hops of 0.4 seconds land.
    /// </summary>
    private Observable<Unit> DelayedFall() => After.Seconds(delayBeforeFall).Do(_ => cacklorActivity.HandleCacklorCrash());

    /// <summary>From left to right. Who has the longest way goes to the place that is nearest to him.</summary>
    private List<IActor> GetActorEndPositionPairings(out List<Vector3> places)
    {
        // Needs at least one group, and at least one place in the chosen group, for the mean
        // below.
        List<Transform> spots = fightEndPositions.MinBy(group =>
            Vector3.Distance(group.battleCenter!.Position, cacklorActivity.BattleCenter))!.endPositions;
        Vector3 middle = GetMeanVector([.. spots.Select(static spot => spot.Position)]);
        // Only the farthest hero is sure of the place nearest to him; the others are matched by
        // rank. Zip stops at the shorter list, so heroes beyond the number of places take no part.
        List<IActor> heroes = [.. cacklorActivity.CastedHeroes.OrderByDescending(hero => Vector3.DistanceSquared(hero.Place(), middle))];
        Vector3 farthest = heroes.Count > 0 ? heroes[0].Place() : middle;
        (IActor Hero, Vector3 Place)[] pairs =
            [.. heroes.Zip(spots.Select(static spot => spot.Position).OrderBy(place => Vector3.DistanceSquared(place, farthest)))
                .OrderBy(static pair => pair.Second.X)];
        places = [.. pairs.Select(static pair => pair.Place)];
        return [.. pairs.Select(static pair => pair.Hero)];
    }

    private static Vector3 GetMeanVector(Vector3[] positions) =>
        positions.Aggregate(Vector3.Zero, static (sum, place) => sum + place) / positions.Length;

    /// <summary>All of them hop back at once, and the board is jerked towards some of them.</summary>
    private Observable<Unit> PullTowards(IEnumerable<IActor> pullers, IEnumerable<IActor> strongest) => Cold.Defer(() =>
    {
        // Swerve and HopBack act as soon as they are called, so all of this is deferred until the
        // pull is awaited. Who is still there is also asked anew for each pull.
        Vector3 villain = cacklorActivity.CacklorAnchoring.GetPosition("hold");
        // With no hands left, a point one unit below the villain stands in, so the board is pulled
        // straight down.
        Vector3[] hands = [.. strongest.Where(IsThere).Select(static hero => hero.Place("hold"))];
        return Join.AllEnded(pullers.Where(IsThere).Select(hero => HopBack(hero, villain))
            .Append(Swerve(hands.Length == 0 ? villain - Vector3.UnitY : GetMeanVector(hands))).ToArray());
    });

    private bool IsThere(IActor hero) => cacklorActivity.CastedHeroes.Contains(hero);

    private Observable<Unit> Swerve(Vector3 actorPos)
    {
        Vector3 villain = cacklorActivity.CacklorAnchoring.GetPosition("hold");
        // Points from the hands to the villain. The hit travels that way, like a line that is
        // thrown, but the board moves against it: hands at Y 1 below a villain at Y 4 bring it
        // down by pullDistance.
        Vector3 way = (villain - actorPos).Normalized();
        hoverboard!.WebProjectileHit(villain, way * SpeedOfPull);
        Transform.PlaySound("sfx_park_pull");
        return HoverboardTween(hoverboard.Transform.Position - way * pullDistance);
    }

    private Observable<Unit> HoverboardTween(Vector3 targetPos)
    {
        cacklorActivity.LoseBalance();
        hoverboard!.Transform.MoveTo(targetPos, SecondsOfSwerve).Ease(Ease.OutSine);
        return After.Seconds(SecondsOfSwerve);
    }

    private Observable<Unit> HopBack(IActor hero, Vector3 villain)
    {
        Face(hero, villain);
        hero.GetActorComponent<IAnimatorComponent>()!.Animator.SetTrigger("JumpInstantly");
        return hero.GetActorComponent<IAnchoringComponent>()!.JumpToTarget(GetJumpTarget(hero, villain), HeightOfJump, SecondsOfJump, Ease.Linear)
            .Take(1).WhenEnded();
    }

    private Vector3 GetJumpTarget(IActor hero, Vector3 villain)
    {
        Vector3 place = hero.Place();
        // Straight away from the villain at unchanged height: from (3, 0, 0), with him above the
        // origin, a jump of 1 ends at (4, 0, 0).
        return place + ((place - villain) with { Y = 0 }).Normalized() * jumpDistance;
    }

    private static void Face(IActor hero, Vector3 villain) =>
        hero.GetActorComponent<IAnchoringComponent>()!.Face((villain - hero.Place()) with { Y = 0 });
}
