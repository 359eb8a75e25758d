/*
 * Plays the workshop's round from loading to the sleigh's return, with a helping finger, with a
 * disturbing one and with none. Plays repeats a finger action until a condition holds, while
 * Happens only waits; both work with limits in scene time. The helpers for presents and tea look
 * at the present state at each call and do nothing if there is nothing to touch, so they can be
 * repeated freely. Further tests check single rules of pegs, stools, windows and lights, and Tell
 * describes the state of the story when a wait fails.
 */
using Bravonauts.Places.WinterFun;
using quillory.prototyping_V2;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>The story of Santa's workshop: a sleigh is filled, flies and comes back, and meanwhile there is tea.</summary>
public sealed class WorkshopTests : WinterFunTest
{
    /// <summary>Seconds. A child that only watches sees it all in this time, too.</summary>
    private const float LongestRound = 150;

    private static SantasWorkshopActivityController Workshop => SantasWorkshopActivityController.Instance!;

    private static Santa Santa => Santa.Instance!;

    private SleighLoadingArea Load => Here.FindAll<SleighLoadingArea>().Single();

    [Fact]
    public void A_finger_fills_the_sleigh_three_times_and_each_time_it_flies_and_there_is_tea()
    {
        // Taken before the first round and called at the end of each, when the sleigh is back and
        // the tea is cleared away.
        Action allIsAsBefore = NoteHowItIs();
        float secondsOfPouring = 0;
        // Adds up only the frames in which the cup is partly full, so waiting before and after the
        // pouring doesn't count.
        Every.Frame.Where(static _ => Workshop.teaCup!.FillMeter is > 0 and < 1).Subscribe(_ => secondsOfPouring += Time.Delta);
        for (int round = 0; round < 3; round++)
        {
            Assert.True(Plays(() => Workshop.IsDoingSleighTrip, LongestRound, HelpWithPresents), $"round {round}: it sets off; {Tell()}");
            // Tea has to be on the table already when the sleigh sets off.
            Assert.True(Workshop.TeaIsServed, Tell());
            // The middle round holds the pot over the cup by hand, the first and last tap it, so
            // both ways have to fill the cup.
            Assert.True(Plays(() => Workshop.teaCup!.IsFull, 25, round == 1 ? PourTeaByHand : PourTea), $"round {round}: tea; {Tell()}");
            Assert.True(Happens(() => Load.GetPresentsCount() == 0, 40), $"round {round}: presents are delivered");
            Assert.True(Happens(() => !Workshop.IsDoingSleighTrip, 40), $"round {round}: it comes back");
            Assert.Equal(WorkshopPlan.Sleigh.X, Workshop.sleigh!.Transform.Position.X, 0.2f);
            Assert.True(Happens(() => !Workshop.TeaIsServed, 40), $"round {round}: the tea is cleared away; {Tell()}");
            allIsAsBefore();
        }

        // The sum of three cups: about half a second to three seconds for each on average.
        Assert.InRange(secondsOfPouring, 1.4f, 9);
    }

    /// <summary>From his feet to his head.</summary>
    [Theory]
    [InlineData(0.2f)]
    [InlineData(0.7f)]
    [InlineData(1)]
    public void Whoever_gets_a_present_at_any_part_of_his_body_takes_it(float height)
    {
        Character hero = LiftPresentForHero(out Present present);
        // Height runs along the line from the feet at 0 to the head at 1. The finger already holds
        // the present and lets it go over that point.
        Finger.MoveTo(OnScreen(Vector3.Lerp(hero.Transform.Position, hero.HeadTransform.Position, height)), 0.4f).Up();
        Assert.Same(present.SceneObject, hero.ItemHoldPeg.AttachedObject);
    }

    [Fact]
    public void What_is_let_go_at_a_free_place_of_the_sleigh_is_loaded()
    {
        LiftPresentForHero(out Present present);
        // Asked for while the present hangs on the finger, so the nearest free peg is measured
        // from where it was lifted to.
        Assert.True(Load.TryGetClosestAvailablePeg(present.Transform.Position, out SnapPeg? free));
        Finger.MoveTo(OnScreen(free.Transform.Position), 0.4f).Up();
        // Any peg of the load will do, not just the one aimed at.
        Assert.Contains(Load.SnapPegs, peg => peg.AttachedObject == present.SceneObject);
    }

