/*
 * Checks the answers that platform services give on a desktop: identifiers, event logging,
 * messaging permission, threads, store links, icons and archives. Most results are read from
 * return values or from the text of logged messages. The identifier is reached through static
 * members, so that test also clears what it has set. The archive test works with real files in the
 * stage's own folders.
 */
using Bravonauts.App;
using Bravonauts.Library;
using Quillory.Core;
using Quillory.Utils;

namespace Bravonauts.Tests.App;

/// <summary>What only phones, stores and servers do, and what a desktop answers instead.</summary>
public sealed class StandInTests : AppTest
{
    [Fact]
    public void A_support_identifier_is_shown_wherever_it_comes_from()
    {
        Assert.False(SupportIdentifierController.HasUUID);
        SupportIdentifierController.SetUUID("Anna_1");
        Label label = Scene.Create("Label").Add<Label>();
        label.SceneObject.Add<SupportIdentifierController>();
        Stage.Step();
        // The value set through the controller must reach both the label on the same object, after
        // one step, and the separate service.
        Assert.Equal((true, "Anna_1", "Anna_1"), (SupportIdentifierController.HasUUID, label.text, SupportIdentifierService.GetUUID()));
        SupportIdentifierService.ClearUUID();
        Assert.False(SupportIdentifierController.HasUUID);
        Assert.Equal("Editor-Test", KeyChainServiceHandler.GetKeyChainSession("", "", "", force: true));
    }

    [Fact]
    public void Events_are_logged_with_all_that_is_said_about_them()
    {
        CloudServicesClient cloud = CloudServicesClient.Instance!;
        // Sent before analytics is enabled, so this event must be missing from the list compared
        // below.
        cloud.LogEvent("silence");
        cloud.IsAnalyticsEnabled = true;
        cloud.LogEvent("party");
        cloud.LogEvent("party", "guests", 3);
        cloud.LogEvent("party", KeyValuePair.Create<string, object>("length", 1.5), KeyValuePair.Create<string, object>("place", "tower"));
        // Each attribute adds its own name and value to the one line of its event, in the order
        // given, and numbers appear in their plain form, such as 1.5.
        Assert.Equal(
            ["LogEvent party", "LogEvent party Attribute Name guests Value 3",
                "LogEvent party Attribute Name length Value 1.5 Attribute Name place Value tower"],
            Messages.Select(static message => message.Text).Where(static text => text.StartsWith("LogEvent", StringComparison.Ordinal)));

        // Asking alone grants nothing while messaging is off; the permission is there one step
        // after both switches are on.
        cloud.RequestMessagingPermission();
        Assert.False(cloud.IsMessagingPermissionAuthorized);
        cloud.IsMessagingEnabled = cloud.IsMessagingEnabledOnAppStart = true;
        Stage.Step();
        Assert.True(cloud.IsMessagingPermissionAuthorized);
    }

    [Fact]
    public void A_routine_waits_for_a_thread()
    {
        // The gate holds the thread back, so the first check of IsDone cannot be lost to a thread
        // that finishes early.
        using var gate = new ManualResetEventSlim();
        ThreadWrapper work = ThreadWrapper.CreateThread(gate.Wait);
        Stage.Step();
        Assert.False(work.IsDone);
        gate.Set();
        // The thread ends in real time, not stage time, so the test plays on until it is done
        // instead of running a fixed number of seconds.
        PlayUntil(() => work.IsDone);
        Assert.True(((IWait)work).IsOver);
    }

    [Fact]
    public void Stores_and_icons_of_phones_say_no()
    {
        Assert.False(AppStoreHandler.Instance.IsIOSOnMac());
        AppStoreHandler.Instance.OnOpenAppInStore(new AppStoreProduct("org.example"), false);
        // Reads the last message, so nothing else may be logged between the call and this check.
        Assert.Equal("AppStoreHandler::OnOpenAppInStore - Not supported in for this platform", Messages[^1].Text);
        Label status = Scene.Create("Status").Add<Label>();
        AlternateIconsDemo demo = status.SceneObject.Add<AlternateIconsDemo>(it => it.status = status);
        demo.AskForSupport();
        Stage.Step();
        Assert.Equal("supportsAlternateIcons = False\nalternateIconName = (Empty)", status.text);
    }

    [Fact]
    public void A_folder_is_packed_and_unpacked()
    {
        Ship("toys/ball.txt", "round");
        string folder = Path.Combine(Stage.Get<Folders>().Shipped, "toys");
        string packed = Path.Combine(Stage.Get<Folders>().Data, "toys.zip");
        string unpacked = Directory.CreateDirectory(Path.Combine(Stage.Get<Folders>().Data, "again")).FullName;
        // A file already lies at the target and is no archive, so unpacking can succeed only if
        // Compress has really replaced it.
        File.WriteAllText(packed, "an older one");
        Archiver.Compress(new DirectoryInfo(folder), new FileInfo(packed), replaceExisting: true);
        Archiver.Decompress(packed, unpacked);
        Assert.Equal("round", File.ReadAllText(Path.Combine(unpacked, "ball.txt")));
        // Assert.Throws wants the exact exception type, so a subclass would fail here. The cases
        // are a target with the wrong ending, a folder given as archive, a file given as target
        // folder, a missing archive and an empty source path.
        Assert.Throws<ArgumentException>(() => Archiver.Compress(folder, packed + ".gz", replaceExisting: true));
        Assert.Throws<ArgumentException>(() => Archiver.Decompress(folder, unpacked));
        Assert.Throws<ArgumentException>(() => Archiver.Decompress(packed, packed));
        Assert.Throws<FileNotFoundException>(() => Archiver.Decompress(packed + "x", unpacked));
        Assert.Throws<ArgumentNullException>(() => Archiver.Compress("", packed, replaceExisting: true));
    }
}
