/*
 * Spawns the console's prefab beneath the given parent, to serve as a tab's content.
 */
namespace Quillory.DebugWindow;

/// <summary>The tab with the log.</summary>
public sealed class ConsoleViewFactory : DataAsset, ICustomViewFactory
{
    [Required] public ConsoleUI consoleUiPrefab = null!;

    public string Title => "Console";

    public void CreateCustomView(UIRect parent) => consoleUiPrefab.Spawn(parent.Transform);
}
