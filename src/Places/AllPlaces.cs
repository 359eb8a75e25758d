using Bravonauts.Content;
using Bravonauts.Places.AtHome;
using Bravonauts.Places.BuildAndPlay;
using Bravonauts.Places.BuildingSite;
using Bravonauts.Places.Funfair;
using Bravonauts.Places.KippoVsSparkjaw;
using Bravonauts.Places.Park;
using Bravonauts.Places.PartyTower;
using Bravonauts.Places.RoadTrip;
using Bravonauts.Places.RobotTraining;
using Bravonauts.Places.SpaceRescue;
using Bravonauts.Places.SpaceStation;
using Bravonauts.Places.Street;
using Bravonauts.Places.TrickOrTreat;
using Bravonauts.Places.Underwater;
using Bravonauts.Places.ValorixAcademy;
using Bravonauts.Places.WinterFun;
using Bravonauts.Places.WinterSports;
using Bravonauts.Places.Zoo;

namespace Bravonauts.Places;

/// <summary>The whole game: all that a stage needs to play it, with and without a window.</summary>
public static class AllPlaces
{
    /// <summary>
    /// Where a child can play, a line for each scene. The menu's row is a ring in this order: neighbours share neither light nor main colour
    /// nor leading hero.
    /// </summary>
    public static IReadOnlyList<Place> All { get; } =
    [
        new Place(SceneName.KippoladAtHome_outdoor, GardenScene.Build).WithTile("AtHome", release: 1, AtHomeCover.Pose),
        new(SceneName.KippoladAtHome_indoor, BandRoomScene.Build),
        new Place(SceneName.PintorAndHummera_main, HubScene.Build).WithTile("PartyTower", release: 1, PartyTowerCover.Pose),
        new(SceneName.PintorAndHummera_circuit, CircuitScene.Build),
        new(SceneName.PintorAndHummera_balloon, SkyScene.Build),
        new(SceneName.PintorAndHummera_turnTable, TurntableScene.Build),
        new Place(SceneName.ThuddSmash, SiteScene.Build).WithTile("BuildingSite", release: 1, SiteCover.Pose),
        new Place(SceneName.VoltanUnderWater, UnderwaterScene.Build).WithTile("Underwater", release: 1, UnderwaterCover.Pose),
        new Place(SceneName.Starbrave, StarbraveScene.Build).WithTile("Street", release: 1, StreetCover.Pose),
        new Place(SceneName.BravonautsWinterSports_main, WinterScene.Build).WithTile("WinterSports", release: 1, WinterCover.Pose),
        new Place(SceneName.ValorixTrainingDayTwo_main, RobotHallScene.Build).WithTile("RobotTraining", release: 1, RobotCover.Pose),
        new(SceneName.ValorixTrainingDayTwo_ObstacleCourse, RobotCourseScene.Build),
        new(SceneName.ValorixTrainingDayTwo_Bots, RobotHangarScene.Build),
        new Place(SceneName.BuildAndPlay, BuildAndPlayScene.Build).WithTile("BuildAndPlay", release: 1, BuildAndPlayCover.Pose),
        new Place(SceneName.BravonautsTrickOrTreat_main, StreetScene.Build).WithTile("TrickOrTreat", release: 1, TreatCover.Pose),
        new(SceneName.BravonautsTrickOrTreat_foyer, FoyerScene.Build),
        new(SceneName.BravonautsTrickOrTreat_cups, CupsScene.Build),
        new(SceneName.BravonautsTrickOrTreat_laserPuzzle, MirrorsScene.Build),
        new(SceneName.BravonautsTrickOrTreat_maze, MazeScene.Build),
        new Place(SceneName.KippoHq, ParkScene.Build).WithTile("Park", release: 1, ParkCover.Pose),
        new Place(SceneName.VoltanShuttleRescue, SpaceRescueScene.Build).WithTile("SpaceRescue", release: 1, SpaceCover.Pose),
        new(SceneName.PimsyOnAMotorbike_concert, ConcertScene.Build),
        new Place(SceneName.PimsyOnAMotorbike_main, RoadTripScene.Build).WithTile("RoadTrip", release: 1, RoadTripCover.Pose),
        new Place(SceneName.ValorixAcademy_main, HallScene.Build).WithTile("ValorixAcademy", release: 1, AcademyCover.Pose),
        new(SceneName.ValorixAcademy_KippoWebSwing, SwingScene.Build),
        new(SceneName.ValorixAcademy_ThuddBalance, BalanceScene.Build),
        new(SceneName.ValorixAcademy_ZuviaWall, ZuviaWallScene.Build),
        new Place(SceneName.KippoVsSparkjaw, TownScene.Build).WithTile("KippoVsSparkjaw", release: 1, VersusCover.Pose),
        new(SceneName.KippoVsSparkjaw_bossBattle, BossBattleScene.Build),
        new Place(SceneName.FunfairCapefolkMain, FairScene.Build).WithTile("Funfair", release: 1, FunfairCover.Pose),
        new(SceneName.FunfairCapefolkHighStriker, HighStrikerScene.Build),
        new(SceneName.FunfairCapefolkTargetPractice, TargetPracticeScene.Build),
        new Place(SceneName.NightclawAnimalEscapades_main, ZooScene.Build).WithTile("Zoo", release: 1, ZooCover.Pose),
        new Place(SceneName.BristleandBarkusSpace_main, StationScene.Build).WithTile("SpaceStation", release: 1, StationCover.Pose),
        new Place(SceneName.BravonautsWinterFun_main, WinterFunScene.Build).WithTile("WinterFun", release: 1, WinterFunCover.Pose),
    ];

