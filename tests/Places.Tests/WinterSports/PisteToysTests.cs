/*
 * Touches one pine in the winter sports scene and follows its tree and its gown by timed checks,
 * from the falling snow to both being back together.
 */
using Bravonauts.Places.WinterSports;

namespace Bravonauts.Places.Tests;

/// <summary>What lives in the snow beside the pistes.</summary>
public sealed class PisteToysTests : CornerTest
{
    [Fact]
    public void A_touched_pine_loses_its_gown_hides_behind_its_heap_and_comes_back_dressed()
    {
        ShyPine pine = Open<ShyPine>(SceneName.BravonautsWinterSports_main, seconds: 1);
        Transform tree = Part(pine, "Tree");
        Transform gown = Part(pine, "Gown");
        TimesHeard("", pine);
        Touch(pine);
        Stage.Run(0.45f);
        Assert.True(gown.LocalScale.Y < 0.1f, "The snow lies on the ground.");
        Assert.Equal(1, TimesHeard("crunch", pine));
        Assert.True(Happens(() => tree.LocalPosition.X > 1.3f && tree.LocalPosition.Z > 0.7f, within: 2));
        Stage.Run(0.8f);
        Assert.True(gown.WorldScale.Y < 0.1f);
        // The tree's own place is the local origin, so a length near zero means it is back. The
        // gown gets half a second more to grow to full height.
        Assert.True(Happens(() => tree.LocalPosition.Length() < 0.01f, within: 4));
        Stage.Run(0.5f);
        Assert.Equal(1, gown.WorldScale.Y, 0.05f);
        Assert.Equal(0, Vector3.Distance(tree.Position, gown.Position), 0.02f);
    }
}
