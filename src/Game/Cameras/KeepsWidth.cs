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

    /// <summary>
    /// In windows narrower than this the picture grows no more, and its sides are cut off. For cameras that go along with the child.
    /// </summary>
    public float narrowestAspect;

    /// <summary>How much of what a narrow window shows in addition lies above: sky and walls are prettier than an empty floor.</summary>
    public float shareAbove = 0.75f;

    /// <summary>That of a camera, made if it has none yet. Two on one camera would undo each other's work.</summary>
    public static KeepsWidth Of(Camera camera) => camera.Get<KeepsWidth>() ?? camera.SceneObject.Add<KeepsWidth>();

    protected override void OnWake()
    {
        Camera camera = Get<Camera>()!;
        if (Of(camera) != this)
        {
            throw new InvalidOperationException($"{SceneObject.Name} keeps its width already.");
        }

        float designed = HalfHeight(camera.fieldOfView);
        Screen screen = Stage.Get<Screen>();
        screen.Resized.StartWith(Unit.Default).Subscribe(_ => Fit(camera, designed, screen.Aspect)).AddTo(this);
    }

    /// <summary>How far the camera sees upward in a window of this shape, in degrees from where it was made to look.</summary>
    /// <param name="fieldOfView">The one it was made with.</param>
    public float UpperEdge(float fieldOfView, float aspect)
    {
        float designed = HalfHeight(fieldOfView);
        float halfHeight = designed * Growth(aspect);
        return FieldOfView(halfHeight) - LowerEdge(designed, halfHeight);
    }

    private float Growth(float aspect) => MathF.Max(1, designedAspect / MathF.Max(aspect, narrowestAspect));

    private void Fit(Camera camera, float designed, float aspect)
    {
        float halfHeight = designed * Growth(aspect);
        camera.fieldOfView = FieldOfView(halfHeight);
        Transform.LocalRotation = Rotations.FromEuler(LowerEdge(designed, halfHeight) - camera.fieldOfView / 2, 0, 0);
    }

    private float LowerEdge(float designed, float halfHeight) => FieldOfView(designed + (halfHeight - designed) * 2 * (1 - shareAbove)) / 2;

    /// <summary>As seen from a distance of 1.</summary>
    private static float HalfHeight(float fieldOfView) => MathF.Tan(float.DegreesToRadians(fieldOfView / 2));

    private static float FieldOfView(float halfHeight) => float.RadiansToDegrees(MathF.Atan(halfHeight)) * 2;
}
