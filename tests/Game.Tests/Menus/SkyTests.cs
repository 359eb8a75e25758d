/*
 * Checks the things that live in the sky: droppings that fade, creatures that cross the screen,
 * rain clouds, the sun and the repeating scenery. Each test makes one of them, runs the stage to
 * chosen moments and compares position, size, colour or activity there. Random draws are fixed in
 * advance where the outcome hangs on them, and ParallaxLayerVo is moved directly, without stage
 * time.
 */
using System.Numerics;
using Bravonauts.Menus;

namespace Bravonauts.Tests.Menus;

public sealed class SkyTests : StageTest
{
    [Fact]
    public void What_a_gull_has_lost_lies_for_a_while_and_fades()
    {
        MeshRenderer dab = Scene.Create("Dab").Add<MeshRenderer>(it => it.mesh = Shapes.Ball(1));
        dab.SceneObject.Add<Splat>();
        // The times add up: untouched at 2 seconds, half faded at 3.1 and removed at 4.2. Only the
        // colour fades, the size stays at 0.5.
        Stage.Run(2);
        Assert.Equal((0.5f, 1), (dab.Transform.LocalScale.X, dab.Overrides.GetColor("_Color").A));
        Stage.Run(1.1f);
        Assert.InRange(dab.Overrides.GetColor("_Color").A, 0.1f, 0.6f);
        Assert.Equal(0.5f, dab.Transform.LocalScale.X);
        Stage.Run(1.1f);
        Assert.False(dab.Exists());
    }

    [Fact]
    public void What_stays_away_gets_likelier_until_it_crosses_and_hides_again()
    {
        ScreenCrosser crosser = Scene.Create("Gull")
            .Add<ScreenCrosser>(it => (it.chanceToAppear, it.timeBetweenAppearances, it.direction) = (0.5f, 1, Direction.RIGHT));
        Stage.Step();
        // One number is used each second. 0.55 misses the chance of 0.5 and raises it to 0.6, 0.65
        // misses that and raises it to 0.7, and the next 0.65 is below 0.7, so the gull appears
        // and the chance falls back to 0.5.
        Rng.Source.SetNext(0.55, 0.65, 0.65);

        Stage.Run(2.5f);
        Assert.False(crosser.SceneObject.ActiveSelf);
        Assert.Equal(0.7f, crosser.chanceToAppear, 3);

        Stage.Run(1);
        Assert.Equal((true, 0.5f), (crosser.SceneObject.ActiveSelf, crosser.chanceToAppear));
        Assert.InRange(crosser.Transform.Position.X, -75, -20);
        Assert.Equal(1, crosser.Transform.Forward.X, 3);

        Stage.Run(2.5f);
        // The gull may have set out again by now, so only one that is still active beyond the
        // middle is wrong.
        Assert.False(crosser.SceneObject.ActiveSelf && crosser.Transform.Position.X > 0);
    }

    [Fact]
    public void A_cloud_rains_for_eight_seconds_and_comes_back_round()
    {
        SceneObject made = Scene.Create("Cloud");
        ParticleSystem rain = new SceneObject("Rain", made.Transform).Add<ParticleSystem>();
        Sky_Clouds cloud = made.Add<Sky_Clouds>(it => it.rainParticleSystem = rain);
        // Just short of the left edge, so a single step carries the cloud over it and to 75 on the
        // right, with height and depth kept.
        made.Transform.Position = new Vector3(-74.9999f, 3, 1);
        Stage.Step();
        Assert.Equal(new Vector3(75, 3, 1), made.Transform.Position);

        cloud.OnPointerDown(new PointerData());
        Stage.Run(7.9f);
        Assert.True(cloud.IsRainActive);
        Stage.Run(0.3f);
        Assert.Equal((false, 0f), (cloud.IsRainActive, rain.ratePerSecond.Most));
    }

    [Fact]
    public void The_sun_spins_as_long_as_a_finger_rests_on_it_and_then_comes_to_rest_as_it_was()
    {
        Sky_Sun sun = Scene.Create("Sun").Add<Sky_Sun>(it =>
        {
            it.cameraTransform = Scene.Create("Eye").Transform;
            (it.wobbleCurve, it.rayWobbleCurve) = (Curve.Constant(0.2f), Curve.Constant(0.1f));
            it.rays = [Scene.Create("Ray").Transform, Scene.Create("Ray").Transform];
        });
        Stage.Step();
        var finger = new PointerData();
        sun.OnPointerDown(finger);
        // A second finger must not take over: lifting the first one is enough to end the spin.
        sun.OnPointerDown(new PointerData());

        Stage.Run(12);
        Quaternion before = sun.Transform.Rotation;
        Stage.Run(0.1f);
        Assert.NotEqual(before, sun.Transform.Rotation);
        // The constant curve adds its 0.2 to the size of 1.
        Assert.Equal(1.2f, sun.Transform.LocalScale.X, 3);

        sun.OnPointerUp(finger);
        Stage.Run(5);
        before = sun.Transform.Rotation;
        Stage.Run(0.1f);
        Assert.Equal((before, Vector3.One, Vector3.One), (sun.Transform.Rotation, sun.Transform.LocalScale, sun.rays[1].LocalScale));
    }

    [Fact]
    public void A_row_of_scenery_closes_behind_itself()
    {
        var row = new ParallaxLayerVo { spacing = 10, tiles = [.. Enumerable.Range(0, 4).Select(_ => Scene.Create("Tile").Transform)] };
        row.Move(5);
        float[] places = [.. row.tiles.Select(tile => tile.LocalPosition.X)];
        // The tiles lie 9.99 apart, a little less than the spacing of 10, so four of them make a
        // round of 39.96. Moving on by exactly that puts each tile back in its place.
        Assert.Equal([-14.98f, -4.99f, 5, 14.99f], places, (a, b) => MathF.Abs(a - b) < 0.01f);
        row.Move(39.96f);
        Assert.Equal(places, row.tiles.Select(tile => tile.LocalPosition.X), (a, b) => MathF.Abs(a - b) < 0.01f);
        // A layer without tiles has to take a move without failing.
        new ParallaxLayerVo().Move(1);
    }
}
