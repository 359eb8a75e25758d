/*
 * Checks that saved values survive reopening, damaged files, obstacles on disk and a second stage
 * writing to the same path, and that the app's data folder has fallbacks. A test points
 * Preferences at a file with KeepIn, changes values and calls Stage.Step, in which the changes are
 * written. Reopened then calls KeepIn again to read the disk afresh. The base class fails a test
 * on logged errors, so the messages expected here have to stay below that level.
 */
namespace Engine.Tests.Storage;

public sealed class PreferencesTests : StageTest
{
    /// <summary>
    /// The test framework makes a new instance for each case, so each case starts with an empty
    /// folder of its own.
    /// </summary>
    private readonly string file = Path.Combine(Directory.CreateTempSubdirectory("preferences").FullName, "preferences.json");

    /// <summary>
    /// The broken contents are an empty file, valid JSON that holds no object, JSON cut off before
    /// its end, and JSON whose string escape is half of a surrogate pair.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("{\"count\": 4")]
    [InlineData("""{"count": 4, "half a letter": "\ud800"}""")]
    public void Values_outlive_the_app_and_a_broken_file_gives_way_to_the_last_good_one(string broken)
    {
        var preferences = Stage.Get<Preferences>();
        preferences.KeepIn(file);
        preferences.SetInt("count", 3);
        preferences.SetText("name", "\"Kippo\"\n");
        Stage.Step();
        // A second save is needed so that there is an older good state to fall back on: count is 4
        // in the file and 3 in the one before it.
        preferences.SetInt("count", 4);
        Stage.Step();

        Assert.Equal((4, "\"Kippo\"\n", 7), Reopened());

        // The second round proves that saving after a recovery doesn't put the broken file in the
        // place of the good old one. Count 5 was saved in between, yet 3 must come back again.
        for (int crash = 0; crash < 2; crash++)
        {
            File.WriteAllText(file, broken);
            Assert.Equal((3, "\"Kippo\"\n", 7), Reopened());
            preferences.SetInt("count", 5);
            Stage.Step();
        }

        Assert.All(Messages, message => Assert.Contains("The ones from before the last change are back", message.Text));
        File.WriteAllText(file, broken);
        // With both files broken nothing is left to recover, so the reads give their defaults: 0,
        // empty text and the fallback 7.
        File.WriteAllText(file + ".old", broken);
        Assert.Equal((0, "", 7), Reopened());
        Assert.Contains("all begin anew", Messages[^1].Text);
    }

    [Fact]
    public void What_was_deleted_does_not_come_back()
    {
        var preferences = Stage.Get<Preferences>();
        preferences.KeepIn(file);
        preferences.SetInt("count", 3);
        Stage.Step();
        // This removes the sole value, so the newest save is empty while the one before held 3. An
        // empty save has to count as good, or the old value would return.
        preferences.Delete("count");
        Stage.Step();
        Assert.Equal(0, Reopened().Count);
    }

    [Fact]
    public void A_file_that_cannot_be_written_is_told_once_and_leaves_no_others()
    {
        // A plain file stands where the path needs a folder, so saving fails on all three steps.
        // The values must still change in memory, with one message in total and no half-written
        // file beside it.
        File.WriteAllText(file, "no folder");
        var preferences = Stage.Get<Preferences>();
        preferences.KeepIn(Path.Combine(file, "preferences.json"));
        for (int i = 0; i < 3; i++)
        {
            preferences.SetInt("count", i);
            Stage.Step();
        }

        Assert.Equal(2, preferences.GetInt("count"));
        Assert.Single(Messages);
        Assert.Equal([file], Directory.GetFiles(Path.GetDirectoryName(file)!));
    }

    [Theory]
    [InlineData("preferences.json")]
    [InlineData("preferences.json.old")]
    public void A_folder_or_a_pipe_in_its_place_costs_no_change(string name)
    {
        string inTheWay = Path.Combine(Path.GetDirectoryName(file)!, name);
        // A named pipe is tried as well as a folder, except on Windows, which has no mkfifo.
        // Opening a pipe to read normally waits for a writer, so code that just opened it would
        // hang.
        foreach (bool isPipe in (bool[])[false, .. OperatingSystem.IsWindows() ? (bool[])[] : [true]])
        {
            if (isPipe)
            {
                using var making = System.Diagnostics.Process.Start("mkfifo", inTheWay);
                making.WaitForExit();
            }
            else
            {
                Directory.CreateDirectory(inTheWay);
            }

            var preferences = Stage.Get<Preferences>();
            preferences.KeepIn(file);
            preferences.SetInt("count", 3);
            Stage.Step();
            Assert.Equal(3, Reopened().Count);
            // The second round needs an empty folder, without the obstacle and the saved files of
            // the first.
            Directory.Delete(Path.GetDirectoryName(file)!, recursive: true);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        }
    }

