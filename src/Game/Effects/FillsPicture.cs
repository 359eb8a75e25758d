using System.Numerics;

namespace Bravonauts.Effects;

/// <summary>Keeps a flat picture before the camera, so large that it covers all behind it, whatever shape the window has.</summary>
public sealed class FillsPicture : Component
{
    private const float BeforeCamera = 1;

    /// <summary>The camera may still shake, and what carries the picture may swell.</summary>
    private const float Margin = 1.5f;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private SpriteRenderer picture = null!;

    protected override void OnStart() => picture = Get<SpriteRenderer>()!;

    protected override void OnLateUpdate()
    {
        float height = 2 * BeforeCamera * MathF.Tan(float.DegreesToRadians(mainCamera.fieldOfView / 2)) * Margin;
        picture.size = new Vector2(height * mainCamera.Aspect, height);
        Transform.SetPositionAndRotation(mainCamera.Transform.Position + mainCamera.Transform.Forward * BeforeCamera, mainCamera.Transform.Rotation);
    }
}
