namespace quillory.prototyping;

public static partial class Utils
{
    /// <summary>Seconds that a fall from rest takes.</summary>
    public static float CalculateFallDuration(float fallHeight, float g) => quillory.Utils.CalculateFallDuration(fallHeight, g);

    /// <summary>How high something rises that is thrown up at this speed.</summary>
    public static float CalculateUpwardDistanceTravelled(float upwardForce, float g)
    {
        float seconds = upwardForce / g;
        return seconds * (seconds * g) * 0.5f;
    }
}
