using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Rides;

/// <summary>
/// Turns a ferris wheel. A finger that drags on it takes it along, a tap gives it a push, and it comes to rest with a seat at
/// the bottom. Others can ask it to turn to an angle.
/// </summary>
public sealed class FerrisWheelSpinner : Component
{
    /// <summary>Degrees. What is nearer than this has arrived.</summary>
    private const float NearEnough = 1;

    /// <summary>Degrees in a frame. A finger that moves less leaves no momentum.</summary>
    private const float SlowDrag = 1;

    /// <summary>Shows all that the wheel can do, after the play-set's opening.</summary>
    private const float ShowAngle = 300;
    private const float SecondsBeforeShow = 2;

    /// <summary>What these two do is written with the sounds.</summary>
    private const string MusicBegins = "PlayFerrisWheel";
    private const string MusicEnds = "StopFerrisWheel";

    public AudioSource? mechanicalLoop;

    /// <summary>How loud the loop is at each pitch.</summary>
    public Curve mechanicalLoopVolumeCurve = Curve.Linear(0.5f, 0.5f, 1.5f, 1);
    [Required] public List<FerrisWheelSeat> seats = [];
    public float momentumAddedOnTap = 40;

    /// <summary>Degrees a second for each unit of momentum.</summary>
    public float acceleration = 1.6f;

    /// <summary>Momentum that is lost in a second.</summary>
    public float deceleration = 15;
    public float maxMomentum = 120;

    /// <summary>More momentum than this turns the wheel no faster, only longer.</summary>
    public float maxSpeed = 85;

    /// <summary>With less the wheel looks for a place to rest.</summary>
    public float minimumMomentumThreshold = 20;

    /// <summary>Degrees a second on the way to a certain angle.</summary>
    public float zeroMomentumAngleCorrectionSpeed = 50;

    /// <summary>Where it may come to rest. Without any, each seat may be the one at the bottom.</summary>
    public List<float> preferredZRotations = [];
    public SceneEvent? introFinishedSceneEvent;

    /// <summary>Lasts as long as a finger drags on the wheel.</summary>
    public SceneEvent? spinningFerrisWheelSceneEvent;

    private readonly ObservableValue<bool> isActive = new(true);
    private readonly ObservableValue<float> momentum = new();
    private readonly ObservableValue<bool> isTurning = new();
    private readonly ObservableValue<bool> hasMusic = new();
    private readonly Subject<Unit> interactedWith = new();

    [Inject("main")]
    private readonly Camera cam = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    private PointerData? finger;
    private Goal? goal;
    private float degreesByFinger;
    private bool isAtRest = true;

    /// <summary>The child knows already what the wheel can do, or that it can't be turned now.</summary>
    private bool isKnown;

    /// <summary>Whether the child can turn it.</summary>
    public ReadOnlyObservableValue<bool> IsActive => isActive;

    /// <summary>Also while a finger holds it still.</summary>
    public ReadOnlyObservableValue<bool> IsTurning => isTurning;

    /// <summary>Its sign is the way it turns.</summary>
    public ReadOnlyObservableValue<float> Momentum => momentum;

    /// <summary>Each touch that the wheel answers.</summary>
    public Observable<Unit> InteractedWith => interactedWith;

    private float Angle => Transform.LocalEulerAngles.Z;

    public void SetWheelActive(bool makeActive) => isActive.Value = makeActive;

    /// <summary>Also when the child can't turn it. A later call takes the place of this one.</summary>
    /// <param name="rotateTo">Of the wheel against its parent, in degrees.</param>
    /// <param name="onRotationComplete">Runs so many seconds of real time after it got there.</param>
    public void RotateTo(Vector3 rotateTo, Action? onRotationComplete = null, float actionDelay = 0) =>
        goal = new Goal(rotateTo, onRotationComplete, actionDelay);

    /// <summary>Brings a seat to the bottom.</summary>
    public void RotateTo(FerrisWheelSeat seat, Action? onRotationComplete = null) =>
        RotateTo(Transform.LocalEulerAngles with { Z = seat.rotationAtBottomPosition }, onRotationComplete);

