/*
 * Tests the hero, his neighbour, the cake and the stools, partly by finger and partly by giving
 * orders directly. The constructor gathers them once, and the tests then follow the figures
 * through pegs, which know what is attached to them, and through the state of their animators. An
 * order such as walking, jumping or grabbing runs while the stage does, so each test gives it and
 * then lets time pass. At the end a small figure without weight tries what the shared base class
 * does when falling is left out.
 */
using quillory.prototyping;

namespace Gallery.Tests;

public sealed class CornerPlotTests : PlaygroundTest
{
    private readonly Starbrave hero;
    private readonly Civilian tilla;
    private readonly DragAndConnectAgent cake;
    private readonly SnapPeg[] stools;

    public CornerPlotTests() : base("Corner")
    {
        hero = Starbrave.Instance!;
        tilla = Plot.FindAll<Civilian>().Single();
        cake = Plot.Find("Cake")!.Get<DragAndConnectAgent>()!;
        // Copied into an array of its own, so that the indices stay the same for the whole test.
        stools = [.. hero.DragAndConnectAgent.potentionalSnapPegs];
    }

    [Fact]
    public void Taps_send_the_hero_from_stool_to_stool_and_to_the_neighbour_with_her_cake()
    {
        Finger.Tap(hero);
        Assert.True(Happens(() => IsOn(hero, stools[1]), 5));
        Finger.Tap(hero);
        Assert.True(Happens(() => IsOn(hero, stools[0]), 6));
        // Leaving a stool has to free its peg, or nobody could sit there again.
        Assert.Null(stools[1].AttachedObject);
        Finger.Tap(hero);
        Assert.True(Happens(() => hero.ItemHoldPeg.AttachedObject == cake.SceneObject, 6));
        Assert.True(Happens(() => tilla.Animator.CurrentState(1).Name == "Happy", 6));
        // The cake has changed hands only when his peg is empty and the cake itself is attached
        // again.
        Assert.True(Happens(() => !hero.ItemHoldPeg.AttachedObject.Exists() && cake.HasClicked, 3));
    }

    [Fact]
    public void A_finger_leads_the_hero_over_the_ground_lifts_him_onto_a_stool_and_drops_him()
    {
        Finger.Down(hero).MoveTo(Spot.Viewport(0.42f, 0.3f), 0.5f);
        Assert.True(hero.IsDragged && !hero.IsInAir);
        Assert.Equal(0, hero.Transform.Position.Y, 0.05f);
        Finger.MoveTo(Spot.Viewport(0.5f, 0.9f), 0.5f);
        Assert.True(hero.IsInAir && hero.Animator.GetBool("isHanging"));
        Finger.Up();
        Assert.True(Happens(() => hero.IsIdle() && !hero.IsInAir, 3));
        Assert.Equal(0, hero.Transform.Position.Y, 0.05f);

        Finger.Drag(hero, stools[0].SceneObject, 0.8f);
        Assert.True(Happens(() => IsOn(hero, stools[0]), 0.5f));
        Finger.Down(hero).MoveTo(Spot.Viewport(0.5f, 0.9f), 0.6f);
        // Lifting him has to free the stool at once, while the finger is still down.
        Assert.False(stools[0].AttachedObject.Exists());
        Finger.Up();
        Assert.True(Happens(() => !hero.IsInAir, 3));
    }

    [Fact]
    public void A_newer_order_ends_an_older_one_without_its_callback_wherever_the_hero_is()
    {
        // Collects the callbacks that were called. Each order but the second is cut short by a
        // later one, so its name must be missing at the end.
        List<string> done = [];
        Vector3 start = hero.Transform.Position;
        hero.GoToDestination(start + Vector3.UnitX * 3, () => done.Add("first"));
        Stage.Run(0.3f);
        hero.GoToDestination(start - Vector3.UnitX, () => done.Add("second"));
        Assert.True(Happens(() => done.Count > 0, 4));
        // This wait of a second leaves other orders alone, but the jump that follows at once ends
        // it, so "plain" isn't added.
        hero.DoAfter(1, () => done.Add("plain"), interruptAICoroutine: false);
        hero.JumpTo(start, () => done.Add("jump"));
        Stage.Run(0.2f);
        Assert.True(hero.IsInAir);
        hero.WaveAtCamera();
        Assert.True(Happens(() => hero.Transform.Position.Y < 0.01f && !hero.IsInAir, 2), "nobody stays in the air");
        hero.JumpOnPeg(stools[0], () => done.Add("hop"));
        Stage.Run(0.2f);
        // Stopped in the middle of the hop, he must neither be attached to the stool nor stay in
        // the air.
        hero.StopAICorouines();
        Assert.Null(stools[0].AttachedObject);
        Stage.Run(2);
        Assert.Equal(0, hero.Transform.Position.Y, 0.01f);
        hero.GoToDestination(start + Vector3.UnitX * 3, () => done.Add("walk"));
        Stage.Run(0.3f);
        hero.AttachToPeg(stools[0]);
        Stage.Run(2);
        Assert.True(IsOn(hero, stools[0]));
        Assert.Equal(["second"], done);
    }

