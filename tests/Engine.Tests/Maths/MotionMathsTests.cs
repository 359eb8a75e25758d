/*
 * Checks the maths behind motion: SmoothDamp for numbers, angles, vectors and rotations, then
 * curves, gradients, noise, simplified lines and eases. The damping tests hand the same velocity
 * variable to each call, since SmoothDamp keeps its state there between frames. Most other checks
 * compare single results with values that can be worked out by hand.
 */
using System.Numerics;

namespace Engine.Tests.Maths;

public sealed class MotionMathsTests
{
    [Fact]
    public void Smooth_damping_comes_near_in_its_time_and_never_passes()
    {
        (float value, float velocity) = (0, 0);
        // 60 frames of 1/60 s make one second, two and a half times the damping time of 0.4 s.
        for (int i = 0; i < 60; i++)
        {
            float next = SmoothDamp.Float(value, 1, ref velocity, 0.4f, delta: 1 / 60f);
            // The last value is the lower bound and the goal the upper one, so a step back fails
            // as well as a step too far.
            Assert.InRange(next, value, 1);
            value = next;
        }

        Assert.InRange(value, 0.95f, 1);
    }

    [Fact]
    public void Smooth_damping_survives_no_time_and_a_standing_clock()
    {
        float velocity = 2;
        // When no time passes, neither the value nor the velocity may change.
        Assert.Equal(3, SmoothDamp.Float(3, 5, ref velocity, 0.3f, delta: 0));
        Assert.Equal(2, velocity);
        Assert.Equal(5, SmoothDamp.Float(3, 5, ref velocity, 0, delta: 1 / 60f), 2);
        var direction = Vector3.Zero;
        // Damping time and delta are both 0 here, where a plain division would give NaN.
        Assert.True(float.IsFinite(SmoothDamp.Vector(Vector3.Zero, Vector3.One, ref direction, 0, delta: 0).X));
        Assert.Equal(Vector3.Zero, SmoothDamp.Vector(Vector3.Zero, Vector3.Zero, ref direction, 0.3f, delta: 1 / 60f));
    }

    [Fact]
    public void Angles_and_rotations_are_damped_the_shorter_way()
    {
        float velocity = 0;
        // From 350 to 10 the shorter way is 20 degrees upwards, so the result goes on past 350
        // instead of falling through 180.
        Assert.InRange(SmoothDamp.Angle(350, 10, ref velocity, 0.3f, delta: 0.1f), 350, 370);

        velocity = 0;
        Quaternion rotation = SmoothDamp.Rotation(Rotations.FromEuler(0, 350, 0), Rotations.FromEuler(0, 10, 0), ref velocity, 0.3f, delta: 0.1f);
        Assert.InRange(Rotations.DeltaAngle(350, Rotations.ToEuler(rotation).Y), 1, 19);
        // The angle itself grows, yet the velocity is negative: it counts the angle still to go,
        // which shrinks.
        Assert.True(velocity < 0);

        Assert.Equal(rotation, SmoothDamp.Rotation(rotation, rotation, ref velocity, 0.3f, delta: 0.1f));
        Assert.Equal(0, velocity);
    }

    [Fact]
    public void A_damped_turn_gets_slower_to_its_very_end()
    {
        float velocity = 0;
        (Quaternion turn, Quaternion end) = (Rotations.FromEuler(8, 0, 0), Rotations.FromEuler(5, 0, 0));
        float step = float.PositiveInfinity;
        for (int frame = 0; frame < 240; frame++)
        {
            Quaternion next = SmoothDamp.Rotation(turn, end, ref velocity, 0.4f, delta: 1 / 60f);
            float last = step;
            (step, turn) = (Rotations.Way(turn, next).Degrees, next);
            // The first 30 frames are left out because the turn starts from rest and has to speed
            // up. After them a step may exceed the one before by 0.01 degrees at most, which
            // leaves room for rounding.
            Assert.True(frame < 30 || step < last + 0.01f);
        }

        Assert.Equal(5, Rotations.ToEuler(turn).X, 0.01f);
    }

