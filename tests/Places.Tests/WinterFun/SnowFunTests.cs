/*
 * Plays the snow hill next to the workshop: throwing and being hit, climbing, sliding, sledding,
 * and being called away from any of it. The constructor leads everyone there and waits for five
 * characters. Tests put characters where they need them with StandAt or AttachToPeg, start a deed
 * through the controller or a finger, and wait with Happens for the outcome. The characters also
 * act by themselves, so GetsUp and several loops try again rather than expect the first attempt to
 * work. Top, the peg on the hill, is shared by climbers and the sled, and whatever occupies it
 * decides what can happen next.
 */
using Bravonauts.Content.Kits;
using Bravonauts.Places.WinterFun;
using quillory.prototyping_V2;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Next to the workshop snowballs fly, and one comes down the hill in every way there is.</summary>
public sealed class SnowFunTests : WinterFunTest
{
    public SnowFunTests()
    {
        // The picture goes with whom a finger leads, and the others come along.
        Starbrave.StandAt(WinterFunPlan.SnowFun.At(0, -2));
        Floor.SetActiveBrickling(Starbrave);
        Assert.True(Happens(() => Snow.ActivityCharacters.Count == 5 && Heroes.All(IsInPicture), 12));
    }

    private static SnowFunActivityController Snow => SnowFunActivityController.Instance!;

    private static SnapPeg Top => Snow.hillSlideTopPeg!;

    [Fact]
    public void Everybody_throws_at_everybody_and_is_hit()
    {
        Character[] all = [.. Snow.ActivityCharacters];
        HashSet<Character> hit = [];
        // Thirty throws at most, six for each of the five; a snowball that misses is no failure,
        // since its target stays open for a later one.
        for (int i = 0; i < all.Length * 6 && hit.Count < all.Length; i++)
        {
            Character thrower = all[i % all.Length];
            // Takes the first one not hit yet. If only the thrower himself is left, he throws at
            // the next in the row, and his own turn as a target comes with another thrower.
            Character target = all.Where(other => other != thrower && !hit.Contains(other)).FirstOrDefault(all[(i + 1) % all.Length]);
            thrower.StandAt(WinterFunPlan.SnowFun.At(-6, -2.4f));
            target.StandAt(WinterFunPlan.SnowFun.At(1, -2.4f));

            // Who holds a shield before himself isn't hit.
            (target as Starbrave)?.HideShield();
            // Hits add up, and somebody else's snowball may have landed earlier, so only a rise
            // from here on counts.
            int before = Snow.HitsOf(target);
            Snow.ThrowSnowballAtCharacter(thrower, target);
            if (Happens(() => Snow.HitsOf(target) > before, 4))
            {
                hit.Add(target);
            }
        }

        Assert.Equal(all.Length, hit.Count);
        Assert.True(Happens(() => all.All(character => !character.IsInAir), 8));
    }

    [Fact]
    public void Who_is_near_and_who_is_far_counts_for_grown_ups_and_for_children()
    {
        Character[] row = [Starbrave, Snow.kidCharacters[0], Voltan, Snow.kidCharacters[1], Thudd];
        for (int i = 0; i < row.Length; i++)
        {
            // They stand at -5, -3, -1, 1 and 3, and are measured from -6, so the distances grow
            // from 1 to 9 along the row. Without Starbrave the nearest hero is Voltan at -1, as
            // the child at -3 isn't a hero.
            row[i].StandAt(WinterFunPlan.SnowFun.At(2 * i - 5, -2.5f));
        }

        Vector3 here = WinterFunPlan.SnowFun.At(-6, -2.5f);
        Assert.True(Snow.TryGetClosestHero(here, out Character? nearest) && nearest == Starbrave);
        Assert.True(Snow.TryGetClosestHero(here, out nearest, exceptionCharacter: Starbrave) && nearest == Voltan);
        Assert.True(Snow.TryGetClosestKid(here, out Character? kid) && kid == row[1]);
        Assert.True(Snow.TryGetFurthestHero(here, out Character? farthest) && farthest == Thudd);
        Thudd.AttachToPeg(Top);
        // Thudd hangs on a peg now and is passed over, which leaves Voltan as the farthest hero.
        Assert.True(Snow.TryGetFurthestHero(here, out farthest, unpeggedOnly: true) && farthest == Voltan);
    }

