/*
 * Builds the page that lists the play packs, one row for each tile in the order given. The tile's
 * name yields both translation terms, so a tile called X needs "Places/X" and "Places/X_text".
 */
using Bravonauts.Content.Modelling;
using Bravonauts.Menus;

namespace Bravonauts.Content.Shell;

/// <summary>What happens in each play pack, and what it is good for.</summary>
internal static class PlacesPage
{
    public static ParentPage AddTo(UIRect card, IReadOnlyList<PlayPackTile> tiles)
    {
        ParentPage page = ParentPage.AddTo(card, UIState.ParentCentre_Places, new("ParentCentre/places", Bright.Pink, Drawn.House))
            .Say(ParentLook.Title, "Places/title");
        foreach (PlayPackTile tile in tiles)
        {
            (string name, string text) = ($"Places/{tile.Name}", $"Places/{tile.Name}_text");
            // The cover is opened once and its result reused for the sprite. A tile without one
            // still gets its row, with the house sign in place of the photo.
            if (tile.OpenCover() is { } cover)
            {
                page.Column.AddPhotoRow(tile.Name, new Sprite(cover), name, text);
            }
            else
            {
                page.AddRow(tile.Name, Drawn.House, Bright.Pink, name, text);
            }
        }

        return page;
    }
}
