using System.Numerics;
using Bravonauts.App;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>A page of the parents' corner: a column of texts and rows. It scrolls where the window is too small for all of it.</summary>
/// <param name="Window">Comes and goes as a whole. Stays away until its tab is chosen.</param>
internal sealed record ParentPage(Image Window, UIRect Column)
{
    private const float IconSize = 112;

    private static readonly Vector2 LinkSize = new(390, 92);

    public CanvasGroup Group => Window.SceneObject.Get<CanvasGroup>()!;

    public static ParentPage AddTo(UIRect card, string name)
    {
        Image window = card.AddElement<Image>(name, default, author: image =>
        {
            image.color = Color.Clear;
            image.Box.Stretch();
        });
        window.SceneObject.Add<RectMask>();
        window.SceneObject.Add<CanvasGroup>(group => (group.alpha, group.blocksRays) = (0, false));
        UIRect column = window.AddElement<UIRect>("Column", default, author: box =>
        {
            box.Pivot = new Vector2(0.5f, 1);
            box.Stretch(from: new Vector2(0, 1));
        });
        column.SceneObject.Add<ColumnLayout>(it => (it.spacing, it.padding, it.stretchesChildren, it.fitsChildren) = (24, new Edges(50, 50, 54, 40), true, true));
        window.SceneObject.Add<ScrollView>(view => (view.content, view.horizontal) = (column, false));
        window.SceneObject.SetActive(false);
        return new ParentPage(window, column);
    }

    public ParentPage Say(TextProfileSo look, string term)
    {
        Column.AddWords(look, term);
        return this;
    }

    /// <summary>A white card with a picture and words.</summary>
    /// <param name="textTerm">Empty for none.</param>
    /// <param name="roomAtEnd">For a control that stands there: see <see cref="ParentElements.PutAtEnd"/>.</param>
    public Image AddRow(string name, Sprite icon, Color color, string headingTerm, string textTerm = "", float roomAtEnd = 0)
    {
        Image row = Column.AddElement<Image>(name, default, author: image => image.sprite = Drawn.Bar(90));
        row.SceneObject.Add<ColourProfileSetter>(it => it.colourProfile = ParentLook.Row);
        row.SceneObject.Add<ColumnLayout>(it =>
        {
            float border = textTerm.Length > 0 ? 22 : 44;
            (it.spacing, it.padding, it.stretchesChildren, it.fitsChildren) = (4, new Edges(IconSize + 66, 44 + roomAtEnd, border, border), true, true);
        });
        Image disc = row.AddElement<Image>("Icon", new Vector2(IconSize), author: image =>
        {
            (image.sprite, image.color, image.takesRays) = (Drawn.Disc, color, false);
            image.Box.AnchorMin = image.Box.AnchorMax = new Vector2(0, 0.5f);
            image.Box.AnchoredPosition = new Vector2(30 + IconSize / 2, 0);
        });
        disc.SceneObject.Add<StandsAside>();
        disc.AddElement<Image>("Picture", new Vector2(IconSize * 0.62f), author: image => (image.sprite, image.takesRays) = (icon, false));
        row.Box.AddWords(ParentLook.Heading, headingTerm);
        if (textTerm.Length > 0)
        {
            row.Box.AddWords(ParentLook.Text, textTerm);
        }

        row.SceneObject.Add<TurnsWithLanguage>();
        return row;
    }

    /// <summary>A button for each page outside the app that this build has an address for.</summary>
    public void AddLinks(params ReadOnlySpan<(SpecialButtons Link, string Term)> links)
    {
        UIRect place = Column.AddElement<UIRect>("Links", default);
        place.SceneObject.Add<GridLayout>(it => (it.cellSize, it.spacing, it.alignment, it.fitsChildren) = (LinkSize, new Vector2(20), Alignment.MiddleCenter, true));
        foreach ((SpecialButtons link, string term) in links)
        {
            if (link.Address() is { Length: > 0 } address)
            {
                Button button = place.AddWide(link.ToString(), term, MenuCard.Plain, LinkSize, default);
                button.SceneObject.Add<UIOpenUrlOnClick>(it => (it.button, it.url) = (button, address));
            }
        }
    }
}

internal static class ParentElements
{
    /// <summary>As high as its words need it in each language.</summary>
    public static Label AddWords(this UIRect column, TextProfileSo look, string term)
    {
        Label label = column.AddElement<Label>(term[(term.IndexOf('/') + 1)..], default);
        label.SceneObject.Add<TextProfileSetter>(it => it.textProfile = look);
        label.SceneObject.Add<TranslatedLabel>(it => (it.term, it.fitsHeight) = (term, true));
        return label;
    }

    /// <summary>Lets a control stand where the reader's eye leaves the row.</summary>
    public static T PutAtEnd<T>(this T control) where T : Component
    {
        UIRect box = control.SceneObject.Get<UIRect>()!;
        control.SceneObject.Add<StandsAside>();
        box.AnchorMin = box.AnchorMax = new Vector2(1, 0.5f);
        box.AnchoredPosition = new Vector2(-36 - box.Size.X / 2, 0);
        return control;
    }

    /// <summary>A switch for a row: green while it is on.</summary>
    public static ToggleComponent AddSwitch(this Component row, string name)
    {
        var size = new Vector2(150, 84);
        Image track = row.AddElement<Image>(name, size, author: image => (image.sprite, image.takesRays) = (Drawn.Bar(size.Y), false));
        UIRect way = track.AddElement<UIRect>("Way", size - new Vector2(size.Y, 0));
        Image knob = way.AddElement<Image>("Knob", new Vector2(size.Y - 14), author: image => (image.sprite, image.takesRays) = (Drawn.Disc, false));
        Image touch = track.AddElement<Image>("Touch", size, author: image => image.color = Color.Clear);
        Slider slider = track.SceneObject.Add<Slider>(it => (it.handle, it.takesWholeNumbers) = (knob.Box, true));
        ToggleComponent toggle = track.SceneObject.Add<ToggleComponent>(it =>
            (it.background, it.handler, it.defaultColor, it.selectedColor) = (track, touch, Color.FromHex("B8C4D0"), MenuCard.Yes));
        slider.onChanged.Call(toggle, static (it, _) => it.OnValueChanged());
        return toggle;
    }
}
