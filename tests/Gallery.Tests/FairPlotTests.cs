/*
 * Tries out a row of fairground plots, with a class for each set of tests that opens its plot by
 * the name passed to PlaygroundTest. A test touches a toy or a friend and then lets Happens run
 * the stage until a condition holds; the number given there is the longest wait in seconds, not an
 * expected duration. IsBackOnGround often closes a test, to show that the friends have recovered
 * and can be played with again. Conditions joined within one Happens must hold at the same moment,
 * while successive calls set an order of events.
 */
using Bravonauts.Hands;
using Bravonauts.Older;
using R3;

namespace Gallery.Tests;

public sealed class UmbrellasPlotTests() : PlaygroundTest("Umbrellas")
{
    [Fact]
    public void With_an_umbrella_one_sails_down_and_without_one_falls()
    {
        MonoActor kippo = Actor("Kippo");
        // Carries Kippo nearly to the top of the window, lets go and returns the seconds until he
        // stands again. It runs once without and once with the umbrella, so both falls start
        // alike.
        float Fall()
        {
            Finger.Drag(kippo, Spot.Viewport(0.5f, 0.9f));
            float start = Time.Now;
            Assert.True(Happens(() => IsBackOnGround(kippo), 9));
            return Time.Now - start;
        }

        float plain = Fall();
        Assert.True(Happens(() => Plot.FindAll<MonoActor>().Any(actor => actor.Has(Traits.Umbrella)), 1));
        Finger.Tap(Actor("Umbrella"));
        Assert.True(Happens(() => kippo.Held().Any(held => held.Has(Traits.Umbrella)), 5));
        Stage.Run(1);
        // Compared with the plain fall measured above and not with a fixed time: a plain fall of 1
        // s would call for more than 1.8 s here.
        Assert.True(Fall() > plain + 0.8f);
    }
}

public sealed class SlideQueuePlotTests() : PlaygroundTest("Slide queue")
{
    [Fact]
    public void Heroes_queue_up_after_the_first_ride_and_each_gets_its_turn()
    {
        SceneObject slide = Plot.Find("Slide")!;
        List<IActor> riders = [];
        SlideActivity top = Plot.FindAll<SlideActivity>().Single();
        // From here on the listener fills the list while the stage runs; the loop below only reads
        // it.
        top.Actors.Subscribe(new Listener(riders));
        // Taps every two seconds until three different heroes have ridden or sixty seconds of
        // stage time are over. Distinct is needed because the same hero may ride again.
        for (float end = Time.Now + 60; Time.Now < end && riders.Distinct().Count() < 3;)
        {
            Finger.Tap(slide).Wait(2);
        }

        Assert.True(riders.Distinct().Count() >= 3, string.Join(", ", riders.Select(rider => rider.Name)));
    }

    [Fact]
    public void Who_has_slid_down_gets_up_at_the_foot()
    {
        SceneObject slide = Plot.Find("Slide")!;
        Finger.Tap(slide);
        Assert.True(Happens(() => Plot.FindAll<MonoActor>().Any(actor => actor.Has(Traits.Sitting)), 10));
        // Whoever sits at this point is still at the top, so the place noted next is the start of
        // the ride, and the second tap sends the rider down.
        MonoActor rider = Plot.FindAll<MonoActor>().First(actor => actor.Has(Traits.Sitting));
        float top = rider.Place().X;
        Finger.Tap(slide);
        Assert.True(Happens(() => !rider.Has(Traits.Sitting), 5));
        // One more step after the trait has gone, before the place is read, so that the rider's
        // new position is in effect.
        Stage.Step();
        Assert.True(rider.Place().X > top + 3, $"From {top} to {rider.Place().X}.");
    }

    /// <summary>
    /// Gathers the values of a stream in a list. Errors and completion are passed over, as only who
    /// came matters.
    /// </summary>
    private sealed class Listener(List<IActor> riders) : R3.Observer<IActor>
    {
        protected override void OnNextCore(IActor value) => riders.Add(value);

        protected override void OnErrorResumeCore(Exception error) { }

        protected override void OnCompletedCore(R3.Result result) { }
    }
}

