/*
 * Runs visual effects in a scene and checks what can be measured of them: which objects are
 * active, where points lie, and angles, colours and sizes. Each test builds its objects, sets the
 * fields of the effect while adding it, lets time pass and then reads the state. The splatter
 * tests install an AudioService into the container first, and the one with the dazed head binds a
 * main camera there, before the effects are made. Times are picked to fall between two changes of
 * an effect, so new durations call for new times here.
 */
using System.Numerics;
using Bravonauts.Effects;
using Bravonauts.Sounds;
using BulkaValorix.VFX;
using quillory;
using R3;

namespace Bravonauts.Tests.Effects;

public sealed class EffectTests : StageTest
{
    [Fact]
    public void Lamps_blink_in_turn_until_all_go_out()
    {
        SceneObject[] lamps = [.. Enumerable.Range(0, 4).Select(number => Scene.Create($"Lamp {number}"))];
        BlinkInRange row = Scene.Create("Row")
            .Add<BlinkInRange>(blink => (blink.sprites, blink.interval, blink.enableOnStart) = ([.. lamps], 0.5f, true));

        // With an interval of 0.5, the readings at 0.6 and 1.1 seconds each fall shortly after a
        // change: first the odd lamps are lit, then the even ones.
        Stage.Run(0.6f);
        Assert.Equal([false, true, false, true], lamps.Select(lamp => lamp.ActiveSelf));
        Stage.Run(0.5f);
        Assert.Equal([true, false, true, false], lamps.Select(lamp => lamp.ActiveSelf));
        row.ActiveBlink(false);
        Stage.Run(1);
        Assert.DoesNotContain(lamps, lamp => lamp.ActiveSelf);
    }

    [Fact]
    public void A_plane_covers_what_a_turned_camera_sees()
    {
        Camera camera = Scene.Create("Camera").Add<Camera>();
        camera.Transform.LocalEulerAngles = new Vector3(10, 60, 0);
        SceneObject sheet = Scene.Create("Sheet", new Vector3(2, 0, 1));
        MeshRenderer renderer = sheet.Add<MeshRenderer>();
        sheet.Add<DrawPlaneOverScreen>(plane => (plane.cameraToDrawOver, plane.planeOffset) = (camera, camera.Transform.Forward * 8));
        Stage.Step();

        // The mesh has its corners relative to the sheet, which stands away from the origin, so
        // they go to world space before the camera projects them.
        Vector3[] seen = [.. renderer.mesh!.Positions.Select(corner => camera.WorldToViewport(sheet.Transform.ToWorldPoint(corner)))];
        // Corners run from lower left to upper left, upper right and lower right. The third number
        // is the distance from the camera and equals the 8 of the offset.
        Vector3[] expected = [new(0, 0, 8), new(0, 1, 8), new(1, 1, 8), new(1, 0, 8)];
        Assert.All(seen.Zip(expected), pair => Assert.True((pair.First - pair.Second).Length() < 1e-3f, $"{pair}"));
    }

    [Fact]
    public void A_line_follows_a_curve_without_its_very_end()
    {
        SceneObject curve = Scene.Create("Curve", new Vector3(0, 1, 0));
        SplineContainer spline = curve.Add<SplineContainer>(made => made.knots = [Vector3.Zero, Vector3.UnitX, Vector3.UnitX * 2, Vector3.UnitX * 3]);
        LineRenderer line = curve.Add<LineRenderer>();
        curve.Add<DrawLineFromSpline>(drawn => (drawn.lineRenderer, drawn.splineContainer) = (line, spline));
        Stage.Step();

        // Four knots make three stretches, so 24 points are 8 for each. Point 8 is then the second
        // knot, raised by the 1 of the curve's own place. Point 23 lies at about 2 + 7/8 = 2.875,
        // short of the end at 3.
        Assert.Equal(24, line.PointCount);
        Assert.Equal(new Vector3(1, 1, 0), line.GetPoint(8));
        Assert.InRange(line.GetPoint(23).X, 2.8f, 2.99f);
    }

