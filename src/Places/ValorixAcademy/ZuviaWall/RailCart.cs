using Bravonauts.Behaviours;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Rolls along beside the game, wherever it goes on, and takes the animal along that watches.</summary>
public sealed class RailCart : Component
{
    private const float CatchesUpPerSecond = 3;

    /// <summary>Before the camera, if the window is wide enough to see all of it there.</summary>
    public float distance = 12;

    /// <summary>From the rail's middle to its outer end.</summary>
    public float reach = 5.2f;

    /// <summary>Where the animal sits, if one sits here.</summary>
    public Transform? seat;
    public HoleInTheWallActivity? game;

    [Inject("main")]
    private readonly Camera eye = null!;

    private IActor? passenger;
    private IDisposable? ride;

    protected override void OnLateUpdate()
    {
        float widening = MathF.Tan(float.DegreesToRadians(eye.fieldOfView / 2)) * Stage.Get<Screen>().Aspect;
        float goal = eye.Transform.Position.Z + MathF.Max(distance, reach / widening);
        float z = float.Lerp(Transform.Position.Z, goal, 1 - MathF.Exp(-CatchesUpPerSecond * Time.Delta));
        Transform.Position = Transform.Position with { Z = MathF.Abs(goal - z) < 0.002f ? goal : z };
        if (seat != null)
        {
            LetRide(game?.Watcher, seat);
        }
    }

    private void LetRide(IActor? animal, Transform seat)
    {
        if (animal != passenger)
        {
            ride?.Dispose();
            (passenger, ride) = (animal, animal?.GetActorComponent<Legs>()?.Rest());
        }

        if (animal?.GetActorComponent<IAnchoringComponent>() is { } anchoring)
        {
            anchoring.SetPosition(seat.Position, "default");
            anchoring.SetActorRotation(seat.Rotation);
        }
    }
}
