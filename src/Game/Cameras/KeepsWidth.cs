using System.Numerics;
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

    /// <summary>How much of what a narrow window shows in addition lies above: half of it as long as the camera looks straight on, and all of it at 1.</summary>
    public float shareAbove = 0.5f;

    protected override void OnWake()
    {
        Camera camera = Get<Camera>()!;
        float designed = HalfHeight(camera.fieldOfView);
        Screen screen = Stage.Get<Screen>();
        screen.Resized.StartWith(Unit.Default).Subscribe(_ => Fit(camera, designed, designed * MathF.Max(1, designedAspect / screen.Aspect))).AddTo(this);
    }

    private void Fit(Camera camera, float designed, float halfHeight)
    {
        camera.fieldOfView = FieldOfView(halfHeight);
        if (shareAbove != 0.5f)
        {
            // The lower edge of the picture stays where this share wants it.
            float below = MathF.Atan(designed + (halfHeight - designed) * 2 * (1 - shareAbove));
            Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, below - MathF.Atan(halfHeight));
        }
    }

    /// <summary>As seen from a distance of 1.</summary>
    private static float HalfHeight(float fieldOfView) => MathF.Tan(float.DegreesToRadians(fieldOfView / 2));

    private static float FieldOfView(float halfHeight) => float.RadiansToDegrees(MathF.Atan(halfHeight)) * 2;
}
