namespace Bravonauts.Places.WinterFun;

/// <summary>Speeds up along a way, and brakes so that it stands still at its end.</summary>
internal sealed class SleighRide(BezierSpline way, float speed, float topSpeed)
{
    private const float Acceleration = 7.5f;
    private const float Tolerance = 0.1f;

    public BezierSpline Way => way;

    public float Length => way.length;

    public float TopSpeed => topSpeed;

    public float Speed { get; private set; } = speed;

    public float Travelled { get; private set; }

    public bool IsBraking { get; private set; }

    public bool IsOver => Travelled >= Length;

    /// <returns>Where it is now, and where it looks.</returns>
    public Ray Move(float seconds)
    {
        float brakingDistance = quillory.Utils.CalculateUpwardDistanceTravelled(Speed, Acceleration);
        IsBraking = brakingDistance > Length - Travelled + Tolerance;
        Speed = Math.Clamp(Speed + (IsBraking ? -1 : 1) * Acceleration * seconds, 0, topSpeed);
        Travelled = Math.Clamp(Travelled + seconds * Speed, 0, Length);
        return way.GetRay(Travelled);
    }
}
