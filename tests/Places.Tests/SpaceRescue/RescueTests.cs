using Bravonauts.Places.SpaceRescue;
using quillory.prototyping;

namespace Bravonauts.Places.Tests;

/// <summary>Whoever is lost in space comes home: by taps on the hero alone, by hand, and after a first try that was given up.</summary>
public sealed class RescueTests : SpaceTest
{
    private static bool IsFree => Hero.CurrentActivity is FreeFlightActivityController;

    [Fact]
    public void A_shuttle_is_put_together_and_pushed_home()
    {
        AstronautRescueActivity mission = Begin<AstronautRescueActivity>();
        Assert.True(Happens(() => !mission.IsPlaying, within: 9));
        Assert.Equal(4, mission.pieces.Count(IsAdrift));
        TapHeroUntil(() => Hero.HeldItem != null, within: 15);
        GiveUp(mission);

        Begin<AstronautRescueActivity>();
        Assert.True(Happens(() => !mission.IsPlaying, within: 9));
        Assert.Equal(4, mission.pieces.Count(IsAdrift));
        TapHeroUntil(() => IsFree, within: 110);
    }

    [Fact]
    public void Its_pieces_go_back_by_hand()
    {
        AstronautRescueActivity mission = Begin<AstronautRescueActivity>();
        Assert.True(Happens(() => !mission.IsPlaying, within: 9));
        Stage.Run(2);
        Finger.Drag(mission.flames[0].SceneObject, mission.flamePegs[1].SceneObject, 1);
        Finger.Drag(mission.flames[1].SceneObject, mission.flamePegs[0].SceneObject, 1);
        Finger.Drag(mission.brokenDoor!.SceneObject, mission.doorSnapPeg!.SceneObject, 1);
        Assert.True(mission.pieces.Count(IsAdrift) == 1, string.Join(", ", mission.pieces.Where(IsAdrift)));
        Finger.Drag(mission.pieces.Single(IsAdrift).SceneObject, mission.astronautSnapPeg!.SceneObject, 1);
        Assert.True(mission.IsPlaying);
    }

    [Fact]
    public void A_pet_jumps_into_the_right_arms()
    {
        PetRescueActivityController mission = Begin<PetRescueActivityController>();
        SceneObject ship = mission.spaceShip!.SceneObject;
        Stage.Run(2);
        GiveUp(mission);

        Begin<PetRescueActivityController>();
        TapHeroUntil(() => ship.ActiveSelf, within: 40);

        // He carries it past its owner, who comes after them.
        Finger.Hold(Spot.Viewport(0.03f, 0.5f), 8);
        TapHeroUntil(() => ship.ActiveSelf, within: 10);
        Assert.True(Vector3.Distance(ship.Transform.Position, Hero.Transform.Position) < 24);
        TapHeroUntil(() => mission.IsPlaying, within: 40);
        Assert.True(Happens(() => IsFree, within: 15));
    }

    [Fact]
    public void A_ship_gets_through_the_asteroids()
    {
        SpaceShipInDangerActivityController mission = Begin<SpaceShipInDangerActivityController>();
        Assert.True(Happens(() => mission.Asteroids.Any(static rock => rock.SceneObject.ActiveInHierarchy), within: 10));
        GiveUp(mission);

        Begin<SpaceShipInDangerActivityController>();
        TapHeroUntil(() => !mission.SpaceShipIsInDanger, within: 90);
        Assert.True(Happens(() => IsFree, within: 20));
    }

    private static bool IsAdrift(DragAndConnectAgent piece) => piece.SceneObject.ActiveInHierarchy && !piece.AttachedPeg.Exists();

    private void GiveUp(ActivityController mission)
    {
        FlyUntil(() => !mission.SceneObject.ActiveSelf, new Vector2(0.03f, 0.5f));
        Assert.Null(Hero.HeldItem);
        Assert.NotSame(mission, Hero.CurrentActivity);
    }
}
