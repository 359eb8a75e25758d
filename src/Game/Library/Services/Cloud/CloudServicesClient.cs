using System.Globalization;
using System.Text;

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

    public bool IsMessagingEnabled { get; set; }

    /// <summary>Asks for the permission as soon as the client starts.</summary>
    public bool IsMessagingEnabledOnAppStart { get; set; }

    /// <summary>The permission for push messages was asked for, whatever the answer was. Nobody sends any to a desktop.</summary>
    public bool IsMessagingPermissionAuthorized { get; private set; }

    public RemoteValues RemoteValues { get; private set; } = null!;

    public void LogEvent(string name, string parameterName, string parameterValue) => LogEvent(name, [new(parameterName, parameterValue)]);

    public void LogEvent(string name, string parameterName, int parameterValue) => LogEvent(name, [new(parameterName, parameterValue)]);

    public void LogEvent(string name, string parameterName, long parameterValue) => LogEvent(name, [new(parameterName, parameterValue)]);

    public void LogEvent(string name, string parameterName, double parameterValue) => LogEvent(name, [new(parameterName, parameterValue)]);

    public void LogEvent(string name, params ReadOnlySpan<KeyValuePair<string, object>> parameters)
    {
        if (!IsAnalyticsEnabled)
        {
            return;
        }

        var text = new StringBuilder($"LogEvent {name}");
        foreach ((string parameter, object value) in parameters)
        {
            text.Append(CultureInfo.InvariantCulture, $" Attribute Name {parameter} Value {value}");
        }

        Log.Info(text.ToString());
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

    public void RequestMessagingPermission()
    {
        if (IsMessagingEnabled)
        {
            IsMessagingPermissionAuthorized = true;
            Log.Info("RequestPermissionAsync completed");
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        RemoteValues = new RemoteValues(Path.Combine(Stage.Get<Folders>().Data, "remote-values.json"));
    }

    protected override void OnStart()
    {
        if (IsMessagingEnabledOnAppStart)
        {
            RequestMessagingPermission();
        }

        IsInitialized = true;
    }
}
