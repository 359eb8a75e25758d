using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Commanded;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Modelling;
using Bravonauts.Faces;
using Bravonauts.Sounds;
using quillory.prototyping;
using Figure = Bravonauts.Content.Figures.Figure;

namespace Bravonauts.Content.Kits;

/// <summary>
/// Figures for hand-built worlds, which do what a corner tells them: see docs/game/commanded-figures.md.
/// The scene needs its services and a main camera, as any play-set.
/// </summary>
public static class CommandedFigure
{
    /// <summary>Heads are wider than all below them, and must not go through each other either.</summary>
    private const float RoomForHead = 0.45f;

    /// <summary>Somebody of the place. Its corner says what it does: <c>pip.HandleActivityChange(corner)</c>.</summary>
    public static Civilian AddTo(Scene scene, Figure figure, Vector3 place) => AddTo<Civilian>(scene, Make<Civilian>(figure), place);

    /// <summary>The place's hero, with a shield on his back as soon as he has earned it.</summary>
    public static Starbrave AddHeroTo(Scene scene, Vector3 place) => AddTo<Starbrave>(scene, MakeHero(), place);

    /// <summary>A template, to be copied with <c>Spawn</c>.</summary>
    public static SceneObject Make<T>(Figure figure) where T : Brickling, new() => Make<T>(figure, out _);

    private static T AddTo<T>(Scene scene, SceneObject made, Vector3 place) where T : Brickling
    {
        made.Transform.Position = place;
        scene.Add(made);
        return made.Get<T>()!;
    }

    /// <summary>All but the will: for pets and others that take no orders. What is to move them comes on top.</summary>
    public static SceneObject MakeBody(Figure figure, out Doll doll)
    {
        var made = new SceneObject(figure.Name) { Layer = Layers.Named("Actors") };
        made.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        doll = Doll.Add(figure, made);
        AddTouch(made, figure);
        AddFace(made, figure, doll);
        made.Add<DragAndConnectAgent>(agent =>
        {
            agent.dragPlanePoint = new Vector3(0, 0, PlaySetServices.DragPlane);
            agent.dragOffset = new Vector3(0, -figure.Body.Height * figure.Size, 0);
        });
        AddLook(made, figure, doll);
        AddSoftness(made, figure, doll);
        return made;
    }

    private static SceneObject Make<T>(Figure figure, out Doll doll) where T : Brickling, new()
    {
        SceneObject made = MakeBody(figure, out doll);
        SnapPeg hold = Spot(doll.Bones[Skeleton.Chest], "Hold", new Vector3(0, 0.2f, 0.42f)).SceneObject.Add<SnapPeg>(peg => peg.IsHoldPeg = true);
        Transform grip = Spot(doll.Bones[Skeleton.HandRight], "Grip", new Vector3(0, -0.06f, 0));

        // Upright in a hand that is held out.
        grip.LocalRotation = Rotations.FromEuler(90, 0, 0);
        T brickling = made.Add<T>();
        (brickling.headRefTransform, brickling.itemHoldPeg, brickling.handAttachParent_Right) = (Spot(doll.Bones[Skeleton.Head], "Head point", new Vector3(0, 0.35f, 0)), hold, grip);
        (brickling.lookingController, brickling.bodyRenderer) = (made.Get<MyLookingController>(), doll.Model.Get<SkinnedMeshRenderer>());
        brickling.walkableLayerMask = 1 << Layers.Default;
        Wire(brickling, made.Get<DragAndConnectAgent>()!, hold);
        made.Add<HangsFromFinger>(it => it.figure = brickling);
        return made;
    }

    /// <summary>What happens at the finger and in the hand reaches the figure.</summary>
    private static void Wire(Brickling brickling, DragAndConnectAgent drag, SnapPeg hold)
    {
        drag.onDragBegin.Call(brickling, static (it, data) => it.HandleOnDragBegin(data));
        drag.onDragUpdate.Call(brickling, static (it, place, turn, data) => it.HandleOnDragUpdate(place, turn, data));
        drag.onDragEnd.Call(brickling, static (it, data) => it.HandleOnDragEnd(data));
        drag.onPointerClick.Call(brickling, static (it, data) => it.HandlePointerClick(data));
        hold.OnItemAttach.Call(brickling, static (it, item, peg) => it.ItemAttachedToHoldPeg(item, peg));
        hold.OnItemRemove.Call(brickling, static (it, item, peg) => it.ItemRemovedFromHoldPeg(item, peg));
    }

