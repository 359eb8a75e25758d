/*
 * Defines the sheets on which figures are judged: line-ups, portraits, poses and strips of motion.
 * Show, Posing and Strip each wrap a figure into exhibits, whose Make and Pose run later, when a
 * contact sheet is drawn. The sheets are static fields that read the arrays of figures and are set
 * in the order they are written, so an array has to stand above the sheets that use it. PosesOf
 * alone is a method, as it needs to be told the figure.
 */
using Bravonauts.Casting;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Places.AtHome;

namespace Sheets;

internal static class FigureSheets
{
    private const int FramesInStrip = 8;

    /// <summary>
    /// The order counts: it gives the columns of All, the faces in Portraits and the places in
    /// AtPlay.
    /// </summary>
    private static readonly Figure[] Cast = [
        Heroes.Kippo, Heroes.Twirlo, Heroes.Driftwing, Heroes.Thudd, Heroes.Zuvia, Heroes.Hummera, Heroes.Pintor, Heroes.Voltan,
        Heroes.Starbrave, Heroes.Nightclaw, Heroes.Bristle, Heroes.Barkus, Villains.Cacklor, Villains.Sparkjaw, Villains.Krakoll,
        Villains.Dunegrit, Animals.Cat,
        People.Baker, People.Gardener, People.Neighbour, People.Pip, People.Tilla, People.Momo,
    ];

    private static readonly Figure[] Menagerie =
        [Animals.Cat, Animals.Dog, Animals.Rabbit, Animals.Lion, Animals.Bear, Animals.Elephant, Animals.Reindeer, Animals.Giraffe];

    /// <summary>Everyone at one scale, from the front, askew, from the side and from behind.</summary>
    public static readonly ContactSheet All =
        new("Figures", [.. ((float[])[0, 35, 90, 180]).SelectMany(turn => Cast.Select(figure => Show(figure, turn)))])
        {
            // Turns are the outer loop and figures the inner one, so with as many columns as
            // figures each row shows the whole cast at one angle, and each column one figure from
            // all sides.
            Columns = Cast.Length,
            Size = 260,
            Height = 2.6f,
        };

    /// <summary>All animals, at one scale.</summary>
    public static readonly ContactSheet Beasts =
        new("Animals", [.. ((float[])[0, 35, 90]).SelectMany(turn => Menagerie.Select(figure => Show(figure, turn)))])
        {
            Columns = Menagerie.Length,
            Size = 260,
            Height = 2.2f,
        };

    /// <summary>
    /// Has to stay above Flock and AnimalPortraits, which read it as they are set.
    /// </summary>
    private static readonly Figure[] Aviary = [Birds.Seagull, Birds.Pigeon, .. Birds.Singers];

    /// <summary>All birds, at one scale.</summary>
    public static readonly ContactSheet Flock =
        new("Birds", [.. ((float[])[0, 35, 90]).SelectMany(turn => Aviary.Select(figure => Show(figure, turn)))])
        {
            Columns = Aviary.Length,
            Size = 260,
            Height = 1.3f,
        };

    private static readonly Figure[] Aquarium = [Swimmers.BabyWhale, Swimmers.MotherWhale, .. Swimmers.Fish];

    /// <summary>People whom nobody knows by name, as chance brings them.</summary>
    public static readonly ContactSheet Crowd =
        new("Crowd", [.. new Passersby(3).Next(30)
            .Select((figure, i) => Show(figure, i % 3 * 18 - 8) with { Pose = shown => Wear(shown, Expressions.All[i % 3]) })])
        {
            // Three rows of ten. Turns go round through -8, 10 and 28 degrees, and faces through
            // the first three expressions, so that neighbours differ.
            Columns = 10,
            Size = 260,
            Height = 2.4f,
        };

    /// <summary>Their faces, all animals equally tall.</summary>
    public static readonly ContactSheet AnimalPortraits =
        new("Animal portraits", [.. Menagerie.Concat(Aviary).Concat(Aquarium)
            .Select(figure => Show(figure with { Size = 1.1f / figure.Body.Height }, 16))])
        {
            // Size times the body's height comes to 1.1 for each of them: a body 0.5 high gets a
            // size of 2.2, one of 2.2 a size of 0.5. Only so can a bird and an elephant share one
            // fixed picture height.
            Columns = 7,
            Size = 280,
            Height = 1.5f,
        };

