/*
 * Plays finger gestures on a cup that carries an `InputHandler` and a `ConnectivityAgent` side by
 * side, and checks what is told and where the cup ends up. The constructor builds the wall, gives
 * the cup its one candidate peg and lets the events of the handler and of the peg write words into
 * `told`. The tests then move a `Finger` and compare `told` with the expected order. A test that
 * is only interested in its last gesture clears the list first.
 */
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Commanded;
using quillory.prototyping_V2;

namespace Bravonauts.Tests.Commanded;

/// <summary>A cup on a wall at z = 0, straight before the camera, that feels fingers with one component and sits on pegs with another.</summary>
public sealed class ConnectedThingTests : StageTest
{
    private readonly Camera camera;
    private readonly InputHandler input;
    private readonly ConnectivityAgent cup;
    private readonly SnapPeg peg;
    private readonly Finger finger;
    private readonly List<string> told = [];

    public ConnectedThingTests()
    {
        Scene scene = Stage.Scenes.Open(new SceneDefinition("Wall", 3, scene =>
        {
            SceneObject eye = scene.Create("Eye", new Vector3(0, 3, -10));
            eye.Add<MainCameraInstaller>(it => it.toInstall = eye.Add<Camera>());
            SceneObject made = scene.Create("Cup", new Vector3(0, 3, 0));
            made.Add<BoxCollider>();
            made.Add<InputHandler>(it => (it.canDragTransform, it.dragRotation) = (true, default));
            made.Add<ConnectivityAgent>();
            scene.Create("Peg", new Vector3(-2, 3, 0)).Add<SnapPeg>();
        }));
        camera = scene.FindAll<Camera>().Single();
        (input, cup, peg) = (scene.FindAll<InputHandler>().Single(), scene.FindAll<ConnectivityAgent>().Single(), scene.FindAll<SnapPeg>().Single());
        cup.potentionalSnapPegs.Add(peg);
        input.OnPointerDownEvent.Listen(_ => told.Add("down"));
        input.OnPointerUpEvent.Listen(_ => told.Add("up"));
        input.OnPointerClickEvent.Listen(_ => told.Add("click"));
        input.OnDragBeginEvent.Listen(_ => told.Add("begin"));
        // Comes again and again while a finger drags, so only the first is noted. Otherwise the
        // expected lists would depend on the number of steps a gesture takes.
        input.OnDragEvent.Listen(_ => Once("drag"));
        input.OnDragTransformUpdate.Listen((_, _, _) => Once("moved"));
        input.OnDragEndEvent.Listen(_ => told.Add("end"));
        peg.OnItemAttach.Listen((_, _) => told.Add("on"));
        peg.OnItemRemove.Listen((_, _) => told.Add("off"));
        finger = new Finger(Stage);
        Stage.Step();
    }

    [Fact]
    public void When_two_fingers_pull_the_first_has_it_and_the_other_is_ignored()
    {
        var other = new Finger(Stage, 1);
        finger.Down(input).MoveTo(At(1, 4), 0.2f);
        other.Down(input).MoveTo(At(3, 3), 0.2f);
        // Within one pixel of the first finger, so the cup went to (1, 4) and not to (3, 3), where
        // the other finger pulled.
        Assert.True(Vector2.Distance(camera.WorldToScreen(cup.Transform.Position).XY(), finger.Position) < 1);
        finger.Up();
        // The other finger goes on alone and then lifts. A single "end" shows that it neither took
        // over the drag nor ended one of its own.
        other.MoveTo(At(3, 4), 0.2f).Up();
        Assert.False(input.IsDragged);
        Assert.Single(told, static step => step == "end");
        finger.Drag(input, At(0, 4));
        Assert.Equal(2, told.Count(static step => step == "end"));
    }

    [Fact]
    public void It_tells_each_step_of_a_tap_and_of_a_drag_in_order()
    {
        finger.Tap(input);
        Assert.Equal(["down", "up", "click"], told);
        told.Clear();
        finger.Drag(input, At(-2, 3));
        // The peg takes the cup while the finger is still down, so "on" stands before "up".
        // "click" is missing because the finger moved.
        Assert.Equal(["down", "begin", "drag", "moved", "on", "up", "end"], told);
        Assert.Equal(peg.Transform.Position, cup.Transform.Position, (a, b) => Vector3.Distance(a, b) < 0.01f);
        told.Clear();
        finger.Drag(input, At(1, 4));
        Assert.Contains("off", told);
        Assert.False(cup.HasClicked || peg.AttachedGameObject.Exists());
    }

    [Fact]
    public void It_tells_of_drags_also_while_it_must_not_move()
    {
        input.CanDragTransform = false;
        cup.AttachToPeg(peg);
        // Drops what attaching by code has told, so that the list holds the gesture alone.
        told.Clear();
        finger.Drag(input, At(2, 4));
        // Neither "moved" nor "off" is in the list: the handler still reports the gesture, but the
        // cup stays on its peg.
        Assert.Equal(["down", "begin", "drag", "up", "end"], told);
        Assert.True(cup.HasClicked);
        Assert.Equal(peg.Transform.Position, cup.Transform.Position, (a, b) => Vector3.Distance(a, b) < 0.01f);
    }

    /// <summary>
    /// Fingers are led in pixels, so a place on the wall is first projected through the camera.
    /// </summary>
    private Vector2 At(float x, float y) => camera.WorldToScreen(new Vector3(x, y, 0)).XY();

    private void Once(string what)
    {
        if (!told.Contains(what))
        {
            told.Add(what);
        }
    }
}
