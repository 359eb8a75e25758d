/*
 * Checks which points a TrailRenderer draws when its object moves, its owner ends or emitting is
 * switched off for a while. Move carries the object along x and steps the stage after each small
 * shift, so the trail sees a walk and not a jump. The tests then judge DrawnPoints by position and
 * width.
 */
using System.Numerics;

namespace Engine.Tests.Drawing;

public sealed class TrailTests : StageTest
{
    [Fact]
    public void A_trail_outlives_its_owner_and_ends_with_its_last_point()
    {
        SceneObject owner = Scene.Create("Owner");
        var hidden = new SceneObject("Trail");
        hidden.Add<TrailRenderer>(added => added.lifetime = 0.5f);
        hidden.Transform.SetParent(owner.Transform);
        TrailRenderer trail = hidden.Get<TrailRenderer>()!;
        Move(owner, 1);
        Assert.True(trail.DrawnPoints.Length > 5);

        hidden.Transform.SetParent(null);
        trail.destroysItself = true;
        owner.Destroy();
        // 0.3 s is less than the lifetime of 0.5 s, so points must be left; the next 0.3 s makes
        // 0.6 s, and the trail goes with its last point.
        Stage.Run(0.3f);
        Assert.True(trail.Exists());
        Assert.True(trail.DrawnPoints.Length > 2);
        Stage.Run(0.3f);
        Assert.False(trail.Exists());
    }

    [Fact]
    public void A_trail_that_was_off_during_a_jump_leaves_no_streak()
    {
        SceneObject owner = Scene.Create("Owner");
        TrailRenderer trail = owner.Add<TrailRenderer>(added => added.destroysItself = true);
        Move(owner, 1);
        trail.isEmitting = false;
        Stage.Step();
        trail.Clear();
        // The jump comes after Clear and with emitting off, so neither the old points near 0 to 1
        // nor a line to 50 may show.
        owner.Transform.Position = new Vector3(50, 0, 0);
        trail.isEmitting = true;
        Move(owner, 1);
        Assert.All(trail.DrawnPoints.ToArray(), point => Assert.InRange(point.Position.X, 50, 51));
    }

    [Fact]
    public void Between_two_trails_of_who_was_carried_lies_nothing()
    {
        SceneObject owner = Scene.Create("Owner");
        TrailRenderer trail = owner.Add<TrailRenderer>();
        Move(owner, 1);
        trail.isEmitting = false;
        Move(owner, 5);
        trail.isEmitting = true;
        Move(owner, 1);
        StripPoint[] points = trail.DrawnPoints.ToArray();
        Assert.Contains(points, static point => point.Position.X < 1 && point.Width > 0);
        Assert.Contains(points, static point => point.Position.X > 6 && point.Width > 0);
        // Steps within a trail are 0.05 long, but the carried stretch from 1 to 6 is not. The two
        // points that span it must both have width 0.
        Assert.All(points.Zip(points.Skip(1)), static pair =>
            Assert.True(Vector3.Distance(pair.First.Position, pair.Second.Position) < 1 || (pair.First.Width == 0 && pair.Second.Width == 0)));
    }

    private void Move(SceneObject thing, float way)
    {
        for (int i = 0; i < 20; i++)
        {
            thing.Transform.Position += new Vector3(way / 20, 0, 0);
            Stage.Step();
        }
    }
}
