/*
 * Moves an actor frame by frame as a routine: Run puts its "base" anchor on the next point of a
 * spiral and takes the rotation from the curve's direction there. RadiusShare says how wide the
 * spiral is at that moment. When the time is up, the callback gets the landing point at ground
 * height; Run itself does not move the actor there.
 */
using System.Collections;
using System.Numerics;
using quillory;

namespace Bravonauts.Casting;

/// <summary>Sails an actor down in a spiral that opens at first and narrows toward the ground.</summary>
internal static class SpiralGlide
{
    private const float LongestSeconds = 5;
    private const float MostTurns = 3;
    private const float WidestRadius = 2.5f;
    private const float ShareOfOpening = 0.3333f;

    /// <summary>Before it is eased: the last turns are narrower still.</summary>
    private const float NarrowestShare = 0.3f;

    public static IEnumerator Run(IAnchoringComponent anchoring, GlideData data)
    {
        Vector3 start = anchoring.GetPosition("base");
        Vector3 end = start with { Y = data.glideHeightThreshold };
        float drop = MathF.Max(0, start.Y - end.Y);
        // The time of a free fall: with g at 10 and a drop of 20 it is 2 seconds. With no drop it
        // is 0, and then only the callback runs, one frame later.
        float duration = Math.Clamp(MathF.Sqrt(2 * drop / data.g), 0, LongestSeconds);
        float turns = Math.Clamp(data.rotationsMultiplier * drop, 0.01f, MostTurns);
        float radius = Math.Clamp(data.radiusMultiplier * drop, 0, WidestRadius);
        float elapsed = Time.Delta;
        do
        {
            if (elapsed < duration)
            {
                float share = elapsed / duration;
                float width = RadiusShare(share) * radius;
                Ray ray = new SpiralCurve(start, end, width, width, turns, Vector3.Zero).EvaluateRay(share, clamp: true);
                anchoring.SetPosition(ray.Origin, "base");
                anchoring.SetRotationRelativeTo(Rotations.Look(ray.Direction), "base");
            }

            elapsed += Time.Delta;
            yield return null;
        }
        while (elapsed < duration);

        data.endedCallback?.Invoke(end with { Y = data.groundHit.Y });
    }

    /// <summary>
    /// Opens from 0 to 1 in the first third, then narrows: at the end 0.3 is eased to 2 × 0.3² =
    /// 0.18 of the radius.
    /// </summary>
    private static float RadiusShare(float share) => share < ShareOfOpening
        ? Easing.Quadratic.Out(3 * share)
        : Easing.Quadratic.InOut(Scalars.Lerp(1, NarrowestShare, (share - ShareOfOpening) / (1 - ShareOfOpening)));
}
