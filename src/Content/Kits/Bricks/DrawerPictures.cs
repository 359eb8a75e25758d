using System.Numerics;
using Bravonauts.BrickBuilding;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Modelling;

namespace Bravonauts.Content.Kits;

/// <summary>How things look on buttons: large, from a little above, and always whole.</summary>
public static class DrawerPictures
{
    /// <summary>Shows the top and one side.</summary>
    private static readonly Vector3 Askew = new(-24, 28, 0);

    /// <summary>Of the picture.</summary>
    private const float Margin = 0.06f;

    /// <summary>Head and shoulders, in good spirits.</summary>
    public static PictureStudio.Shot Portrait(Figure figure)
    {
        SceneObject doll = Doll.Make(figure);
        doll.Transform.LocalEulerAngles += new Vector3(0, 14, 0);
        doll.Find("Head")!.Get<MeshRenderer>()!.Overrides.SetVector("_Offset", new Vector4(Expressions.Happy.OffsetLocation, 0, 0));
        float height = Skeleton.Height * figure.Size;
        return new PictureStudio.Shot(doll, new Vector2(0, height * 0.74f), height * 0.72f);
    }

    public static PictureStudio.Shot Thing(Model model) => Whole(model.Make(), model.Bounds);

    /// <param name="template">Only what is seen of it is copied.</param>
    public static PictureStudio.Shot Brick(SceneObject template, Color color)
    {
        var shell = (MeshRenderer)template.Get<BuildYourOwnBrick>()!.shellRenderer!;
        SceneObject model = new(template.Name);
        foreach (MeshRenderer part in shell.SceneObject.GetAllInChildren<MeshRenderer>())
        {
            SceneObject copy = new(part.SceneObject.Name, model.Transform, part == shell ? default : part.Transform.LocalPosition);
            copy.Add<MeshRenderer>(it => (it.mesh, it.SharedMaterials) = (part.mesh, part.SharedMaterials));
        }

        model.GetInChildren<MeshRenderer>()!.Material.Color = color;
        return Whole(model, shell.mesh!.Bounds);
    }

    /// <summary>Turns the model and finds the square that it fills then.</summary>
    public static PictureStudio.Shot Whole(SceneObject model, Bounds bounds)
    {
        SceneObject stand = new(model.Name);
        model.Transform.SetParent(stand.Transform, keepWorldPose: false);
        model.Transform.LocalEulerAngles = Askew;
        Bounds seen = bounds.Transformed(Matrix4x4.CreateFromQuaternion(model.Transform.LocalRotation));
        return new PictureStudio.Shot(stand, seen.Center.XY(), MathF.Max(seen.Size.X, seen.Size.Y) * (1 + 2 * Margin));
    }
}