    [Fact]
    public void Each_climbs_the_hill_and_comes_down_in_its_own_way()
    {
        // Copied first, so the loop goes on undisturbed if somebody joins or leaves the activity
        // meanwhile.
        foreach (Character climber in Snow.ActivityCharacters.ToArray())
        {
            for (int round = 0; round < 2; round++)
            {
                climber.StandAt(WinterFunPlan.SnowFun.At(-3, -1));
                string way = "on foot";
                // Each frame high over the snow overwrites the way, and the others leave it as it
                // is, so "on foot" remains only for one who never was up there. The subscription
                // ends before the slide, which would otherwise be mixed in.
                using (Every.Frame.Subscribe(_ => way = WayUp(climber) ?? way))
                {
                    Assert.True(GetsUp(climber), $"{climber} gets up; {climber.Transform.Position} {Top.AttachedObject}");
                }

                Assert.Equal(climber == Thudd ? "in a leap" : climber == Voltan ? "in flight" : "on foot", way);
                Snow.HandleCharacterPointerDown(climber);
                // Being in the air has to be seen first; only then does the check for the ground
                // below speak of a landing.
                Assert.True(Happens(() => climber.Transform.Position.Y > 0.5f && climber.IsInAir, 2));
                Assert.True(Happens(() => !climber.IsInAir && climber.Transform.Position.Y < 0.05f && climber.InputHandler.Enabled, 12),
                    $"{climber} gets down; {climber.Transform.Position}");
                // Above 0.95 the body leans less than about 18 degrees.
                Assert.True(climber.Transform.Up.Y > 0.95f, $"{climber} stands upright");
            }
        }
    }

    [Fact]
    public void A_full_sled_goes_down_and_is_there_again_and_a_finger_may_take_it_from_anybody()
    {
        for (int round = 0; round < 3; round++)
        {
            Character[] riders = [Starbrave, Snow.kidCharacters[0], Snow.kidCharacters[1]];
            Array.ForEach(riders, rider => rider.StandAt(WinterFunPlan.SnowFun.At(-3, -1)));
            // Somebody may have climbed up by himself and would keep the sled from the peg. If the
            // sled is already there, no character is found and nothing is moved.
            if (Top.AttachedObject.OrNull()?.Get<Character>() is { } waiting)
            {
                waiting.StandAt(WinterFunPlan.SnowFun.At(3, -2));
            }

            Snow.Sled.ConnectivityAgent.AttachToPeg(Top);
            foreach (Character rider in riders)
            {
                // Asked for each rider anew, because the one before has just taken a seat.
                Assert.True(Snow.Sled.TryGetClosestAvailablePeg(rider.Transform.Position, out SnapPeg? seat));
                rider.AttachToPeg(seat);
            }

            // Nothing here gives the start: once the three have sat down, the sled has to leave by
            // itself within two seconds.
            Assert.True(Happens(() => Snow.IsSledding, 2), $"round {round}");
            Assert.True(Happens(() => !Snow.IsSledding, 12));
            Assert.True(Happens(() => riders.All(rider => !rider.IsInAir && rider.Transform.Position.Y < 0.5f), 12));
            if (Snow.Sled.Peg == null)
            {
                // It lies there for whoever wants it.
                Finger.Drag(Snow.Sled.SceneObject, Spot.Viewport(0.4f, 0.4f), 0.5f);
                // After the ride the sled may already be on a peg. Only if it lies free is it
                // dragged, and then it must find a peg within four seconds.
                Assert.True(Happens(() => Snow.Sled.Peg != null, 4));
            }
        }
    }

    [Fact]
    public void Whoever_a_finger_puts_on_the_top_with_the_sled_sits_down_on_it_and_others_come_along()
    {
        Starbrave.HoldItem(Snow.Sled.SceneObject);
        // Picking up takes a while, and he has to hold the sled before he is put on the top, or he
        // would arrive there without it.
        Assert.True(Happens(() => Starbrave.ItemHoldPeg.AttachedObject == Snow.Sled.SceneObject, 2));
        PutOn(Top, Starbrave);
        Assert.True(Happens(() => Snow.Sled.Peg == Top && Snow.Sled.IsSledPeg(Starbrave.ConnectivityAgent.AttachedPeg), 2));
        // Both must be true at the same moment: the sled is going and carries more than one.
        Assert.True(Happens(() => Snow.IsSledding && Snow.Sled.GetAttachedCharactersCount() > 1, 30));
    }

    [Fact]
    public void A_tap_on_who_sits_on_the_sled_sends_both_down_the_hill_and_on_the_ground_it_makes_him_get_up()
    {
        Character kid = Snow.kidCharacters[0];
        Snow.Sled.ConnectivityAgent.AttachToPeg(Top);
        kid.AttachToPeg(Snow.Sled.SnapPegs[0]);
        Finger.Tap(kid.SceneObject);
        Assert.True(Snow.IsSledding);
        // Watches two seconds of the ride for a moment in which the sled is going without him;
        // none may come.
        Assert.False(Happens(() => Snow.IsSledding && !Snow.Sled.IsSledPeg(kid.ConnectivityAgent.AttachedPeg), 2), "He fell off.");

        Assert.True(Happens(() => !Snow.IsSledding, 12));
        // On its park peg the sled can't slide, so the same tap has to make the rider leave it.
        Snow.Sled.ConnectivityAgent.AttachToPeg(Snow.sledParkPeg!);
        Starbrave.AttachToPeg(Snow.Sled.SnapPegs[1]);
        for (int taps = 0; taps < 2; taps++)
        {
            Finger.Tap(Starbrave.SceneObject);
            Stage.Run(4);
        }

        Assert.False(Snow.Sled.IsSledPeg(Starbrave.ConnectivityAgent.AttachedPeg));
    }

