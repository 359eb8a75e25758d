/*
 * Moves the teapot and lets it pour, either under a finger or by itself. Each drag update tests
 * whether the finger is over the cup, then guides the pot into a pouring pose or lets it follow
 * the finger; a tap starts a coroutine that flies it there. Both ways use Fill, which raises the
 * cup's level, and ShowPouring, which keeps animation, cup and stream in step. A drag or a newer
 * tap raises autoFillCupCoroutineID, which ends an older coroutine. A pot let go away from a peg
 * hops back to the table.
 */
using System.Collections;
using quillory.prototyping_V2;
using Bezier = quillory.Bezier;
using Utils = quillory.prototyping_V2.Utils;

namespace Bravonauts.Places.WinterFun;

/// <summary>Pours as soon as a finger holds it over the cup, and by itself when it is tapped. It lives on the table.</summary>
internal sealed class TeaPot : Component
{
    private const int StreamQuality = 10;

    /// <summary>Of the cup, in a second.</summary>
    private const float FillSpeed = 0.667f;

    /// <summary>How high over the cup a finger still pours, as a share of the screen's height.</summary>
    private const float HighestPour = 0.33f;
    /// <summary>
    /// In degrees from upright; over a cup that leans further, nothing is poured.
    /// </summary>
    private const float MostTilt = 15;
    /// <summary>
    /// Degrees the pot swings round the cup when the finger reaches the side limit.
    /// </summary>
    private const float PourAngle = 60;
    private const float UsualSmoothTime = 0.15f;
    private const float SecondsOfLastDrops = 0.5f;

    /// <summary>From the foot of the cup to its brim.</summary>
    private const float BrimHeight = 0.4f;

    /// <summary>While it fills the cup by itself.</summary>
    private static readonly Vector3 OverCup = new(0.8f, 1.05f, 0.3f);

    [Required] public Transform? tipRef;
    [Required] public TeaCup? teaCup;
    [Required] public LineRenderer? pouringLineRenderer;
    [Required] public SnapPeg? tableSnapPeg;
    [Required] public ParticleSystem? steamParticles;

    /// <summary>To each side of the cup, as a share of the screen's height.</summary>
    public float horizontalcreenPourTreshold = 0.2f;

    [Inject("main")]
    private readonly Camera mainCam = null!;

    private readonly Bezier pouringBezier = new();
    private Animator animator = null!;
    private Vector3 smoothPos;
    private Quaternion smoothRotation;
    private Vector3 posChangeVelocity;
    private float rotChangeVelocity;
    private float smoothTime = UsualSmoothTime;
    private int autoFillCupCoroutineID;
    private bool isPouring;

    public InputHandler InputHandler { get; private set; } = null!;

    public ConnectivityAgent ConnectivityAgent { get; private set; } = null!;

    private TeaCup Cup => teaCup!;

    private bool IsLoose => !InputHandler.IsDragged && !ConnectivityAgent.AttachedPeg.Exists();

    public void JumpOnPeg(SnapPeg targetPeg, float jumpHeightMultiplier) => StartRoutine(ConnectivityAgent.HopOnPeg(targetPeg, jumpHeightMultiplier));

    /// <summary>
    /// The raised number ends a running self-fill. Smoothing then starts from where the pot is now,
    /// without speed left over from an earlier movement.
    /// </summary>
    public void HandleDragBegin(PointerData eventData)
    {
        autoFillCupCoroutineID++;
        smoothPos = Transform.Position;
        smoothRotation = Transform.Rotation;
        posChangeVelocity = Vector3.Zero;
        rotChangeVelocity = 0;
    }

    public void HandleTap(PointerData eventData) => StartRoutine(AutoFillCupCoroutine());

