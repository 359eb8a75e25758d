namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Rolls along beside the game, wherever it goes on, and takes the animal along that watches.</summary>
public sealed class RailCart : Component
{
    private const float CatchesUpPerSecond = 3;

    /// <summary>Before the camera.</summary>
    public float distance = 12;

    /// <summary>Where the animal sits, if one sits here.</summary>
    public Transform? seat;
    public HoleInTheWallActivity? game;

    [Inject("main")]
    private readonly Camera eye = null!;

    protected override void OnLateUpdate()
    {
        float goal = eye.Transform.Position.Z + distance;
        float z = float.Lerp(Transform.Position.Z, goal, 1 - MathF.Exp(-CatchesUpPerSecond * Time.Delta));
        Transform.Position = Transform.Position with { Z = MathF.Abs(goal - z) < 0.002f ? goal : z };
        if (seat != null && game?.Watcher is { } animal)
        {
            // Whoever is moved would turn where it goes.
            IAnchoringComponent anchoring = animal.GetActorComponent<IAnchoringComponent>()!;
            anchoring.SetPosition(seat.Position, "default");
            anchoring.SetActorRotation(seat.Rotation);
        }
    }
}
