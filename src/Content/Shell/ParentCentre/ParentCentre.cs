/*
 * Adds the parents' corner to the menu in two stages. AddTo at once makes only the buttons that
 * lead there, the review controller and a BuiltBehindGate that holds Build; the rooms themselves
 * are made when that runs it. Build goes from the ground and card to the portraits, then to the
 * pages that show them, then to the tabs made from the pages, and ends with the controllers, which
 * need pages and tabs. Heroes and portraits are matched by place, pages and controllers by their
 * state.
 */
using System.Collections;
using System.Numerics;
using Bravonauts.Content.Kits;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>What only grown-ups need, behind a gate.</summary>
public static class ParentCentre
{
    public static void AddTo(MenuPanels menu)
    {
        // Comes before the ways in, because their buttons are given it as what lies behind the
        // gate.
        BuiltBehindGate rooms = menu.Corner.SceneObject.Add<BuiltBehindGate>(it => it.build = place => Build(place, menu.Scene));
        AddWaysIn(menu.Corner, rooms);
        menu.Controllers.Add<InAppReviewController>();
    }

    /// <summary>
    /// Runs in steps: each yield hands control back, so the work need not fall into one frame.
    /// There is a pause after the ground, after each hero's pose and after each page, and the view
    /// starts hidden meanwhile.
    /// </summary>
    private static IEnumerator Build(UIRect place, Scene scene)
    {
        Image ground = place.AddElement<Image>("Parent centre", default, author: image => image.Box.Stretch());
        ground.SceneObject.Add<ColourProfileSetter>(it => it.colourProfile = ParentLook.Page);
        UIView view = ground.SceneObject.Add<UIView>(it => it.startsHidden = true);
        Label title = ground.Box.AddWords(ParentLook.RailTitle, "ParentCentre/title");
        Image card = ground.AddElement<Image>("Card", default, author: image => image.sprite = Drawn.Bar(110));
        card.SceneObject.Add<ColourProfileSetter>(it => it.colourProfile = ParentLook.Paper);
        yield return null;

        List<PictureStudio.Shot> poses = [];
        foreach (HeroPage hero in HeroPage.All)
        {
            poses.Add(hero.Pose());
            yield return null;
        }

        // One call takes all the pictures, so it has to wait for the last pose. PagesOn then pairs
        // them with HeroPage.All by place.
        Sprite[] portraits = PictureStudio.Take(scene, "Parents' heroes", poses, dots: 400);
        // Stands beside the ground instead of inside it; the settings and promotion pages get it
        // for what they lay over the corner.
        UIRect over = place.AddElement<UIRect>("Parent centre cards", default, author: box => box.Stretch());
        List<ParentPage> pages = [];
        // PagesOn lists calls, not pages: a page is built only when its call is made here, which
        // lets the pause fall between two of them.
        foreach (Func<ParentPage> add in PagesOn(card.Box, over, portraits))
        {
            pages.Add(add());
            yield return null;
        }

        Button[] tabs = [.. ParentTab.AddAllTo(ground.Box, pages)];
        Button close = ground.AddRound("Leave the corner", Drawn.Cross, MenuCard.No, 104, default);
        close.SceneObject.Add<AndroidBackButton>(back => back.graphic = close.SceneObject.Get<Image>());
        close.SceneObject.Add<UIStateChangingButton>(it => (it.buttons, it.OnClickNewState) = ([close], UIState.PlayPackBrowser));
        // Gets the boxes only now, when title, card, close button and tabs have all been made.
        ground.SceneObject.Add<ParentCentreShape>(it =>
        {
            it.title = title.Box;
            it.card = card.Box;
            it.close = close.SceneObject.Get<UIRect>();
            it.tabs = [.. tabs.Select(static tab => tab.SceneObject.Get<UIRect>()!)];
        });
        AddControllers(place.SceneObject, view, pages, tabs);
    }

    /// <summary>In the order of <see cref="ParentCentreStates"/>.</summary>
    private static IEnumerable<Func<ParentPage>> PagesOn(UIRect card, UIRect over, Sprite[] portraits) =>
    [
        () => AboutPage.AddTo(card),
        .. HeroPage.All.Zip(portraits, (hero, portrait) => (Func<ParentPage>)(() => hero.AddTo(card, portrait))),
        () => SettingsPage.AddTo(card, over),
        () => HelpPage.AddTo(card),
        () => InformationPage.AddTo(card),
        .. Promotion.IsOn(card.Stage) ? (Func<ParentPage>[])[() => PromotionPage.AddTo(card, over)] : [],
    ];

    /// <summary>
    /// Finds the pages by state, so their order does not matter here, but each of the eight states
    /// must have its page. The promotion page is not among them, as PagesOn adds it only while
    /// promotion is on.
    /// </summary>
    private static void AddControllers(SceneObject controllers, UIView view, List<ParentPage> pages, Button[] tabs)
    {
        ParentCentreUIController centre = controllers.Add<ParentCentreUIController>(it =>
        {
            it.uiView = view;
            it.appOverviewPanel = PageOf(UIState.ParentCentre_AppOverview);
            it.kippoHqPanel = PageOf(UIState.ParentCentre_KippoHq);
            it.starbravePanel = PageOf(UIState.ParentCentre_Starbrave);
            it.thuddSmashPanel = PageOf(UIState.ParentCentre_ThuddSmash);
            it.voltanSpacePanel = PageOf(UIState.ParentCentre_VoltanSpaceRescue);
            it.settingsPanel = PageOf(UIState.ParentCentre_Settings);
            it.helpPanel = PageOf(UIState.ParentCentre_Help);
            it.infoPanel = PageOf(UIState.ParentCentre_Information);
        });
        ParentCenterButtonActiveController row = controllers.Add<ParentCenterButtonActiveController>(it => it.parentCenterButtons = tabs);
        // Comes last because it is given both controllers made above.
        controllers.Add<ParentCentreStates>(it => (it.centre, it.tabs) = (centre, row));

        // The exclamation mark checks nothing at run time; it relies on PagesOn having a page for
        // the state.
        CanvasGroup PageOf(UIState state) => pages.Find(page => page.State == state)!.Group;
    }

    /// <summary>Small and written, so that they call adults rather than children.</summary>
    private static void AddWaysIn(UIRect corner, BuiltBehindGate rooms)
    {
        UIRect place = corner.AddElement<UIRect>("Ways in", default);
        // Both anchors at (1, 1) tie the place to the top right, so −180 and −66 lead left and
        // down from there.
        place.AnchorMin = place.AnchorMax = Vector2.One;
        place.AnchoredPosition = new Vector2(-180, -66);
        Lead(place.AddWide("Parents", "ParentCentre/title", MenuCard.Ink, new Vector2(300, 76), default), UIState.ParentCentre_AppOverview);
        // Without a button from PromotionViews there is just the one way in.
        if (PromotionViews.AddButton(place, new Vector2(70, -140)) is { } otherApps)
        {
            Lead(otherApps, UIState.CrossPromo);
        }

        // Sends a button to its page by way of the age gate. Both ways in share the same rooms.
        void Lead(Button button, UIState page) =>
            button.SceneObject.Add<UIStateChangingButton>(it =>
            {
                it.buttons = [button];
                it.ageGateProtected = true;
                it.behindGate = rooms;
                it.OnClickNewState = page;
            });
    }
}
