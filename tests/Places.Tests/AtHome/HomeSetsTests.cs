/*
 * Adds a set and a ground with a NavSurface to the scene, and steps the stage once before anything
 * is asked. AssertWay then looks for a way from one start to each place that matters, using a
 * NavPath that the queries share and that is read right after each of them. Perches have no way
 * leading to them here; a ray cast downwards tests them instead.
 */
using Bravonauts.Places.AtHome;

namespace Bravonauts.Places.Tests;

/// <summary>A set must leave room to play: who walks gets everywhere, who falls lands on something.</summary>
public sealed class HomeSetsTests : StageTest
{
    private readonly NavPath path = new();

    [Fact]
    public void One_walks_through_the_whole_garden_to_all_that_matters()
    {
        GardenSet garden = GardenSet.AddTo(Scene);
        Scene.Create("Ground").Add<NavSurface>();
        Stage.Step();

        var start = new Vector3(-GardenSet.Width / 2, 0, 0);
        AssertWay(start, -start);
        AssertWay(start, garden.BandRoom.Find("Doorway")!.Transform.Position);
        AssertWay(start, garden.House.Find("Door")!.Transform.Position + new Vector3(0.5f, 0, -1.2f));
        AssertWay(start, garden.ToyBox.Transform.Position - new Vector3(0, 0, 1.2f));
        foreach ((SceneObject owner, string perch) in ((SceneObject, string)[])[(garden.Gateway, "Perch"), (garden.TreeHouse, "High perch"),
            (garden.House, "Roof perch")])
        {
            Vector3 place = owner.Find(perch)!.Transform.Position;
            // The ray starts 0.5 above the perch, so it also meets a floor that lies exactly at
            // the perch's height.
            Assert.True(Stage.Get<PhysicsWorld>().Raycast(new Ray(place + new Vector3(0, 0.5f, 0), -Vector3.UnitY), out _, 20), perch);
        }
    }

    [Fact]
    public void In_the_band_room_one_reaches_every_tile_and_every_instrument()
    {
        BandRoomSet room = BandRoomSet.AddTo(Scene);
        Scene.Create("Ground").Add<NavSurface>();
        Stage.Step();

        var start = new Vector3(0, 0, -2);
        AssertWay(start, room.WayOut.Transform.Position - new Vector3(0, 0, 0.8f));
        Assert.All(room.DanceFloor, tile => AssertWay(start, tile.Transform.Position));
        // AssertWay measures height too, so the goal is set to the height of the stage floor.
        Assert.All(room.Band, instrument => AssertWay(start, instrument.Find("Player")!.Transform.Position with { Y = BandRoomSet.StageHeight }));
    }

    private void AssertWay(Vector3 from, Vector3 to)
    {
        Assert.True(Stage.Get<NavigationWorld>().FindPath(from, to, path), $"no way to {to}");
        // A path that is found may still stop short, so its last corner has to lie within 0.6 of
        // the goal.
        Assert.True(Vector3.Distance(path.Corners[^1], to) < 0.6f, $"the way to {to} ends at {path.Corners[^1]}");
    }
}
