/*
 * Checks how bricks share materials by colour and how differences between single renderers survive
 * that sharing. A brick borrows its material from the stage's ZorbelMaterialManager, whose Count
 * tells how many are in use, so the tests can see both borrowing and giving back. Pictures and
 * tiling lie in the overrides of a renderer instead, which MaterialPropertyOverrideCache remembers
 * and puts back. The last tests cover painting a whole group and looking up colour names.
 */
using System.Numerics;
using Bravonauts.BrickBuilding;

namespace Bravonauts.Tests.Bricks;

public sealed class BrickMaterialTests : StageTest
{
    /// <summary>
    /// Nearness alone does not decide: the second pair is closer (0.0002) than the first (0.0003),
    /// yet it is kept apart because a rounding step lies between its values.
    /// </summary>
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
        // The brick moves over to the material that the blue one already uses, rather than tinting
        // the red one it shares with its neighbour.
        red.Color = Color.Blue;
        Assert.Equal(Color.Blue, MaterialOf(red).Color);
        Assert.Equal(Color.Red, MaterialOf(other).Color);
        // This was the last user of the red material, so that one goes. The blue one has two users
        // and must outlive the loss of one of them, which leaves a count of 1.
        other.SceneObject.DestroyNow();
        red.SceneObject.DestroyNow();
        Assert.Equal(1, Stage.Get<ZorbelMaterialManager>().Count);
        Assert.Equal(Color.Blue, MaterialOf(blue).Color);
    }

    [Fact]
    public void Bricks_that_share_a_material_get_their_own_pictures_back_when_their_scene_wakes()
    {
        (ZorbelBrickMaterial plain, ZorbelBrickMaterial bumpy) = (Add(Color.Red), Add(Color.Red));
        (Texture picture, Texture bumps) = (new("Picture", 1, 1), new("Bumps", 1, 1));
        Renderer shown = plain.Get<Renderer>()!;
        shown.Overrides.SetTexture("_DecalMap", picture);
        shown.Overrides.SetVector("_DecalTiling", new Vector4(2, 3, 0, 0));
        bumpy.Get<Renderer>()!.Overrides.SetTexture("_NormalMap", bumps);
        SceneObject piece = Scene.Create("Set piece");
        plain.Transform.SetParent(piece.Transform);
        bumpy.Transform.SetParent(piece.Transform);
        MaterialPropertyOverrideCache cache = piece.Add<MaterialPropertyOverrideCache>();
        cache.UpdateCache();
        // A second update must replace the entries, not add to them: two renderers still give two.
        cache.UpdateCache();
        Assert.Equal(2, cache.overridesList.Count);

        // The copy has to get its overrides from the cached list that is copied along with the
        // piece.
        SceneObject copy = piece.Spawn(default, Quaternion.Identity);
        Renderer[] parts = [.. copy.GetAllInChildren<Renderer>()];
        // With one material for both parts, the differences checked below can come only from the
        // overrides.
        Assert.Same(parts[0].SharedMaterial, parts[1].SharedMaterial);
        Assert.Equal((picture, null), (parts[0].Overrides.GetTexture("_DecalMap"), parts[1].Overrides.GetTexture("_DecalMap")));
        Assert.Equal(new Vector4(2, 3, 0, 0), parts[0].Overrides.GetVector("_DecalTiling"));
        Assert.Same(bumps, parts[1].Overrides.GetTexture("_NormalMap"));
        Assert.False(parts[1].Overrides.TryGetVector("_DecalTiling", out _));

        // What somebody has changed since is put back.
        shown.Overrides.SetTexture("_DecalMap", null);
        // Applying works on the living piece too: the picture cleared just above returns from the
        // cache.
        cache.ApplyPropsToCached();
        Assert.Same(picture, shown.Overrides.GetTexture("_DecalMap"));
    }

    [Fact]
    public void A_group_paints_all_its_parts_also_those_without_plastic()
    {
        // This renderer has no ZorbelBrickMaterial. The check below reads one from each part, so
        // painting must add it where it is missing.
        Renderer bare = Scene.Create("Bare").Add<MeshRenderer>();
        ModuleGroupVo group = new() { groupColor = Color.Blue, elements = [Add(Color.Red).Get<Renderer>()!, bare] };
        // The colour is changed through a copy of the group but checked on the first one, so both
        // must reach the same renderers.
        new ModuleGroupVo(group).ColorChanged();
        Assert.All(group.Renderers,
            static part => Assert.Equal((Color.Blue, Color.Blue), (part.Get<ZorbelBrickMaterial>()!.Color, part.SharedMaterial!.Color)));
    }

    [Theory]
    [InlineData("0062AF", "023: #0062AF, Bright Blue", "BrightBlue")]
    [InlineData("10A237", "037: #10A237, Bright Green", "BrightGreen")]    // the first of two names
    [InlineData("0062B0", "", "")]
    public void Plastics_have_names(string hex, string name, string onlyName)
    {
        // The match is exact: 0062B0 differs from Bright Blue by one step of blue and already gets
        // empty names.
        Assert.Equal(name, ByoColor.GetColourName(Color.FromHex(hex)));
        Assert.Equal(onlyName, ByoColor.GetColourNameOnly(Color.FromHex(hex)));
    }

    private static Material MaterialOf(ZorbelBrickMaterial brick) => brick.Get<Renderer>()!.SharedMaterial!;

    private ZorbelBrickMaterial Add(Color color)
    {
        SceneObject brick = Scene.Create("Brick");
        brick.Add<MeshRenderer>();
        // The renderer comes first because the material is shown on it, and the colour is set in
        // the callback, as part of adding the brick.
        return brick.Add<ZorbelBrickMaterial>(it => it.color = color);
    }
}
