/*
 * Makes the pieces of which the parents' pages consist: rows, translated words, signs and
 * portraits on discs, and switches. The larger ones are built from the smaller: AddSwitchRow asks
 * AddRow for a row with free room at its end, fills that with AddSwitch and moves it into place
 * with PutAtEnd. Heights come from the words, as labels fit their text and rows fit their labels,
 * so a row is given no size of its own.
 */
using System.Numerics;
using Bravonauts.App;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>Of what the pages of the parents' corner are put together.</summary>
internal static class ParentElements
{
    private const float IconSize = 112;

    /// <summary>A white card with a picture and words.</summary>
    /// <param name="textTerm">Empty for none.</param>
    /// <param name="roomAtEnd">For a control that stands there: see <see cref="PutAtEnd"/>.</param>
    public static Image AddRow(this UIRect column, string name, Sprite icon, Color color, string headingTerm,
        string textTerm = "", float roomAtEnd = 0) =>
        column.AddRow(name, place => place.AddSign(icon, color, IconSize), headingTerm, textTerm, roomAtEnd);

    /// <summary>
    /// Leaves the picture to the caller: addPicture gets an empty box, 112 wide and high, that
    /// already stands in its place.
    /// </summary>
    private static Image AddRow(this UIRect column, string name, Action<UIRect> addPicture, string headingTerm, string textTerm, float roomAtEnd)
    {
        Image row = column.AddElement<Image>(name, default, author: image => image.sprite = Drawn.Bar(90));
        row.SceneObject.Add<ColourProfileSetter>(it => it.colourProfile = ParentLook.Row);
        row.SceneObject.Add<ColumnLayout>(it =>
        {
            // A heading alone gets twice the border, so that a row without text does not become
            // too flat for its icon.
            float border = textTerm.Length > 0 ? 22 : 44;
            it.spacing = 4;
            // The words start at 112 + 66 = 178. The icon reaches from 30 to 142, so 36 stay free
            // between them.
            it.padding = new Edges(IconSize + 66, 44 + roomAtEnd, border, border);
            it.stretchesChildren = true;
            it.fitsChildren = true;
        });
        UIRect place = row.AddElement<UIRect>("Icon", new Vector2(IconSize));
        place.AnchorMin = place.AnchorMax = new Vector2(0, 0.5f);
        place.AnchoredPosition = new Vector2(30 + IconSize / 2, 0);
        // Keeps the icon out of the column that stacks the words; its anchors place it instead.
        place.SceneObject.Add<StandsAside>();
        addPicture(place);
        row.Box.AddWords(ParentLook.Heading, headingTerm);
        if (textTerm.Length > 0)
        {
            row.Box.AddWords(ParentLook.Text, textTerm);
        }

        row.SceneObject.Add<TurnsWithLanguage>();
        return row;
    }

    /// <summary>As high as its words need it in each language.</summary>
    public static Label AddWords(this UIRect column, TextProfileSo look, string term)
    {
        // Names the object by what follows the slash: Help/title becomes title. Without a slash,
        // IndexOf gives −1 and the whole term is used.
        Label label = column.AddElement<Label>(term[(term.IndexOf('/') + 1)..], default);
        label.SceneObject.Add<TextProfileSetter>(it => it.textProfile = look);
        label.SceneObject.Add<TranslatedLabel>(it => (it.term, it.fitsHeight) = (term, true));
        return label;
    }

    /// <summary>A white sign on a disc.</summary>
    public static void AddSign(this UIRect place, Sprite sign, Color color, float size) =>
        AddDisc(place, color, size)
            .AddElement<Image>("Picture", new Vector2(size * 0.62f), author: image => (image.sprite, image.takesRays) = (sign, false));

    /// <summary>Somebody who looks out of a round window.</summary>
    public static void AddPortrait(this UIRect place, Sprite portrait, Color color, float size)
    {
        // The disc is 0.97 of the size, and its mask cuts the portrait. The frame's ring covers
        // 0.91 to 0.99, so it hides the cut edge; it is added to the place, not to the disc, or it
        // would be cut too.
        Image disc = AddDisc(place, color, size * 0.97f);
        disc.SceneObject.Add<Mask>();
        disc.AddElement<Image>("Portrait", new Vector2(size), author: image => (image.sprite, image.takesRays) = (portrait, false));
        place.AddElement<Image>("Frame", new Vector2(size), author: image => (image.sprite, image.takesRays) = (ParentIcons.Frame, false));
    }

    private static Image AddDisc(UIRect place, Color color, float size) =>
        place.AddElement<Image>("Disc", new Vector2(size),
            author: image => (image.sprite, image.color, image.takesRays) = (Drawn.Disc, color, false));

    /// <summary>Lets a control stand where the reader's eye leaves the row.</summary>
    public static T PutAtEnd<T>(this T control) where T : Component
    {
        // Reckons with the control's size, which therefore has to be set before. A switch 150 wide
        // gets its middle at −36 − 75 = −111, so it ends 36 before the row does.
        UIRect box = control.SceneObject.Get<UIRect>()!;
        control.SceneObject.Add<StandsAside>();
        box.AnchorMin = box.AnchorMax = new Vector2(1, 0.5f);
        box.AnchoredPosition = new Vector2(-36 - box.Size.X / 2, 0);
        return control;
    }

    /// <summary>A row with a switch, green while it is on. Add to it what reads and stores the choice: see <see cref="ParentChoice"/>.</summary>
    public static SceneObject AddSwitchRow(this UIRect column, string name, Sprite icon, Color color, string headingTerm)
    {
        var size = new Vector2(150, 84);
        // The room is 150 + 20 = 170, which makes the border at the end 214. The switch takes up
        // 186 of it, counted from the edge, and 28 remain between it and the words.
        Image row = column.AddRow(name, icon, color, headingTerm, roomAtEnd: size.X + 20);
        // Hands back the object of the switch, not of the row, so that what the caller adds sits
        // beside its slider and toggle.
        return row.AddSwitch($"{name} switch", size).PutAtEnd().SceneObject;
    }

    private static ToggleComponent AddSwitch(this Image row, string name, Vector2 size)
    {
        Image track = row.AddElement<Image>(name, size, author: image => (image.sprite, image.takesRays) = (Drawn.Bar(size.Y), false));
        // The knob's middle moves along this way, which is shorter than the track by its height:
        // 150 − 84 = 66. The knob is 70 wide, so it stays 7 from the edge at both ends.
        UIRect way = track.AddElement<UIRect>("Way", size - new Vector2(size.Y, 0));
        Image knob = way.AddElement<Image>("Knob", new Vector2(size.Y - 14), author: image => (image.sprite, image.takesRays) = (Drawn.Disc, false));
        // Track and knob let touches pass; this clear image catches them over the whole switch.
        Image touch = track.AddElement<Image>("Touch", size, author: image => image.color = Color.Clear);
        Slider slider = track.SceneObject.Add<Slider>(it => (it.handle, it.takesWholeNumbers) = (knob.Box, true));
        ToggleComponent toggle = track.SceneObject.Add<ToggleComponent>(it =>
            (it.background, it.handler, it.defaultColor) = (track, touch, Color.FromHex("B8C4D0")));
        track.SceneObject.Add<ToggleComponentSelectedColourProfileSetter>(it => it.colourProfile = ParentLook.On);
        // The new value is not passed on: the toggle only hears that it has changed.
        slider.onChanged.Call(toggle, static (it, _) => it.OnValueChanged());
        return toggle;
    }
}
