/*
 * Checks that the colour index of a brick runs round and that labels are made from the name of the
 * prefab, without its Byo prefix, or from a fallback when there is none.
 */
using Bravonauts.BrickBuilding;

namespace Bravonauts.Tests.Bricks;

public sealed class BrickVariantsTests : StageTest
{
    [Fact]
    public void Variants_are_offered_in_turn_and_named_after_their_template()
    {
        BapBrickVariants colours = new() { ColourVariants = [new(), new()] };
        colours.SetName();
        Assert.Equal("Unassigned Brick", colours.Name);
        colours.BrickPrefab = new SceneObject("Byo_Brick_Wall");
        colours.SetName();
        Assert.Equal("Wall", colours.Name);
        colours.IncrementColourIndex();
        Assert.Equal(1, colours.CurrentColourIndex);
        // With two colours the index goes 0, 1 and back to 0.
        colours.IncrementColourIndex();
        Assert.Equal(0, colours.CurrentColourIndex);

        ByoBrickVariants button = new();
        button.Variants_OnValueChanged();
        Assert.Equal("Variations (0 bricks)", button.Name);
        // The first entry gives the name, while the two without a prefab still count towards the
        // three.
        button.BrickPrefabs = [new() { BrickPrefab = new SceneObject("BYO_Wall") }, new(), new()];
        button.Variants_OnValueChanged();
        Assert.Equal("Wall Variations (3 bricks)", button.Name);
    }
}
