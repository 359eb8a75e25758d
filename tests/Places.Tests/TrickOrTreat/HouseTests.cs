/*
 * Checks how the houses of the street answer a touch, and what the greedy one does unasked. Most
 * of it follows one pattern: open the street, touch something, then poll for movement, sounds and
 * animations in the order in which they must come. Sounds are counted with Heard, so a count of
 * one also proves that nothing was played twice. The time limits follow on from one another, so a
 * longer animation in the scene can make a later check fail.
 */
using Bravonauts.Places.TrickOrTreat;

namespace Bravonauts.Places.Tests;

/// <summary>What the houses of the street do with those who come to their doors.</summary>
public sealed class HouseTests : CornerTest
{
    [Fact]
    public void The_carpet_licks_whoever_is_nearest_up_to_the_hair_and_makes_him_laugh()
    {
        LickingCarpet bell = Open<LickingCarpet>(SceneName.BravonautsTrickOrTreat_main, seconds: 1);
        Vector3 mouth = bell.tongue!.Position;
        MonoActor nearest = Heroes.First();
        // Puts this hero on the ground near the mouth: y becomes mouth.Y - mouth.Y = 0, and with
        // offsets of 1 and -2 he stands about 2.24 away on the flat. That makes him the nearest
        // whatever place he had before.
        nearest.Transform.Position = mouth + new Vector3(1, -mouth.Y, -2);
        Stage.Step();
        Touch(bell);
        Assert.Equal(1, Heard("doorbell", bell.SceneObject));
        // Heights are left out here, because the tongue first has to reach his feet and is checked
        // against the height of his face afterwards.
        Assert.True(Happens(() => Vector2.Distance(Flat(bell.tip!.Position), Flat(nearest.Place())) < 0.6f, within: 1));
        Assert.True(Happens(() => bell.tip!.Position.Y > nearest.Place("face").Y, within: 1));
        Assert.True(Plays(nearest, "Laugh"));
        Assert.True(Happens(() => !bell.tip!.SceneObject.ActiveSelf, within: 2));
        Assert.Equal(0, Vector3.Distance(mouth, bell.tongue.Position), 0.1f);
        Assert.Equal(2, Heard("lick"));
        Assert.True(Happens(() => nearest.Has(Traits.Idle), within: 2));

        static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
    }

    [Fact]
    public void Whoever_is_slapped_turns_his_head_once_all_round()
    {
        HouseStealCandyActivity house = Open<HouseStealCandyActivity>(SceneName.BravonautsTrickOrTreat_main, seconds: 1);
        Touch(house.head!);
        Assert.Equal(1, Heard("house_ouch"));
        // The second slap comes while the head is still turning from the first. It must not add a
        // turn, so 360 degrees are expected and not 720.
        Touch(house.head!);
        Assert.Equal(360, MathF.Abs(TurnOf(house.head!, seconds: 2)), 1f);
        // A full turn has to end upright. DeltaAngle takes the short way round, so 359.5 counts as
        // half a degree off and passes.
        Assert.Equal(0, Rotations.DeltaAngle(0, house.head!.LocalEulerAngles.Z), 1f);
    }

    [Fact]
    public void The_house_sucks_with_its_mouth_open_gulps_and_throws_confetti()
    {
        HouseStealCandyActivity house = Open<HouseStealCandyActivity>(SceneName.BravonautsTrickOrTreat_main, seconds: 1);
        float shut = house.mouth!.LocalPosition.Y;
        Transform leaf = house.promptableDoorObject!.Find("Door")!.Transform;
        Assert.True(Happens(() => house.IsStealing.Value, within: 12));
        Assert.True(Happens(() => house.mouth.LocalPosition.Y < shut - 0.7f && house.inhaleParticleSystem!.Count > 0, within: 2));
        Assert.True(IsHumming("vacuum"));
        // None of the three numbers can be negative, so a sum of zero means no confetti, no gulp
        // and no boom while the house is still sucking.
        Assert.Equal(0, house.confettiParticles!.Count + Heard("house_gulp") + Heard("house_boom"));
        Assert.True(Happens(() => Heard("house_gulp") > 0, within: 9));
        Assert.Equal(shut, house.mouth.LocalPosition.Y, 0.01f);
        Assert.False(IsHumming("vacuum"));
        // The turn is measured for 1.35 seconds from the gulp on, and 20 degrees of slack allow
        // for where the measuring begins and ends. The confetti has to follow within half a second
        // of that.
        Assert.Equal(360, MathF.Abs(TurnOf(house.head!, seconds: 1.35f)), 20f);
        Assert.True(Happens(() => house.confettiParticles.Count > 0 && Heard("house_boom") == 1, within: 0.5f));
        Assert.True(Happens(() => MathF.Abs(Rotations.DeltaAngle(0, leaf.LocalEulerAngles.Y)) > 5, within: 1), "Its door invites nobody.");
    }

    [Fact]
    public void Who_knocks_sees_the_nearest_free_hero_come_to_this_door_and_be_glad_of_something_sweet()
    {
        Open<CallsForSweets>(SceneName.BravonautsTrickOrTreat_main, seconds: 3);
        HashSet<MonoActor> served = [];
        foreach (CallsForSweets house in Here.FindAll<CallsForSweets>())
        {
            Vector3 doorstep = house.doorstep!.Position;
            // The hero is predicted before the touch, since he leaves his place afterwards.
            // Whoever already holds something is passed over, so each further house must call
            // somebody else.
            MonoActor hero = Heroes.Where(static one => !one.Has(Traits.HoldingItem)).MinBy(one => Vector3.Distance(one.Place(), doorstep))!;
            Touch(house);
            Assert.True(Happens(() => hero.Has(Traits.HoldingItem), within: 12), $"{hero.Name} has got nothing.");
            Assert.InRange(Vector3.Distance(hero.Place(), doorstep), 0, 1.5f);
            Assert.True(Happens(() => Plays(hero, "Happy"), within: 2));
            // Add returns false for a hero who is already in the set, which fails the test if one
            // of them is served twice.
            Assert.True(served.Add(hero));
            // He has to be done being glad before the next house is tried, or the next choice
            // would begin while he is still busy.
            Assert.True(Happens(() => hero.Has(Traits.Idle), within: 4));
        }
    }

    [Fact]
    public void People_in_masks_salute_whoever_comes_from_the_menu()
    {
        Stage.Scenes.Open("MainMenu");
        Stage.Run(0.2f);
        GoTo("TOT_main", from: ShellScenes.Home);
        TOTIntroSequence intro = Here.FindAll<TOTIntroSequence>().Single();
        MonoActor[] people = [.. Here.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Civilian))];
        // The landing places are read at the start, while the heroes are still to come, and
        // compared with where they stand at the end.
        Vector3[] places = [.. intro.heroes.Select(static hero => hero.place!.Position)];
        Assert.Equal(1, Heard("street_intro"));
        Assert.True(Happens(() => people.Any(somebody => Plays(somebody, "Salute") && FacesChild(somebody)), within: 6));
        // The blocker must still be up during the greeting, so that the intro has not ended before
        // the heroes arrive.
        Assert.True(intro.blocker!.ActiveSelf);
        Assert.True(Happens(() => Heard("heroes") == 1, within: 9));
        Assert.True(Happens(() => Heroes.All(static hero => hero.Place().Y < 0.1f), within: 4));
        Assert.All(intro.heroes.Zip(places), static pair => Assert.Equal(pair.Second.X, pair.First.hero!.Place().X, 0.5f));
    }
}
