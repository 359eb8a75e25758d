/*
 * Arranges the cover picture in the scene of the place: it clears the view, moves the gingerbread
 * house, and puts in a posed Santa with a present on his back. Each piece is placed relative to
 * the one that carries it, from Santa to present to boots, so moving Santa moves them all.
 */
using Bravonauts.Content.Figures.Faces;
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>Santa bends under a present that is far too heavy. No wonder: two small boots stick out of it.</summary>
internal static class WinterFunCover
{
    /// <summary>
    /// Mirrored by side, and spread from 0.13 at the bottom to about 0.2 at the top.
    /// </summary>
    private static readonly Model Boots = new("Two small boots", make =>
    {
        foreach (float side in (ReadOnlySpan<float>)[-0.13f, 0.13f])
        {
            make.Rod(new Vector3(side, -0.1f, 0), new Vector3(side * 1.5f, 0.3f, 0), 0.075f, WinterFunLook.Cherry);
            make.Ball(new Vector3(0.1f, 0.085f, 0.17f), new Vector3(side * 1.6f, 0.36f, -0.07f), WinterFunLook.Pine, new Vector3(-40, side * 60, 0));
            make.Ball(0.045f, new Vector3(side * 1.65f, 0.47f, -0.2f), WinterFunLook.Gold);
        }
    });

    public static void Pose(CoverShoot shoot)
    {
        // Hides the characters already in the scene; this must come before Santa is put in, lest
        // he be hidden too.
        foreach (Character somebody in shoot.Scene.FindAll<Character>())
        {
            CoverShoot.Hide(somebody.SceneObject);
        }

        shoot.LookFrom(new Vector3(0.6f, 0.55f, -6.9f), new Vector3(0.1f, 2.05f, 0), 46);
        // Single throws unless there is exactly one house.
        Transform house = shoot.Scene.FindAll<GingerHouse>().Single().Transform;
        (house.Position, house.LocalEulerAngles) = (new Vector3(-3.1f, 0, 7.5f), new Vector3(0, -12, 0));
        shoot.Scene.Find("Tea trolley")!.SetActive(false);
        // Measured from the new position of the house, so the house has to be moved first.
        foreach (MeshRenderer tree in shoot.Scene.FindAll<MeshRenderer>()
            .Where(it => it.SceneObject.Name == "Snowy pine" && Vector3.Distance(it.Transform.Position, house.Position) < 3))
        {
            tree.SceneObject.SetActive(false);
        }

        Doll santa = shoot.Put(
            WorkshopFolk.Santa,
            new Vector3(0.75f, 0.1f, -3.1f),
            turn: 24,
            Engine.Pose.Rest.Upright().Chest(bow: 26).Head(nod: -34, tilt: 6).RightArm(forward: 150, outward: 40, bend: 60)
                .LeftArm(forward: 150, outward: 40, bend: 60).LeftLeg(forward: 34, knee: 44, outward: 8)
                .RightLeg(forward: -6, knee: 26, outward: 8),
            Expressions.Landing);
        // Hung on the chest bone, so it leans with the bow of 26 degrees. Another pose needs
        // another look at this offset.
        SceneObject present = WorkshopLook.HeavyBox.Make(santa.Bones[Skeleton.Chest], new Vector3(0.05f, 0.34f, -0.62f), scale: 1.75f);
        present.Transform.LocalEulerAngles = new Vector3(-22, 12, 8);
        Boots.Make(present.Transform, new Vector3(0.1f, 0.62f, 0), scale: 0.7f).Transform.LocalEulerAngles = new Vector3(0, 180, -10);
    }
}
