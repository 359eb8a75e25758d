using System.Numerics;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Projectiles;

/// <summary>
/// A villain whom the child doesn't see is no fun: he turns up where it is looking, and follows after a while.
/// </summary>
public sealed class ComesBackIntoView : Component
{
    private const int SecondsOfPeace = 25;

    /// <summary>Seen from his feet: nobody is teased by half a villain.</summary>
    private static readonly Vector3[] Outline = [new(-0.6f, 0, 0), new(0.6f, 0, 0), new(0, 1.6f, 0)];

    [Required] public TeleportToWaypoint? moves;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private int secondsUnseen;

    /// <summary>On any place if the picture shows none.</summary>
    public void TurnUp()
    {
        if (!TryTurnUpInView())
        {
            moves!.ToRandom();
        }
    }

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
        if (secondsUnseen >= SecondsOfPeace)
        {
            TryTurnUpInView();
        }
    }

    private bool TryTurnUpInView()
    {
        List<Transform> places = moves!.waypoints.FindAll(IsSeen);
        if (places.Count == 0)
        {
            return false;
        }

        List<Transform> others = places.FindAll(place => place.Position != Transform.Position);
        moves.TeleportTo(Rng.Pick(others.Count > 0 ? others : places));
        return true;
    }

    private bool IsSeen(Transform place) => Array.TrueForAll(Outline, part => mainCamera.Sees(place.Position + part));
}
