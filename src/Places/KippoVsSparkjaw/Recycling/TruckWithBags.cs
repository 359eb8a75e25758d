/*
 * Sets up the truck out of the picture with driver, bags and target, and the stop that calls it,
 * and links them by events of the corner. TruckStop sends TruckIsCalled, on which the target puts
 * its bags back; a hit sends TruckIsHit, which makes the truck honk, and BagsAreGone follows when
 * the last bag has burst. AddTo goes by what needs what: the drive takes the stop as its trigger,
 * and TruckStop in turn takes the drive, so the stop object is made first and gets that component
 * last.
 */
namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>The recycling truck with its driver and a bag for each bin, and the stop with the bell that calls it.</summary>
internal static class TruckWithBags
{
    /// <summary>Farther than the widest window sees.</summary>
    private const float OutOfPicture = 19;
    /// <summary>
    /// Shared by both ends of the drive and by the closed road, so that the truck runs straight
    /// from 19 to -3 along the strip that is kept free.
    /// </summary>
    private const float RoadDepth = 3.9f;

    private static readonly Model Stop = new("Truck stop", make =>
    {
        make.Obstacle(new Vector3(0.6f, 2, 0.4f), default);
        make.Can(0.26f, 0.12f, default, Bright.Ink, round: 0.05f);
        make.Can(0.06f, 1.7f, default, Bright.White);
        make.Cutout(Outlines.Circle(0.46f), 0.09f, new Vector3(0, 1.62f, -0.08f), Bright.Teal, round: 0.03f);
        // Three arrows 120 degrees apart, at 90, 210 and 330, make a ring.
        for (int arrow = 0; arrow < 3; arrow++)
        {
            make.Cutout(Outlines.RoundArrow(0.25f, 0.1f, 90 + arrow * 120, 94), 0.05f, new Vector3(0, 1.62f, -0.14f), Bright.White, round: 0.015f);
        }

        make.Turned([new(0.02f, 0), new(0.25f, 0.01f), new(0.2f, 0.14f), new(0.09f, 0.26f), new(0, 0.27f)], new Vector3(0, 2.14f, 0), Bright.Sun);
        make.Ball(0.05f, new Vector3(0, 2.44f, 0), Bright.Cherry);
    });

    /// <returns>What Sparkjaw throws at.</returns>
    public static SceneObject AddTo(RecyclingCorner corner)
    {
        Transform there = corner.Point("Truck stands", corner.At(-3, RoadDepth));
        Transform away = corner.Point("Truck waits", corner.At(OutOfPicture, RoadDepth));
        SceneObject truck = Vehicles.RecyclingTruck.AddTo(corner.Scene, away.Position, turn: 90);
        truck.Add<RollingWheels>();

        // Nobody stands on the road when it comes. Before the pipe at its left there is room.
        corner.Scene.Create("Road").Close(corner.At(0.8f, RoadDepth, 1), new Vector3(14, 2, 2.4f));
        SceneObject body = truck.Find("Body")!;
        Bounds shape = body.Get<MeshRenderer>()!.mesh!.Bounds;
        // Taken from the mesh, so the box still fits when the body's shape changes.
        body.AddTouchBox(shape.Center, shape.Size);
        body.AnswerTouch("sfx_Zbv_kvs_recycling_truck_horn");

        // It honks with fright.
        var fright = new OnOneShotSceneEvent.OnOneShot { sceneEvent = corner.TruckIsHit };
        // AnswerTouch above has to come first, because the component that is fetched here must
        // already be on the body. The fright is thus the same answer as to a tap.
        fright.onSceneEvent.Call(body.Get<AnswersTouch>()!, static truck => truck.Answer());
        body.Add<OnOneShotSceneEvent>(it => it.events.Add(fright));

        SceneObject stop = Stop.AddTo(corner.Scene, corner.At(-5.3f, 2.4f));
        // Reaches from the ground to 2.5, so that the bell at the top can be tapped as well as the
        // post.
        stop.AddTouchBox(new Vector3(0, 1.25f, 0), new Vector3(0.95f, 2.5f, 0.5f));
        stop.AnswerTouch("sfx_bell", swing: 5);

        RecyclingTruckActivity drive = truck.Add<RecyclingTruckActivity>(it =>
        {
            it.truckTransfrom = truck.Transform;
            it.onScreenPoint = there;
            it.offScreenPoint = away;
            it.areaTriggerObject = stop;
            (it.driver, it.driverSeatPeg) =
                (corner.Scene.AddGuest(People.Gardener with { Name = "Driver" }, away.Position.X, away.Position.Z), AddDriversSeat(body));
            (it.introSceneEvent, it.truckArriveSceneEvent, it.sparkjawAttackCompleteSceneEvent) =
                (corner.TruckIsCalled, corner.TruckHasCome, corner.BagsAreGone);
        });
        stop.Add<TruckStop>(it =>
        {
            (it.truck, it.corner) = (drive, corner.Whole);
            (it.introSceneEvent, it.truckArriveSceneEvent, it.binsCompleteSceneEvent) =
                (corner.TruckIsCalled, corner.TruckHasCome, corner.AllIsSorted);
        });
        return AddTarget(corner, body);
    }

