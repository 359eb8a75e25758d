using Bravonauts.Content.Modelling;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>What happens in each play pack, and what it is good for. Those of the four heroes have pages of their own.</summary>
internal static class PlacesPage
{
    public static ParentPage AddTo(UIRect card, IReadOnlyList<PlayPackTile> tiles)
    {
        ParentPage page = ParentPage.AddTo(card, UIState.ParentCentre_Places, new("ParentCentre/places", Bright.Pink, Drawn.House))
            .Say(ParentLook.Title, "Places/title");
        foreach (PlayPackTile tile in tiles.Where(static tile => !HeroPage.All.Any(page => page.Place == tile.Scene)))
        {
            if (tile.OpenCover() is { } cover)
            {
                page.Column.AddPhotoRow(tile.Name, new Sprite(cover), $"Places/{tile.Name}", $"Places/{tile.Name}_text");
            }
        }

        return page;
    }
}
