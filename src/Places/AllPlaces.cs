using Bravonauts.Content;
using Bravonauts.Places.AtHome;

namespace Bravonauts.Places;

/// <summary>The whole game: all that a stage needs to play it, with and without a window.</summary>
public static class AllPlaces
{
    /// <summary>Where a child can play, a line for each scene.</summary>
    public static IReadOnlyList<Place> All { get; } =
    [
        new(SceneName.KippoladAtHome_outdoor, GardenScene.Build),
        new(SceneName.KippoladAtHome_indoor, BandRoomScene.Build),
    ];

    public static void Register(Stage stage)
    {
        GameContent.Register(stage);
        foreach (string list in SoundLists.Skip(1))
        {
            stage.Get<SoundSystem>().Add(SoundBank.Load(list));
        }

        foreach (Place place in All)
        {
            stage.Scenes.Define(place.Scene, place.Build);
        }
    }

    /// <summary>The lists of sounds: what all places share, and each pack's own.</summary>
    public static IEnumerable<string> SoundLists =>
        [GameSounds.List, .. Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "Places"), "sounds.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal)];
}
