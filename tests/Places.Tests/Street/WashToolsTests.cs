/*
 * Tests the car service corner: brush, hose, charger, their hoses, and the dirt and suds on a car.
 * The constructor sends the hero there, waits for a car to park and covers it with dirt, so the
 * tests begin with a dirty car in place. Most of them move a tool with the finger in fractions of
 * the view and then read the car, the tool or the sound system. PlacesOf turns specks into
 * positions that can be compared before and after. Two tests need no car: the one for the snore
 * bubble, and the one that builds its own surface with AddDirt.
 */
using Bravonauts.Places.Street;
using quillory.prototyping;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Dirt and suds go where the brush goes, water bends, hits and bounces, and every tool finds its way home.</summary>
public sealed class WashToolsTests : PlaceTest
{
    public WashToolsTests()
    {
        Stage.Scenes.Open("StarbraveHelpsOut");
        Stage.Run(0.5f);
        Starbrave.Instance!.GoToDestination(ServicePlan.HerosPlace);
        // A car parks only some time after he is sent off, and Car can't be used before that.
        Assert.True(Happens(() => Service.CurrentlyParkedCar != null, within: 40));
        Stage.Run(12);
        Car.GenerateDirt();
    }

    private static CarServiceActivityController Service => CarServiceActivityController.Instance!;

    /// <summary>
    /// Read anew at each use, so it follows whichever car is parked. A test that must stay with one
    /// car keeps it in a local.
    /// </summary>
    private static Car Car => Service.CurrentlyParkedCar!;

    private static WaterHose Hose => Service.waterHoseGun!;

    private static SceneObject Brush => Service.brush!.SceneObject;

    private Camera Eye => Here.FindAll<CameraDemo>().Single().Get<Camera>()!;

    [Fact]
    public void Dirt_goes_and_suds_come_where_the_brush_goes()
    {
        Assert.Equal(1, Car.DirtLevel);
        int squeaks = 0;
        using IDisposable listening = Stage.Get<SoundSystem>().Started.Subscribe(sound => squeaks += sound.Clip.Name.Contains("squeaky_wipe") ? 1 : 0);
        // Taken before brushing, to tell afterwards which specks went.
        Vector3[] dirt = PlacesOf(Car.dirtSurface!.specks!);
        // A point in the car's own space, projected to the view, so the strokes hit the same part
        // of the car wherever it stands.
        Vector2 tail = Eye.WorldToViewport(Car.Transform.ToWorldPoint(new Vector3(-0.6f, 0.7f, -0.9f))).XY();
        Vector2 beside = tail + new Vector2(-0.05f, 0);
        Finger.Down(Brush).MoveTo(Spot.Viewport(tail.X, tail.Y), 0.5f);
        // Eight strokes there and back over 0.05 of the width, which is the strip that IsNear
        // allows for.
        for (int i = 0; i < 8; i++)
        {
            Finger.MoveTo(Spot.Viewport(beside.X, beside.Y), 0.2f).MoveTo(Spot.Viewport(tail.X, tail.Y), 0.2f);
        }

        Assert.True(squeaks > 1);
        Vector3 brush = Service.brush!.headTransformRef!.Position;
        Vector3[] left = PlacesOf(Car.dirtSurface.specks!);
        Vector3[] suds = PlacesOf(Car.SudsySurface.specks!);
        Assert.InRange(suds.Length, 20, 160);
        Assert.All(suds, IsNear);
        // At least 60 specks must have gone: of 200, no more than 140 may be left.
        Assert.InRange(left.Length, 0, dirt.Length - 60);
        // Except compares positions by value, so a speck that stayed counts as left only if it
        // hasn't moved at all. Those that went must on average have been nearer to the brush.
        Assert.True(left.Average(DistanceToBrush) > dirt.Except(left).Average(DistanceToBrush));
        Finger.Up();
        Assert.Equal(Brush, Service.brush!.DefaultSnapPeg.AttachedObject);

        // Allows 0.09 of the width on either side of the strokes. With the tail at 0.5 they run
        // from 0.45, and suds may lie from 0.36 to 0.59.
        void IsNear(Vector3 place) =>
            Assert.InRange(Eye.WorldToViewport(Car.dirtSurface!.Transform.ToWorldPoint(place)).X, beside.X - 0.09f, tail.X + 0.09f);

        float DistanceToBrush(Vector3 place) => Vector3.Distance(Car.dirtSurface!.Transform.ToWorldPoint(place), brush);
    }

