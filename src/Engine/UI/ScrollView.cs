using System.Numerics;

namespace Engine;

public enum ScrollMovement
{
    Unrestricted,

    /// <summary>Gives way beyond the end and comes back.</summary>
    Elastic,
    Clamped,
}

/// <summary>
/// Moves its content with the finger. Drags that begin on buttons inside reach it too; for those that begin beside them
/// it needs a graphic of its own, be it fully see-through.
/// </summary>
public class ScrollView : Component, IPotentialDragHandler, IBeginDragHandler, IDragHandler, IEndDragHandler, IWheelHandler
{
    private const float Softness = 0.55f;
    private const float UnitsPerNotch = 90;

    public UIRect content = null!;

    /// <summary>Read at every event: switched off in mid-drag, the content stays where it is.</summary>
    public bool horizontal = true;
    public bool vertical = true;
    public ScrollMovement movement = ScrollMovement.Elastic;

    /// <summary>How long an elastic content takes to come back, in seconds.</summary>
    public float elasticity = 0.1f;

    /// <summary>Goes on after the finger lifts. Not for content that snaps to places.</summary>
    public bool glides = true;

    /// <summary>The share of speed that is left after a second.</summary>
    public float glideLeft = 0.135f;

    /// <summary>Not for content that something else moves by the wheel.</summary>
    public bool followsWheel = true;

    private UIRect? box;
    private PointerData? drag;
    private SceneObject? dragOwner;
    private Vector2 fingerStart;
    private Vector2 contentStart;
    private Vector2 lastPosition;
    private Vector2 velocity;

    public UIRect Box => box ??= Get<UIRect>() ?? SceneObject.Add<UIRect>();

    /// <summary>Units a second.</summary>
    public Vector2 Velocity
    {
        get => velocity;
        set => velocity = value;
    }

