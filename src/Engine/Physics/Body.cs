namespace Engine;

/// <summary>Makes an object and the colliders on and below it one thing to the physics.</summary>
public sealed class Body : Component
{
    /// <summary>Code moves it, not physics.</summary>
    public bool isKinematic;

    internal bool IsMovedByPhysics => IsOn && !isKinematic && !IsDestroyed;

    protected internal override void OnEnable() => MarkColliders();

    protected internal override void OnDisable() => MarkColliders();

    /// <summary>They belong to another body now.</summary>
    private void MarkColliders()
    {
        foreach (Collider collider in SceneObject.GetAllInChildren<Collider>())
        {
            collider.Entry?.MarkMoved();
        }
    }
}
