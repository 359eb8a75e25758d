/*
 * Builds a scene object for one figure in two levels: a root that holds behaviour, collider and
 * movement, and below it a scaled model with bones, skin, hair and face. Make sets up the bones
 * first, since Dress, the references and the anchors look up their transforms by name in the same
 * dictionary. Dress hands back the face renderer, which the references then keep. The figure's
 * size scales only the model, so what hangs straight on the root has to multiply by it itself.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Figures.Faces;

namespace Bravonauts.Content.Figures;

/// <summary>Makes templates of characters. All that every character carries stands here.</summary>
public static class Character
{
    /// <summary>Looks at the child. To copy it call <c>Spawn</c>; it may also stand in a scene itself.</summary>
    public static SceneObject Make(Figure figure)
    {
        var character = new SceneObject($"{figure.Name}_Character") { Layer = Layers.Named("Actors") };
        character.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        var model = new SceneObject("Model", character.Transform) { Layer = character.Layer };
        model.Transform.LocalScale = new Vector3(figure.Size);
        IReadOnlyDictionary<string, Transform> bones = Skeleton.Build(model.Transform);
        Animator animator = model.Add<Animator>(it => it.controller = BaseCharacter.Controller);
        Dress(figure, model, bones, out MeshRenderer face);

        character.Add<MonoActor>();
        character.Add<TraitAdder>(adder => adder.traits = [.. figure.Traits]);
        character.Add<PrefabReferences>(references =>
        {
            references.View = model.Transform;
            references.Animator = animator;
            references.FaceRenderer = face;
            // Comes from the same atlas as the open eyes that Dress puts on, so both textures show
            // one face.
            references.EyesClosedTexture = FaceAtlas.Of(figure.Face).EyesClosed;
            references.NeckJointTransform = bones[Skeleton.Neck];
            references.FaceAnchor = bones[Skeleton.Head];
            references.LeftHandAnchor = bones[Skeleton.HandLeft];
            references.RightHandAnchor = bones[Skeleton.HandRight];
        });
        character.Add<AnimatorComponent>();
        AddBody(figure, character);
        AddAnchors(figure, character, bones);
        return character;
    }

    private static void Dress(Figure figure, SceneObject model, IReadOnlyDictionary<string, Transform> bones, out MeshRenderer face)
    {
        FigureShape shape = FigureShape.Of(figure);
        model.Add<SkinnedMeshRenderer>(body =>
        {
            body.mesh = shape.Body;
            body.SharedMaterials = shape.Materials;
            // Corner weights name a bone by its position in shape.Bones, so this list must keep
            // that order. Each name must also be one that Skeleton.Build has made.
            body.bones = [.. shape.Bones.Select(bone => bones[bone])];
        });
        // Hair and face hang on this bone and grow with it, as does the "Face" spot in AddAnchors.
        bones[Skeleton.Head].LocalScale = new Vector3(figure.HeadSize);
        shape.Hair?.Dress(new SceneObject("Hair", bones[Skeleton.Head]));
        face = bones[Skeleton.Head].SceneObject.Add<MeshRenderer>(renderer =>
        {
            renderer.mesh = shape.Face;
            renderer.SharedMaterial = new Material($"{figure.Name}'s face", Shaders.Plastic) { MainTexture = FaceAtlas.Of(figure.Face).EyesOpen };
        });
    }

    private static void AddBody(Figure figure, SceneObject character)
    {
        float height = Skeleton.Height * figure.Size;
        character.Add<TouchInputComponent>();
        // The box sits on the root, so the size is multiplied in here. It is centred at half the
        // height and 6% taller: for a height of 1 it reaches from -0.03 to 1.03.
        character.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, height / 2, 0), new Vector3(0.9f * figure.Size, height * 1.06f, 0.6f * figure.Size)));
        character.Add<ColliderComponent>();
        character.Add<Body>(body => body.isKinematic = true);
        character.Add<NavAgent>();
        character.Add<MovementComponent>();
    }

    private static void AddAnchors(Figure figure, SceneObject character, IReadOnlyDictionary<string, Transform> bones) => character.Add<AnchoringComponent>(anchoring =>
    {
        anchoring.groundLayers = 1 << Layers.Default;
        Add("base", Spot(character.Transform, "Base", default));
        // Needs the size because it hangs on the root; the spots below bones get their scale from
        // the model.
        Add("drag", Spot(character.Transform, "Top", new Vector3(0, Skeleton.Height * figure.Size, 0)));
        Add("hold", Spot(bones[Skeleton.Chest], "Hold", new Vector3(0, 0.2f, 0.42f)));
        Add("face", Spot(bones[Skeleton.Head], "Face", new Vector3(0, 0.25f, 0.3f)));
        Add("spine", bones[Skeleton.Chest]);
        Add("rightHand", bones[Skeleton.HandRight]);
        Add("leftHand", bones[Skeleton.HandLeft]);
        // Both spellings lead to the same bone, so a look-up with either finds the left hand.
        Add("lefthand", bones[Skeleton.HandLeft]);

        void Add(string name, Transform place) => anchoring.positions[name] = new PegProperties { pegTransform = place };
    });

    private static Transform Spot(Transform parent, string name, Vector3 place)
    {
        Transform spot = new SceneObject(name, parent).Transform;
        spot.LocalPosition = place;
        return spot;
    }
}
