/*
 * Checks when a renderer gets a material of its own and that a moved texture changes the version
 * of a material's values. Reading Material swaps a shared material for a copy, which from then on
 * belongs to that renderer.
 */
using System.Numerics;

namespace Engine.Tests.Drawing;

public sealed class MaterialTests : StageTest
{
    [Fact]
    public void A_renderer_keeps_its_own_material_while_it_wears_another()
    {
        var shared = new Material("Plastic", Shaders.Plastic) { Color = Color.Red };
        MeshRenderer body = Scene.Create("Body").Add<MeshRenderer>();
        MeshRenderer twin = Scene.Create("Twin").Add<MeshRenderer>();
        body.SharedMaterial = twin.SharedMaterial = shared;

        Material own = body.Material;
        Assert.Same(own, body.SharedMaterial);
        body.SharedMaterials = [new Material("Ghost", Shaders.Dissolve), new Material("Mist", Shaders.Dissolve)];
        body.SharedMaterials = [own];

        // Had the renderer forgotten in the meantime that this one is its own, Material would
        // return a fresh copy here.
        Assert.Same(own, body.Material);
        body.Material.Color = Color.Blue;
        Assert.Equal((Color.Blue, Color.Red), (own.Color, twin.SharedMaterial.Color));

        // Who takes over somebody else's gets a copy all the same.
        twin.SharedMaterial = own;
        Assert.NotSame(own, twin.Material);
    }

    [Fact]
    public void A_belt_whose_picture_runs_on_is_drawn_anew()
    {
        var belt = new Material("Belt", Shaders.Plastic);
        int drawn = belt.Values.Version;
        belt.MainTextureOffset = new Vector2(0.1f, 0);
        // Only the difference matters, not by how much the version grows.
        Assert.NotEqual(drawn, belt.Values.Version);
    }
}
