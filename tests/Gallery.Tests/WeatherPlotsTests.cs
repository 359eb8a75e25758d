/*
 * Covers the Snow, Splash pool, Conveyor belt, Night, Goo pot and Hero sense plots. Most tests
 * take a reading at rest, set something off with the finger, and compare the same reading during
 * the effect and after it has worn off. The waits are matched to these phases, so changing how
 * long an effect lasts means changing them too.
 */
using Bravonauts.Belts;
using Bravonauts.Darkness;
using Bravonauts.Weather;

namespace Gallery.Tests;

public sealed class SnowPlotTests() : PlaygroundTest("Snow")
{
    [Fact]
    public void Feet_and_fingers_leave_marks_that_snow_in_again()
    {
        SnowCover snow = Plot.FindAll<SnowCover>().Single();
        MonoActor kippo = Actor("Kippo");
        Finger.Drag(kippo, Spot.Viewport(0.5f, 0.6f), 0.5f);
        Stage.Run(2);
        // LeftAt gives 1 for untouched snow and falls towards 0 where something has pressed it
        // down.
        Assert.True(snow.LeftAt(kippo.Place()) < 0.2f, "Nobody sank into the snow.");

        Vector3 free = snow.Transform.Position + new Vector3(1.5f, 0.24f, 0);
        // The spot must still be untouched, or the mark found below could not be put down to the
        // finger.
        Assert.Equal(1, snow.LeftAt(free), 0.01f);
        // A camera without a target draws to the screen, so its projection yields the coordinates
        // that the finger needs.
        Finger.Tap(Plot.FindAll<Camera>().First(camera => camera.target == null).WorldToScreen(free).XY());
        Assert.True(snow.LeftAt(free) < 0.2f, "The finger left no mark.");
        Stage.Run(90);
        Assert.Equal(1, snow.LeftAt(free), 0.01f);
    }

    [Fact]
    public void A_tapped_tree_shakes_off_its_snow_and_bears_new_snow_later()
    {
        BreakableSnowBuildup load = Plot.FindAll<BreakableSnowBuildup>().Single();
        Transform heap = load.snowParent!.Transform;
        float before = heap.Position.Y;
        Finger.Tap(load.Transform.Parent!.SceneObject);
        Stage.Run(0.7f);
        Assert.True(heap.Position.Y < before - 0.5f);
        Stage.Run(1);
        Assert.True(heap.LocalScale.X < 0.1f);
        Stage.Run(6);
        // An exact comparison: the heap has to be put back at its old height and full size, not
        // just come near them.
        Assert.Equal((before, 1), (heap.Position.Y, heap.LocalScale.X));
    }
}

public sealed class SplashPoolPlotTests() : PlaygroundTest("Splash pool")
{
    [Fact]
    public void Water_splashes_under_a_finger_and_calms_down()
    {
        ProceduralWater water = Plot.FindAll<ProceduralWater>().Single();
        // The water is never quite flat, so its unrest before the tap is the measure for both
        // later checks. At 0.1, the splash must exceed 0.15 and the calm water stay within 0.14.
        float still = Unrest(water);
        Finger.Tap(Plot.Find("Water to touch")!);
        // Steps through 30 frames and keeps the wildest, since a single frame could catch the
        // waves at a flat moment.
        float wild = Enumerable.Range(0, 30).Max(_ => Next(water));
        Assert.True(wild > still * 1.5f, $"{still} before, {wild} after.");
        Stage.Run(8);
        Assert.InRange(Unrest(water), 0, still * 1.4f);
    }

    [Fact]
    public void Friends_bathe_until_they_are_taken_out()
    {
        MonoActor pip = Actor("Pip");
        Finger.Drag(pip.SceneObject, Plot.Find("Seat 2")!, 0.6f);
        Stage.Run(1);
        Assert.True(pip.Has(Traits.Sitting));
        Finger.Drag(pip.SceneObject, Spot.Viewport(0.6f, 0.12f), 0.6f);
        Stage.Run(2);
        Assert.False(pip.Has(Traits.Sitting));
        Assert.True(pip.Has(Traits.Idle));
    }

