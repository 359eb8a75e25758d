using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.InView;

namespace Bravonauts.Handling;

/// <summary>Knows where there is still room to stand, so that nobody ends up inside or behind another, or before a toy.</summary>
internal sealed class FreeGround(ICastingService castingService, NavigationWorld ground, Camera camera)
{
    private const float Aside = 1.2f;
    private const int MostStepsAside = 6;

    /// <summary>Half of it, as the child sees it: in depth one needs more room not to be hidden.</summary>
    private static readonly Vector2 Room = new(0.85f, 2.4f);

    /// <summary>However crowded it is, nobody gets nearer to somebody else than this.</summary>
    private const float Elbows = 1;

    /// <summary>Of somebody, by one who stands before him.</summary>
    private const float MostCovered = 0.45f;

    /// <summary>As a share of the picture's width. Nearer to its sides the picture would go along with whoever steps there.</summary>
    private const float Margin = 0.15f;

    private readonly ToysBehind toys = new(camera);
    private readonly SceneryBefore scenery = new(camera);
    private readonly WayIntoView way = new(camera);

    /// <summary>Who may stand within <see cref="Room"/>, though no nearer than <see cref="Elbows"/>.</summary>
    private enum Company
    {
        Nobody,
        Small,
        Anybody,
    }

    /// <summary>What speaks for a place, the best first.</summary>
    private enum Rank
    {
        Good,
        AtSide,
        BesideToy,
        HalfSeen,
        BeforeToy,
        Bad,
    }

    public static bool IsSomebody(IActor actor) => actor.Has(Traits.Humanoid) || actor.Has(Traits.Animal);

    /// <summary>Whether two who stand there are in each other's way.</summary>
    public static bool IsIn(Vector3 place, Vector3 other) => MathF.Abs(place.X - other.X) < Room.X && MathF.Abs(place.Z - other.Z) < Room.Y;

    /// <summary>
    /// The nearest room beside where somebody stands in which he is seen and hides no toy, or else farther to the front or back, and only then
    /// at the picture's side, if he covers no part of a toy there. Never round a corner: behind a house no finger finds it again. Only whoever
    /// is there comes out by any way, and rather stands before a toy than stays.
    /// </summary>
    /// <param name="isCrowded">There may be others, too.</param>
    public Vector3? Around(IActor actor, bool isCrowded = false) => Around(actor, isCrowded ? Company.Anybody : Company.Nobody);

    /// <summary>Between two steps there may be room, too.</summary>
    public Vector3? LittleAside(IActor actor) => Around(actor, Company.Nobody, Aside / 2);

    /// <summary>
    /// For whoever finds no other room: also round a corner, and before ducklings and cats. Whoever is so small soon finds another place.
    /// </summary>
    public Vector3? Farther(IActor actor) => Around(actor, Company.Small, mayTurnCorner: true);

    private Vector3? Around(IActor actor, Company company, float step = Aside, bool mayTurnCorner = false)
    {
        Vector3 place = actor.Place();
        (Rank Rank, Vector3? Place) best = (Rank.Bad, null);
        bool isHidden = scenery.Hides(actor, place);

        // In a close-up, the picture's lower edge may hide whoever is at the very front: he has far to go.
        ReadOnlySpan<float> rows = isHidden ? [0, -1.5f, 1.5f, -3, 3, -4.5f, -6, 4.5f, 6] : [0, -1.5f, 1.5f, -3, 3, -4.5f, -6];
        foreach (float back in rows)
        {
            for (int steps = back == 0 ? 1 : 0; steps <= MostStepsAside; steps++)
            {
                foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                {
                    if (FindFree(place + new Vector3(side * steps * step, 0, back), actor, company) is not { } free
                        || !(IsWellInside(free) || (best.Rank != Rank.AtSide && way.StepInside(free) == Vector3.Zero))
                        || !(isHidden || mayTurnCorner || IsNear(place, free))
                        || scenery.ShareSeen((Component)actor, free - place) is not (> 0 and var seen))
                    {
                        continue;
                    }

                    Rank rank = RankOf(free, actor, seen, isHidden);
                    if (rank == Rank.Good)
                    {
                        return free;
                    }

                    best = rank < best.Rank ? (rank, free) : best;
                }
            }
        }

        return best.Place;
    }

