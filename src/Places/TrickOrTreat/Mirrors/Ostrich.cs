/*
 * Provides the birds that hold up the mirrors, and the swing of the beam while a mirror turns.
 * Ostrich.AddTo builds two separate objects, a bird and a turning mirror, and returns the mirror,
 * since that is the puzzle piece. A touch on the bird is passed on to this piece. SwingsBeam sits
 * on the mirror and, for as long as the piece is changing, draws the reflected beam as far as the
 * wall. Its Toward gives the angles at which a mirror sends light from one point to another.
 */
using Bravonauts.Puzzles;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>Carries a mirror on its head, as high as it is needed. Wherever one touches it, it turns the mirror.</summary>
public sealed class Ostrich : Component
{
    /// <summary>From the middle of the mirror down to the head.</summary>
    private const float BelowMirror = 0.78f;
    private const float BodyHeight = 0.95f;
    private const float Behind = 0.55f;

    private static readonly Color Skin = Color.FromHex("FF9E7C");
    private static readonly Color[] Feathers =
        [Color.FromHex("C9546B"), Color.FromHex("6A4FA8"), Color.FromHex("E8935A"), Color.FromHex("2F7FA8"), Color.FromHex("B0468C")];

    /// <summary>Looks to its own right, as a mirror that stands at 0 degrees.</summary>
    private static readonly Model Mirror = new("Mirror", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;

        // Half turned to the child, who sees its face.
        make.Within(default, new Vector3(0, 48, 0), () =>
        {
            // The tilt of -90 degrees lays the disc's axis from up to right, so that the mirror
            // faces right at 0 degrees. The turn towards the child is in the model only and leaves
            // the carrying object's right as the true direction.
            make.Can(0.6f, 0.14f, new Vector3(-0.1f, 0, 0), Bright.Sun, new Vector3(0, 0, -90), round: 0.05f);
            make.Finish = Finish.Glowing;
            make.Can(0.49f, 0.04f, new Vector3(0.03f, 0, 0), Color.FromHex("D8F6FF"), new Vector3(0, 0, -90), round: 0.015f,
                low: Color.FromHex("9FDCF2"));
            make.Ball(new Vector3(0.015f, 0.2f, 0.05f), new Vector3(0.075f, 0.1f, -0.24f), Color.White, new Vector3(24, 0, 0));
            make.Finish = Finish.Shiny;
        });
    });

    [Required] public LaserReflectionPuzzlePiece? mirror;
    [Required] public Transform? head;

    /// <param name="number">Each one in the room has feathers of its own.</param>
    /// <returns>The mirror's object, which turns.</returns>
    public static SceneObject AddTo(SceneObject way, Vector2 mirrorAt, int number, Action<LaserReflectionPuzzlePiece> author)
    {
        // Leans towards the middle of the room.
        float lean = mirrorAt.X > 0 ? 0.5f : -0.5f;
        // The body stands half a unit nearer to the middle than the mirror, and the neck leans
        // back out by the same amount. For a mirror at (3, 4) the body is at x 2.5 and the head at
        // x 3 and height 3.22, right below the mirror. The sixth bird gets the first colour again.
        SceneObject bird = Body(mirrorAt.Y - BelowMirror, lean, Feathers[number % Feathers.Length])
            .Make(way.Transform, new Vector3(mirrorAt.X - lean, 0, Beam.Depth + Behind));
        SceneObject turning = new("Turning mirror", way.Transform, new Vector3(mirrorAt, Beam.Depth + 0.12f));
        SceneObject look = Mirror.Make(turning.Transform);
        turning.AddTouchBox(default, new Vector3(1.3f, 1.3f, 0.6f));
        turning.Add<AnswersTouch>(it => it.soundGroup = "sfx_tot_ostrich");
        // The author runs after the piece knows its own transforms and inside the same setup, so
        // the piece gets its beams and mappings before anything else uses it.
        LaserReflectionPuzzlePiece piece = turning.Add<LaserReflectionPuzzlePiece>(it =>
        {
            (it.pieceTransform, it.thisTarget) = (look.Transform, turning.Transform);
            author(it);
        });
        bird.AddTouchBox(new Vector3(0, BodyHeight * 0.8f, 0), new Vector3(1.1f, 1.5f, 0.9f));
        bird.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_tot_ostrich", new Vector3(0.05f, -0.05f, 0.05f)));
        // Head and Eyes are names of parts in Body. Renaming them there breaks these lookups.
        bird.Add<Ostrich>(it => (it.mirror, it.head) = (piece, bird.Find("Head")!.Transform));
        bird.Add<BlinksNowAndThen>(it => it.eyes = bird.Find("Eyes")!.Transform);
        return turning;
    }

    protected override void OnStart() =>
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => mirror!.TriggerChange()).AddTo(this);

    /// <summary>Sways a little, and cocks its head while the mirror turns.</summary>
    protected override void OnUpdate()
    {
        // The x position shifts the sway, so that birds in different places don't nod together.
        float cocked = mirror!.PieceState.Value == PuzzlePieceState.Changing ? 24 : 5 * MathF.Sin(Time.Now * 1.3f + Transform.Position.X);
        // Eases towards the angle instead of jumping, as the target leaps between 24 and the small
        // sway when the state changes. The cap at 1 keeps a slow frame from overshooting.
        head!.LocalRotation = Quaternion.Slerp(head.LocalRotation, Rotations.FromEuler(0, 0, cocked), MathF.Min(1, Time.Delta * 12));
    }

    /// <summary>
    /// Makes a model for one bird, because the neck depends on the height of its mirror. Legs and
    /// body keep their size, so a higher mirror only gives a longer neck. The sign of the lean puts
    /// the tail on the side away from the head.
    /// </summary>
    private static Model Body(float head, float lean, Color feathers) => new("Ostrich", make =>
    {
        Color light = Color.Lerp(feathers, Bright.White, 0.25f);
        make.Finish = Finish.Shiny;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Tube([new(side * 0.17f, 0.62f, 0), new(side * 0.2f, 0.36f, -0.07f), new(side * 0.18f, 0.06f, 0)], 0.055f, Skin);
            make.Ball(new Vector3(0.11f, 0.05f, 0.17f), new Vector3(side * 0.18f, 0.05f, -0.07f), Skin);
        }

        make.Finish = Finish.Dull;
        make.Ball(new Vector3(0.5f, 0.42f, 0.42f), new Vector3(0, BodyHeight, 0), feathers, low: Color.Lerp(feathers, TreatLook.Midnight, 0.3f));
        for (int i = 0; i < 3; i++)
        {
            // Tail feathers fan out by 5, 29 and 53 degrees, each 0.15 higher than the last.
            make.Ball(new Vector3(0.3f, 0.1f, 0.16f), new Vector3(-MathF.Sign(lean) * 0.55f, BodyHeight + 0.02f + i * 0.15f, 0.05f),
                Bright.White, new Vector3(0, 0, -MathF.Sign(lean) * (5 + i * 24)));
            make.Ball(new Vector3(0.27f, 0.13f, 0.1f),
                new Vector3(-MathF.Sign(lean) * (0.12f + i * 0.06f), BodyHeight + 0.1f - i * 0.13f, -0.36f + i * 0.03f), light,
                new Vector3(0, 0, MathF.Sign(lean) * 14));
        }

        make.Ball(new Vector3(0.25f, 0.12f, 0.25f), new Vector3(lean * 0.62f, BodyHeight + 0.27f, 0), Bright.White);
        make.Finish = Finish.Shiny;
        // The neck bends out to 1.45 times the lean and back to 0.75 before it meets the head,
        // which makes an S. The bends lie at 42 and 78 percent of the way up, so the curve keeps
        // its form at any height.
        make.Tube([new(lean * 0.6f, BodyHeight + 0.1f, 0), new(lean * 1.45f, float.Lerp(BodyHeight, head, 0.42f), 0),
            new(lean * 0.75f, float.Lerp(BodyHeight, head, 0.78f), 0), new(lean, head - 0.05f, 0)], 0.105f,
            Skin, endRadius: 0.08f, steps: 8);
        make.Part("Head", new Vector3(lean, head, 0), part =>
        {
            part.Ball(new Vector3(0.2f, 0.17f, 0.2f), default, Skin);
            part.Ball(new Vector3(0.15f, 0.055f, 0.16f), new Vector3(0, -0.07f, -0.22f), Bright.Sun);
            // The rod that holds the mirror belongs to the head and tilts with it. It ends 0.1
            // below the mirror's middle and comes forward, as the bird stands further back than
            // the mirror.
            part.Rod(new Vector3(0, 0.1f, 0), new Vector3(0, BelowMirror - 0.1f, -0.3f), 0.035f, Bright.Sun);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
            {
                part.Cutout([new(-0.12f, 0), new(0.12f, 0), new(0.07f, 0.07f), new(-0.07f, 0.07f)], 0.05f,
                    new Vector3(side * 0.13f, 0.2f, -0.14f), feathers, new Vector3(0, 0, side * -12), round: 0.015f);
            }

            part.Part("Eyes", new Vector3(0, 0.12f, -0.11f), both =>
            {
                foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                {
                    both.Ball(0.12f, new Vector3(side * 0.12f, 0, 0), Bright.White);
                    both.Ball(0.055f, new Vector3(side * 0.11f, 0.01f, -0.1f), Bright.Ink);
                }
            });
        });
    });
}

