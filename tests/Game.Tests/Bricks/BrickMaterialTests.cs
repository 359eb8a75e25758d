using Bravonauts.BrickBuilding;

namespace Bravonauts.Tests.Bricks;

public sealed class BrickMaterialTests : StageTest
{
    [Theory]
    [InlineData(0.5001f, 0.5004f, true)]
    [InlineData(0.5004f, 0.5006f, false)]
    public void Bricks_that_look_alike_share_a_material(float one, float other, bool isShared)
    {
        (ZorbelBrickMaterial first, ZorbelBrickMaterial second) = (Add(new Color(one, 0, 0)), Add(new Color(other, 0, 0)));
        Assert.Equal(isShared, MaterialOf(first) == MaterialOf(second));
        Assert.Equal(isShared ? 1 : 2, Stage.Get<ZorbelMaterialManager>().Count);
    }

    [Fact]
    public void A_recoloured_brick_leaves_the_others_as_they_are_and_gives_back_what_it_had_borrowed()
    {
        (ZorbelBrickMaterial red, ZorbelBrickMaterial other, ZorbelBrickMaterial blue) = (Add(Color.Red), Add(Color.Red), Add(Color.Blue));
        red.Color = Color.Blue;
        Assert.Equal(Color.Blue, MaterialOf(red).Color);
        Assert.Equal(Color.Red, MaterialOf(other).Color);
        other.SceneObject.DestroyNow();
        red.SceneObject.DestroyNow();
        Assert.Equal(1, Stage.Get<ZorbelMaterialManager>().Count);
        Assert.Equal(Color.Blue, MaterialOf(blue).Color);
    }

    [Theory]
    [InlineData("0062AF", "023: #0062AF, Bright Blue", "BrightBlue")]
    [InlineData("10A237", "037: #10A237, Bright Green", "BrightGreen")]    // the first of two names
    [InlineData("0062B0", "", "")]
    public void Plastics_have_names(string hex, string name, string onlyName)
    {
        Assert.Equal(name, ByoColor.GetColourName(Color.FromHex(hex)));
        Assert.Equal(onlyName, ByoColor.GetColourNameOnly(Color.FromHex(hex)));
    }

    private static Material MaterialOf(ZorbelBrickMaterial brick) => brick.Get<Renderer>()!.SharedMaterial!;

    private ZorbelBrickMaterial Add(Color color)
    {
        SceneObject brick = Scene.Create("Brick");
        brick.Add<MeshRenderer>();
        return brick.Add<ZorbelBrickMaterial>(it => it.color = color);
    }
}
