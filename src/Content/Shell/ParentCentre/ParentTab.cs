/*
 * Builds the tabs of the parents' corner out of the pages themselves: each page carries its tab
 * record, and AddAllTo turns that into a button. A click asks for the page's state, and the
 * button's list of state changes then switches the page's window and the tab's own highlight
 * together. The pages must be complete beforehand, because each tab holds an entry for every one
 * of them.
 */
using System.Numerics;
using Bravonauts.App;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>How a page of the parents' corner is called, and the round picture beside its name.</summary>
internal sealed record ParentTab(string Term, Color Color, Sprite Picture, bool IsPortrait = false)
{
    private const float DiscSize = 78;

    /// <summary>A tab for each page. It leads there and brings the page.</summary>
    public static IEnumerable<Button> AddAllTo(UIRect parent, IReadOnlyList<ParentPage> pages) =>
        [.. pages.Select(page => page.Tab.AddTo(parent, page, pages))];

    private Button AddTo(UIRect parent, ParentPage page, IReadOnlyList<ParentPage> pages)
    {
        Image touch = parent.AddElement<Image>($"Tab {page.State}", default, author: image => image.color = Color.Clear);
        Image chosen = touch.AddElement<Image>("Chosen", default, author: image =>
        {
            (image.sprite, image.takesRays) = (Drawn.Bar(DiscSize + 8), false);
            image.Box.Stretch();
        });
        // Off at first, just as ParentPage leaves the window off, so that highlight and page start
        // out in step.
        chosen.SceneObject.SetActive(false);
        AddPicture(touch);
        AddName(touch);
        touch.SceneObject.Add<TurnsWithLanguage>();

        Button button = touch.SceneObject.Add<Button>();
        button.onClick.Call(touch.Transform, static place => place.PlaySound("sfx_Zbv_ui_MainMenu_button"));
        touch.SceneObject.Add<UIStateChangingButton>(it =>
        {
            (it.buttons, it.OnClickNewState) = ([button], page.State);
            List<SceneObject?> own = [page.Window.SceneObject, chosen.SceneObject];
            // One entry for each page: its own state turns window and highlight on, each other
            // state turns the same two off. With three pages that makes one entry that enables and
            // two that disable. States outside the list have no entry here.
            it.onStateChangeObjects = [.. pages.Select(other => new ToggleOnStateChangeVo
            {
                State = other.State,
                ToggleObjects = other == page ? new ToggleObjectsVo { EnableThese = own } : new ToggleObjectsVo { DisableThese = own },
            })];
        });
        return button;
    }

    private void AddPicture(Image touch)
    {
        UIRect place = touch.AddElement<UIRect>("Picture", new Vector2(DiscSize));
        place.AnchorMin = place.AnchorMax = new Vector2(0, 0.5f);
        // Half the disc plus 4 puts its middle at 43 from the left edge, so the disc runs from 4
        // to 82.
        place.AnchoredPosition = new Vector2(DiscSize / 2 + 4, 0);
        if (IsPortrait)
        {
            place.AddPortrait(Picture, Color, DiscSize);
        }
        else
        {
            place.AddSign(Picture, Color, DiscSize);
        }
    }

    private void AddName(Image touch)
    {
        Label name = touch.AddElement<Label>("Name", default);
        name.Box.Stretch();
        // Starts at 78 + 26 = 104, which leaves 22 free after the picture.
        name.Box.OffsetMin = new Vector2(DiscSize + 26, 0);
        name.Box.OffsetMax = new Vector2(-24, 0);
        name.SceneObject.Add<TextProfileSetter>(it => it.textProfile = ParentLook.Tab);
        name.SceneObject.Add<TranslatedLabel>().term = Term;
    }
}
