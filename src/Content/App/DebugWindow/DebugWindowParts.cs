/*
 * Small building blocks from which the developers' window, its log and its member rows are put
 * together. Nearly everything goes through Area, which makes an object with a box, placed by
 * fractions of its parent, and fills it if a colour is given. Row swaps the fractions for a fixed
 * size, and the controls add their component and connect it to the child objects it needs. Nothing
 * is kept between calls: each caller owns what it gets back.
 */
using System.Numerics;

namespace Bravonauts.Content;

/// <summary>Plain areas, texts and controls for tools of developers.</summary>
internal static class DebugWindowParts
{
    public static readonly Color Dark = new(0.05f, 0.06f, 0.1f, 0.85f);
    public static readonly Color Pale = new(1, 1, 1, 0.2f);

    private const float FontSize = 22;

    /// <summary>A part of its parent, given by two of its points.</summary>
    public static UIRect Area(string name, SceneObject? parent, Vector2 from, Vector2 to, Color? color = null)
    {
        // Without a parent the object stands alone, which is how the callers make templates for
        // rows and inputs.
        var area = new SceneObject(name, parent?.Transform) { Layer = Layers.UI };
        UIRect box = area.Add<UIRect>();
        box.Stretch(from, to);
        // No colour means no Image at all, so a caller can add its own afterwards, as Pressable
        // and Switching do.
        if (color is { } filled)
        {
            area.Add<Image>(image => image.color = filled);
        }

        return box;
    }

    /// <summary>Keeps its height while a column gives it its width.</summary>
    public static UIRect Row(string name, float height, SceneObject? parent = null)
    {
        // Both anchors are the same point, so the size is absolute and doesn't follow the parent.
        // The width of 600 is a start value, which a column that stretches its children replaces.
        UIRect row = Area(name, parent, Vector2.Zero, Vector2.Zero);
        row.Size = new Vector2(600, height);
        return row;
    }

    /// <summary>
    /// Spans the full height of its parent and the given part of its width, less 8 units on either
    /// side, so that neighbouring texts don't touch.
    /// </summary>
    public static Label Text(string name, SceneObject parent, Alignment alignment = Alignment.MiddleLeft, float from = 0, float to = 1)
    {
        UIRect box = Area(name, parent, new Vector2(from, 0), new Vector2(to, 1));
        (box.OffsetMin, box.OffsetMax) = (new Vector2(8, 0), new Vector2(-8, 0));
        return box.SceneObject.Add<Label>(label =>
        {
            label.style.fontSize = FontSize;
            label.style.alignment = alignment;
            // Names and log messages are shown on one line and letter for letter: text that looks
            // like a markup tag stays visible. A caller that wants wrapping turns it on
            // afterwards.
            label.style.wraps = false;
            label.style.readsTags = false;
        });
    }

    public static Button Pressable(SceneObject area, Color? color = null)
    {
        area.Add<Image>(image => image.color = color ?? Pale);
        return area.Add<Button>();
    }

    /// <summary>Rows that scroll: answers what holds them.</summary>
    public static (ScrollView View, UIRect Content) Scrolling(SceneObject area)
    {
        // Invisible, but it gives the whole area a graphic, also where there is no row.
        area.Add<Image>(image => image.color = Color.Clear);
        area.Add<RectMask>();
        // Anchored along the upper edge and, with the pivot at the top, growing downwards: the
        // first row stays in place while more are added. The column makes the content as high as
        // its rows.
        UIRect content = Area("Content", area, Vector2.UnitY, Vector2.One);
        content.Pivot = new Vector2(0.5f, 1);
        content.SceneObject.Add<ColumnLayout>(column => (column.fitsChildren, column.stretchesChildren, column.spacing) = (true, true, 2));
        ScrollView view = area.Add<ScrollView>();
        view.content = content;
        view.horizontal = false;
        view.movement = ScrollMovement.Clamped;
        return (view, content);
    }

    public static InputField Typing(string name, SceneObject parent, float from = 0, float to = 1)
    {
        // The label is made first, because the input field has to be given the label that shows
        // its text.
        UIRect box = Area(name, parent, new Vector2(from, 0), new Vector2(to, 1), Pale);
        Label typed = Text("Typed", box.SceneObject);
        return box.SceneObject.Add<InputField>(input => input.label = typed);
    }

    public static Slider Sliding(string name, SceneObject parent, Color color, float from = 0, float to = 1)
    {
        // Leaves a fifth of the height free above and below, so that sliders in adjoining rows
        // stay apart.
        UIRect box = Area(name, parent, new Vector2(from, 0.2f), new Vector2(to, 0.8f), Pale);
        UIRect fill = Area("Fill", box.SceneObject, Vector2.Zero, Vector2.One, color);
        return box.SceneObject.Add<Slider>(slider => slider.fill = fill);
    }

    public static Toggle Switching(string name, SceneObject parent)
    {
        // Both anchors are on the left edge, so the box takes its width of 40 from the offset
        // below and its height from the parent.
        UIRect box = Area(name, parent, Vector2.Zero, Vector2.UnitY, Pale);
        box.OffsetMax = new Vector2(40, 0);
        // The area gets no colour, since the Image is added here and kept: the toggle needs it as
        // its mark.
        Image mark = Area("Mark", box.SceneObject, new Vector2(0.2f), new Vector2(0.8f)).SceneObject.Add<Image>();
        return box.SceneObject.Add<Toggle>(toggle => toggle.mark = mark);
    }
}
