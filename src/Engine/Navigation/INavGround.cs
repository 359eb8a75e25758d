namespace Engine;

/// <summary>A component that is part of the ground, or of what stands on it for good.</summary>
internal interface INavGround
{
    /// <summary>Adds its triangles in the world.</summary>
    void AddTo(NavGeometry geometry);
}
