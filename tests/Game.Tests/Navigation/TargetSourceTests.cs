using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Navigation;
using Bravonauts.SceneServices;
using R3;
using FloorNavigationTargetSource = Bravonauts.Navigation.FloorNavigationTargetSource;

namespace Bravonauts.Tests.Navigation;

/// <summary>The child taps a floor, a wall, a ledge or a friend: where to go?</summary>
public sealed class TargetSourceTests : NavigationTest
{
    [Fact]
    public void Walls_and_ledges_answer_calm_taps_with_the_place_to_stand_and_floors_follow_the_finger()
    {
        SceneObject wall = AddTouchable("Wall", new Vector3(0, 2, 5), new Vector3(10, 4, 1));
        wall.Add<RegisterableNavSurfaceData>(it =>
            (it.surfaceType, it.colliders, it.touchInputComponent) =
                (SurfaceType.Wall, [wall.Get<Collider>()!], wall.Get<TouchInputComponent>()));
        SceneObject ledge = AddTouchable("Ledge", new Vector3(-6, 3, 0), new Vector3(2, 1, 1));
        SceneObject landing = PlaySet.Create("Landing", new Vector3(-6, 4, 0));
        ledge.Add<RegisterableLedgeAreaNavData>(it =>
            (it.landingAreas, it.touchInputComponent) =
                ([landing.Add<SphereCollider>(ball => ball.Radius = 0.1f)], ledge.Get<TouchInputComponent>()));
        AddFloor();
        List<NavTargetData> walls = Listen<WallNavigationTargetSource>();
        List<NavTargetData> ledges = Listen<LedgeNavigationTargetSource>(it => it.layerMask = Layers.DefaultMask);
        List<NavTargetData> floors = Listen<FloorNavigationTargetSource>();
        Stage.Step();

        Finger.Tap(wall).Tap(wall).Wait(0.6f).Tap(wall);
        Assert.Equal(2, walls.Count);
        Assert.Equal(walls[0].TouchPos - new Vector3(0, 0, 2), walls[0].NavTargetPos);
        Assert.Equal(4.5f, walls[0].TouchPos.Z, 0.01f);

        Finger.Tap(ledge);
        Assert.InRange(Vector3.Distance(landing.Transform.Position, Assert.Single(ledges).NavTargetPos), 0, 0.11f);

        Finger.Drag(Camera.WorldToScreen(new Vector3(-2, 0, -3)).XY(), Camera.WorldToScreen(new Vector3(2, 0, -3)).XY());
        Assert.True(floors.Count > 10);
        Assert.Equal(2, floors[^1].NavTargetPos.X, 0.05f);

        wall.Get<RegisterableNavSurfaceData>()!.Destroy();
        Finger.Wait(1).Tap(wall);
        Assert.Equal(2, walls.Count);
        wall.Destroy();
        Finger.Wait(1).Tap(Camera.WorldToScreen(new Vector3(0, 2, 5)).XY());
        Assert.Equal(2, walls.Count);
    }

