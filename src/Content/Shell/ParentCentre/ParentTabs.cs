/*
 * Adds tabs one at a time to a fixed list of states and pages. The count of buttons made so far
 * picks the page for the next call, so Add has to be called in the order of the pages and no more
 * often than there are pages. Each tab gets its look first, then a button whose state changes show
 * its own page and hide it for the others.
 */
using System.Numerics;
using Bravonauts.App;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>The tabs of the parents' corner. Each leads to its page, and brings it.</summary>
internal sealed class ParentTabs(UIRect parent, IReadOnlyList<(UIState State, ParentPage Page)> pages)
{
    private const float DiscSize = 78;

    /// <summary>
    /// Doubles as the position in the list of pages: an entry added or removed from outside would
    /// shift which page the next tab gets.
    /// </summary>
    public List<Button> Buttons { get; } = [];

    /// <summary>The next one, in the order of the pages.</summary>
    public void Add(string term, Color color, Sprite picture, float pictureSize = 0.62f)
    {
        (UIState state, ParentPage page) = pages[Buttons.Count];
        // Only the last part of the term goes into the name: "ParentCentre/places" gives "Tab
        // places", and a term without a slash is taken whole.
        Image touch = parent.AddElement<Image>($"Tab {term.Split('/')[^1]}", default, author: image => image.color = Color.Clear);
        Image chosen = touch.AddElement<Image>("Chosen", default, author: image =>
        {
            (image.sprite, image.takesRays) = (Drawn.Bar(DiscSize + 8), false);
            image.Box.Stretch();
        });
        chosen.SceneObject.SetActive(false);
        Image disc = touch.AddElement<Image>("Disc", new Vector2(DiscSize), author: image =>
        {
            (image.sprite, image.color, image.takesRays) = (Drawn.Disc, color, false);
            image.Box.AnchorMin = image.Box.AnchorMax = new Vector2(0, 0.5f);
            image.Box.AnchoredPosition = new Vector2(DiscSize / 2 + 4, 0);
        });
        // Cuts the picture to the round of the disc, which matters once pictureSize comes near 1.
        // At 0.62 the picture is about 48 wide on a disc of 78.
        disc.SceneObject.Add<Mask>();
        disc.AddElement<Image>("Picture", new Vector2(DiscSize * pictureSize), author: image => (image.sprite, image.takesRays) = (picture, false));
        Label name = touch.AddElement<Label>("Name", default);
        name.Box.Stretch();
        name.Box.OffsetMin = new Vector2(DiscSize + 26, 0);
        name.Box.OffsetMax = new Vector2(-24, 0);
        name.SceneObject.Add<TextProfileSetter>(it => it.textProfile = ParentLook.Tab);
        name.SceneObject.Add<TranslatedLabel>().term = term;
        touch.SceneObject.Add<TurnsWithLanguage>();

        Button button = touch.SceneObject.Add<Button>();
        button.onClick.Call(touch.Transform, static place => place.PlaySound("sfx_Zbv_ui_MainMenu_button"));
        touch.SceneObject.Add<UIStateChangingButton>(it =>
        {
            (it.buttons, it.OnClickNewState) = ([button], state);
            List<SceneObject?> own = [page.Window.SceneObject, chosen.SceneObject];
            // Pages are matched by state alone, so the states in the list have to differ: two
            // pages that shared one would both count as this tab's own.
            it.onStateChangeObjects = [.. pages.Select(other => new ToggleOnStateChangeVo
            {
                State = other.State,
                ToggleObjects = other.State == state ? new ToggleObjectsVo { EnableThese = own } : new ToggleObjectsVo { DisableThese = own },
            })];
        });
        // Comes last, since it moves the next call on to the next page.
        Buttons.Add(button);
    }
}
