using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Projectiles;

/// <summary>
/// A villain whom the child doesn't see is no fun: after a while he turns up where it is looking.
/// </summary>
public sealed class ComesBackIntoView : Component
{
    private const int SecondsOfPeace = 25;

    [Required] public TeleportToWaypoint? moves;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private int secondsUnseen;

    protected override void OnStart() => Every.Seconds(1).Subscribe(_ => Look()).AddTo(this);

    private void Look()
    {
        // Driven off, he waits below the ground.
        if (Transform.Position.Y < 0 || IsSeen(Transform))
        {
            secondsUnseen = 0;
            return;
        }

        secondsUnseen++;
        if (secondsUnseen >= SecondsOfPeace && moves!.waypoints.FindAll(IsSeen) is { Count: > 0 } places)
        {
            moves.TeleportTo(Rng.Pick(places));
        }
    }

    private bool IsSeen(Transform place) => quillory.Utils.CheckInsideScreen(mainCamera, place.Position);
}
