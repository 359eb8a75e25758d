using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Tells every renderer once a frame whether a camera has it in view. Works without a window.</summary>
public sealed class Visibility : StageSystem
{
    /// <summary>What comes into view is drawn at once; what leaves it unwatched may be drawn in vain for a moment.</summary>
    private const int FramesBetweenLooksAtSeen = 4;

    /// <summary>Of a colour's alpha: one sees through whatever has less.</summary>
    private const float Solid = 0.5f;

    private readonly List<Renderer> renderers = [];
    private readonly List<Camera> cameras = [];
    private readonly List<ViewPlanes> views = [];
    private readonly List<SpriteMask> masks = [];
    private long lastNumber;

    /// <summary>Somebody switched it on.</summary>
    public event Action<Renderer>? Came;

    /// <summary>Somebody switches it off, or it ends. It still tells whether it was seen.</summary>
    public event Action<Renderer>? Leaves;

    /// <summary>The renderers that are switched on.</summary>
    public ReadOnlySpan<Renderer> RendererSpan => CollectionsMarshal.AsSpan(renderers);

    /// <summary>The cameras that are switched on, in the order in which they draw.</summary>
    public IReadOnlyList<Camera> Cameras
    {
        get
        {
            for (int i = 1; i < cameras.Count; i++)
            {
                for (int at = i; at > 0 && cameras[at - 1].depth > cameras[at].depth; at--)
                {
                    (cameras[at - 1], cameras[at]) = (cameras[at], cameras[at - 1]);
                }
            }

            return cameras;
        }
    }

    /// <summary>
    /// How many of these points a camera sees past all meshes; none if they are too few. Asks the triangles on the way: not for every frame.
    /// </summary>
    /// <param name="counts">Who moves, say, hides nothing for long.</param>
    public int CountSeen(Camera camera, ReadOnlySpan<Vector3> points, int fewest, Predicate<MeshRenderer> counts)
    {
        Vector3 eye = camera.Transform.Position;
        var between = new Bounds(eye, eye);
        foreach (Vector3 point in points)
        {
            between = between.Including(point);
        }

        Span<bool> isHidden = stackalloc bool[points.Length];
        int seen = points.Length;
        foreach (Renderer renderer in RendererSpan)
        {
            if (seen < fewest)
            {
                return 0;
            }

            if (renderer is MeshRenderer { IsSeen: true } candidate && candidate.Bounds.Intersects(between)
                && IsSolid(candidate) && Layers.Contains(camera.layerMask, candidate.SceneObject.Layer) && counts(candidate))
            {
                seen -= candidate.Hide(eye, points, isHidden);
            }
        }

        return seen < fewest ? 0 : seen;
    }

    private static bool IsSolid(MeshRenderer candidate) =>
        candidate.SharedMaterial is { Shader: not (Shaders.UnlitTransparent or Shaders.Darkness), Color.A: > Solid };

    internal void Add(Renderer renderer)
    {
        renderer.PlaceInVisibility = renderers.Count;
        renderer.Number = ++lastNumber;
        renderers.Add(renderer);
        Came?.Invoke(renderer);
    }

    internal void Remove(Renderer renderer)
    {
        Leaves?.Invoke(renderer);

        // The last one takes the free place: order does not matter here.
        Renderer last = renderers[^1];
        renderers[renderer.PlaceInVisibility] = last;
        last.PlaceInVisibility = renderer.PlaceInVisibility;
        renderers.RemoveAt(renderers.Count - 1);
        renderer.SetSeen(false);
    }

    internal List<SpriteMask> Masks => masks;

    internal void Add(SpriteMask mask) => masks.Add(mask);

    internal void Remove(SpriteMask mask) => masks.Remove(mask);

    internal void Add(Camera camera) => cameras.Add(camera);

    internal void Remove(Camera camera) => cameras.Remove(camera);

    protected override void OnOpen() => Stage.On(FramePhase.Visibility, Refresh);

    private void Refresh()
    {
        views.Clear();
        foreach (Camera camera in cameras)
        {
            views.Add(new ViewPlanes(camera));
        }

        // A notice may switch renderers on and off.
        for (int i = 0; i < renderers.Count; i++)
        {
            Renderer renderer = renderers[i];
            if (renderer.IsSeen && !renderer.IsWatched && (i + Stage.Clock.Frame) % FramesBetweenLooksAtSeen != 0)
            {
                continue;
            }

            bool isSeen = false;
            for (int view = 0; view < views.Count && !isSeen; view++)
            {
                isSeen = views[view].Draws(renderer.SceneObject.Layer) && renderer.IsIn(views[view]);
            }

            renderer.SetSeen(isSeen);
        }
    }
}
