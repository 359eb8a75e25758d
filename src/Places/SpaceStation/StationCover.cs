/*
 * Arranges the cover picture: sets the view, then puts two floating heroes above three singing
 * plants. The plants are heads with leaves, which AddSinger puts together.
 */
using Bravonauts.Content.Figures.Faces;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Nothing weighs anything: Barkus reports for duty head down, above singing plants, and Bristle sleeps on over him.</summary>
internal static class StationCover
{
    public static void Pose(CoverShoot shoot)
    {
        shoot.LookFrom(new Vector3(1.2f, 2.1f, -5.4f), new Vector3(1.2f, 3.1f, 6), 50);
        // With a tilt of 168 he hangs 12 degrees short of fully upside down, while Bristle's -72
        // has him almost lying.
        shoot.Put(
            Heroes.Barkus,
            new Vector3(2.15f, 3.85f, -1),
            turn: -10,
            Engine.Pose.Rest.Upright().RightHand(0.33f, 0.76f, 0.12f).LeftArm(forward: 6, outward: 22, bend: 20).Head(tilt: 4)
                .LeftLeg(forward: 24, knee: 50, outward: 10).RightLeg(forward: -6, knee: 24, outward: 16),
            Expressions.Happy,
            tilt: 168);
        shoot.Put(
            Heroes.Bristle,
            new Vector3(-0.4f, 3.8f, -0.4f),
            turn: 12,
            Engine.Pose.Rest.Upright().Arms(forward: 34, outward: 24, bend: 40).Head(nod: 14, tilt: 10)
                .LeftLeg(forward: 30, knee: 60, outward: 6).RightLeg(forward: 14, knee: 30, outward: 12),
            Expressions.Asleep,
            tilt: -72);
        AddSinger(shoot, PlantKinds.CactusHead, new Vector3(-0.1f, 1, -1.9f), lean: -12);
        AddSinger(shoot, PlantKinds.SunflowerHead, new Vector3(1.1f, 1.15f, -1.5f), lean: 4);
        AddSinger(shoot, PlantKinds.BellflowerHead, new Vector3(2.5f, 1, -1.9f), lean: 12);
    }

    private static void AddSinger(CoverShoot shoot, Figure head, Vector3 at, float lean)
    {
        // The place given is where the chin goes, so the doll's origin is put that much lower.
        Doll singer = shoot.Put(head, at - new Vector3(0, PlantKinds.Chin, 0), turn: 0, Engine.Pose.Rest, Expressions.Singing, lean);
        for (int i = 1; i <= 2; i++)
        {
            // Hangs leaves 0.6 and 1.2 below the chin. As children of the singer they lean along
            // with the head.
            PlantKinds.Leafy.Make(singer.Model.Transform, new Vector3(0, PlantKinds.Chin - i * 0.6f, 0));
        }
    }
}
