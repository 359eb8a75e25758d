namespace Bravonauts.SceneServices;

/// <summary>
/// For components that have something to tell as soon as they start: whoever listens starts before them, so that nothing is missed,
/// in whichever order a scene is written.
/// </summary>
public static class StartOrder
{
    /// <summary>Activities that answer the requests of others.</summary>
    public const int Hosts = -10;

    /// <summary>Sources that listen to sources.</summary>
    public const int SourceDecorators = 10;
    public const int Sources = 20;
    public const int Triggers = 30;
}
