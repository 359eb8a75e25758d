/*
 * Holds the app's settings in one store, loaded at initialization, and offers some of them as
 * named properties. Lookups by key and the list of items go straight to that store. Once loaded,
 * the settings are printed through the console command "about", which can be run again later.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Quillory.Collections;
using Quillory.Core;

namespace Bravonauts.App;

/// <summary>What this build of the app is and how it is set up. A setting that is missing reads as empty.</summary>
public interface IConfigurationService : IReadOnlyDataStore
{
    string BundleId { get; }

    string AppStore { get; }

    string Version { get; }

    string BuildNumber { get; }

    /// <summary>"staging" unless something else is set.</summary>
    string DeploymentTarget { get; }
}

/// <summary>The settings of the shipped file "Data/Config/AppConfig.xml", read once.</summary>
public sealed class ConfigurationService : Singleton<ConfigurationService>, IConfigurationService
{
    /// <summary>
    /// Starts empty, so reading a setting before OnInitialize finds nothing instead of failing on
    /// null.
    /// </summary>
    private IDataStore store = new DataStore();

    public string BundleId => store["App.BundleId"];

    public string AppStore => store["App.AppStore"];

    public string Version => store["App.Version"];

    public string BuildNumber => store["App.BuildNumber"];

    /// <summary>
    /// An empty value is treated like a missing one: "" gives "staging", while "live" stays "live".
    /// </summary>
    public string DeploymentTarget => store["App.Deployment"] is { Length: > 0 } target ? target : "staging";

    public IEnumerable<KeyValuePair<string, string>> Items => store.Items;

    public bool TryGetValue(string key, [MaybeNullWhen(false)] out string value) => store.TryGetValue(key, out value);

    protected override void OnInitialize()
    {
        store = ConfigurationSerializer.LoadFromResources("Data/Config/AppConfig");
        // The store must be loaded before the command runs, since it lists the settings, and the
        // command must be registered before it can be executed by name.
        ConsoleView.RegisterCommand("about", PrettyPrintAbout);
        ConsoleView.Execute("about");
    }

    private void PrettyPrintAbout(string[] args)
    {
        Device device = Stage.Get<Device>();
        Folders folders = Stage.Get<Folders>();
        // Joined into one message, so the listing stays together in the log. FileSystemLog
        // replaces the folder paths before it writes them.
        Log.Info(string.Join('\n',
        [
            $" *** Bravonauts - {DateTime.Now.ToString(CultureInfo.CurrentCulture)} *** ",
            " --- Device --- ",
            $" - BundleId: {device.AppId}",
            $" - Version: {device.AppVersion}",
            $" - PersistentDataPath: {folders.Data}",
            $" - StreamingAssetsPath: {folders.Shipped}",
            " --- App Configuration --- ",
            .. store.Items.Select(item => $"{item.Key}: {item.Value}"),
            "",
        ]));
    }
}