    [Fact]
    public void A_sled_left_lying_comes_along_with_whoever_slides_next()
    {
        Character kid = Snow.kidCharacters[0];
        // Any character may come down first and take the sled along, so the kid gets up to twelve
        // tries, and the loop ends when he holds it.
        for (int tries = 0; tries < 12 && kid.ItemHoldPeg.AttachedObject != Snow.Sled.SceneObject; tries++)
        {
            kid.StandAt(WinterFunPlan.SnowFun.At(-3, -1));
            Assert.True(GetsUp(kid));
            // Taken off without telling the handlers, so that nobody reacts before the sled lies
            // on the tunnel's way, at the third point from the end.
            Snow.Sled.ConnectivityAgent.RemoveFromPeg(invokeHandlers: false);
            Snow.Sled.Transform.Position = SnowPlan.TunnelWay[^3];
            // The result of the wait below is dropped on purpose: it ends when anybody holds the
            // sled, and the loop's condition then asks whether it is the kid.
            Snow.HandleCharacterPointerDown(kid);

            // Somebody else may come down before.
            Happens(() => Snow.Sled.Peg is { IsHoldPeg: true }, 6);
        }

        Assert.Same(Snow.Sled.SceneObject, kid.ItemHoldPeg.AttachedObject);
        Assert.True(Happens(() => Snow.Sled.Peg == Top, 20), "and up again");
    }

    [Fact]
    public void Whoever_is_called_away_in_the_middle_of_anything_comes()
    {
        // Failure messages name a deed by its place in this array, counted from 0, so "5" is the
        // slide caught after 1.6 seconds. The three waits interrupt the slide at different points
        // on the way; a new deed is best added at the end to keep the numbers.
        Action<Character>[] deeds =
        [
            Snow.GoToHillAndClimbUp,
            hero => Snow.ThrowSnowballAtCharacter(hero, Snow.kidCharacters[0]),
            hero => hero.HoldItem(Snow.Sled.SceneObject),
            hero => hero.AttachToPeg(Top),
            hero => SlideFromTop(hero, wait: 0.4f),
            hero => SlideFromTop(hero, wait: 1.6f),
            hero => SlideFromTop(hero, wait: 3),
            Sled,
        ];
        foreach (WinterHero hero in Heroes)
        {
            // Someone else leads, so the hero under test has to break off his deed by himself in
            // order to follow.
            WinterHero leader = Heroes.First(other => other != hero);
            foreach (Action<Character> deed in deeds)
            {
                string what = $"{hero}, {Array.IndexOf(deeds, deed)}";
                hero.StandAt(WinterFunPlan.SnowFun.At(-2, -1));
                deed(hero);
                Stage.Run(0.5f);
                Lead(leader, WinterFunPlan.Workshop);
                // Being in the picture isn't enough: he must stand upright on the ground, off
                // every peg, ready for a finger, and belong to the workshop.
                Assert.True(Happens(() => Heroes.All(IsInPicture) && IsUpAndAbout(hero)
                    && hero.CurrentActivity is SantasWorkshopActivityController, 14), $"{what}: {hero.Transform.Position}");
                Lead(leader, WinterFunPlan.SnowFun);
                // All five must be back before the next deed, which may need a child as a target
                // or the sled on the hill.
                Assert.True(Happens(() => Heroes.All(IsInPicture) && Snow.ActivityCharacters.Count == 5, 14),
                    $"{what}: and back; {hero.Transform.Position}");
            }
        }

        // After all these broken-off deeds the sled must still answer to a finger.
        Assert.True(Happens(() => Snow.Sled.InputHandler.Enabled, 20));
    }

    [Fact]
    public void Feet_leave_prints_in_the_snow_and_none_on_a_peg()
    {
        ParticleSystem prints = Starbrave.Get<FootPrintsParticlesController>()!.ps!;
        prints.Clear();
        Starbrave.StandAt(WinterFunPlan.SnowFun.At(-6, -2.5f));
        Starbrave.GoToDestination(WinterFunPlan.SnowFun.At(0, -2.5f));
        Assert.True(Happens(() => prints.Count > 5, 6));
        Assert.All(prints.Particles.ToArray(), static print => Assert.InRange(print.Position.Y, 0, 0.1f));
        Starbrave.AttachToPeg(Top);
        // Lets the jump to the peg pass before clearing, so that prints from the snow aren't
        // counted against the second spent up there.
        Stage.Run(0.1f);
        prints.Clear();
        Stage.Run(1);
        Assert.Equal(0, prints.Count);
    }

