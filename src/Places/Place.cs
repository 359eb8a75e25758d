using Bravonauts.Effects;
using Bravonauts.Menus;
using Bravonauts.Sounds;

namespace Bravonauts.Places;

/// <summary>Somewhere a child can play.</summary>
public sealed record Place(SceneName Scene, Action<Scene> Build)
{
    public string Name => UICONST.GetSceneName(Scene);

    /// <summary>The folder of its pack.</summary>
    public string Pack => Build.Method.DeclaringType!.Namespace!.Split('.')[^1];

    /// <summary>What it is called inside its pack: "BandRoom".</summary>
    public string Corner => Build.Method.DeclaringType!.Name.Replace("Scene", "");

    /// <summary>Only where a pack begins: its picture in the main menu.</summary>
    public PlayPackTile? Tile { get; private init; }

    /// <summary>Poses the picture on the tile.</summary>
    public Action<CoverShoot>? Cover { get; private init; }

    /// <summary>What can be loaded. No place can forget the way out.</summary>
    public void BuildWithWayHome(Scene scene)
    {
        WayHome.AddTo(scene);
        scene.Create("Lively music").Add<LivelyMusic>();
        scene.Create("Soft comings").Add<SoftComings>();
        Build(scene);
    }

    /// <param name="name">The pack's folder.</param>
    /// <param name="cover">Without one, <c>./rehearse SCENE --cover</c> has nothing to take.</param>
    public Place WithTile(string name, float release, Action<CoverShoot>? cover = null) =>
        this with { Tile = new PlayPackTile(Scene, name, release), Cover = cover };
}
