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

/// <summary>Joy begins behind the goal.</summary>
public sealed class CrowdCheersGoals : Component
{
    [Required] public SceneEvent? onGoalSceneEvent;
    [Required] public Spectators? people;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    protected override void OnStart() =>
        sceneEventsController.When(onGoalSceneEvent).Subscribe(_ => people!.Cheer(people.Transform.Position)).AddTo(this);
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
