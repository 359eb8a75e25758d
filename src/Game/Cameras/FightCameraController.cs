using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Handling;
using R3;

namespace Bravonauts.Cameras;

/// <summary>The view of a fight between heroes and a villain, and the fence around it.</summary>
public interface IFightCameraController
{
    void Enable();

    void Disable();
}

/// <summary>
/// Takes the camera for a fight: from a fixed height and angle it keeps the middle between the fighters in the picture, as long as
/// they are near enough to each other. Meanwhile neither a finger nor their feet carry heroes out of the fight.
/// </summary>
public sealed class FightCameraController : Component, IFightCameraController, ICameraTarget, IInstaller
{
    public int priority = 10;

    /// <summary>How high, how far away and at which angle the camera stands, in its first group of settings.</summary>
    [Required] public CameraTarget? referenceSettings;
    [Required] public Transform? leftBoundary;
    [Required] public Transform? rightBoundary;

    /// <summary>Heroes stay in front of it.</summary>
    [Required] public Transform? forwardBoundary;

    /// <summary>In seconds: the way to the fight's view, and the way back to the fighters after they were too far apart.</summary>
    public float transitionDuration = 1;
    public float recenterTransition = 0.8f;

    /// <summary>At least two; the distance is that between the first two.</summary>
    public List<MonoActor> actors = [];
    public Trait? heroTrait = Traits.Hero;

    /// <summary>Sideways. Fighters who are farther apart than this don't move the camera.</summary>
    public float maxDistance = 6;

    /// <summary>Carries the scene's <see cref="IConstrainableDrag"/>.</summary>
    public SceneObject? constrainableDragActivity;

    private readonly Subject<Vector3> position = new();
    private readonly Subject<Quaternion> rotation = new();
    private readonly List<IActor> fenced = [];

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly ICameraTargetDirector director = null!;

    private bool isOn;
    private bool isRecenterDue;
    private float x;

    /// <summary>From 1 on the camera is there.</summary>
    private float opening;
    private Vector3 openingPlace;
    private Quaternion openingRotation;

    /// <summary>From 1 on the camera is above the fighters.</summary>
    private float recentering;
    private float recenteringFrom;

    public Observable<Vector3> TargetPositionStream => position;

    public Observable<Quaternion> TargetRotationStream => rotation;

    public int Priority => priority;

    private IConstrainableDrag? Drag => constrainableDragActivity?.Get<IConstrainableDrag>();

    private CameraTarget.CameraSettings View => referenceSettings!.SettingsGroups[0].CameraSettings;

    public void Install(Container container) => container.Bind<IFightCameraController>(this);

    public void Enable()
    {
        if (isOn)
        {
            return;
        }

        isOn = true;
        isRecenterDue = false;
        opening = 0;
        recentering = 1;
        (openingPlace, openingRotation) = (mainCamera.Transform.Position, mainCamera.Transform.Rotation);
        x = Inside(Middle());
        Fence();
        director.AddNewCameraTarget(this);
    }

    public void Disable()
    {
        if (!isOn)
        {
            return;
        }

        isOn = false;
        director.RemoveCameraTarget(this);
        Drag?.SetDragConstraints(null);
        foreach (IActor actor in fenced)
        {
            actor.GetActorComponent<IMovementComponent>()?.SetConstraints([]);
        }

        fenced.Clear();
    }

    protected override void OnUpdate()
    {
        if (!isOn)
        {
            return;
        }

        Follow();
        opening = MathF.Min(1, opening + Share(transitionDuration));
        float share = Ease.InSine.At(opening);
        position.OnNext(Vector3.Lerp(openingPlace, View.position with { X = x }, share));
        rotation.OnNext(Quaternion.Slerp(openingRotation, Rotations.FromEuler(View.rotation), share));
    }

    private void Fence()
    {
        MovementConstraint left = Limit(leftBoundary!, MovementConstraint.Direction.Left);
        MovementConstraint right = Limit(rightBoundary!, MovementConstraint.Direction.Right);
        Drag?.SetDragConstraints([left, right]);
        foreach (MonoActor actor in actors)
        {
            if (actor.Has(heroTrait))
            {
                actor.GetActorComponent<IMovementComponent>()
                    ?.SetConstraints([left, right, Limit(forwardBoundary!, MovementConstraint.Direction.Forward)]);
                fenced.Add(actor);
            }
        }

        static MovementConstraint Limit(Transform place, MovementConstraint.Direction side) => new() { direction = [side], value = place.Position };
    }

    private void Follow()
    {
        if (MathF.Abs(Place(actors[1]) - Place(actors[0])) > maxDistance)
        {
            isRecenterDue = true;
            return;
        }

        float middle = Middle();
        if (isRecenterDue)
        {
            (isRecenterDue, recentering, recenteringFrom) = (false, 0, x);
        }

        recentering = MathF.Min(1, recentering + Share(recenterTransition));
        x = float.Lerp(recenteringFrom, Inside(middle), recentering < 1 ? Ease.InSine.At(recentering) : 1);
    }

    private float Middle()
    {
        float sum = 0;
        foreach (MonoActor actor in actors)
        {
            sum += Place(actor);
        }

        return sum / actors.Count;
    }

    private float Inside(float middle) => Math.Clamp(middle, leftBoundary!.Position.X, rightBoundary!.Position.X);

    private float Share(float duration) => duration > 0 ? Time.Delta / duration : 1;

    private static float Place(MonoActor actor) => actor.GetActorComponent<IAnchoringComponent>()!.GetPosition("base").X;
}
