/*
 * Builds a doll from boxes, balls and capsules hung on the bones of the shared skeleton. Because
 * each part is a child of its bone, it follows whatever the animation does to that bone. The doll
 * brings no Animator of its own; FilmStrip finds the object named Model and adds one there.
 * FilmStrip also uses Add for the ground and its marks.
 */
using System.Numerics;
using Bravonauts.Content.Figures;
using Engine;

namespace Movements;

/// <summary>A plain doll on the shared skeleton, to judge movement by: nothing on it hides a knee or an elbow.</summary>
internal static class DollFigure
{
    public static SceneObject Build()
    {
        var doll = new SceneObject("Doll_Character");
        var model = new SceneObject("Model", doll.Transform);
        IReadOnlyDictionary<string, Transform> bones = Skeleton.Build(model.Transform);
        Add(bones[Skeleton.Hips], Shapes.Box(new Vector3(0.4f, 0.2f, 0.29f), 0.08f, 3), "2B7DE9", new Vector3(0, 0.03f, 0));
        Add(bones[Skeleton.Chest], Shapes.Box(new Vector3(0.42f, 0.52f, 0.31f), 0.1f, 3), "FFC61A", new Vector3(0, 0.2f, 0));
        // Raised by half its height of 0.53, so the head begins at the bone and turns about the
        // neck.
        Add(bones[Skeleton.Head], Shapes.Box(new Vector3(0.58f, 0.53f, 0.48f), 0.16f, 4), "FFD9B0", new Vector3(0, 0.265f, 0));
        // The mouth reaches from 0.21 to 0.25 in depth and the face ends at 0.24, so 0.01 of it
        // stands out.
        Add(bones[Skeleton.Head], Shapes.Box(new Vector3(0.2f, 0.035f, 0.04f), 0.015f), "C23B2E", new Vector3(0, 0.15f, 0.23f));
        Add(bones[Skeleton.Topping], Shapes.Ball(0.09f, 16), "E8352E", new Vector3(0, 0.07f, 0));
        // The sign mirrors the eyes. The limbs need no mirroring, since their bones already lie on
        // the proper side.
        foreach (int side in new[] { -1, 1 })
        {
            string name = side < 0 ? "Left" : "Right";
            string color = side < 0 ? "FF7A1A" : "3BB54A";
            Add(bones[Skeleton.Head], Shapes.Ball(0.045f, 12), "222233", new Vector3(side * 0.12f, 0.29f, 0.22f));
            Add(bones["Arm" + name], Shapes.Capsule(0.07f, 0.3f, 16), color, new Vector3(0, -0.1f, 0));
            Add(bones["Forearm" + name], Shapes.Capsule(0.065f, 0.26f, 16), color, new Vector3(0, -0.08f, 0));
            Add(bones["Hand" + name], Shapes.Ball(0.08f, 16), "FFD9B0", Vector3.Zero);
            Add(bones["Leg" + name], Shapes.Capsule(0.09f, 0.34f, 16), color, new Vector3(0, -0.1f, 0));
            Add(bones["Shin" + name], Shapes.Capsule(0.085f, 0.3f, 16), color, new Vector3(0, -0.1f, 0));
            // Half the foot's height of 0.1 is added back, so the sole lies exactly AnkleHeight
            // below the bone.
            Add(bones["Foot" + name], Shapes.Box(new Vector3(0.17f, 0.1f, 0.28f), 0.045f), "444455",
                new Vector3(0, -Skeleton.AnkleHeight + 0.05f, 0.05f));
        }

        return doll;
    }

    /// <summary>
    /// The colour is a hex text that also names the material. Each call makes a new material, so
    /// one part can be recoloured without the others.
    /// </summary>
    public static SceneObject Add(Transform on, Mesh mesh, string color, Vector3 at)
    {
        var part = new SceneObject("Part", on, at);
        MeshRenderer renderer = part.Add<MeshRenderer>();
        renderer.mesh = mesh;
        renderer.SharedMaterial = new Material(color, Shaders.Plastic) { Color = Color.FromHex(color) };
        return part;
    }
}
