/*
 * Builds a slide round an apple from a few curve functions and joins it into a chain of sections.
 * Upper, Lower and Ramp turn a share from 0 to 1 into a point, and both the chutes that are seen
 * and the paths that are slid along come from them. StartsToSlide passes whoever sits in the seat
 * to the MultiSlideActivity, which begins with the peel and its barrier; the branch behind it
 * reads the switch and leads on to Lower, or to Ramp and the flight. The two gates hold the state,
 * which taps, OpensByItself and SlideGateArm share.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.Seats;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>
/// A slide that winds down from an apple like its peel. A tap lifts or lowers the barrier at its top, and another throws the
/// switch half-way: on down the peel, or over the springboard and through the air onto a cushion.
/// </summary>
public static class PeelSlide
{
    private const float Radius = 1.3f;
    private const float Top = 3.7f;
    /// <summary>
    /// Where the peel forks. Upper(1), Lower(0) and Ramp(0) all come out at (-1.3, 2.2, 0), so
    /// whoever slides passes from one path to the next without a jump.
    /// </summary>
    private const float Middle = 2.2f;

    /// <summary>Units a second.</summary>
    private const float Speed = 6;

    private static readonly Vector3 Springboard = new(-3.1f, 1.75f, -0.9f);
    /// <summary>
    /// Both the target of the flight and the middle of the cushion in the model, so the two move
    /// together.
    /// </summary>
    private static readonly Vector3 Cushion = new(3.5f, 0, -1.7f);

    /// <param name="place">The middle of its ground.</param>
    /// <returns>The seat at the top.</returns>
    public static ComposablePeggedActivity AddTo(Scene scene, Standing place, RideColors colors)
    {
        SceneObject slide = Look(colors).AddTo(scene, place);
        // Comes to (-1.3, 3.75, 0.35), a little behind the head of the peel.
        SceneObject platform = new("Platform", slide.Transform, Upper(0) + new Vector3(0, 0.05f, 0.35f));
        _ = new SceneObject("Seat", platform.Transform);
        ComposablePeggedActivity seat = PlaySetHandling.AddSeats(platform, Traits.Sitting);
        // The seat hangs 3.75 above the ground, so this gives a point at height 0 to come to. It
        // relies on AddSeats having made at least one peg.
        seat.snapPegs[0].overrideApproachPos = new SceneObject("Way up", slide.Transform, new Vector3(-2.2f, 0, -1.6f)).Transform;
        seat.CallOnTap(slide);
        platform.OfferToBored();
        slide.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_knock", new Vector3(0.01f, -0.03f, 0.01f)));

        SlideGate barrier = AddGate(slide, "Barrier", Upper(0) + new Vector3(-0.62f, 0.1f, -0.5f), new Vector3(0, 0, 75), colors);
        // Only the barrier opens by itself. The switch keeps the way it was given, as either of
        // its ways leads down.
        barrier.SceneObject.Add<OpensByItself>(it => it.gate = barrier);
        SlideGate points = AddGate(slide, "Switch", Upper(1) + new Vector3(-0.1f, 0.2f, -0.75f), new Vector3(0, 0, 130), colors);
        // The sections are made from the last to the first, since each holds the object of the one
        // that follows it: flight, then branch, then peel.
        SceneObject flight = Section<StuntSlideSection>("Flight",
            it => it.targetPoint = new SceneObject("Cushion", slide.Transform, Cushion).Transform);
        SceneObject branch = Section<GatedBranchSlideSection>("Branch", it =>
        {
            (it.gate, it.openPath, it.closedPath) = (points, Path(Lower, 14), Path(Ramp, 5));
            // Only the ramp ends in the air and needs a section after it. The open path runs out
            // at (-2.5, 0.12, -2.4), just above the ground.
            it.closedPathNextSectionObject = flight;
        });
        SceneObject peel = Section<GateablePathSlideSection>("Peel", it =>
            (it.path, it.optionalSlideGate, it.nextSectionObject) = (Path(Upper, 14), barrier, branch));
        // The platform and this object are both children of the slide, so the local position of
        // the one fits the other. The box reaches 1 to each side and overlaps the touch box of the
        // barrier, hence the layer that rays ignore.
        SceneObject start = new("Start", slide.Transform, platform.Transform.LocalPosition) { Layer = Layers.IgnoreRays };
        BoxCollider area = start.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(2), true));
        MultiSlideActivity way = slide.Add<MultiSlideActivity>(it =>
        {
            // One entry is enough, because the peel itself leads on to the other sections.
            it.sectionAreas.Add(new() { area = area, slideSectionObject = peel });

            // Who is on its way can be caught by a finger at any time.
            it.cannotHaveAnyActivityTraits.Add(Traits.Meal);
        });
        platform.Add<StartsToSlide>(it => (it.seat, it.slide) = (seat, way));
        return seat;

        // Gives back the object and not the component, as the sections name each other by their
        // objects.
        SceneObject Section<T>(string name, Action<T> author) where T : Component, new()
        {
            SceneObject section = new(name, slide.Transform);
            section.Add(author);
            return section;
        }

        // The points become children of the slide, so the path stands wherever the slide is
        // placed. The even speed, the same for both ways, avoids a halt where one section hands
        // over to the next.
        FollowPathActorAction Path(Func<float, Vector3> line, int points) => new()
        {
            pathPoints = [.. Chutes.Way(line, points).Select(point => new SceneObject("Way", slide.Transform, point).Transform)],
            speed = Speed,
            ease = Ease.Linear,
            faceAlongPath = true,
        };
    }

    private static SlideGate AddGate(SceneObject slide, string name, Vector3 at, Vector3 turnWhenOpen, RideColors colors)
    {
        SceneObject arm = Arm(colors, name).Make(slide.Transform, at);
        // Made before the arm's other components, since the one that shows the gate and the tap
        // that toggles it both need it.
        SlideGate gate = arm.Add<SlideGate>();
        arm.Add<SlideGateArm>(it => (it.gate, it.turnWhenOpen) = (gate, turnWhenOpen));
        arm.AddTouchBox(new Vector3(0.4f, 0.2f, -0.1f), new Vector3(1.5f, 1, 0.2f));
        arm.Add<HeardWhenTouched>();
        arm.Add<OnTapEvent>(tap => tap.tapEvent.Call(gate, it => it.ToggleSlideGate()));
        return gate;
    }

    /// <summary>From the left, before the trunk and round behind it.</summary>
    private static Vector3 Upper(float share) => Winding(share, Top, Middle);

    /// <summary>Once more round, and out to the front.</summary>
    private static Vector3 Lower(float share)
    {
        // The first 0.78 of the share winds 0.93 of a turn, and the rest runs straight to the
        // front. At 0.78 both pieces give the same point, so there is no gap. A share of 0.39 is
        // 0.465 of a turn, and 0.89 is half-way along the straight piece.
        const float turn = 0.78f;
        return share < turn
            ? Winding(share / turn * 0.93f, Middle, 0.45f)
            : Vector3.Lerp(Winding(0.93f, Middle, 0.45f), new Vector3(-2.5f, 0.12f, -2.4f), (share - turn) / (1 - turn));
    }

    /// <summary>
    /// The sine is 0 at both ends, so the ramp still meets the fork and the springboard. In the
    /// middle it takes 0.35 off: 1.975 becomes 1.625, lower than the springboard at 1.75, so the
    /// last stretch leads upwards.
    /// </summary>
    private static Vector3 Ramp(float share) => Vector3.Lerp(Upper(1), Springboard, share) + new Vector3(0, -0.35f * MathF.Sin(share * MathF.PI), 0);

    /// <summary>
    /// One turn round the trunk, falling evenly. The quarter taken off makes it begin at the left:
    /// share 0 gives x = -1.3, 0.25 gives z = -1.3 in front, 0.5 gives x = 1.3, and 0.75 gives z =
    /// 1.3 behind.
    /// </summary>
    private static Vector3 Winding(float share, float from, float to)
    {
        (float sine, float cosine) = MathF.SinCos((share - 0.25f) * MathF.Tau);
        return new Vector3(sine * Radius, float.Lerp(from, to, share), -cosine * Radius);
    }

    private static Model Look(RideColors colors) => new("Peel slide", make =>
    {
        make.Chute(Upper, colors.Car(0), colors.Trim, pieces: 32);
        make.Chute(Lower, colors.Car(0), colors.Trim, pieces: 36);
        make.Chute(Ramp, colors.Car(1), colors.Trim, pieces: 8);
        make.Can(0.3f, Top + 0.3f, default, colors.Frame);
        make.Rod(Springboard with { Y = 0 }, Springboard, 0.08f, colors.Frame);
        // The floor below the seat and its post repeat the 0.35 by which AddTo sets the platform
        // back. Change them together.
        make.Can(0.62f, 0.1f, Upper(0) + new Vector3(0, -0.14f, 0.35f), colors.Frame);
        make.Rod(Upper(0) with { Y = 0, Z = 0.35f }, Upper(0) + new Vector3(0, -0.1f, 0.35f), 0.09f, colors.Frame);

        // The apple.
        make.Ball(new Vector3(0.78f, 0.7f, 0.78f), new Vector3(0, Top + 0.85f, 0), Bright.Cherry, low: Color.FromHex("F2603A"));
        make.Tube([new(0, Top + 1.45f, 0), new(0.04f, Top + 1.7f, 0), new(0.14f, Top + 1.85f, 0)], 0.05f, Bright.Chocolate);
        make.Ball(new Vector3(0.26f, 0.06f, 0.14f), new Vector3(0.36f, Top + 1.72f, 0), Bright.Leaf, new Vector3(0, 0, 20));
        make.Finish = Finish.Dull;
        make.Ball(new Vector3(1, 0.3f, 0.8f), Cushion + new Vector3(0, -0.08f, 0), colors.Car(1));
        // The 0.8 is the proportion of the cushion's own ball, 1 to 0.8, so the seam follows its
        // outline.
        make.Tube(Rings.Closed(24, static way => Cushion + new Vector3(way.X, -0.02f, way.Y * 0.8f)), 0.07f, colors.Trim, steps: 1);
        make.Obstacle(new Vector3(2.2f, 0.5f, 2), default);
    });

    /// <summary>Turns about its left end.</summary>
    private static Model Arm(RideColors colors, string name) => new(name, make =>
    {
        make.IsOffGround = true;
        make.Ball(0.13f, default, colors.Frame);
        // Five pieces of 0.21 reach to 1.05, where the ball closes the end. Even pieces are red,
        // so with an odd count the last one matches that ball.
        for (int i = 0; i < 5; i++)
        {
            make.Rod(new Vector3(i * 0.21f, 0, 0), new Vector3((i + 1) * 0.21f, 0, 0), 0.065f, i % 2 == 0 ? Bright.Cherry : Bright.White);
        }

        make.Ball(0.1f, new Vector3(1.08f, 0, 0), Bright.Cherry);
    });
}

/// <summary>Who has sat down at the top sets off by itself.</summary>
internal sealed class StartsToSlide : Component
{
    private const float SecondsToSitDown = 0.5f;

    [Required] public ComposablePeggedActivity? seat;
    [Required] public MultiSlideActivity? slide;

    /// <summary>
    /// Each actor gets a wait of its own. If the seat loses that same actor within the half second,
    /// its wait ends and nothing is offered; another actor leaving does not disturb it.
    /// </summary>
    protected override void OnStart() => seat!.Actors
        .SelectMany(actor => After.Seconds(SecondsToSitDown).Until(seat.LostActor.Where(lost => lost == actor)).Select(_ => actor))
        .Subscribe(actor => slide!.Offer(actor)).AddTo(this);
}

/// <summary>Nobody waits for long behind a barrier that the child has forgotten.</summary>
internal sealed class OpensByItself : Component
{
    private const float SecondsShut = 9;

    [Required] public SlideGate? gate;

    /// <summary>
    /// Switch drops the running wait whenever the gate changes. That matters because the gate is
    /// toggled and not set: a wait left over from before a tap would shut an open gate. Shut at 0,
    /// opened at 5 and shut again at 6, it opens at 15 and not at 9.
    /// </summary>
    protected override void OnStart() => gate!.IsOpen
        .Select(static isOpen => isOpen ? Observable.Empty<Unit>() : After.Seconds(SecondsShut)).Switch()
        .Subscribe(_ => gate.ToggleSlideGate()).AddTo(this);
}

/// <summary>Shows whether a gate is open.</summary>
internal sealed class SlideGateArm : Component
{
    private const float Seconds = 0.35f;

    [Required] public SlideGate? gate;
    public Vector3 turnWhenOpen;

    protected override void OnStart()
    {
        Transform.LocalEulerAngles = gate!.IsOpen.Value ? turnWhenOpen : Vector3.Zero;
        // The first value is the state there is already, which the line above has shown at once.
        // Without the Skip, the arm would click and swing as soon as it starts.
        gate.IsOpen.Skip(1).Subscribe(isOpen =>
        {
            Transform.PlaySound("sfx_Zbv_lightSwitch");
            Transform.RotateLocalTo(isOpen ? turnWhenOpen : Vector3.Zero, Seconds).Ease(Ease.OutBack);
        }).AddTo(this);
    }
}