    private Rank RankOf(Vector3 place, IActor actor, float shareSeen, bool mayHideToys)
    {
        bool isInside = IsWellInside(place);
        if (!toys.IsFree(actor, place))
        {
            return isInside && toys.HiddenBy(actor, place) == null ? Rank.BesideToy : mayHideToys ? Rank.BeforeToy : Rank.Bad;
        }

        return shareSeen < SceneryBefore.Well ? Rank.HalfSeen : isInside ? Rank.Good : Rank.AtSide;
    }

    /// <summary>Room on one side of a place, or else on the other; a good place before any that is only free.</summary>
    /// <param name="side">-1 is left, 1 right.</param>
    public Vector3? Beside(Vector3 place, float side, IActor forWhom) =>
        Good(forWhom, BothSides(place, side)) ?? Free(forWhom, BothSides(place, side)).Cast<Vector3?>().FirstOrDefault();

    private static Vector3[] BothSides(Vector3 place, float side) =>
        [place with { X = place.X + side * Aside }, place with { X = place.X - side * Aside }];

    /// <summary>He hides no toy there, and nothing hides him.</summary>
    private bool IsGood(Vector3 place, IActor forWhom) => toys.HiddenBy(forWhom, place) == null && !scenery.Hides(forWhom, place);

    private Vector3? Good(IActor forWhom, Vector3[] places) => Free(forWhom, places).Where(free => IsGood(free, forWhom)).Cast<Vector3?>().FirstOrDefault();

    private IEnumerable<Vector3> Free(IActor forWhom, Vector3[] places) => places.Select(place => FindFree(place, forWhom)).OfType<Vector3>();

    /// <summary>Straight ahead, or to the front first and then past what stands there.</summary>
    private bool IsNear(Vector3 place, Vector3 free)
    {
        Vector3 corner = place with { Z = free.Z };
        return ground.IsStraight(place, free, out _)
            || (free.Z < place.Z && ground.IsStraight(place, corner, out _) && ground.IsStraight(corner, free, out _));
    }

    private bool IsWellInside(Vector3 place) => camera.WorldToViewport(place).X is > Margin and < 1 - Margin;

    private Vector3? FindFree(Vector3 place, IActor forWhom, Company company = Company.Nobody) =>
        ground.TryFindNearest(place, 0.3f, out Vector3 free) && camera.Sees(free) && !IsTaken(free, forWhom, company) ? free : null;

    private bool IsTaken(Vector3 place, IActor forWhom, Company company)
    {
        Rect? body = null;
        foreach (IActor other in castingService.AllActors)
        {
            if (other == forWhom || !IsSomebody(other))
            {
                continue;
            }

            Vector3 goal = other.Goal();
            bool mayBeNear = company == Company.Anybody || (company == Company.Small && IsSmallBeside(other, forWhom));
            if (mayBeNear ? Vector3.Distance(goal, place) < Elbows
                : IsIn(goal, place) || IsCovered(body ??= camera.Outline(forWhom, place), place.Z, camera.Outline(other, goal), goal.Z))
            {
                return true;
            }
        }

        return false;
    }

    private bool IsSmallBeside(IActor other, IActor actor) =>
        camera.Outline(other, other.Place()).Height < camera.Outline(actor, actor.Place()).Height / 2;

    /// <summary>One of the two would be lost behind the other, however far apart they stand.</summary>
    private static bool IsCovered(Rect body, float z, Rect otherBody, float otherZ) =>
        (z > otherZ ? body.ShareWithin(otherBody) : otherBody.ShareWithin(body)) > MostCovered;

    /// <summary>For whoever gets up: to the front and beside where the child sees the seat, so that neither hides the other.</summary>
    public Vector3 Before(Vector3 seat, float zPlane, IActor forWhom)
    {
        Vector3 seen = camera.WorldToViewport(seat) with { Z = zPlane - camera.Transform.Position.Z };
        Vector3 front = new(camera.ViewportToWorld(seen).X, 0, zPlane);
        return Beside(front, side: 1, forWhom) ?? front;
    }
}
