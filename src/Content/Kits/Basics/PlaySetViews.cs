using System.Numerics;
using Bravonauts.Cameras;

namespace Bravonauts.Content.Kits;

/// <summary>
/// For play-sets that are wider than a picture: the camera rests on one stop as long as the child plays there, and goes along
/// with whoever is carried or walks to the picture's edge. Windows of every shape get stops of their own, so near to each
/// other that nobody is lost between them.
/// </summary>
public static class PlaySetViews
{
    private const float FieldOfView = 32;
    private const float Pitch = 4.5f;

    /// <summary>Two neighbouring pictures share a part of the stage.</summary>
    private const float Overlap = 0.7f;

    private static readonly Vector2[] Windows = [new(21, 9), new(16, 9), new(4, 3), new(1, 1), new(3, 4), new(9, 16)];

    /// <param name="left">The middle of the leftmost picture.</param>
    /// <param name="first">Where the child begins.</param>
    /// <param name="right">The middle of the rightmost picture.</param>
    public static SceneObject AddTo(Scene scene, float left, float first, float right)
    {
        RestingCameraTarget row = scene.Create("Views").Add<RestingCameraTarget>(views =>
            views.targets = [.. Windows.Select(window => new BlendBetweenPointsCameraTarget.AspectRatioSet { aspectRatio = window, targets = Stops(scene, window.X / window.Y, left, first, right) })]);
        return PlaySetCamera.AddTo(scene, Stop(first, Depth(16 / 9f)), Pitch, row, FieldOfView);
    }

    /// <summary>A narrow window steps back a little.</summary>
    private static float Depth(float aspect) => -14 - 3.5f * Math.Clamp(16 / 9f - aspect, 0, 1);

    private static Vector3 Stop(float x, float depth) => new(x, 3.3f, depth);

    private static List<Transform> Stops(Scene scene, float aspect, float left, float first, float right)
    {
        float depth = Depth(aspect);
        float step = -depth * 2 * MathF.Tan(float.DegreesToRadians(FieldOfView / 2)) * aspect * Overlap;
        return [.. Between(left, first), View(first), .. Between(first, right)];

        IEnumerable<Transform> Between(float from, float to)
        {
            int count = (int)MathF.Ceiling((to - from) / step);
            return Enumerable.Range(0, count + 1).Select(i => float.Lerp(from, to, count == 0 ? 0 : (float)i / count)).Where(x => x != first).Select(View);
        }

        Transform View(float x)
        {
            Transform view = scene.Create("View").Transform;
            view.SetPositionAndRotation(Stop(x, depth), Rotations.FromEuler(Pitch, 0, 0));
            return view;
        }
    }
}
