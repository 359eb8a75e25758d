/*
 * Builds three plant prefabs, each paired with a voice. Sunflower, Bellflower and Cactus each pass
 * a head and a voice to Make, which stacks the head, leaves and stem downwards under a growing
 * object. Make then lets AddActor give the plant its pegs, colliders and touch input, and adds the
 * growing last. SleepsAtFirst relies on the facial expressions that AddActor has put on the plant.
 * Each call builds a new plant, while the head figures and stem models are static and shared by
 * them all.
 */
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Figures.Parts;
using Bravonauts.Faces;
using Bravonauts.Sounds;

namespace Bravonauts.Places.SpaceStation;

/// <summary>
/// What grows in the garden: a head that is asleep at first, and a stem below it that lifts it piece by piece. New pieces come out
/// of the soil.
/// </summary>
internal static class PlantKinds
{
    /// <summary>So long is a piece of the stem.</summary>
    private const float Piece = 0.6f;

    /// <summary>From a figure's feet to its chin.</summary>
    public const float Chin = 1.07f;

    /// <summary>
    /// Static fields are set from top to bottom, so this stays above the models: a builder that ran
    /// at once would otherwise read an unset colour.
    /// </summary>
    private static readonly Color Green = Color.FromHex("5DBB4C");

    private static readonly Model Stem = new("Stem", make =>
    {
        make.IsOffGround = true;
        // Longer than its step of 0.6 at both ends, so that no gap shows at a joint: it reaches up
        // to 0.66, while the piece above begins at 0.6 - 0.04 = 0.56.
        make.Tube([new(0, -0.04f, 0), new(0.03f, Piece / 2, 0), new(0, Piece + 0.06f, 0)], 0.085f, Green, steps: 3);
    });

