/*
 * Builds a commanded figure in stages that have to run in order. Make creates the scene object
 * with its doll, touch box, face, drag agent, gaze and softness, and hands the doll out. AddWill
 * then adds the puppet to that same object, fastening it to bones of that doll and to points made
 * with Spot. AddTo puts the finished object, or a thing made elsewhere, into a scene and returns
 * the component the caller asks for.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Commanded;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Modelling;
using Bravonauts.Faces;
using Bravonauts.Sounds;
using Figure = Bravonauts.Content.Figures.Figure;

namespace Bravonauts.Content.Kits;

/// <summary>What all commanded figures are made of, whatever they feel fingers with.</summary>
internal static class PuppetBody
{
    /// <summary>Heads are wider than all below them, and must not go through each other either.</summary>
    private const float RoomForHead = 0.45f;

    /// <summary>All but the will.</summary>
    public static SceneObject Make<TDrag, TGaze>(Figure figure, out Doll doll) where TDrag : DragAgent, new() where TGaze : Gaze, new()
    {
        var made = new SceneObject(figure.Name) { Layer = Layers.Named("Actors") };
        // Half a turn about the upright axis, so that without a turned parent its own +Z points
        // along the world's -Z.
        made.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        doll = Doll.Add(figure, made);
        AddTouch(made, figure);
        AddFace(made, figure, doll);
        made.Add<TDrag>(agent =>
        {
            agent.dragPlanePoint = new Vector3(0, 0, PlaySetServices.DragPlane);
            // Down by the whole scaled height: a body 1.5 high at size 2 gives -3.
            agent.dragOffset = new Vector3(0, -figure.Body.Height * figure.Size, 0);
        });
        AddLook<TGaze>(made, figure, doll);
        AddSoftness(made, figure, doll);
        return made;
    }

    /// <summary>Lets a body do what it is told, with hands and all.</summary>
    public static T AddWill<T>(SceneObject made, Doll doll) where T : Puppet, new()
    {
        // The peg is a child of the chest bone, so whatever is held there moves with the
        // animation.
        SnapPeg hold = Spot(doll.Bones[Skeleton.Chest], "Hold", new Vector3(0, 0.2f, 0.42f)).SceneObject.Add<SnapPeg>(peg => peg.IsHoldPeg = true);
        Transform grip = Spot(doll.Bones[Skeleton.HandRight], "Grip", new Vector3(0, -0.06f, 0));

        // Upright in a hand that is held out.
        grip.LocalRotation = Rotations.FromEuler(90, 0, 0);
        T puppet = made.Add<T>();
        (puppet.headRefTransform, puppet.itemHoldPeg, puppet.handAttachParent_Right) =
            (Spot(doll.Bones[Skeleton.Head], "Head point", new Vector3(0, 0.35f, 0)), hold, grip);
        puppet.bodyRenderer = doll.Model.Get<SkinnedMeshRenderer>();
        // A mask has one bit for each layer, hence the shift. Figures are on "Actors" and so
        // aren't in it.
        puppet.walkableLayerMask = 1 << Layers.Default;
        // The puppet travels along as an argument, so the static lambdas capture nothing.
        hold.OnItemAttach.Call(puppet, static (it, item, peg) => it.ItemAttachedToHoldPeg(item, peg));
        hold.OnItemRemove.Call(puppet, static (it, item, peg) => it.ItemRemovedFromHoldPeg(item, peg));
        // Reads SoftBody and DragAgent from this object when it starts; Make has added both.
        made.Add<HangsFromFinger>(it => it.figure = puppet);
        return puppet;
    }

    /// <summary>Also for things.</summary>
    public static T AddTo<T>(Scene scene, SceneObject made, Vector3 place) where T : Component
    {
        // Before it joins the scene, so that nothing finds it at the origin first.
        made.Transform.Position = place;
        scene.Add(made);
        // The object must carry a T already: without one the caller gets null in spite of the
        // return type.
        return made.Get<T>()!;
    }

    public static Transform Spot(Transform parent, string name, Vector3 place) => new SceneObject(name, parent, place).Transform;

    private static void AddTouch(SceneObject made, Figure figure)
    {
        float height = figure.Body.Height * figure.Size;
        Vector2 width = figure.Body.Width * figure.Size;
        // The centre is at half of 1.08 heights, so the box stands on the feet and rises a little
        // above the head: for a height of 2 it reaches from 0 to 2.16.
        made.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, height * 0.54f, 0), new Vector3(width.X, height * 1.08f, width.Y)));
        made.Add<Body>(body => body.isKinematic = true);
        // Follows the size alone, not the width of the body: size 2 gives 0.9.
        made.Add<NavAgent>(agent => agent.radius = RoomForHead * figure.Size);
        made.Add<NavObstacle>();
        made.Add<HeardWhenTouched>();
    }

    private static void AddFace(SceneObject made, Figure figure, Doll doll)
    {
        // Without closed eyes of their own the expressions leave it to the figure to blink.
        made.Add<PrefabReferences>(references => references.FaceRenderer = doll.Face);
        made.Add<FacialExpressionsComponent>(face => face.defaultExpression = figure.Mood);
        // Blinking and expressions are given the same face renderer, so another face has to be set
        // for both.
        made.Add<EyeBlinks>(eyes => (eyes.faceRenderer, eyes.eyesClosedTexture) = (doll.Face, FaceAtlas.Of(figure.Face).EyesClosed));
        made.Add<SoundComponent>(sounds => sounds.collection = figure.Voice);
    }

    /// <summary>
    /// The body itself says which bone is its neck, whereas head, chest and hand have fixed names.
    /// </summary>
    private static void AddLook<T>(SceneObject made, Figure figure, Doll doll) where T : Gaze, new() =>
        made.Add<T>(look => (look.neckJointTransform, look.animator) = (doll.Bones[figure.Body.Neck], doll.Animator));

    private static void AddSoftness(SceneObject made, Figure figure, Doll doll)
    {
        made.Add<Dangling>(dangling => dangling.animator = doll.Animator);
        // The height goes in without the figure's size, unlike in AddTouch.
        made.Add<SoftBody>(soft =>
        {
            (soft.body, soft.height) = (doll.Bones[Skeleton.Sway], figure.Body.Height);
            (soft.animator, soft.looseParts) = (doll.Animator, CastFigure.LoosePartsOf(doll.Bones));
        });
        SceneObject spot = Spot(made.Transform, "Shadow", default).SceneObject;
        spot.Add<SpriteRenderer>(it => it.sprite = Shadow.Template.sprite);
        // Both sizes grow with the figure, the cut-off height doesn't: at size 2 they are 3 and
        // 4.5, and it stays 2.5.
        spot.Add<quillory.DynamicShadow>(shadow =>
        {
            shadow.refPositionTransform = made.Transform;

            // Who stands a little deep has one too.
            (shadow.shadowColor, shadow.yPosition, shadow.casterYOffset) = (Shadow.Template.color.WithAlpha(0.6f), 0.01f, -0.06f);
            (shadow.maxSize, shadow.minSize, shadow.cutOffHeight) = (1.5f * figure.Size, 2.25f * figure.Size, 2.5f);
        });
    }
}
