using Bravonauts.Content.Shell;
using Bravonauts.Menus;

namespace Bravonauts.Places;

/// <summary>Somewhere a child can play.</summary>
public sealed record Place(SceneName Scene, Action<Scene> Build)
{
    public string Name => UICONST.GetSceneName(Scene);

    /// <summary>Only where a pack begins: its picture in the main menu.</summary>
    public PlayPackTile? Tile { get; private init; }

    public Place WithTile(string name, float release) => this with { Tile = new PlayPackTile(Scene, name, release) };
}
