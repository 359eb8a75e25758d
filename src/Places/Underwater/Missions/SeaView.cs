using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>
/// Shows what another view shows, but the farther away the eye is, the more it stays off sand, sky and the ends of the reef: there is
/// nothing to see behind them.
/// </summary>
internal sealed class SeaView(ICameraTarget view) : ICameraTarget
{
    public Observable<Quaternion> TargetRotationStream => view.TargetRotationStream;

    public Observable<Vector3> TargetPositionStream => field ??= view.TargetPositionStream.Select(UnderwaterScene.KeepInSea);

    public int Priority => view.Priority;
}
