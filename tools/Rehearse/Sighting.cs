using System.Numerics;

namespace Rehearsals;

/// <summary>How large and where somebody sees one thing, in this frame and of late. All sizes are parts of the picture's height.</summary>
internal sealed class Sighting(Renderer thing, Camera eye)
{
    /// <summary>What is smaller may blink.</summary>
    private const float Noticeable = 0.045f;
    private const float Edge = 0.02f;

    /// <summary>In one frame. Who is farther away has not moved, but is somewhere else.</summary>
    private const float LongestWay = 0.25f;

    /// <summary>Whoever had more of its size just before, or has it just after, didn't shrink or grow.</summary>
    private const float AlmostFull = 0.7f;

    /// <summary>In parts of its size.</summary>
    private const float CloseBy = 0.3f;

    /// <summary>In parts of its size, each frame. No eye follows what is thrown or shot so fast.</summary>
    private const float Quick = 0.15f;

    /// <summary>Whoever would have been out of the picture by then has left it.</summary>
    private const int FramesToLeave = 3;

    /// <summary>In the names of things or of their pictures. Lamps may go on and off, and soft shadows with who throws them.</summary>
    private static readonly string[] Lights = ["glow", "shine", "lamp", "light", "spark", "shadow"];

    private static readonly ShaderProperty OwnColor = "_Color";

    private long frame = -1;
    private Vector2 lastPlace;
    private Vector2 step;
    private Vector2 lastStep;
    private float lastSize;
    private Bounds lastRoom;
    private float lastWay;
    private float firstSize;
    private float largestOfLate;
    private float wayOfLate;

    public string Name { get; } = thing.SceneObject.Path;

    public bool IsLight { get; } = thing.SharedMaterial?.Shader is Shaders.Unlit or Shaders.UnlitTransparent or Shaders.Darkness
        || HasNameOfLight(thing.SceneObject.Name) || (thing is SpriteRenderer picture && HasNameOfLight(picture.sprite!.Texture.Name));

    public Renderer Thing => thing;

    public bool IsThere => frame == Time.Frame;

    /// <summary>In which it was there all at once.</summary>
    public long FirstFrame { get; private set; } = -1;

    public Bounds Room { get; private set; }

    /// <summary>In the viewport.</summary>
    public Vector2 Place { get; private set; }

    /// <summary>Less if one sees through it.</summary>
    public float Size { get; private set; }

    /// <summary>In the last frame it wasn't there, or much smaller, or somewhere else.</summary>
    public bool IsNew { get; private set; }

    public bool IsNoticeable => Size >= Noticeable && IsInPicture(Place);

    /// <summary>It neither grew nor came from elsewhere.</summary>
    public bool HasComeAtOnce => firstSize > largestOfLate * AlmostFull && wayOfLate < Size * Quick;

    /// <summary>Looks once more. True if something noticeable is there that wasn't in the last frame.</summary>
    public bool Look()
    {
        bool wasThere = frame == Time.Frame - 1;
        (lastPlace, lastSize, lastRoom, lastWay, lastStep) = wasThere ? (Place, Size, Room, wayOfLate, step) : default;
        frame = Time.Frame;
        Room = thing.Bounds;
        Vector3 seen = eye.WorldToViewport(Room.Center);
        Place = seen.XY();
        Size = seen.Z > eye.near && Layers.Contains(eye.layerMask, thing.SceneObject.Layer) ? HalfHeight() / eye.HalfSizeAt(seen.Z).Y * Alpha() * thing.ShownSize : 0;
        largestOfLate = wasThere ? MathF.Max(largestOfLate * 0.985f, Size) : Size;
        step = wasThere ? Place - lastPlace : Vector2.Zero;
        wayOfLate = MathF.Max(wayOfLate * 0.7f, step.Length());
        IsNew = lastSize < Size / 2 || Vector2.Distance(lastPlace, Place) > LongestWay;
        if (!IsNoticeable || (lastSize >= Noticeable && IsInPicture(lastPlace)))
        {
            return false;
        }

        if (IsNew)
        {
            (firstSize, FirstFrame) = (Size, frame);
        }

        return true;
    }

    /// <summary>Until the last frame it was noticeable, and it neither shrank nor moved away.</summary>
    public bool HasGoneAtOnce { get; private set; }

    /// <summary>To be called when it is not noticeable any more. From now on it is as it was last seen.</summary>
    public void Leave()
    {
        bool leftSlowly = IsThere && Size > lastSize / 2 && Vector2.Distance(Place, lastPlace) < LongestWay;
        if (IsThere)
        {
            // What shrinks into its foot at once hasn't moved there.
            (Size, Place, Room, wayOfLate, step) = (lastSize, lastPlace, lastRoom, lastWay, lastStep);
        }

        HasGoneAtOnce = !leftSlowly && Size > largestOfLate * AlmostFull && IsInPicture(Place + step * FramesToLeave) && wayOfLate < Size * Quick;
    }

    /// <summary>One has taken the other's place.</summary>
    public bool IsLike(Sighting other) => IsLimbLike(other)
        || (Vector2.Distance(Place, other.Place) < MathF.Max(Size, other.Size) && Size / other.Size is > 0.4f and < 2.5f);

    public bool IsNamedLike(Sighting other) => thing.SceneObject.Name == other.Thing.SceneObject.Name;

    /// <summary>Whoever stretches an arm shows another one.</summary>
    public bool IsLimbLike(Sighting other) => thing is SkinnedMeshRenderer && other.Thing is SkinnedMeshRenderer
        && thing.Transform.Parent is { } body && body == other.Thing.Transform.Parent;

    /// <summary>It stands just where the other one stood, however many do: one thing may be made of more parts than the other.</summary>
    public bool CoversPlaceOf(Sighting other) =>
        Vector2.Distance(Place, other.Place) < Size * CloseBy && Size / other.Size is > 0.6f and < 1.7f;

    private static bool HasNameOfLight(string name) => Array.Exists(Lights, light => name.Contains(light, StringComparison.OrdinalIgnoreCase));

    private static bool IsInPicture(Vector2 place) => place.X is > Edge and < 1 - Edge && place.Y is > Edge and < 1 - Edge;

    /// <summary>The middle one of its three measures: of a flat thing, or a pole, hardly more is seen.</summary>
    private float HalfHeight()
    {
        // As it lies in its own room: turning doesn't change it.
        Vector3 half = thing is MeshRenderer { mesh: { } form } ? form.Bounds.Extents * Vector3.Abs(thing.Transform.WorldScale) : Room.Extents;
        return MathF.Max(MathF.Min(half.X, half.Y), MathF.Min(MathF.Max(half.X, half.Y), half.Z));
    }

    private float Alpha()
    {
        float own = thing.Overrides.TryGetVector(OwnColor, out Vector4 color) ? color.W : thing.SharedMaterial?.Color.A ?? 1;
        return own * (thing is SpriteRenderer picture ? picture.color.A : 1);
    }
}
