/*
 * Checks how a `DragAndConnectAgent` is dragged, snaps onto a `SnapPeg` and comes off again, by
 * finger and by code. The constructor opens a scene with a camera and a cup, and each test adds
 * the pegs it needs with `AddPeg`, which also makes them candidates of the cup. Cup and pegs write
 * into the same list `told`, so its order shows how their events interlock. `At` and `AtPixel`
 * translate between the wall and the screen, since fingers move in pixels and the cup in world
 * units.
 */
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Commanded;
using quillory.prototyping;

namespace Bravonauts.Tests.Commanded;

/// <summary>A cup on a wall at z = 0, straight before the camera, and pegs on the same wall.</summary>
public sealed class PegTests : StageTest
{
    private readonly Camera camera;
    private readonly DragAndConnectAgent cup;
    private readonly Finger finger;
    private readonly List<string> told = [];

    public PegTests()
    {
        Scene scene = Stage.Scenes.Open(new SceneDefinition("Wall", 3, scene =>
        {
            SceneObject eye = scene.Create("Eye", new Vector3(0, 3, -10));
            eye.Add<MainCameraInstaller>(it => it.toInstall = eye.Add<Camera>());
            SceneObject made = scene.Create("Cup", new Vector3(0, 3, 0));
            made.Add<BoxCollider>();
            // Set up within `Add`, like the other components here, so the scene is complete when
            // the constructor looks for the cup.
            made.Add<DragAndConnectAgent>(agent => agent.dragRotation = default);
        }));
        camera = scene.FindAll<Camera>().Single();
        cup = scene.FindAll<DragAndConnectAgent>().Single();
        cup.OnPointerClick.Listen(_ => told.Add("click"));
        cup.OnDragEnd.Listen(_ => told.Add("end"));
        finger = new Finger(Stage);
        Stage.Step();
    }

    [Fact]
    public void A_tap_is_a_click_and_a_drag_is_not()
    {
        finger.Tap(cup);
        Assert.Equal(["click"], told);
        finger.Drag(cup, At(2, 4));
        // The drag adds "end" but no second "click", although the finger went down and up on the
        // cup as in a tap.
        Assert.Equal(["click", "end"], told);
        Assert.Equal(new Vector3(2, 4, 0), cup.Transform.Position, Near);
        // Switches off taps as well as drags: the list stays as it was after both.
        cup.CanDrag = false;
        finger.Tap(cup).Drag(cup, At(0, 3));
        Assert.Equal(["click", "end"], told);
    }

    [Fact]
    public void It_glides_over_a_peg_clicks_on_comes_off_again_and_tells_each_once()
    {
        SnapPeg peg = AddPeg("left", -2, 3);
        // This place is about 0.32 away from the peg. The cup must end on the peg itself and not
        // under the finger.
        finger.Down(cup).MoveTo(At(-1.9f, 3.3f), 0.5f);
        // The finger rests while the cup covers what is left of the way, so the glide must not
        // depend on the finger moving.
        finger.Wait(0.5f);
        Assert.True(cup.HasClicked);
        Assert.Equal(peg.Transform.Position, cup.Transform.Position, Near);
        finger.MoveTo(At(1, 4), 0.5f);
        Assert.False(cup.HasClicked || peg.AttachedObject != null);
        Assert.Equal(new Vector3(1, 4, 0), cup.Transform.Position, Near);
        finger.MoveTo(At(-2, 3), 0.5f).Wait(0.5f).Up();
        // The peg hears of the release before the cup tells "end", and only at the last lift, not
        // when the cup was pulled off.
        Assert.Equal(["on left", "off left", "on left", "let go on left", "end"], told);
        Assert.Same(peg.Transform, cup.Transform.Parent);
    }