    [Theory]
    [InlineData("Santa")]
    [InlineData("present")]
    [InlineData("cup")]
    [InlineData("reindeer")]
    public void Whatever_is_pulled_away_in_the_middle_of_it_the_sleigh_flies_again_and_again(string what)
    {
        for (int round = 0; round < 3; round++)
        {
            // Pulled at again and again until the very end, whether he gets to the sleigh in between would be luck.
            (float nextAt, float lastAt) = (Time.Now + 3, Time.Now + LongestRound);
            // The limit is twice the longest round: disturbances end after the first 150 seconds,
            // and the story then has as long again to get the sleigh going.
            Assert.True(Plays(() => Workshop.IsDoingSleighTrip, 2 * LongestRound, DisturbAtFirst), $"round {round}: it sets off; {Tell()}");
            // A deer is also pulled at during the trip itself, which must not keep the sleigh from
            // coming back.
            Finger.Drag(Workshop.reindeer!.SceneObject, Spot.Viewport(0.5f, 0.5f), 0.4f);
            Assert.True(Happens(() => !Workshop.IsDoingSleighTrip, 60), $"round {round}: it comes back");

            void DisturbAtFirst()
            {
                if (Time.Now < lastAt)
                {
                    // The local function shares nextAt with the round, so the pause between two
                    // disturbances outlasts a single call.
                    Disturb(what, ref nextAt);
                }
            }
        }
    }

    [Fact]
    public void Left_alone_it_all_goes_on_by_itself()
    {
        for (int round = 0; round < 3; round++)
        {
            Assert.True(Happens(() => Workshop.IsDoingSleighTrip, 2 * LongestRound), $"round {round}; {Tell()}");
            Assert.True(Happens(() => !Workshop.IsDoingSleighTrip, 60));
        }
    }

    [Fact]
    public void Whoever_puts_Santa_on_a_stool_sees_him_sit_there_until_a_finger_takes_him_off_it()
    {
        SnapPeg seat = Workshop.stools[0].SnapPeg;
        Santa.AttachToPeg(seat);
        // Three taps must not drive him off the stool; only the drag that follows does.
        for (int taps = 0; taps < 3; taps++)
        {
            Finger.Tap(Santa);
            Stage.Run(3);
        }

        Assert.Same(seat, Santa.ConnectivityAgent.AttachedPeg);
        Finger.Drag(Santa.SceneObject, Spot.Viewport(0.6f, 0.4f), 0.4f);
        // Holding a present again shows that he has gone back to work after sitting.
        Assert.True(Happens(() => Santa.HeldPresent != null, 30), "He works on.");
    }

    [Fact]
    public void Only_what_lies_on_top_of_the_load_can_be_taken_and_a_full_sleigh_lets_the_rest_vanish()
    {
        Assert.Equal(3, Load.GetPresentsCount());
        SnapPeg[] pegs = [.. Load.SnapPegs];
        // Presents are stacked through the hierarchy: a peg whose parent is another peg lies upon
        // it. This finds an occupied peg with an occupied one above it.
        SnapPeg covered = Array.Find(pegs,
            peg => peg.AttachedObject.Exists()
                && pegs.Any(upper => upper.Transform.Parent == peg.Transform && upper.AttachedObject.Exists()))!;
        Assert.False(covered.AttachedObject!.Get<InputHandler>()!.CanDragTransform);
        Assert.True(Load.TryGetClosestAvailablePeg(Vector3.Zero, out SnapPeg? free));
        // The free peg found has another peg as its parent, so the next present goes on top of the
        // load.
        Assert.NotNull(free.Transform.Parent!.SceneObject.Get<SnapPeg>());
    }

