namespace Bravonauts.Library;

/// <summary>
/// Where the app reports events and gets remote settings from. This one is local: children play here, so it knows no user,
/// sends nothing anywhere, and only notes in the log what it was told.
/// </summary>
public sealed class CloudServicesClient : CloudServicesSingleton<CloudServicesClient>
{
    /// <summary>A fetch of remote values has ended: whether well, and a message.</summary>
    public event Action<bool, string>? OnRemoteConfigData;

    public bool IsInitialized { get; private set; }

    public bool IsRemoteConfigEnabled { get; set; }

    public bool IsAnalyticsEnabled { get; set; }

    public RemoteValues RemoteValues { get; private set; } = null!;

    public void LogEvent(string name)
    {
        if (IsAnalyticsEnabled)
        {
            Log.Info($"LogEvent {name}");
        }
    }

    public void LogEvent(string name, string parameterName, string parameterValue)
    {
        if (IsAnalyticsEnabled)
        {
            Log.Info($"LogEvent {name} Attribute Name {parameterName} Value {parameterValue}");
        }
    }

    public void TrackScreenviews(string parameterScreenName, string? parameterScreenClass)
    {
        if (IsAnalyticsEnabled)
        {
            Log.Info($"TrackScreenviews {SceneObject.Name} Screen Name {parameterScreenName} Class {parameterScreenClass}");
        }
    }

    public void InitializeRemoteConfigDefaultWithValues(IReadOnlyDictionary<string, object> values)
    {
        if (IsRemoteConfigEnabled)
        {
            RemoteValues.SetDefaults(values);
            Log.Info("RemoteConfig configured and ready!");
        }
    }

    public void FetchRemoteData()
    {
        if (!IsRemoteConfigEnabled)
        {
            return;
        }

        Log.Info("Fetching data...");
        string? failure = RemoteValues.Fetch();
        string message = failure == null ? $"Remote data loaded and ready (last fetch time {DateTime.UtcNow:u}" : $"Fetch failed: {failure}";
        OnRemoteConfigData?.Invoke(failure == null, message);
    }

    protected override void OnWake()
    {
        base.OnWake();
        RemoteValues = new RemoteValues(Path.Combine(Stage.Get<Folders>().Data, "remote-values.json"));
    }

    protected override void OnStart() => IsInitialized = true;
}
