/*
 * Logs the name of whatever enters and hands listeners the collider's scene object, not the
 * collider itself.
 */
using Bravonauts.Commanded;

namespace quillory.prototyping;

/// <summary>Tells what comes into its object's trigger.</summary>
public sealed class TriggerHandler : Component, ITriggerListener
{
    public PrivateEvents.ObjectEvent TriggerEnterEvent = new();

    void ITriggerListener.OnTriggerEnter(Collider other)
    {
        Log.Info(other.SceneObject.Name);
        TriggerEnterEvent.Raise(other.SceneObject);
    }
}