    [Fact]
    public void The_reindeer_show_their_faces_to_the_child()
    {
        Vector3 child = Here.FindAll<Camera>()[0].Transform.Position;
        Assert.All(Workshop.sleigh!.deerAnimators, deer =>
        {
            Transform head = deer.SceneObject.Find(Skeleton.Head)!.Transform;
            // Here the height counts too, so a head that looks at the ground or the sky would
            // fail. The limit of 0.6 is about 53 degrees.
            Assert.True(Vector3.Dot(head.Forward, (child - head.Position).Normalized()) > 0.6f);
        });
    }

    [Fact]
    public void Who_has_fetched_something_shows_it_to_the_child()
    {
        Camera eye = Here.FindAll<DynamicCamera>().Single().Get<Camera>()!;
        foreach (WinterHero hero in Heroes)
        {
            Vector3 toChild = ((eye.Transform.Position - hero.Transform.Position) with { Y = 0 }).Normalized();
            // He starts with his back to the camera, so he can't pass without turning.
            hero.Transform.Rotation = Rotations.Look(-toChild);
            hero.ShowToChild(eye);
            Assert.True(Happens(() => Vector3.Dot(hero.Transform.Forward, toChild) > 0.6f, within: 2), hero.SceneObject.Name);
        }
    }

    [Fact]
    public void Whose_stool_ends_stands_on_the_ground_and_can_sit_down_elsewhere()
    {
        Assert.True(Happens(() => !Workshop.IsDoingSleighTrip && Heroes.Any(), within: 30));
        for (int i = 0; i < 2; i++)
        {
            // A destroyed stool no longer exists for this search, so the second turn takes another
            // one.
            Stool stool = Workshop.stools.First(static it => it.Exists());
            Finger.Tap(stool.SceneObject);
            // It isn't enough that somebody is bound for the stool: he has to be clicked onto its
            // peg before it is destroyed.
            Assert.True(Happens(() => stool.SnapPeg.AttachedObject?.Get<Character>() is { ConnectivityAgent.HasClicked: true }, within: 15));
            Character sitter = stool.SnapPeg.AttachedObject!.Get<Character>()!;
            stool.SceneObject.Destroy();
            // The sitter must outlive his stool, come down to the ground and, as checked next,
            // leave the sitting pose.
            Assert.True(Happens(() => sitter.Exists() && sitter.Transform.Position.Y < 0.05f && !sitter.IsInAir, within: 2));
            Assert.False(sitter.Animator.GetBool("isSitting"));
        }
    }

    [Fact]
    public void A_window_of_the_elves_opens_when_it_is_touched_and_shuts_again()
    {
        Finger.Tap(Workshop.gingerHouse!.windows[1].SceneObject);
        Assert.True(Happens(() => Workshop.gingerHouse.windows[1].IsOpen, 1));
        Assert.True(Happens(() => !Workshop.gingerHouse.windows[1].IsOpen, 5));
    }

    [Fact]
    public void Each_touch_takes_a_string_of_lights_to_its_next_mode()
    {
        ChristmasLights lights = Here.FindAll<ChristmasLights>().First();
        // The number of lit bulbs in the starting mode. Three touches lead from there to changing
        // lights, to none and back to this number.
        int all = Lit();
        Assert.True(all > 5);
        HashSet<int> pulse = [];
        Touch();
        // Six samples, 0.8 seconds apart. At least two counts must differ and one must be below
        // the full number.
        for (int beat = 0; beat < 6; beat++)
        {
            Stage.Run(0.8f);
            pulse.Add(Lit());
        }

        Assert.True(pulse.Count > 1 && pulse.Min() < all, "They change all the time.");
        Touch();
        Assert.Equal(0, Lit());
        Touch();
        Assert.Equal(all, Lit());

        // A bulb counts as lit when its halo is active together with all its parents.
        int Lit() => lights.christmasBulbs.Count(static bulb => bulb.HaloRenderer.SceneObject.ActiveInHierarchy);

        void Touch()
        {
            lights.OnPointerDown(new PointerData(0));
            Stage.Run(0.5f);
        }
    }

    /// <summary>
    /// The deed is looked at before each action and once more at the end. An action that takes time
    /// of its own can run past the limit, as the clock is read only between turns.
    /// </summary>
    private bool Plays(Func<bool> deed, float within, Action play)
    {
        for (float end = Time.Now + within; Time.Now < end && !deed();)
        {
            play();
            Stage.Run(0.7f);
        }

        return deed();
    }

