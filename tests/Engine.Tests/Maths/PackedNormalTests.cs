/*
 * Packs vectors of various lengths, zero included, into a PackedNormal and back, and checks that
 * each returns within 0.002 of its normalized self.
 */
using System.Numerics;

namespace Engine.Tests.Maths;

public sealed class PackedNormalTests
{
    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(-1, 0, 0)]
    [InlineData(0.3f, -0.5f, 0.8f)]
    [InlineData(-200, 3, -70)]
    [InlineData(0, 0, 0)]
    public void A_direction_comes_back_with_length_one(float x, float y, float z)
    {
        var direction = new Vector3(x, y, z);

        Vector3 normal = (PackedNormal)direction;

        Assert.InRange(Vector3.Distance(normal, direction.Normalized()), 0, 0.002f);
    }
}
