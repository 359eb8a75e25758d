/*
 * Checks that repeated touches near one place make the child count as insistent, while touches far
 * apart do not, and that Forget clears this.
 */
using System.Numerics;
using Bravonauts.Missions;

namespace Bravonauts.Tests.Missions;

public sealed class InsistenceTests
{
    /// <summary>A finger never hits the same dot again.</summary>
    [Theory]
    [InlineData(10, true)]
    [InlineData(300, false)]
    public void Who_touches_one_place_again_and_again_wants_to_get_on(float apart, bool wants)
    {
        Insistence child = new();
        for (int touch = 0; touch < 20; touch++)
        {
            Assert.False(touch < 3 && child.IsShown);
            // Touches alternate between x 500 and 510, or 500 and 800.
            child.AddAt(new Vector2(500 + touch % 2 * apart, 500));
        }

        Assert.Equal(wants, child.IsShown);
        child.Forget();
        Assert.False(child.IsShown);
    }
}
