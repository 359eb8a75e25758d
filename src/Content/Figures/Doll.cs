using System.Numerics;
using Bravonauts.Casting;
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
        IReadOnlyDictionary<string, Transform> bones = Skeleton.Build(model.Transform, figure.Body);
        bones[Skeleton.Head].LocalScale = new Vector3(figure.HeadSize);
        bones[Skeleton.ArmLeft].LocalPosition -= new Vector3(figure.Shoulders, 0, 0);
        bones[Skeleton.ArmRight].LocalPosition += new Vector3(figure.Shoulders, 0, 0);
        FigureShape shape = FigureShape.Of(figure);
        shape.Hair?.Dress(new SceneObject("Hair", bones[Skeleton.Head]));
        Cover(model, shape, bones);
        var doll = new Doll(
            model,
            model.Add<Animator>(animator => animator.controller = figure.Body.Controller),
            bones,
            bones[Skeleton.Head].SceneObject.Add<MeshRenderer>(face =>
            {
                face.mesh = shape.Face;
                face.SharedMaterial = new Material($"{figure.Name}'s face", Shaders.Plastic) { MainTexture = FaceAtlas.Of(figure.Face).EyesOpen };

                // A highlight would hide the eyes; without any smoothness the face would lack the bright line around it.
                face.SharedMaterial.Values.SetFloat("_Smoothness", 0.02f);
            }));
        model.Add<OwnManner>(own => own.manner = figure.Manner);
        foreach (Action<Doll> putOn in figure.Gear)
        {
            putOn(doll);
        }

        return doll;
    }

    /// <summary>Another piece of the body that bends with it, on an object of its own.</summary>
    public SkinnedMeshRenderer Cover(string name, Figure piece) =>
        Cover(new SceneObject(name, Model.Transform) { Layer = Model.Layer }, FigureShape.Of(piece), Bones);

    /// <summary>As an object of its own that looks at the viewer.</summary>
    public static SceneObject Make(Figure figure)
    {
        var stand = new SceneObject(figure.Name);
        stand.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        Add(figure, stand);
        return stand;
    }

    /// <summary>It takes up a pose and a face, and keeps them.</summary>
    public void Hold(Pose pose, FacialExpressionPresetSo face) => Hold(Clip.Still("Pose", pose), face);

    /// <summary>It moves in this way from the first moment on: for pictures, which wait for nobody to sit down.</summary>
    public void Hold(Clip clip, FacialExpressionPresetSo face)
    {
        AnimatorController only = new();
        only.AddLayer("Pose").AddState("Pose", clip);
        Obey(only, face);
    }

    /// <summary>It moves as told, and no longer in the manner of its figure.</summary>
    public void Obey(AnimatorController controller, FacialExpressionPresetSo face)
    {
        Animator.controller = controller;
        Model.Get<OwnManner>()?.Destroy();
        Face.Overrides.SetVector("_Offset", new Vector4(face.OffsetLocation, 0, 0));
    }

    private static SkinnedMeshRenderer Cover(SceneObject with, FigureShape shape, IReadOnlyDictionary<string, Transform> bones) =>
        with.Add<SkinnedMeshRenderer>(body =>
    {
        body.mesh = shape.Body;
        body.SharedMaterials = shape.Materials;
        body.bones = [.. shape.Bones.Select(bone => bones[bone])];
        body.reach = LongestPart;
    });
}
