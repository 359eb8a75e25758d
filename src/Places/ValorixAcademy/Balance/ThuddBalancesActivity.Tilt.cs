using Bravonauts.BrickBuilding;
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>How the plinth follows the weight on it, and what becomes of the bricks when it tilts too far. All angles are in degrees.</summary>
public sealed partial class ThuddBalancesActivity
{
    private const float SecondsOfNudge = 0.4f;
    private const float SecondsOfFalling = 1;

    /// <summary>Per unit of weight and of distance from the middle.</summary>
    public float tiltFactor = 5;

    /// <summary>Beyond it, bricks fall.</summary>
    public float criticalRotationAngle = 15;

    /// <summary>Beyond it, Thudd gets into trouble.</summary>
    public float nearCriticalRotationAngle = 10;

    /// <summary>Seconds of each turn.</summary>
    public float rotationSpeed = 1;
    public Ease rotationEase = Ease.OutElastic;

    /// <summary>Carries the plinth and all that is built on it. Its own parent is not turned.</summary>
    [Required] public Transform? rotationParent;

    /// <summary>From where distances count.</summary>
    [Required] public Transform? referencePoint;
    public string rotationSoundGroup = "sfx_Zbv_va_thuddbalance_plinth_squeak";
    public string bricksFallingSoundGroup = "sfx_Zbv_va_thuddbalance_bricks_collapse";

    private readonly ObservableList<BuildYourOwnBrick> peggedObjects = new();
    private readonly Subject<Unit> bricksFalling = new();
    private readonly ObservableValue<bool> criticalRotationBricksFalling = new();

    private Tween? rotation;
    private bool isBeyond;

    /// <summary>For a second after all came down.</summary>
    public ReadOnlyObservableValue<bool> CriticalRotationBricksFalling => criticalRotationBricksFalling;

    private float Angle => Normalized(rotationParent!.LocalEulerAngles.Z);

    private static float Normalized(float angle) => MathF.IEEERemainder(angle, 360);

    protected override void OnPhysicsStep()
    {
        bool wasBeyond = isBeyond;
        isBeyond = MathF.Abs(Angle) > criticalRotationAngle;
        if (isBeyond && !wasBeyond)
        {
            HandleFallingBricks(complete: false);
        }
    }

    private void WatchBricks()
    {
        // A new brick counts as clicked in until it is let go.
        const float secondsUntilDropped = 0.2f;
        byoController!.spawnedBricks.Each.Delay(secondsUntilDropped).Where(static brick => brick.Exists()).Subscribe(brick =>
        {
            brick.IsPeggedAndNotDragging.Subscribe(isPegged => Count(brick, isPegged)).AddTo(brick);
            brick.SceneObject.WhenDestroyed.Subscribe(_ => peggedObjects.Remove(brick)).AddTo(this);
        }).AddTo(this);
        byoController.gridChanged.Where(static change => change is { State: BYO_BrickDragState.End, Brick.CurrentlyPegging: false })
            .Subscribe(change =>
            {
                TakeApart(change.Brick!);
                BringForward(change.Brick!);
            }).AddTo(this);
        bricksFalling.Subscribe(_ => criticalRotationBricksFalling.Value = true).AddTo(this);
        bricksFalling.Debounce(SecondsOfFalling).Subscribe(_ => criticalRotationBricksFalling.Value = false).AddTo(this);
    }

    private void Count(BuildYourOwnBrick brick, bool isPegged)
    {
        if (!isPegged)
        {
            peggedObjects.Remove(brick);
        }
        else if (!peggedObjects.Contains(brick))
        {
            peggedObjects.Add(brick);
        }
    }

    /// <summary>From now on the plinth follows each change.</summary>
    private void KeepBalance() => peggedObjects.ObservedCount.Skip(1).BatchByFrame().Subscribe(_ => UpdateBalance()).AddTo(this);

