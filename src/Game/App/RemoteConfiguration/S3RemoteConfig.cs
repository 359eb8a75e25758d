/*
 * Loads typed settings from an XML document, first from the local copy and then from the web, and
 * publishes them through PublishedValues. Load drives this: it reads the copy, compares ETags by a
 * HEAD request and fetches the document only if the copy is unusable or the tag differs. Both
 * sources go through Read, which publishes a document whole or not at all. Ask leaves its result
 * in the field answer, so each request must be finished and its answer used before the next one
 * starts. Two console commands show the values and change them for the current run.
 */
using System.Collections;
using System.Globalization;
using System.Xml;
using Bravonauts.Library;
using Quillory.Core;

namespace Bravonauts.App;

public static class RemoteConfigFactory
{
    /// <summary>The one source, which begins to load when it is first asked for.</summary>
    public static IRemoteConfig Create(string environment)
    {
        S3RemoteConfig source = S3RemoteConfig.Instance;
        // Load puts Environment into the address when it gets there, after reading the local copy.
        // Setting it later changes the address that Describe shows, but starts no new load.
        source.Environment = environment;
        return source;
    }
}

/// <summary>
/// Reads remote settings from an XML document at the address "App.RemoteConfigUrl" of the configuration, and keeps a copy for runs without internet.
/// The app itself takes its remote settings from <see cref="CloudRemoteConfigurationService"/>.
/// </summary>
public class S3RemoteConfig : Singleton<S3RemoteConfig>, IRemoteConfig
{
    private const string FileName = "app.remoteconfig.xml";
    private const string ETagKey = "Quillory.RemoteConfigETag";
    /// <summary>
    /// "14:30;24:03:09" is half past two in the afternoon of 9 March 2024.
    /// </summary>
    private const string DateFormat = "HH:mm;yy:MM:dd";
    private const int SecondsToRetry = 60;

    private static readonly TimeSpan LongestRequest = TimeSpan.FromSeconds(60);

    /// <summary>
    /// Ask overwrites this with each try. It starts as a failure so that it is never null.
    /// </summary>
    private WebAnswer answer = WebAnswer.Failed("Nothing was asked yet.");

    public event Action<IRemoteConfig> RemoteConfigUpdatedEvent
    {
        add => Published.Add(value);
        remove => Published.Remove(value);
    }

    public string Environment { get; set; } = "production";

    /// <summary>
    /// Made on first use because it needs this object, which a field initializer can't pass on.
    /// Handlers can therefore be added before anything has loaded.
    /// </summary>
    private PublishedValues Published => field ??= new PublishedValues(this);

    protected bool IsReady => Published.IsReady;

    /// <summary>When the local copy was read or written last.</summary>
    protected DateTime KnownCopy { get; private set; }

    protected string LocalCopy => Path.Combine(Stage.Get<Folders>().Data, FileName);

    /// <summary>Text, <c>int</c>, <c>float</c>, <c>bool</c> or <see cref="DateTime"/>.</summary>
    public bool TryGetValue<T>(string key, out T? value) => Published.TryGet(key, out value);

    protected override void OnInitialize()
    {
        ConsoleView.RegisterCommand("remote_cfg_info", _ => ConsoleView.Echo(Describe()));
        ConsoleView.RegisterCommand("remote_cfg_add", AddByHand);
    }

    protected override void OnStart() => StartRoutine(Load());

    protected bool ReadLocalCopy()
    {
        // Noted before the reading, so that a change made meanwhile counts as newer and is seen by
        // whoever compares the times. A broken file is noted too, and isn't read again until it
        // changes. For a missing file this gives a date in 1601 and doesn't throw.
        KnownCopy = File.GetLastWriteTimeUtc(LocalCopy);
        if (new FileInfo(LocalCopy) is not { Exists: true, Length: > 0 })
        {
            return false;
        }

        bool isValid = Guard.Run(() => Read(File.ReadAllText(LocalCopy)), LocalCopy);
        if (!isValid)
        {
            Log.Error("Local remoteconfig.xml is invalid!");
        }

        return isValid;
    }

    /// <summary>
    /// Goes from the narrowest form to the widest, and the order decides the type: "true" gives a
    /// bool, "1" an int, "1.5" a float and "fast" stays text. With float before int, "1" would
    /// become a float. A whole number too big for an int, such as 3000000000, ends as a float.
    /// </summary>
    private static object Parse(string text) =>
        DateTime.TryParseExact(text, DateFormat, CultureInfo.CurrentCulture, DateTimeStyles.None, out DateTime date) ? date
        : bool.TryParse(text, out bool isTrue) ? isTrue
        : int.TryParse(text, CultureInfo.InvariantCulture, out int whole) ? whole
        : float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number
        : text;

