/*
 * Plays the fair as a child would: rides on the wheel, fights with the villain who takes it,
 * tents, stalls and the things at both ends. Most tests start with Come, which opens the fair,
 * counts won fights and shortens the pauses of the fight. Tests of the fight go on with Provoke,
 * which taps the wheel until the villain is there. After that they act through Finger and wait
 * with Happens for what must follow; AssertAllIsWell checks the state a won fight has to leave
 * behind.
 */
using Bravonauts.Cameras;
using Bravonauts.Places.Funfair;
using Bravonauts.Rides;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>A finger rides the wheel, and fights for it.</summary>
public sealed class FairTests : PlaceTest
{
    /// <summary>
    /// Counts the event Come subscribes to. The test framework makes a new instance for each case,
    /// so it starts at 0.
    /// </summary>
    private int won;

    private FerrisWheelActivity Wheel => Here.FindAll<FerrisWheelActivity>().Single();

    private JollopCacklorFightController Fight => Here.FindAll<JollopCacklorFightController>().Single();

    /// <summary>
    /// Outside a fight he is inactive, and a search of active objects alone would miss him.
    /// </summary>
    private MonoActor Cacklor =>
        Here.FindAll<MonoActor>(includeInactive: true).Single(static actor => actor.Name.StartsWith("Cacklor", StringComparison.Ordinal));

