/*
 * Sets up the cover picture in one call: Pose aims the camera, moves the treadmill, poses Zuvia
 * and then hangs the long arm and the sandwich on her shoulder. The arm is a row of balls whose
 * places Along works out from a few points.
 */
using Bravonauts.Content.Figures.Faces;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Zuvia runs on the treadmill, and her arm goes all across the hall for a sandwich.</summary>
internal static class AcademyCover
{
    private static readonly Vector3 Runner = new(1.42f, 0.42f, -5.3f);

    /// <summary>From her shoulder to the sandwich.</summary>
    private static readonly Model Arm = new("Long arm", make =>
    {
        make.IsOffGround = true;
        Vector3[] way = [default, new(0.3f, -0.24f, -0.12f), new(0.66f, 0.06f, 0), new(0.98f, -0.18f, 0.05f), new(1.24f, 0.16f, 0)];
        Color[] colors = [Color.FromHex("A9DC2E"), Color.FromHex("FF6B5C")];
        const int rings = 34;
        for (int i = 0; i < rings; i++)
        {
            // Dividing by 33 puts the first ball on the shoulder and the 34th exactly on the last
            // point.
            make.Ball(0.085f, Along(way, i / (rings - 1f)), colors[i % 2]);
        }

        make.Ball(0.14f, way[^1] + new Vector3(0.05f, 0.08f, 0), colors[1]);
    });

    public static void Pose(CoverShoot shoot)
    {
        shoot.LookFrom(new Vector3(2, 1.7f, -8), new Vector3(2.35f, 2, 0), 46);
        shoot.Scene.Find("Treadmill")!.Transform.SetPositionAndRotation(new Vector3(1.7f, 0, -5.2f), Rotations.FromEuler(0, 12, 0));
        Doll zuvia = shoot.Put(
            Heroes.Zuvia,
            Runner,
            turn: -34,
            Engine.Pose.Rest.Upright().Chest(bow: 10).Head(turn: 22, tilt: -6).LeftArm(forward: 50, outward: 14, bend: 90)
                .RightLeg(forward: 62, knee: 80).LeftLeg(forward: -34, knee: 50),
            Expressions.Laughing);
        zuvia.Model.Find("Sleeve")?.SetActive(false);
        // Read only after she is posed, so that arm and sandwich move along when her pose or place
        // changes.
        Vector3 shoulder = zuvia.Bones[Skeleton.ArmRight].Position;
        Arm.AddTo(shoot.Scene, shoulder);
        Food.Sandwich.AddTo(shoot.Scene, shoulder + new Vector3(1.3f, 0.3f, -0.1f), 10, 0.8f);
    }

    /// <summary>Softly through all of them.</summary>
    private static Vector3 Along(Vector3[] way, float share)
    {
        float at = share * (way.Length - 1);
        // At share 1 the index would be 4, and the next point would be outside the array; held at
        // 3, the part becomes 1 and gives the last point.
        int from = Math.Min((int)at, way.Length - 2);
        float part = at - from;
        // Eases in and out of each point: a quarter of the way gives only about 0.16, so the balls
        // crowd at the bends.
        return Vector3.Lerp(way[from], way[from + 1], part * part * (3 - 2 * part));
    }
}
