/*
 * Checks helpers that mostly compute without a running scene: meeting a path with a look, places
 * on a canvas, random picks, splines, visibility, noise and curves. The tests hand in small
 * figures whose answers can be worked out by hand and compare the results, with a tolerance where
 * rounding matters. `Corner` is the path that several of them share.
 */
using System.Numerics;
using Bravonauts.Commanded;
using quillory.prototyping;
using Tools = quillory.prototyping.Utils;

namespace Bravonauts.Tests.Commanded;

public sealed class ToolsTests : StageTest
{
    /// <summary>
    /// Six units along x, then six along z, with a right angle at (6, 0, 4).
    /// </summary>
    private static readonly Vector3[] Corner = [new(0, 0, 4), new(6, 0, 4), new(6, 0, 10)];

    /// <summary>
    /// The looks start at height 5 and fall by 1 per length, so they reach the ground after five:
    /// at (3, 0, 0), (-12, 0, 40) and (8, 0, 40). The first meets the path straight across at x =
    /// 3; the other two go far past it and get its start and its end, each with the direction of
    /// the piece there.
    /// </summary>
    [Theory]
    [InlineData(0, 2, "3 0 4", "1 0 0")]
    [InlineData(-3, 10, "0 0 4", "1 0 0")]
    [InlineData(1, 10, "6 0 10", "0 0 1")]
    public void A_path_is_met_where_somebody_looks(float x, float z, string place, string way)
    {
        Ray met = Tools.EvaluateRayAgainstLineProjection(new Ray(new Vector3(3, 5, -10), new Vector3(x, -1, z)), Corner);
        Assert.Equal((place, way), (Text(met.Origin), Text(met.Direction)));

        static string Text(Vector3 point) => FormattableString.Invariant($"{point.X:0} {point.Y:0} {point.Z:0}");
    }

    [Fact]
    public void A_path_that_leads_there_is_met_beyond_its_piece()
    {
        // This look reaches the ground at (0, 0, 0), one unit beyond the end of the first piece.
        // The answer lies on that piece's extension and isn't pulled back to the corner at x = -1.
        Ray met = Tools.EvaluateRayAgainstLineProjection(new Ray(new Vector3(0, 5, -10), new Vector3(0, -1, 2)),
            [new(-5, 0, 0), new(-1, 0, 0), new(-1, 0, 5)]);
        Assert.Equal((Vector3.Zero, Vector3.UnitX), (met.Origin, met.Direction));
    }

    [Fact]
    public void Places_on_a_canvas_count_from_its_middle()
    {
        Canvas canvas = new SceneObject("Canvas").Add<Canvas>();
        Camera camera = new SceneObject("Camera").Add<Camera>();
        Vector2 screen = Stage.Get<Screen>().Size;
        // The viewport's far corner is half the canvas away from the middle, where canvas places
        // have their zero.
        Assert.Equal(new Vector3(canvas.Box.Size / 2, 0), canvas.ViewportToCanvasPosition(Vector3.One));
        Assert.Equal(Vector3.Zero, canvas.ScreenToCanvasPosition(new Vector3(screen / 2, 0)));
        Assert.InRange(canvas.WorldToCanvasPosition(new Vector3(0, 0, 5), camera).Length(), 0, 0.01f);
    }

    [Fact]
    public void The_nearest_point_of_a_path_lies_between_its_corners_too()
    {
        Assert.Equal(new Vector3(2, 0, 4), Tools.FindClosestPointOnPath(new Vector3(2, 3, 0), Corner));
        // Beyond the end of the first piece the answer stops at the corner. An empty path gives
        // zero instead of failing.
        Assert.Equal(new Vector3(6, 0, 4), Tools.FindClosestPointOnPath(new Vector3(9, 0, 0), Corner));
        Assert.Equal(Vector3.Zero, Tools.FindClosestPointOnPath(Vector3.One, Array.Empty<Vector3>()));
    }

    [Fact]
    public void Picks_differ_as_long_as_there_are_enough()
    {
        List<int> numbers = Tools.GetRandomNumbers(5, 3, allowRepeat: false);
        // Five picks from three numbers can't all differ, so only the first three have to.
        Assert.Equal((5, 3), (numbers.Count, numbers.Take(3).Distinct().Count()));
        List<string> items = Tools.PickRandomItems(["dog", "cat"], 5);
        // Once both items are used up they come again in the same order. Which one is first is
        // random, so the items are compared with each other.
        Assert.Equal([items[0], items[1], items[0], items[1], items[0]], items);
        Assert.NotEqual(items[0], items[1]);
    }

    [Fact]
    public void A_spline_leads_through_its_nodes_and_straight_on()
    {
        var road = new SceneObject("Road");
        BezierNode[] nodes = [.. Corner.Select(place => BezierNode.AddTo(road, place, Vector3.UnitX))];
        var spline = new BezierSpline(nodes);
        Assert.Equal(21, spline.Points.Length);
        // `GetPoint` takes a distance along the spline. The first piece is straight and 6 long, so
        // 6 leads to the second node.
        Assert.True(Vector3.Distance(spline.GetPoint(6), Corner[1]) < 0.01f);
        Assert.True(Vector3.Distance(spline.GetPoint(-2), new Vector3(-2, 0, 4)) < 0.01f);
        // Beyond the end it goes on in the last node's direction, along x, although the last piece
        // leads towards z.
        Assert.True(Vector3.Distance(spline.GetPoint(spline.length + 2), Corner[2] + new Vector3(2, 0, 0)) < 0.01f);
        Assert.Equal(Vector3.Zero, new BezierSpline().GetRay(1).Direction);
    }

    /// <summary>
    /// The camera stands at zero and looks along z. The points lie before it, behind it, too far
    /// off, and about 61 degrees to the side.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 5, true)]
    [InlineData(0, 0, -5, false)]
    [InlineData(0, 0, 2000, false)]
    [InlineData(9, 0, 5, false)]
    public void A_camera_sees_what_lies_before_it_and_not_too_far(float x, float y, float z, bool isSeen)
    {
        Camera camera = Scene.Create("Camera").Add<Camera>();
        Assert.Equal(isSeen, quillory.prototyping_V2.Utils.IsVisibleByCamera(new Vector3(x, y, z), camera));
    }

    [Fact]
    public void Noise_wanders_softly_and_begins_again()
    {
        var noise = new Noise.D3();
        Assert.True(Vector3.Distance(noise.Evaluate(0.3f), noise.Evaluate(1.3f)) < 1e-3f);
        // The noise repeats after 1, and this compares both sides of the seam, where a jump would
        // show.
        Assert.True(Vector3.Distance(noise.Evaluate(0.99999f), noise.Evaluate(0)) < 1e-3f);
        Assert.NotEqual(noise.Evaluate(0), noise.Evaluate(0.1f));
    }

    [Fact]
    public void A_curve_knows_how_steep_it_is()
    {
        Curve slope = Tools.Derivative(Curve.Through((0, 0), (0.5f, 1), (1, 2)));
        Assert.Equal(2, slope.Evaluate(0.4f), 0.1f);
        // A constant 3 from 1 to 3 has the area 3 * 2 = 6.
        Assert.Equal(6, quillory.Utils.Integrate(Curve.Constant(3), 1, 3), 0.001f);
    }
}
