/*
 * Tests props one by one: an area that notices a visitor, an engine's sound, rolling wheels, a
 * wobbling sign, a ribbon turned into a collider and an input handler. Each test builds its own
 * objects in the scene and shares nothing with the others but the stage. The props are mostly
 * driven from outside, by moving transforms and stepping the stage, and judged by their events,
 * angles or sounds. The handler is sent its pointer events directly, without a `Finger`.
 */
using System.Numerics;
using Bravonauts.Commanded;
using quillory.prototyping;

namespace Bravonauts.Tests.Commanded;

public sealed class PropsTests : StageTest
{
    [Fact]
    public void An_area_tells_who_comes_and_goes_once_each_and_that_it_is_over()
    {
        List<string> told = [];
        SceneObject cat = Scene.Create("Cat", new Vector3(6, 0, 0));
        AreaTrigger area = Scene.Create("Garden").Add<AreaTrigger>(it => (it.otherTransform, it.invokeExitEventOnDisable) = (cat.Transform, true));
        area.OnOtherTransformEnter.Listen(() => told.Add("in"));
        area.OnOtherTransformExit.Listen(() => told.Add("out"));
        // The cat walks in to 3 and out again and stays at each place for 0.1 s. Telling on each
        // step instead of only when the border is crossed would fill the list.
        foreach (float x in (float[])[6, 5, 4, 3, 5, 6])
        {
            cat.Transform.Position = new Vector3(x, 0, 0);
            Stage.Run(0.1f);
        }

        Assert.Equal(["in", "out"], told);
        area.SceneObject.SetActive(false);
        // The cat has already left, but with `invokeExitEventOnDisable` set switching off tells
        // "out" once more, and at once, without a step.
        Assert.Equal(["in", "out", "out"], told);
    }

    [Fact]
    public void An_engine_is_heard_while_it_drives_and_fades_out_by_itself()
    {
        SceneObject car = Scene.Create("Car");
        EngineSoundController engine = car.Add<EngineSoundController>(it =>
        {
            (it.loopAudioSource, it.sfxAudioSource) = (car.Add<AudioSource>(), car.Add<AudioSource>());
            // A tenth of a second of silence is enough, since only the volume, the pitch and the
            // playing state are read.
            it.engineLoopClip = AudioClip.FromSamples("Engine", new float[4410], 44100);
            (it.pitchMap, it.volumeMap) = (new Map(new(0, 4), new(0.5f, 2)), new Map(new(0, 4), new(0, 1)));
        });
        engine.TurnEngineOn();
        Drive(0);
        // The engine is on but the car stands, and the volume map starts at 0 for speed 0.
        Assert.Equal(0, engine.loopAudioSource!.Volume, 0.01f);
        Drive(3);
        // A speed of 3 is three quarters of the map's range from 0 to 4, which gives a volume of
        // 0.75.
        Assert.Equal((0.75f, 1f), (MathF.Round(engine.loopAudioSource.Volume, 2), MathF.Round(engine.loopAudioSource.Pitch, 2)));
        engine.TurnEngineOff();
        // The car keeps rolling at the same speed, so the silence comes from switching off and not
        // from standing still.
        Drive(3);
        Assert.Equal((0f, false), (MathF.Round(engine.loopAudioSource.Volume, 2), engine.loopAudioSource.IsPlaying));

        // Only the car's position changes. The engine isn't told a speed and has to get it from
        // the way covered in each step.
        void Drive(float speed)
        {
            for (int i = 0; i < 60; i++)
            {
                car.Transform.Position += new Vector3(speed * Stage.Clock.Delta, 0, 0);
                Stage.Step();
            }
        }
    }

    [Fact]
    public void Wheels_turn_as_far_as_the_vehicle_drives()
    {
        SceneObject car = Scene.Create("Car");
        Transform wheel = Scene.Create("Wheel", car.Transform).Transform;
        // A radius of 1 / π makes the circumference 2, so half a unit forward is a quarter turn,
        // 90 degrees.
        car.Add<SpinningWheels>(it => (it.wheelRadius, it.wheelTransforms) = (1 / MathF.PI, [wheel]));
        Stage.Step();
        // The angle adds up from call to call, so the order counts: forward to 90, back to 0, and
        // then 3 units sideways, which must not turn the wheel.
        Assert.Equal(90, TurnAfter(new Vector3(0, 0, 0.5f)), 0.1f);
        Assert.Equal(0, TurnAfter(new Vector3(0, 0, -0.5f)), 0.1f);
        Assert.Equal(0, TurnAfter(new Vector3(3, 0, 0)), 0.1f);

        float TurnAfter(Vector3 way)
        {
            car.Transform.Position += way;
            Stage.Step();
            return wheel.LocalEulerAngles.X;
        }
    }

