/*
 * Opens one surprise of the building site at a time, sets it off by a scene event or by calling
 * its methods, and checks the course of it as well as the end. CornerTest supplies the opening,
 * the lookup of parts and the record of sounds. Movement is sampled inside the conditions that are
 * awaited, so that a whole ride or circle can be judged from sums and maxima.
 */
using Bravonauts.Places.BuildingSite;

namespace Bravonauts.Places.Tests;

/// <summary>What comes out of the hole, and who announces himself in the sand.</summary>
public sealed class SurprisesTests : CornerTest
{
    [Fact]
    public void A_rider_comes_for_the_shield_wheels_ahead_and_takes_it_away()
    {
        StarbraveExcavationSurprise show = Open<StarbraveExcavationSurprise>(SceneName.ThuddSmash, seconds: 1);
        (Transform bike, Transform shield) = (show.motorbike!, show.shield!);
        Assert.False(bike.SceneObject.ActiveInHierarchy);
        LookAt(-10);
        Here.Container.Require<ISceneEventsController>().StartEvent(show.starbraveSurpriseSceneEvent!);
        Stage.Run(0.3f);
        Assert.True(shield.Position.Y > 2, "It shoots out of the hole.");
        Stage.Run(0.4f);
        Assert.Equal(0, Vector3.Distance(show.shieldLandingPoint!.Position, shield.Position), 0.1f);
        Vector3 before = bike.Position;
        int backwards = 0;
        float highest = 0;
        // Takes a sample at each poll and returns false, so in "Rides() || condition" the right
        // side alone decides when the wait ends. Both counters run on through all the waits below.
        bool Rides()
        {
            Vector3 way = bike.Position - before;
            // Counts a sample when the bike has moved more than 0.005 against its own forward
            // direction; smaller slips are ignored.
            backwards += Vector3.Dot(way, bike.Forward) < -0.005f ? 1 : 0;
            before = bike.Position;
            highest = MathF.Max(highest, show.motorbikeAnimator!.GetFloat("wheelUpProgress"));
            return false;
        }

        Assert.True(Happens(() => Rides() || shield.Parent == show.handPeg, within: 6));
        Assert.True(Vector3.Distance(show.shieldLandingPoint.Position, shield.Position) < 2.5f, "He takes it where it lies.");
        MonoActor friend = Here.FindAll<MonoActor>().First(static actor => actor.Has(Traits.Hero));
        // Puts the hero on the second safe spot before the ride goes on, since he is the one who
        // has to cheer later.
        friend.GetActorComponent<IAnchoringComponent>()!.SetPosition(show.safeSpots[1].Position, "base");
        Assert.True(Happens(() => Rides() || show.starbraveAnimator!.GetBool("isSitting"), within: 12));
        Assert.True(highest > 0.9f, "On his back wheel.");
        Assert.True(Happens(() => Rides() || Plays(friend, "Cheer"), within: 1.5f), "Who sees him cheers.");
        Assert.True(Happens(() => Rides() || !bike.SceneObject.ActiveInHierarchy, within: 12));
        // Up to three backward samples are tolerated over the entire ride.
        Assert.InRange(backwards, 0, 3);
        Assert.True(shield.Position.Y < -10);
    }

    [Fact]
    public void A_rabbit_pops_out_of_the_hole_hops_over_the_sand_and_digs_itself_in()
    {
        RabbitExacavationSurprise burrow = Open<RabbitExacavationSurprise>(SceneName.ThuddSmash, seconds: 1);
        // Kept as the starting point, because the sideways distance is measured from here once the
        // rabbit moves.
        Vector3 hole = burrow.rabbit!.Position;
        Assert.True(hole.Y < -0.5f);
        Here.Container.Require<ISceneEventsController>().StartEvent(burrow.requestEvent!);
        Assert.True(Happens(() => burrow.rabbit.Position.Y > 0.3f, within: 1.5f));
        Assert.True(Happens(() => MathF.Abs(burrow.rabbit.Position.X - hole.X) > 1, within: burrow.rabbitDelay));
        // Below -0.5 again, the depth it was under at the start, so it has gone back into the
        // ground.
        Assert.True(Happens(() => burrow.rabbit.Position.Y < -0.5f, within: burrow.rabbitDelay));
        Assert.True(TimesHeard("", burrow.rabbit) > 3);
    }