    /// <summary>The row of places in the main menu.</summary>
    public static IReadOnlyList<PlayPackTile> Tiles { get; } = [.. All.Select(static place => place.Tile).OfType<PlayPackTile>()];

    public static void Register(Stage stage)
    {
        GameContent.Register(stage, Tiles);
        GameSounds.Add(stage, GameSounds.ListsOf("Places"));
        foreach (Place place in All)
        {
            stage.Scenes.Define(place.Scene, place.BuildWithWayHome);
        }
    }

    /// <summary>
    /// Which scene somebody means: by its own name, by the folder of its pack (then it is the one where the pack begins), or by its
    /// corner of the pack, as "BandRoom" or "AtHome/BandRoom"; the end of a name is enough, as "Course". Whatever else there is, such as
    /// the gallery's scenes, keeps its name.
    /// </summary>
    public static string SceneFor(string word)
    {
        return (Find(place => [place.Name, place.Scene.ToString()])
            ?? Find(place => place.Tile != null || place.Scene.ToString().EndsWith("_main", StringComparison.Ordinal) ? [place.Pack] : [])
            ?? Find(place => [place.Corner, $"{place.Pack}/{place.Corner}"])
            ?? Find(place => [place.Pack])
            ?? All.FirstOrDefault(HasEnd))?.Name ?? word;

        Place? Find(Func<Place, string[]> names) => All.FirstOrDefault(place => names(place).Contains(word, StringComparer.OrdinalIgnoreCase));

        // Names have a capital at each beginning, so no half words are found.
        bool HasEnd(Place place)
        {
            string[] parts = word.Split('/');
            return (parts.Length == 1 || parts[0] == place.Pack) && char.IsUpper(parts[^1].FirstOrDefault())
                && (place.Corner.EndsWith(parts[^1], StringComparison.Ordinal)
                    || place.Scene.ToString().EndsWith(parts[^1], StringComparison.Ordinal));
        }
    }

    /// <summary>The places by the names that people know. <see cref="SceneFor"/> understands each.</summary>
    public static string Names => string.Join(", ", All.Select(static place => place.Tile == null ? $"{place.Pack}/{place.Corner}" : place.Pack).Order());

    /// <summary>The lists of sounds: what all share, and what each kit and each pack has for itself.</summary>
    public static IEnumerable<string> SoundLists => [GameSounds.List, .. GameSounds.ListsOf("Kits"), .. GameSounds.ListsOf("Places")];
}
