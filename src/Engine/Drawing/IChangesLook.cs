namespace Engine;

/// <summary>
/// Has another look now and then, for which a machine has to prepare. It puts that on for a scene's first picture, and already while the scene
/// sleeps if there is time for it: then nobody waits.
/// </summary>
public interface IChangesLook
{
    /// <summary>To be called before the scene wakes.</summary>
    void WearOtherLook();
}
