/*
 * Supplies the default camera target with places from two merged sources: the own anchor of the
 * last actor in the latest activity list that is not empty, and the dragged brick. Install binds
 * the merged stream; OnStart fills in the actor half.
 */
using System.Numerics;
using Bravonauts.BrickBuilding;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Cameras;

/// <summary>Lets the older camera follow whoever was used last, and the brick that a finger holds.</summary>
public sealed class BuildAndPlayCameraTargetStream : Component, IInstaller
{
    [Required] public BuildYourOwnController? buildYourOwnController;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    /// <summary>
    /// Keeps the latest inner stream for whoever subscribes after OnStart. Before that, only brick
    /// drags come through.
    /// </summary>
    private readonly ReplaySubject<Observable<Vector3>> targetsStream = new(1);

    public void Install(Container container) =>
        container.Bind(targetsStream.Switch().Merge(buildYourOwnController!.BrickDragPositionStream),
            InGameCameraController.CameraTargetStream.Default);

    protected override void OnStart() => targetsStream.OnNext(activityTracker.ActorActivityStream
        .Where(static active => active.Count > 0)
        .Select(static active => active[^1].Actor)
        .DistinctUntilChanged()
        .Select(static actor => actor.GetActorComponent<IAnchoringComponent>()?.GetPostionStream(AnchoringComponent.OwnAnchor)
            .DistinctUntilChanged() ?? Observable.Empty<Vector3>())
        .Switch());
}