    [Fact]
    public void Stones_glide_on_the_pond_and_nobody_walks_there()
    {
        SceneObject stone = Here.FindAll<GlidesWithFinger>().First().SceneObject;
        Vector3 before = stone.Transform.Position;
        // The heroes are moved aside, so that it is the tap that sets the stone gliding.
        Array.ForEach(Heroes, static hero => hero.StandAt(WinterFunPlan.SnowFun.At(4, -2.5f)));
        Finger.Tap(stone);
        Assert.True(Happens(() => Vector3.Distance(stone.Transform.Position, before) > 0.5f, 2));
        Starbrave.StandAt(SnowPlan.Pond);
        // Put right onto the pond, he has to end up in front of it.
        Assert.True(Starbrave.Transform.Position.Z < SnowPlan.PondFront);
    }

    [Fact]
    public void Whoever_forgets_on_the_hill_why_he_came_goes_on_all_the_same()
    {
        foreach (WinterHero hero in Heroes)
        {
            hero.StandAt(WinterFunPlan.SnowFun.At(-3, -1));
            Snow.GoToHillAndClimbUp(hero);
            // Interrupts him late on the climb, above 4.2, where he can neither stay nor simply
            // stand.
            Assert.True(Happens(() => hero.Transform.Position.Y > 4.2f, 9), $"{hero}");
            hero.TurnTo(default);
            // Either end will do: he snaps onto a peg or is down on the snow again. Hanging in
            // between for six seconds fails.
            Assert.True(Happens(() => hero.ConnectivityAgent.HasClicked || hero.Transform.Position.Y < 0.05f, 6),
                $"{hero} {hero.Transform.Position}");
        }
    }

    /// <summary>What it looks like just now, if he is high over the snow.</summary>
    private static string? WayUp(Character climber)
    {
        Vector3 place = climber.Transform.Position;
        // Measured from the snow below him and not from zero: a walker at 4 on a slope 4 high is
        // at 0, while one at 7.5 over the same spot is 3.5 up and counts as high.
        bool isHigh = place.Y - SnowPlan.HeightAt(place.X, place.Z) > 3;
        // Voltan counts as flying only while his first jet emits; without it he would be in a leap
        // like anybody else.
        return !isHigh ? null : climber == Voltan && Voltan.jetParticleSystems[0].emits ? "in flight" : "in a leap";
    }

    private static bool IsUpAndAbout(Character character) =>
        !character.IsInAir && character.Transform.Position.Y < 0.05f && character.Transform.Up.Y > 0.95f && character.InputHandler.Enabled
            && !character.ConnectivityAgent.AttachedPeg.Exists();

    private void Lead(WinterHero leader, WinterRoom room)
    {
        // The picture goes with the active hero, so he is set down in the room first and made
        // active afterwards; the others then have to follow.
        leader.StandAt(room.At(0, -2));
        Floor.SetActiveBrickling(leader);
    }

    private void SlideFromTop(Character hero, float wait)
    {
        // Starts on the peg without the climb, and returns while the slide may still be under way,
        // depending on the wait.
        hero.AttachToPeg(Top);
        Snow.SlideDownTheHill(hero);
        Stage.Run(wait);
    }

    private void Sled(Character hero)
    {
        Snow.Sled.ConnectivityAgent.AttachToPeg(Top);
        // Any free seat will do, so the place to measure from doesn't matter. With one rider the
        // sled isn't full, and the start is given by hand below.
        Assert.True(Snow.Sled.TryGetClosestAvailablePeg(default, out SnapPeg? seat));
        hero.AttachToPeg(seat);
        Snow.SledDownTheHill();
    }

    /// <summary>A snowball on the way may make him forget where he was going, and the sled may wait up there.</summary>
    private bool GetsUp(Character climber)
    {
        // Six tries of up to nine seconds each; false means that he never got there.
        for (int tries = 0; tries < 6; tries++)
        {
            Snow.HandleSledPointerDown();
            // Sent only when idle, on the ground and off every peg. Otherwise he may already be
            // climbing, and the wait below gives him time to finish.
            if (climber.IsIdle() && !climber.IsInAir && !climber.ConnectivityAgent.AttachedPeg.Exists())
            {
                Snow.GoToHillAndClimbUp(climber);
            }

            // Being attached isn't enough, since he may still be on his way into place; HasClicked
            // tells that he has arrived, and a tap can then send him down.
            if (Happens(() => Top.AttachedObject == climber.SceneObject && climber.ConnectivityAgent.HasClicked, 9))
            {
                return true;
            }
        }

        return false;
    }
}