    /// <summary>At once.</summary>
    public void SetWheelRotation(Vector3 rotation)
    {
        Transform.LocalEulerAngles = rotation;
        foreach (FerrisWheelSeat seat in seats)
        {
            seat.Transform.LocalEulerAngles = new Vector3(0, 0, -rotation.Z);
        }
    }

    public void PlayUninteractableIndicators() => Log.Info("Ferris wheel is uninteractable");

    protected override void OnStart()
    {
        if (preferredZRotations.Count == 0)
        {
            preferredZRotations = [.. seats.Select(seat => seat.rotationAtBottomPosition)];
        }

        ITouchInputComponent wheel = Get<ITouchInputComponent>()!;
        Follow(wheel);
        wheel.OnPointerClick.Subscribe(_ => Touch(WheelTap)).AddTo(this);
        foreach (FerrisWheelSeat seat in seats)
        {
            Follow(seat.Touch);
            seat.Touch.OnPointerClick.Where(_ => !seat.seatClaimed).Subscribe(_ => Touch(() => RotateTo(seat))).AddTo(this);
        }

        isTurning.Skip(1).Subscribe(ToggleFerrisWheelMusic).AddTo(this);
        hasMusic.Skip(1).Subscribe(isOn => audioService.TriggerCustomEvent(isOn ? MusicBegins : MusicEnds, Transform)).AddTo(this);
        isActive.Where(isOn => !isOn).Subscribe(_ => Halt()).AddTo(this);
        sceneEventsController.When(introFinishedSceneEvent)
            .Select(_ => After.Seconds(SecondsBeforeShow)).Switch()
            .Where(_ => !isKnown)
            .Subscribe(_ => RotateTo(Transform.LocalEulerAngles with { Z = ShowAngle })).AddTo(this);
    }

    protected override void OnUpdate()
    {
        if (finger == null)
        {
            Turn();
        }

        isTurning.Value = finger != null || goal != null || !isAtRest;
        hasMusic.Value = isTurning.Value && isActive.Value;
        if (isTurning.Value)
        {
            mechanicalLoop?.Run(PitchOfLoop(), mechanicalLoopVolumeCurve);
        }

        degreesByFinger = 0;
    }

    protected override void OnDisable() => LetGo();

    private void Follow(ITouchInputComponent touch)
    {
        touch.OnDragBegin.Subscribe(pointer => Touch(() => Grasp(pointer))).AddTo(this);
        touch.OnDragUpdate.Where(pointer => pointer == finger).Subscribe(RotationInput).AddTo(this);
        touch.OnDragEnd.Where(pointer => pointer == finger).Subscribe(_ => LetGo()).AddTo(this);
    }

    private void Touch(Action answer)
    {
        isKnown = true;
        if (!isActive.Value)
        {
            PlayUninteractableIndicators();
            return;
        }

        answer();
        interactedWith.OnNext(Unit.Default);
    }

    /// <summary>The last finger that takes hold leads. Where the wheel was asked to turn, it turns once it is let go.</summary>
    private void Grasp(PointerData pointer)
    {
        LetGo();
        (finger, isAtRest) = (pointer, false);
        if (spinningFerrisWheelSceneEvent != null)
        {
            sceneEventsController.StartEvent(spinningFerrisWheelSceneEvent);
        }
    }

    private void LetGo()
    {
        if (finger != null && spinningFerrisWheelSceneEvent != null)
        {
            sceneEventsController.EndEvent(spinningFerrisWheelSceneEvent);
        }

        finger = null;
    }

    private void Halt()
    {
        LetGo();
        (momentum.Value, isAtRest) = (0, true);
    }

    /// <summary>By the angle that the finger sweeps around the middle, clockwise on the screen.</summary>
    private void RotationInput(PointerData pointer)
    {
        degreesByFinger = pointer.DegreesAround(Transform.Position, cam);
        RotateWheel(degreesByFinger);
        if (MathF.Abs(degreesByFinger) < SlowDrag)
        {
            momentum.Value = 0;
        }
        else
        {
            AddMomentum(degreesByFinger);
        }

        interactedWith.OnNext(Unit.Default);
    }