public sealed class JackInTheBoxPlotTests() : PlaygroundTest("Jack in the box")
{
    [Fact]
    public void Grown_ups_wobble_children_run_and_all_are_soon_ready_for_the_next_fright()
    {
        MonoActor pip = Actor("Pip");
        MonoActor neighbour = Actor("Neighbour");
        Vector3 place = pip.Place();
        Finger.Tap(Plot.Find("Jack in the box")!);
        // Both must be out of their idle state at once; one after the other would not do.
        Assert.True(Happens(() => !neighbour.Has(Traits.Idle) && !pip.Has(Traits.Idle), 3));
        Assert.True(Happens(() => pip.Place().X > place.X + 0.8f, 5));
        // Asks for all of them in the same frame, so nobody may still be running while the others
        // stand.
        Assert.True(Happens(() => Plot.FindAll<MonoActor>().Where(actor => actor.Has(Traits.Humanoid)).All(IsBackOnGround), 12));
    }

    [Fact]
    public void Taps_while_it_is_out_change_nothing()
    {
        // Counts the started sounds whose clip name contains "creak". Four taps, 0.4 s apart, may
        // yield only one, so the later ones must not set it off again.
        int frights = 0;
        using IDisposable hearing = Stage.Get<SoundSystem>().Started.Subscribe(sound => frights += sound.Clip.Name.Contains("creak") ? 1 : 0);
        for (int i = 0; i < 4; i++)
        {
            Finger.Tap(Plot.Find("Jack in the box")!).Wait(0.4f);
        }

        Assert.Equal(1, frights);
    }
}

public sealed class FrightInTheAirPlotTests() : PlaygroundTest("Jack in the box")
{
    [Fact]
    public void Who_floats_throws_its_balloon_away_and_comes_down()
    {
        MonoActor balloon = Plot.FindAll<MonoActor>().First(actor => actor.Has(Traits.Balloon));
        MonoActor kippo = Actor("Kippo");
        // Hands the balloon straight to Kippo's right hand, without a touch. The result is checked
        // since the rest of the test depends on his having taken it.
        Assert.True(kippo.Get<NewActorInventoryActivity>()!.OfferActorPegging(balloon, "hold",
            Can.HoldRight.Run<IHoldActorBehaviour>(kippo).Behaviour!));
        Assert.True(Happens(() => kippo.Has(Traits.Floating) && kippo.Place().Y > 1.5f, 6));
        Finger.Tap(Plot.Find("Jack in the box")!);
        // The hand has to be empty first; only then is he expected to come down and the balloon to
        // be destroyed.
        Assert.True(Happens(() => !kippo.Held().Any(), 3));
        Assert.True(Happens(() => balloon.IsDestroyed && IsBackOnGround(kippo), 6));
    }
}

public sealed class BalloonBunchPlotTests() : PlaygroundTest("Balloon bunch")
{
    [Fact]
    public void A_tap_blows_the_bunch_apart_and_it_comes_together_again()
    {
        Body[] balloons = [.. Plot.FindAll<Balloon>().Select(balloon => balloon.balloonRigidbody!)];
        // The distance between the two outermost centres along x. Centres at -0.5, 0 and 0.7 give
        // 1.2, and the tap would then have to push this beyond 1.5.
        float Width() => balloons.Max(balloon => balloon.WorldCenter.X) - balloons.Min(balloon => balloon.WorldCenter.X);
        float before = Width();
        Finger.Tap(Plot.FindAll<BalloonBunchTap>().Single().SceneObject);
        Assert.True(Happens(() => Width() > before * 1.25f, 1));
        // Width and speed are asked for together, as a bunch that is still swinging may pass
        // through its old width for a moment.
        Assert.True(Happens(() => MathF.Abs(Width() - before) < 0.15f && balloons.All(balloon => balloon.Velocity.Length() < 0.2f), 8));
    }
}

public sealed class HungryBinPlotTests() : PlaygroundTest("Hungry bin")
{
    [Fact]
    public void What_is_dropped_before_its_mouth_is_eaten_and_there_is_more()
    {
        MonoActor apple = Actor("Apple");
        Finger.Drag(apple, Plot.Find("Hungry bin")!);
        Assert.True(Happens(() => apple.IsDestroyed, 5));
        // The apple is destroyed by now, so this must be other food.
        Assert.True(Happens(() => Plot.FindAll<MonoActor>().Any(actor => actor.Has(Traits.Food)), 8));
    }
}

