/*
 * Checks services whose state outlives a scene or a run of the app, along with the update check
 * and the dispatcher for other threads. Much of that state lies in Preferences or in a file of the
 * data folder, so a test can plant a value first and then see what the service makes of it.
 * Opening a scene stands for moving on within the game, and Quit for the end of the app.
 */
using System.Collections;
using Bravonauts.App;
using Bravonauts.Library;
using Quillory.Core;

namespace Bravonauts.Tests.App;

public sealed class AppServicesTests : AppTest
{
    [Theory]
    [InlineData("""{ "color_string": "#FFC61A", "some_int": 12, "some_float": 1.5, "some_bool": true, "text_int": "7" }""", true)]
    [InlineData(null, true)]
    [InlineData("""{ "color_string": "#FF""", false)]
    [InlineData("[1, 2]", false)]
    [InlineData("""{ "color_string": "\ud800" }""", false)]
    public void Remote_values_come_from_a_file_or_not_at_all(string? file, bool isFetched)
    {
        // With null no file is written. That counts as a successful fetch that brings nothing,
        // whereas a broken file is a failed one and logs an error.
        if (file != null)
        {
            File.WriteAllText(Path.Combine(Stage.Get<Folders>().Data, "remote-values.json"), file);
        }

        CloudServicesClient.Instance!.IsRemoteConfigEnabled = true;
        IRemoteConfigurationService values = Scene.Create("Values").Add<CloudRemoteConfigurationService>();
        // Before the fetch a key gives empty text whatever its kind. The typed defaults, such as
        // 0L, appear only after the fetch has been tried.
        Assert.Equal("", values.GetData("some_int"));
        Stage.Run(0.1f);

        Assert.Equal(isFetched, values.RemoteDataFetched.Value);
        Assert.Equal(isFetched ? 0 : 1, TakeErrors().Length);
        // The key's name decides the type: text_int is stored as the text "7" and comes back as
        // the number 7. The last key, "nameless", names no type and therefore gives empty text and
        // a message.
        object[] expected = file != null && isFetched ? ["#FFC61A", 12L, 1.5, true, 7L] : ["", 0L, 0.0, false, 0L];
        Assert.Equal(expected, new[] { "color_string", "some_int", "some_float", "some_bool", "text_int" }.Select(values.GetData));
        Assert.Equal("", values.GetData("nameless"));
        Assert.Equal("Remote Data Key using unrecognized format: nameless", Messages[^1].Text);
    }

    [Fact]
    public void There_is_one_cloud_client_and_none_once_the_app_quits()
    {
        CloudServicesClient first = Scene.Create("A").Add<CloudServicesClient>();
        CloudServicesClient second = Scene.Create("B").Add<CloudServicesClient>();
        Assert.Same(first, CloudServicesClient.Instance);
        // The second client gives way to the first, which also has to survive the change of scene
        // below, where the new scene brings no client.
        Assert.False(second.Exists());
        Stage.Scenes.Open(new SceneDefinition("Next", 3, _ => { }));
        Assert.Same(first, CloudServicesClient.Instance);
        Stage.Get<Device>().Quit();
        Assert.Null(CloudServicesClient.Instance);
    }

    [Fact]
    public void Flags_last_until_the_next_version()
    {
        Use("A").SetFlag("Brick");
        Stage.Get<Device>().Quit();
        // Each call of Use makes a new repository, so the flag can only come from what was stored.
        // Both the instance name and the case of the flag's name matter.
        Assert.True(Use("A").IsFlagSet("Brick"));
        Assert.False(Use("A").IsFlagSet("brick"));
        Assert.False(Use("B").IsFlagSet("Brick"));

        Stage.Get<Device>().AppVersion = "1.1";
        Assert.False(Use("A").IsFlagSet("Brick"));
    }

    [Theory]
    [InlineData("{ half")]
    [InlineData("null")]
    [InlineData("""{ "lastVersion": "1.0.0" }""")]
    public void Broken_flags_are_forgotten(string stored)
    {
        Preferences preferences = Stage.Get<Preferences>();
        // The key ends in the name given to Use. The stored texts are cut off, null, or a version
        // without flags; each must be removed at the start and leave a repository that works.
        preferences.SetText("PerVersionDataRepository_dataA", stored);
        PerVersionDataRepository flags = Use("A");
        Assert.False(preferences.Has("PerVersionDataRepository_dataA"));
        flags.SetFlag("Brick");
        Assert.True(flags.IsFlagSet("Brick"));
    }

