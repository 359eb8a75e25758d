/*
 * Writes what was noted of some plays into a temporary storyboard file, reads it back, and checks
 * which differences are told for one more play. Each difference therefore passes through the
 * file's text form, not only through objects in memory. Note has to come before Differences, and
 * its first call in a test passes adds as false, which puts the header line into the empty file.
 * xUnit makes a new instance for every case, so no two cases share a file.
 */
namespace Rehearsals.Tests;

/// <summary>What a storyboard has noted of some plays it compares with the next one.</summary>
public sealed class StoryboardNotesTests : IDisposable
{
    private readonly string file = Path.GetTempFileName();

    public void Dispose() => File.Delete(file);

    [Theory]
    [InlineData("", 0, "")]
    [InlineData("second", 3.3, "")]
    [InlineData("second", 5, "at 3: Sweet comes: second 5 instead of second 3")]
    [InlineData("top", 0, "Sweet comes: top 0 instead of top 0.8")]
    [InlineData("lasts", 0.5, "Sweet comes: lasts 0.5 instead of lasts 3..4")]
    [InlineData("lasts", 999, "Sweet comes: lasts end instead of lasts 3..4")]
    [InlineData("off", 50, "")]

    // Nothing is told of how it usually is.
    [InlineData("turn", 60, "Sweet comes: turn 60 instead of turn 0")]
    [InlineData("times", 4, "Sweet comes: times 5 instead of times 1")]
    public void Whatever_is_otherwise_is_named(string trait, float value, string difference)
    {
        // The two plays differ in "lasts" (3 and 4) and "off" (2 and 20). The cases show the
        // outcome: "lasts" is kept as the range 3..4, while "off" may even be 50 without being
        // told.
        Note([Play(("lasts", 3), ("off", 2)), Play(("lasts", 4), ("off", 20))], adds: false);
        // An empty trait becomes "x" with 0, which repeats the default and so changes nothing.
        Assert.Equal(difference, string.Join('\n', Differences(Play(("lasts", 3), (trait.Length == 0 ? "x" : trait, value)))));
    }

    /// <param name="second">How far the second of three goes.</param>
    [Theory]
    [InlineData(5, "")]
    [InlineData(1, "Puck moves: right 2 to 1 instead of right 2 to 5")]
    [InlineData(9, "Puck moves: right 2 to 9 instead of right 2 to 5")]
    public void Of_several_alike_the_one_that_differs_most_is_told(float second, string difference)
    {
        // The three values are noted under one name and kept as the first and the one farthest
        // from it: 2, 5, 2.1 becomes "right 2 to 5, times 3".
        Note([Pucks(2, 5, 2.1f), Pucks(2, 5, 2)], adds: false);
        Assert.Contains("Puck moves: right 2 to 5, times 3", File.ReadLines(file));
        Assert.Equal(difference, string.Join('\n', Differences(Pucks(2, second, 2))));
    }

    [Fact]
    public void Where_chance_decides_how_many_come_only_the_first_is_compared()
    {
        // Two came in one play and three in the other. So 9 as the second value passes, but 9 as
        // the first is told.
        Note([Pucks(2, 5), Pucks(2, 5, 6)], adds: false);
        Assert.Empty(Differences(Pucks(2, 9)));
        Assert.Equal(["Puck moves: right 9 to 5 instead of right 2"], Differences(Pucks(9, 5)));
    }

    [Fact]
    public void Another_kind_of_processor_widens_what_is_allowed()
    {
        Note([Play(), Play()], adds: false);
        StoryNotes other = Play(("top", 2), ("turn", 90));
        other.Note("Sweet goes", ("second", 4));
        Assert.Equal(["Sweet comes: top 2 instead of top 0.8", "Sweet comes: turn 90 instead of turn 0", "at 4: Sweet goes is new"], Differences(other));
        Note([other], adds: true);
        Assert.Empty(Differences(other));
        // The first kind of play must still pass after the widening, although it lacks "Sweet
        // goes" altogether.
        Assert.Empty(Differences(Play()));
    }

    private static StoryNotes Play(params ReadOnlySpan<(string Name, float Value)> otherwise)
    {
        StoryNotes notes = new();
        // The given values come after the defaults, so a trait such as "second" is in the list
        // twice, and the later value is the one the tests expect.
        notes.Note("Sweet comes", [("second", 3), ("x", 0), ("top", 0.8f), .. otherwise]);
        return notes;
    }

    private static StoryNotes Pucks(params ReadOnlySpan<float> ways)
    {
        StoryNotes notes = new();
        foreach (float way in ways)
        {
            notes.Note("Puck moves", ("right", way));
        }

        return notes;
    }

    private void Note(StoryNotes[] plays, bool adds)
    {
        // With adds the file stays as it is, so that the new plays join those already noted.
        if (!adds)
        {
            File.WriteAllText(file, "KAH_outdoor for 20\n");
        }

        Storyboard.Read(file).With(plays, adds).Write(file);
    }

    private string[] Differences(StoryNotes play) => [.. Storyboard.Read(file).DifferencesFrom(play).Select(static difference => difference.ToString())];
}
