namespace Engine;

/// <summary>Makes an object and the colliders on and below it one thing to the physics.</summary>
public sealed class Body : Component;