public sealed class MusicBoxDancerPlotTests() : PlaygroundTest("Music box dancer")
{
    [Fact]
    public void A_sideways_pull_spins_the_dancer_who_stays_on_its_box()
    {
        MonoActor dancer = Actor("Zuvia");
        Vector3 place = dancer.Place();
        float turned = 0;
        Vector3 before = dancer.Transform.Forward;
        Finger.Down(dancer);
        for (int i = 0; i < 10; i++)
        {
            Finger.MoveTo(Spot.Viewport(0.5f + i * 0.02f, 0.5f), 0.05f);
            // Added up step by step, because the angle between two directions cannot exceed 180
            // degrees and a single comparison would miss full turns. Ten moves have to give more
            // than 300, about 30 each.
            turned += Vectors.Angle(before, dancer.Transform.Forward);
            before = dancer.Transform.Forward;
        }

        Assert.True(turned > 300, $"{turned}");
        // Read while the finger is still down. After it is lifted, both the trait and the faster
        // animation must be undone within 0.2 s.
        Assert.True(dancer.Has(Traits.Windblown) && dancer.Get<PrefabReferences>()!.Animator!.speed > 1);
        Finger.Up().Wait(0.2f);
        Assert.Equal((false, 1), (dancer.Has(Traits.Windblown), dancer.Get<PrefabReferences>()!.Animator!.speed));
        Assert.True(Vector3.Distance(place, dancer.Place()) < 0.1f);
    }
}

public sealed class PicnicPlotTests() : PlaygroundTest("Picnic")
{
    [Fact]
    public void A_tapped_hero_sits_down_and_a_tapped_friend_fetches_a_snack()
    {
        Finger.Tap(Actor("Kippo"));
        // Waited for before the neighbour is tapped, so the hero is already seated when the snack
        // is fetched.
        Assert.True(Happens(() => Actor("Kippo").Has(Traits.Sitting), 6));
        Finger.Tap(Actor("Neighbour"));
        Assert.True(Happens(() => Actor("Neighbour").Held().Any(held => held.Has(Traits.Food)), 6));
    }
}

public sealed class PieCannonPlotTests() : PlaygroundTest("Pie cannon")
{
    [Fact]
    public void Somebody_gets_a_cake_in_its_face_and_laughs_about_it()
    {
        Finger.Tap(Plot.Find("Pie cannon")!);
        Assert.True(Happens(() => Everybody.Any(friend => Plays(friend, "Hit")), 2));
        Assert.True(Happens(() => Everybody.Any(friend => Plays(friend, "Laugh")), 3));
        // Nothing throwable may be left over either, so the cake has to be cleared away by the
        // time everybody stands.
        Assert.True(Happens(() => Everybody.All(IsBackOnGround) && !Plot.FindAll<MonoActor>().Any(actor => actor.Has(Traits.Throwable)), 5));
    }
}

public sealed class StackingTowerPlotTests() : PlaygroundTest("Stacking tower")
{
    [Fact]
    public void Blocks_stack_up_until_one_is_too_many_and_then_it_begins_anew()
    {
        VisualBuilding tower = Plot.FindAll<VisualBuilding>().Single();
        // The second round shows that the tower can be built again after its fall.
        for (int round = 0; round < 2; round++)
        {
            for (int block = 0; block < 7; block++)
            {
                Finger.Tap(Plot.Find("Block chest")!).Wait(0.1f);
                // The tower must hold blocks after each of the seven taps, the last included; the
                // fall comes only in the wait after the loop.
                Assert.False(tower.IsEmpty);
            }

            Assert.True(Happens(() => tower.IsEmpty, 4));
        }
    }
}

public sealed class HighStrikerPlotTests() : PlaygroundTest("High striker")
{
    [Fact]
    public void Somebody_strong_leaps_up_to_the_bell_and_stands_again()
    {
        MonoActor thudd = Actor("Thudd");
        Finger.Tap(Plot.Find("High striker")!);
        // Measured at the place of Thudd himself, so it is the leap that counts and not the bell.
        Assert.True(Happens(() => thudd.Place().Y > 2.3f, 8));
        Assert.True(Happens(() => IsBackOnGround(thudd), 6));
    }
}

public sealed class BigDrumPlotTests() : PlaygroundTest("Big drum")
{
    [Fact]
    public void Who_pounds_the_drum_makes_all_around_totter()
    {
        Finger.Tap(Plot.Find("Big drum")!);
        // An Up.Y below 0.97 means a lean of more than about 14 degrees.
        Assert.True(Happens(() => Actor("Neighbour").Transform.Up.Y < 0.97f, 8));
        Assert.True(Happens(() => Plot.FindAll<MonoActor>().Where(actor => actor.Has(Traits.Humanoid)).All(IsBackOnGround), 5));
    }
}

