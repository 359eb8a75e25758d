/*
 * Builds a pond and checks its mesh and its waves. Make puts a camera and the water into the scene
 * and runs one step, after which the columns and the mesh can be read. The tests differ in the
 * settings they pass to it.
 */
using System.Numerics;
using Bravonauts.Weather;

namespace Bravonauts.Tests.Weather;

public sealed class ProceduralWaterTests : StageTest
{
    [Theory]
    [InlineData(10.5f, 1, 12)]
    [InlineData(10, 1, 11)]
    public void Its_width_is_a_whole_number_of_segments(float width, float spacing, int columns)
    {
        ProceduralWater water = Make(it => (it.waterSize, it.widthSegSpacing) = (new Vector2(width, 5), spacing));
        Assert.Equal(columns, water.Columns);
        // Triangles holds 12 entries for each segment, so 12 columns give 11 * 12 = 132.
        Assert.Equal((columns - 1) * 12, water.Mesh.Triangles.Length);
    }

    [Fact]
    public void A_splash_lifts_the_water_there_and_calms_down()
    {
        // Without idle waves the splash alone moves the water, and the far point at -8 can serve
        // as the still level.
        ProceduralWater water = Make(it => (it.waterSize, it.idleWaveHeight, it.isVisible) = (new Vector2(20, 5), 0, true));
        water.Splash(new Vector3(0, 0, 0), new Vector2(0, 10));
        Stage.Run(0.1f);
        Assert.True(water.HeightAt(0.5f) > water.HeightAt(-8) + 0.1f);
        Stage.Run(15);
        Assert.Equal(water.HeightAt(-8), water.HeightAt(0.5f), 0.05f);
    }

    private ProceduralWater Make(Action<ProceduralWater> author)
    {
        SceneObject eye = new("Camera");
        Camera camera = eye.Add<Camera>();
        // Bound before the pond enters the scene, so the water finds a main camera when it starts.
        Scene.Container.Bind(camera, "main");
        Scene.Add(eye);
        SceneObject pond = new("Pond");
        pond.Add<MeshRenderer>();
        ProceduralWater water = pond.Add(author);
        Scene.Add(pond);
        Stage.Step();
        return water;
    }
}
