/*
 * Plays the Ducklings, Springboard, Dandelion, Diving pool, Balloons and Gifts plots with a
 * simulated finger and checks how the actors respond. Each class passes its plot's name to
 * PlaygroundTest, and its tests then tap or drag, let the stage run, and read traits, places and
 * held things. Reactions whose moment is not fixed are polled with Happens up to a limit, and
 * polling moves the stage on, so every check starts from where the last one ended. For that reason
 * the order of the checks matters: many first wait for a state to be left before they wait for it
 * to return.
 */
namespace Gallery.Tests;

public sealed class DucklingsPlotTests() : PlaygroundTest("Ducklings")
{
    /// <summary>
    /// Searches the plot again on each read, so a polled condition sees the actors as they are at
    /// that moment. The order is the one in which FindAll yields them.
    /// </summary>
    private MonoActor[] Ducklings => [.. Plot.FindAll<MonoActor>().Where(actor => actor.Has(Traits.Duckling))];

    [Fact]
    public void They_follow_the_hero_whom_the_child_plays_with_one_behind_the_other()
    {
        // Assert.All passes on an empty array, so this line does not prove that there are
        // ducklings; indexing the distances further down does, as it throws when there are none.
        Assert.All(Ducklings, duckling => Assert.True(duckling.Has(Traits.Following)));
        MonoActor kippo = Actor("Kippo");
        Finger.Drag(kippo, Spot.Viewport(0.85f, 0.25f), 1);
        Assert.True(Happens(() => Ducklings.All(duckling => Vector3.Distance(duckling.Place(), kippo.Place()) < 5), 8));
        // Sorted from nearest to farthest, so the last minus the first is the length of the line.
        // Distances of 1.2, 2 and 2.9 give 1.7 and pass, while a cluster that is 2 away all round
        // gives 0 and fails.
        float[] distances = [.. Ducklings.Select(duckling => Vector3.Distance(duckling.Place(), kippo.Place())).Order()];
        Assert.True(distances[^1] - distances[0] > 1);

        MonoActor twirlo = Actor("Twirlo");
        Finger.Tap(twirlo.SceneObject);
        // Only the nearest has to come this close to the new leader, because the others queue up
        // behind it.
        Assert.True(Happens(() => Ducklings.Min(duckling => Vector3.Distance(duckling.Place(), twirlo.Place())) < 1.6f, 10));
    }

    [Fact]
    public void One_that_is_carried_away_or_tapped_comes_after_the_others()
    {
        MonoActor kippo = Actor("Kippo");
        Finger.Tap(kippo.SceneObject);
        Stage.Run(3);
        // Kept in a variable so that the later steps follow this one actor, whatever order the
        // next search yields.
        MonoActor duckling = Ducklings[0];
        Finger.Drag(duckling, Spot.Viewport(0.9f, 0.6f), 0.5f);
        Assert.True(Happens(() => duckling.Has(Traits.Following), 3));
        Finger.Tap(duckling.SceneObject);
        Assert.True(Happens(() => Vector3.Distance(duckling.Place(), kippo.Place()) < 6, 10));
        // With their leader gone, the ducklings must still have the trait after a while, so losing
        // a leader may not set them free.
        kippo.DestroyIt();
        Stage.Run(2);
        Assert.All(Ducklings, one => Assert.True(one.Has(Traits.Following)));
    }
}

public sealed class SpringboardPlotTests() : PlaygroundTest("Springboard")
{
    private bool IsInPicture(MonoActor actor) => actor.IsSeenBy(Plot.Container.Require<Camera>("main"));

    [Fact]
    public void A_hero_pulls_back_whoever_flies_out_of_the_picture()
    {
        MonoActor pip = Actor("Pip");
        Finger.Drag(pip, Plot.Find("Springboard")!, 0.8f);
        // Pip has to leave the picture first. Without this step the next check could pass before
        // the flight has even begun.
        Assert.True(Happens(() => !IsInPicture(pip), 4));
        Assert.True(Happens(() => IsInPicture(pip) && IsBackOnGround(pip), 6));
        // The heroes are awaited one after another, each with its own limit, so time also passes
        // for the later ones while an earlier one lands.
        Assert.All(Plot.FindAll<MonoActor>().Where(actor => actor.Has(Traits.Hero)), hero => Assert.True(Happens(() => IsBackOnGround(hero), 3)));
    }

    [Fact]
    public void Without_a_hero_a_line_comes_from_the_sky()
    {
        // The array is a snapshot: the loop destroys the actors it goes through, and a live query
        // could change under it.
        foreach (MonoActor hero in Plot.FindAll<MonoActor>().Where(actor => actor.Has(Traits.Hero)).ToArray())
        {
            hero.DestroyIt();
        }

        // The second round shows that the rescue works again after it has been used once.
        for (int i = 0; i < 2; i++)
        {
            MonoActor pip = Actor("Pip");
            Finger.Drag(pip, Plot.Find("Springboard")!, 0.8f);
            Assert.True(Happens(() => !IsInPicture(pip), 4));
            Assert.True(Happens(() => IsInPicture(pip) && IsBackOnGround(pip), 6));
        }
    }

