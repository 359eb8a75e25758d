using Bravonauts.Cameras;
using R3;

namespace Bravonauts.Places.Park;

/// <summary>
/// Puts the first thing onto a counter when the child comes by. The villain only knows of what the child has seen coming there, so whatever
/// lay there before could be taken without anything happening.
/// </summary>
internal sealed class ServesWhenSeen : Component
{
    [Required] public KAH_RecurringPropPoint? counter;
    [Required] public CameraTarget? stall;

    [Inject]
    private readonly IInGameCameraController cameraController = null!;

    protected override void OnStart() => cameraController.CurrentCameraTarget
        .Where(seen => seen == stall && counter!.snapPeg!.IsEmpty())
        .Take(1)
        .Subscribe(_ => counter!.SetupActor())
        .AddTo(this);
}
