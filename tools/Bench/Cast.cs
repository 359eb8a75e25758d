/*
 * Measures actors in a play-set: a frame with two hundred of them at rest, and a single event of a
 * drag. Both benchmarks get their stage from CastRoom, which builds a room with camera, floor and
 * the services of a play-set, and hands out the casting service in which actors must be
 * registered. DragEvent keeps one drag going across its runs: Lift begins it, Run moves the
 * finger, and Rest ends it and lifts the hero anew when he was handed over.
 */
using System.Numerics;
using Bravonauts;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Kits;
using Bravonauts.Content.Props;
using Bravonauts.Seats;
using Engine;

namespace Bench;

/// <summary>A frame of a play-set in which two hundred actors are left alone.</summary>
internal sealed class IdleCast(string kind, double limit, Func<SceneObject> makeTemplate) : Benchmark
{
    private const int Actors = 200;
    /// <summary>
    /// Stepped through in Open, off the clock, so that what actors do on arrival does not count as
    /// idling.
    /// </summary>
    private const float SecondsToSettle = 15;

    private Stage stage = null!;

    public override string Name => $"200 idle {kind}";

    public override double? Limit => limit;

    public override void Open()
    {
        SceneObject template = makeTemplate();
        stage = CastRoom.Open(out ICastingService casting);
        for (int i = 0; i < Actors; i++)
        {
            casting.RegisterActor(template.Get<MonoActor>()!.Spawn(PlaceOf(i), Quaternion.Identity));
        }

        for (int frames = (int)(SecondsToSettle * Clock.FramesPerSecond); frames > 0; frames--)
        {
            stage.Step();
        }
    }

    public override void Run() => stage.Step();

    public override void Close() => stage.Dispose();

    /// <summary>All in view, and nobody in another's way: they would hop aside.</summary>
    private static Vector3 PlaceOf(int number) => new((number % 20 - 9.5f) * 1.8f, 0, number / 20 * 5);
}

/// <summary>One event of a drag. In a full hand-over a seat asks for the dragged hero, the hand undoes its work, and the seat takes him.</summary>
internal sealed class DragEvent(bool handsOver) : Benchmark
{
    private static readonly Vector3 Home = new(-4, 0, 0);

    private Stage stage = null!;
    private ICastingService casting = null!;
    private ComposablePeggedActivity seats = null!;
    private MonoActor hero = null!;
    private PointerData finger = null!;
    private Vector2 seatOnScreen;

    public override string Name => handsOver ? "drag event with a full hand-over" : "drag event";

    public override double? Limit => 0.05;

    public override void Open()
    {
        stage = CastRoom.Open(out casting);
        seats = PlaySetHandling.AddSeats(Furniture.GardenChair.AddTo(stage.Scenes.Active, new Vector3(2, 0, 0)), Traits.Sitting);
        hero = CastFigure.Make(Heroes.Kippo).Get<MonoActor>()!.Spawn(Home, Quaternion.Identity);
        casting.RegisterActor(hero);
        // Found once, so that a run is not charged for the projection.
        seatOnScreen = Spot(seats.snapPegs[0].Transform.Position);
        Lift();
    }

    /// <summary>
    /// Without a hand-over the finger goes 5 up and 5 down in turn, judged by its last move. It
    /// thus stays near its start however many runs there are.
    /// </summary>
    public override void Run() => MoveTo(handsOver ? seatOnScreen : finger.Position + new Vector2(0, finger.Delta.Y > 0 ? -5 : 5));

    public override void Rest()
    {
        if (!handsOver)
        {
            return;
        }

        // A run in which the hero did not reach the seat would time the wrong thing, so it ends
        // the benchmark instead of slipping into the result.
        if (!seats.OfferToFree(hero))
        {
            throw new InvalidOperationException("The hero did not come to sit.");
        }

        // The old drag has to end before Lift begins another with a new finger.
        hero.SceneObject.Send(PointerEvent.EndDrag, finger);
        Lift();
    }

    public override void Close() => stage.Dispose();

    private Vector2 Spot(Vector3 place) => stage.Scenes.Active.Container.Require<Camera>("main").WorldToScreen(place).XY();

    /// <summary>
    /// Brings the hero back to the start and begins a drag there. The first move of 20 to the side
    /// belongs to the preparation, so that a run meets a drag under way.
    /// </summary>
    private void Lift()
    {
        hero.Transform.Position = Home;
        stage.Step();
        stage.Step();
        // The finger takes hold 1.5 above the hero's place, not at his feet.
        finger = new PointerData(0) { Position = Spot(Home + new Vector3(0, 1.5f, 0)), IsDragging = true };
        hero.SceneObject.Send(PointerEvent.BeginDrag, finger);
        MoveTo(finger.Position + new Vector2(20, 0));
    }

    private void MoveTo(Vector2 place)
    {
        // Delta needs the old position, so it is set before Position is overwritten.
        finger.Delta = place - finger.Position;
        finger.Position = place;
        hero.SceneObject.Send(PointerEvent.Drag, finger);
    }
}

/// <summary>An empty room with all that play-sets have behind the scenes.</summary>
internal static class CastRoom
{
    public static Stage Open(out ICastingService casting)
    {
        var stage = new Stage();
        Scene scene = stage.Scenes.Open(new SceneDefinition("Cast", 2, Build));
        casting = scene.Container.Require<ICastingService>();
        stage.Step();
        return stage;
    }

    private static void Build(Scene scene)
    {
        SceneObject eye = scene.Create("Camera", new Vector3(0, 3, -30));
        // DragEvent asks for the camera by this name to turn places into points on the screen.
        scene.Container.Bind(eye.Add<Camera>(), "main");
        SceneObject floor = scene.Create("Floor");
        // The top of the box is at 0, the height at which actors are placed.
        floor.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, -0.5f, 20), new Vector3(40, 1, 60)));
        scene.Create("Ground").Add<NavSurface>();
        PlaySetHandling.AddTo(PlaySetServices.AddTo(scene), front: (new Vector3(0, -0.5f, -2.6f), new Vector3(15, 1, 1)));
    }
}
