using System.Numerics;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>The maker's other apps.</summary>
internal static class PromotionPage
{
    private static readonly Vector2 Size = new(1170, 780);

    public static ParentPage AddTo(UIRect card)
    {
        ParentPage page = ParentPage.AddTo(card, "PromotionPanel").Say(ParentLook.Title, "ParentCentre/more");
        UIRect place = page.Column.AddElement<UIRect>("Room", Size).AddElement<UIRect>("Place", Size);
        place.SceneObject.Add<ShrinksToFit>(it => it.margin = default);
        PromotionViews.AddTo(place);
        (page.Group.alpha, page.Group.blocksRays) = (1, true);
        return page;
    }
}
