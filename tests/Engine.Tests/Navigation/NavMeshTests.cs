/*
 * Checks what the NavigationWorld answers about ground: the nearest and a random point, paths, and
 * straight lines. The tests put blocks, areas or a reach on the floor of NavTest before their
 * first question, and IsGround turns the nearest point into a yes or no. Together they pin down
 * where ground begins and ends, and what an answer holds when no full path exists.
 */
using System.Numerics;

namespace Engine.Tests;

public class NavMeshTests : NavTest
{
    /// <summary>
    /// Each FindPath writes its result in here, so the corners have to be read before the next
    /// call.
    /// </summary>
    private readonly NavPath path = new();

    [Fact]
    public void Ground_is_where_a_character_fits()
    {
        Block(new Vector3(-9, 3, 0), new Vector3(2, 8, 2));
        // This table has its underside at 1.1 and its top at 1.3; the bridge after it has its
        // underside at 2.3, high enough to walk beneath.
        Block(new Vector3(-5, 1.2f, 0), new Vector3(2, 0.2f, 2));
        Block(new Vector3(0, 2.4f, 0), new Vector3(2, 0.2f, 2));
        Block(new Vector3(5, 0.1f, 0), new Vector3(2, 0.3f, 2));
        Scene.Create("Trunk").Add<CapsuleCollider>(trunk => (trunk.Center, trunk.Height) = (new Vector3(9, 1, 0), 4));

        Assert.False(IsGround(new Vector3(-9, 0, 0)), "inside a pillar that is sunk into the floor");
        Assert.False(IsGround(new Vector3(-5, 0, 0)), "under a low table");
        Assert.True(IsGround(new Vector3(-5, 1.3f, 0)), "on the table");
        Assert.True(IsGround(Vector3.Zero), "under a bridge");
        Assert.True(IsGround(new Vector3(0, 2.5f, 0)), "on the bridge");
        Assert.True(IsGround(new Vector3(5, 0.25f, 0)), "on a low step");
        Assert.False(IsGround(new Vector3(9.5f, 0, 0)), "against a trunk");
        Assert.True(IsGround(new Vector3(10.1f, 0, 0)), "beside the trunk");
        // The floor ends at x 12, and ground keeps a margin from its edge.
        Assert.False(IsGround(new Vector3(11.9f, 0, 0)), "at the edge of the floor");
        Assert.True(World.FindPath(new Vector3(7, 0, 0), new Vector3(5, 0.25f, 0), path), "up the step");
        // Both the table top and the floor are ground, but a rise of 1.3 is too high to climb,
        // unlike the step of 0.25.
        Assert.False(World.FindPath(new Vector3(7, 0, 0), new Vector3(-5, 1.3f, 0), path), "up the table");
    }

    [Theory]
    [InlineData(0.4f, false)]
    [InlineData(0.9f, true)]
    public void A_nook_is_ground_only_if_one_can_leave_it(float gap, bool isGround)
    {
        Block(new Vector3(1.2f, 1, 4), new Vector3(0.4f, 2, 2));
        Block(new Vector3(2.8f, 1, 4), new Vector3(0.4f, 2, 2));
        Block(new Vector3(2, 1, 4.8f), new Vector3(2, 2, 0.4f));
        // The front wall starts at the left side wall and leaves the gap at its right. For a gap
        // of 0.4 it spans x 1.4 to 2.2, and 2.2 to 2.6 stays open.
        Block(new Vector3(1.4f + (1.2f - gap) / 2, 1, 3.2f), new Vector3(1.2f - gap, 2, 0.4f));
        // The middle of the nook has the same free space in both cases, so only the way out can
        // make the difference.
        Assert.Equal(isGround, IsGround(new Vector3(2, 0, 4)));
    }

    [Fact]
    public void A_surface_with_a_reach_leaves_out_the_places_farther_off()
    {
        Block(new Vector3(300, -0.5f, 0), new Vector3(10, 1, 10));
        Surface.reach = 20;
        Assert.True(IsGround(new Vector3(3, 0, 0)));
        Assert.False(IsGround(new Vector3(300, 0, 0)));
    }

    [Fact]
    public void A_path_bends_only_where_it_must()
    {
        // As thin as a sheet and between two cell centres: it must hold all the same.
        Block(new Vector3(0.001f, 1, 2), new Vector3(0.002f, 2, 8));

        Assert.True(World.FindPath(new Vector3(-4, 0, 0), new Vector3(4, 0, 0), path));
        // The sheet spans z -2 to 6, so the way leads round its end at z -2. Touching that end it
        // would be 2 * sqrt(16 + 4) = 8.94 long; the distance kept from it adds the rest.
        Assert.InRange(path.Length, 9.1f, 9.5f);
        Assert.All(path.Corners.Skip(1).SkipLast(1), corner => Assert.InRange(Vector3.Distance(corner, new Vector3(0, 0, -2)), 0.3f, 0.5f));

        Assert.True(World.FindPath(new Vector3(-4, 0, -4), new Vector3(4, 0, -4), path));
        // Nothing stands in the way at z -4, so the path has just its start and its end.
        Assert.Equal(2, path.Corners.Count);

        Assert.False(World.IsStraight(new Vector3(-4, 0, 0), new Vector3(4, 0, 0), out Vector3 reached));
        // The line ends 0.35 before the sheet, where the ground stops, and not at the sheet
        // itself.
        Near(new Vector3(-0.35f, 0, 0), reached, 0.06f);
        Assert.True(World.IsStraight(new Vector3(-4, 0, -4), new Vector3(4, 0, -4), out _));
    }

