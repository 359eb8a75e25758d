using R3;

namespace Bravonauts.Menus;

/// <summary>What kind of connection there is, looked at now and then.</summary>
internal static class Connection
{
    private const float SecondsBetweenLooks = 2;

    public static bool IsThere => Stage.Current.Get<Device>().Reachability != Reachability.None;

    /// <param name="first">Seconds until the first look, which always counts; later ones count only if something has changed.</param>
    public static Observable<Reachability> Watch(float first = SecondsBetweenLooks) =>
        Every.Seconds(SecondsBetweenLooks, first).Select(_ => Stage.Current.Get<Device>().Reachability).DistinctUntilChanged();
}
