/*
 * Stacks a pool of boulders into turning rings between the ground and a given centre. Turn, called
 * for each frame, works out the rings, hands boulder after boulder to Move from the top down and
 * hides those left over. The velocities carry each boulder's motion from one frame to the next, so
 * a push from Scatter lasts until the smoothing has drawn the boulder back. Boulder 0 belongs to
 * the top ring, and IsAboveGround relies on that.
 */
using System.Numerics;
using quillory.prototyping;

namespace quillory;

/// <summary>The rings of boulders, narrow at the top and wide on the ground. It uses as many boulders as it is high.</summary>
internal sealed class BoulderColumn(BouldersEffect effect, MyParticle[] boulders)
{
    private const float DegreesPerSecond = 45;
    private const float NarrowestRing = 0.1f;

    /// <summary>Whoever stands on it bobs so far up and down, and no boulder comes and goes for that.</summary>
    private const float Bobbing = 0.15f;

    private readonly Vector3[] velocities = new Vector3[boulders.Length];
    /// <summary>
    /// The number and width of the rings come from this height, which moves only when the real one
    /// is more than Bobbing away.
    /// </summary>
    private float steadyHeight;

    /// <summary>The top sinks last.</summary>
    public bool IsAboveGround => boulders[0].IsActive && boulders[0].Transform.Position.Y > 0;

    /// <summary>How many rings a column of this height has, and how wide the lowest is.</summary>
    public static (int Count, float Widest) Rings(float height, float widening, float boulderRadius)
    {
        float widest = MathF.Max(widening * height, 0);
        float slope = new Vector2(height, widest).Length();
        // Height 2, widening 0.5 and radius 0.5 give a slope of 2.24, so 1.24 rounded up, plus 2,
        // makes 4 rings.
        int count = (int)MathF.Ceiling((slope - 2 * boulderRadius) / (2 * boulderRadius)) + (height < 0 ? 1 : 2);
        return (Math.Max(1, count), widest);
    }

    /// <summary>
    /// This matters for boulders still showing, since Move starts a hidden one from the middle of
    /// its ring.
    /// </summary>
    public void Bury(Vector3 place)
    {
        Array.Clear(velocities);
        foreach (MyParticle boulder in boulders)
        {
            boulder.Transform.Position = place;
        }
    }

    public void Hide() => Array.ForEach(boulders, static boulder => boulder.SetActive(false));

    public void Scatter(float speed)
    {
        for (int i = 0; i < boulders.Length; i++)
        {
            velocities[i] += boulders[i].IsActive ? Rng.OnSphere() * speed : Vector3.Zero;
        }
    }

    public void Turn(Vector3 center)
    {
        float radius = effect.boulderRadius;
        float height = center.Y - 0.67f * radius;
        steadyHeight = Math.Clamp(steadyHeight, height - Bobbing, height + Bobbing);
        (int rings, float widest) = Rings(steadyHeight, effect.diameterMultiplier, radius);
        int used = 0;
        for (int ring = 0; ring < rings; ring++)
        {
            float down = ring == 0 ? 0 : (float)ring / (rings - 1);
            // For 4 rings and a widest of 1 the radii are 0.1, 0.21, 0.54 and 1.1; boulders of
            // radius 0.5 then number 1, 2, 4 and 7.
            float wide = widest * down * down + NarrowestRing;
            Vector3 middle = center with { Y = height * (1 - down) };
            float turned = Time.Now * DegreesPerSecond * (ring % 2 == 0 ? -1 : 1);
            // Lower rings follow more slowly, ring 3 with 0.3 against 0.033 at the top, so the
            // column trails behind a moving centre.
            float smoothing = MathF.Max(0.033f, ring * 0.1f);
            int count = (int)MathF.Ceiling(wide * MathF.Tau / (2 * radius));
            for (int i = 0; i < count; i++, used++)
            {
                Vector3 place = middle + Vector3.Transform(new Vector3(wide, 0, 0), Rotations.About(Vector3.UnitY, turned + i * 360f / count));
                place.Y += i == 0 ? 0 : 0.1f * MathF.Sin(2 * Time.Now + 2 * i);
                Move(used % boulders.Length, place, middle, smoothing);
            }
        }

        for (; used < boulders.Length; used++)
        {
            if (boulders[used].IsActive)
            {
                boulders[used].SetActive(false);
            }
        }
    }

    private void Move(int number, Vector3 place, Vector3 middle, float smoothing)
    {
        MyParticle boulder = boulders[number];
        if (!boulder.IsActive)
        {
            boulder.SetActive(true);
            boulder.Transform.Position = middle;
            // Speed left from before it was hidden would otherwise carry it off.
            velocities[number] = Vector3.Zero;
        }

        ref Vector3 velocity = ref velocities[number];
        // The ref writes the new speed back into the array, and the rolling below already uses it.
        Vector3 now = SmoothDamp.Vector(boulder.Transform.Position, place, ref velocity, smoothing);
        float degrees = effect.individualBoulderRotSpeed * Time.Delta;
        // This axis is level and at right angles to the line from the middle, so the boulder
        // tumbles outward or inward; the second turn grows with its speed.
        Quaternion around = Rotations.About(new Vector3(now.Z - middle.Z, 0, middle.X - now.X), degrees);
        Quaternion along = Rotations.About(Vector3.Cross(Vector3.UnitY, velocity), velocity.Length() * degrees);
        boulder.Transform.SetPositionAndRotation(now, around * boulder.Transform.Rotation * along);
    }
}
