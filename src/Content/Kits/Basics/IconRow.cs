using System.Numerics;

namespace Bravonauts.Content.Kits;

/// <summary>Icons side by side at the upper edge of the picture: what a game still asks for, and what is done.</summary>
public static class IconRow
{
    /// <summary>Where they grow to the left, to leave the way home its room in tall windows, too.</summary>
    public static readonly Vector2 RightCorner = Vector2.One;
    public static readonly Vector2 Middle = new(0.5f, 1);

    /// <param name="place">Where the row is held: see <see cref="RightCorner"/> and <see cref="Middle"/>.</param>
    /// <param name="size">Room for all icons.</param>
    /// <param name="offset">From that place.</param>
    public static UIRect AddIconRow(this Component canvas, string name, Vector2 place, Vector2 size, float spacing, Vector2 offset = default)
    {
        UIRect row = canvas.AddElement<UIRect>(name, size, author: box => box.PinTo(place, offset));
        row.SceneObject.Add<RowLayout>(it => (it.spacing, it.alignment) = (spacing, place == RightCorner ? Alignment.TopRight : Alignment.TopCenter));
        return row;
    }

    /// <summary>A new round: as many fresh icons in place of the last ones.</summary>
    public static void Renew<T>(this List<T> icons, T template, Transform row, int amount) where T : Component
    {
        icons.ForEach(static icon => icon.SceneObject.Destroy());
        icons.Clear();
        for (int i = 0; i < amount; i++)
        {
            icons.Add(template.Spawn(row));
        }
    }
}