    private void WheelTap()
    {
        float push = MathF.Abs(momentum.Value) > momentumAddedOnTap / 2 ? momentumAddedOnTap / 2 : momentumAddedOnTap;
        AddMomentum(momentum.Value > 1 ? push : -push);
        isAtRest = false;
    }

    private void AddMomentum(float added) => momentum.Value = Math.Clamp(momentum.Value + added, -maxMomentum, maxMomentum);

    private void Turn()
    {
        if (goal is { } asked)
        {
            if (MoveToAngle(asked.Rotation))
            {
                goal = null;
                asked.RotationCompleteAction(this);
            }
        }
        else if (isAtRest)
        {
        }
        else if (MathF.Abs(momentum.Value) > minimumMomentumThreshold)
        {
            RotateWithMomentum();
        }
        else if (MoveToAngle(Transform.LocalEulerAngles with { Z = GetPreferredAngle() }))
        {
            (momentum.Value, isAtRest) = (0, true);
        }
    }

    private void RotateWithMomentum()
    {
        RotateWheel(acceleration * Math.Clamp(momentum.Value, -maxSpeed, maxSpeed) * Time.Delta);
        momentum.Value -= MathF.CopySign(MathF.Min(deceleration * Time.Delta, MathF.Abs(momentum.Value)), momentum.Value);
    }

    /// <summary>The next place to rest on its way; the nearest if it hardly moves.</summary>
    private float GetPreferredAngle()
    {
        float best = Angle;
        float shortest = float.MaxValue;
        foreach (float angle in preferredZRotations)
        {
            float way = Rotations.DeltaAngle(Angle, angle);
            if (MathF.Abs(momentum.Value) >= 1 && way * momentum.Value < 0 && MathF.Abs(way) > NearEnough)
            {
                way = 360 - MathF.Abs(way);
            }

            if (MathF.Abs(way) < shortest)
            {
                (best, shortest) = (angle, MathF.Abs(way));
            }
        }

        return best;
    }

    private bool MoveToAngle(Vector3 rotation)
    {
        float way = MathF.Abs(Rotations.DeltaAngle(Angle, rotation.Z));
        if (way < NearEnough)
        {
            return true;
        }

        float step = zeroMomentumAngleCorrectionSpeed * Time.Delta;
        Transform.LocalRotation = Rotations.TurnToward(Transform.LocalRotation, Rotations.FromEuler(rotation), step);
        foreach (FerrisWheelSeat seat in seats)
        {
            seat.Transform.LocalRotation = Rotations.TurnToward(seat.Transform.LocalRotation, Rotations.FromEuler(0, 0, -rotation.Z), step);
        }

        return false;
    }

    private void RotateWheel(float degrees)
    {
        Transform.LocalRotation *= Rotations.FromEuler(0, 0, degrees);
        foreach (FerrisWheelSeat seat in seats)
        {
            seat.Transform.LocalRotation *= Rotations.FromEuler(0, 0, -degrees);
        }
    }

    private float PitchOfLoop() => finger != null
        ? Math.Clamp(MathF.Abs(0.25f * degreesByFinger), 0.5f, 1) + 0.5f
        : Math.Clamp(MathF.Abs(0.01f * momentum.Value), 0.5f, 1);

    private void ToggleFerrisWheelMusic(bool shouldPlay)
    {
        if (shouldPlay)
        {
            mechanicalLoop?.Play();
        }
        else
        {
            mechanicalLoop?.Stop();
        }
    }

    private sealed record Goal(Vector3 Rotation, Action? Completed, float Delay)
    {
        public void RotationCompleteAction(Component wheel)
        {
            if (Delay > 0)
            {
                After.RealSeconds(Delay).Subscribe(_ => Completed?.Invoke()).AddTo(wheel);
            }
            else
            {
                Completed?.Invoke();
            }
        }
    }
}