    public void HandleDragTransformUpdate(Vector3 dragPos, Quaternion dragRotation, PointerData eventData)
    {
        // Read before Fill, so the update that fills the cup still shows pouring and the next one
        // ends it.
        bool wasFull = Cup.IsFull;
        bool isAbove = TestIfDragAboveTeacup(eventData.Position);
        if (isAbove)
        {
            (Vector3 goal, Quaternion turn) = wasFull ? (dragPos, dragRotation) : EavluatePouringPositionAndRotation(eventData.Position);
            if (!wasFull)
            {
                smoothTime = UsualSmoothTime;
                Fill();
            }

            // Over a full cup the goal is the finger itself, so the pot glides back to it instead
            // of jumping.
            smoothPos = SmoothDamp.Vector(smoothPos, goal, ref posChangeVelocity, smoothTime);
            smoothRotation = Utils.SmoothDampRotation(smoothRotation, turn, ref rotChangeVelocity, smoothTime);
        }
        else
        {
            // Away from the cup the pot sticks to the finger. Keeping the smoothed values equal to
            // it lets the next approach start without a jerk.
            smoothPos = dragPos;
            smoothRotation = dragRotation;
            posChangeVelocity = Vector3.Zero;
            rotChangeVelocity = 0;
        }

        Transform.SetPositionAndRotation(smoothPos, smoothRotation);
        // Comes after the move, so the stream is drawn from the spout's new place.
        ShowPouring(isAbove && !wasFull);
    }

    public void HandleDragEnd(PointerData eventData)
    {
        ShowPouring(false);
        if (ConnectivityAgent.AttachedPeg.Exists())
        {
            animator.SetTrigger("Punch");
        }
        else
        {
            JumpOnPeg(tableSnapPeg!, 0.6f);
        }
    }

    public void HandleAttachedToPeg(SnapPeg peg)
    {
        ShowPouring(false);
        // A pot that snaps on during a drag gets its punch from HandleDragEnd instead.
        if (!InputHandler.IsDragged)
        {
            animator.SetTrigger("Punch");
        }

        steamParticles!.emits = peg == tableSnapPeg;
    }

    public void HandleRemovedFromPeg(SnapPeg peg)
    {
        steamParticles!.emits = false;
        if (peg.IsHoldPeg)
        {
            StartRoutine(Utils.DoNextFrame(() =>
            {
                if (IsLoose)
                {
                    JumpOnPeg(tableSnapPeg!, 1);
                }
            }));
        }
    }

    protected override void OnWake()
    {
        (InputHandler, ConnectivityAgent, animator) = (Get<InputHandler>()!, Get<ConnectivityAgent>()!, Get<Animator>()!);
        InputHandler.onDragBegin.Listen(HandleDragBegin);
        InputHandler.onPointerClick.Listen(HandleTap);
        InputHandler.onDragUpdate.Listen(it => HandleDragTransformUpdate(it.Position, it.Rotation, it.Pointer));
        InputHandler.onDragEnd.Listen(HandleDragEnd);
        ConnectivityAgent.onAttachedToPeg.Listen(HandleAttachedToPeg);
        ConnectivityAgent.onRemovedFromPeg.Listen(HandleRemovedFromPeg);
    }

    protected override void OnStart()
    {
        pouringLineRenderer!.PointCount = StreamQuality + 1;
        pouringLineRenderer.Enabled = false;
    }

    private void Fill()
    {
        bool wasFull = Cup.IsFull;
        Cup.FillMeter += Time.Delta * FillSpeed;
        // Comparing before and after reports a filling just once. From 0.99, a frame of 0.016
        // seconds adds about 0.0107 and ends slightly above 1, which IsFull accepts.
        if (!wasFull && Cup.IsFull)
        {
            SantasWorkshopActivityController.Instance?.HanldeTeaCupFilled();
            // Shortens the smoothing over 0.3 seconds, from 0.15 through 0.075 at half time to 0,
            // so the pot catches up with the finger gradually.
            StartRoutine(Utils.DoActionForDuration(0.3f, share => smoothTime = UsualSmoothTime * (1 - share)));
        }
    }

    /// <summary>The stream ends a little after the pot is upright.</summary>
    private void ShowPouring(bool b)
    {
        // True passes on each call, which also refreshes the cup; a repeated false does nothing.
        if (b || isPouring != b)
        {
            animator.SetBool("isPouring", b);
            Cup.ShowPouring(b);
        }

        if (isPouring && !b)
        {
            // Has to run before isPouring is overwritten below. The closing step reads the field
            // half a second later, so a pour that has resumed by then keeps its stream.
            StartRoutine(Utils.DoActionForDuration(SecondsOfLastDrops, _ => UpdatePouringBezier(), () => pouringLineRenderer!.Enabled = isPouring));
        }

        isPouring = b;
        if (b)
        {
            pouringLineRenderer!.Enabled = true;
            UpdatePouringBezier();
        }
    }

