/*
 * Tries out the small surprises in the foyer and in the room with the cups: chandelier, portraits,
 * invitations at the doors, spider, nested cups and a ticklish cup. Open loads the scene and
 * returns the one thing under test; the test then touches it and measures transforms, sounds or
 * animations over simulated time. Local functions such as Gaze, Rows and Far turn a look, a scarf
 * or a cup's place into numbers that can be compared.
 */
using Bravonauts.Places.TrickOrTreat;

namespace Bravonauts.Places.Tests;

/// <summary>What hangs, knits and hides in the rooms of the greedy house.</summary>
public sealed class RoomTests : CornerTest
{
    [Fact]
    public void When_the_house_has_hiccups_everybody_in_it_hops()
    {
        HiccupChandelier chandelier = Open<HiccupChandelier>(SceneName.BravonautsTrickOrTreat_foyer, seconds: 6);
        Dictionary<MonoActor, float> heights = Heroes.ToDictionary(static hero => hero, static _ => 0f);
        Touch(chandelier);
        Assert.Equal(1, Heard("hiccup", chandelier.SceneObject));
        // The condition never holds, on purpose: Happens serves here as a loop that looks at the
        // heroes for two full seconds, and its result is not used.
        Happens(() =>
        {
            // Keeps the greatest height seen for each hero, so heights of 0, 0.5 and 0.3 leave
            // 0.5. The heroes need not hop at the same moment.
            heights.Keys.ToList().ForEach(hero => heights[hero] = MathF.Max(heights[hero], hero.Place().Y));
            return false;
        }, within: 2);
        Assert.All(heights, static hop => Assert.InRange(hop.Value, 0.2f, 3));
        Assert.All(heights.Keys, static hero => Assert.Equal(0, hero.Place().Y, 0.05f));
    }

    [Fact]
    public void Portraits_look_after_the_finger()
    {
        Portrait portrait = Open<Portrait>(SceneName.BravonautsTrickOrTreat_foyer);
        Transform pupil = portrait.Transform.Children.First(static part => part.SceneObject.Name == "Pupil");
        // Each look is read after the finger has rested for 0.1 seconds. Left and right are
        // compared at one height, down and up at one side, so only one direction changes in each
        // pair.
        Vector3 right = Gaze(0.98f, 0.6f);
        Vector3 left = Gaze(0.02f, 0.6f);
        Vector3 down = Gaze(0.2f, 0.02f);
        Vector3 up = Gaze(0.2f, 0.99f);
        Assert.True(right.X > left.X + 0.05f && up.Y > down.Y + 0.05f, $"{left} {right} {down} {up}");

        Vector3 Gaze(float x, float y)
        {
            Finger.Down(Spot.Viewport(x, y)).Wait(0.1f).Up();
            return pupil.LocalPosition;
        }
    }

    [Fact]
    public void One_hero_after_the_other_waves_from_left_to_right_while_his_door_shakes()
    {
        FoyerTimeout invitations = Open<FoyerTimeout>(SceneName.BravonautsTrickOrTreat_foyer);
        // Doors and heroes are both sorted by x, so the same index stands for a door and the hero
        // who points it out.
        SceneObject[] doors = [.. Here.FindAll<ShakesWhenPrompted>().Select(static door => door.SceneObject)
            .OrderBy(static door => door.Transform.Position.X)];
        MonoActor[] heroes = [.. invitations.mappings.Select(static turn => turn.actor!).OrderBy(static hero => hero.Place().X)];
        for (int i = 0; i < heroes.Length; i++)
        {
            SceneObject? shaken = null;
            // The door found is kept in a variable outside the condition, so that it can be
            // compared with the expected one afterwards. Find gives null while all doors are
            // still.
            Assert.True(Happens(() => (shaken = Array.Find(doors, IsShaking)) != null, within: 9));
            Assert.Same(doors[i], shaken);
            Assert.True(Happens(() => Plays(heroes[i], "Wave"), within: 1), $"{heroes[i].Name} doesn't wave.");
            // Lets this door come to rest, as the next search would otherwise find it again.
            Stage.Run(2);
        }

        // Measured the short way round from zero: an angle of 358 is 2 degrees off and counts as
        // shaking, 359.5 does not.
        static bool IsShaking(SceneObject door) => MathF.Abs(Rotations.DeltaAngle(0, door.Transform.LocalEulerAngles.Z)) > 1;
    }

