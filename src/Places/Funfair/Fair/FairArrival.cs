using Bravonauts.Menus;

namespace Bravonauts.Places.Funfair;

/// <summary>How the heroes come to the fair: with a show from the main menu, quietly from a stall.</summary>
internal static class FairArrival
{
    private const float High = 9;

    /// <param name="heroes">Thudd, Kippo and Zuvia, where they are to be in the end.</param>
    /// <returns>Happens when the show is over.</returns>
    public static SceneEvent AddTo(Scene scene, List<MonoActor> heroes)
    {
        var isOver = new SceneEvent { Name = "Heroes have arrived" };
        scene.Create("Intro").Add<JollopIntroActivity>(it =>
        {
            (it.heroes, it.introFinishedEvent, it.mainMenu) = (heroes, isOver, UICONST.GetSceneName(SceneName.MainMenu));
            it.thuddInitial = scene.Point(heroes[0].Transform.Position + new Vector3(0, High, 0));
            it.kippoInitial = scene.Point(heroes[1].Transform.Position + new Vector3(0, High, 0));
            it.zuviaInitial = scene.Point(new Vector3(9.5f, 0, -0.6f));
            it.zuviaTarget = scene.Point(heroes[2].Transform.Position);
        });
        scene.Create("Back from a stall").Add<FunfairSceneInitializer>(it =>
        {
            (it.thudd, it.kippolad, it.zuvia) = (heroes[0], heroes[1], heroes[2]);
            it.sceneStartStrategies =
                [Before(SceneName.FunfairCapefolkHighStriker, part: 1, middle: -10.4f),
                    Before(SceneName.FunfairCapefolkTargetPractice, part: 3, middle: 10.4f)];
        });
        return isOver;

        SceneStartStrategy Before(SceneName stall, int part, float middle) => new()
        {
            originScene = UICONST.GetSceneName(stall),
            cameraSpot = part,
            thuddSpot = scene.Point(new Vector3(middle - 2, 0, -0.6f)),
            kippoladSpot = scene.Point(new Vector3(middle, 0, -1.6f)),
            zuviaSpot = scene.Point(new Vector3(middle + 2, 0, -0.8f)),
        };
    }
}