    private bool TestIfDragAboveTeacup(Vector2 finger)
    {
        Vector2 away = FromCup(finger);
        // On a screen 1000 high, a finger 100 beside and 200 above the cup gives (0.1, 0.2), which
        // pours; level with the cup or below it, Y is not above 0 and nothing flows.
        return Vectors.Angle(Vector3.UnitY, Cup.Transform.Up) <= MostTilt && away.Y is > 0 and < HighestPour
            && MathF.Abs(away.X) < horizontalcreenPourTreshold;
    }

    /// <summary>In heights of the screen.</summary>
    private Vector2 FromCup(Vector2 finger) => (finger - mainCam.WorldToScreen(Cup.Transform.Position).XY()) / Stage.Get<Screen>().Size.Y;

    private (Vector3 Position, Quaternion Rotation) EavluatePouringPositionAndRotation(Vector2 finger)
    {
        Vector3 cup = Cup.Transform.Position;
        // At 0.1 beside the cup, half the limit of 0.2, the angle is 30 degrees. The finger's
        // height plays no part: the pot stays 0.8 out and 1.05 up, and looks at the cup without
        // tipping, as Y is cleared.
        float angle = FromCup(finger).X / horizontalcreenPourTreshold * PourAngle;
        Vector3 beside = Vector3.Transform(Vector3.UnitZ, Rotations.About(Vector3.UnitY, angle));
        Vector3 place = cup + beside * OverCup.X + OverCup.Y * Vector3.UnitY;
        return (place, Rotations.Look((cup - place) with { Y = 0 }));
    }

    private void UpdatePouringBezier()
    {
        Vector3 tip = tipRef!.Position;
        // 0.6 of the brim's height is 0.24, so the stream ends inside the cup, even a leaning one.
        Vector3 end = Cup.Transform.Position + Cup.Transform.Up * BrimHeight * 0.6f;
        float distance = Vector3.Distance(tip, end);
        // The third point hangs above the end by half the distance, so the tea drops in from
        // straight above.
        pouringBezier.SetPoints(tip, tip + tipRef.Forward * 0.15f, end + Vector3.UnitY * (distance * 0.5f), end,
            StreamQuality, optimizeTangents: true);
        pouringLineRenderer!.SetPoints(pouringBezier.Points);
    }

    private IEnumerator AutoFillCupCoroutine()
    {
        int number = ++autoFillCupCoroutineID;
        (posChangeVelocity, rotChangeVelocity) = (Vector3.Zero, 0);
        // IsLoose is false on a peg, so without this the loop would not start.
        ConnectivityAgent.RemoveFromPeg();
        while (!Cup.IsFull && IsLoose && number == autoFillCupCoroutineID)
        {
            Vector3 cup = Cup.Transform.Position;
            Vector3 goal = cup + OverCup;
            Transform.SetPositionAndRotation(
                SmoothDamp.Vector(Transform.Position, goal, ref posChangeVelocity, 0.2f),
                Utils.SmoothDampRotation(Transform.Rotation, Rotations.Look((cup - goal) with { Y = 0 }), ref rotChangeVelocity, 0.2f));
            // Pouring begins within 0.25 of the goal, before the smoothing has settled.
            bool isThere = Vector3.Distance(Transform.Position, goal) < 0.25f;
            if (isThere)
            {
                Fill();
            }

            ShowPouring(isThere);
            yield return null;
        }

        // After a newer tap, a drag or a new peg, the pot is no longer this routine's to move. If
        // the cup was full from the start, the loop is skipped and the pot hops straight back.
        if (number == autoFillCupCoroutineID && IsLoose)
        {
            ShowPouring(false);
            JumpOnPeg(tableSnapPeg!, 0.5f);
        }
    }
}
