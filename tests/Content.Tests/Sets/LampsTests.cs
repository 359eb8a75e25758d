/*
 * Checks that a lamp marked with GoOutAtLowQuality is switched off at low quality, stays on at
 * medium and high, and comes back on when the quality returns to high.
 */
using Bravonauts.Content.Sets;

namespace Bravonauts.Content.Tests.Sets;

public sealed class LampsTests : StageTest
{
    [Theory]
    [InlineData(Quality.High, true)]
    [InlineData(Quality.Medium, true)]
    [InlineData(Quality.Low, false)]
    public void A_great_lamp_goes_out_only_when_the_machine_gets_too_slow_for_it(int level, bool shines)
    {
        Lamp lamp = Scene.Create("Lamp").Add<Lamp>();
        lamp.GoOutAtLowQuality();
        Stage.Run(0.1f);
        Stage.Get<Quality>().Level = level;
        Assert.Equal(shines, lamp.Enabled);
        Stage.Get<Quality>().Level = Quality.High;
        Assert.True(lamp.Enabled);
    }
}