    private float Next(ProceduralWater water)
    {
        Stage.Step();
        return Unrest(water);
    }

    private static float Unrest(ProceduralWater water)
    {
        // Takes the first Columns corners of the mesh as one row; the span from its lowest to its
        // highest corner is the unrest.
        IEnumerable<float> heights = water.Mesh.Positions.Take(water.Columns).Select(corner => corner.Y);
        return heights.Max() - heights.Min();
    }
}

public sealed class ConveyorBeltPlotTests() : PlaygroundTest("Conveyor belt")
{
    [Fact]
    public void A_running_belt_carries_friends_to_its_end_where_they_get_off()
    {
        SimpleConveyorBelt belt = Plot.FindAll<SimpleConveyorBelt>().Single();
        MonoActor pip = Actor("Pip");
        Finger.Drag(pip, Spot.Viewport(0.42f, 0.72f), 0.6f);
        Stage.Run(2);
        float start = pip.Place().X;
        // This height means that Pip stands on the belt and not on the floor, where Y is about 0.
        Assert.InRange(pip.Place().Y, 0.5f, 0.9f);

        Finger.Tap(Plot.Find("Belt button")!);
        Stage.Run(1.5f);
        Assert.True(pip.Place().X > start + 0.5f, "The belt carried nobody.");
        // Pip moves without walking, so it is the belt that carries it.
        Assert.Equal(0, pip.Get<AnimatorComponent>()!.GetFloat("walkSpeed"));
        Stage.Run(6);
        Assert.Equal(0, pip.Place().Y, 0.05f);
        Assert.True(pip.Has(Traits.Idle));

        Finger.Tap(Plot.Find("Belt button")!);
        Stage.Run(1.5f);
        Assert.Equal(0, belt.Speed.Value);
    }

    [Fact]
    public void Who_stands_beside_the_belt_and_leans_over_it_stays_free()
    {
        SimpleConveyorBelt belt = Plot.FindAll<SimpleConveyorBelt>().Single();
        MonoActor kippo = Actor("Kippo");
        // The belt's height is dropped before the offset is added: a belt at (1, 0.6, 2) puts
        // Kippo at (1, 0, 2.8), on the floor beside it.
        kippo.Transform.Position = belt.Transform.Position with { Y = 0 } + new Vector3(0, 0, 0.8f);
        // The belt must first have registered a body belonging to Kippo; otherwise staying idle
        // would prove nothing.
        Assert.True(Happens(() => belt.Rigidbodies.Any(body => body.Transform.IsBelow(kippo.Transform)), 1));
        Stage.Run(0.2f);
        Assert.True(kippo.Has(Traits.Idle));
    }

    [Fact]
    public void Who_is_pulled_off_halfway_is_free()
    {
        Finger.Tap(Plot.Find("Belt button")!);
        MonoActor momo = Actor("Momo");
        Finger.Drag(momo, Spot.Viewport(0.4f, 0.72f), 0.6f);
        // Short enough that the finger takes Momo off before the belt's end does.
        Stage.Run(1.2f);
        Finger.Drag(momo, Spot.Viewport(0.5f, 0.12f), 0.6f);
        Stage.Run(2);
        Assert.True(momo.Has(Traits.Idle));
        Assert.Equal(0, momo.Place().Y, 0.05f);
    }
}

