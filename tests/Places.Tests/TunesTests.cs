using SoundKit;

namespace Bravonauts.Places.Tests;

/// <summary>What one hears only when two recordings meet, read from their notes.</summary>
public sealed class TunesTests
{
    /// <summary>Seconds between two players on the same "and" that still sound like one.</summary>
    private const double Together = 0.01;

    /// <summary>By their paths beside the lists of sounds.</summary>
    private static readonly Dictionary<string, Tune> Tunes = Recipe.FindAll().Where(static recipe => recipe.Tune != null)
        .ToDictionary(static recipe => $"{recipe.Folder}/{recipe.Name}".Replace("Content/", ""), static recipe => recipe.Tune!());

    private static IEnumerable<(string Name, PlaylistData Data, Tune Tune)> Playlists =>
        from list in AllPlaces.SoundLists
        from playlist in SoundBank.Load(list).playlists
        from track in playlist.Value.tracks
        select (playlist.Key, playlist.Value,
            Tunes[$"{Path.GetDirectoryName(Path.GetRelativePath(AppContext.BaseDirectory, list))}/{track}".Replace('\\', '/')]);

    [Fact]
    public void Drums_that_join_in_swing_as_the_tune_does() =>
        Assert.All(Playlists.Where(static playlist => playlist.Data.beat.Length > 0), static playlist =>
    {
        Tune drums = Tunes[$"Sounds/music/{playlist.Data.beat}"];
        double speed = drums.Seconds * playlist.Data.rounds / playlist.Tune.Seconds;
        Assert.True(Math.Abs(drums.Lateness / speed - playlist.Tune.Lateness) < Together, playlist.Name);
    });

    /// <summary>A child knows a place by its first notes, in whatever key they are.</summary>
    [Fact]
    public void No_two_places_begin_with_the_same_four_notes()
    {
        // The same song in another dress.
        string[] repeats = ["concert_song_rocks"];
        var openings = Playlists.Where(playlist => !repeats.Contains(playlist.Name))
            .ToLookup(static playlist => string.Join(' ', playlist.Tune.Theme.Take(4).Select(key => key - playlist.Tune.Theme[0])),
                static playlist => playlist.Name);
        Assert.All(openings, static opening => Assert.Single(opening));
    }
}
