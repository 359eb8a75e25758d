/*
 * Pairs SceneName values with scene names in one private table and answers lookups both ways from
 * it, beside the settings that menus share. A name becomes a value by a search through the rows; a
 * value becomes a name through a dictionary built from the same rows. The questions about the kind
 * of scene take a name or, without one, the active scene of the current stage. The scene left last
 * is kept in a small system of that stage, not in a static field.
 */
using Bravonauts.App;

namespace Bravonauts.Menus;

/// <summary>Which scene is which, and the numbers that all menus share.</summary>
public static class UICONST
{
    public const string PlaypackBrowserDataKey = "PlaypackBrowserData";
    public const string LastPlayedPlaypackKey = "LastPlayedPlaypack";

    /// <summary>Inches across; a smaller screen belongs to a phone.</summary>
    public const float MaxDiagInchForPhone = 6.5f;
    public const float ByoHooverDuration = 2;
    public const float ByoTimeOutDuration = 8;
    public const Ease Ease_FadeIn = Ease.OutExpo;
    public const Ease Ease_FadeOut = Ease.InExpo;
    public const float Duration_Fade = 0.3f;

    /// <summary>
    /// Names are compared with their case, so "BWS_Main" and "NC_main" have to stand exactly as the
    /// scenes carry them. A SceneName listed twice would make ToDictionary below throw while the
    /// class is initialised; of two rows with one name, the search finds the first.
    /// </summary>
    private static readonly (SceneName Scene, string Name)[] Table =
    [
        (SceneName.Bootstrap, "bootstrap"),
        (SceneName.SplashScreens, "SplashScreens"),
        (SceneName.MainMenu, "MainMenu"),
        (SceneName.LoadingScene, "LoadingScene"),
        (SceneName.KippoHq, "kaf_Park"),
        (SceneName.Starbrave, "StarbraveHelpsOut"),
        (SceneName.ThuddSmash, "tsd_ConstructionSite"),
        (SceneName.BuildAndPlay, "BuildAndPlay"),
        (SceneName.VoltanShuttleRescue, "Voltan_ShuttleRescue"),
        (SceneName.FunfairCapefolkMain, "jollop_main"),
        (SceneName.FunfairCapefolkHighStriker, "jollop_highStriker"),
        (SceneName.FunfairCapefolkTargetPractice, "jollop_targetPractice"),
        (SceneName.VoltanUnderWater, "vuw_main"),
        (SceneName.KippoladAtHome_outdoor, "KAH_outdoor"),
        (SceneName.KippoladAtHome_indoor, "KAH_indoor"),
        (SceneName.KippoVsSparkjaw, "KVS_main"),
        (SceneName.KippoVsSparkjaw_bossBattle, "KVS_bossBattle"),
        (SceneName.BravonautsTrickOrTreat_main, "TOT_main"),
        (SceneName.BravonautsTrickOrTreat_cups, "TOT_cups"),
        (SceneName.BravonautsTrickOrTreat_laserPuzzle, "TOT_laserPuzzle"),
        (SceneName.BravonautsTrickOrTreat_foyer, "TOT_foyer"),
        (SceneName.BravonautsTrickOrTreat_maze, "TOT_maze"),
        (SceneName.BravonautsWinterSports_main, "BWS_Main"),
        (SceneName.NightclawAnimalEscapades_main, "NC_main"),
        (SceneName.ValorixAcademy_main, "VA_main"),
        (SceneName.ValorixAcademy_ThuddBalance, "VA_ThuddBalance"),
        (SceneName.ValorixAcademy_ZuviaWall, "VA_ZuviaWall"),
        (SceneName.ValorixAcademy_KippoWebSwing, "VA_KippoWebSwing"),
        (SceneName.PimsyOnAMotorbike_main, "POAB_Main"),
        (SceneName.PimsyOnAMotorbike_concert, "POAB_Concert"),
        (SceneName.OnboardingVideo, "OnboardingVideo"),
        (SceneName.PintorAndHummera_main, "PHPT_main"),
        (SceneName.PintorAndHummera_balloon, "PHPT_balloon"),
        (SceneName.PintorAndHummera_circuit, "PHPT_circuit"),
        (SceneName.PintorAndHummera_turnTable, "PHPT_turntable"),
        (SceneName.BristleandBarkusSpace_main, "BABS_main"),
        (SceneName.ValorixTrainingDayTwo_main, "VTDT_main"),
        (SceneName.ValorixTrainingDayTwo_ObstacleCourse, "VTDT_ObstacleCourse"),
        (SceneName.ValorixTrainingDayTwo_Bots, "VTDT_Bots"),
        (SceneName.BravonautsWinterFun_main, "BWF_main"),
    ];

    /// <summary>
    /// Has to stay below Table: static initialisers run from top to bottom, and this one reads it.
    /// </summary>
    public static IReadOnlyDictionary<SceneName, string> SceneNames { get; } = Table.ToDictionary(row => row.Scene, row => row.Name);

    /// <summary>The scene that the child left last.</summary>
    public static SceneName PreviousScene
    {
        get => Stage.Current.Get<Trail>().PreviousScene;
        set => Stage.Current.Get<Trail>().PreviousScene = value;
    }

    /// <summary>
    /// Looks at the active scene, so call it while the scene being left is still the active one.
    /// </summary>
    public static void SetPreviousScene() => PreviousScene = GetSceneNameEnum();

    /// <summary>
    /// Throws KeyNotFoundException for a value without a row, such as SceneName.None.
    /// </summary>
    public static string GetSceneName(SceneName scene) => SceneNames[scene];

    /// <summary><see cref="SceneName.None"/> for a scene that is no part of the app, such as one for trying things out.</summary>
    /// <param name="sceneName">The scene that plays, if none is named.</param>
    public static SceneName GetSceneNameEnum(string? sceneName = null)
    {
        sceneName ??= Stage.Current.Scenes.Active.Name;
        // Without a match Array.Find returns a default tuple, whose Scene is the enum's zero
        // value; nothing is thrown.
        return Array.Find(Table, row => row.Name == sceneName).Scene;
    }

    public static bool ThisSceneIsMainMenu(string? sceneName = null) => GetSceneNameEnum(sceneName) == SceneName.MainMenu;

    /// <summary>
    /// Decides by exclusion: "MainMenu" gives false, while "kaf_Park", "LoadingScene" and a name
    /// without a row give true.
    /// </summary>
    public static bool IsGameplayScene(string? sceneName = null) =>
        GetSceneNameEnum(sceneName) is not (SceneName.Bootstrap or SceneName.SplashScreens or SceneName.MainMenu);

    /// <summary>
    /// Goes through the rows in the same order as GetSceneNameEnumsArray, so one index fits both
    /// arrays.
    /// </summary>
    public static string[] GetSceneNamesArray() => Array.ConvertAll(Table, row => row.Name);

    public static SceneName[] GetSceneNameEnumsArray() => Array.ConvertAll(Table, row => row.Scene);

    private sealed class Trail : StageSystem
    {
        public SceneName PreviousScene { get; set; }
    }
}