    [Fact]
    public void The_spider_knits_its_scarf_longer_and_begins_anew_when_a_finger_comes()
    {
        KnittingSpider spider = Open<KnittingSpider>(SceneName.BravonautsTrickOrTreat_cups);
        int before = Rows();
        Stage.Run(3.1f);
        // Two rows must be added in 3.1 seconds, counted from those already visible, however many
        // the scarf starts with.
        Assert.Equal(2, Rows() - before);
        Assert.True(spider.rows[0].Transform.Position.Y > spider.rows[1].Transform.Position.Y, "It grows upwards.");
        Touch(spider);
        Stage.Run(0.6f);
        Assert.Equal(1, Rows());
        Assert.Equal(1, Heard("needles"));

        int Rows() => spider.rows.Count(static row => row.ActiveSelf);
    }

    [Fact]
    public void Under_each_cup_is_a_smaller_one_and_under_the_last_somebody_who_says_peep()
    {
        SmashablePumpking pumpkin = Open<SmashablePumpking>(SceneName.BravonautsTrickOrTreat_cups);
        pumpkin.Smash();
        NestedCups nest = pumpkin.smashedView!.GetInChildren<NestedCups>()!;
        // Pairs each cup with the next one, the first with the second and so on, so the list must
        // run from the largest to the smallest.
        Assert.All(nest.cups.Zip(nest.cups.Skip(1)), static pair => Assert.True(pair.First.LocalScale.X > pair.Second.LocalScale.X));
        Stage.Run(1.4f);
        Assert.All(nest.cups, static cup => Assert.Equal(Vector3.Zero, cup.LocalPosition));
        for (int round = 0; round < 2; round++)
        {
            for (int off = 1; off <= nest.cups.Count; off++)
            {
                // Counts the cups moved aside from the front of the list up to the first that
                // still stands. With off = 2 the first two must be away and, by the next check,
                // the others still in the middle.
                Assert.True(Happens(() => nest.cups.TakeWhile(static cup => Far(cup) > 0.4f).Count() == off, within: 1.6f), $"{off}");
                Assert.All(nest.cups.Skip(off), static cup => Assert.Equal(0, Far(cup), 0.01f));
            }

            Assert.True(Happens(() => Heard("peep") == round + 1, within: 1));
            Assert.Equal(0, Far(nest.chick!), 0.1f);
            Stage.Run(1);
            Touch(nest);
            // The cups have to be back together after the first round, since the second one starts
            // from there. After the second round their return is not required.
            Assert.True(Happens(() => nest.cups.TrueForAll(static cup => Far(cup) < 0.01f), within: 1) || round == 1);
        }

        // Height is left out: a cup that is merely lifted still counts as being in its place.
        static float Far(Transform one) => new Vector2(one.LocalPosition.X, one.LocalPosition.Z).Length();
    }

    [Fact]
    public void A_tickled_cup_giggles_with_its_eyes_shut()
    {
        CupFace cup = Open<CupFace>(SceneName.BravonautsTrickOrTreat_cups);
        Transform eye = cup.look!.Transform.Children.First(static part => part.SceneObject.Name == "Eye");
        Touch(cup);
        Stage.Run(0.1f);
        Assert.InRange(eye.LocalScale.Y, 0.05f, 0.3f);
        Assert.Equal(1, Heard("cup_giggles", cup.SceneObject));
        Assert.True(Happens(() => eye.LocalScale.Y == 1, within: 1));
    }
}
