namespace Bravonauts.Content.Shell;

/// <summary>What only grown-ups need, behind a gate.</summary>
public static class ParentCentre
{
    public static void AddTo(MenuPanels menu) => _ = menu;
}
