namespace Bravonauts.Behaviours;

/// <summary>Swings about 0 and comes to rest there.</summary>
internal struct Spring
{
    public float Value;
    public float Velocity;

    /// <param name="most">How far it goes. Whoever is beyond it already, since it was just let go, comes back smoothly.</param>
    public void Step(float push, float stiffness, float damping, float most, float seconds)
    {
        most = MathF.Max(most, MathF.Abs(Value));
        Velocity += (push - stiffness * Value - damping * Velocity) * seconds;
        Value += Velocity * seconds;
        if (MathF.Abs(Value) > most)
        {
            (Value, Velocity) = (Math.Clamp(Value, -most, most), Velocity * 0.5f);
        }
    }

    public readonly bool IsStill(float limit) => MathF.Abs(Value) < limit && MathF.Abs(Velocity) < limit * 10;
}
