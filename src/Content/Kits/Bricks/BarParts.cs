/*
 * Supplies the colours, shapes and interface parts from which bars of building material are put
 * together. AddRow gives a panel a clipped window with a row that scrolls sideways, and MakeItem
 * gives a button template to fill such a row with. Both rely on Gap: the touch margin of an item
 * is half the spacing of the row, so the two must change together.
 */
using System.Numerics;
using Bravonauts.Content.Shell;

namespace Bravonauts.Content.Kits;

/// <summary>What bars full of building material are made of.</summary>
public static class BarParts
{
    public const float Gap = 12;

    public static readonly Color Cobalt = Color.FromHex("2F72E8");
    public static readonly Color Sky = Color.FromHex("8DB4F5");
    public static readonly Color Butter = Color.FromHex("FBE3A4");
    public static readonly Sprite Plate = Drawn.Bar(90);
    public static readonly Sprite Tile = Drawn.Bar(64);

    /// <param name="anchor">Where it hangs on its parent.</param>
    public static Image AddPart(this Component parent, string name, Sprite? picture, Color color, Vector2 size, Vector2 anchor)
    {
        // Both anchors are the same point, so the part keeps its size when the parent changes its
        // own.
        Image made = parent.AddElement<Image>(name, size, author: it => (it.sprite, it.color) = (picture, color));
        (made.Box.AnchorMin, made.Box.AnchorMax, made.Box.AnchoredPosition) = (anchor, anchor, Vector2.Zero);
        return made;
    }

    /// <summary>
    /// Takes no rays, so a touch on the picture reaches the button beneath it.
    /// </summary>
    public static Image AddPicture(this Component at, Sprite picture, Vector2 size) =>
        at.AddElement<Image>("Picture", size, author: it => (it.sprite, it.takesRays) = (picture, false));

    /// <summary>A row of buttons that scrolls sideways, in all of the panel.</summary>
    public static ScrollView AddRow(this Component panel)
    {
        UIRect window = panel.AddElement<UIRect>("Window", default);
        window.Stretch();
        window.OffsetMin = new Vector2(Gap, 0);
        window.OffsetMax = new Vector2(-Gap, 0);
        window.SceneObject.Add<RectMask>();
        // Cannot be seen, but gives a finger something to drag where no item is.
        window.SceneObject.Add<Image>(it => it.color = Color.Clear);
        window.SceneObject.Add<HeardWhenTouched>();
        UIRect row = window.AddElement<UIRect>("Row", default);
        // As high as the window but with no width of its own. The layout widens it to fit its
        // children, and the pivot at the left makes it grow to the right.
        row.Stretch(default, Vector2.UnitY);
        row.Pivot = new Vector2(0, 0.5f);
        row.SceneObject.Add<RowLayout>(it =>
        {
            it.spacing = Gap;
            it.fitsChildren = true;
            it.alignment = Alignment.MiddleLeft;
            it.padding = new Edges(Gap, Gap, 0, 0);
        });
        return window.SceneObject.Add<ScrollView>(view => (view.content, view.vertical) = (row, false));
    }

    /// <summary>A template for a row. Touched areas of neighbours meet, so that no finger begins between two.</summary>
    public static Image MakeItem(Vector2 size)
    {
        SceneObject made = new("Item") { Layer = Layers.UI };
        made.Add<UIRect>().Size = size;
        made.Add<Button>();
        // Negative padding widens the touched area by 6 on each side, which fills the 12 between
        // two items.
        return made.Add<Image>(it => (it.sprite, it.color, it.rayPadding) = (Tile, Butter, new Edges(-Gap / 2)));
    }
}