    [Fact]
    public void What_runs_left_behind_that_were_killed_is_cleared_away()
    {
        string left = file + ".123.new";
        string fresh = file + ".124.new";
        File.WriteAllText(left, "{");
        File.WriteAllText(fresh, "{");
        // The write time goes back an hour to mark this file as abandoned. The other one is new
        // and must stay, and KeepIn alone does the clearing, without a step.
        File.SetLastWriteTimeUtc(left, DateTime.UtcNow.AddHours(-1));
        Stage.Get<Preferences>().KeepIn(file);
        Assert.Equal([fresh], Directory.GetFiles(Path.GetDirectoryName(file)!));
    }

    [Fact]
    public void Another_window_that_saves_at_the_same_moment_costs_no_value()
    {
        var preferences = Stage.Get<Preferences>();
        preferences.KeepIn(file);
        preferences.SetInt("count", 1);
        Stage.Step();
        // Holding the old file open without sharing stands for another process in the middle of
        // its save. The value 2 must reach the disk all the same, and without even a warning.
        using (new FileStream(file + ".old", FileMode.Create, FileAccess.Write, FileShare.None))
        {
            preferences.SetInt("count", 2);
            Stage.Step();
        }

        Assert.Equal(2, Reopened().Count);
        Assert.Empty(Messages);
    }

    [Fact]
    public void Two_windows_keep_what_each_has_changed()
    {
        var here = Stage.Get<Preferences>();
        here.KeepIn(file);
        here.SetText("name", "Kippo");
        here.SetInt("old", 1);
        Stage.Step();

        using var other = new Stage();
        var there = other.Get<Preferences>();
        there.KeepIn(file);
        there.SetText("name", "Thudd");
        there.Delete("old");
        // The second stage is never stepped, so it has to save by an explicit call.
        there.Save();
        // Here only count has changed since the last save. Writing all values from memory would
        // bring back "Kippo" and "old", so the save has to merge its own change into what the file
        // holds now.
        here.SetInt("count", 2);
        Stage.Step();

        Assert.Equal((2, "Thudd", 7), Reopened());
        Assert.False(here.Has("old"));
    }

    [Fact]
    public void A_folder_that_cannot_be_made_gives_way_to_another()
    {
        File.WriteAllText(file, "");
        // The wanted folder would lie inside a plain file and can't be made. The getter then gives
        // a substitute that exists, and must give the same one on the next read without a second
        // message.
        Stage.Get<Folders>().Data = Path.Combine(file, "data");
        string data = Stage.Get<Folders>().Data;
        Assert.True(Directory.Exists(data));
        Assert.Equal(data, Stage.Get<Folders>().Data);
        Assert.Single(Messages);
        Directory.Delete(data);
    }

    [Fact]
    public void Where_no_folder_can_be_made_at_all_the_app_goes_on_without()
    {
        File.WriteAllText(file, "");
        // With the maker of temporary folders failing too, the getter returns the wanted path
        // although nothing exists there, and reports it once for both reads.
        Folders folders = Stage.Get<Folders>();
        (folders.Data, folders.MakeTemporary) = (Path.Combine(file, "data"), static () => throw new IOException("No space left on device"));
        Assert.Equal(Path.Combine(file, "data"), folders.Data);
        Assert.Equal(Path.Combine(file, "data"), folders.Data);
        Assert.Single(Messages);
    }

    /// <summary>
    /// Reads the file anew through the same Preferences object. The last item asks for a number
    /// under a key that holds text or nothing, so it must come out as the fallback 7.
    /// </summary>
    private (int Count, string Name, int Absent) Reopened()
    {
        var preferences = Stage.Get<Preferences>();
        preferences.KeepIn(file);
        return (preferences.GetInt("count"), preferences.GetText("name"), preferences.GetInt("name", 7));
    }
}
