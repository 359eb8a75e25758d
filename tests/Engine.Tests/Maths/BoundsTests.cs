using System.Numerics;

namespace Engine.Tests.Maths;

public sealed class BoundsTests
{
    /// <summary>Or one could look, and tap, through the middle of a wall that is made of two halves.</summary>
    [Theory]
    [InlineData(0.5f, true)]
    [InlineData(0, true)]
    [InlineData(1, true)]
    [InlineData(-0.01f, false)]
    [InlineData(1.01f, false)]
    public void A_line_straight_along_a_side_meets_the_box(float x, bool meets)
    {
        var box = new Bounds(Vector3.Zero, Vector3.One);
        Assert.Equal(meets, box.IsMetBy(new Vector3(x, 0.5f, -5), new Vector3(0, 0, 10)));
        Assert.Equal(meets, box.IsMetBy(new Vector3(0.5f, x, 5), new Vector3(0, 0, -10)));
        Assert.False(box.IsMetBy(new Vector3(x, 0.5f, -5), new Vector3(0, 0, 4)));
    }
}