    [Fact]
    public void A_bored_hero_takes_out_his_shield_and_a_tap_throws_it_round_and_back()
    {
        Assert.True(Happens(() => hero.IsHoldingShield, 10));
        Stage.Run(1);
        Finger.Tap(hero);
        Assert.True(Happens(() => hero.FlyingShield.SceneObject.ActiveSelf, 1));
        float highest = 0;
        Assert.True(Happens(
            () =>
            {
                // The condition also keeps the greatest height, since it is asked again while the
                // shield flies; afterwards that couldn't be read any more.
                highest = MathF.Max(highest, hero.FlyingShield.Position.Y);
                return !hero.FlyingShield.SceneObject.ActiveSelf;
            },
            3.2f));
        Assert.InRange(highest, 4, 7);
        Assert.Equal(hero.HeadTransform.Position, hero.FlyingShield.Position, (a, b) => Vector3.Distance(a, b) < 1.5f);
    }

    [Fact]
    public void The_neighbour_answers_a_tap_and_asks_what_to_do_when_she_has_landed()
    {
        Finger.Tap(tilla);
        Assert.True(Happens(() => tilla.Animator.CurrentState(1).Name == "Wave", 2));
        Stage.Run(2);
        Finger.Drag(tilla, Spot.Viewport(0.6f, 0.92f));
        Assert.True(tilla.IsInAir);
        Assert.True(Happens(() => tilla.Animator.CurrentState(1).Name == "Wave", 4));
        Assert.False(tilla.IsInAir);
    }

    [Fact]
    public void He_runs_to_the_neighbour_for_a_high_five()
    {
        bool isDone = false;
        hero.GoAndHiFiveOtherBrickling(tilla, () => isDone = true);
        Assert.True(Happens(() => hero.Animator.CurrentState(1).Name == "High five" && tilla.Animator.CurrentState(1).Name == "High five", 5));
        Assert.True(Happens(() => isDone, 1));
    }

    [Fact]
    public void He_follows_a_cake_that_lies_elsewhere_by_now_and_leaves_one_that_got_a_new_place()
    {
        hero.GoToDestination(stools[0].Transform.Position - Vector3.UnitZ);
        Stage.Run(3);
        hero.GoAndGrabItem(cake.SceneObject);
        Stage.Run(0.2f);
        cake.AttachToPeg(stools[1]);
        Stage.Run(5);
        // The cake was attached to another stool while he was on his way, so he gives up and his
        // hands stay empty.
        Assert.Null(hero.ItemHoldPeg.AttachedObject);

        hero.GoAndGrabItem(cake.SceneObject);
        Stage.Run(0.2f);
        // This time it is only taken off and lies loose in another place, so he has to follow it
        // there.
        cake.RemoveFromPeg();
        cake.Transform.Position = stools[0].Transform.Position - Vector3.UnitZ * 1.5f;
        Assert.True(Happens(() => hero.ItemHoldPeg.AttachedObject == cake.SceneObject, 8));
        Assert.Equal(stools[0].Transform.Position.X, hero.Transform.Position.X, 1f);
    }

    [Fact]
    public void Who_weighs_nothing_floats_where_it_is_let_go_and_takes_seats()
    {
        SceneObject made = CommandedFigure.Make<Floating>(People.Momo);
        made.Transform.Position = new Vector3(-1, 2, -2);
        Plot.Add(made);
        // An empty layer mask matches no ground and the floor lies at -100, so nothing near the
        // figure can count as ground.
        Floating floating = made.Get<Floating>()!;
        (floating.walkableLayerMask, floating.floorLevel) = (0, -100);
        Stage.Step();
        Finger.Drag(floating, Spot.Viewport(0.4f, 0.8f));
        Vector3 place = floating.Transform.Position;
        Stage.Run(2);
        // Compared exactly: after two seconds it may not have sunk at all.
        Assert.Equal(place, floating.Transform.Position);
        floating.JumpOnPeg(stools[0]);
        Assert.True(Happens(() => IsOn(floating, stools[0]), 1));
    }

    [Fact]
    public void Who_is_steered_from_afar_counts_as_held_until_that_ends()
    {
        SceneObject made = CommandedFigure.Make<Floating>(People.Momo);
        made.Transform.Position = new Vector3(-1, 2, -2);
        Plot.Add(made);
        Floating steered = made.Get<Floating>()!;
        (steered.IsDragged, steered.IsSteered) = (true, true);
        Stage.Run(0.5f);
        // No finger is down, so being dragged lasts only because IsHeld is true; one step after
        // steering ends it must be over.
        Assert.True(steered.IsDragged);
        steered.IsSteered = false;
        Stage.Step();
        Assert.False(steered.IsDragged);
    }

    /// <summary>
    /// Asks both sides, for the figure has to have clicked in and the peg has to hold this very
    /// figure.
    /// </summary>
    private static bool IsOn(Brickling figure, SnapPeg peg) => figure.DragAndConnectAgent.HasClicked && peg.AttachedObject == figure.SceneObject;

    /// <summary>
    /// Leaves Fall and ComeDown empty, so the base class can't bring it to the ground, and lets a
    /// test hold it without a finger.
    /// </summary>
    private sealed class Floating : Brickling
    {
        public bool IsSteered { get; set; }

        protected override bool IsHeld => IsSteered || base.IsHeld;

        public override void Fall(Vector3 landingPoint) { }

        public override void ComeDown() { }
    }
}
