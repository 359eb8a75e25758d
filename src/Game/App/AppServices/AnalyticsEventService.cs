/*
 * Writes each event to the log and hands it to the cloud client if there is an instance; without
 * one, the log line is all that remains. Install binds the component to its interface in the
 * container.
 */
using Bravonauts.Library;

namespace Bravonauts.App;

public interface IAppEventService
{
    void LogScreen<CallerType>(string screen, CallerType caller);

    void LogEventSelectedItem(string parameterName, string parameterValue);

    void LogAnalyticsEvent(string analyticsEventName);
}

/// <summary>Tells the cloud client what was opened and chosen.</summary>
public sealed class AnalyticsEventService : Component, IInstaller, IAppEventService
{
    private const string SelectItem = "select_item";

    public void Install(Container container) => container.Bind<IAppEventService>(this);

    public void LogScreen<CallerType>(string screen, CallerType caller)
    {
        // The name is that of the static type argument, not of the object: a caller held in a
        // variable of type Component is reported as "Component". The caller value itself is not
        // read.
        string type = typeof(CallerType).Name;
        Log.Info($"[AppEvent] - LogScreen {screen} caller type {type}");
        CloudServicesClient.Instance?.TrackScreenviews(screen, type);
    }

    public void LogEventSelectedItem(string parameterName, string parameterValue)
    {
        Log.Info($"[AppEvent] - LogEventSelectedItem with parameter {parameterName} and value {parameterValue}");
        // The event name is fixed; what was chosen travels as one name and value pair.
        CloudServicesClient.Instance?.LogEvent(SelectItem, parameterName, parameterValue);
    }

    public void LogAnalyticsEvent(string analyticsEventName)
    {
        Log.Info($"[AppEvent] - LogAnalyticsEvent with event {analyticsEventName}");
        CloudServicesClient.Instance?.LogEvent(analyticsEventName);
    }
}
