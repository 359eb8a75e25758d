using System.Numerics;

namespace Engine;

/// <summary>Puts interfaces together in code.</summary>
public static class UIElements
{
    /// <summary>Lays a canvas over the picture. It keeps its size in units on every screen.</summary>
    /// <param name="order">Those with a higher one cover the others.</param>
    public static Canvas AddCanvas(this SceneObject root, int order = 0)
    {
        Canvas canvas = root.Add<Canvas>(it => it.sortingOrder = order);
        root.Add<CanvasScaler>();
        return canvas;
    }

    /// <summary>Makes an object of its own below this one, on the layer of the interface, and answers its component of this kind.</summary>
    /// <param name="at">Where its middle lies, seen from the parent's.</param>
    /// <param name="author">Sets it up before it wakes.</param>
    public static T AddElement<T>(this Component parent, string name, Vector2 size, Vector2 at = default, Action<T>? author = null)
        where T : Component, new()
    {
        var made = new SceneObject(name, parent.Transform) { Layer = Layers.UI };
        UIRect box = made.Add<UIRect>();
        box.Size = size;
        box.AnchoredPosition = at;
        if (box is not T component)
        {
            return made.Add(author);
        }

        author?.Invoke(component);
        return component;
    }
}
