using System.Numerics;

namespace Bravonauts.Behaviours;

/// <summary>
/// The speed over the ground from the way of each frame. It rises at once and fades within a few frames,
/// so that a single frame without a step doesn't stop the legs.
/// </summary>
internal struct FadingSpeed
{
    public const float OfWalk = 3;
    private const float FadePerSecond = 20;

    public float Value { get; private set; }

    /// <param name="highest">The fastest that the legs can show.</param>
    public void Add(Vector3 way, float highest = OfWalk)
    {
        if (Time.Delta <= 0)
        {
            return;
        }

        float speed = MathF.Min(highest, new Vector2(way.X, way.Z).Length() / Time.Delta);
        Value = speed > 0 ? speed : MathF.Max(0, Value - FadePerSecond * Time.Delta);
    }

    public void Stop() => Value = 0;
}