    [Fact]
    public void A_path_to_another_island_ends_where_one_comes_nearest()
    {
        // The island begins at x 14 and the floor ends at 12, so no way leads across.
        Block(new Vector3(17, -0.5f, 2), new Vector3(6, 1, 4));

        Assert.False(World.FindPath(new Vector3(0, 0, 0), new Vector3(16, 0, 2), path));
        // FindPath answers false but still fills the path, up to the point of the floor nearest to
        // the goal: its edge at 12 less the margin of 0.35.
        Near(new Vector3(11.65f, 0, 2), path.Corners[^1], 0.1f);
        Assert.False(World.FindPath(new Vector3(0, 8, 0), new Vector3(3, 0, 2), path), "from the air");
        // Without ground under the start there is no path at all. With only the goal off the
        // ground, as below, a path to the nearest place exists although the answer is false.
        Assert.False(path.Exists);
        Assert.False(World.FindPath(new Vector3(0, 0, 0), new Vector3(3, 3, 2), path), "to a place high on a wall");
        Assert.True(path.Exists);
    }

    [Fact]
    public void The_nearest_point_is_sought_within_a_radius_and_among_areas()
    {
        Scene.Create("Lawn").Add<NavArea>(area =>
        {
            area.areaName = "NonWarpable";
            area.center = new Vector3(-6, 0, 0);
            area.size = new Vector3(4, 1, 4);
        });
        Scene.Create("Pond").Add<NavArea>(area =>
        {
            area.isClosed = true;
            area.center = new Vector3(6, 0, 0);
            area.size = new Vector3(4, 1, 4);
        });
        // Every area but the lawn: a mask with just that one bit off.
        int elsewhere = ~World.AreaBit("NonWarpable");

        Assert.True(World.TryFindNearest(new Vector3(1, 0.8f, 1), 1, out Vector3 nearest));
        Near(new Vector3(1, 0, 1), nearest);
        Assert.False(World.TryFindNearest(new Vector3(1, 1.2f, 1), 1, out nearest));
        // After a failure the out value is the point that was asked for.
        Assert.Equal(new Vector3(1, 1.2f, 1), nearest);

        Assert.True(World.TryFindNearest(new Vector3(-5, 0, 0), 0.3f, out _));
        Assert.False(World.TryFindNearest(new Vector3(-5, 0, 0), 0.3f, out _, elsewhere));
        Assert.True(World.TryFindNearest(new Vector3(-5, 0, 0), 100, out nearest, elsewhere));
        // The lawn reaches from x -8 to -4, so with it left out the nearest ground from -5 is its
        // edge at -4.
        Near(new Vector3(-4, 0, 0), nearest, 0.1f);
        // A closed area is no ground for any mask, so the pond fails even without one.
        Assert.False(World.TryFindNearest(new Vector3(6, 0, 0), 1, out _));
        for (int i = 0; i < 20; i++)
        {
            Assert.True(World.TryFindRandom(new Vector3(-5, 0, 0), 3, out Vector3 random, elsewhere));
            // The tiny radius proves that the random point lies on allowed ground itself and not
            // merely near it.
            Assert.True(World.TryFindNearest(random, 0.01f, out _, elsewhere));
            Near(new Vector3(-5, 0, 0), random, 4);
        }

        Assert.False(World.TryFindRandom(new Vector3(0, 9, 0), 3, out _));
        Assert.Equal(0, World.AreaBit("NonWarpable") & World.AreaBit("Walkable"));
    }

    [Fact]
    public void The_ground_goes_along_with_what_carries_it()
    {
        Surface.Transform.Position = new Vector3(3, 1, 2);
        Surface.Transform.EulerAngles = new Vector3(0, 30, 0);
        // Where the surface stands and how it is turned before the first question does not shift
        // the ground, which lies where the blocks are.
        Assert.True(IsGround(new Vector3(8, 0, 4)));

        Surface.Transform.Position += new Vector3(0, 0, 100);

        // The blocks have stayed behind; the ground follows the surface and is gone from its old
        // place.
        Assert.False(IsGround(new Vector3(8, 0, 4)));
        Assert.True(IsGround(new Vector3(8, 0, 104)));
        Assert.True(World.FindPath(new Vector3(-8, 0, 96), new Vector3(8, 0, 104), path));
        Near(new Vector3(8, 0, 104), path.Corners[^1]);
    }

    /// <summary>
    /// The radius counts in height too, so a point on the table does not find the floor beneath it.
    /// </summary>
    private bool IsGround(Vector3 point) => World.TryFindNearest(point, 0.2f, out _);
}