    private static void AddTouch(SceneObject made, Figure figure)
    {
        float height = figure.Body.Height * figure.Size;
        Vector2 width = figure.Body.Width * figure.Size;
        made.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, height * 0.54f, 0), new Vector3(width.X, height * 1.08f, width.Y)));
        made.Add<Body>(body => body.isKinematic = true);
        made.Add<NavAgent>(agent => agent.radius = RoomForHead * figure.Size);
        made.Add<NavObstacle>();
        made.Add<HeardWhenTouched>();
    }

    private static void AddFace(SceneObject made, Figure figure, Doll doll)
    {
        // Without closed eyes of their own the expressions leave it to the figure to blink.
        made.Add<PrefabReferences>(references => references.FaceRenderer = doll.Face);
        made.Add<FacialExpressionsComponent>(face => face.defaultExpression = figure.Mood);
        made.Add<EyeBlinks>(eyes => (eyes.faceRenderer, eyes.eyesClosedTexture) = (doll.Face, FaceAtlas.Of(figure.Face).EyesClosed));
        made.Add<SoundComponent>(sounds => sounds.collection = figure.Voice);
    }

    private static void AddLook(SceneObject made, Figure figure, Doll doll) =>
        made.Add<MyLookingController>(look => (look.neckJointTransform, look.animator) = (doll.Bones[figure.Body.Neck], doll.Animator));

    private static void AddSoftness(SceneObject made, Figure figure, Doll doll)
    {
        made.Add<Dangling>(dangling => dangling.animator = doll.Animator);
        made.Add<SoftBody>(soft =>
        {
            (soft.body, soft.height) = (doll.Bones[Skeleton.Sway], figure.Body.Height);
            (soft.animator, soft.looseParts) = (doll.Animator, CastFigure.LoosePartsOf(doll.Bones));
        });
        SceneObject spot = Spot(made.Transform, "Shadow", default).SceneObject;
        spot.Add<SpriteRenderer>(it => it.sprite = Shadow.Template.sprite);
        spot.Add<quillory.DynamicShadow>(shadow =>
        {
            shadow.refPositionTransform = made.Transform;

            // Who stands a little deep has one too.
            (shadow.shadowColor, shadow.yPosition, shadow.casterYOffset) = (Shadow.Template.color.WithAlpha(0.6f), 0.01f, -0.06f);
            (shadow.maxSize, shadow.minSize, shadow.cutOffHeight) = (1.5f * figure.Size, 2.25f * figure.Size, 2.5f);
        });
    }

    private static SceneObject MakeHero()
    {
        SceneObject made = Make<Starbrave>(Heroes.Starbrave, out Doll doll);
        Model shield = ShieldStand.Shield(new RideColors(Bright.Sun, Bright.Cream, Bright.Teal));
        SceneObject flying = shield.Make(made.Transform);
        SceneObject onArm = shield.Make(Spot(doll.Bones[Skeleton.HandRight], "Shield", new Vector3(0.1f, 0, 0.06f)), turn: -90);
        SceneObject onBack = shield.Make(Spot(doll.Bones[Skeleton.Chest], "Shield on back", new Vector3(0, 0.12f, -0.42f)));
        made.Get<Starbrave>()!.flyingShield = flying;
        made.Get<Starbrave>()!.heldShieldTransform_Ref = onArm.Transform.Parent;
        made.Get<Starbrave>()!.secondsToRelease = ShieldTricks.Fling.When("release") * ShieldTricks.Fling.Clip.Length;
        made.Add<ShieldBearer>(it => (it.onArm, it.onBack) = (onArm, onBack));
        return made;
    }

    private static Transform Spot(Transform parent, string name, Vector3 place) => new SceneObject(name, parent, place).Transform;
}
