using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Tells every renderer once a frame whether a camera has it in view. Works without a window.</summary>
public sealed class Visibility : StageSystem
{
    /// <summary>What comes into view is drawn at once; what leaves it unwatched may be drawn in vain for a moment.</summary>
    private const int FramesBetweenLooksAtSeen = 4;

    private readonly List<Renderer> renderers = [];
    private readonly List<Camera> cameras = [];
    private readonly List<ViewPlanes> views = [];
    private readonly List<SpriteMask> masks = [];
    private long lastNumber;

    /// <summary>The renderers that are switched on.</summary>
    internal ReadOnlySpan<Renderer> RendererSpan => CollectionsMarshal.AsSpan(renderers);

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

    internal void Add(Renderer renderer)
    {
        renderer.PlaceInVisibility = renderers.Count;
        renderer.Number = ++lastNumber;
        renderers.Add(renderer);
    }

    internal void Remove(Renderer renderer)
    {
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

/// <summary>The six planes around what a camera has in view.</summary>
public readonly struct ViewPlanes
{
    private readonly Side left;
    private readonly Side right;
    private readonly Side bottom;
    private readonly Side top;
    private readonly Side near;
    private readonly Side far;
    private readonly int layerMask;

    public ViewPlanes(Camera camera)
    {
        Matrix4x4 toClip = camera.ViewMatrix * camera.ProjectionMatrix;
        var x = new Vector4(toClip.M11, toClip.M21, toClip.M31, toClip.M41);
        var y = new Vector4(toClip.M12, toClip.M22, toClip.M32, toClip.M42);
        var z = new Vector4(toClip.M13, toClip.M23, toClip.M33, toClip.M43);
        var w = new Vector4(toClip.M14, toClip.M24, toClip.M34, toClip.M44);
        left = new Side(w + x);
        right = new Side(w - x);
        bottom = new Side(w + y);
        top = new Side(w - y);
        near = new Side(z);
        far = new Side(w - z);
        layerMask = camera.layerMask;
    }

    public bool Draws(int layer) => Layers.Contains(layerMask, layer);

    public bool Contains(Vector3 point) =>
        left.Reaches(point, Vector3.Zero) && right.Reaches(point, Vector3.Zero) && near.Reaches(point, Vector3.Zero)
            && far.Reaches(point, Vector3.Zero) && bottom.Reaches(point, Vector3.Zero) && top.Reaches(point, Vector3.Zero);

    /// <summary>Whether the box lies at least partly in view. Near corners of the view it may say yes too soon.</summary>
    public bool Touches(in Bounds box)
    {
        Vector3 center = box.Center;
        Vector3 extents = box.Extents;
        return left.Reaches(center, extents) && right.Reaches(center, extents)
            && near.Reaches(center, extents) && far.Reaches(center, extents)
            && bottom.Reaches(center, extents) && top.Reaches(center, extents);
    }

    /// <summary>A plane that has the view before it.</summary>
    private readonly struct Side(Vector4 plane)
    {
        private readonly Vector3 inward = new(plane.X, plane.Y, plane.Z);
        private readonly Vector3 reach = Vector3.Abs(new Vector3(plane.X, plane.Y, plane.Z));
        private readonly float distance = plane.W;

        public bool Reaches(Vector3 center, Vector3 extents) =>
            Vector3.Dot(inward, center) + Vector3.Dot(reach, extents) + distance >= 0;
    }
}
