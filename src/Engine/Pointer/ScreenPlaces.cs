using System.Numerics;

namespace Engine;

/// <summary>Finds objects on the screen, as a child would that wants to touch them.</summary>
public static class ScreenPlaces
{
    private const int MostRings = 4;

    /// <summary>The rectangle that the object covers on the screen, or an empty one at its place if it has no extent.</summary>
    public static Rect Of(SceneObject target)
    {
        if (target.Get<UIRect>() is { } element)
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            element.GetWorldCorners(corners);
            return Around(corners, target.GetInParents<Canvas>()?.Camera);
        }

        return Of(BoundsOf(target), CameraThatShows(target));
    }

    /// <summary>The rectangle that a box in the world covers on the screen.</summary>
    /// <param name="camera">None where the world is the screen.</param>
    public static Rect Of(in Bounds box, Camera? camera)
    {
        Span<Vector3> corners = stackalloc Vector3[8];
        for (int i = 0; i < corners.Length; i++)
        {
            corners[i] = box.Corner(i);
        }

        return Around(corners, camera);
    }

    /// <summary>
    /// Looks for a point of the object that nothing covers, from its middle outwards; also nothing on it that takes touches itself.
    /// False if a press can't reach it.
    /// </summary>
    public static bool TryFindTouchable(SceneObject target, out Vector2 place)
    {
        Rect rect = Of(target);
        Pointers pointers = target.Stage.Get<Pointers>();
        var screen = new Rect(0, 0, target.Stage.Get<Screen>().Width, Screen.Height);
        for (int ring = 0; ring <= MostRings; ring++)
        {
            for (int x = -ring; x <= ring; x++)
            {
                // Only the border of each square is new.
                int step = Math.Abs(x) == ring ? 1 : 2 * ring;
                for (int y = -ring; y <= ring; y += Math.Max(1, step))
                {
                    place = rect.Center + new Vector2(x, y) / (MostRings + 0.5f) * rect.Size / 2;
                    if (screen.Contains(place) && pointers.Pick(place).Object is { } touched && Belongs(touched, target))
                    {
                        return true;
                    }
                }
            }
        }

        place = default;
        return false;
    }

    private static bool Belongs(SceneObject touched, SceneObject target)
    {
        if (!touched.Transform.IsBelow(target.Transform))
        {
            return false;
        }

        bool answersItself = TakesTouches(target);
        for (SceneObject at = touched; answersItself && at != target; at = at.Transform.Parent!.SceneObject)
        {
            if (TakesTouches(at))
            {
                return false;
            }
        }

        return true;
    }

    private static bool TakesTouches(SceneObject candidate) =>
        candidate.Hears(PointerEvent.Down) || candidate.Hears(PointerEvent.Click) || candidate.Hears(PointerEvent.BeginDrag)
            || candidate.Hears(PointerEvent.Drag);

    /// <summary>How many pixels of the screen the space of a matrix has for each of its units.</summary>
    /// <param name="camera">None where the world is the screen.</param>
    internal static float PixelsPerUnit(in Matrix4x4 toWorld, Camera? camera)
    {
        var up = new Vector3(toWorld.M21, toWorld.M22, toWorld.M23);
        Vector3 origin = toWorld.Translation;
        return camera == null ? up.Length() : Vector2.Distance(camera.WorldToScreen(origin).XY(), camera.WorldToScreen(origin + up).XY());
    }

    private static Rect Around(ReadOnlySpan<Vector3> corners, Camera? camera)
    {
        var min = new Vector2(float.PositiveInfinity);
        var max = new Vector2(float.NegativeInfinity);
        foreach (Vector3 corner in corners)
        {
            Vector2 point = (camera?.WorldToScreen(corner) ?? corner).XY();
            min = Vector2.Min(min, point);
            max = Vector2.Max(max, point);
        }

        return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }

    private static Bounds BoundsOf(SceneObject target)
    {
        List<Collider> colliders = target.GetAllInChildren<Collider>();
        List<Renderer> renderers = colliders.Count > 0 ? [] : target.GetAllInChildren<Renderer>();
        var bounds = new Bounds(target.Transform.Position, target.Transform.Position);
        if (colliders.Count + renderers.Count > 0)
        {
            bounds = colliders.Count > 0 ? colliders[0].Bounds : renderers[0].Bounds;
            colliders.ForEach(collider => bounds = bounds.Including(collider.Bounds));
            renderers.ForEach(renderer => bounds = bounds.Including(renderer.Bounds));
        }

        return bounds;
    }

    /// <summary>The last camera to draw on the screen that shows the object's layer.</summary>
    internal static Camera? CameraThatShows(SceneObject target)
    {
        IReadOnlyList<Camera> cameras = target.Stage.Get<Visibility>().Cameras;
        for (int i = cameras.Count - 1; i >= 0; i--)
        {
            if (cameras[i].target == null && Layers.Contains(cameras[i].layerMask, target.Layer))
            {
                return cameras[i];
            }
        }

        return null;
    }
}