    /// <summary>Half turned to the child, and the wheel with it.</summary>
    private static MonoSnapPeg AddDriversSeat(SceneObject body)
    {
        Transform seat = body.Find("Seat")!.Transform;
        Transform wheel = body.Find("Steering")!.Transform;
        // The wheel takes over the seat's place and then turns with it, so the 45 degrees below
        // count for both.
        wheel.SetParent(seat, keepWorldPose: false);
        wheel.LocalPosition = Vector3.Zero;
        seat.LocalEulerAngles = new Vector3(0, 45, 0);
        return PlaySetHandling.AddPeg(seat, Traits.Driving);
    }

    private static SceneObject AddTarget(RecyclingCorner corner, SceneObject body)
    {
        // A child of the body, so that projectiles find it wherever the truck has driven.
        SceneObject target = new("Target", body.Transform, new Vector3(0, 0.9f, -0.8f));
        Transform[] places = [.. body.Transform.Children.Where(static part => part.SceneObject.Name == "Bag")];
        target.Add<TruckProjectileTarget>(it =>
        {
            (it.targetTransform, it.trashArea, it.trashBreakEffect) = (target.Transform, corner.TrashArea, RecyclingEffects.Burst);
            it.shockEffect = target.AddParticles("Shock", new Vector3(0.95f, 0, 0), RecyclingEffects.MakeShock);
            (it.startIntroSceneEvent, it.truckShocked, it.sparkjawAttackComplete) = (corner.TruckIsCalled, corner.TruckIsHit, corner.BagsAreGone);
            // Kinds and places are paired in order, and Zip stops at the shorter list: with one
            // place too few, the last kind would get no bag and its BagHasBurst would not be sent
            // from here. The place is also kept as starting point, so Reset finds it where the
            // truck is then.
            it.trashBags = [.. RubbishKind.All.Zip(places,
                (kind, place) => new TrashBag { gameObject = MakeBag(corner, kind,
                    place), startingPoint = place, breakEvent = kind.BagHasBurst })];
        });
        return target;
    }

    private static SceneObject MakeBag(RecyclingCorner corner, RubbishKind kind, Transform place)
    {
        // Its sign looks at the child, and not ahead.
        place.Rotation = Quaternion.Identity;
        SceneObject bag = RecyclingBins.Bag(kind).AddTo(corner.Scene, place.Position);
        // Hung on its place, the bag rides along with the truck. The place was turned before this,
        // and Reset copies its rotation, so a bag that is put back looks the same way.
        bag.Transform.SetParent(place);
        bag.AddTouchBox(new Vector3(0, 0.45f, 0), new Vector3(0.8f, 0.9f, 0.8f));
        bag.AnswerTouch("sfx_squeak", swing: 8);
        return bag;
    }
}
