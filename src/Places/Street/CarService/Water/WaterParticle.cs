/*
 * Holds one pooled drop of WaterSquirter; Start resets all but StartSize, which is chosen once
 * when the pool is made.
 */
namespace Bravonauts.Places.Street;

/// <summary>A drop of a jet.</summary>
internal struct WaterParticle
{
    public Vector3 Position;
    public Vector3 Velocity;
    public float StartSize;
    public int Bounces;
    public bool IsActive;

    public void Start(Vector3 position, Vector3 velocity)
    {
        Position = position;
        Velocity = velocity;
        Bounces = 0;
        IsActive = true;
    }
}