    [Fact]
    public void A_hero_who_is_lost_far_away_swings_back_to_the_childs_own()
    {
        MonoActor twirlo = Actor("Twirlo");
        Finger.Tap(Actor("Kippo").SceneObject);
        // Movement is switched off before the position is written, so that the component does not
        // work against the place set by hand.
        twirlo.GetActorComponent<IMovementComponent>()!.Disable(enableObstacle: false);
        twirlo.Transform.Position = new Vector3(-24, 0, 0);
        Assert.True(Happens(() => twirlo.Has(Traits.Swinging), 3));
        Assert.True(Happens(() => IsInPicture(twirlo) && IsBackOnGround(twirlo), 6));
    }
}

public sealed class DandelionPlotTests() : PlaygroundTest("Dandelion")
{
    [Fact]
    public void Who_is_dropped_beside_it_sinks_softly_and_can_be_caught_on_the_way()
    {
        MonoActor pip = Actor("Pip");
        Finger.Drag(pip, Spot.Viewport(0.55f, 0.9f), 0.6f);
        Stage.Run(0.5f);
        float height = pip.Place().Y;
        Stage.Run(1);
        // The drop is measured between two moments in the air. Sinking from 3 to 2.1 gives 0.9 and
        // passes; the lower bound rules out hanging still, the upper one a plain fall.
        Assert.InRange(height - pip.Place().Y, 0.4f, 2);
        Assert.True(pip.Has(Traits.Windblown));
        Finger.Drag(pip, Spot.Viewport(0.8f, 0.3f), 0.6f);
        Assert.True(Happens(() => IsBackOnGround(pip), 3));
        Assert.False(pip.Has(Traits.Windblown));
    }

    [Fact]
    public void A_tap_calls_somebody_whom_its_leaf_throws_up()
    {
        // The checks below watch Kippo alone, so the test relies on the tap on Kippo settling who
        // comes when the flower is tapped.
        MonoActor kippo = Actor("Kippo");
        Finger.Tap(kippo.SceneObject);
        Stage.Run(2);
        Finger.Tap(Plot.Find("Head")!);
        Assert.True(Happens(() => kippo.Place().Y > 3, 6));
        Assert.True(Happens(() => IsBackOnGround(kippo), 8));
    }
}

public sealed class DivingPoolPlotTests() : PlaygroundTest("Diving pool")
{
    [Fact]
    public void Who_is_dropped_in_goes_under_lies_on_the_water_and_climbs_out()
    {
        MonoActor momo = Actor("Momo");
        Finger.Drag(momo, Plot.Find("Diving pool")!, 0.8f);
        // Both must hold at the same poll: lying down and being below 0.4 means under water. The
        // next check waits for the same actor to rise above 0.75, still lying.
        Assert.True(Happens(() => momo.Has(Traits.Reclining) && momo.Place().Y < 0.4f, 3));
        Assert.True(Happens(() => momo.Place().Y > 0.75f, 3));
        Assert.True(momo.Has(Traits.Reclining));
        Assert.True(Happens(() => IsBackOnGround(momo), 8));
        Assert.False(momo.Has(Traits.Reclining));
    }

    [Fact]
    public void A_tap_calls_somebody_who_dives_from_the_board_and_can_be_fished_out()
    {
        MonoActor kippo = Actor("Kippo");
        Finger.Tap(kippo.SceneObject);
        Stage.Run(2);
        Finger.Tap(Spot.Viewport(0.38f, 0.42f));
        Assert.True(Happens(() => kippo.Has(Traits.Reclining), 10));
        // Leaves Kippo in the pool for a while, so that the finger takes it out of the water and
        // not out of the dive.
        Stage.Run(1.5f);
        Finger.Drag(kippo, Spot.Viewport(0.2f, 0.2f), 0.6f);
        Assert.True(Happens(() => IsBackOnGround(kippo), 4));
        Assert.False(kippo.Has(Traits.Reclining));
    }
}

public sealed class BalloonsPlotTests() : PlaygroundTest("Balloons")
{
    private MonoActor[] Balloons => [.. Plot.FindAll<MonoActor>().Where(actor => actor.Has(Traits.Balloon))];

    [Fact]
    public void Who_takes_a_balloon_floats_until_it_pops()
    {
        MonoActor holder = Fly(Balloons[0]);
        Assert.True(Happens(() => holder.Place().Y > 2, 4));

        // Pushed aside by a finger, it goes on floating.
        Finger.Drag(holder, Spot.Viewport(0.7f, 0.7f), 0.4f);
        Assert.True(Happens(() => holder.Has(Traits.Floating), 2));
        // Single also demands that the holder has just one actor in its hands, the balloon that
        // the tap is to pop.
        Finger.Tap(holder.Held().OfType<MonoActor>().Single().SceneObject);
        Assert.True(Happens(() => IsBackOnGround(holder), 4));
        Assert.False(holder.Has(Traits.Floating));
        // The count is read anew at each poll and has to be four once the popped balloon has had
        // time to be replaced.
        Assert.True(Happens(() => Balloons.Length == 4, 6));
    }

