using System.Numerics;
using Bravonauts.App;
using Bravonauts.Content.Modelling;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>What only grown-ups need, behind a gate.</summary>
public static class ParentCentre
{
    public static void AddTo(MenuPanels menu)
    {
        AddWaysIn(menu.Corner);
        Image page = menu.Corner.AddElement<Image>("Parent centre", default, author: image => image.Box.Stretch());
        page.SceneObject.Add<ColourProfileSetter>(it => it.colourProfile = ParentLook.Page);
        UIView view = page.SceneObject.Add<UIView>(it => it.startsHidden = true);
        Label title = page.Box.AddWords(ParentLook.RailTitle, "ParentCentre/title");
        Image card = page.AddElement<Image>("Card", default, author: image => image.sprite = Drawn.Bar(110));
        card.SceneObject.Add<ColourProfileSetter>(it => it.colourProfile = ParentLook.Paper);
        UIRect over = menu.Corner.AddElement<UIRect>("Parent centre cards", default, author: box => box.Stretch());

        Sprite[] heroes = HeroPages.TakePortraits(menu.Scene);
        ParentPage about = AboutPage.AddTo(card.Box);
        ParentPage kippo = HeroPages.Kippo.AddTo(card.Box, heroes);
        ParentPage starbrave = HeroPages.Starbrave.AddTo(card.Box, heroes);
        ParentPage thudd = HeroPages.Thudd.AddTo(card.Box, heroes);
        ParentPage voltan = HeroPages.Voltan.AddTo(card.Box, heroes);
        ParentPage settings = SettingsPage.AddTo(card.Box, over);
        ParentPage help = HelpPage.AddTo(card.Box);
        ParentPage information = InformationPage.AddTo(card.Box);
        ParentCentreUIController centre = menu.Controllers.Add<ParentCentreUIController>(it =>
        {
            (it.uiView, it.appOverviewPanel, it.settingsPanel, it.helpPanel, it.infoPanel) = (view, about.Group, settings.Group, help.Group, information.Group);
            (it.kippoHqPanel, it.starbravePanel, it.thuddSmashPanel, it.voltanSpacePanel) = (kippo.Group, starbrave.Group, thudd.Group, voltan.Group);
        });

        List<(UIState, ParentPage)> pages =
        [
            (UIState.ParentCentre_AppOverview, about),
            (UIState.ParentCentre_KippoHq, kippo),
            (UIState.ParentCentre_Starbrave, starbrave),
            (UIState.ParentCentre_ThuddSmash, thudd),
            (UIState.ParentCentre_VoltanSpaceRescue, voltan),
            (UIState.ParentCentre_Settings, settings),
            (UIState.ParentCentre_Help, help),
            (UIState.ParentCentre_Information, information),
        ];
        if (Promotion.IsOn(menu.Scene.Stage))
        {
            pages.Add((UIState.CrossPromo, PromotionPage.AddTo(card.Box)));
        }

        var tabs = new ParentTabs(page.Box, pages);
        tabs.Add("ParentCentre/about", Bright.Tangerine, ParentIcons.ToyBox);
        HeroPages.Kippo.AddTab(tabs, heroes);
        HeroPages.Starbrave.AddTab(tabs, heroes);
        HeroPages.Thudd.AddTab(tabs, heroes);
        HeroPages.Voltan.AddTab(tabs, heroes);
        tabs.Add("ParentCentre/settings", Bright.Blue, ParentIcons.Gear);
        tabs.Add("ParentCentre/help", Bright.Leaf, ParentIcons.Question);
        tabs.Add("ParentCentre/information", Bright.Grape, ParentIcons.Lock);
        if (Promotion.IsOn(menu.Scene.Stage))
        {
            tabs.Add("ParentCentre/more", Bright.Sun, ParentIcons.Star);
        }

        Button close = page.AddRound("Leave the corner", Drawn.Cross, MenuCard.No, 104, default);
        close.SceneObject.Add<AndroidBackButton>(back => back.graphic = close.SceneObject.Get<Image>());
        close.SceneObject.Add<UIStateChangingButton>(it => (it.buttons, it.OnClickNewState) = ([close], UIState.PlayPackBrowser));
        page.SceneObject.Add<ParentCentreShape>(it =>
            (it.title, it.card, it.close, it.tabs) = (title.Box, card.Box, close.SceneObject.Get<UIRect>(), [.. tabs.Buttons.Select(static tab => tab.SceneObject.Get<UIRect>()!)]));
        menu.Controllers.Add<ParentCentreStates>(it => (it.centre, it.tabs) = (centre, menu.Controllers.Add<ParentCenterButtonActiveController>(row => row.parentCenterButtons = [.. tabs.Buttons])));
        menu.Controllers.Add<InAppReviewController>();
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
