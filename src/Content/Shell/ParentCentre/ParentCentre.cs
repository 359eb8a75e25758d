using System.Numerics;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>What only grown-ups need, behind a gate.</summary>
public static class ParentCentre
{
    public static void AddTo(MenuPanels menu)
    {
        AddWaysIn(menu.Corner);
        Image ground = menu.Corner.AddElement<Image>("Parent centre", default, author: image => image.Box.Stretch());
        ground.SceneObject.Add<ColourProfileSetter>(it => it.colourProfile = ParentLook.Page);
        UIView view = ground.SceneObject.Add<UIView>(it => it.startsHidden = true);
        Label title = ground.Box.AddWords(ParentLook.RailTitle, "ParentCentre/title");
        Image card = ground.AddElement<Image>("Card", default, author: image => image.sprite = Drawn.Bar(110));
        card.SceneObject.Add<ColourProfileSetter>(it => it.colourProfile = ParentLook.Paper);

        List<ParentPage> pages = AddPages(menu, card.Box);
        Button[] tabs = [.. ParentTab.AddAllTo(ground.Box, pages)];
        Button close = ground.AddRound("Leave the corner", Drawn.Cross, MenuCard.No, 104, default);
        close.SceneObject.Add<AndroidBackButton>(back => back.graphic = close.SceneObject.Get<Image>());
        close.SceneObject.Add<UIStateChangingButton>(it => (it.buttons, it.OnClickNewState) = ([close], UIState.PlayPackBrowser));
        ground.SceneObject.Add<ParentCentreShape>(it =>
            (it.title, it.card, it.close, it.tabs) = (title.Box, card.Box, close.SceneObject.Get<UIRect>(), [.. tabs.Select(static tab => tab.SceneObject.Get<UIRect>()!)]));
        AddControllers(menu.Controllers, view, pages, tabs);
    }

    /// <summary>In the order of <see cref="ParentCentreStates"/>.</summary>
    private static List<ParentPage> AddPages(MenuPanels menu, UIRect card)
    {
        UIRect over = menu.Corner.AddElement<UIRect>("Parent centre cards", default, author: box => box.Stretch());
        List<ParentPage> pages = [AboutPage.AddTo(card), .. HeroPage.AddAllTo(card, menu.Scene), SettingsPage.AddTo(card, over), HelpPage.AddTo(card), InformationPage.AddTo(card)];
        if (Promotion.IsOn(card.Stage))
        {
            pages.Add(PromotionPage.AddTo(card));
        }

        return pages;
    }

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
        controllers.Add<ParentCentreStates>(it => (it.centre, it.tabs) = (centre, row));
        controllers.Add<InAppReviewController>();

        CanvasGroup PageOf(UIState state) => pages.Find(page => page.State == state)!.Group;
    }

    /// <summary>Small and written, so that they call adults rather than children.</summary>
    private static void AddWaysIn(UIRect corner)
    {
        UIRect place = corner.AddElement<UIRect>("Ways in", default);
        place.AnchorMin = place.AnchorMax = Vector2.One;
        place.AnchoredPosition = new Vector2(-180, -66);
        Lead(place.AddWide("Parents", "ParentCentre/title", MenuCard.Ink, new Vector2(300, 76), default), UIState.ParentCentre_AppOverview);
        if (PromotionViews.AddButton(place, new Vector2(70, -140)) is { } otherApps)
        {
            Lead(otherApps, UIState.CrossPromo);
        }

        static void Lead(Button button, UIState page) =>
            button.SceneObject.Add<UIStateChangingButton>(it => (it.buttons, it.ageGateProtected, it.OnClickNewState) = ([button], true, page));
    }
}