    [Fact]
    public void Two_who_meet_up_there_move_apart()
    {
        MonoActor one = Fly(Balloons[0]);
        MonoActor other = Fly(Balloons[1]);
        // Fly returns whoever holds the balloon, so two balloons must have found two different
        // holders before their distance means anything.
        Assert.NotEqual(one, other);
        Stage.Run(6);

        // A finger puts one right before the other, and lets go without a push.
        Finger.Down(other).MoveTo(one, 0.5f).Wait(0.5f).Up();
        // Makes sure that they start close together; otherwise the gap of more than 1.1 awaited
        // next could have been there all along.
        Assert.True(MathF.Abs(one.Place().X - other.Place().X) < 0.5f);
        Assert.True(Happens(() => MathF.Abs(one.Place().X - other.Place().X) > 1.1f, 12));
    }

    [Fact]
    public void Nobody_is_left_up_there_when_the_picture_moves_on()
    {
        MonoActor holder = Fly(Balloons[0]);
        Camera camera = Plot.Container.Require<Camera>("main");
        // Moves the camera instead of the holder, so the holder ends up outside the picture
        // without having been touched.
        camera.Transform.Position += new Vector3(40, 0, 0);
        Assert.True(Happens(() => IsBackOnGround(holder), 14));
    }

    /// <summary>
    /// Taps the balloon and waits until one actor both holds it and floats, then returns that
    /// actor. The holder is searched for at each poll because nobody has the balloon at first.
    /// Nothing runs between the last poll and the return, so the result is not null there.
    /// </summary>
    private MonoActor Fly(MonoActor balloon)
    {
        Finger.Tap(balloon.SceneObject);
        Assert.True(Happens(() => Holder() is { } holder && holder.Has(Traits.Floating), 6));
        return Holder()!;

        MonoActor? Holder() => Plot.FindAll<MonoActor>().FirstOrDefault(actor => actor.Holds(balloon));
    }
}

public sealed class GiftsPlotTests() : PlaygroundTest("Gifts")
{
    [Fact]
    public void A_tap_on_a_friend_lets_whoever_has_a_present_bring_it()
    {
        (MonoActor present, MonoActor kippo, MonoActor momo) = (Actor("Present"), Actor("Kippo"), Actor("Momo"));
        Finger.Drag(present, kippo, 0.5f);
        Assert.True(Happens(() => IsHeldBy(kippo), 3));
        Finger.Tap(momo.SceneObject);
        Assert.True(Happens(() => IsHeldBy(momo), 8));
        // The present must have changed hands, not merely be held by Momo as well.
        Assert.False(IsHeldBy(kippo));
        Assert.True(Happens(() => IsBackOnGround(kippo) && IsBackOnGround(momo), 4));

        bool IsHeldBy(MonoActor actor) => actor.Holds(present);
    }

    [Fact]
    public void A_tap_on_who_has_one_sends_it_to_the_nearest_and_a_tap_on_the_table_brings_it_back()
    {
        (MonoActor present, MonoActor kippo) = (Actor("Present"), Actor("Kippo"));
        Finger.Drag(present, kippo, 0.5f);
        Stage.Run(2);
        Finger.Tap(present.SceneObject);
        // The pattern fails on null, so the wait goes on while nobody holds the present and ends
        // only with a holder other than Kippo.
        Assert.True(Happens(() => Holder() is { } other && other != kippo, 8));
        Stage.Run(2);
        Finger.Tap(Plot.Find("Gift table")!);
        Assert.True(Happens(() => present.Has(Traits.Served), 8));
        Assert.Null(Holder());

        MonoActor? Holder() => Plot.FindAll<MonoActor>().FirstOrDefault(actor => actor.Holds(present));
    }

    [Fact]
    public void Who_is_carried_off_on_the_way_keeps_its_present()
    {
        (MonoActor present, MonoActor kippo) = (Actor("Present"), Actor("Kippo"));
        Finger.Drag(present, kippo, 0.5f);
        Stage.Run(1);
        Finger.Tap(Actor("Momo").SceneObject);
        // Long enough for Kippo to set out, short enough that the present has not been handed over
        // when the finger takes Kippo away.
        Stage.Run(0.7f);
        Finger.Drag(kippo, Spot.Viewport(0.2f, 0.4f), 0.5f);
        Assert.True(Happens(() => IsBackOnGround(kippo), 4));
        Assert.Contains(present, kippo.Held());
    }
}
