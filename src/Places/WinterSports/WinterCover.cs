/*
 * Arranges the winter scene for a cover picture: it aims the camera, hides the piste, moves the
 * mountain into view and then poses Thudd. He has to be put up before the skis and pines, because
 * these hang on his model and his chest bone and so follow his lean.
 */
using Bravonauts.Content.Figures.Faces;

namespace Bravonauts.Places.WinterSports;

/// <summary>Thudd comes down on skis that are far too small, with three pines in his arms.</summary>
internal static class WinterCover
{
    public static void Pose(CoverShoot shoot)
    {
        shoot.LookFrom(new Vector3(10.2f, 0.75f, -7.2f), new Vector3(10.5f, 2.35f, 0), 50);
        shoot.Scene.Find("Piste")!.SetActive(false);

        // It looks over his shoulder.
        Transform mountain = shoot.Scene.Find("Sleepy mountain")!.Transform;
        (mountain.Position, mountain.LocalScale) = (new Vector3(4.7f, 0, 31), new Vector3(1.4f));
        Doll thudd = shoot.Put(
            Heroes.Thudd,
            new Vector3(10.75f, 0.95f, -3),
            turn: 16,
            Engine.Pose.Rest.Upright().RightArm(forward: 30, outward: 84, bend: 40).LeftArm(forward: 30, outward: 84, bend: 40)
                .Head(nod: 4, tilt: -6).LeftLeg(forward: 38, knee: 56, outward: 14).RightLeg(forward: 30, knee: 62, outward: 14),
            Expressions.Laughing,
            tilt: -11);
        MountainModels.Skis(WinterLook.Red)
            .Make(thudd.Model.Transform, new Vector3(0, 0.12f, 0.12f), scale: 0.8f).Transform.LocalEulerAngles = new Vector3(-14, 0, 0);
        foreach (int i in (ReadOnlySpan<int>)[-1, 0, 1])
        {
            // The term 1 - i * i is 1 for the middle pine and 0 for the others, so it stands at
            // 0.15 and they at -0.1, fanned out by 38 degrees to either side.
            MountainModels.Pine.Make(thudd.Bones[Skeleton.Chest], new Vector3(i * 0.42f, -0.1f + 0.25f * (1 - i * i), -0.42f),
                scale: 0.66f).Transform.LocalEulerAngles = new Vector3(0, 0, i * -38);
        }

        // What his skis throw up.
        foreach ((float x, float y, float size) in ((float, float, float)[])[(9.6f, 0.2f, 0.5f), (10.2f, 0.05f, 0.6f),
            (11.2f, 0.05f, 0.55f), (11.8f, 0.25f, 0.42f)])
        {
            // Two heaps lie on each side of Thudd, who is at X 10.75; the outer ones are smaller
            // and higher, like spray.
            WinterThings.SnowHeaps[0].AddTo(shoot.Scene, new Vector3(x, y, -2.9f), x * 40, size);
        }
    }
}
