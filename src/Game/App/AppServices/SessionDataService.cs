/*
 * Counts the runs of the app in the preferences. The count rises when the service is constructed,
 * so Install must run once per start.
 */
namespace Bravonauts.App;

public interface ISessionDataService
{
    /// <summary>0 in the first run of the app, then one more each time.</summary>
    int SessionCount { get; }
}

public sealed class SessionDataServiceInstaller : Component, IInstaller
{
    public void Install(Container container) => container.Bind<ISessionDataService>(new SessionDataService(Stage.Get<Preferences>()));

    private sealed class SessionDataService : ISessionDataService
    {
        private const string Key = "ZBV_SessionCount";

        public SessionDataService(Preferences preferences)
        {
            // A missing key gives -1, so the first run is 0; a stored 4 becomes 5. Capping before
            // adding keeps int.MaxValue from overflowing.
            SessionCount = Math.Min(preferences.GetInt(Key, -1), int.MaxValue - 1) + 1;
            preferences.SetInt(Key, SessionCount);
            preferences.Save();
        }

        public int SessionCount { get; }
    }
}
