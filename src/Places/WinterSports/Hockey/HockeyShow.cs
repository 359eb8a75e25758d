using Bravonauts.Cameras;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>As long as somebody plays, one looks down onto the ice.</summary>
public sealed class HockeyView : Component
{
    [Required] public SceneEvent? hockeyActive;
    [Required] public ICameraTarget? view;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly ICameraTargetDirector director = null!;

    protected override void OnStart()
    {
        sceneEventsController.ActiveEventStarted.Where(begun => begun == hockeyActive).Subscribe(_ => director.AddNewCameraTarget(view!)).AddTo(this);
        sceneEventsController.ActiveEventEnded.Where(ended => ended == hockeyActive).Subscribe(_ => director.RemoveCameraTarget(view!)).AddTo(this);
    }
}

/// <summary>Joy begins behind the goal.</summary>
public sealed class CrowdCheersGoals : Component
{
    [Required] public SceneEvent? onGoalSceneEvent;
    [Required] public Spectators? people;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    protected override void OnStart() => sceneEventsController.OneShotEvents.Where(told => told == onGoalSceneEvent).Subscribe(_ => people!.Cheer(people.Transform.Position)).AddTo(this);
}

/// <summary>Hops now and then, so that somebody comes and plays with it.</summary>
public sealed class HopsToInvite : Component
{
    private const float SecondsBetween = 5;

    protected override void OnStart() => Every.Seconds(SecondsBetween).Where(_ => SceneObject.ActiveInHierarchy).Subscribe(_ => Transform.JumpTo(Transform.Position, 0.5f, 0.5f)).AddTo(this);
}
