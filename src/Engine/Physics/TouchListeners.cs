namespace Engine;

/// <summary>
/// For components that want to hear when a trigger and another collider meet. Both sides are told, on the collider's own object
/// and on its body's. A component's own switch does not silence it.
/// </summary>
public interface ITriggerListener
{
    void OnTriggerEnter(Collider other) { }

    /// <summary>Comes with every physics step, also while both rest.</summary>
    void OnTriggerStay(Collider other) { }

    /// <summary>Does not come when either side is switched off or ends.</summary>
    void OnTriggerExit(Collider other) { }
}

/// <summary>As <see cref="ITriggerListener"/>, for solid things that touch while physics moves at least one of them.</summary>
public interface IContactListener
{
    void OnContactEnter(Contact contact) { }

    void OnContactStay(Contact contact) { }

    void OnContactExit(Contact contact) { }
}
