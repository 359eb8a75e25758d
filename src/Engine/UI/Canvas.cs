using System.Numerics;
using R3;

namespace Engine;

/// <summary>
/// Shows the graphics below it, the last sibling on top. It is a renderer like others: its sorting order says what it covers.
/// One that hangs on another canvas belongs to it, unless it has a sorting order of its own.
/// </summary>
[RunOrder(Wake = -100, LateUpdate = LateOrder.Followers)]
public sealed class Canvas : Renderer, IOverlay, IPointerCaster
{
    public CanvasMode mode;

    /// <summary>For a canvas in front of a camera, and for touches on one that stands in the scene.</summary>
    public Camera? camera;

    /// <summary>How far before its camera it hangs.</summary>
    public float planeDistance = 10;

    private readonly CanvasContents contents = new();
    private readonly CanvasBrush brush = new();

    private float scaleFactor = 1;
    private bool isOverlaid;

    /// <summary>The camera through which it is seen; none for an overlay.</summary>
    public Camera? Camera =>
        Root is var root && root.mode == CanvasMode.Overlay ? null : root.camera.OrNull() ?? ScreenPlaces.CameraThatShows(root.SceneObject);

    /// <summary>The canvas on which this one hangs, or itself.</summary>
    public Canvas Root => Transform.Parent?.SceneObject.GetInParents<Canvas>()?.Root ?? this;

    /// <summary>Where it lies and how large it is, in units.</summary>
    public UIRect Box => Get<UIRect>() ?? SceneObject.Add<UIRect>();

    /// <summary>Screen pixels in a unit of the canvas.</summary>
    public float ScaleFactor => Root.scaleFactor;

    public override Bounds Bounds
    {
        get
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            Box.GetWorldCorners(corners);
            return new Bounds(corners[0], corners[0]).Including(corners[1]).Including(corners[2]).Including(corners[3]);
        }
    }

    int IOverlay.SortingOrder => sortingOrder;

    int IPointerCaster.SortingOrder => sortingOrder;

    /// <summary>It is drawn and touched by itself, not as a part of the canvas on which it hangs.</summary>
    internal bool IsOwnPicture => sortingOrder != 0 || Root == this;

    /// <summary>Where a point of the screen lies on the canvas, in units from its middle.</summary>
    public Vector2 FromScreen(Vector2 screenPoint) => Box.TryGetLocalPoint(screenPoint, Camera, out Vector2 local) ? local : Vector2.Zero;

    /// <summary>Draws all graphics, in their order.</summary>
    public void Paint(Painting painting) => PaintFor(null, painting);

    public override void Paint(Painting painting, Camera camera)
    {
        if (Root.mode == CanvasMode.World || Camera == camera)
        {
            PaintFor(camera, painting);
        }
    }

    public void Cast(Vector2 screenPoint, List<PointerHit> hits)
    {
        if (IsOwnPicture)
        {
            contents.Collect(this);
            contents.Cast(screenPoint, Camera, this, hits);
        }
    }

    internal int DepthOf(Graphic graphic)
    {
        contents.Collect(this);
        return contents.IndexOf(graphic);
    }

    private void PaintFor(Camera? seenBy, Painting painting)
    {
        if (IsOwnPicture)
        {
            contents.Collect(this);
            brush.Paint(contents, painting, seenBy);
        }
    }

    /// <summary>Fits the canvas to the screen, or to its camera's view.</summary>
    internal void Place()
    {
        if (mode == CanvasMode.World || Root != this)
        {
            return;
        }

        Vector2 screen = Stage.Get<Screen>().Size;
        scaleFactor = Get<CanvasScaler>()?.ScaleFactorOn(screen) ?? 1;
        var middle = new Vector3(screen / 2, 0);
        Quaternion rotation = Quaternion.Identity;
        float unitsPerPixel = 1;
        if (mode == CanvasMode.Camera && Camera is { } view)
        {
            middle = view.ViewportToWorld(new Vector3(0.5f, 0.5f, planeDistance));
            rotation = view.Transform.Rotation;
            unitsPerPixel = Vector3.Distance(middle, view.ViewportToWorld(new Vector3(0.5f, 1, planeDistance))) * 2 / screen.Y;
        }

        Box.AnchorMin = Box.AnchorMax = Box.Pivot = new Vector2(0.5f);
        Box.Size = screen / scaleFactor;
        Transform.LocalScale = Vectors.Divide(new Vector3(scaleFactor * unitsPerPixel), Transform.Parent?.WorldScale ?? Vector3.One);
        Transform.SetPositionAndRotation(middle, rotation);
    }

    protected internal override void OnWake()
    {
        _ = Box;
        Place();
        Own(Stage.Get<Screen>().Resized.Subscribe(_ => Place()));
    }

    protected internal override void OnEnable()
    {
        Stage.Get<Pointers>().Add(this);
        isOverlaid = Root.mode == CanvasMode.Overlay;
        if (isOverlaid)
        {
            Stage.Get<Overlays>().Add(this);
        }
        else
        {
            base.OnEnable();
        }
    }

    protected internal override void OnDisable()
    {
        Stage.Get<Pointers>().Remove(this);
        if (isOverlaid)
        {
            Stage.Get<Overlays>().Remove(this);
        }
        else
        {
            base.OnDisable();
        }
    }

    protected internal override void OnLateUpdate()
    {
        if (mode == CanvasMode.Camera)
        {
            Place();
        }
    }
}