    [Fact]
    public void A_flag_circles_ever_nearer_with_its_cloth_behind_and_the_sand_swells()
    {
        FlagInSand herald = Open<FlagInSand>(SceneName.ThuddSmash, seconds: 1);
        (Transform flag, Transform mound) = (herald.Transform.Children[0], herald.Transform.Children[1]);
        Assert.False(flag.SceneObject.ActiveSelf || mound.SceneObject.ActiveSelf);
        herald.Circle(new Vector3(0, 0, 0), 4);
        List<(float Distance, float Height)> seen = [];
        float ahead = 0;
        for (int i = 0; i < 4; i++)
        {
            Vector3 before = flag.Position;
            // The condition stays false, so this runs for the full 0.9 seconds and serves only to
            // sample the flag.
            Happens(() =>
            {
                // Falls when the flag moves against its own right side: a move of 0.1 along X with
                // Right.X at -1 adds -0.1. A clearly negative sum means that the cloth trails
                // behind.
                ahead += (flag.Position - before).X * flag.Right.X;
                before = flag.Position;
                return false;
            }, within: 0.9f);
            seen.Add((flag.LocalPosition.XZ().Length(), mound.LocalScale.Y));
        }

        Assert.True(ahead < -1, $"{ahead}");
        // Sorting must leave the four samples as they are, so the distance may not grow from one
        // to the next. The next check does the same for a rising mound.
        Assert.Equal(seen.OrderByDescending(static moment => moment.Distance), seen);
        Assert.Equal(seen.OrderBy(static moment => moment.Height), seen);
        Assert.InRange(seen[^1].Height, 0.7f, 1.1f);
        herald.Burst();
        Assert.False(flag.SceneObject.ActiveSelf);
        Stage.Run(0.8f);
        Assert.False(mound.SceneObject.ActiveSelf);
    }

    [Fact]
    public void The_villains_boulder_grows_in_his_hand_flies_in_a_bow_and_bursts_where_it_was_aimed()
    {
        SandBoulder boulder = Open<SandBoulder>(SceneName.ThuddSmash, seconds: 1);
        boulder.Grow(0.5f);
        Stage.Run(0.6f);
        Assert.True(boulder.Transform.Parent == boulder.hand);
        Assert.Equal(1, boulder.Transform.WorldScale.X, 0.05f);
        // Taken while the boulder is still in the hand; the aim and the later checks count from
        // this point.
        Vector3 from = boulder.Transform.Position;
        boulder.FlyTo(from + new Vector3(8, 0, 0));
        Stage.Run(0.5f);
        // Half a second into the flight it should be about midway along the 8 units, and 1 to 2
        // higher than it started.
        Assert.InRange(boulder.Transform.Position.X - from.X, 3, 5);
        Assert.InRange(boulder.Transform.Position.Y - from.Y, 1, 2);
        // Called for its side effect: it clears the recorded sounds, so that the count at the end
        // covers only the rest of the flight.
        TimesHeard("", boulder);
        Stage.Run(0.6f);
        Assert.False(boulder.SceneObject.ActiveInHierarchy);
        Assert.Equal(0, Vector3.Distance(from + new Vector3(8, 0, 0), boulder.Transform.Position), 0.01f);
        Assert.Equal(1, TimesHeard("sand_bursts", boulder));
    }

    [Fact]
    public void With_each_hit_his_castle_loses_a_piece_from_the_turrets_down_and_strength_brings_them_back()
    {
        SandcastleBody castle = Open<SandcastleBody>(SceneName.ThuddSmash, seconds: 1);
        // The order in which pieces fall, first to last; the check in the loop relies on it.
        string[] order = [DunegritsPieces.LeftTurret, DunegritsPieces.RightTurret, DunegritsPieces.Crown, DunegritsPieces.Battlements];
        int most = castle.health!.MaxValue;
        int before = 4;
        for (int strength = most; strength >= 0; strength--)
        {
            castle.health.Value = strength;
            int left = order.Count(IsThere);
            // The pieces left must be the last ones in the order. With 3 left, index 0 is gone and
            // 1 to 3 stand. No step runs after the health is set, so the castle has to react at
            // once.
            Assert.All(order.Index(), piece => Assert.Equal(piece.Index >= 4 - left, IsThere(piece.Item)));
            // The upper bound is the count from the strength before, so no piece may return while
            // strength falls.
            Assert.InRange(left, 0, before);
            before = left;
        }

        Assert.Equal(0, before);
        castle.health.Value = most;
        Assert.All(order, piece => Assert.True(IsThere(piece)));

        bool IsThere(string piece) => Part(castle, piece).SceneObject.ActiveSelf;
    }

    [Fact]
    public void When_the_ground_shakes_heroes_step_back_turn_to_the_place_and_roar_at_who_comes()
    {
        DunegritEntranceActivity fear = Open<DunegritEntranceActivity>(SceneName.ThuddSmash, seconds: 3);
        MonoActor[] heroes = [.. Here.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Hero))];
        // Just one unit from the first hero, so he at least has to step back to get beyond 3.8.
        Vector3 place = heroes[0].Transform.Position + Vector3.UnitX;
        fear.DunegritSpawning(place);
        // Distance and direction must hold for all heroes at the same poll.
        Assert.True(Happens(() => heroes.All(hero => Vector3.Distance(hero.Transform.Position, place) > 3.8f && IsTurned(hero)), within: 10));
        fear.EarthquakeEnded();
        Assert.True(Happens(() => heroes.All(static hero => Plays(hero, "Roar")), within: 3));
        Assert.All(heroes, hero => Assert.True(IsTurned(hero)));
        fear.DunegritEmerged();
        Assert.True(Happens(() => heroes.All(static hero => hero.Has(Traits.Idle)), within: 6));

        // Height is left out of the direction, and a dot product above 0.8 allows about 37 degrees
        // to either side.
        bool IsTurned(MonoActor hero) =>
            Vector3.Dot(hero.Transform.Forward, ((place - hero.Transform.Position) with { Y = 0 }).Normalized()) > 0.8f;
    }
}
