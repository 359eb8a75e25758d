using Bravonauts.Content;
using Bravonauts.Places.AtHome;
using Bravonauts.Places.BuildAndPlay;

namespace Bravonauts.Places;

/// <summary>The whole game: all that a stage needs to play it, with and without a window.</summary>
public static class AllPlaces
{
    /// <summary>Where a child can play, a line for each scene.</summary>
    public static IReadOnlyList<Place> All { get; } =
    [
        new(SceneName.KippoladAtHome_outdoor, GardenScene.Build),
        new(SceneName.KippoladAtHome_indoor, BandRoomScene.Build),
        new(SceneName.BuildAndPlay, BuildAndPlayScene.Build),
    ];

    public static void Register(Stage stage)
    {
        GameContent.Register(stage);
        GameSounds.Add(stage, GameSounds.ListsOf("Places"));
        foreach (Place place in All)
        {
            stage.Scenes.Define(place.Scene, place.Build);
        }
    }

    /// <summary>The lists of sounds: what all share, and what each kit and each pack has for itself.</summary>
    public static IEnumerable<string> SoundLists => [GameSounds.List, .. GameSounds.ListsOf("Kits"), .. GameSounds.ListsOf("Places")];
}
