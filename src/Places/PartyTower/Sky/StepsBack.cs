using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>A view that goes along with a point, and steps back when that goes away from the child.</summary>
public sealed class StepsBack : Component, ICameraTarget
{
    [Required] public Transform? eye;
    public Vector3 nearest;
    public int priority = 10;

    public Observable<Quaternion> TargetRotationStream => Observable.Return(Quaternion.Identity);

    public Observable<Vector3> TargetPositionStream =>
        field ??= Every.LateFrame.Select(_ => nearest + eye!.Position * new Vector3(1, 1, -1)).DistinctUntilChanged();

    public int Priority => priority;
}
