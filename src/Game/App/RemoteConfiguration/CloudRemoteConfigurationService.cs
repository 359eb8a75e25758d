/*
 * Offers settings from the cloud client to the scene as IRemoteConfigurationService. OnWake takes
 * hold of the client, and OnStart runs Fetch, which waits for it, subscribes Hear and asks for the
 * values. Hear turns RemoteDataFetched true once they have come. GetData reads straight from the
 * client at each call and keeps nothing itself.
 */
using System.Collections;
using System.Globalization;
using Bravonauts.Library;

namespace Bravonauts.App;

public interface IRemoteConfigurationService
{
    /// <summary>Turns true when fresh values have come.</summary>
    ReadOnlyObservableValue<bool> RemoteDataFetched { get; }

    /// <summary>The key's name says what comes back: "_string" text, "_int" a <c>long</c>, "_float" a <c>double</c>, "_bool" a <c>bool</c>.</summary>
    object GetData(string key);
}

/// <summary>Fetches the remote values once, as soon as the cloud client is ready.</summary>
public sealed class CloudRemoteConfigurationService : Component, IInstaller, IRemoteConfigurationService
{
    private const float LongestWait = 10;

    private readonly ObservableValue<bool> remoteDataFetched = new();
    private CloudServicesClient? service;

    public ReadOnlyObservableValue<bool> RemoteDataFetched => remoteDataFetched;

    public void Install(Container container) => container.Bind<IRemoteConfigurationService>(this);

    public object GetData(string key)
    {
        // Until the client is initialized, the answer is an empty text whatever the key's ending,
        // so a cast to long, double or bool holds only afterwards.
        if (service is not { IsInitialized: true })
        {
            return "";
        }

        string text = service.RemoteValues.GetText(key);
        // The first match decides, wherever it stands in the key: one that holds both "_string"
        // and "_int" gives text.
        if (key.Contains("_string"))
        {
            return text;
        }

        if (key.Contains("_int"))
        {
            // Text that is no whole number, or too big for a long, gives 0: "12" gives 12, "1.5"
            // gives 0.
            return long.TryParse(text, CultureInfo.InvariantCulture, out long whole) ? whole : 0L;
        }

        if (key.Contains("_float"))
        {
            return double.TryParse(text, CultureInfo.InvariantCulture, out double number) ? number : 0.0;
        }

        if (key.Contains("_bool"))
        {
            return bool.TryParse(text, out bool isTrue) && isTrue;
        }

        Log.Warning($"Remote Data Key using unrecognized format: {key}");
        return "";
    }

    protected override void OnWake() => service = CloudServicesClient.Instance;

    protected override void OnStart() => StartRoutine(Fetch());

    protected override void OnDestroy()
    {
        if (service != null)
        {
            // Does no harm if Fetch never came to subscribe, since removing an absent handler
            // changes nothing.
            service.OnRemoteConfigData -= Hear;
        }
    }

    private IEnumerator Fetch()
    {
        float last = Time.RealNow + LongestWait;
        // Real time keeps the limit at ten seconds even when the game's time is slowed. Afterwards
        // only a missing client ends the routine.
        yield return Wait.Until(() => service is { IsInitialized: true } || Time.RealNow > last);
        if (service == null)
        {
            yield break;
        }

        service.InitializeRemoteConfigDefaultWithValues(new Dictionary<string, object>());
        // Subscribed before the request goes out, so that its answer can't be missed.
        service.OnRemoteConfigData += Hear;
        yield return null;
        service.FetchRemoteData();
    }

    private void Hear(bool isSuccess, string message)
    {
        if (isSuccess)
        {
            Log.Info($"{nameof(CloudRemoteConfigurationService)}: {message}");
            remoteDataFetched.Value = true;
        }
        else
        {
            // RemoteDataFetched stays as it is, so whoever waits for it hears nothing of a
            // failure.
            Log.Error($"{nameof(CloudRemoteConfigurationService)} {nameof(CloudServicesClient.OnRemoteConfigData)} {message}");
        }
    }
}
