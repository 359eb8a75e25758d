using Bravonauts.Menus;

namespace Bravonauts.Places.Tests;

/// <summary>Begins in the town, as who comes back from the power station: without the intro.</summary>
public abstract class TownTest : PlaceTest
{
    protected TownTest() => ComeFrom(SceneName.KippoVsSparkjaw_bossBattle);

    protected Scene Town => Here;

    protected void ComeFrom(SceneName origin)
    {
        Stage.Scenes.Open(SceneName.MainMenu);
        GoTo(UICONST.GetSceneName(SceneName.KippoVsSparkjaw), from: UICONST.GetSceneName(origin));

        // The curtains open.
        Stage.Run(1.5f);
    }
}
