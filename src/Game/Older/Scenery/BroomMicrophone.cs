using System.Numerics;

namespace Bravonauts.Older;

/// <summary>
/// Lets a set piece, such as a microphone on a broom, slide along a path so that it stays in the middle of a picture that moves to the sides.
/// What has to stay in the whole picture hangs on the camera.
/// </summary>
public sealed class BroomMicrophone : Component
{
    /// <summary>A line of points.</summary>
    [Required] public Transform[] pathPoints = [];
    [Required] public Transform? broomMicrophoneTransform;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnLateUpdate() => broomMicrophoneTransform!.Position = FindPlace();

    /// <summary>Where the path crosses the plane that divides the picture into left and right; else its end that is nearer to that.</summary>
    private Vector3 FindPlace()
    {
        Vector3 eye = mainCamera.Transform.Position;
        Vector3 aside = (mainCamera.Transform.Right with { Y = 0 }).Normalized();
        Vector3 nearest = pathPoints[0].Position;
        for (int i = 1; i < pathPoints.Length; i++)
        {
            (Vector3 from, Vector3 to) = (pathPoints[i - 1].Position, pathPoints[i].Position);
            (float left, float right) = (Vector3.Dot(from - eye, aside), Vector3.Dot(to - eye, aside));
            if (left != right && left * right <= 0)
            {
                return Vector3.Lerp(from, to, left / (left - right));
            }

            if (MathF.Abs(right) < MathF.Abs(Vector3.Dot(nearest - eye, aside)))
            {
                nearest = to;
            }
        }

        return nearest;
    }
}