    private IEnumerator Load()
    {
        bool isOnDisk = ReadLocalCopy();
        if (FindAddress() is not { } address)
        {
            Log.Warning("There is no safe address for remote settings.");
            yield break;
        }

        Log.Info($"Remote Config URL: {address}");
        yield return Ask(HttpMethod.Head, address);
        // Without a usable copy on disk the tag doesn't count, and the document is fetched even if
        // it is unchanged.
        if (isOnDisk && TagOf(answer, address) is { } known && known == Stage.Get<Preferences>().GetText(ETagKey))
        {
            yield break;
        }

        yield return Ask(HttpMethod.Get, address);
        // Read comes before the writing, so a broken document never replaces the copy on disk. One
        // that comes without an ETag is neither read nor stored.
        if (TagOf(answer, address) is { } tag && Guard.Run(() => Read(answer.Text), address))
        {
            Guard.Run(() => SafeFile.WriteText(LocalCopy, answer.Text), LocalCopy);
            // Takes note of our own writing, or S3RemoteConfigEditor would see it as a change made
            // by hand and load it again.
            KnownCopy = File.GetLastWriteTimeUtc(LocalCopy);
            Stage.Get<Preferences>().SetText(ETagKey, tag);
        }
    }

    /// <summary>Whoever could change the document on its way could change the app.</summary>
    private Uri? FindAddress()
    {
        // Without the setting the folder is empty, and what is left has no https scheme, so the
        // result is null and Load stops after the local copy.
        string folder = ConfigurationService.Instance.TryGetValue("App.RemoteConfigUrl", out string? found) ? found.TrimEnd('/') : "";
        string file = $"{folder}/{Stage.Get<Device>().AppId}.{Environment}.remoteconfig/{FileName}";
        return Uri.TryCreate(file, UriKind.Absolute, out Uri? address) && address.Scheme == Uri.UriSchemeHttps ? address : null;
    }

    /// <summary>Asks until there is an answer.</summary>
    private Routine Ask(HttpMethod method, Uri address)
    {
        return StartRoutine(AskAgain());

        IEnumerator AskAgain()
        {
            while (true)
            {
                // Each try builds a new message, because HttpClient refuses to send the same one
                // twice.
                Task<WebAnswer> asking = Stage.Get<Web>().Send(new HttpRequestMessage(method, address), LongestRequest);
                yield return Wait.Until(() => asking.IsCompleted);
                answer = asking.Result;
                if (answer.IsSuccess)
                {
                    yield break;
                }

                Log.Warning($"Error downloading remote config:{answer.Problem}, trying again in {SecondsToRetry} seconds");
                // Waits for a connection first and for the sixty seconds after that, so a device
                // that comes back online still waits a full minute.
                yield return Wait.Until(() => Stage.Get<Device>().Reachability != Reachability.None);
                yield return Wait.RealSeconds(SecondsToRetry);
            }
        }
    }

    private static string? TagOf(WebAnswer answer, Uri address)
    {
        string? tag = answer.Headers.GetValueOrDefault("ETag");
        if (tag == null)
        {
            Log.Error($"ETag not found for url: {address}");
        }

        return tag;
    }

    /// <exception cref="XmlException">The document is broken. What was read before holds on.</exception>
    private void Read(string document)
    {
        // Collected apart from the published values, so that an exception halfway through leaves
        // those untouched.
        Dictionary<string, object> read = [];
        using var reader = XmlReader.Create(new StringReader(document), XmlExtensions.ReaderSettings);
        while (reader.Read())
        {
            // Elements without a Name, with an empty one or without a Value are passed over, while
            // an empty Value is kept as empty text. Names differ by case, so "Speed" and "speed"
            // may stand side by side.
            if (reader.IsStartElement("ConfigVar") && reader.GetAttribute("Name") is { Length: > 0 } name
                && reader.GetAttribute("Value") is { } value && !read.TryAdd(name, Parse(value)))
            {
                throw new XmlException($"'{name}' stands there twice.");
            }
        }

        Published.Publish(read);
    }

    private string Describe()
    {
        // Tells apart a document without settings, which is ready but empty, from none read so
        // far.
        string values = Published.Values.Count > 0
            ? string.Join('\n', Published.Values.Select(entry => $"[{entry.Key}: {entry.Value} ({entry.Value.GetType().Name})]"))
            : Published.IsReady ? "Empty remote config."
            : "Remote config not ready.";
        return string.Join('\n',
        [
            new string('\u2228', 22),
            $"remote config url: {FindAddress()}",
            $"remote config local path: {LocalCopy}",
            "remote config vars:",
            values,
            new string('\u2227', 22),
        ]);
    }

    private void AddByHand(string[] args)
    {
        if (args is not [string key, string text])
        {
            ConsoleView.Echo("Expecting arguments in the form \"<key> <value>\".", LogLevel.Error);
            return;
        }

        object value = Parse(text);
        string change = Published.Values.ContainsKey(key) ? "replacing existing" : "added new";
        ConsoleView.Echo($"Temporarily {change} key \"{key}\" with value \"{value}\" of type \"{value.GetType().Name}\"");
        // Publishes a changed copy of the values. Nothing is written to disk, so the change is
        // gone with the next run, or as soon as Read publishes another document.
        Published.Publish(new Dictionary<string, object>(Published.Values) { [key] = value });
    }
}
