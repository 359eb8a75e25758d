/*
 * Tests the characters, stools and cake of the "Pass the cake" plot, partly by finger and partly
 * by calling the characters' methods directly. The constructor looks up three characters and the
 * cake, and takes the tray and the stools from the peg lists of the cake and of Thudd. Most tests
 * begin an action, let the stage run for a moment, perhaps interrupt it, and then check both sides
 * of the bond: the state of the character and what the peg still holds. The last test swaps in its
 * own activity to record the order of enter and exit calls.
 */
using quillory.prototyping_V2;

namespace Gallery.Tests;

public sealed class PassTheCakePlotTests : PlaygroundTest
{
    private readonly Character thudd;
    private readonly Character voltan;
    private readonly Character pip;
    private readonly ConnectivityAgent cake;
    private readonly SnapPeg tray;
    private readonly SnapPeg[] stools;

    public PassTheCakePlotTests() : base("Pass the cake")
    {
        (thudd, voltan, pip) = (Who("Thudd"), Who("Voltan"), Who("Pip"));
        cake = Plot.FindAll<ConnectivityAgent>().Single(agent => agent.SceneObject.Name == "Cake");
        tray = cake.potentionalSnapPegs[0];
        // The stools are the pegs that Thudd may snap to, and the tests seat Voltan on them too.
        // Indexes 0 and 1 are used below, so the list needs at least two.
        stools = [.. thudd.ConnectivityAgent.potentionalSnapPegs];
    }

    [Fact]
    public void Taps_send_them_for_the_cake_on_to_the_next_one_and_to_take_it_from_each_other()
    {
        Finger.Tap(thudd);
        Assert.True(Happens(() => Has(thudd), 6));
        Stage.Run(1);
        // The same tap means different things: Thudd without the cake fetches it, and Thudd with
        // the cake passes it on to Voltan. Pip, tapped with empty hands, then takes it from
        // Voltan.
        Finger.Tap(thudd);
        Assert.True(Happens(() => Has(voltan), 6));
        Stage.Run(1);
        Vector3 place = voltan.Transform.Position;
        Finger.Tap(pip);
        Assert.True(Happens(() => Has(pip), 6));
        // Waiting for the start of the leap comes first. Otherwise the next wait could succeed
        // before he has left the ground, and the distance would be measured too early.
        Assert.True(Happens(() => voltan.IsInAir, 0.5f), "he starts back");
        Assert.True(Happens(() => !voltan.IsInAir, 2));
        // He lands one unit from where he stood, give or take 0.1.
        Assert.Equal(1, Vector3.Distance(place, voltan.Transform.Position), 0.1f);
    }

    [Fact]
    public void A_finger_leads_lifts_drops_and_seats_them()
    {
        // A finger low on the screen leads him along the ground, so his height stays at 0. Moving
        // it up to 0.9 of the screen height lifts him, and he hangs.
        Finger.Down(voltan).MoveTo(Spot.Viewport(0.45f, 0.3f), 0.5f);
        Assert.True(voltan.IsDragged && !voltan.IsInAir);
        Assert.Equal(0, voltan.Transform.Position.Y, 0.05f);
        Finger.MoveTo(Spot.Viewport(0.5f, 0.9f), 0.5f);
        Assert.True(voltan.IsInAir && voltan.Animator.GetBool("isHanging"));
        Finger.Up();
        Assert.True(Happens(() => voltan.IsIdle() && !voltan.IsInAir, 3));
        Assert.Equal(0, voltan.Transform.Position.Y, 0.05f);

        Finger.Drag(voltan, stools[0].SceneObject, 0.8f);
        Assert.True(voltan.ConnectivityAgent.HasClicked && stools[0].AttachedGameObject == voltan.SceneObject);
        Assert.True(Happens(() => voltan.Animator.CurrentState(1).Name == "Wave", 1), "the area hears of it");

        // From there it walks only by hopping down first.
        bool isThere = false;
        voltan.GoToDestination(voltan.Transform.Position - Vector3.UnitZ * 3, () => isThere = true);
        Assert.True(Happens(() => isThere, 5));
        Assert.False(stools[0].AttachedObject.Exists());
    }

    [Fact]
    public void Who_stands_is_an_obstacle_and_who_walks_is_none()
    {
        NavObstacle obstacle = thudd.Get<NavObstacle>()!;
        bool isThere = false;
        // The destination is the place where he already stands. The stage does not run before the
        // check, so the callback has to come within the call itself.
        thudd.GoToDestination(thudd.Transform.Position, () => isThere = true);
        Assert.True(isThere && obstacle.Enabled, "no step to take");
        // The flag is still true from the first walk and this callback clears it, so below,
        // !isThere means that he has arrived.
        thudd.GoToDestination(thudd.Transform.Position - Vector3.UnitX * 2, () => isThere = false);
        Stage.Run(0.3f);
        Assert.False(obstacle.Enabled);
        Assert.InRange(thudd.CurrentWalkSpeed, 0.5f, 2.1f);
        Assert.True(Happens(() => !isThere, 3));
        Assert.True(obstacle.Enabled && thudd.CurrentWalkSpeed == 0);
    }