    /// <summary>As hands are that breathe.</summary>
    [Fact]
    public void Pegs_that_are_squashed_don_t_make_it_grow()
    {
        SnapPeg peg = AddPeg("hand", -2, 3);
        // A cup that kept its world size on the way on and its local scale on the way off would
        // change by 1 / 1.2 and 1 / 0.8 in each round. After three rounds it would be about 0.58
        // wide and 1.95 high, so repeating makes even a small error show.
        for (int i = 0; i < 3; i++)
        {
            peg.Transform.LocalScale = new Vector3(1.2f, 0.8f, 1);
            cup.AttachToPeg(peg);
            peg.Transform.LocalScale = Vector3.One;
            cup.RemoveFromPeg();
            Assert.Equal(Vector3.One, cup.Transform.LocalScale);
        }
    }

    [Fact]
    public void What_was_never_shown_keeps_its_size_when_it_is_taken_off_a_peg()
    {
        SceneObject hidden = Stage.Scenes.Active.Create("Hidden");
        // Switched off before the agent is added, so the agent is put on a peg and taken off again
        // without ever having been active.
        hidden.SetActive(false);
        DragAndConnectAgent saucer = hidden.Add<DragAndConnectAgent>();
        // `AddPeg` makes the peg a candidate of the cup, not of the saucer. Attaching by code
        // doesn't need the peg to be listed.
        saucer.AttachToPeg(AddPeg("shelf", -2, 3));
        saucer.RemoveFromPeg();
        Assert.Equal(Vector3.One, hidden.Transform.LocalScale);
    }

    [Fact]
    public void A_peg_that_waits_gets_it_only_when_it_is_let_go()
    {
        // The finger stops about 0.28 from the peg, nearer than in the gliding test, yet the cup
        // stays under it until the finger lifts.
        AddPeg("shelf", -2, 3).SnapOnWhileDragging = false;
        finger.Down(cup).MoveTo(At(-1.8f, 3.2f), 0.5f).Wait(0.5f);
        Assert.False(cup.HasClicked);
        Assert.Equal(new Vector3(-1.8f, 3.2f, 0), cup.Transform.Position, Near);
        finger.Up();
        // Attaching now happens within the release: "on" first, then the peg's news of the
        // release, then "end".
        Assert.Equal(["on shelf", "let go on shelf", "end"], told);
        Assert.Equal(new Vector3(-2, 3, 0), cup.Transform.Position, Near);
    }

    /// <summary>
    /// The two cases enclose the limit to within one pixel, so they depend on the height of the
    /// stage's window as well as on the peg's reach.
    /// </summary>
    [Theory]
    [InlineData(91, true)]
    [InlineData(92, false)]
    public void A_peg_reaches_a_share_of_the_screens_height(float pixels, bool isReached)
    {
        AddPeg("peg", 0, 3);
        Vector2 place = camera.WorldToScreen(new Vector3(0, 3, 0)).XY() + new Vector2(pixels, 0);
        // The cup is moved under the same pixel that is asked about, so its own place and the
        // finger's agree.
        cup.Transform.Position = AtPixel(place);
        Assert.Equal(isReached, cup.FindNearestSnapPeg(place, out _));
    }

    [Fact]
    public void Nobody_sits_on_what_he_holds_himself()
    {
        SnapPeg peg = AddPeg("peg", 0, 3);
        Assert.True(peg.IsFreeFor(cup.SceneObject));
        peg.Transform.SetParent(cup.Transform);
        // The cup becomes a child of the peg it sits on. If the peg already hangs below the cup,
        // each would be the other's parent, so such a peg doesn't count as free.
        Assert.False(peg.IsFreeFor(cup.SceneObject));
    }

    [Fact]
    public void Of_equal_pegs_the_first_gets_it_and_no_peg_that_is_taken_off_or_gone()
    {
        // The first three lie exactly where the cup is and would win by distance, but each is
        // ruled out for a reason of its own. The last two are 0.1 to either side, equally far, so
        // the order in which they were added decides.
        SnapPeg[] pegs = [AddPeg("taken", 0, 3), AddPeg("off", 0, 3), AddPeg("gone", 0, 3), AddPeg("first", 0.1f, 3), AddPeg("second", -0.1f, 3)];
        pegs[0].AttachedObject = camera.SceneObject;
        pegs[1].IsActive = false;
        // No step follows before the search, so the search itself has to pass over a destroyed peg
        // that is still in the list.
        pegs[2].SceneObject.Destroy();
        Assert.True(cup.FindNearestSnapPeg(camera.WorldToScreen(cup.Transform.Position).XY(), out SnapPeg? found));
        Assert.Equal("first", found.SceneObject.Name);
    }