public sealed class NightPlotTests() : PlaygroundTest("Night")
{
    [Fact]
    public void The_lamp_switches_between_day_and_night()
    {
        MeshRenderer darkness = Plot.Find("Darkness")!.Get<MeshRenderer>()!;
        Assert.False(darkness.Enabled);
        Finger.Tap(Plot.Find("Night lamp")!);
        Stage.Run(1);
        Assert.True(darkness.Enabled);
        Assert.Equal(0.94f, darkness.Material.Values.GetColor("darknessColor").A, 0.01f);
        Assert.Equal(1, Actor("Kippo").SceneObject.Find("Glowing eyes(Clone)")!.Transform.LocalScale.X);
        Finger.Tap(Plot.Find("Night lamp")!);
        Stage.Run(1);
        Assert.False(darkness.Enabled);

        // Nor does the night go along with who leaves it behind.
        Finger.Tap(Plot.Find("Night lamp")!);
        // Moves the lamp far away while it is night, which has to end the darkness without another
        // tap.
        Plot.Find("Night lamp")!.Transform.Position = new Vector3(40, 0, 0);
        Stage.Run(2);
        Assert.False(darkness.Enabled);
    }

    [Fact]
    public void Eyes_glow_in_their_faces_also_when_the_window_has_changed_its_shape()
    {
        Finger.Tap(Plot.Find("Night lamp")!);
        // Changes the window to 4:3, which every camera has to follow; one that kept its old shape
        // would see the face at another X.
        Stage.Get<Screen>().SetShape(1280, 960);
        Stage.Run(0.1f);
        Vector3 face = new(3, 1.5f, 0);
        Vector2[] seen = [.. Plot.FindAll<Camera>().Select(eye => eye.WorldToViewport(face).XY())];
        // Two cameras look at the scene by night, and both must place the same point at the same
        // X.
        Assert.Equal(2, seen.Length);
        Assert.Equal(seen[0].X, seen[1].X, 0.001f);
    }

    /// <summary>On a touch screen the first finger is the main pointer, too.</summary>
    [Fact]
    public void In_the_dark_each_finger_is_one_torch()
    {
        Finger.Tap(Plot.Find("Night lamp")!);
        Stage.Run(1);
        // Counted before the touch, so that one more means one torch for one finger, even though
        // that finger is the main pointer as well.
        int lights = Plot.FindAll<FakeLight>().Count;
        Finger.Down(Spot.Viewport(0.2f, 0.8f)).Wait(0.1f);
        Assert.Equal(lights + 1, Plot.FindAll<FakeLight>().Count);
    }
}

public sealed class GooPotPlotTests() : PlaygroundTest("Goo pot")
{
    [Fact]
    public void Goo_flies_onto_the_screen_and_goes_by_itself()
    {
        // The blots are inactive until the goo flies, so they are only found with inactive ones
        // included. The same array later shows that all of them are gone.
        Image[] blots = [.. Plot.FindAll<Image>(includeInactive: true).Where(image => image.SceneObject.Name == "Splatter")];
        Finger.Tap(Plot.Find("Goo pot")!);
        Stage.Run(0.5f);
        Image[] shown = [.. blots.Where(blot => blot.SceneObject.ActiveSelf)];
        Assert.InRange(shown.Length, 3, 5);
        Stage.Run(7);
        Assert.DoesNotContain(blots, blot => blot.SceneObject.ActiveSelf);
    }
}

public sealed class HeroSensePlotTests() : PlaygroundTest("Hero sense")
{
    [Fact]
    public void The_alarm_slows_time_and_closes_in_on_the_hero_for_a_moment()
    {
        // Kept from before the alarm, because a search for active cameras does not find it while
        // the close view has replaced it.
        Camera main = Plot.FindAll<Camera>().Single();
        Finger.Tap(Plot.Find("Alarm bell")!);
        Stage.Run(0.5f);
        Assert.Equal(0.495f, Time.Scale, 0.001f);
        Assert.False(main.SceneObject.ActiveInHierarchy);
        Stage.Run(2);
        Assert.Equal(1, Time.Scale);
        // Single also proves that the camera of the close view is gone again.
        Assert.Same(main, Plot.FindAll<Camera>().Single());
    }
}