    /// <summary>How animals get about, moment by moment.</summary>
    public static readonly ContactSheet Motions = new("Animals in motion", [
        .. Strip("Flying", Birds.Seagull, 30, 0.11f, animator => animator.SetBool("isFlying", true)),
        .. Strip("Hopping", Birds.Singers[0], 60, 0.06f, animator => animator.SetFloat("walkSpeed", 1)),
        .. Strip("Taking wing", Birds.Pigeon, 50, 0.075f, animator => animator.SetTrigger("Jump")),
        .. Strip("Swimming", Swimmers.BabyWhale, 66, 0.19f, animator => animator.SetFloat("walkSpeed", 1)),
        .. Strip("Darting", Swimmers.Fish[0], 50, 0.06f, animator => animator.SetFloat("walkSpeed", 2)),
        .. Strip("Leaping", Swimmers.BabyWhale, 60, 0.2f, animator => animator.SetTrigger("Happy"))])
    {
        // A strip yields exactly this many exhibits, so each motion fills one row; another number
        // of columns would break the strips across rows.
        Columns = FramesInStrip,
        Size = 240,
        Height = 1.5f,
    };

    /// <summary>What is seen most in every place, moment by moment.</summary>
    public static readonly ContactSheet FilmStrips = new("Film strips", [
        .. Strip("Trotting", Animals.Cat, 66, 0.055f, animator => animator.SetFloat("walkSpeed", 2.6f)),
        .. Strip("Pouncing", Animals.Cat, 66, 0.17f, animator => animator.SetTrigger(Actions.Throw.Start)),
        .. Strip("Swimming", Swimmers.Fish[0], 66, 0.08f, animator => animator.SetFloat("walkSpeed", 1)),
        .. Strip("Flying", Birds.Seagull, 30, 0.1f, animator => animator.SetBool("isFlying", true)),
        .. Enumerable.Range(0, FramesInStrip)
            .Select(frame => new Exhibit("Driving", MakeDriver, 0, 0.5f + frame * 0.22f) { IsOnTable = true, Pose = Drive }),
        .. Strip("Waving", Heroes.Kippo, 0, 0.17f, animator => animator.SetTrigger(Emotions.Wave.Start)),
        .. Strip("Throwing", Heroes.Kippo, -50, 0.15f, animator => animator.SetTrigger(Actions.Throw.Start), Toys.OrangeYarn, until: 0.78f),
        .. Strip("Holding", Heroes.Twirlo, 30, 0.09f, Carry, Food.Juice)])
    {
        // The driving exhibits are not made by Strip, as their subject is a car, so they have to
        // count their own frames up to FramesInStrip to keep the rows whole. They run from 0.5 to
        // 0.5 + 7 * 0.22 = 2.04 seconds.
        Columns = FramesInStrip,
        Size = 240,
        Height = 1.9f,
    };

    /// <summary>Each as large as fits and with another face, to judge the looks.</summary>
    public static readonly ContactSheet Portraits =
        new("Portraits", [.. Cast.Select((figure, i) =>
            Show(figure, 12) with { Pose = shown => Wear(shown, Expressions.All[(i * 3 + 1) % Expressions.All.Count]) })])
        {
            // Faces are taken three apart, so that neighbours look different: the first figures
            // wear numbers 1, 4 and 7. The remainder keeps the index inside the list however long
            // the cast grows.
            Columns = 4,
            Size = 480,
        };

    /// <summary>In the midst of all that figures can be asked to do.</summary>
    public static ContactSheet PosesOf(Figure figure) => new($"Poses {figure.Name}", [
        Posing(figure, "Walk", 0.55f, animator => animator.SetFloat("walkSpeed", 2)),
        Posing(figure, "Run", 0.6f, animator => animator.SetFloat("walkSpeed", 3.4f)),
        .. ((string[])["isHanging", "isFalling", "isSitting", "isSleeping", "isStruggling"])
            .Select(lasting => Posing(figure, lasting, 0.6f, animator => animator.SetBool(lasting, true))),
        .. BaseCharacter.Moves.Select(move => Posing(figure, move.Clip.Name, move.Clip.Length * 0.45f, animator => animator.SetTrigger(move.Start)))])
    {
        // A move is caught at 0.45 of its clip, so one of 2 seconds is taken at 0.9, shortly
        // before its middle. The lasting states have no such end and are all taken at 0.6; the
        // name of their switch is also their caption.
        Columns = 10,
        Size = 200,
        Height = 2.9f,
    };

    /// <summary>
    /// The animator is looked up only when the pose is called, because the doll does not exist
    /// before its picture is being made.
    /// </summary>
    private static Exhibit Posing(Figure figure, string name, float seconds, Action<Animator> pose) => new(name, () => Doll.Make(figure), 20, seconds)
    {
        IsOnTable = true,
        Pose = shown => pose(shown.GetInChildren<Animator>()!),
    };