    [Fact]
    public void Put_onto_another_peg_by_code_it_leaves_the_old_one()
    {
        (SnapPeg left, SnapPeg right) = (AddPeg("left", -2, 3), AddPeg("right", 2, 3));
        cup.AttachToPeg(left);
        cup.AttachToPeg(right);
        // The old peg is left before the new one is taken, so listeners never see the cup on two
        // pegs.
        Assert.Equal(["on left", "off left", "on right"], told);
        Assert.False(left.AttachedObject.Exists());
        cup.RemoveFromPeg(invokeHandlers: false);
        // Still the three entries from before: with `invokeHandlers` false the cup comes off and
        // the peg is free, but nobody is told.
        Assert.Equal(3, told.Count);
        Assert.False(right.AttachedObject.Exists() || cup.Transform.Parent != null);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_seat_that_ends_lets_go_of_it_and_a_hand_takes_it_along(bool isHand)
    {
        (SnapPeg left, SnapPeg right) = (AddPeg("left", -2, 3), AddPeg("right", 2, 3));
        // Decides what becomes of the cup when its peg is destroyed. On a hold peg it perishes too
        // and no "off" is told; on any other it comes off, is told of and lives on.
        left.IsHoldPeg = isHand;
        cup.AttachToPeg(left);
        left.SceneObject.Destroy();
        Stage.Step();
        Assert.Equal(isHand ? ["on left"] : ["on left", "off left"], told);
        Assert.Equal(!isHand, cup.Exists());
        if (!isHand)
        {
            // The peg that is gone must leave nothing behind that keeps the cup from sitting on
            // another.
            cup.AttachToPeg(right);
            Assert.Same(cup.SceneObject, right.AttachedObject);
        }
    }

    [Fact]
    public void Losing_the_finger_lets_go()
    {
        finger.Down(cup).MoveTo(At(2, 4), 0.3f);
        // Takes the pointer away in the middle of the drag, without an up. The cup must end the
        // drag by itself by the next step.
        Stage.Get<Pointers>().LoseAll();
        Stage.Step();
        Assert.Equal(["end"], told);
        Assert.False(cup.IsDragged);
        // The late lift of the lost finger adds nothing; the second "end" belongs to the new drag.
        finger.Up().Drag(cup, At(0, 3));
        Assert.Equal(["end", "end"], told);
    }

    /// <summary>
    /// Gliding and the way through pixels and back don't land exactly, so places count as equal
    /// within 0.02 units.
    /// </summary>
    private static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 0.02f;

    private Vector2 At(float x, float y) => camera.WorldToScreen(new Vector3(x, y, 0)).XY();

    /// <summary>
    /// The reverse of `At`: follows the ray through the pixel to the plane z = 0. It is meant for
    /// pixels that show the wall, since the answer whether the ray meets it isn't looked at.
    /// </summary>
    private Vector3 AtPixel(Vector2 pixel)
    {
        Ray ray = camera.ScreenRay(pixel);
        ray.Meets(Planes.Through(Vector3.Zero, -Vector3.UnitZ), out float distance);
        return ray.At(distance);
    }

    /// <summary>
    /// Pegs become candidates in the order of the calls, which the test of equal pegs relies on.
    /// The name goes into each entry of `told`, so that two pegs can be told apart.
    /// </summary>
    private SnapPeg AddPeg(string name, float x, float y)
    {
        SnapPeg peg = Stage.Scenes.Active.Create(name, new Vector3(x, y, 0)).Add<SnapPeg>();
        peg.OnItemAttach.Listen((_, _) => told.Add($"on {name}"));
        peg.OnItemRemove.Listen((_, _) => told.Add($"off {name}"));
        peg.OnAttachedItemDragEnd.Listen((_, _) => told.Add($"let go on {name}"));
        cup.AddNewPotentionalSnapPeg(peg);
        return peg;
    }
}
