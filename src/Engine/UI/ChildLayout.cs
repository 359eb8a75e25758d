using System.Numerics;

namespace Engine;

/// <summary>Keeps its element where it is while a layout lines up the others.</summary>
public sealed class StandsAside : Component;

/// <summary>Lines up the active children, each by its own size.</summary>
public abstract class ChildLayout : Arrangement
{
    public Edges padding;

    /// <summary>Where the children stand together if there is room left.</summary>
    public Alignment alignment = Alignment.TopLeft;

    /// <summary>Grows and shrinks with the children, as the content of a scroll view does.</summary>
    public bool fitsChildren;

    private readonly List<UIRect> children = [];

    protected override int Describe()
    {
        var hash = new HashCode();
        hash.Add(padding);
        hash.Add(alignment);
        hash.Add(Box.Size);
        foreach (Transform child in Transform.Children)
        {
            if (IsLinedUp(child))
            {
                hash.Add(child);
                hash.Add(child.SceneObject.Get<UIRect>()?.Size);
            }
        }

        DescribeSettings(ref hash);
        return hash.ToHashCode();
    }

    protected override void Arrange()
    {
        children.Clear();
        foreach (Transform child in Transform.Children)
        {
            if (IsLinedUp(child) && child.SceneObject.Get<UIRect>() is { } element)
            {
                children.Add(element);
            }
        }

        Vector2 border = new(padding.Left + padding.Right, padding.Top + padding.Bottom);
        Vector2 needed = Measure(children, Box.Size - border);
        if (fitsChildren)
        {
            FitBox(needed + border);
        }

        Rect room = padding.Inside(new Rect(0, -Box.Size.Y, Box.Size.X, Box.Size.Y));
        Vector2 left = room.Size - needed;
        Place(children, new Vector2(room.X + left.X * alignment.Across() / 2, room.Max.Y - left.Y * alignment.Down() / 2), needed);
    }

    private static bool IsLinedUp(Transform child) =>
        child.SceneObject.ActiveSelf && !child.IsDestroyed && child.SceneObject.Get<StandsAside>() == null;

    protected abstract void DescribeSettings(ref HashCode hash);

    /// <summary>The size of all children together.</summary>
    protected abstract Vector2 Measure(List<UIRect> children, Vector2 room);

    /// <summary>Puts the children into a block of that size, given by its upper left corner.</summary>
    protected abstract void Place(List<UIRect> children, Vector2 corner, Vector2 size);

    protected virtual void FitBox(Vector2 size) => Box.Size = size;

    /// <summary>Places count from the parent's upper left corner, and go on to do so when code moves the child later.</summary>
    protected static void Put(UIRect child, Vector2 upperLeft)
    {
        Vector2 size = child.Size;
        child.AnchorMin = child.AnchorMax = new Vector2(0, 1);
        child.Size = size;
        child.AnchoredPosition = upperLeft + new Vector2(size.X * child.Pivot.X, -size.Y * (1 - child.Pivot.Y));
    }
}