    [Fact]
    public void The_jet_finds_the_car_and_washes_it_until_it_sparkles()
    {
        int clean = 0;
        Car car = Car;
        car.dirtSurface!.OnSurfaceWashedClean.Listen(_ => clean++);
        Finger.Down(Hose.SceneObject).MoveTo(Spot.Viewport(0.7f, 0.55f), 0.5f);
        Assert.True(Happens(() => car.DirtLevel == 0, within: 12), $"{car.DirtLevel}");
        // The extra second would let a second call of the event show up in the count.
        Stage.Run(1);
        Assert.Equal(1, clean);
        Assert.True(car.dirtSurface.glitter!.Count > 0);
        Assert.True(Water.IsShown);

        Finger.Up();
        Assert.Equal(Hose.SceneObject, Hose.DefaultSnapPeg.AttachedObject);
        // The squirter stops as soon as the finger lets go, but water already in the air may be
        // seen for some time yet.
        Assert.Equal(0, Hose.squirter!.Rate);
        Assert.True(Happens(() => !Water.IsShown, within: 4));
    }

    [Fact]
    public void Near_the_mechanic_the_jet_turns_to_him()
    {
        Vector2 head = Eye.WorldToViewport(Service.MechanicBrickling.HeadTransform.Position).XY();
        // Aimed beside and above his head, not at it, so he gets wet only if the jet bends towards
        // him.
        Finger.Down(Hose.SceneObject).MoveTo(Spot.Viewport(head.X + 0.1f, head.Y + 0.08f), 1);
        Assert.True(Happens(() => Service.MechanicBrickling.Animator.GetBool("isBeingHitByWater"), within: 3));
        Finger.Up();
    }

    [Fact]
    public void The_water_fits_every_window()
    {
        Finger.Down(Hose.SceneObject).MoveTo(Spot.Viewport(0.7f, 0.55f), 0.5f);
        // The texture is 512 high and as wide as the window's shape asks, rounded: 1280 / 720 *
        // 512 is 910.2 and gives 910, 1024 / 768 * 512 is 682.7 and gives 683.
        foreach ((int width, int height, int expected) in (ReadOnlySpan<(int, int, int)>)[(1280, 720, 910), (1200, 800, 768), (1024, 768, 683)])
        {
            Stage.Get<Screen>().SetShape(width, height);
            Stage.Run(0.1f);
            Assert.Equal(new Vector2(expected, 512), Water.TextureSize);
        }

        Finger.Up();
    }

    [Fact]
    public void The_charger_shows_whether_a_car_is_on_it()
    {
        DragAndConnectAgent charger = Service.ChargerGun.Get<DragAndConnectAgent>()!;
        // In screen coordinates, which MoveTo takes as they are, unlike the fractions that go
        // through Spot.Viewport.
        Vector2 port = Eye.WorldToScreen(Car.FillHoleSnapPeg.Transform.Position).XY();
        Finger.Down(charger.SceneObject).MoveTo(port, 0.8f).Wait(0.5f).Up();
        Assert.Equal(Car.FillHoleSnapPeg, charger.AttachedPeg);
        Assert.True(Car.IsCharging);
        Assert.True(Service.ChargerGun.ChargerStandDecalAnimator.GetBool("isCharging"));

        // Let go away from any car, the charger must return to its own peg and the stand's sign
        // must go out.
        Finger.Drag(charger.SceneObject, Spot.Viewport(0.5f, 0.8f));
        Assert.Equal(Service.ChargerGun.DefaultSnapPeg, charger.AttachedPeg);
        Assert.False(Service.ChargerGun.ChargerStandDecalAnimator.GetBool("isCharging"));
    }

    [Fact]
    public void Hoses_reach_from_their_stands_to_the_tools_in_the_air()
    {
        foreach ((HoseLine hose, SceneObject tool) in ((HoseLine, SceneObject)[])
            [(Hose.hoseLine!, Hose.SceneObject), (Service.ChargerGun.HoseLine, Service.ChargerGun.SceneObject)])
        {
            // The first link is the end at the stand and the last one the end at the tool.
            Vector3 stand = hose.links!.copies[0].Position;
            Finger.Down(tool).MoveTo(Spot.Viewport(0.5f, 0.8f), 0.4f).Wait(0.5f);
            Assert.InRange(Vector3.Distance(hose.links.copies[0].Position, stand), 0, 0.3f);
            Assert.InRange(Vector3.Distance(hose.links.copies[^1].Position, tool.Transform.Position), 0, 0.5f);
            // Pairs each link with the next one, so a gap anywhere along the hose is found.
            Assert.All(hose.links.copies.Zip(hose.links.copies.Skip(1)), static link =>
                Assert.InRange(Vector3.Distance(link.First.Position, link.Second.Position), 0, 0.6f));
            Finger.Up();
        }
    }

