using System.Numerics;

namespace Engine;

public enum ClearMode
{
    Sky,
    Color,

    /// <summary>Draws over what the cameras before it have drawn.</summary>
    DepthOnly,
    Nothing,
}

/// <summary>
/// A view of the scene along its object's z axis. Conversions work without a window and on an inactive camera,
/// and read the transform at the moment of the call. Depth is always the distance along the view axis.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>Degrees from the bottom to the top of the view.</summary>
    public float fieldOfView = 60;
    public bool orthographic;

    /// <summary>Half the height of an orthographic view.</summary>
    public float orthographicSize = 5;
    public float near = 0.3f;
    public float far = 1000;

    /// <summary>Which layers it draws.</summary>
    public int layerMask = Layers.Everything;

    /// <summary>Cameras draw from the lowest to the highest.</summary>
    public float depth;
    public ClearMode clear = ClearMode.Sky;
    public Color backgroundColor = Color.Black;

    /// <summary>Draws into this texture instead of the window.</summary>
    public RenderTexture? target;

    [Authored]
    private float? ownAspect;

    /// <summary>Width through height: the screen's or the target's, unless it was set.</summary>
    public float Aspect
    {
        get => PhotoAspect ?? ownAspect ?? target?.Aspect ?? Stage.Get<Screen>().Aspect;
        set => ownAspect = value;
    }

    /// <summary>While a photo is taken, its shape counts.</summary>
    internal float? PhotoAspect { get; set; }

    public Matrix4x4 ViewMatrix =>
        Matrix4x4.CreateTranslation(-Transform.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Transform.Rotation));

    /// <summary>Left-handed, depth from 0 at the near plane to 1 at the far one.</summary>
    public Matrix4x4 ProjectionMatrix => orthographic
        ? Matrix4x4.CreateOrthographicLeftHanded(2 * orthographicSize * Aspect, 2 * orthographicSize, near, far)
        : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(Math.Clamp(fieldOfView, 1, 179) * MathF.PI / 180, Aspect, near, far);

    private Vector2 PixelSize => target?.Size ?? Stage.Get<Screen>().Size;

    /// <summary>x and y from (0, 0) to (1, 1) inside the view and beyond it outside; z is the depth.</summary>
    public Vector3 WorldToViewport(Vector3 world)
    {
        Vector3 seen = Vector3.Transform(world - Transform.Position, Quaternion.Inverse(Transform.Rotation));
        Vector2 half = HalfSizeAt(seen.Z);
        return new Vector3(0.5f + seen.X / half.X / 2, 0.5f + seen.Y / half.Y / 2, seen.Z);
    }

    /// <summary>Whether its picture holds the place. Depth does not count: what lies behind the camera can pass.</summary>
    /// <param name="margin">So far from the edge, as a share of the picture.</param>
    public bool Sees(Vector3 place, float margin = 0) => WorldToViewport(place) is var seen
        && seen.X > margin && seen.X <= 1 - margin && seen.Y > margin && seen.Y <= 1 - margin;

    /// <summary>Whether its middle or an end of it is in the picture.</summary>
    public bool SeesPartOf(Bounds thing) => Sees(thing.Center) || Sees(thing.Min) || Sees(thing.Max);

    public Vector3 ViewportToWorld(Vector3 viewport)
    {
        Vector2 half = HalfSizeAt(viewport.Z);
        var seen = new Vector3((viewport.X - 0.5f) * 2 * half.X, (viewport.Y - 0.5f) * 2 * half.Y, viewport.Z);
        return Transform.Position + Vector3.Transform(seen, Transform.Rotation);
    }

    public Vector3 WorldToScreen(Vector3 world) => WorldToViewport(world) * new Vector3(PixelSize, 1);

    public Vector3 ScreenToWorld(Vector3 screen) => ViewportToWorld(screen / new Vector3(PixelSize, 1));

    /// <summary>From the near plane into the scene.</summary>
    public Ray ScreenRay(Vector2 screen) => ViewportRay(screen / PixelSize);

    public Ray ViewportRay(Vector2 viewport)
    {
        Vector3 origin = ViewportToWorld(new Vector3(viewport, near));
        return new Ray(origin, orthographic ? Transform.Forward : origin - Transform.Position);
    }

    /// <summary>From the middle of the picture to its edges, so far from the eye.</summary>
    public Vector2 HalfSizeAt(float distance)
    {
        if (orthographic)
        {
            return new Vector2(orthographicSize * Aspect, orthographicSize);
        }

        // At the eye itself the view has no size; a hair's breadth keeps all numbers finite.
        float reach = MathF.Abs(distance) < 1e-4f ? 1e-4f : distance;
        float half = MathF.Tan(fieldOfView * MathF.PI / 360) * reach;
        return new Vector2(half * Aspect, half);
    }

    protected internal override void OnEnable() => Stage.Get<Visibility>().Add(this);

    protected internal override void OnDisable() => Stage.Get<Visibility>().Remove(this);
}
