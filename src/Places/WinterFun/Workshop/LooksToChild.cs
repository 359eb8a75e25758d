namespace Bravonauts.Places.WinterFun;

/// <summary>Whoever pulls a sleigh is seen from the side. With its head turned to the child it still has a face.</summary>
internal sealed class LooksToChild : Component
{
    /// <summary>Degrees. Farther round it would no longer see where it goes.</summary>
    private const float FarthestTurn = 62;

    private static readonly AnimatorName HeadTurn = "headRotation_horizontal";

    [Required] public Animator? animator;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnLateUpdate()
    {
        Vector3 way = Transform.ToLocalDirection(mainCamera.Transform.Position - Transform.Position);
        float turn = MathF.Atan2(way.X, way.Z) * (180 / MathF.PI);
        animator!.SetFloat(HeadTurn, Math.Clamp(turn, -FarthestTurn, FarthestTurn) / 90);
    }
}