/// <summary>Lets the beam swing along while its mirror turns.</summary>
public sealed class SwingsBeam : Component
{
    /// <summary>The room, as the beam sees it.</summary>
    private static readonly Vector2 Least = new(-8.6f, 0);
    private static readonly Vector2 Most = new(8.6f, 6.7f);

    [Required] public LaserReflectionPuzzlePiece? mirror;

    /// <summary>Where the light comes from.</summary>
    public Vector2 from;

    private ILaser laser = null!;

    /// <summary>
    /// A mirror must face halfway between where light comes from and where it should go, so the two
    /// unit directions are added. With light from the left and a goal straight above, (-1, 0) + (0,
    /// 1) gives 135 degrees. With the goal below, -135 becomes 225. Neither point may be the
    /// mirror's own place, as that has no direction.
    /// </summary>
    public static float Toward(Vector2 from, Vector2 at, Vector2 to)
    {
        Vector2 half = Vector2.Normalize(from - at) + Vector2.Normalize(to - at);
        float angle = float.RadiansToDegrees(MathF.Atan2(half.Y, half.X));
        return angle < 0 ? angle + 360 : angle;
    }

    /// <summary>
    /// Reads the beam that leaves the mirror, so the piece must have its laserObject before this
    /// wakes.
    /// </summary>
    protected override void OnWake() => laser = mirror!.laserObject!.Get<ILaser>()!;