public sealed class RunawayKitePlotTests() : PlaygroundTest("Runaway kite")
{
    [Fact]
    public void A_hero_catches_the_kite_with_a_line_flies_it_and_lets_it_go()
    {
        Transform kite = Plot.Find("Kite")!.Transform;
        Finger.Tap(kite);
        // Which hero answers is not known beforehand. The condition below stores the first actor
        // that has exactly one active line, and the later checks follow that one.
        IActor? hero = null;
        Assert.True(Happens(() =>
            (hero = Plot.FindAll<MonoActor>().FirstOrDefault(actor => Lines(actor)?.ActiveWebConnections.Count == 1)) != null, 3));
        // The kite has been drawn in: within 2.5 units of the hero sideways and below a height of
        // 4.
        Assert.True(Happens(() => MathF.Abs(kite.Position.X - hero!.Place().X) < 2.5f && kite.Position.Y < 4, 4));
        Assert.True(Happens(() => Lines(hero!)!.ActiveWebConnections.Count == 0 && hero!.Has(Traits.Idle), 6));
    }

    /// <summary>
    /// Gives null for an actor whose behaviour is of another kind, so the search above can ask
    /// everybody and pass over those.
    /// </summary>
    private static HoldCacklorWithWebBehaviour? Lines(IActor actor) =>
        Can.Do("HoldWithWeb").Run<IHoldOnLineBehaviour>(actor).Behaviour as HoldCacklorWithWebBehaviour;
}

public sealed class LostCameraTests() : PlaygroundTest("Cameras")
{
    [Fact]
    public void A_camera_that_is_left_far_out_of_the_picture_is_back_on_its_stand()
    {
        MonoActor camera = Plot.FindAll<MonoActor>().First(actor => actor.Has(Traits.Camera));
        // Asked for first, because Free below needs the owner to release the camera.
        IActivity owner = Plot.Container.Require<ICastingService>().GetActorOwner(camera);
        // Taken off its peg before it is moved, so that the stand no longer holds it.
        Plot.FindAll<MonoSnapPeg>().Single(peg => peg.PeggedActors.Value == camera).UnpegActor();
        camera.Transform.Position = new Vector3(11, 0, 0);
        Plot.Container.Require<ICastingService>().Free(camera, owner);
        Assert.True(Happens(() => camera.IsDestroyed, 12));
        // The lost camera is destroyed by now, so the count reaches two only if a new one has
        // taken its place.
        Assert.True(Happens(() => Plot.FindAll<MonoActor>().Count(actor => actor.Has(Traits.Camera) && actor.Has(Traits.Served)) == 2, 8));
    }
}

public sealed class PeekabooCupboardPlotTests() : PlaygroundTest("Peekaboo cupboard")
{
    [Fact]
    public void A_door_folds_up_by_a_tap_and_shuts_by_the_next()
    {
        Transform inner = Plot.Find("Inner leaf -1")!.Transform;
        Transform outer = Plot.Find("Outer leaf -1")!.Transform;
        Finger.Tap(inner);
        Assert.True(Happens(() => Angle(inner) > 75, 2));
        // Gives the door time to finish folding; the wait above ends as soon as the leaf has
        // passed 75 degrees.
        Stage.Run(0.5f);
        // The outer leaf turns back by twice the angle of the inner one: with the inner at 80
        // degrees it has to stand at -160, give or take half a degree.
        Assert.Equal(-2 * Angle(inner), Angle(outer), 0.5f);

        Finger.Tap(outer);
        Assert.True(Happens(() => Angle(inner) < 1 && Angle(outer) > -1, 2));
    }

    private static float Angle(Transform leaf) => Rotations.DeltaAngle(0, leaf.LocalEulerAngles.Y);
}

public sealed class PinataPlotTests() : PlaygroundTest("Pinata")
{
    [Fact]
    public void Each_tap_costs_a_heart_and_the_last_one_lets_treats_fall()
    {
        SceneObject star = Plot.Find("Star")!;
        for (int hearts = 5; hearts > 0; hearts--)
        {
            // A heart that is left shows as an image with an override sprite. The count is taken
            // before each tap, so it runs from five down to one.
            Assert.Equal(hearts, Plot.FindAll<Image>().Count(static image => image.overrideSprite != null));
            Finger.Tap(star);
            Stage.Run(0.5f);
        }

        // The star is only switched off, so the same reference can be watched for its return at
        // the end.
        Assert.False(star.ActiveInHierarchy);
        // At least three sweets must lie idle near the ground in the same moment; those still
        // falling do not count.
        Assert.True(Happens(() =>
            Plot.FindAll<MonoActor>()
                .Count(static actor => actor.Has(Traits.Candy) && actor.Has(Traits.Idle) && actor.Place().Y < 0.1f) >= 3, 4));
        Assert.True(Happens(() => star.ActiveInHierarchy, 5));
    }
}
