using Bravonauts.Menus;

namespace Bravonauts.Places;

/// <summary>Somewhere a child can play.</summary>
public sealed record Place(SceneName Scene, Action<Scene> Build)
{
    public string Name => UICONST.GetSceneName(Scene);
}