    [Fact]
    public void Whatever_they_were_doing_they_can_be_put_onto_the_ground_and_sent_on()
    {
        // Fixed once before the loop. Each pass ends with a walk one unit away from it, so StandAt
        // really has to move him in the next pass.
        Vector3 place = voltan.Transform.Position - Vector3.UnitZ;
        foreach (Action begin in (Action[])
            [
                () => voltan.AttachToPeg(stools[0]),
                () => voltan.JumpOnPeg(stools[1]),
                () => voltan.JumpTo(place + Vector3.UnitX * 3),
                () => voltan.BounceBack(place + Vector3.UnitX),
                () => voltan.InputHandler.Enabled = false,
            ])
        {
            begin();
            // Short enough to interrupt the leaps and hops before they are over.
            Stage.Run(0.15f);
            voltan.StandAt(place);
            Assert.Equal(place, voltan.Transform.Position, (a, b) => Vector3.Distance(a, b) < 0.05f);
            // All stools are checked, not just the one in use, because a hop that was broken off
            // must not keep its peg reserved.
            Assert.True(voltan.InputHandler.Enabled && !voltan.IsInAir && stools.All(stool => !stool.AttachedObject.Exists()));
            bool isThere = false;
            voltan.GoToDestination(place - Vector3.UnitX, () => isThere = true);
            Assert.True(Happens(() => isThere, 3));
        }
    }

    [Fact]
    public void Who_was_hidden_in_the_middle_of_something_stands_about_afterwards()
    {
        Vector3 place = voltan.Transform.Position;
        foreach (Action begin in (Action[])
            [
                () => voltan.GoToDestination(place + Vector3.UnitX * 3),
                () => voltan.TurnTo(voltan.Transform.Position + voltan.Transform.Forward + voltan.Transform.Right * 0.8f),
                () => voltan.JumpOnPeg(stools[0]),
                () => voltan.BounceBack(place + Vector3.UnitX),
                () => Finger.Down(voltan).MoveTo(Spot.Viewport(0.5f, 0.9f), 0.3f),
            ])
        {
            begin();
            Stage.Run(0.15f);
            // Hiding him breaks off whatever runs. One step passes while he is hidden, so he
            // really spends a frame inactive before he comes back.
            voltan.SceneObject.SetActive(false);
            Stage.Step();
            voltan.SceneObject.SetActive(true);
            // Matters for the last beginning, which leaves the finger pressed on him; it is lifted
            // only after he is visible again.
            Finger.Up();
            Stage.Run(2);
            Assert.True(voltan.IsIdle() && !voltan.IsInAir && voltan.CurrentWalkSpeed == 0 && !voltan.Animator.GetBool("isFalling"));
            Assert.Equal(0, voltan.Transform.Position.Y, 0.05f);
            Assert.Null(stools[0].AttachedObject);
        }
    }

    [Fact]
    public void Who_is_thrown_off_a_stool_leaves_it_to_others()
    {
        // Both ways off the stool take a landing point, so the same loop can try a bounce and a
        // fall.
        foreach (Action<Vector3> begin in (Action<Vector3>[])[ground => voltan.BounceBack(ground), voltan.Fall])
        {
            voltan.AttachToPeg(stools[0]);
            // The landing point lies on the ground, one unit from the stool along negative Z: a
            // stool at (2, 0.5, 1) gives (2, 0, 0).
            begin(stools[0].Transform.Position with { Y = 0 } - Vector3.UnitZ);
            Stage.Run(1);
            Assert.Null(stools[0].AttachedObject);
        }
    }

    [Fact]
    public void A_cake_that_is_dropped_hops_back_unless_somebody_comes_between()
    {
        Finger.Drag(cake, Spot.Viewport(0.5f, 0.9f));
        // The tray holds the cake as its attached object from the moment the hop begins, while
        // HasClicked turns true only on arrival. This keeps the place taken during the flight.
        Assert.True(tray.AttachedObject == cake.SceneObject && !cake.HasClicked, "the tray waits for it");
        Assert.True(Happens(() => cake.HasClicked, 2));

        Finger.Drag(cake, Spot.Viewport(0.5f, 0.9f));
        Stage.Run(0.1f);
        // Pip takes the cake in the middle of its hop. The long run afterwards shows that the hop
        // does not finish and pull it back to the tray.
        pip.HoldItem(cake.SceneObject);
        Stage.Run(2);
        Assert.True(Has(pip));
        Assert.Null(tray.AttachedObject);

        pip.ReleseHeldItem();
        cake.StartRoutine(cake.HopOnPeg(tray));
        Stage.Run(0.1f);
        // The stage does not run between hiding the cake and the check, so the tray has to be
        // freed at once and not in a later frame.
        cake.SceneObject.SetActive(false);
        Assert.Null(tray.AttachedObject);
    }

    [Fact]
    public void Areas_hear_who_leaves_before_who_comes()
    {
        List<string> told = [];
        SceneObject here = Plot.Create("Areas");
        // Both areas write into the same list, which is what makes their order comparable.
        Area first = here.Add<Area>(it => (it.told, it.called) = (told, "first"));
        Area second = here.Add<Area>(it => (it.told, it.called) = (told, "second"));
        pip.ChangeCurrentActivity(first);
        pip.ChangeCurrentActivity(second);
        // Changing to null leaves the second area without entering another.
        pip.ChangeCurrentActivity(null);
        // By now he belongs to no area, so this tap must add nothing to the list.
        Finger.Tap(pip);
        Assert.Equal(["into first", "out of first", "into second", "out of second"], told);
    }

    private Character Who(string name) => Plot.FindAll<Character>().Single(character => character.SceneObject.Name == name);

    private bool Has(Character character) => character.ItemHoldPeg.AttachedObject == cake.SceneObject;

    private sealed class Area : ActivityController
    {
        public List<string> told = [];
        public string called = "";

        public override void HandleActivityEnter(Character character) => told.Add($"into {called}");

        /// <summary>
        /// Tells whether the character still names this area as its current one during the exit
        /// call. If CurrentActivity were changed before the exit, the list would read "away from"
        /// and the comparison would fail.
        /// </summary>
        public override void HandleActivityExit(Character character) =>
            told.Add($"{(character.CurrentActivity == this ? "out of" : "away from")} {called}");
    }
}
