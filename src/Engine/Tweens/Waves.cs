using System.Numerics;

namespace Engine;

/// <summary>How a punch or a shake strays from its place. At both ends it is there.</summary>
internal abstract class Wave
{
    public abstract Vector3 At(float share);
}

internal sealed class PunchWave(Vector3 punch, float seconds, int vibrato, float elasticity) : Wave
{
    /// <summary>At 60 frames a second a faster swing would only flicker.</summary>
    private const float ShortestSwing = 0.08f;

    private readonly int swings = Math.Clamp(vibrato, 1, Math.Max(1, (int)(seconds / ShortestSwing)));
    private readonly float rebound = -Math.Clamp(elasticity, 0, 1);

    public override Vector3 At(float share)
    {
        float place = share * swings;
        int swing = (int)place;

        // Full on the first swing, then less and less.
        float strength = swings == 1 ? 1 : (1 - share) / (1 - 0.5f / swings);
        return punch * (MathF.Sin((place - swing) * MathF.PI) * strength * (swing % 2 == 0 ? 1 : rebound));
    }
}

internal sealed class ShakeWave : Wave
{
    private const float MostSwingsPerSecond = 15;

    private readonly bool snapping;
    private readonly Vector3[] turningPoints;

    public ShakeWave(Vector3 strength, float seconds, int vibrato, float randomness, bool fadeOut, bool snapping)
    {
        this.snapping = snapping;
        int swings = Math.Clamp((int)(seconds * Math.Clamp(vibrato, 1, MostSwingsPerSecond)), 2, 1000);
        turningPoints = new Vector3[swings];
        RandomSource random = Stage.Current.Get<Tweener>().Random;
        Vector3 direction = Among(strength, random.OnSphere(), Vector3.One);
        for (int i = 1; i < swings; i++)
        {
            turningPoints[i] = direction * strength * (fadeOut ? 1 - (float)i / swings : 1);
            Quaternion stray = Rotations.About(random.OnSphere(), random.Range(-randomness, randomness));
            direction = -Among(strength, Vector3.Transform(direction, stray), direction);
        }
    }

    public override Vector3 At(float share)
    {
        float place = share * turningPoints.Length;
        int last = Math.Min((int)place, turningPoints.Length - 1);
        Vector3 next = last + 1 < turningPoints.Length ? turningPoints[last + 1] : Vector3.Zero;
        Vector3 offset = Vector3.Lerp(turningPoints[last], next, Ease.InOutSine.At(place - last));
        return snapping ? Vector3.Round(offset) : offset;
    }

    /// <summary>A direction along the axes that shake at all, so that each swing reaches its full strength.</summary>
    private static Vector3 Among(Vector3 strength, Vector3 direction, Vector3 otherwise)
    {
        var shaking = new Vector3(strength.X == 0 ? 0 : 1, strength.Y == 0 ? 0 : 1, strength.Z == 0 ? 0 : 1);
        Vector3 along = (direction * shaking).Normalized();
        return along == Vector3.Zero ? (otherwise * shaking).Normalized() : along;
    }
}
