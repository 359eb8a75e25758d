/*
 * Builds the page that holds the promotion views within the usual title and column. ParentPage
 * starts each group see-through and deaf to touches, so this one is opened here, while its window
 * stays inactive.
 */
using System.Numerics;
using Bravonauts.Content.Modelling;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>The maker's other apps.</summary>
internal static class PromotionPage
{
    private const float Height = 780;

    public static ParentPage AddTo(UIRect card, UIRect over)
    {
        ParentPage page = ParentPage.AddTo(card, UIState.CrossPromo, new("ParentCentre/more", Bright.Sun, ParentIcons.Star))
            .Say(ParentLook.Title, "ParentCentre/more");
        PromotionViews.AddTo(page.Column.AddElement<UIRect>("Apps", new Vector2(0, Height)), over);
        (page.Group.alpha, page.Group.blocksRays) = (1, true);
        return page;
    }
}