    [Fact]
    public void Parts_of_a_house_that_are_only_listed_answer_like_those_that_announce_themselves()
    {
        SceneObject house = PlaySet.Create("House");
        SceneObject wall = AddPart("Wall", new Vector3(0, 2, 5), new Vector3(10, 4, 1));
        wall.Add<NavSurfaceData>(it =>
            (it.surfaceType, it.touchSensor, it.surfaceColliders) =
                (SurfaceType.Wall, wall.Get<TouchInputComponent>(), [wall.Get<Collider>()!]));
        SceneObject porch = AddPart("Porch", new Vector3(4, 0.1f, 0), new Vector3(3, 0.2f, 2));
        porch.Add<NavSurfaceData>(it => (it.touchSensor, it.surfaceColliders) = (porch.Get<TouchInputComponent>(), [porch.Get<Collider>()!]));
        SceneObject ledge = AddPart("Ledge", new Vector3(-6, 3, 0), new Vector3(2, 1, 1));
        ledge.Add<LedgeAreaNavData>(it => (it.touchSensor, it.landingAreas) = (ledge.Get<TouchInputComponent>(), [ledge.Get<Collider>()!]));
        List<Transform> places = [.. new float[] { -7, -5 }.Select(x => new SceneObject("Place", house.Transform, new Vector3(x, 4, 0)).Transform)];

        List<NavTargetData> walls = Listen<WallSurfaceNavigationTargetSource>(it => it.wallSurfaceDataProvider = Surfaces(SurfaceType.Wall));
        List<NavTargetData> front =
            Listen<BuildingWallNavigationTargetSource>(it =>
                (it.wallTouchSensors, it.wallColliders) = ([wall.Get<TouchInputComponent>()!], [wall.Get<Collider>()!]));
        List<NavTargetData> floors = Listen<FloorSurfaceNavigationTargetSource>(it => it.floorSurfaceDataProvider = Surfaces(SurfaceType.Floor));
        List<NavTargetData> ledges = Listen<LedgeAreaNavigationTargetSource>(it => (it.layerMask, it.ledgeAreaDataProvider) =
            (Layers.DefaultMask, PlaySet.Carrier<LedgeAreaNavDataProvider>(data =>
                (data.navigableEnvironmentRoot, data.ledgeAreaNavDatas) = (house.Transform, house.GetAllInChildren<LedgeAreaNavData>()))));
        List<NavTargetData> balconies = Listen<BalconyLedgeNavigationTargetSource>(it => (it.layerMask, it.ledges) =
            (Layers.DefaultMask, [new BalconyLedgeNavigationTargetSource.LedgeData { touchSensor =
                ledge.Get<TouchInputComponent>(), ledgePositions = places }]));
        Stage.Step();

        Finger.Tap(wall).Tap(wall).Tap(porch).Tap(ledge);
        Assert.All([walls, front], targets => Assert.Equal(2.5f, Assert.Single(targets).NavTargetPos.Z, 0.01f));
        Assert.Equal(0.2f, Assert.Single(floors).NavTargetPos.Y, 0.01f);
        Assert.Equal(Assert.Single(ledges).TouchPos, ledges[0].NavTargetPos);
        Assert.Contains(Assert.Single(balconies).NavTargetPos, places.Select(place => place.Position));

        SceneObject AddPart(string name, Vector3 center, Vector3 size)
        {
            SceneObject part = AddTouchable(name, center, size);
            part.Transform.SetParent(house.Transform);
            return part;
        }

        SceneObject Surfaces(SurfaceType type) => PlaySet.Carrier<NavSurfaceDataProvider>(data =>
        {
            (data.navigableEnvironmentRoot, data.surfaceType) = (house.Transform, type);
            data.GetDataFromRoot();
        });
    }

    [Fact]
    public void A_wall_is_there_only_while_somebody_sits_on_its_peg()
    {
        SceneObject wall = AddTouchable("Wall", new Vector3(0, 2, 5), new Vector3(10, 4, 1));
        MonoSnapPeg peg = New<MonoSnapPeg>();
        List<NavTargetData> targets = Listen<PeggedToggleWallNavigationTargetSource>(it =>
        {
            it.snapPeg = peg;
            it.toggleableParent = wall;
            it.touchSensor = wall.Get<TouchInputComponent>();
            it.colliders = [wall.Get<Collider>()!];
        });
        Stage.Step();
        Assert.False(wall.ActiveInHierarchy);

        MonoActor kippo = AddActor("Kippo", new Vector3(9, 0, 0));
        peg.PegActor(kippo, "base", false);
        Stage.Step();
        Finger.Tap(wall);
        Assert.Equal(2.5f, Assert.Single(targets).NavTargetPos.Z, 0.01f);

        kippo.SceneObject.Destroy();
        Stage.Step();
        Assert.False(wall.ActiveInHierarchy);
    }

    [Fact]
    public void A_tapped_friend_is_a_place_to_go_to_as_long_as_its_source_gives_it()
    {
        var wanted = new Trait { Name = "Wanted" };
        MonoActor kippo = AddActor("Kippo", new Vector3(3, 0, 0), wanted);
        SceneObject friends = PlaySet.SourceOf(wanted);
        List<NavTargetData> targets = Listen<ActorTappedNavigationTargetSource>(it => it.actorSourceObject = friends);
        Stage.Step();
        Finger.Tap(kippo.SceneObject);
        Assert.Equal(new Vector3(3, 0.5f, 0), Assert.Single(targets).NavTargetPos);

        kippo.RemoveTrait(wanted);
        Finger.Tap(kippo.SceneObject);
        Assert.Single(targets);
    }

    private List<NavTargetData> Listen<T>(Action<T>? author = null) where T : Component, INavigationTargetSource, new()
    {
        var targets = new List<NavTargetData>();
        New(author).NavTargetStream.Subscribe(targets.Add);
        return targets;
    }
}