    [Fact]
    public void A_curve_holds_its_ends_and_passes_through_its_keys()
    {
        // The keys are given out of order, so Through has to sort them by time; the end is 4 and
        // not the time of the first key given.
        Curve curve = Curve.Through((2, 1), (0, 0), (4, 0));
        Assert.Equal(4, curve.EndTime);
        // Times -1 and 9 lie outside the keys and give the value of the nearest end.
        Assert.Equal([0, 0, 1, 0, 0], new[] { -1f, 0, 2, 4, 9 }.Select(curve.Evaluate));
        Assert.InRange(curve.Evaluate(1), 0.5f, 0.7f);
        Assert.Equal(0.5f, Curve.EaseInOut(0, 0, 1, 1).Evaluate(0.5f), 5);
        Assert.Equal(0.25f, Curve.Linear(0, 0, 1, 1).Evaluate(0.25f), 5);
        // An infinite tangent makes a step: the curve holds 3 until the next key, even at 0.99.
        Assert.Equal(3, new Curve(new CurveKey(0, 3, float.PositiveInfinity), new CurveKey(1, 5)).Evaluate(0.99f));
    }

    [Fact]
    public void A_gradient_blends_between_its_stops()
    {
        var gradient = new Gradient((0, Color.Black), (0.5f, Color.White), (1, Color.White.WithAlpha(0)));
        // 0.25 is halfway from the black stop at 0 to the white one at 0.5; 0.75 is halfway
        // through the fading of alpha.
        Assert.Equal(new Color(0.5f, 0.5f, 0.5f), gradient.Evaluate(0.25f));
        Assert.Equal(new Color(1, 1, 1, 0.5f), gradient.Evaluate(0.75f));
        Assert.Equal(Color.Black, gradient.Evaluate(-3));
    }

    [Fact]
    public void Noise_is_smooth_and_uses_the_whole_range()
    {
        (float least, float most, float steepest) = (1, 0, 0);
        for (int i = 0; i < 20000; i++)
        {
            // The samples follow a slanted line with small steps, so the difference between
            // neighbours shows a crease or jump in the noise.
            float value = Scalars.Noise(i * 0.01f, i * 0.0037f);
            steepest = Math.Max(steepest, Math.Abs(value - Scalars.Noise((i + 1) * 0.01f, (i + 1) * 0.0037f)));
            (least, most) = (Math.Min(least, value), Math.Max(most, value));
        }

        Assert.InRange(least, 0, 0.2f);
        Assert.InRange(most, 0.8f, 1);
        Assert.InRange(steepest, 0, 0.03f);
    }

    [Fact]
    public void Simplifying_keeps_ends_and_corners_only()
    {
        Vector2[] points = [new(0, 0), new(1, 0.01f), new(2, 0), new(3, 2), new(4, 4)];
        // (1, 0.01) is only 0.01 off the line, less than the tolerance of 0.05, and (3, 2) lies
        // right between (2, 0) and (4, 4). Only (2, 0) is a true corner.
        Assert.Equal([new(0, 0), new(2, 0), new(4, 4)], Polylines.Simplify(points, 0.05f));
    }

    /// <summary>
    /// Each number is the ease at 0.5, for example 0.5 to the fifth power, 0.03125, for InQuint.
    /// Unset has to behave like OutQuad.
    /// </summary>
    [Theory]
    [InlineData(Ease.InSine, 0.2929f)]
    [InlineData(Ease.OutQuad, 0.75f)]
    [InlineData(Ease.Unset, 0.75f)]
    [InlineData(Ease.InQuint, 0.03125f)]
    [InlineData(Ease.OutExpo, 0.96875f)]
    [InlineData(Ease.InCirc, 0.13397f)]
    [InlineData(Ease.OutElastic, 1.01563f)]
    [InlineData(Ease.InBack, -0.0877f)]
    [InlineData(Ease.OutBounce, 0.765625f)]
    [InlineData(Ease.Flash, 0.5f)]
    [InlineData(Ease.OutFlash, 0.75f)]
    public void Eases_are_the_published_ones(Ease ease, float halfway) => Assert.Equal(halfway, ease.At(0.5f), 4);

    [Fact]
    public void Every_ease_starts_at_0_ends_at_1_and_meets_itself_halfway()
    {
        foreach (Ease ease in Enum.GetValues<Ease>())
        {
            Assert.Equal((0, 1), (ease.At(0), ease.At(1)));
            // Just beside the ends an ease must already be near 0 or 1, or a motion would start or
            // end with a jump. The bounds reach a little past both for eases that overshoot.
            Assert.InRange(ease.At(0.0001f), -0.01f, 0.02f);
            Assert.InRange(ease.At(0.9999f), 0.98f, 1.01f);
            if (ease.ToString().StartsWith("InOut"))
            {
                Assert.Equal(0.5f, ease.At(0.5f), 3);
                // Just before the middle the first half is still in use, so this shows that the
                // halves join.
                Assert.Equal(0.5f, ease.At(0.4999f), 0.02f);
            }
        }
    }
}
