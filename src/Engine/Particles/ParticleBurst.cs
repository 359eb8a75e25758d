namespace Engine;

/// <summary>Particles that come all at once.</summary>
/// <param name="At">Seconds after the start of a cycle.</param>
public readonly record struct ParticleBurst(FloatRange Count, float At = 0);
