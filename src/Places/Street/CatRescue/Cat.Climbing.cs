/*
 * Takes the cat from the ground up to a chosen peg. RunToTree has the list of pegs built from the
 * target downwards, sends the cat to the ground under the lowest one and lets it leap from peg to
 * peg. If the hero is near and the way is not free, it first jumps onto his head and down behind
 * him. The stages are chained by callbacks, and one that a newer order has replaced does not start
 * the next.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <content>Back up the tree, branch by branch, and over the hero if he stands in the way.</content>
internal sealed partial class Cat
{
    /// <summary>Pegs at about the same height are no steps.</summary>
    private const float LeastStep = 0.2f;

    /// <summary>The hero stands in its way if it had to pass so near.</summary>
    private const float RoomForHero = 0.5f;

    /// <summary>From farther away it doesn't jump onto anybody's head.</summary>
    private const float LongestLeap = 5;

    private const float OnTopOfHat = 0.25f;

    private readonly NavPath way = new();

    /// <summary>How far to the side it gets from one peg to the next.</summary>
    public float maxJumpDist = 3;

    public void RunToTree(SnapPeg targetPeg)
    {
        FindPegPath(targetPeg, out List<SnapPeg> pegPath);
        // The list holds at least the target itself, so there is a first peg even if none lies
        // below it.
        Vector3 foot = pegPath[0].Transform.Position with { Y = 0 };
        Starbrave hero = Corner.Starbrave;
        // No path at all counts as not free too. The corners are read only after FindPath has
        // succeeded.
        bool isFree = Stage.Get<NavigationWorld>().FindPath(Transform.Position, foot, way)
            && !IsPathCrossingPoint(way.Corners, hero.Transform.Position, RoomForHero);
        // With the hero 6 units away it runs even if the way isn't free; with him 4 units away it
        // jumps over him.
        if (isFree || Vector3.Distance(hero.Transform.Position, Transform.Position) > LongestLeap)
        {
            RunAndClimb(foot, pegPath);
        }
        else
        {
            JumpOver(hero, () => RunAndClimb(foot, pegPath));
        }
    }

    /// <summary>From the lowest peg that it can reach up to the target.</summary>
    public void FindPegPath(SnapPeg targetPeg, out List<SnapPeg> pegPath)
    {
        SnapPeg[] steps = [.. Corner.CatSitPegs, .. Corner.CatAdditionalPathPegs];
        pegPath = [targetPeg];
        // Ends because each peg found is more than LeastStep lower than the last. From a target at
        // height 5, with pegs at 3.5 and 1.5 straight below, the list becomes 1.5, 3.5, 5.
        while (TryFindClosestPegBelow(pegPath[0], out SnapPeg? below, steps))
        {
            pegPath.Insert(0, below);
        }
    }

    public bool TryFindClosestPegBelow(SnapPeg refPeg, [NotNullWhen(true)] out SnapPeg? closestBelow, IReadOnlyList<SnapPeg> possiblePathPegs)
    {
        Vector3 from = refPeg.Transform.Position;
        // Sideways only X is limited, while the nearest is chosen by distance in space. From
        // height 4 a peg at 3.9 is skipped and one at 3.7 counts. MinBy gives null if none is
        // left.
        closestBelow = possiblePathPegs
            .Where(peg => peg.Transform.Position is var place && place.Y - from.Y < -LeastStep && MathF.Abs(place.X - from.X) < maxJumpDist)
            .MinBy(peg => Vector3.DistanceSquared(peg.Transform.Position, from));
        return closestBelow != null;
    }

    public static bool IsPathCrossingPoint(IReadOnlyList<Vector3> path, Vector3 point, float radius) =>
        Vector3.Distance(Utils.FindClosestPointOnPath(point, [.. path]), point) < radius;

    public void ClimbTree(List<SnapPeg> pegPath) => StartRoutine(ClimbTreeCoroutine(pegPath));

    private void RunAndClimb(Vector3 foot, List<SnapPeg> pegPath) => GoToDestination(foot, () => ClimbTree(pegPath));

    private void JumpOver(Starbrave hero, Action callback)
    {
        Vector3 toHero = ((hero.Transform.Position - Transform.Position) with { Y = 0 }).Normalized();
        // One unit beyond the hero, seen from the cat, at ground level.
        Vector3 behind = hero.Transform.Position with { Y = 0 } + toHero;
        Vector3 ground = Stage.Get<NavigationWorld>().TryFindNearest(behind, 2, out Vector3 near) ? near : behind;
        JumpTo(hero.Transform.Position + Vector3.UnitY * (Corner.HeadHeight + OnTopOfHat), () =>
        {
            hero.Animator.SetTrigger("LooseBallance");
            Stage.Get<SoundSystem>().Fire("Boing_01", Transform);
            if (!hero.IsDragged && !hero.IsInAir)
            {
                hero.DoAfter(1, () => hero.TurnTo(Transform.Position));
            }

            JumpTo(ground, callback);
            Corner.CatJumpedOnStarbravesHead();
        });
    }

    private IEnumerator ClimbTreeCoroutine(List<SnapPeg> pegPath)
    {
        // One id covers the whole climb, so a newer order ends all the leaps that remain, not just
        // the current one.
        int id = BeginOrder();
        foreach (SnapPeg peg in pegPath)
        {
            yield return StartRoutine(Leap(peg.Transform.Position, 1, id));
            if (id != aiCoroutineID)
            {
                yield break;
            }

            Stage.Get<SoundSystem>().Fire("ProgressNotes", Transform);
        }

        SnapPeg perch = pegPath[^1];
        // It is attached only after the turn. Until then IsOnPerch doesn't hold for this peg, and
        // so CatCatchTest fails.
        TurnTo(Transform.Position + perch.AttachParent.Forward, () =>
        {
            connectivityAgent.AttachToPeg(perch);
            Corner.CatClimbedUpTheTree();
        });
    }
}
