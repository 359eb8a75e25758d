using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Brings somebody, such as a photographer, back into the picture some time after the camera has moved on without him. Whoever else is lost
/// out there comes back by <see cref="quillory.bulkavalorix.castingSystem.BackToScreenActivity"/>.
/// </summary>
public sealed class PhotograperActivity : Activity
{
    private const float DistanceThatCounts = 2;
    private const float SecondsBetweenLooks = 0.1f;
    private const float Patience = 5;
    private const float SecondsToStay = 2;
    private const float RadiusOfGoal = 0.1f;

    /// <summary>How far inside he stops, as a share of the picture's width.</summary>
    private const float Inside = 0.2f;

    [Required] public MonoActor? photographer;

    /// <summary>He never gives it away: fingers go through it to him.</summary>
    public MonoActor? cameraActor;
    public BehaviourDescriptor goTo = Can.GoTo;
    public SimpleBehavioursActivactor simpleBehaviours = new();

    /// <summary>He stays away while one of these lasts.</summary>
    public List<SceneEvent> blockingEvents = [];

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject("dragZPlane")]
    private readonly IDragZPlaneProvider zPlane = null!;

    /// <summary>He can be given something on his way.</summary>
    protected override bool MayTakeUp(IActor actor, IHoldActorBehaviour? holdBehaviour) =>
        persistentBehavioursHelper.IsPersistentBehaviourAcceptable(holdBehaviour);

    protected override void OnStart()
    {
        if (cameraActor?.GetActorComponent<ITouchInputComponent>() is { } touch)
        {
            touch.Pause(true);
            touch.ForwardClicks = true;
        }

        CameraDistanceTraveled(DistanceThatCounts)
            .Where(_ => !IsBlockedByEvents())
            .Select(_ => After.Seconds(Patience))
            .Switch()
            .Subscribe(_ => ComeAlong())
            .AddTo(this);
    }

    private bool IsBlockedByEvents() => blockingEvents.Exists(sceneEventsController.IsOn);

    /// <summary>Each time that it has moved this far to one side. To and fro doesn't count.</summary>
    private Observable<Unit> CameraDistanceTraveled(float triggerDistance)
    {
        float start = mainCamera.Transform.Position.X;
        return Every.Seconds(SecondsBetweenLooks).Where(_ =>
        {
            float now = mainCamera.Transform.Position.X;
            bool isFar = MathF.Abs(now - start) >= triggerDistance;
            start = isFar ? now : start;
            return isFar;
        });
    }

    private void ComeAlong()
    {
        Vector3 seen = mainCamera.WorldToViewport(photographer!.Place());
        if (seen.X is >= 0 and <= 1 || Borrow(photographer!) is not { } stay)
        {
            return;
        }

        stay.Activate(simpleBehaviours);
        Vector3 goal = mainCamera.ViewportToWorld(seen with { X = seen.X < 0 ? Inside : 1 - Inside }) with { Z = zPlane.GetZPlane(photographer!.Place()) };
        stay.FreeAfter(goTo.GoTo(photographer!, goal, RadiusOfGoal).SelectMany(_ => After.Seconds(SecondsToStay)));
    }
}
