namespace Bravonauts.Content.Shell;

/// <summary>One big picture for each play pack, in a row without end.</summary>
public static class PlayPackRow
{
    public static void AddTo(MenuPanels menu, IReadOnlyList<PlayPackTile> tiles)
    {
        _ = menu;
        _ = tiles;
    }
}
