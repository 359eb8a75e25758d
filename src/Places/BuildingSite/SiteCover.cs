/*
 * Arranges the scene for a picture: Pose aims the camera, hides the rubble and each building
 * module already there, and puts a shouting Thudd in the air. Its local function Hop then adds
 * four separate storeys, each with its own place and tilt.
 */
using Bravonauts.Content.Figures.Faces;

namespace Bravonauts.Places.BuildingSite;

/// <summary>Thudd is about to come down, and the storeys below jump for fear.</summary>
internal static class SiteCover
{
    public static void Pose(CoverShoot shoot)
    {
        shoot.LookFrom(new Vector3(2.2f, 0.35f, -7.6f), new Vector3(2.5f, 2.5f, 0), 52);
        // A scene without this heap is left as it is.
        shoot.Scene.Find("Heap of rubble")?.SetActive(false);
        foreach (BuildingModule module in shoot.Scene.FindAll<BuildingModule>())
        {
            module.SceneObject.SetActive(false);
        }

        shoot.Put(
            Heroes.Thudd,
            new Vector3(2.4f, 0.85f, -4.45f),
            turn: 6,
            Engine.Pose.Rest.Upright().RightArm(forward: 150, outward: 34, bend: 30).LeftArm(forward: 150, outward: 34, bend: 30)
                .Head(nod: 12).LeftLeg(forward: 62, knee: 84, outward: 16).RightLeg(forward: 40, knee: 96, outward: 16),
            Expressions.Shouting,
            tilt: -7);
        Hop(0, new Vector3(0.15f, 0.85f, -2.2f), -19);
        Hop(2, new Vector3(4.75f, 0.8f, -2.1f), 17);
        Hop(3, new Vector3(1.1f, 0.1f, -0.9f), 8);
        Hop(4, new Vector3(3.7f, 0.2f, -0.7f), -9);

        void Hop(int number, Vector3 at, float tilt)
        {
            SceneObject storey = ModuleKit.LookOfStorey(number);
            storey.Transform.Position = at;
            // The turn follows the tilt at 0.6 of it: a storey tilted by -19 also turns by -11.4,
            // so both lean the same way.
            storey.Transform.LocalEulerAngles = new Vector3(-6, tilt * 0.6f, tilt);
            shoot.Scene.Add(storey);
        }
    }
}