    [Fact]
    public void The_bubble_at_a_sleepers_nose_pops()
    {
        SnoreBubble bubble = Here.FindAll<SnoreBubble>(includeInactive: true).Single();
        // It is looked for among inactive objects too, as it may not be showing yet; here it must
        // be active and grown before it is popped.
        Assert.True(Happens(() => bubble.SceneObject.ActiveInHierarchy && bubble.Transform.LocalScale.X > 0.4f, within: 20));
        bubble.OnPointerDown(new PointerData());
        Assert.False(bubble.SceneObject.ActiveSelf);
    }

    [Fact]
    public void Dirt_lies_on_any_mesh_with_any_sizes()
    {
        // A spacing of 100 is far more than the box of size 1 has room for.
        DirtSurface surface = AddDirt(it => it.minDirtAreasSpacing = 100);
        surface.GenerateDirt();
        Assert.Equal(1, surface.DirtLevel);
        SwarmCopy[] specks = surface.Get<SwarmRenderer>()!.copies;
        Assert.All(specks, speck => Assert.Equal(Color.White, speck.Color));
        Assert.Contains(Messages, message => message.Text == "EHB used!!!");

        // Washing off all but one must leave exactly one. Half a second later the drawn copies
        // must agree, as Single fails on any other number.
        surface.HandleWaterSpray(Vector3.Zero, surface.MaxParticles - 1);
        Assert.Equal(1, surface.GetActiveParticlesCount());
        Stage.Run(0.5f);
        Vector3 last = PlacesOf(surface.specks!).Single();
        surface.HandleBrushDrag(new Vector3(100, 0, 0), -last);
        Assert.Equal(0, surface.GetActiveParticlesCount());
    }

    [Fact]
    public void A_panel_that_is_called_back_while_it_goes_stays()
    {
        ChargingProgressPanel panel = Car.chargingProgressPanel!;
        panel.Show();
        panel.Hide();
        // Calls it back in the middle of going. The hiding that was begun must not switch the
        // panel off later, which the next second would show.
        Stage.Run(0.2f);
        panel.Show();
        Stage.Run(1);
        Assert.True(panel.SceneObject.ActiveSelf);
        Assert.Equal(Vector3.One, panel.Transform.LocalScale);
        panel.Hide();
        Stage.Run(0.5f);
        Assert.False(panel.SceneObject.ActiveSelf);
    }

    [Fact]
    public void A_tap_on_the_car_lets_the_tool_that_it_needs_ask_for_a_hand()
    {
        Quaternion before = Brush.Transform.Rotation;
        Car.OnPointerDown(new PointerData());
        Stage.Run(0.12f);
        // Caught in the middle of its movement; by the later check it must be back within one
        // degree.
        Assert.InRange(Rotations.Angle(before, Brush.Transform.Rotation), 5, 60);
        Stage.Run(1.5f);
        Assert.InRange(Rotations.Angle(before, Brush.Transform.Rotation), 0, 1);

        bool isHeard = false;
        using IDisposable listening = Stage.Get<SoundSystem>().Started.Subscribe(sound => isHeard |= sound.Origin == Car.Transform);
        Finger.Tap(Car.SceneObject);
        Assert.True(isHeard, "A touched car is silent.");
    }

    private static DirtSurface AddDirt(Action<DirtSurface> author)
    {
        SceneObject thing = Stage.Current.Scenes.Active.Create("Thing");
        return thing.Add<DirtSurface>(it =>
        {
            (it.mesh, it.specks) = (Shapes.Box(Vector3.One), thing.Add<Specks>(specks => specks.form = Shapes.Ball(0.5f, 8)));
            it.glitter = it.fliesParticles = thing.Add<ParticleSystem>();
            // Runs last, so a test can override any of the values set above.
            author(it);
        });
    }

    /// <summary>
    /// Single fails unless exactly one canvas is in the scene.
    /// </summary>
    private WaterCanvas Water => Here.FindAll<WaterCanvas>().Single();

    /// <summary>As the car sees it.</summary>
    private static Vector3[] PlacesOf(Specks specks) =>
        [.. specks.Get<SwarmRenderer>()!.copies.Where(static copy => copy.Size.X > 0).Select(static copy => copy.Position)];
}
