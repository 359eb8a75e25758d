namespace Bravonauts.Places.ValorixAcademy;

/// <summary>
/// What is seen of the wall. It leaps over the child's head in place of covering the picture, and its shutter is closed as long as it
/// has no hole.
/// </summary>
public sealed class LeapingWall : Component
{
    /// <summary>So near to the camera it begins to leap.</summary>
    private const float Near = 7.6f;
    private const float Steepness = 0.45f;
    private const float SecondsToClose = 0.15f;

    /// <summary>Carries all that is seen.</summary>
    [Required] public Transform? look;
    [Required] public SpriteRenderer? hole;
    [Required] public SceneObject? shutter;

    /// <summary>The same picture once more behind the first, so that the hole has a depth.</summary>
    [Required] public List<SpriteRenderer> edges = [];

    [Inject("main")]
    private readonly Camera eye = null!;

    protected override void OnLateUpdate()
    {
        float tooNear = MathF.Max(0, Near - Transform.Position.Z + eye.Transform.Position.Z);
        look!.LocalPosition = new Vector3(0, MathF.Min(tooNear * tooNear * Steepness, 40), 0);
        bool isClosed = !hole!.SceneObject.ActiveSelf;
        if (isClosed && !shutter!.ActiveSelf)
        {
            shutter.Transform.ScaleYTo(1, SecondsToClose).From(0.02f);
        }

        shutter!.SetActive(isClosed);
        foreach (SpriteRenderer edge in edges)
        {
            edge.sprite = hole.sprite;
        }
    }
}
