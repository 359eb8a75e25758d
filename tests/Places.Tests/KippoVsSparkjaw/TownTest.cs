using Bravonauts.Menus;

namespace Bravonauts.Places.Tests;

/// <summary>Begins in the town, as who comes back from the power station: without the intro.</summary>
public abstract class TownTest : GameTest
{
    protected TownTest()
    {
        Stage.Scenes.LoadsInOneFrame = true;
        AllPlaces.Register(Stage);
        ComeFrom(SceneName.KippoVsSparkjaw_bossBattle);
        Finger = new Finger(Stage);
    }

    protected Finger Finger { get; }

    protected Scene Town => Stage.Scenes.Active;

    protected void ComeFrom(SceneName origin)
    {
        string town = UICONST.GetSceneName(SceneName.KippoVsSparkjaw);
        Stage.Scenes.Open(SceneName.MainMenu);
        Stage.Container.Require<ISceneLoadingService>().LoadScene(new SceneLoadingRequest(town, false, TransitionViewType.BlueLoading, UICONST.GetSceneName(origin)));
        Assert.True(Happens(() => Town.Name == town, within: 5));

        // The curtains open.
        Stage.Run(1.5f);
    }
}
