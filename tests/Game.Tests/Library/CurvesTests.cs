/*
 * Checks the curves and easings by pure calculation, without a stage. Jump, Bezier and spiral are
 * built from points and compared at places whose result can be worked out by hand, mostly with a
 * small tolerance for rounding. The easings are found by reflection, so new ones are tested
 * without being listed here.
 */
using System.Numerics;
using System.Reflection;
using quillory;

namespace Bravonauts.Tests.Library;

public sealed class CurvesTests
{
    [Theory]
    [InlineData(2, 2.25f)]
    [InlineData(8, 4.5f)]
    public void A_level_jump_peaks_halfway(float width, float height)
    {
        var jump = new JumpCurve(Vector3.Zero, new Vector3(width, 0, 0));
        Assert.Equal(0.5f, jump.upDurationNormalized, 4);
        Assert.True((jump.midPoint - new Vector3(width / 2, height, 0)).Length() < 1e-3f);
        Assert.Equal(jump.midPoint, jump.Evaluate(jump.upDurationNormalized));
        Assert.Equal((Vector3.Zero, new Vector3(width, 0, 0)), (jump.Evaluate(0), jump.Evaluate(1)));
        // Falling from a height h at gravity 40 takes the root of 2h / 40, and rising takes as
        // long. For 2.25 that makes about 0.67 in all.
        Assert.Equal(2 * MathF.Sqrt(2 * height / 40), jump.CalculateTotalJumpDuration(40), 3);
    }

    [Fact]
    public void A_jump_down_rises_for_less_than_half_its_time()
    {
        var jump = new JumpCurve(Vector3.Zero, new Vector3(1, -4, 0));
        Assert.InRange(jump.upDurationNormalized, 0.1f, 0.45f);
        // Equal ends and a third argument of 0 leave nothing to divide by, yet the result must
        // stay a finite number.
        Assert.True(float.IsFinite(new JumpCurve(Vector3.Zero, Vector3.Zero, 0).Evaluate(0.5f).Y));
    }

    [Fact]
    public void A_curve_is_walked_by_distance_and_goes_straight_on_beyond_its_ends()
    {
        var curve = new Bezier(Vector3.Zero, new(0, 2, 0), new(4, 2, 0), new(4, 0, 0));
        // GetPoint takes a distance, not a share. Beyond an end it follows the tangent there, so
        // -1 lies one unit below the start.
        Assert.True((curve.GetPoint(-1) - new Vector3(0, -1, 0)).Length() < 1e-3f);
        Assert.True((curve.GetPoint(curve.length + 1) - new Vector3(4, -1, 0)).Length() < 1e-3f);
        Assert.Equal(0, curve.GetGFactor(curve.length));
        Ray middle = curve.GetRay(curve.length / 2);
        // At the halfway point the Bezier formula gives x = (3 * 4 + 4) / 8 = 2 and y = (3 * 2 + 3
        // * 2) / 8 = 1.5.
        Assert.True((middle.Origin - new Vector3(2, 1.5f, 0)).Length() < 0.01f && (middle.Direction - Vector3.UnitX).Length() < 0.01f);

        var straight = new Bezier(Vector3.Zero, Vector3.UnitX, new(9, 0, 0), new(10, 0, 0));
        // Handles of length 1 are short for ends 10 apart and come out 4 long. The arch above
        // keeps its handles of 2 for ends 4 apart, as the height of its middle shows.
        Assert.Equal((4, 6), (straight.P1.X, straight.P2.X));
    }

    [Fact]
    public void A_spiral_winds_about_the_upright_axis()
    {
        var spiral = new SpiralCurve(new(0, 4, 0), Vector3.Zero, 1, 0, 2, Vector3.Zero);
        Assert.Equal(Vector3.UnitX, spiral.Normal);
        Assert.True((spiral.Evaluate(0) - new Vector3(1, 4, 0)).Length() < 1e-4f);
        // A quarter of two turns is half a turn, so x is negative; the radius has shrunk from 1 to
        // 0.75 and the height from 4 to 3.
        Assert.True((spiral.Evaluate(0.25f) - new Vector3(-0.75f, 3, 0)).Length() < 1e-4f);
        Assert.Equal(Vector3.Zero, spiral.Evaluate(3));
        // The curve sinks, but the direction of its ray stays level.
        Assert.Equal(0, spiral.EvaluateRay(0.1f).Direction.Y, 4);
    }

    [Fact]
    public void All_easings_lead_from_0_to_1()
    {
        foreach (Type family in typeof(Easing).GetNestedTypes())
        {
            // Easings with further parameters are left out, since Invoke passes a single number.
            foreach (MethodInfo easing in family.GetMethods(BindingFlags.Static | BindingFlags.Public)
                .Where(method => method.GetParameters().Length == 1))
            {
                Assert.Equal(0, (float)easing.Invoke(null, [0f])!, 0.001f);
                Assert.Equal(1, (float)easing.Invoke(null, [1f])!, 0.001f);
            }
        }

        // Quadratic.Out is not clamped: -1 * (2 + 1) = -3. Back.Out below goes past 1 on purpose
        // of its shape before it returns.
        Assert.Equal((0.5f, 0.875f, -3), (Easing.Quadratic.InOut(0.5f), Easing.Quadratic.InOut(0.75f), Easing.Quadratic.Out(-1)));
        Assert.Equal((1.0877f, 0.765625f), (MathF.Round(Easing.Back.Out(0.5f), 4), Easing.Bounce.Out(0.5f)));
    }
}