    /// <summary>(0, 0) shows the left and lower end of the content, (1, 1) the right and upper one.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            Rect inside = ContentRect;
            Rect view = Box.LocalRect;
            return new Vector2(
                Share(view.X - inside.X, inside.Width - view.Width),
                Share(view.Y - inside.Y, inside.Height - view.Height));
        }
        set
        {
            Rect inside = ContentRect;
            Rect view = Box.LocalRect;
            Vector2 hidden = Vector2.Max(inside.Size - view.Size, Vector2.Zero);
            Vector2 corner = view.Min - hidden * value;
            if (inside.Height < view.Height)
            {
                corner.Y = view.Max.Y - inside.Height;
            }

            content.AnchoredPosition += corner - inside.Min;
            velocity = Vector2.Zero;
        }
    }

    /// <summary>A drag that is handed on to something else ends here without a word.</summary>
    private bool IsDragged => drag is { IsDragging: true } && drag.DragTarget == dragOwner;

    private Rect ContentRect
    {
        get
        {
            Vector3 scale = content.Transform.LocalScale;
            Vector2 origin = Transform.ToLocalPoint(content.Transform.Position).XY();
            Rect rect = content.LocalRect;
            return new Rect(origin.X + rect.X * scale.X, origin.Y + rect.Y * scale.Y, rect.Width * scale.X, rect.Height * scale.Y);
        }
    }

    public virtual void OnPotentialDrag(PointerData data) => velocity = Vector2.Zero;

    public virtual void OnBeginDrag(PointerData data)
    {
        if (Box.TryGetLocalPoint(data.Position - data.Delta, data.PressCamera, out fingerStart))
        {
            (drag, dragOwner) = (data, data.DragTarget);
            contentStart = content.AnchoredPosition;
        }
    }

    public virtual void OnDrag(PointerData data)
    {
        if (!IsDragged || !Box.TryGetLocalPoint(data.Position, data.PressCamera, out Vector2 finger))
        {
            return;
        }

        Vector2 position = OnlyFreeAxes(contentStart + finger - fingerStart);
        Vector2 excess = ExcessAt(position);
        if (movement == ScrollMovement.Elastic)
        {
            position -= excess - Stretched(excess);
        }
        else if (movement == ScrollMovement.Clamped)
        {
            position -= excess;
        }

        content.AnchoredPosition = position;
    }

    public virtual void OnEndDrag(PointerData data) => drag = null;

    /// <summary>What can only be moved sideways follows the usual wheel too: down leads on.</summary>
    public virtual void OnWheel(PointerData data)
    {
        if (!followsWheel)
        {
            return;
        }

        Vector2 turn = data.Wheel;
        Vector2 way = new(-turn.X, -turn.Y);
        if (!vertical)
        {
            way.X += turn.Y;
        }

        velocity = Vector2.Zero;
        Vector2 position = OnlyFreeAxes(content.AnchoredPosition + way * UnitsPerNotch);
        content.AnchoredPosition = movement == ScrollMovement.Unrestricted ? position : position - ExcessAt(position);
    }

    protected internal override void OnDisable()
    {
        drag = null;
        velocity = Vector2.Zero;
    }

    protected internal override void OnLateUpdate()
    {
        if (!content.Exists())
        {
            return;
        }

        // The interface goes on while game time stands.
        float seconds = Time.RealDelta;
        Vector2 position = content.AnchoredPosition;
        if (IsDragged)
        {
            velocity = Vector2.Lerp(velocity, (position - lastPosition) / seconds, MathF.Min(1, seconds * 10));
        }
        else
        {
            Glide(ref position, seconds);
            if (position != content.AnchoredPosition)
            {
                content.AnchoredPosition = position;
            }
        }

        lastPosition = position;
    }

    private static float Share(float before, float hidden) => hidden <= 0 ? 0 : before / hidden;

    private void Glide(ref Vector2 position, float seconds)
    {
        Vector2 excess = movement == ScrollMovement.Unrestricted ? Vector2.Zero : ExcessAt(position);
        if (excess != Vector2.Zero)
        {
            velocity = Vector2.Zero;
            Vector2 rest = movement == ScrollMovement.Clamped ? Vector2.Zero : excess * MathF.Exp(-seconds / MathF.Max(elasticity, 1e-3f));
            position -= excess - (rest.Length() < 0.5f ? Vector2.Zero : rest);
            return;
        }

        velocity *= glides ? MathF.Pow(glideLeft, seconds) : 0;
        if (velocity.LengthSquared() < 1)
        {
            velocity = Vector2.Zero;
            return;
        }

        position = OnlyFreeAxes(position + velocity * seconds);
    }

    private Vector2 OnlyFreeAxes(Vector2 position)
    {
        Vector2 now = content.AnchoredPosition;
        return new Vector2(horizontal ? position.X : now.X, vertical ? position.Y : now.Y);
    }

    /// <summary>How far the content would lie off its border if it stood there.</summary>
    private Vector2 ExcessAt(Vector2 position)
    {
        Rect inside = ContentRect;
        Rect view = Box.LocalRect;
        Vector2 min = inside.Min + position - content.AnchoredPosition;
        Vector2 max = min + inside.Size;
        return new Vector2(
            horizontal ? Excess(min.X, max.X, view.X, view.Max.X, keepsHigh: false) : 0,
            vertical ? Excess(min.Y, max.Y, view.Y, view.Max.Y, keepsHigh: true) : 0);
    }

    /// <summary>Content smaller than the view stays at its start: left, or on top.</summary>
    private static float Excess(float min, float max, float viewMin, float viewMax, bool keepsHigh)
    {
        if (max - min <= viewMax - viewMin)
        {
            return keepsHigh ? max - viewMax : min - viewMin;
        }

        return min > viewMin ? min - viewMin : max < viewMax ? max - viewMax : 0;
    }

    /// <summary>The farther the finger pulls, the less the content follows.</summary>
    private Vector2 Stretched(Vector2 excess)
    {
        Vector2 view = Box.Size;
        return new Vector2(Stretched(excess.X, view.X), Stretched(excess.Y, view.Y));
    }

    private static float Stretched(float excess, float view) =>
        view <= 0 ? 0 : MathF.CopySign((1 - 1 / (MathF.Abs(excess) * Softness / view + 1)) * view, excess);
}