    [Fact]
    public void Sessions_are_counted_from_nought_as_far_as_numbers_go()
    {
        // The list holds the expected counts. The first two follow from counting; before the
        // others the stored count is set to int.MaxValue, where one more would wrap round to a
        // negative number, so it has to stay put.
        foreach (int session in (int[])[0, 1, int.MaxValue, int.MaxValue])
        {
            if (session > 1)
            {
                Stage.Get<Preferences>().SetInt("ZBV_SessionCount", int.MaxValue);
            }

            Stage.Scenes.Open(new SceneDefinition("Start", 2, scene => scene.Create("Session").Add<SessionDataServiceInstaller>()));
            Assert.Equal(session, Stage.Scenes.Active.Container.Get<ISessionDataService>()!.SessionCount);
        }
    }

    [Fact]
    public void A_play_through_remembers_until_the_main_menu()
    {
        Stage.Scenes.Populate(scene => scene.Create("Store").Add<PlaythruPersistentKeyValueStorage>());
        IKeyValueStorage store = Stage.Container.Get<IKeyValueStorage>(KeyValueStorageID.Playthru)!;
        Stage.Step();
        store.Write("wins", 3);
        store.Write("wins", 5);
        Stage.Scenes.Open(new SceneDefinition("Maze", 2, _ => { }));
        Assert.True(store.Read("wins", out int wins));
        Assert.Equal(5, wins);
        Assert.False(store.Read("hero", out string? hero));
        Assert.Null(hero);

        // The main menu empties the store. What is written while the menu is open must not reach
        // the next scene either, as the last read shows.
        Stage.Scenes.Open(new SceneDefinition("MainMenu", 3, _ => { }));
        Assert.False(store.Read("wins", out wins));
        store.Write("wins", 1);
        Stage.Scenes.Open(new SceneDefinition("Maze", 2, _ => { }));
        Assert.False(store.Read("wins", out wins));
    }

    [Theory]
    [InlineData("""{ "Common.App.AppStoreVersion.MinVersion": "1.10" }""", true)]
    [InlineData("""{ "Common.App.AppStoreVersion.MinVersion": "1.9" }""", false)]
    [InlineData("""{ "Common.App.AppStoreVersion.MinVersion": "1.10", "Common.App.AppStoreVersion.Enabled": false }""", false)]
    [InlineData("{}", false)]
    public void An_old_version_needs_an_update(string remoteValues, bool isOld)
    {
        string file = Path.Combine(Stage.Get<Folders>().Data, "remote-values.json");
        File.WriteAllText(file, remoteValues);
        // Against 1.9.3 the minimum 1.10 is newer only if the parts are compared as numbers, 10
        // against 9; compared as text it would be older. The minimum 1.9 is already satisfied.
        Stage.Get<Device>().AppVersion = "1.9.3";
        var values = new RemoteValues(file);
        ServiceContainer.AddService<IRemoteConfig>(values);
        // Until the values are fetched no minimum is known, so no update is asked for.
        Assert.False(AppStoreVersion.Instance.NeedsUpdate());
        values.Fetch();
        Assert.Equal(isOld, AppStoreVersion.Instance.NeedsUpdate());
    }

    [Fact]
    public void Other_threads_start_routines_in_the_game()
    {
        List<int> threads = [Environment.CurrentManagedThreadId];
        MainThreadDispatcher dispatcher = MainThreadDispatcher.Instance;
        var other = new Thread(() => dispatcher.Enqueue(Note()));
        other.Start();
        other.Join();
        // Join makes sure that Enqueue has returned. The list still has one entry, so the routine
        // did not run on the other thread; it waits for the step.
        Assert.Single(threads);
        Stage.Step();
        Assert.Equal(threads[0], threads[1]);

        IEnumerator Note()
        {
            threads.Add(Environment.CurrentManagedThreadId);
            yield break;
        }
    }

    /// <summary>
    /// Using the same name twice gives a second repository over the same stored data, which stands
    /// for a restart of the app.
    /// </summary>
    private PerVersionDataRepository Use(string name) => Scene.Create(name).Add<PerVersionDataRepository>(flags => flags.thisInstanceName = name);
}
