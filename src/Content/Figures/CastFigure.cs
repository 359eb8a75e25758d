/*
 * Turns a Figure into a complete character template. Make first lets Doll build the model with its
 * bones, animator and face, then adds the components that refer to them, and finally hands the
 * character to Powers and Exits. AddAnchors, AddTouch and AddHands take their measures from the
 * figure's BodyPlan, which is how upright people, animals and fishes all pass through the same
 * code. Measures on the character itself are multiplied by figure.Size, while places on bones are
 * given without it; keep to that when adding one. Bones are looked up by their Skeleton names, so
 * every body must have them.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Props;
using Bravonauts.Faces;
using Bravonauts.Hands;
using Bravonauts.Looking;
using Bravonauts.Sounds;

namespace Bravonauts.Content.Figures;

/// <summary>Makes templates of characters. All that every character carries stands here.</summary>
public static class CastFigure
{
    /// <summary>Half a head's width: heads are wider than all below them, and must not go through each other either.</summary>
    private const float RoomForHead = 0.45f;

    /// <summary>How somebody stands, sits or lies follows from its traits. Where several hold, the animator knows the stronger one.</summary>
    private static readonly TraitToAnimatorMapSo Postures = new()
    {
        Name = "Postures",
        traitMapVos =
        [
            new TraitMapVo { Trait = Traits.Swinging, ParamName = "isWebSwing" },
            new TraitMapVo { Trait = Traits.HandUp, ParamName = "isWebSwing" },
            new TraitMapVo { Trait = Traits.Windblown, ParamName = "isWindblown" },
            new TraitMapVo { Trait = Traits.InAir, ParamName = "isFalling" },
            new TraitMapVo { Trait = Traits.InStunt, ParamName = "isInStunt" },
            new TraitMapVo { Trait = Traits.Flying, ParamName = "isFlying" },
            new TraitMapVo { Trait = Traits.Reclining, ParamName = "isReclining" },
            new TraitMapVo { Trait = Traits.Sitting, ParamName = "isSitting" },
            new TraitMapVo { Trait = Traits.OnSwing, ParamName = "isSitting" },
            new TraitMapVo { Trait = Traits.OnSwing, ParamName = "isOnSwing" },
            new TraitMapVo { Trait = Traits.Sliding, ParamName = "isSitting" },
            new TraitMapVo { Trait = Traits.Sliding, ParamName = "isSliding" },
            new TraitMapVo { Trait = Traits.Skating, ParamName = "isSkating" },
            new TraitMapVo { Trait = Traits.Skiing, ParamName = "isSkiing" },
            new TraitMapVo { Trait = Traits.Driving, ParamName = "isDriving" },
            new TraitMapVo { Trait = Traits.Sleeping, ParamName = "isSleeping" },
            new TraitMapVo { Trait = Traits.PlayingKeyboard, ParamName = "isPlayingKeyboard" },
            new TraitMapVo { Trait = Traits.TapsOnConsole, ParamName = "isPlayingKeyboard" },
            new TraitMapVo { Trait = Traits.PlayingDrums, ParamName = "isPlayingDrums" },
            new TraitMapVo { Trait = Traits.PlayingDrums, ParamName = "isSitting" },
            new TraitMapVo { Trait = Traits.PlayingGuitar, ParamName = "isPlayingGuitar" },
            new TraitMapVo { Trait = Traits.Singing, ParamName = "isSinging" },
            new TraitMapVo { Trait = Traits.PlayingTrumpet, ParamName = "isPlayingTrumpet" },
            new TraitMapVo { Trait = Traits.PlayingMaracas, ParamName = "isPlayingMaracas" },
            new TraitMapVo { Trait = Traits.PlayingCymbals, ParamName = "isPlayingCymbals" },
            new TraitMapVo { Trait = Traits.Conducting, ParamName = "isConducting" },
            new TraitMapVo { Trait = Traits.DancingOn, ParamName = "isDancing" },
            new TraitMapVo { Trait = Traits.Drilling, ParamName = "isDrilling" },
            new TraitMapVo { Trait = Traits.HoldingPlinth, ParamName = "isHoldingUp" },
            new TraitMapVo { Trait = Traits.Stressed, ParamName = "isStraining" },
        ],
    };

    /// <summary>Looks at the child. Let it stand in a scene, or copy it with <c>Spawn</c>.</summary>
    public static SceneObject Make(Figure figure)
    {
        var character = new SceneObject($"{figure.Name}_Character") { Layer = Layers.Named("Actors") };
        // Half a turn about the upright axis, so that its front, which is positive z, points to
        // negative z.
        character.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        // Comes before the components because nearly all of them are given its model, animator,
        // face or bones.
        Doll doll = Doll.Add(figure, character);
        character.Add<MonoActor>();
        // Spreads the traits into a list of its own, so that a change to the adder's list does not
        // reach the figure.
        character.Add<TraitAdder>(adder => adder.traits = [.. figure.Traits]);
        character.Add<ActivateActorOnTraits>(it => it.traits.Add(Traits.Dragged));
        character.Add<PrefabReferences>(references =>
        {
            references.View = doll.Model.Transform;
            references.Animator = doll.Animator;
            references.FaceRenderer = doll.Face;
            // Asked of the atlas for this figure's own face, so that open and closed eyes belong
            // together.
            references.EyesClosedTexture = FaceAtlas.Of(figure.Face).EyesClosed;
            // The joint depends on the body: upright ones turn at Skeleton.Neck, those in
            // AnimalBodies at Skeleton.Head. The face anchor below is the head for all.
            references.NeckJointTransform = doll.Bones[figure.Body.Neck];
            references.FaceAnchor = doll.Bones[Skeleton.Head];
            references.LeftHandAnchor = doll.Bones[Skeleton.HandLeft];
            references.RightHandAnchor = doll.Bones[Skeleton.HandRight];
        });
        character.Add<ActorViewComponent>(view => view.view = doll.Model.Transform);
        character.Add<MeshRendererComponent>(look => look.actorView = doll.Model);
        character.Add<OwnerHistoryComponent>();
        character.Add<SoundComponent>(sounds => sounds.collection = figure.Voice);
        character.Add<FacialExpressionsComponent>(face => face.defaultExpression = figure.Mood);
        character.Add<UltimateLookingController>();
        // Reads the sizes the component starts with and multiplies them, so a figure of size 2
        // gets a shadow twice as wide in the air and on the ground.
        character.Add<ActorShadowComponent>(shadow =>
            (shadow.shadowPrefab, shadow.groundedSize, shadow.inAirSize) =
                (Shadow.Template, shadow.groundedSize * figure.Size, shadow.inAirSize * figure.Size));
        // One map serves all characters. Several traits may set the same parameter, and one trait
        // may set several: OnSwing sets both isSitting and isOnSwing.
        character.Add<AnimatorComponent>(animator => animator.traitToAnimatorMapSo = Postures);
        character.Add<Dangling>(dangling => dangling.animator = doll.Animator);
        character.Add<Habits>(habits => (habits.animator, habits.owner) = (doll.Animator, figure.Name));
        AddAnchors(figure, character, doll.Bones);
        AddTouch(figure, character);
        AddHands(figure, character, doll.Bones);

        // After all that moves and turns the character.
        character.Add<SoftBody>(soft =>
        {
            (soft.body, soft.height) = (doll.Bones[Skeleton.Sway], figure.Body.Height);
            (soft.animator, soft.looseParts) = (doll.Animator, LoosePartsOf(doll.Bones));
        });
        // Only heroes get this behaviour; other figures have to be given something to do
        // elsewhere.
        if (figure.Traits.Contains(Traits.Hero))
        {
            character.Add<StandAroundBehaviour>();
        }

        // Comes once the common components are in place, so that what a figure has of its own can
        // build on them.
        Powers.Equip(character, figure);
        Exits.Equip(character, figure.Voice);
        return character;
    }

    /// <summary>
    /// Lists the bones that give way softly, each with one number for standing and one for hanging.
    /// The legs have 0 for standing, since they carry the body then, and left and right differ so
    /// that the limbs do not move as one. A negative number turns the movement round.
    /// </summary>
    internal static List<SoftBody.LoosePart> LoosePartsOf(IReadOnlyDictionary<string, Transform> bones)
    {
        return [
            Part(Skeleton.Topping, -1.4f, -0.7f), Part(Skeleton.Cloak, 1, 1), Part(Skeleton.Tail, 1, 1), Part(Skeleton.Head, 0.25f, -0.3f),
            Part(Skeleton.LegLeft, 0, 0.7f), Part(Skeleton.LegRight, 0, 0.9f), Part(Skeleton.ArmLeft, 0.6f, 0.6f),
            Part(Skeleton.ArmRight, 0.5f, 0.5f),
        ];

        // The lookup throws if a bone is missing, so even a body without a cloak or tail to show
        // needs those bones.
        SoftBody.LoosePart Part(string bone, float standing, float hanging) => new() { Bone = bones[bone], Standing = standing, Hanging = hanging };
    }

    /// <summary>
    /// Fills the table of named places at which others can take hold of a character or aim at it.
    /// Places on bones follow the animation; those on the character itself, such as base, drag and
    /// center, stay still while it moves its limbs.
    /// </summary>
    private static void AddAnchors(Figure figure, SceneObject character, IReadOnlyDictionary<string, Transform> bones) =>
        character.Add<AnchoringComponent>(anchoring =>
    {
        // Layers are numbered, but a mask wants one bit for each, hence the shift.
        anchoring.groundLayers = 1 << Layers.Default;
        Add("base", Spot(character.Transform, "Base", default), PegTypes.Seat);
        // At the top of the head: a body 1.2 high at size 1.5 gets its hook at 1.8.
        Add("drag", Spot(character.Transform, "Top", new Vector3(0, figure.Body.Height * figure.Size, 0)), PegTypes.Hook);
        // In front of the chest, so a thing held here goes along when the chest leans.
        Add("hold", Spot(bones[Skeleton.Chest], "Hold", new Vector3(0, 0.2f, 0.42f)), PegTypes.Hand);
        Add("face", Spot(bones[Skeleton.Head], "Face", new Vector3(0, 0.25f, 0.3f)));
        Add("center", Spot(character.Transform, "Center", new Vector3(0, figure.Body.Height * figure.Size / 2, 0)));
        // The bone itself, without a new object on it, unlike the places made by Spot.
        Add("spine", bones[Skeleton.Chest]);
        Add("back", Spot(bones[Skeleton.Chest], "Back", new Vector3(0, 0.1f, -0.35f)));
        Add("rightHand", bones[Skeleton.HandRight]);
        Add("leftHand", bones[Skeleton.HandLeft]);

        // Those who throw and swing write it this way.
        Add("lefthand", bones[Skeleton.HandLeft]);
        // The eight extra places are worth their objects only for somebody this large.
        if (figure.Traits.Contains(Traits.Whale))
        {
            AddCorners();
        }

        // So large that one corner may be in the picture while the middle is not.
        void AddCorners()
        {
            // Goes through two heights, two depths and two sides, which gives eight names from
            // bottomFrontLeftBound to topBackRightBound. Left is negative x and front is positive
            // z.
            foreach ((string name, int side, int up, int ahead) in from up in (int[])[0, 1]
                                                                   from ahead in (int[])[1, -1]
                                                                   from side in (int[])[-1, 1]
                                                                   select ($"{(up > 0 ? "top" : "bottom")}{(ahead > 0 ? "Front" : "Back")}{(side < 0 ? "Left" : "Right")}Bound", side, up, ahead))
            {
                // The height runs from 0 to 1 and not from -1, because the character's origin lies
                // on the ground; width and depth are halved since they are measured from the
                // middle. With a width of 0.9 by 1.5 and size 2, topFrontLeftBound ends up at x
                // -0.9 and z 1.5.
                Vector3 corner = new(side * figure.Body.Width.X / 2, up * figure.Body.Height, ahead * figure.Body.Width.Y / 2);
                Add(name, Spot(character.Transform, name, corner * figure.Size));
            }
        }

        // Without types the list is empty, as for face and center. A name given twice keeps the
        // later place, since the entry is simply overwritten.
        void Add(string name, Transform place, params List<PegType> fits) =>
            anchoring.positions[name] = new PegProperties { pegTransform = place, attachToPegTypes = fits };
    });

    /// <summary>
    /// Makes the character something that can be touched and that finds its way. Both the box and
    /// the room it needs while walking grow with figure.Size.
    /// </summary>
    private static void AddTouch(Figure figure, SceneObject character)
    {
        float height = figure.Body.Height * figure.Size;
        Vector2 width = figure.Body.Width * figure.Size;
        character.Add<TouchInputComponent>();
        // The centre lies at half the box's height, so its underside is exactly on the ground and
        // its top 8 percent above the head. A height of 2 gives a box from 0 to 2.16.
        character.Add<BoxCollider>(box =>
            (box.Center, box.Size) = (new Vector3(0, height * 0.54f, 0), new Vector3(width.X, height * 1.08f, width.Y)));
        character.Add<ColliderComponent>();
        // Kinematic, so that the movement components place it and not gravity or a push.
        character.Add<Body>(body => body.isKinematic = true);
        // Taken from the head and not from the body's width, so it is the same for all bodies of
        // one size: 0.9 at size 2.
        character.Add<NavAgent>(agent => agent.radius = RoomForHead * figure.Size);
        character.Add<NavObstacle>();
        character.Add<MovementComponent>();
        character.Add<Legs>();
        character.Add<GoToBehaviour>();
        character.Add<BackToBase>();
        character.Add<JumpToBehaviour>(jump => jump.behaviourTags = [new ScriptableBehaviourTag { Name = "JumpTo" }]);
    }

    /// <summary>
    /// Everybody gets the same two slots, whatever the body looks like. Who hands something over
    /// can therefore ask for the right or left hand without knowing whether that is a hand, a mouth
    /// or a back.
    /// </summary>
    private static void AddHands(Figure figure, SceneObject character, IReadOnlyDictionary<string, Transform> bones) =>
        character.Add<NewActorInventoryActivity>(hands =>
    {
        hands.activityTraits.traits.Add(Traits.Hands);
        // Only bodies with a Mouth come in here. The right slot becomes the mouth and the left one
        // the back, and the return keeps the hands from being added as well.
        if (figure.Body.Mouth is { } mouth)
        {
            Add(Traits.RightHand, Spot(bones[mouth.Bone], "Mouth", mouth.Place), grip: null);
            // Hangs on the hips because BodyPlan measures Back from there.
            Add(Traits.LeftHand, Spot(bones[Skeleton.Hips], "Back", figure.Body.Back), grip: null);
            return;
        }

        // The grip names differ so that a thing can be held at the spot meant for that hand; mouth
        // and back pass null.
        Add(Traits.RightHand, bones[Skeleton.HandRight], Thing.RightGrip);
        Add(Traits.LeftHand, bones[Skeleton.HandLeft], Thing.LeftGrip);

        void Add(Trait slot, Transform hand, string? grip) =>
            hands.holdSlots.Add(new HoldSlotData { holdSlotId = slot, snapPeg = AddGrip(hand, bones, grip) });
    });

    /// <summary>Turned so that a thing stands upright in a hand that is held out, and shows the child its front.</summary>
    private static MonoSnapPeg AddGrip(Transform hand, IReadOnlyDictionary<string, Transform> bones, string? byWhat)
    {
        // A child of its own, so that the turn below affects only what is held and not the hand or
        // what else hangs on it.
        Transform grip = Spot(hand, "Grip", new Vector3(0, -0.06f, 0));
        grip.LocalRotation = Rotations.FromEuler(90, 0, 0);
        return grip.SceneObject.Add<MonoSnapPeg>(peg =>
        {
            (peg.pegType, peg.peggedTrait, peg.grip) = (PegTypes.Hand, Traits.Pegged, byWhat);

            // A child brings food to the tummy or the mouth, not to the hand.
            peg.snapMagnets.AddRange([bones[Skeleton.Chest], bones[Skeleton.Head]]);
        });
    }

    /// <summary>
    /// Makes an empty object whose place is measured from its parent, so it moves, turns and is
    /// copied along with it.
    /// </summary>
    private static Transform Spot(Transform parent, string name, Vector3 place) => new SceneObject(name, parent, place).Transform;
}
