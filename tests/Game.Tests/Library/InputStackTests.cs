/*
 * Follows a simulated finger through three layers: InputService reads touches, InputGestureService
 * turns them into gestures, and InputRaycastService finds the object beneath. The constructor
 * wires them up, registers the first two for updates, touches first, and has the events write to
 * one list. Each test moves fingers, lets the stage run and calls Expect, which compares the list
 * and empties it for the next part.
 */
using System.Numerics;
using Quillory.Core;
using Quillory.Inputs;

namespace Bravonauts.Tests.Library;

public sealed class InputStackTests : StageTest
{
    private readonly List<string> told = [];
    private readonly Finger finger;
    private readonly InputGestureService gestures;

    public InputStackTests()
    {
        Scene.Container.Bind(Scene.Create("Camera").Add<Camera>(), "main");
        // The box stands 10 in front of the camera, so the middle of the view hits it and the
        // corners miss it.
        Scene.Create("Duck", new Vector3(0, 0, 10)).Add<BoxCollider>();
        var touches = new InputService();
        gestures = new InputGestureService(touches, new InputGestureSettings());
        ServiceUpdater.Instance.Add(touches);
        ServiceUpdater.Instance.Add(gestures);
        var objects = new InputRaycastService(gestures);
        objects.RaycastPressed.AddListener(it => told.Add($"press {it.Name}"));
        objects.RaycastReleased.AddListener(it => told.Add($"release {it.Name}"));
        objects.RaycastTapped.AddListener(it => told.Add($"tap {it.Name}"));
        objects.RaycastLongPressed.AddListener(it => told.Add($"hold {it?.Name}"));
        objects.RaycastDragBegan.AddListener((it, _) => told.Add($"drag {it.Name}"));
        gestures.PinchBegan.AddListener(() => told.Add("pinch"));
        gestures.OnPinchEnded.AddListener(() => told.Add("pinch over"));
        finger = new Finger(Stage);
    }

    [Fact]
    public void Each_gesture_finds_the_object_under_the_finger()
    {
        finger.Tap(Spot.Viewport(0.5f, 0.5f));
        Stage.Run(0.1f);
        Expect("press Duck", "release Duck", "tap Duck");

        finger.Down(Spot.Viewport(0.5f, 0.5f));
        Stage.Run(2.5f);
        finger.MoveTo(Spot.Viewport(0.9f, 0.5f), 0.2f).Up();
        Stage.Run(0.1f);
        // The drag and the release name the object that was pressed, although the finger has left
        // it by then. After a long press there is no tap.
        Expect("press Duck", "hold Duck", "drag Duck", "release Duck");

        finger.Tap(Spot.Viewport(0.1f, 0.1f));
        Stage.Run(0.1f);
        Expect();
    }

    [Fact]
    public void Two_fingers_pinch_once_one_of_them_moves()
    {
        var other = new Finger(Stage, 1);
        finger.Down(Spot.Viewport(0.1f, 0.1f));
        other.Down(Spot.Viewport(0.1f, 0.3f));
        Stage.Run(0.2f);
        // Two resting fingers are not yet a pinch, and both are beside the box, so no object is
        // named either.
        Expect();
        other.MoveTo(Spot.Viewport(0.1f, 0.8f), 0.3f);
        Stage.Step();
        // The value is read while both fingers are still down. Lifting one of them is enough to
        // end the pinch.
        Assert.InRange(gestures.GetPinchValue(), 1.35f, 1.5f);
        other.Up();
        Stage.Run(0.1f);
        Expect("pinch", "pinch over");
    }

    /// <summary>
    /// Called without arguments, it asserts that nothing was reported since the last call.
    /// </summary>
    private void Expect(params string[] expected)
    {
        Assert.Equal(expected, told);
        told.Clear();
    }
}
