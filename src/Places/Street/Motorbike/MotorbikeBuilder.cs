/*
 * Assembles the motorbike and connects it to touch, sound, camera and dust. AddTo builds the
 * nested objects first, then adds the components that refer to them, and hands back the Motorbike
 * that ties them together. Wire comes after that component has its seat and touch trigger, because
 * it subscribes to the events of both. From then on touches, drags and changes on the seat reach
 * Motorbike through these subscriptions.
 */
using Bravonauts.Content;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>
/// The motorbike as an object. From the outside in: what leans to the side, what rears up about the back wheel, and the machine itself.
/// </summary>
internal static class MotorbikeBuilder
{
    /// <summary>Who bends forward holds the handlebars lower than who drives a car.</summary>
    private static readonly Vector3 InHisHands = new(0, -0.14f, 0.13f);

    public static Motorbike AddTo(Scene scene, Vector3 place, float turn)
    {
        SceneObject bike = scene.Create("Motorbike");
        bike.Transform.SetPositionAndRotation(place, Rotations.FromEuler(0, turn, 0));
        var leaning = new SceneObject("Leaning", bike.Transform);
        SceneObject machine = RearingMotorbike.AddTo(bike, leaning);
        // Added to the place the machine gave it, so the handlebars end up 0.14 lower and 0.13
        // farther forward.
        machine.Find("Steering")!.Transform.LocalPosition += InHisHands;
        bike.Add<SpinningWheels>(it =>
        {
            // Picked by name among the machine's children: a part with another name is left out
            // and doesn't spin.
            it.wheelTransforms = [.. machine.Transform.Children.Where(static part => part.SceneObject.Name == "Wheel")];
            it.wheelRadius = RearingMotorbike.WheelRadius;
        });
        // Motorbike.OnWake fetches this source for its engine loop, so it has to sit on the same
        // object.
        bike.Add<AudioSource>(it =>
            (it.clip, it.loop, it.placed) = (GameSounds.ClipIn("Places/Street/Motorbike", "bike_loop"), true, true));
        bike.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_horn");
        AddTouch(bike);

        Motorbike motorbike = bike.Add<Motorbike>(it =>
        {
            it.snapPeg = machine.Find("Seat")!.Add<SnapPeg>();
            it.bikeCameraFocusPoint = AddView(bike);
            it.pointerDownEventTrigger = bike.Add<InputHandler>();
        });
        // Needs the seat and the trigger that were set just before; OnWake also looks for this
        // DragAgent on the bike.
        Wire(motorbike, bike.Add<DragAgent>());
        bike.Add<RidingShow>(it =>
        {
            (it.motorbike, it.leaning) = (motorbike, leaning.Transform);
            it.dust = bike.AddParticles("Dust", new Vector3(0, 0.05f, -RearingMotorbike.BackWheel - 0.2f), MakeDust);
            // Hangs on the bike itself, not on what leans or rears, so it keeps its place while
            // the picture of the wheel moves.
            it.frontWheelPlace = new SceneObject("Front wheel", bike.Transform, new Vector3(0, 0, RearingMotorbike.BackWheel)).Transform;
        });
        return motorbike;
    }

    /// <summary>What happens to it and to its seat reaches it.</summary>
    private static void Wire(Motorbike motorbike, DragAgent drag)
    {
        // Motorbike switches this trigger off while the hero is attached, so a touch calls him
        // only when the seat is without him.
        motorbike.pointerDownEventTrigger!.onPointerDown.Call(motorbike, static (it, _) => it.PointerDownHandler());
        drag.onDragBegin.Call(motorbike, static (it, data) => it.OnDragBegin(data));
        drag.onDragUpdate.Call(motorbike, static (it, place, turn, data) => it.OnDragUpdate(place, turn, data));
        drag.onDragEnd.Call(motorbike, static (it, data) => it.OnDragEnd(data));
        drag.onPointerClick.Call(motorbike, static (it, data) => it.OnPointerClick(data));
        SnapPeg seat = motorbike.SnapPeg;
        seat.OnItemAttach.Call(motorbike, static (it, item, peg) => it.OnAttachToPeg(item, peg));
        // Attaching alone starts neither the ride's music nor the handover of touches from rider
        // to motorbike: both wait for this event.
        seat.OnAttachedItemDragEnd.Call(motorbike, static (it, item, peg) => it.OnRelesedOnPeg(item, peg));
        seat.OnItemRemove.Call(motorbike, static (it, item, peg) => it.OnRemovedFromPeg(item, peg));
    }

    private static void AddTouch(SceneObject bike)
    {
        var felt = new SceneObject("Touch box", bike.Transform) { Layer = Layers.Named("Touch") };
        // Centre 0.7 and height 1.4 let the box reach from the bike's origin up to 1.4.
        felt.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new Vector3(0, 0.7f, 0), new Vector3(1, 1.4f, 2.4f), true));
    }

    private static CameraFocusPoint AddView(SceneObject bike)
    {
        // Only starts out as a child: OnWake detaches it, and afterwards just its position
        // follows, so the tilt set here doesn't turn with the bike.
        var view = new SceneObject("Focus point", bike.Transform);
        view.Transform.Rotation = Rotations.FromEuler(4.5f, 0, 0);
        return view.Add<CameraFocusPoint>(it => (it.FieldOfView, it.Distance, it.SquareScreenOffset) = (32, 13, 2));
    }

    private static void MakeDust(ParticleSystem dust)
    {
        // Goes first, so that the values below have the last word over the common puffs.
        Particles.MakePuffs(dust);
        (dust.playsOnEnable, dust.emits, dust.ratePerUnit) = (true, false, 2.2f);
        (dust.towards, dust.spread, dust.speed) = (new Vector3(0, 0.5f, -1), (0, 40), (0.6f, 2));
        (dust.lifetime, dust.size) = ((0.4f, 0.8f), (0.14f, 0.34f));
        dust.startColors = new Gradient(Color.FromHex("FFF0DC"), Color.FromHex("E2C4AC"));
    }
}