    [Fact]
    public void A_wobble_ends_where_it_began()
    {
        SceneObject sign = Scene.Create("Sign");
        // Starts turned, so that a wobble which ends at no rotation instead of at the former one
        // is noticed.
        sign.Transform.LocalEulerAngles = new Vector3(0, 30, 0);
        PromptWobble prompt = sign.Add<PromptWobble>();
        Stage.Step();
        prompt.Wobble();
        Stage.Run(0.15f);
        Assert.False(Rotations.AreEqual(sign.Transform.LocalRotation, Rotations.FromEuler(0, 30, 0)));
        Stage.Run(1);
        Assert.True(Rotations.AreEqual(sign.Transform.LocalRotation, Rotations.FromEuler(0, 30, 0)));
    }

    [Fact]
    public void A_ribbon_that_lies_flat_can_be_touched()
    {
        SceneObject road = Scene.Create("Road");
        road.Transform.LocalEulerAngles = new Vector3(90, 0, 0);
        SceneObject nodes = Scene.Create("Nodes");
        BezierRibbon ribbon = road.Add<BezierRibbon>(it =>
        {
            // A straight piece from x = 0 to x = 10. With a width of 2 it reaches from z = -1 to z
            // = 1.
            it.splineNodes = [.. new[] { 0f, 10f }.Select(x => BezierNode.AddTo(nodes, new Vector3(x, 0, 0), Vector3.UnitX))];
            it.lineRenderer = road.Add<LineRenderer>(line => (line.liesFlat, line.startWidth, line.endWidth) = (true, 2, 2));
        });
        var mesh = new Mesh("Road");
        ribbon.BakeMesh(mesh, new Vector3(0, 0.5f, 0));
        // The surface object isn't turned as the road is, so the baked points have to lie flat
        // already, raised by the offset of 0.5.
        Scene.Create("Surface").Add<MeshCollider>(it => it.Mesh = mesh);
        Stage.Step();
        // Straight down at z = 0.9, just inside the edge, and between the nodes at x = 7. The ray
        // at z = 1.1 must miss.
        Assert.True(Stage.Get<PhysicsWorld>().Raycast(new Ray(new Vector3(7, 4, 0.9f), -Vector3.UnitY), out Hit hit));
        Assert.Equal(0.5f, hit.Point.Y, 0.001f);
        Assert.False(Stage.Get<PhysicsWorld>().Raycast(new Ray(new Vector3(7, 4, 1.1f), -Vector3.UnitY), out _));
    }

    [Fact]
    public void One_finger_owns_what_it_touches()
    {
        SceneObject thing = Scene.Create("Thing");
        InputHandler handler = thing.Add<InputHandler>();
        List<string> heard = [];
        Listen(handler.onPointerDown, "down");
        Listen(handler.onPointerUp, "up");
        Listen(handler.onPointerClick, "click");
        Listen(handler.onDragBegin, "begin");
        Listen(handler.onDragUpdate, "drag");
        Listen(handler.onDragEnd, "end");
        Stage.Step();

        var finger = new PointerData(0);
        thing.Send(PointerEvent.Down, finger);
        var second = new PointerData(1);
        thing.Send(PointerEvent.Down, second);
        thing.Send(PointerEvent.Up, finger);
        // The second finger went down while the first held the thing, so its down isn't heard; the
        // first still gets its click.
        Assert.Equal(["down", "up", "click"], heard);

        // Lifts the second finger too, so that the next round starts with none on the thing.
        thing.Send(PointerEvent.Up, second);
        heard.Clear();
        thing.Send(PointerEvent.Down, finger);
        // Set by hand because no event system runs the pointer here. The lift that follows then
        // gives no "click".
        finger.IsDragging = true;
        thing.Send(PointerEvent.BeginDrag, finger);
        Assert.True(handler.IsDragged);
        Stage.Step();
        thing.Send(PointerEvent.Up, finger);
        thing.Send(PointerEvent.EndDrag, finger);
        Stage.Step();
        // No drag event was sent, so both "drag" entries come from the handler itself. Nothing
        // follows "end", even after another step.
        Assert.Equal(["down", "begin", "drag", "drag", "up", "end"], heard);

        void Listen(PrivateEvents.PointerEventDataEvent slot, string name) => slot.Listen(_ => heard.Add(name));
    }
}
