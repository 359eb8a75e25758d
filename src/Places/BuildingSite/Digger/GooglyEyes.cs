/*
 * Keeps a pair of eyes on the side of a thing that faces the camera. AddTo builds two nested
 * objects: an outer one fixed at the middle of the thing, and an inner one with this component and
 * the eyes. Each late update places the inner one between that middle and the camera, then shifts
 * the pupils by the smoothed speed of the thing.
 */
namespace Bravonauts.Places.BuildingSite;

/// <summary>Eyes that slide over a thing so that the child always sees them, however it turns, and that look where it goes.</summary>
[RunOrder(LateUpdate = LateOrder.Followers + 1)]
public sealed class GooglyEyes : Component
{
    private const float Size = 0.19f;
    private const float Apart = 0.22f;
    private const float FarthestLook = 0.07f;
    /// <summary>
    /// The speed, in units per second, at which the pupils reach their farthest point.
    /// </summary>
    private const float FastLook = 4;
    private const float SecondsToSettle = 0.12f;

    private static readonly Model Eye = new("Eye", static make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Ball(new Vector3(Size, Size, Size * 0.7f), default, Bright.White);
        make.Part("Pupil", new Vector3(0, 0, -Size * 0.62f), static pupil => pupil.Ball(new Vector3(0.095f, 0.095f, 0.04f), default, Bright.Ink));
    });

    /// <summary>From the middle of the thing to its eyes.</summary>
    public float distance = 0.5f;

    private readonly List<Transform> pupils = [];

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Vector3 lastPlace;
    private Vector2 look;

    /// <param name="middle">Of the thing, as it sees it.</param>
    public static void AddTo(SceneObject thing, Vector3 middle, float distance, float scale = 1)
    {
        // The outer object marks the middle and is never moved here; OnLateUpdate reads it as the
        // parent while it moves the inner one around it.
        SceneObject face = new("Googly eyes", new SceneObject("Face", thing.Transform, middle).Transform);
        face.Transform.LocalScale = new Vector3(scale);
        face.Add<GooglyEyes>(it => it.distance = distance);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            Eye.Make(face.Transform, new Vector3(side * Apart, 0, 0));
        }
    }

    protected override void OnStart()
    {
        // Collected once, so the eyes must have been made before this runs.
        pupils.AddRange(Transform.Children.Select(static eye => eye.SceneObject.Find("Pupil")!.Transform));
        lastPlace = Transform.Position;
    }

    protected override void OnLateUpdate()
    {
        Vector3 middle = Transform.Parent!.Position;
        Vector3 toChild = (mainCamera.Transform.Position - middle).Normalized();
        // Looks away from the child because the pupils sit on the negative Z side of the eyes,
        // which then faces the camera.
        Transform.SetPositionAndRotation(middle + toChild * distance, Rotations.Look(-toChild));
        // With no time passed, the speed would be a division by zero; the look then stays as it
        // was.
        if (Time.Delta > 0)
        {
            // Measured along the face's own axes. Moving sideways at 2 units per second gives 0.5,
            // which becomes a shift of 0.035 below.
            Vector2 speed = Transform.ToLocalDirection((middle - lastPlace) / Time.Delta).XY() / FastLook;
            Vector2 goal = speed.Length() > 1 ? speed.Normalized() : speed;
            // A frame of 0.03 seconds covers a quarter of the way to the goal. The limit of 1
            // keeps a long frame from overshooting.
            look = Vector2.Lerp(look, goal, MathF.Min(1, Time.Delta / SecondsToSettle));
            lastPlace = middle;
        }

        foreach (Transform pupil in pupils)
        {
            pupil.LocalPosition = new Vector3(look * FarthestLook, pupil.LocalPosition.Z);
        }
    }
}
