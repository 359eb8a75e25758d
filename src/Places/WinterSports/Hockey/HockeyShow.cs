using Bravonauts.Cameras;
using quillory.bulkavalorix.hockey;
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>As long as somebody plays, one looks down onto the ice.</summary>
public sealed class HockeyView : Component
{
    /// <summary>Until they have jumped off the ice. The next view then shows where they stand.</summary>
    private const float SecondsOfGoodbye = 1.6f;

    [Required] public SceneEvent? hockeyActive;
    [Required] public ICameraTarget? view;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly ICameraTargetDirector director = null!;

    protected override void OnStart() => sceneEventsController.WhenStarted(hockeyActive).Select(static _ => Observable.Return(true))
        .Merge(sceneEventsController.WhenEnded(hockeyActive).Select(static _ => After.Seconds(SecondsOfGoodbye).Select(static _ => false)))
        .Switch()
        .DistinctUntilChanged().Subscribe(Show).AddTo(this);

    private void Show(bool isOn)
    {
        if (isOn)
        {
            director.AddNewCameraTarget(view!);
        }
        else
        {
            director.RemoveCameraTarget(view!);
        }
    }
}

/// <summary>A narrow window sees the ice from so far off that it would lie in the haze, so the haze steps back as well.</summary>
public sealed class HazeBehindIce : Component
{
    /// <summary>From the camera to the ice.</summary>
    private const float UsualDistance = 20;
    private const float Farthest = 45;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private SceneLook look = null!;
    private Vector2 usual;

    protected override void OnStart()
    {
        look = SceneObject.Scene!.FindAll<SceneLook>().Single();
        usual = look.fogRange;
    }

    protected override void OnLateUpdate()
    {
        float distance = ((Transform.Position - mainCamera.Transform.Position) with { X = 0 }).Length();
        look.fogRange = usual + new Vector2(Math.Clamp(distance, UsualDistance, Farthest) - UsualDistance);
    }
}

/// <summary>Joy begins behind the goal.</summary>
public sealed class CrowdCheersGoals : Component
{
    [Required] public SceneEvent? onGoalSceneEvent;
    [Required] public Spectators? people;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    protected override void OnStart() => sceneEventsController.When(onGoalSceneEvent).Subscribe(_ => people!.Cheer(people.Transform.Position)).AddTo(this);
}

/// <summary>Wobbles now and then as long as nobody plays with it.</summary>
public sealed class WobblesToInvite : Component
{
    private const float SecondsOfQuiet = 5;

    protected override void OnStart()
    {
        // The look of a puck belongs to one that glides.
        Observable<bool> isLeftAlone = Transform.Parent?.SceneObject.Get<IcePhysicsBody>()?.Idle ?? Observable.Return(true);
        isLeftAlone.While(static () => Every.Seconds(SecondsOfQuiet))
            .Where(_ => SceneObject.ActiveInHierarchy).Subscribe(_ => Wobble()).AddTo(this);
    }

    /// <summary>Where it is: a finger may send it off in the middle of it.</summary>
    private void Wobble()
    {
        Transform.PunchScale(new Vector3(-0.12f, 0.5f, -0.12f), 0.7f, vibrato: 6);
        Transform.PunchRotation(new Vector3(0, 0, 12), 0.7f, vibrato: 6);
    }
}
