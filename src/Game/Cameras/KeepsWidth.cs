using R3;

namespace Bravonauts.Cameras;

/// <summary>
/// Lets a narrow window show as much to the sides as a wide one: the picture grows upward and downward instead.
/// For cameras whose views are not made for several shapes of the window.
/// </summary>
public sealed class KeepsWidth : Component
{
    /// <summary>Width through height of the narrowest window for which the camera's field of view is meant.</summary>
    public float designedAspect = 16 / 9f;

    protected override void OnWake()
    {
        Camera camera = Get<Camera>()!;
        float designed = HalfHeight(camera.fieldOfView);
        Screen screen = Stage.Get<Screen>();
        screen.Resized.StartWith(Unit.Default).Subscribe(_ => camera.fieldOfView = FieldOfView(designed * MathF.Max(1, designedAspect / screen.Aspect))).AddTo(this);
    }

    /// <summary>As seen from a distance of 1.</summary>
    private static float HalfHeight(float fieldOfView) => MathF.Tan(float.DegreesToRadians(fieldOfView / 2));

    private static float FieldOfView(float halfHeight) => float.RadiansToDegrees(MathF.Atan(halfHeight)) * 2;
}