    private void UpdateBalance()
    {
        float current = Angle;
        float next = -tiltFactor * LeverArm(current);
        TurnTo(next);
        audioService.PlaySoundGroup(rotationSoundGroup, Vector3.Zero);
        ReactToRotation(current, Normalized(next));
    }

    /// <summary>As it would be on a level plinth: weight times distance from the middle, positive to the right.</summary>
    private float LeverArm(float angle)
    {
        Vector3 sum = Vector3.Zero;
        foreach (BuildYourOwnBrick brick in peggedObjects)
        {
            sum += (brick.CentralPosition - referencePoint!.Position) * brick.Weight;
        }

        float length = sum.Length();
        return length == 0 ? 0 : length * MathF.Cos(MathF.Acos(sum.X / length) - float.DegreesToRadians(angle));
    }

    private void TurnTo(float angle)
    {
        rotation?.Kill();
        rotation = rotationParent!.RotateTo(new Vector3(0, 0, angle), rotationSpeed).Ease(rotationEase);
    }

    /// <summary>A nudge and back. Whoever turns the plinth meanwhile ends it.</summary>
    private Tween Wobble(float angle, float backTo, Ease? easeBack = null)
    {
        rotation?.Kill();
        return rotation = new TweenSequence()
            .Append(rotationParent!.RotateTo(new Vector3(0, 0, angle), SecondsOfNudge).Ease(Ease.OutBack))
            .Append(rotationParent!.RotateTo(new Vector3(0, 0, backTo), rotationSpeed).Ease(easeBack ?? rotationEase));
    }

    /// <summary>To the left, unless that would throw the child's bricks off.</summary>
    private void SignalWobble()
    {
        const float left = 5;
        const float right = -4;

        // Either way it swings a little farther before it ends. On the brink it comes back without that.
        const float swing = 0.1f;
        const float swingBack = 0.4f;
        float angle = Angle;
        float nudge = angle + left * (1 + swing) < criticalRotationAngle ? left : right;
        bool isOnBrink = MathF.Abs(angle) + MathF.Abs(nudge) * swingBack > criticalRotationAngle;
        Wobble(angle + nudge, backTo: angle, isOnBrink ? Ease.OutQuad : null);
    }

    /// <param name="complete">The round is over: nobody is frightened.</param>
    private void HandleFallingBricks(bool complete)
    {
        audioService.PlaySoundGroup(bricksFallingSoundGroup, Vector3.Zero);
        if (!complete)
        {
            Say(uhOhSoundId);
            cameraShaker.ShakeCamera(0.6f, 1, fadeOut: true, Ease.OutQuad);
        }

        bricksFalling.OnNext(Unit.Default);
        for (int i = peggedObjects.Count - 1; i >= 0; i--)
        {
            Drop(peggedObjects[i]);
        }
    }

    private void Drop(BuildYourOwnBrick brick)
    {
        peggedObjects.Remove(brick);
        brick.UnpegActor();
        byoController!.TakeOff(brick);
    }

    /// <summary>What was pulled off together would lie about as one crooked lump, of which nobody gets a single brick.</summary>
    private void TakeApart(BuildYourOwnBrick brick)
    {
        foreach (BuildYourOwnBrick above in brick.ChildrenBricks.ToArray())
        {
            TakeApart(above);
            Drop(above);
        }
    }

    /// <summary>
    /// To where loose bricks lie: before the plinth, over the belt. It falls meanwhile, so it is moved together with the physics:
    /// in between, it isn't quite where it is seen.
    /// </summary>
    private static void BringForward(BuildYourOwnBrick brick)
    {
        const float forward = 2;
        const float seconds = 0.6f;
        const float step = forward / seconds * Clock.PhysicsSeconds;
        const float goal = TargetDepth - forward;
        Every.PhysicsStep
            .TakeWhile(_ => brick is { CurrentlyHeld: false, CurrentlyPegging: false } && brick.Transform.Position.Z > goal)
            .Subscribe(_ => brick.Transform.Position = brick.Transform.Position with { Z = MathF.Max(goal, brick.Transform.Position.Z - step) })
            .AddTo(brick);
    }
}
