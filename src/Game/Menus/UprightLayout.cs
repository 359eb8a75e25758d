using System.Numerics;

namespace Bravonauts.Menus;

/// <summary>Another order for what lies on an element, for when its parent is higher than wide.</summary>
public sealed class UprightLayout : Arrangement
{
    /// <summary>The element's own size then.</summary>
    public Vector2 size;

    /// <summary>Where its parts lie then.</summary>
    public List<(UIRect Part, Vector2 At)> places = [];

    private Vector2 usualSize;
    private Vector2[] usualPlaces = [];

    private bool IsUpright => Box.Parent is { } parent && parent.Size.Y > parent.Size.X;

    protected override void OnWake() => (usualSize, usualPlaces) = (Box.Size, [.. places.Select(static place => place.Part.AnchoredPosition)]);

    protected override int Describe() => HashCode.Combine(IsUpright);

    protected override void Arrange()
    {
        bool isUpright = IsUpright;
        Box.Size = isUpright ? size : usualSize;
        for (int i = 0; i < places.Count; i++)
        {
            places[i].Part.AnchoredPosition = isUpright ? places[i].At : usualPlaces[i];
        }
    }
}
