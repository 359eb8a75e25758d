/*
 * Checks how MoveTargets picks the next place to go to. The choice is partly chance, so Count
 * repeats it and the first test compares how often each place came up, while the second looks at
 * single choices where hardly any place is left. Record tells the targets where he has been, and
 * its order matters.
 */
using Bravonauts.Places.BuildingSite;

namespace Bravonauts.Places.Tests;

public sealed class MoveTargetsTests : StageTest
{
    private const int Tries = 600;

    [Fact]
    public void He_likes_near_places_on_level_ground_and_goes_nowhere_twice_running()
    {
        MoveTargetRaycastPointMapping[] all = [.. ((float[])[0, 2, 2.1f, 6]).Select(x => Place(x))];
        var targets = new MoveTargets([.. all]);
        targets.Record(all[0]);
        int[] chosen = Count(targets, all, ground: static _ => 0);
        // The place recorded last is never chosen while others are in sight.
        Assert.Equal(0, chosen[0]);
        Assert.True(chosen[1] > 4 * chosen[3] && chosen[3] > 0);

        // On a tower.
        Assert.True(Count(targets, all, ground: target => target == all[1] ? 4 : 0)[1] < chosen[1] / 2);

        // Where he was just before.
        targets.Record(all[1]);
        // Now all[0] is the last place again and all[1] the one before, which makes it rarer but
        // doesn't rule it out.
        targets.Record(all[0]);
        Assert.True(Count(targets, all, ground: static _ => 0)[1] < chosen[1] * 0.8f);
    }

    [Fact]
    public void He_never_freezes_as_long_as_he_sees_any_place()
    {
        MoveTargetRaycastPointMapping only = Place(1);
        var targets = new MoveTargets([only, Place(9)]);
        targets.Record(only);
        // The place at 9 is out of sight, so even the last one is taken again. With none in sight
        // the answer is null.
        Assert.Equal(only, targets.Choose(only.MoveTarget.Position, static place => place.X < 5, static _ => 0));
        Assert.Null(targets.Choose(Vector3.Zero, static _ => false, static _ => 0));
    }

    private static int[] Count(MoveTargets targets, MoveTargetRaycastPointMapping[] all, Func<MoveTargetRaycastPointMapping, float> ground)
    {
        int[] chosen = new int[all.Length];
        for (int i = 0; i < Tries; i++)
        {
            // A null choice would give index -1 and throw.
            chosen[Array.IndexOf(all, targets.Choose(Vector3.Zero, static _ => true, ground))]++;
        }

        return chosen;
    }

    private MoveTargetRaycastPointMapping Place(float x)
    {
        Transform point = Scene.Create("Point", new Vector3(x, 0, 0)).Transform;
        return new MoveTargetRaycastPointMapping { moveTarget = point, raycastPoint = point };
    }
}