    public static readonly Model Leafy = new("Stem with leaves", make =>
    {
        make.IsOffGround = true;
        // Bends to the other side than Stem (-0.03 against 0.03), so that the pieces in turn make
        // a gently winding stalk.
        make.Tube([new(0, -0.04f, 0), new(-0.03f, Piece / 2, 0), new(0, Piece + 0.06f, 0)], 0.085f, Green, steps: 3);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The sign of side mirrors place and tilt, and also shifts the height: the left leaf
            // sits at 0.25, the right one at 0.35.
            make.Ball(new Vector3(0.3f, 0.045f, 0.15f), new Vector3(side * 0.32f, 0.3f + side * 0.05f, 0),
                Color.Lerp(Green, Bright.Lime, 0.4f), new Vector3(0, 0, side * 28));
        }
    });

    public static readonly Figure SunflowerHead = Head("Sunflower", Color.FromHex("E9A850"), head =>
    {
        for (int i = 0; i < 13; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 13);
            // The turn undoes nothing but follows the circle, so each petal's long axis points
            // away from the middle. Odd petals lie 0.04 further back and show between the even
            // ones. As 13 is odd, the last petal and the first are both even and share colour and
            // depth.
            head.Ball(new Vector3(0.11f, 0.2f, 0.05f), new Vector3(sine * 0.4f, 0.27f + cosine * 0.4f, -0.04f - i % 2 * 0.04f),
                i % 2 == 0 ? StationLook.Sunshine : Bright.Tangerine, new Vector3(0, 0, -360f * i / 13));
        }
    });

    public static readonly Figure BellflowerHead = Head("Bellflower", Color.FromHex("D9C4F6"), head =>
    {
        // An outline of distance from the axis and height, turned around the axis. It begins and
        // ends at distance 0, which closes the cap below and above; its widest ring is 0.45 at a
        // height of 0.44.
        head.Turned([new(0, 0.46f), new(0.36f, 0.44f), new(0.45f, 0.44f), new(0.35f, 0.62f), new(0.2f, 0.73f), new(0, 0.77f)], default,
            Bright.Grape, round: 0.04f, sides: 22);
        // The half step leaves the front free: the first and the last ball stand about 26 degrees
        // to either side of it, and the one with i = 3 is exactly behind. At 0.42 they sit just
        // inside the rim of 0.45.
        for (int i = 0; i < 7; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * (i + 0.5f) / 7);
            head.Ball(new Vector3(0.12f, 0.07f, 0.1f), new Vector3(sine * 0.42f, 0.44f, cosine * 0.42f), Color.FromHex("A97BEA"));
        }

        head.Tube([new(0, 0.72f, 0), new(0.05f, 0.88f, 0), new(0.2f, 0.92f, 0)], 0.045f, Green);
    });

    public static readonly Figure CactusHead = Head("Cactus", Color.FromHex("7CCB72"), head =>
    {
        // Spikes stretches points of a ball to the head's shape around a middle 0.27 above the
        // chin. Its limits keep heights from 0.27 - 0.6 * 0.3 = 0.09 to 0.27 + 0.8 * 0.3 = 0.51,
        // and leave out the front, where Z would be 0.054 or more.
        foreach (Vector3 spot in Spikes())
        {
            head.Ball(0.035f, spot, Bright.Cream);
        }

        for (int i = 0; i < 5; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 5);
            // Neighbours are about 0.16 apart but 0.26 wide, so the five petals run together into
            // one blossom.
            head.Ball(new Vector3(0.13f, 0.06f, 0.13f), new Vector3(sine * 0.14f, 0.6f, cosine * 0.14f), Bright.Pink);
        }

        head.Ball(0.08f, new Vector3(0, 0.63f, 0), StationLook.Sunshine);
    });

    public static PlantVoiceMapping Sunflower() => Make(SunflowerHead, StationVoices.Soprano);

    public static PlantVoiceMapping Bellflower() => Make(BellflowerHead, StationVoices.Alto);

    public static PlantVoiceMapping Cactus() => Make(CactusHead, StationVoices.Bass);

    /// <summary>Only where no face is.</summary>
    private static IEnumerable<Vector3> Spikes() => Content.Modelling.Sunflower.OnBall(40)
        .Where(static way => way.Z < 0.2f && way.Y is > -0.6f and < 0.8f)
        .Select(static way => new Vector3(0, 0.27f, 0) + way * new Vector3(0.3f, 0.3f, 0.27f));

    /// <summary>
    /// Hands only the head's builder to petals, so their coordinates count from the head and not
    /// from the feet. The face is a copy of the usual one with its own name and iris; the shared
    /// style stays unchanged.
    /// </summary>
    private static Figure Head(string name, Color skin, Action<ModelBuilder> petals) => new(name, Heads.Egg, make => petals(make.Head))
    {
        HeadSize = 1,
        Skin = skin,
        Face = FaceStyle.Person with { Name = name, Iris = Color.FromHex("4B6B2E") },
    };

    /// <summary>
    /// AddPiece moves bottom down before it places a piece, so the order of the calls is the order
    /// from top to bottom: the head lands at -0.1, the three stem pieces at -0.7, -1.3 and -1.9.
    /// Another piece or height also changes how far down the stalk's collider in AddActor must
    /// reach.
    /// </summary>
    private static PlantVoiceMapping Make(Figure head, Trait voice)
    {
        var plant = new SceneObject(head.Name) { Layer = Layers.Named("Actors") };
        SceneObject growing = new("Growing", plant.Transform);
        List<PlantSegment> pieces = [];
        float bottom = 0;
        SceneObject face = AddPiece(new SceneObject("Head", growing.Transform), 0.1f);
        Doll doll = Doll.Add(head, face);
        // Lowers the whole doll until its chin is at the origin of the head piece; pegs and
        // colliders on the face are therefore measured from the chin.
        doll.Model.Transform.LocalPosition = new Vector3(0, -Chin, 0);
        doll.Model.Add<SpringsBack>(it => it.soundGroup = "sfx_flower");
        AddPiece(Leafy.Make(growing.Transform), Piece);
        AddPiece(Stem.Make(growing.Transform), Piece);
        AddPiece(Leafy.Make(growing.Transform), Piece);

        AddActor(plant, growing, face, doll);
        // Gets the very list that AddPiece has filled, head first, and must exist before
        // GrowablePlant, which is given it.
        ConfigurableLengthPlantGrowingSegmentSelector selector =
            plant.Add<ConfigurableLengthPlantGrowingSegmentSelector>(it => it.plantSegments = pieces);
        plant.Add<GrowablePlant>(it =>
        {
            (it.plantParent, it.segmentParent, it.segmentSelector) = (plant.Transform, growing.Transform, selector);
            (it.growthParticlesPrefab, it.onGrowthSound) = (SpaceEffects.Sparkles, new SoundData("sfx_babs_plant_grows"));
            it.onIncorrectNeedMetSceneEvent = StationEvents.WrongNeedMet;
        });
        plant.Add<SleepsAtFirst>();
        return new PlantVoiceMapping { growablePlantPrefab = plant, voiceTrait = voice };

        // When it has grown, its lower end is at the soil.
        SceneObject AddPiece(SceneObject piece, float height)
        {
            bottom -= height;
            piece.Transform.LocalPosition = new Vector3(0, bottom, 0);
            pieces.Add(new PlantSegment { segment = piece, height = height });
            return piece;
        }
    }

    /// <summary>
    /// What belongs to the ground hangs on plant, what must rise with the head hangs on face, and
    /// the stalk hangs on growing. A peg put under the wrong one would stay behind or move away
    /// during growth.
    /// </summary>
    private static void AddActor(SceneObject plant, SceneObject growing, SceneObject face, Doll doll)
    {
        plant.Add<MonoActor>();
        plant.Add<TraitAdder>(adder => adder.traits = [Traits.Thing, StationTraits.Plant]);
        plant.Add<AnchoringComponent>(anchoring =>
        {
            // A mask with one bit per layer, hence the shift of the layer's number.
            anchoring.groundLayers = 1 << Layers.Default;
            Add("base", plant.Transform, default, PegTypes.Seat);
            Add("drag", face.Transform, new Vector3(0, 0.5f, 0), PegTypes.Hook);
            Add("hold", plant.Transform, new Vector3(0, 0.3f, 0), PegTypes.Hand);
            Add("face", face.Transform, new Vector3(0, 0.27f, 0.3f));

            void Add(string name, Transform parent, Vector3 place, params List<PegType> fits) =>
                anchoring.positions[name] =
                    new PegProperties { pegTransform = new SceneObject(name, parent, place).Transform, attachToPegTypes = fits };
        });
        plant.Add<OwnerHistoryComponent>();
        plant.Add<TouchInputComponent>();
        plant.Add<HeardOnLanding>();
        plant.Add<Body>(body => body.isKinematic = true);

        // As slim as the plant, so that water runs down to its feet; the head is easier to hit.
        SceneObject stalk = new("Stalk", growing.Transform) { Layer = plant.Layer };
        // Reaches from 0 down to -2 below growing, a little past the lowest piece at -1.9.
        stalk.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, -1, 0), new Vector3(0.4f, 2, 0.4f)));
        new SceneObject("Face to touch", face.Transform) { Layer = plant.Layer }
            .Add<SphereCollider>(ball => (ball.Center, ball.Radius) = (new Vector3(0, 0.27f, 0), 0.5f));
        plant.Add<PrefabReferences>(references =>
        {
            (references.View, references.Animator, references.FaceRenderer) = (growing.Transform, doll.Animator, doll.Face);
            references.EyesClosedTexture = FaceAtlas.Of(FaceStyle.Person).EyesClosed;
        });
        plant.Add<FacialExpressionsComponent>(it => it.defaultExpression = Expressions.Happy);
    }
}

/// <summary>Whoever wakes it shows it its own face.</summary>
internal sealed class SleepsAtFirst : Component
{
    /// <summary>
    /// Fails if the object has no facial expressions, so it belongs on a plant that AddActor has
    /// prepared.
    /// </summary>
    protected override void OnStart() => Get<IFacialExpressionsComponent>()!.SetFaceIndefinitely(Expressions.Asleep);
}

/// <summary>The kinds of voices in the choir.</summary>
internal static class StationVoices
{
    public static readonly Trait Soprano = new() { Name = nameof(Soprano) };
    public static readonly Trait Alto = new() { Name = nameof(Alto) };
    public static readonly Trait Bass = new() { Name = nameof(Bass) };
    /// <summary>
    /// No plant of PlantKinds has this voice.
    /// </summary>
    public static readonly Trait Water = new() { Name = nameof(Water) };
}
