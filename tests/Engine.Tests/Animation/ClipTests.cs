/*
 * Checks how a ClipPlayer turns objects, shows and hides them, changes numbers and calls
 * components as the stage steps. Each test builds a small scene, plays a Clip and compares what it
 * reads after stepping with numbers worked out from the keys. Sixty steps make one second, so a
 * clip of length 1 ends on frame 60 and one of length 0.5 on frame 30.
 */
using System.Numerics;

namespace Engine.Tests.Animation;

public sealed class ClipTests : StageTest
{
    private static readonly AnimatedProperty Brightness =
        AnimatedProperty.Of<Light>(light => light.intensity, (light, value) => light.intensity = value);

    [Fact]
    public void A_clip_shows_hides_calls_and_changes_numbers_at_its_moments()
    {
        SceneObject thrower = Scene.Create("Thrower");
        var snowball = new SceneObject("Snowball", thrower.Transform);
        snowball.SetActive(false);
        Light light = snowball.Add<Light>(light => light.intensity = 1);
        Counter counter = thrower.Add<Counter>();
        ClipPlayer player = new SceneObject("Model", thrower.Transform).Add<ClipPlayer>();
        // The clip's bone now lies below the player, whereas the counter sits on the player's
        // parent, where Call<Counter> has to find it.
        snowball.Transform.SetParent(player.Transform);

        player.Play(Clip.Named("Throw", 1)
            .Bone("Snowball").Hide(0).Show(0.25f).Hide(0.75f)
            .Key(Brightness, 0, Vector4.One).Key(Brightness, 0.5f, new Vector4(3)).Key(Brightness, 1, Vector4.One)
            .Call<Counter>(0, thrown => thrown.count++)
            .Call<Counter>(0.75f, thrown => thrown.count += 10)
            .Call<Counter>(1, thrown => thrown.count += 100));
        List<(bool, int)> course = [];
        for (int frame = 1; frame <= 61; frame++)
        {
            Stage.Step();
            course.Add((snowball.ActiveSelf, counter.count));
            // Frame 30 is 0.5 seconds, the moment of the middle key.
            Assert.True(frame != 30 || MathF.Abs(light.intensity - 3) < 0.01f);
            Assert.Equal(frame < 60, player.IsPlaying);
        }

        // Distinct keeps states in order of first appearance: hidden with the call at 0 made,
        // shown, hidden with 1 + 10, then 111 once the call at the very end is made too.
        Assert.Equal([(false, 1), (true, 1), (false, 11), (false, 111)], course.Distinct());
        Assert.Equal(15, course.FindIndex(moment => moment.Item1), 1f);
    }

    [Fact]
    public void A_door_that_one_clip_opened_is_closed_by_another()
    {
        SceneObject door = Scene.Create("Door");
        door.Transform.LocalEulerAngles = new Vector3(0, 30, 0);
        ClipPlayer player = door.Add<ClipPlayer>();

        player.Play(Clip.Named("Open", 0.5f).Bone("").Turn(0).Turn(1, y: 90, ease: Ease.OutBack));
        float widest = 0;
        for (int frame = 0; frame < 30; frame++)
        {
            Stage.Step();
            widest = MathF.Max(widest, door.Transform.LocalEulerAngles.Y);
        }

        // OutBack overshoots by about a tenth: 30 at rest + 90 * 1.1 = 129, before it settles at
        // 30 + 90 = 120.
        Assert.Equal(129, widest, 1f);
        Assert.Equal(120, door.Transform.LocalEulerAngles.Y, 0.01f);

        player.Play(Clip.Named("Close", 0.5f).Bone("").Turn(0, y: 90).Turn(1));
        Stage.Run(1);
        // Turns are added to the door's angle at rest, 30. Had the second clip taken the opened
        // 120 as its base, it would end there.
        Assert.Equal(30, door.Transform.LocalEulerAngles.Y, 0.01f);
    }

    [Fact]
    public void Keys_are_reached_without_overshoot_and_loops_have_no_seam()
    {
        SceneObject figure = Scene.Create("Figure");
        var leg = new SceneObject("LegLeft", figure.Transform);
        ClipPlayer player = figure.Add<ClipPlayer>();
        // With no key at 1, the loop has to travel from 0.6 back to the key at 0. The equal x at
        // 0.3 and 0.6 is where a smooth curve could dip below -20.
        Clip step = Clip.Named("Step", 1).Looping().Bone("LegRight").Turn(0, x: 30, y: 5).Turn(0.3f, x: -20, y: -5).Turn(0.6f, x: -20);

        player.Play(step.Mirrored("Other step"));
        List<Vector3> angles = [];
        for (int frame = 0; frame < 120; frame++)
        {
            Stage.Step();
            Vector3 angle = leg.Transform.LocalEulerAngles;
            // DeltaAngle gives the signed turn from 0, so that 340 counts as -20.
            angles.Add(new Vector3(Rotations.DeltaAngle(0, angle.X), Rotations.DeltaAngle(0, angle.Y), 0));
        }

        Assert.Equal(30, angles.Max(angle => angle.X), 0.1f);
        Assert.Equal(-20, angles.Min(angle => angle.X), 0.1f);
        // Frame 60 is back at the loop's start. Mirroring hands the right leg's turn to the left
        // one and makes y 5 into -5, while x keeps its sign.
        Assert.Equal(-5, angles[59].Y, 0.1f);
        // A seam would show as a jump of some 50 degrees; the lower limit makes sure that the leg
        // moves at all.
        Assert.InRange(angles.Zip(angles.Skip(1), Vector3.Distance).Max(), 1, 6);
        Assert.True(Vector3.Distance(angles[10], angles[70]) < 0.1f);
    }

    private sealed class Counter : Component
    {
        public int count;
    }
}