    /// <summary>
    /// Asked anew at each use, so after a way through a tent these are the heroes of the scene that
    /// is open then.
    /// </summary>
    private MonoActor[] Heroes => [.. Here.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Hero))];

    /// <summary>
    /// Both have to hold: the wheel is running again, and the villain has left the scene.
    /// </summary>
    private bool IsWheelWhole => Wheel.Get<FerrisWheelSpinner>()!.IsActive.Value && !Cacklor.SceneObject.ActiveInHierarchy;

    [Fact]
    public void Everybody_rides_and_can_be_pulled_off_at_the_top()
    {
        Come(from: null);
        MonoActor[] everybody = [.. Here.FindAll<MonoActor>()
            .Where(static actor => actor.Has(Traits.Humanoid) && !actor.HasAny([Traits.Villain, Traits.Resident])
                && MathF.Abs(actor.Place().X) < 8)];
        // Makes sure that the filter above has found the riders; with an empty array the loop
        // would pass without a ride.
        Assert.Equal(6, everybody.Length);
        foreach (MonoActor actor in everybody)
        {
            if (!actor.Has(Traits.Sitting))
            {
                // The wheel has turned for the rider before, so the lowest free seat is looked up
                // for each one.
                FerrisWheelSeat free = Wheel.seats.Where(static seat => !seat.seatClaimed).MinBy(static seat => seat.Transform.Position.Y)!;
                Finger.Drag(actor, free.peg!, 0.7f);
                Assert.True(Happens(() => actor.Has(Traits.Sitting), within: 3),
                    $"{actor.Name} does not ride: {actor.TraitInfo} at {actor.Place()}.");
            }

            // Who sat already when the test began was not dragged, but has a seat too and is
            // pulled off like the others.
            FerrisWheelSeat seat = Wheel.seats.Find(seat => seat.ownerOfSeat == (IActor)actor)!;
            // The wheel is sent to the seat three further on, which brings his own up. The
            // remainder keeps the index in the list: with six seats, 4 leads to 1.
            Wheel.Get<FerrisWheelSpinner>()!.RotateTo(Wheel.seats[(Wheel.seats.IndexOf(seat) + 3) % Wheel.seats.Count]);
            Assert.True(Happens(() => actor.Place().Y > 4, within: 10));

            // At the sides he might come down before a tent, and be gone.
            Finger.Drag(actor, Spot.Viewport(0.5f, 0.2f), 0.8f);
            Assert.True(Happens(() => actor.Has(Traits.Idle) && actor.Place().Y < 0.1f, within: 6),
                $"{actor.Name} is stuck: {actor.TraitInfo} at {actor.Place()}.");
        }

        // A seat that stayed claimed after its rider had gone would be lost to the next one.
        Assert.DoesNotContain(Wheel.seats, static seat => seat.seatClaimed);
    }

    [Theory]
    [InlineData(1.5f)]
    [InlineData(8)]
    public void Whoever_taps_heroes_brings_the_villain_down_again_and_again(float secondsBetweenTaps)
    {
        Come(from: null);
        // Quick taps have to win five fights in a row, slow ones a single fight: 1.5 s gives 5 and
        // 8 s gives 1.
        for (int fight = 0; fight < (secondsBetweenTaps < 2 ? 5 : 1); fight++)
        {
            Provoke();
            int tap = 0;
            Assert.True(Happens(
                () =>
                {
                    // The heroes are tapped in turn, 0, 1, 2, 0 and so on; tap also tells in the
                    // message how many it took.
                    Finger.Tap(Heroes[tap++ % 3]);
                    Stage.Run(secondsBetweenTaps);
                    // The count goes on from fight to fight, so the third one, with fight at 2, is
                    // over when won is 3.
                    return won > fight;
                },
                within: 150), $"Fight {fight} is not won after {tap} taps.");
            AssertAllIsWell();
        }
    }

    [Fact]
    public void Taps_on_the_villain_alone_win_too()
    {
        Come(from: null);
        Provoke();
        Assert.True(Happens(
            () =>
            {
                // Same as above, but no hero is touched: the villain's own taps have to be enough.
                Finger.Tap(Cacklor);
                Stage.Run(1);
                return won > 0;
            },
            within: 150));
        AssertAllIsWell();
    }

    [Fact]
    public void The_villain_reels_when_the_child_drops_Thudd()
    {
        Come(from: null);
        Provoke();
        int hits = 0;
        // Subscribed once the villain is there, so what happened before his coming does not count.
        Fight.CacklorHitStream.Subscribe(_ => hits++);
        MonoActor thudd = Heroes.Single(static hero => hero.Has(Traits.Thudd));
        Assert.True(Happens(
            () =>
            {
                // Lifts Thudd, holds him for a moment and lets go. A drop may miss, so it is
                // repeated until one hits or the time is up.
                Finger.Down(thudd.SceneObject).MoveTo(Spot.Viewport(0.35f, 0.75f), 0.4f);
                Stage.Run(0.3f);
                Finger.Up();
                Stage.Run(1.5f);
                return hits > 0;
            },
            within: 30));
    }

    [Fact]
    public void The_villain_stays_until_he_is_beaten_and_who_is_carried_off_is_free()
    {
        Come(from: null);
        Provoke();
        // Each hero is tapped and carried off up to twice, after a delay that grows from 0.4 to
        // 1.4 s, so that the finger takes them at different moments of their attack.
        for (int i = 0; i < 6 && Cacklor.SceneObject.ActiveInHierarchy; i++)
        {
            MonoActor hero = Heroes[i % 3];
            Finger.Tap(hero);
            Stage.Run(0.4f + 0.2f * i);
            Finger.Down(hero.SceneObject).MoveTo(Spot.Viewport(0.35f, 0.7f), 0.4f);
            Stage.Run(0.3f);
            Finger.Up();
            // Whoever was carried off has to be down and released before the next one is taken;
            // otherwise he hangs in a fight he has left.
            Assert.True(Happens(() => hero.Place().Y < 0.1f && !hero.Has(Traits.Dragged), within: 6),
                $"{hero.Name} is stuck: {hero.TraitInfo} at {hero.Place()}.");
        }

        // Here the wait must run out: with nobody touched any more, the fight may neither be won
        // nor end by itself.
        Assert.False(Happens(() => won > 0 || IsWheelWhole, within: 150));
    }

    [Fact]
    public void Who_is_beaten_leaves_before_the_childs_eyes()
    {
        Come(from: null);
        Provoke();
        Camera camera = Here.Container.Require<Camera>("main");
        bool isBeaten = false;
        Fight.CacklorDefeatedStream.Subscribe(_ => isBeaten = true);
        for (int i = 0; i < 150 && !isBeaten; i++)
        {
            Finger.Tap(Cacklor);
            Stage.Run(1);
        }

        // The loop also ends after 150 taps, so this tells a defeat from a villain who holds out.
        Assert.True(isBeaten);
        bool hasTumbled = false;
        float seconds = 0;
        // Follows him from his defeat until he is inactive, four times a second. He has to be in
        // the picture at each sample, so he can't slip away unseen.
        for (; Cacklor.SceneObject.ActiveInHierarchy; seconds += 0.25f)
        {
            // One sample in the air is enough, and later ones don't take it back.
            hasTumbled |= Cacklor.Has(Traits.InAir);
            Assert.True(Cacklor.IsSeenBy(camera), $"He is at {Cacklor.Place()} after {seconds} s.");
            Stage.Run(0.25f);
        }

        Assert.True(hasTumbled);
        // He neither vanishes at once nor lingers: his way off takes between 6 and 20 seconds.
        Assert.InRange(seconds, 6, 20);
    }

    [Fact]
    public void No_fight_begins_while_a_hero_is_out_of_the_picture()
    {
        Come(from: null);
        IActor thudd = Heroes.Single(static hero => hero.Has(Traits.Thudd));
        // Sets him down far to the left at once, without a walk that would take time or the
        // picture along.
        thudd.GetActorComponent<IAnchoringComponent>()!.SetPosition(new Vector3(-20, 0, -2), "base");
        Finger.Tap(Wheel.SceneObject);
        // Where all is well a tap on the wheel brings the villain within 25, as
        // ComesWhenWheelIsTapped expects, so 30 without him shows that he stays away.
        Assert.False(Happens(() => Cacklor.SceneObject.ActiveInHierarchy, within: 30));
    }

    [Fact]
    public void Taps_on_the_ground_at_the_side_of_the_picture_lead_through_the_fair()
    {
        GoTo("jollop_main", from: null);
        Stage.Run(4);
        Transform eye = Here.Container.Require<Camera>("main").Transform;
        for (int tap = 0; tap < 2; tap++)
        {
            // Measured anew for each tap, so the second has to lead on by another 3 and can't live
            // on the first.
            float before = eye.Position.X;
            Finger.Tap(Spot.Viewport(0.95f, 0.1f));
            Assert.True(Happens(() => eye.Position.X > before + 3, within: 5));
            Stage.Run(2);
        }
    }

    [Fact]
    public void A_tap_on_the_ground_calls_down_who_sits_over_the_tub()
    {
        MonoActor thudd = PutThuddOverTub();
        var onward = new Vector3(-20, 0, -3);
        // The place on the ground is turned into a point of the screen, so the finger lands just
        // where Thudd is expected afterwards.
        Finger.Tap(Here.Container.Require<Camera>("main").WorldToScreen(onward).XY());
        float highestWalker = 0;
        Assert.True(Happens(
            () =>
            {
                // Heights count while he walks, and not while he sits or comes down. A high value
                // would mean that he set off through the air from the plank.
                highestWalker = MathF.Max(highestWalker, thudd.Has(Traits.Walking) ? thudd.Place().Y : 0);
                return (thudd.Place() - onward).Length() < 1;
            },
            within: 10));
        Assert.InRange(highestWalker, 0, 0.3f);
    }

    [Fact]
    public void A_leap_of_the_villain_ends_the_attack_of_who_has_to_walk_to_him()
    {
        Come(from: null);
        Provoke();
        int blows = 0;
        Fight.HeroAttackStream.Subscribe(_ => blows++);
        MonoActor zuvia = Heroes.Single(static hero => hero.Has(Traits.Zuvia));

        // He may leap on by himself now and then.
        Assert.Contains(Enumerable.Range(0, 6), _ => Strikes(leapsOn: false));
        Assert.False(Strikes(leapsOn: true));

        bool Strikes(bool leapsOn)
        {
            Assert.True(Happens(() => zuvia.Place().Y < 0.1f, within: 10));
            // Puts her at a distance, so she has to walk before she can strike.
            zuvia.GetActorComponent<IAnchoringComponent>()!.SetPosition(new Vector3(-5.8f, 0, -3.6f), "base");
            // Blows of earlier tries would otherwise count for this one.
            blows = 0;
            Finger.Tap(zuvia);
            Stage.Run(0.2f);
            if (leapsOn)
            {
                // The fight is told of a leap at the place where he is, so the test needn't wait
                // for a real one.
                Fight.CacklorJumped(Cacklor.Place());
            }

            return Happens(() => blows > 0, within: 4);
        }
    }

    [Theory]
    [InlineData("Tent of the high striker", "jollop_highStriker")]
    [InlineData("Tent of the target practice", "jollop_targetPractice")]
    public void Curtains_lead_to_the_stalls_and_back_to_where_the_child_went_in(string tent, string stall)
    {
        Come(from: "MainMenu");
        // Remembered before going in: on the way back the heroes have to stand within 5 of it, and
        // the camera on the same side of the fair.
        float way = Here.Find(tent)!.Transform.Position.X;
        Finger.Tap(Here.Find(tent)!);
        Assert.True(Happens(() => Here.Name == stall, within: 8));
        Stage.Run(3);
        Finger.Tap(Here.Find("Curtain to the fair")!);
        Assert.True(Happens(() => Here.Name == "jollop_main", within: 8));
        Stage.Run(1);
        Assert.All(Heroes, hero => Assert.InRange(hero.Place().X, way - 5, way + 5));
        Assert.True(Happens(() => Heroes.All(static hero => hero.Has(Traits.Idle)), within: 3),
            string.Join(", ", Heroes.Select(static hero => hero.TraitInfo)));
        Assert.Equal(MathF.Sign(way), MathF.Sign(Here.Container.Require<Camera>("main").Transform.Position.X));
    }

    [Theory]
    [InlineData(-6, 0.6f, "Tent of the high striker", "jollop_highStriker")]
    [InlineData(0, 0.4f, "Tent of the high striker", "jollop_highStriker")]
    [InlineData(0, 0.4f, "Tent of the target practice", "jollop_targetPractice")]
    public void Who_is_carried_to_a_tent_gets_in_from_wherever_one_looks(float look, float elsewhere, string tent, string stall)
    {
        Come(from: null);
        LookAt(look);
        MonoActor thudd = Heroes.First(static hero => hero.Name.StartsWith("Thudd", StringComparison.Ordinal));
        // Puts him down elsewhere first. The check after it shows that being carried about does
        // not lead into a tent by itself.
        Finger.Drag(thudd, Spot.Viewport(elsewhere, 0.35f));
        Stage.Run(5);
        Assert.Equal("jollop_main", Here.Name);
        // Following Thudd may have moved the picture meanwhile, so it is set back before he is
        // carried to the tent.
        LookAt(look);
        Finger.Drag(thudd, Here.Find(tent)!);
        Assert.True(Happens(() => Stage.Current.Scenes.Active.Name == stall, within: 6));
    }

    [Fact]
    public void At_the_ends_of_the_fair_balls_fly_at_nuts_a_target_drops_somebody_into_water_and_a_star_bursts()
    {
        Come(from: null);
        LookAt(-21);
        Transform nut = Here.Find("Left nut")!.Transform;
        Finger.Tap(Here.Find("Mint yarn")!);
        // Somebody has to hold a ball before the tap on the nut can make him throw it.
        Assert.True(Happens(() =>
            Here.FindAll<MonoActor>().Any(static actor => actor.Held().Any(static held => held.Has(Traits.Throwable))), within: 6));
        Finger.Tap(nut);
        // An upright nut has an Up.Y of 1; below 0.5 it is tipped by more than 60 degrees.
        Assert.True(Happens(() => nut.Up.Y < 0.5f, within: 4));

        MonoActor uncle = Here.FindAll<MonoActor>().Single(static actor => actor.Name.StartsWith("Uncle", StringComparison.Ordinal));
        Assert.True(Happens(() => uncle.Has(Traits.Idle), within: 4));
        Finger.Drag(uncle, Here.Find("Plank")!);
        Assert.True(Happens(() => uncle.Has(Traits.Sitting), within: 3));
        Finger.Tap(Here.Find("Target")!);
        // Being low again so soon after the tap on the target means that he fell from the plank.
        // After that he must get free again by himself.
        Assert.True(Happens(() => uncle.Place().Y < 0.5f, within: 2));
        Assert.True(Happens(() => uncle.Has(Traits.Idle), within: 12), uncle.TraitInfo);

        LookAt(21);
        SceneObject star = Here.Find("Star")!;
        for (int i = 0; i < 5; i++)
        {
            // The short wait keeps the five taps apart from one another.
            Finger.Tap(star).Wait(0.4f);
        }

        Assert.True(Happens(() => !star.ActiveInHierarchy, within: 1));
        // To burst is not the end of the star: it has to come back for the next child.
        Assert.True(Happens(() => star.ActiveInHierarchy, within: 7));
    }

    private void Come(string? from)
    {
        GoTo("jollop_main", from);
        // Has to come after GoTo, as both the controller and the fight belong to the scene it
        // opens.
        Here.Container.Require<ISceneEventsController>().When(Fight.fightEndedOneShotSceneEvent).Subscribe(_ => won++);
        (Fight.minSecondsAfterFerrisWheelInteraction, Fight.maxSecondsAfterFerrisWheelInteraction) = (1, 2);
        (Fight.minSecondsCooldownAfterFight, Fight.maxSecondsCooldownAfterFight) = (1, 2);

        // The curtains open first.
        Stage.Run(2);
        // Tests start with heroes who are free, so the first tap doesn't meet one who is still
        // coming in.
        Assert.True(Happens(() => Heroes.All(static hero => hero.Has(Traits.Idle)), within: 12));
    }

    /// <summary>The picture goes to whom the child played with last.</summary>
    private void Follow(MonoActor hero)
    {
        // Makes this hero the one played with last, then leaves the camera four seconds to get to
        // him.
        Here.Container.Require<IActorActivityTracker>().SignalAsActive(hero);
        Stage.Run(4);
    }

    private MonoActor PutThuddOverTub()
    {
        Come(from: null);
        MonoActor thudd = Heroes.Single(static hero => hero.Has(Traits.Thudd));
        thudd.GetActorComponent<IAnchoringComponent>()!.SetPosition(new Vector3(-24, 0, -1), "base");
        // The plank has to be in the picture before a finger can carry anybody to it.
        Follow(thudd);
        Finger.Drag(thudd, Here.Find("Plank")!);
        Assert.True(Happens(() => thudd.Has(Traits.Sitting), within: 3));
        return thudd;
    }

    private void Provoke()
    {
        // Heroes who are on their way to another stall take the picture along. Then a child goes back and taps the wheel once more.
        Assert.True(Enumerable.Range(0, 3).Any(_ => ComesWhenWheelIsTapped()), "Nobody comes.");
        // What the tests of the fight build on: with the villain there, the wheel stands still and
        // nobody keeps a seat.
        Assert.False(Wheel.Get<FerrisWheelSpinner>()!.IsActive.Value);
        Assert.DoesNotContain(Wheel.seats, static seat => seat.seatClaimed);
    }

    /// <summary>
    /// Brings the picture back to within 2 of the middle, in at most three rounds, by setting the
    /// heroes who don't sit before the wheel. Then it taps the wheel and tells whether the villain
    /// came within 25.
    /// </summary>
    private bool ComesWhenWheelIsTapped()
    {
        // Whoever was touched last may have led the picture away from the wheel. The villain comes only where the child is.
        for (int i = 0; i < 3 && MathF.Abs(Here.Container.Require<Camera>("main").Transform.Position.X) > 2; i++)
        {
            foreach (MonoActor hero in Heroes.Where(static hero => !hero.Has(Traits.Sitting)))
            {
                hero.GetActorComponent<IAnchoringComponent>()!.SetPosition(new Vector3(0, 0, -3), "base");
            }

            Stage.Run(3);
        }

        Finger.Tap(Wheel.SceneObject);
        return Happens(() => Cacklor.SceneObject.ActiveInHierarchy, within: 25);
    }

    /// <summary>
    /// Checks what a won fight leaves behind: a running wheel, no villain, three free heroes, a
    /// camera without a special view, and fireflies that have moved on.
    /// </summary>
    private void AssertAllIsWell()
    {
        // Whoever is free may soon have found something to do.
        HashSet<MonoActor> free = [];
        Assert.True(Happens(
            () =>
            {
                // Who was seen idle on the ground once stays in the set, even if he is busy at the
                // next sample. The wheel, in contrast, has to be whole at the very sample that
                // ends the wait.
                free.UnionWith(Heroes.Where(static hero => hero.Has(Traits.Idle) && hero.Place().Y < 0.1f));
                return IsWheelWhole && free.Count == 3;
            },
            within: 25), string.Join(", ", Heroes.Select(static hero => hero.TraitInfo)));
        Assert.True(Happens(() => !Here.Container.Require<ICameraTargetDirector>().HasSpecialView(), within: 1));
        Assert.True(Happens(() => Here.FindAll<Fireflies>().Single().fireflies.Exists(static fly => fly.Position.X > 4), within: 6),
            "The fireflies stay on the wheel.");
    }
}