    /// <summary>As the child sees them: do faces and silhouettes carry that far?</summary>
    public static readonly SetSheet AtPlay = new(
        "Cast at play",
        scene =>
        {
            GardenSet.AddTo(scene);
            for (int i = 0; i < Cast.Length; i++)
            {
                SceneObject figure = Doll.Make(Cast[i]);
                // Steps 0.95 to the right for each figure and sets every other one back, at a
                // depth of -0.1 instead of -1, so that they overlap less.
                figure.Transform.Position = new Vector3(i * 0.95f - 4.5f, 0, i % 2 * 0.9f - 1);
                scene.Add(figure);
            }
        },
        new Vector3(0, 3, -12));

    /// <param name="held">In the right hand, until so many seconds have passed.</param>
    private static IEnumerable<Exhibit> Strip(string name, Figure figure, float turn, float seconds, Action<Animator> move,
        Model? held = null, float until = float.PositiveInfinity)
    {
        // Each frame is a doll of its own that starts the motion anew and plays longer than the
        // one before: with steps of 0.17, frame 3 is taken at 0.1 + 3 * 0.17 = 0.61 seconds. The
        // steps thus set which part of a motion the strip covers.
        return Enumerable.Range(0, FramesInStrip)
            .Select(frame => new Exhibit(name, () => Make(frame), turn,
                0.1f + frame * seconds)
            { IsOnTable = true, Pose = shown => move(shown.GetInChildren<Animator>()!) });

        SceneObject Make(int frame)
        {
            SceneObject doll = Doll.Make(figure with { Size = 0.7f });
            // Reckons the same moment as the exhibit's Seconds above, and the two must change
            // together. In the throw, with steps of 0.15 until 0.78, frame 4 at 0.7 still holds
            // the yarn and frame 5 at 0.85 has an empty hand.
            if (held != null && 0.1f + frame * seconds < until)
            {
                // The grip hangs from the hand and so follows the arm as it moves. A figure that
                // is given something to hold must have a part called HandRight.
                Transform grip = new SceneObject("Grip", doll.Find("HandRight")!.Transform, new Vector3(0, -0.06f, 0)).Transform;
                grip.LocalRotation = Rotations.FromEuler(90, 0, 0);
                held.Make(grip, -held.EdgeOn(1) * new Vector3(-1, 1, -1), turn: 180);
            }

            return doll;
        }
    }

    /// <summary>
    /// Called once, before the strip plays; the values then stay as they are, so each frame shows
    /// the same gait with the arm held up.
    /// </summary>
    private static void Carry(Animator animator)
    {
        animator.SetFloat("walkSpeed", 1.6f);
        animator.SetBool("isHoldingItem", true);
        animator.SetFloat("armBlend", 1);
        animator.SetFloat("rightArmVertical", 0.38f);
        animator.SetFloat("rightArmHorizontal", 0.72f);
        animator.SetFloat("spine", 0.5f);
    }

    private static SceneObject MakeDriver()
    {
        SceneObject car = Vehicles.Car.Make(scale: 0.62f, turn: 90);
        Transform seat = car.Find("Seat")!.Transform;
        // Seat and steering get the same angle, so that the driver still faces the wheel when both
        // are turned towards the camera. It replaces whatever angle the model gave them.
        seat.LocalEulerAngles = car.Find("Steering")!.Transform.LocalEulerAngles = new Vector3(0, 52, 0);
        Doll.Add(People.Pip, seat.SceneObject);
        return car;
    }

    /// <summary>
    /// Takes the first animator found in the car, which has to be the driver's.
    /// </summary>
    private static void Drive(SceneObject car)
    {
        Animator driver = car.GetInChildren<Animator>()!;
        driver.SetBool("isSitting", true);
        driver.SetBool("isDriving", true);
    }

    /// <summary>
    /// Changes the face by shifting the texture through the head renderer's overrides and not
    /// through its material, which other heads may share. The renderer must sit on the part called
    /// Head itself.
    /// </summary>
    private static void Wear(SceneObject shown, FacialExpressionPresetSo face) =>
        shown.Find("Head")!.Get<MeshRenderer>()!.Overrides.SetVector("_Offset", new Vector4(face.OffsetLocation, 0, 0));

    /// <summary>
    /// Runs for 0.3 seconds, so that the figure has settled into its stance when it is taken.
    /// Callers add a Pose by means of with.
    /// </summary>
    private static Exhibit Show(Figure figure, float turn) => new(figure.Name, () => Doll.Make(figure), turn, Seconds: 0.3f) { IsOnTable = true };
}
