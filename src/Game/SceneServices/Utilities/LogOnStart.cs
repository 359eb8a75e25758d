/*
 * Writes a message set on the component to the log when it starts.
 */
namespace Bravonauts.SceneServices;

public sealed class LogOnStart : Component
{
    public string message = "";

    protected override void OnStart() => Log.Info(message);
}
