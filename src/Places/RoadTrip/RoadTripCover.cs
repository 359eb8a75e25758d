/*
 * Sets up one still picture inside the trip's own scene. Pose has BuildCanyon clear away what the
 * scene brings along and lay a fixed stretch of road, then places the camera, and then the
 * motorbike with its rider, the van with its driver, and three cymbals in the air. Bike, van and
 * cymbals stand at numbers chosen for this one camera, so whoever moves the camera has to look at
 * them again.
 */
using Bravonauts.Content.Figures.Faces;
using Bravonauts.TimeOfDay;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Driftwing on her back wheel, and behind her Krakoll's van, which loses its cymbals; seen from the road.</summary>
internal static class RoadTripCover
{
    private static readonly Vector3 RearWheel = new(-0.55f, 0, 4);

    public static void Pose(CoverShoot shoot)
    {
        Scene scene = shoot.Scene;
        BuildCanyon(scene);
        shoot.LookFrom(new Vector3(0.35f, 0.9f, 0.1f), new Vector3(0, 1.95f, 4), fieldOfView: 48);

        SceneObject stand = scene.Create("Wheelie");
        stand.Transform.SetPositionAndRotation(RearWheel, Rotations.FromEuler(-32, 126, 0));
        // The bike sits 0.74 ahead of the stand, whose origin is the point of the rear wheel on
        // the ground. So the stand's tilt of -32 lifts the front and leaves that wheel where it
        // is.
        SceneObject bike = RoadBikes.Driftwing.Make(stand.Transform, new Vector3(0, 0, 0.74f));
        Transform seat = bike.Find("Seat")!.Transform;
        Doll rider = shoot.Put(
            Heroes.Driftwing,
            seat.Position,
            turn: 0,
            Engine.Pose.Rest.Upright().Chest(bow: 6).Head(nod: 18, turn: 34).RightHand(0.17f, 0.24f, 0.36f).LeftHand(-0.17f, 0.24f, 0.36f)
                .Legs(forward: 76, knee: 70, outward: 14),
            Expressions.Laughing);
        Transform body = rider.Model.Transform.Parent!;
        // Until here the rider only has the seat's place, not its tilt. Hung below the seat with
        // the world pose given up, and with a local turn of zero, she leans back together with the
        // bike.
        body.SetParent(seat, keepWorldPose: false);
        (body.LocalPosition, body.LocalRotation) = (new Vector3(0, -0.42f, 0), Rotations.FromEuler(0, 0, 0));

        SceneObject van = KrakollsVan.Look.AddTo(scene, new Vector3(3.1f, 0, 10.2f), 205);
        // This replaces all three angles at once, so the 205 has to be repeated beside the lean of
        // -7.
        van.Transform.LocalEulerAngles = new Vector3(0, 205, -7);
        shoot.Put(Villains.Krakoll, new Vector3(3.3f, 1.2f, 10.6f), turn: 12,
            Engine.Pose.Rest.Upright().Arms(forward: 150, outward: 40, bend: 20), Expressions.Surprised, tilt: -8);
        foreach ((Vector3 at, Vector3 turn) in ((Vector3, Vector3)[])[(new(1.5f, 4.1f, 8.4f), new(50, 20, 30)),
            (new(3.4f, 4.7f, 8), new(70, 0, -24)), (new(2.3f, 5.3f, 9), new(30, 0, 60))])
        {
            Instruments.Cymbal.AddTo(scene, at).Transform.LocalEulerAngles = turn;
        }
    }

    /// <summary>Whatever landscape chance has chosen.</summary>
    private static void BuildCanyon(Scene scene)
    {
        foreach (string other in (string[])["Trip", "Racer", "Intro"])
        {
            scene.Find(other)?.SetActive(false);
        }

        scene.FindAll<DrivingBillboard>().ForEach(static sign => sign.SceneObject.SetActive(false));
        scene.FindAll<SceneLightingController>()[0].Set(DayNightCycle.Morning);
        foreach (ScrollableModule piece in scene.Container.Require<IScrollingTransitionManager>().Modules)
        {
            piece.SceneObject.SetActive(false);
        }

        for (int i = -2; i <= 2; i++)
        {
            // Seeds 10, 17, 24, 31 and 38 from left to right, the middle piece at 0: fixed numbers
            // in place of the modules switched off above.
            SceneObject piece = RoadPieces.Make(Landscapes.Canyon, 24 + i * 7);
            piece.Transform.Position = new Vector3(i * RoadPieces.Width, 0, 0);
            scene.Add(piece);
        }
    }
}