    [Fact]
    public void What_is_thrown_onto_the_screen_goes_away_even_if_nobody_waits_for_it()
    {
        Scene.Create("Sounds").Add<AudioService>().Install(Scene.Container);
        Image[] blots = [.. Enumerable.Range(0, 6).Select(number => Scene.Create($"Blot {number}").Add<Image>())];
        SplatterCanvas canvas = Scene.Create("Canvas").Add<SplatterCanvas>(made => (made.splatterSprites, made.splatterSound) = (blots, ""));
        Stage.Step();
        // Leaving the block ends the subscription while blots are still on the screen. They must
        // go away all the same, or they would cover the view for good.
        using (canvas.ShowSplatter().Subscribe())
        {
            Stage.Run(0.5f);
            Assert.InRange(blots.Count(blot => blot.SceneObject.ActiveSelf), 4, 5);
        }

        Stage.Run(3);
        Assert.DoesNotContain(blots, blot => blot.SceneObject.ActiveSelf);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_bursts_leaves_blots_of_its_own_colour(bool isOlder)
    {
        Scene.Create("Sounds").Add<AudioService>().Install(Scene.Container);
        Image[] blots = [.. Enumerable.Range(0, 6).Select(number => Scene.Create($"Blot {number}").Add<Image>())];
        SceneObject carrier = Scene.Create("Canvas");
        // Both classes must behave alike behind the interface, so the steps below are shared and
        // just the setup differs. The older one takes a sound of its own.
        IConfigurableSplatterCanvas canvas = isOlder
            ? carrier.Add<ConfigurableSplatterCanvas>(made => (made.splatterSprites, made.lifetime, made.splatterSound) = (blots, Vector2.One, ""))
            : carrier.Add<ConfigurableSplatterCanvasService>(made => (made.splatterSprites, made.lifetime) = (blots, Vector2.One));
        Stage.Step();
        // The blots are active when made and the canvas must hide them, otherwise the count below
        // would include blots nobody threw.
        Assert.DoesNotContain(blots, static blot => blot.SceneObject.ActiveSelf);
        Color mustard = Color.FromHex("FFC928");
        canvas.ShowSplatter(4, mustard).Subscribe();
        Stage.Run(0.5f);
        Image[] shown = [.. blots.Where(static blot => blot.SceneObject.ActiveSelf)];
        Assert.InRange(shown.Length, 4, 6);
        Assert.All(shown, blot => Assert.Equal(mustard, blot.color));
    }

    [Fact]
    public void Stars_circle_round_a_dazed_head_and_rock()
    {
        // The camera must be bound under main before the controller is created. Its place is used
        // again below to check where the picture faces.
        Scene.Container.Bind(Scene.Create("Camera").Add<Camera>(camera => camera.Transform.Position = new Vector3(0, 0, -10)), "main");
        Transform ring = Scene.Create("Ring").Transform;
        Transform star = Scene.Create("Star").Transform;
        Transform picture = new SceneObject("Picture", ring, new Vector3(1, 0, 0)).Transform;
        Scene.Create("Dizzy").Add<DizzyParticleController>(dizzy =>
        {
            dizzy.billboardElements = [picture];
            dizzy.dizzyElements = [new() { yawRotator = ring, yawSpeed = 90 }, new() { pitchRotator = star, pitchSpeed = 20 }];
        });
        // At 90 degrees a second the ring stands at 45, 135 and 225 after 0.5, 1.5 and 2.5
        // seconds. Meanwhile the star does not turn on but swings between one side and the other.
        foreach ((float yaw, float pitch) in ((float, float)[])[(45, 10), (135, -10), (225, 10)])
        {
            Stage.Run(yaw == 45 ? 0.5f : 1);
            Assert.Equal(yaw, ring.LocalEulerAngles.Y, 3f);
            // The pitch shows in the Z angle. DeltaAngle turns a reading such as 350 into -10.
            Assert.Equal(pitch, Rotations.DeltaAngle(0, star.LocalEulerAngles.Z), 1f);
            // The picture must look away from the camera, along the line from the camera to it,
            // although its parent keeps turning.
            Assert.True(Vector3.Dot(picture.Forward, Vector3.Normalize(picture.Position - new Vector3(0, 0, -10))) > 0.999f);
        }
    }

    [Fact]
    public void A_mask_grows_and_goes_back()
    {
        SceneObject mask = Scene.Create("Mask");
        AnimateMask animation = mask.Add<AnimateMask>(made =>
        {
            made.mask = mask.Transform;
            made.initialValues = new Vector3(1, 0.2f, 1);
            made.duration = 0.3f;
            made.maxSize = 2;
            made.resetTime = 1;
        });
        Stage.Step();
        animation.AnimateHeight(0.5f);
        Stage.Run(0.5f);
        // Half of maxSize 2 gives a height of 1. It is reached after 0.3 seconds and must still
        // hold at 0.5; by 1.5 the height is back at its initial 0.2.
        Assert.Equal(1, mask.Transform.LocalScale.Y, 4);
        Stage.Run(1);
        Assert.Equal(0.2f, mask.Transform.LocalScale.Y, 4);
    }
}
