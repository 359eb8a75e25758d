using System.Numerics;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Figures.Faces;

namespace Bravonauts.Content.Figures;

/// <summary>A figure that one can see and that moves, but does nothing by itself: for pictures, parades and as the model of a character.</summary>
public sealed record Doll(SceneObject Model, Animator Animator, IReadOnlyDictionary<string, Transform> Bones, MeshRenderer Face)
{
    /// <summary>From a bone to the end of what hangs on it: hat tops, cloaks.</summary>
    private const float LongestPart = 0.65f;

    /// <summary>Adds it below an object, looking along its z axis.</summary>
    public static Doll Add(Figure figure, SceneObject parent)
    {
        var model = new SceneObject("Model", parent.Transform) { Layer = parent.Layer };
        model.Transform.LocalScale = new Vector3(figure.Size);
        IReadOnlyDictionary<string, Transform> bones = Skeleton.Build(model.Transform);
        bones[Skeleton.Head].LocalScale = new Vector3(figure.HeadSize);
        FigureShape shape = FigureShape.Of(figure);
        shape.Hair?.Dress(new SceneObject("Hair", bones[Skeleton.Head]));
        model.Add<SkinnedMeshRenderer>(body =>
        {
            body.mesh = shape.Body;
            body.SharedMaterials = shape.Materials;
            body.bones = [.. shape.Bones.Select(bone => bones[bone])];
            body.reach = LongestPart;
        });
        return new Doll(
            model,
            model.Add<Animator>(animator => animator.controller = BaseCharacter.Controller),
            bones,
            bones[Skeleton.Head].SceneObject.Add<MeshRenderer>(face =>
            {
                face.mesh = shape.Face;
                face.SharedMaterial = new Material($"{figure.Name}'s face", Shaders.Plastic) { MainTexture = FaceAtlas.Of(figure.Face).EyesOpen };

                // A highlight would hide the eyes; without any smoothness the face would lack the bright line around it.
                face.SharedMaterial.Values.SetFloat("_Smoothness", 0.02f);
            }));
    }

    /// <summary>As an object of its own that looks at the viewer.</summary>
    public static SceneObject Make(Figure figure)
    {
        var stand = new SceneObject(figure.Name);
        stand.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        Add(figure, stand);
        return stand;
    }
}
