/*
 * Builds a seesaw and wires it up for play. Shape makes the foot and a separate part "Plank" with
 * two named spots; AddTo finds these by name, turns the spots into weighted seats and then adds
 * the rotation controller and the activity. The order matters: the controller needs the finished
 * seats, and the activity needs the controller and the seats' pegs. One touch component on the
 * plank serves both of them.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.Rides;
using Bravonauts.SceneServices;

namespace Bravonauts.Content.Kits;

/// <summary>A plank with a seat at each end. Whoever is near and idle comes when it is tapped, or when the plank is.</summary>
public static class Seesaw
{
    private const float HalfLength = 2;
    private const float Height = 0.85f;
    private const float Tilt = 17;
    private const float Nearby = 7;

    public static SeesawActivity AddTo(Scene scene, Standing place, RideColors colors)
    {
        SceneObject seesaw = Shape(colors).AddTo(scene, place);
        SceneObject plank = seesaw.Find("Plank")!;
        // Sits on the plank, which is also the controller's pivot, and is 4.8 long against the
        // plank's 4.7.
        TouchInputComponent touch = plank.AddTouchBox(new Vector3(0, 0.1f, 0), new Vector3(2 * HalfLength + 0.8f, 0.8f, 1));
        plank.Add<AnswersTouch>(it => it.squash = new Vector3(0.02f, -0.1f, 0));
        SeesawSeat seatA = AddSeat(plank, "Seat A", side: -1);
        SeesawSeat seatB = AddSeat(plank, "Seat B", side: 1);
        SeesawRotationController rotation = seesaw.Add<SeesawRotationController>(it =>
        {
            it.pivot = plank.Transform;
            it.seatA = seatA;
            it.seatB = seatB;
            it.touchInputComponent = touch;
            it.maxRotationDelta = Tilt;
        });
        return seesaw.Add<SeesawActivity>(it =>
        {
            (it.seesawPoint, it.pegA, it.pegB) = (seesaw.Transform, seatA.peg, seatB.peg);
            (it.seesawTouchInputComponent, it.seesawRotationController) = (touch, rotation);
            it.preTapActorFilterObject = scene.FilterFor(Traits.Humanoid);
            // Joins two conditions: being idle, and being within 7 of the seesaw's own transform
            // rather than of a seat.
            it.dynamicStateActorFilterObject = scene.Carrier<AndActorFilterAdapter>(who => who.actorFilters =
            [
                scene.FilterFor(Traits.Idle),
                scene.Carrier<ProximityToTargetActorFilter>(near => (near.target, near.distanceFromTarget) = (seesaw.Transform, Nearby)),
            ]);
        });
    }

    /// <summary>
    /// The name must be that of a spot in Shape, or the lookup gives null and the next step fails.
    /// With side -1 the seat is turned to 145 degrees, with side 1 to 215.
    /// </summary>
    private static SeesawSeat AddSeat(SceneObject plank, string name, int side)
    {
        SceneObject seat = plank.Find(name)!;

        // They look at each other, and at the child.
        seat.Transform.LocalEulerAngles = new Vector3(0, 180 + side * 35, 0);
        // A sibling of the seat, not its child, so the seat's turn does not swing it aside. For
        // seat B it lies at X = 2.3, for seat A at -2.3.
        SceneObject front = new("Front", seat.Transform.Parent, seat.Transform.LocalPosition + new Vector3(side * 0.3f, 0, -1.1f));

        // Whoever is held over the seat has its feet far below the finger.
        SceneObject body = new("Body", seat.Transform, new Vector3(0, -1.15f, 0));
        SceneObject finger = new("Finger", seat.Transform, new Vector3(0, -2.3f, 0));
        return seat.Add<SeesawSeat>(it =>
        {
            // The peg has to exist before its magnets can be added below. Actors leave it towards
            // the spot in front.
            it.peg = seat.Add<MonoSnapPeg>(peg =>
                (peg.pegType, peg.peggedTrait, peg.unpegLocationForActors) = (PegTypes.Seat, Traits.Sitting, front.Transform));
            it.peg.snapMagnets.AddRange([body.Transform, finger.Transform]);
            // Weights by trait; 2 is for those that fit no group, so such a rider outweighs a
            // child but not a villain.
            it.weightGroups = [new() { traits = [Traits.Animal], weight = 0.5f }, new() { traits = [Traits.Child], weight = 1 },
                new() { traits = [Traits.Villain], weight = 2.5f }];
            it.defaultWeight = 2;
        });
    }

    private static Model Shape(RideColors colors) => new("Seesaw", make =>
    {
        make.Turned([new(0, 0), new(0.62f, 0), new(0.2f, Height - 0.05f), new(0, Height - 0.05f)], default, colors.Frame, round: 0.1f);
        make.Add(Shapes.Cylinder(0.15f, 0.8f, 0.04f, 16), new Vector3(0, Height, 0), colors.Trim, new Vector3(90, 0, 0));
        // The part's origin lies at the axle, so that it tilts about its middle. Heights inside
        // count from there: a seat at 0.3 is 1.15 above the ground, just as far as the "Body"
        // magnet hangs below it.
        make.Part("Plank", new Vector3(0, Height, 0), plank =>
        {
            plank.Block(new Vector3(2 * HalfLength + 0.7f, 0.13f, 0.5f), new Vector3(0, 0.08f, 0), colors.Trim, round: 0.05f);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                // Left takes car color 0 and right 1. With a single car color both are alike, and
                // with none both take the trim.
                plank.Can(0.42f, 0.1f, new Vector3(side * HalfLength, 0.2f, 0), colors.Car(side < 0 ? 0 : 1));
                plank.Tube([new(side * (HalfLength - 0.72f), 0.15f, -0.2f), new(side * (HalfLength - 0.72f), 0.62f, -0.2f),
                    new(side * (HalfLength - 0.72f), 0.62f, 0.2f), new(side * (HalfLength - 0.72f), 0.15f, 0.2f)], 0.05f, colors.Frame);
            }

            plank.Spot("Seat A", new Vector3(-HalfLength, 0.3f, 0));
            plank.Spot("Seat B", new Vector3(HalfLength, 0.3f, 0));
        });
    });
}