    protected override void OnUpdate()
    {
        // At rest the beam's points are left alone, so this doesn't overwrite what the puzzle has
        // set for a finished turn.
        if (mirror!.PieceState.Value != PuzzlePieceState.Changing)
        {
            return;
        }

        Vector2 at = Transform.Position.XY();
        // The mirror's right is the normal. Light going (1, 0) onto a mirror at 135 degrees comes
        // out as (0, 1), which agrees with the example at Toward.
        Vector2 way = Vector2.Reflect(Vector2.Normalize(at - from), Vector2.Normalize(Transform.Right.XY()));
        laser.SetPoints(Transform.Position, Transform.Position + new Vector3(way * Room(at, way), 0));
    }

    /// <summary>How far it is to the wall.</summary>
    private static float Room(Vector2 at, Vector2 way)
    {
        // The direction has length 1, so each quotient is a distance. From (3, 2) along (0.6, 0.8)
        // it is 9.33 to the side and 5.875 to the top, and the nearer one counts. A beam along one
        // axis never meets the walls of the other, hence infinity instead of a division by zero.
        float x = way.X == 0 ? float.PositiveInfinity : ((way.X > 0 ? Most.X : Least.X) - at.X) / way.X;
        float y = way.Y == 0 ? float.PositiveInfinity : ((way.Y > 0 ? Most.Y : Least.Y) - at.Y) / way.Y;
        return MathF.Min(x, y);
    }
}
