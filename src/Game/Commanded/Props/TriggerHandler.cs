namespace quillory.prototyping;

/// <summary>Tells what comes into its object's trigger.</summary>
public sealed class TriggerHandler : Component, ITriggerListener
{
    public PrivateEvents.ObjectEvent TriggerEnterEvent = new();

    void ITriggerListener.OnTriggerEnter(Collider other) => TriggerEnterEvent.Raise(other.SceneObject);
}
