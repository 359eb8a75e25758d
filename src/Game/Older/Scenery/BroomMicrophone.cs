using System.Numerics;
using quillory;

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

    /// <summary>
    /// Where the path crosses the plane that divides the picture into left and right, or the end that the plane has passed. A path that never
    /// comes to it is entered where it is nearest to the camera.
    /// </summary>
    private Vector3 FindPlace()
    {
        Vector3 eye = mainCamera.Transform.Position;
        Vector3 aside = (mainCamera.Transform.Right with { Y = 0 }).Normalized();
        int last = pathPoints.Length - 1;
        for (int i = 0; i < last; i++)
        {
            if (TryFollow(i, i + 1, last, out Vector3 place))
            {
                return place;
            }
        }

        for (int i = last; i > 0; i--)
        {
            if (TryFollow(i, i - 1, 0, out Vector3 place))
            {
                return place;
            }
        }

        return Utils.FindClosestPointOnPath(eye, pathPoints);

        // Beyond the last piece of the way its end counts.
        bool TryFollow(int from, int to, int end, out Vector3 place)
        {
            (Vector3 start, Vector3 goal) = (pathPoints[from].Position, pathPoints[to].Position);
            float approach = Vector3.Dot(goal - start, aside);
            float share = approach == 0 ? -1 : Vector3.Dot(eye - start, aside) / approach;
            place = share < 1 ? Vector3.Lerp(start, goal, share) : goal;
            return share > 0 && (share < 1 || to == end);
        }
    }
}