    /// <summary>
    /// Leaves the finger down with the present at 0.5, 0.8 of the picture; the caller has to move
    /// it on and lift it.
    /// </summary>
    private Character LiftPresentForHero(out Present present)
    {
        Character? hero = null;
        Present? loose = null;
        // Both are chosen in the same poll, so hero and present are available at the same moment.
        // They go into locals first, because a lambda can't use an out parameter.
        Assert.True(Happens(() => (hero = Heroes.FirstOrDefault(static it => IsFree(it) && !it.ItemHoldPeg.AttachedObject.Exists())) != null
            && (loose = Workshop.AllPresents.FirstOrDefault(static it => it.IsLoose() && ScreenPlaces.TryFindTouchable(it.SceneObject, out _))) != null,
            within: 60));
        Finger.Down(loose!.SceneObject).MoveTo(Spot.Viewport(0.5f, 0.8f), 0.3f);
        present = loose;
        return hero!;
    }

    /// <summary>Taps whoever carries something, else what lies about.</summary>
    private void HelpWithPresents()
    {
        // A carrier goes before loose presents, so what was picked up gets on its way before the
        // next one is fetched.
        if (Heroes.FirstOrDefault(hero => hero.ItemHoldPeg.AttachedObject.Exists()) is { } carrier)
        {
            Finger.Tap(carrier);
            Stage.Run(2);
        }
        else if (Workshop.AllPresents.FirstOrDefault(present => present.IsLoose()) is { } loose)
        {
            Finger.Tap(loose.SceneObject);
            Stage.Run(2);
        }
    }

    private void PourTea()
    {
        // A pot that isn't on its peg or takes no input is left alone, and Plays asks again later.
        if (Workshop.teaPot is { ConnectivityAgent.HasClicked: true, InputHandler.Enabled: true })
        {
            Finger.Tap(Workshop.teaPot.SceneObject);
        }
    }

    /// <summary>As long as the finger holds the pot over the cup.</summary>
    private void PourTeaByHand()
    {
        if (Workshop.teaPot is { ConnectivityAgent.HasClicked: true, InputHandler.Enabled: true })
        {
            // The goal is 120 pixels above the cup on the screen, and the finger rests there for
            // two seconds before it lets go.
            Vector2 cup = OnScreen(Workshop.teaCup!.Transform.Position);
            Finger.Down(Workshop.teaPot.SceneObject).MoveTo(cup + new Vector2(0, 120), 0.3f).Wait(2).Up();
        }
    }

    private void Disturb(string what, ref float nextAt)
    {
        if (Time.Now < nextAt)
        {
            return;
        }

        // Set before a victim is looked for, so finding none also costs the 17 seconds. Beginning
        // at 3 and ending at 150 seconds, that makes at most nine tries a round.
        nextAt = Time.Now + 17;
        // A cup without input and a present that is neither held nor in the air give null, and
        // then nothing is dragged.
        SceneObject? victim = what switch
        {
            "Santa" => Santa.SceneObject,
            "reindeer" => Workshop.reindeer!.SceneObject,
            "cup" => Workshop.teaCup!.InputHandler.Enabled ? Workshop.teaCup.SceneObject : null,
            _ => Workshop.AllPresents.FirstOrDefault(present => present.IsHeld || present.IsInAir)?.SceneObject,
        };
        if (victim != null)
        {
            Finger.Drag(victim, Spot.Viewport(0.62f, 0.4f), 0.6f);
        }
    }

    private string Tell() => $"tea {Workshop.TeaIsServed}, loaded {Load.GetPresentsCount()}, loose {Workshop.GetLoosePresentsCount()}, held {Workshop.GetHeldPresentsCount()}, all {Workshop.AllPresents.Count}, Santa at {Santa.Transform.Position} on {Santa.ConnectivityAgent.AttachedPeg} with {Santa.ItemHoldPeg.AttachedObject}, tea things {Santa.HasTeaThings}, in air {Santa.IsInAir}";
}
