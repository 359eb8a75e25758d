/*
 * Puts the three heroes and the camera where they belong after the scene that was left. OnStart
 * looks for the strategy whose originScene equals the origin of the latest loading request, and
 * leaves all as it is when there is none. Otherwise Put borrows each hero and sets him on his
 * spot, and the camera jumps to the strategy's target.
 */
using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>Who comes back from a stall finds the heroes before its curtain, and the camera there too.</summary>
public sealed class FunfairSceneInitializer : BusyActivity
{
    private const float SecondsOfHold = 0.2f;

    [Required] public MonoActor? thudd;
    [Required] public MonoActor? kippolad;
    [Required] public MonoActor? zuvia;

    /// <summary>The first that fits is taken.</summary>
    public List<SceneStartStrategy> sceneStartStrategies = [];

    [Inject]
    private readonly IInGameCameraController cameraController = null!;

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnStart()
    {
        // A missing request compares as null, so it fits only a strategy whose originScene is null
        // too.
        if (sceneStartStrategies.Find(strategy =>
            strategy.originScene == sceneLoadingService.LatestSceneLoadingRequest?.OriginScene) is not { } start)
        {
            return;
        }

        Put(thudd!, start.thuddSpot!);
        Put(kippolad!, start.kippoladSpot!);
        Put(zuvia!, start.zuviaSpot!);
        actorActivityTracker.SignalAsActive(kippolad!);
        // Movement is paused before the jump and resumed 0.2 seconds later, the same span for
        // which Put keeps the heroes.
        cameraController.PauseCameraMovement();
        cameraController.TeleportToTarget(start.cameraSpot);
        After.Seconds(SecondsOfHold).Subscribe(_ => cameraController.ResumeCameraMovement()).AddTo(this);
    }

    private void Put(MonoActor hero, Transform spot)
    {
        // A hero who can't be borrowed is not moved; the other two are still placed.
        if (Borrow(hero, UrgencyLevel.High) is { } stay)
        {
            hero.GetActorComponent<IAnchoringComponent>()!.SetPosition(spot.Position, "base");
            stay.FreeAfter(After.Seconds(SecondsOfHold));
        }
    }
}

/// <summary>Where everybody stands after a certain scene.</summary>
[Authored]
public sealed class SceneStartStrategy
{
    public string? originScene;
    public Transform? kippoladSpot;
    public Transform? thuddSpot;
    public Transform? zuviaSpot;

    /// <summary>The number of the camera's anchor.</summary>
    public int cameraSpot;
}
