/*
 * Builds the ship, its two astronauts and the waiting mission that flies them, fills in the
 * references the mission requires, and returns the mission's scene object.
 */
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

internal static class SpaceShipInDangerKit
{
    private static readonly Model Look = SpaceShipKit.Look("Passenger ship", Bright.Tangerine, Bright.Cherry);

    public static SceneObject AddTo(SpacePlan plan)
    {
        SpaceShip ship = SpaceShipKit.Make(Look);
        Astronaut cosmo = AstronautKit.Make(AstronautKit.Cosmo);
        Astronaut nova = AstronautKit.Make(AstronautKit.Nova);
        SpaceShipInDangerActivityController mission =
            plan.AddWaiting<SpaceShipInDangerActivityController>("Ship in danger", distance: 24, author: it =>
        {
            (it.spaceShip, it.maleAstronaut, it.femaleAstronaut) = (ship, cosmo, nova);
            (it.snapPeg_FrontSeat, it.snapPeg_BackSeat) = (ship.AddSeat(SpaceShipKit.FrontSeat), ship.AddSeat(SpaceShipKit.BackSeat));
        });
        // Only the starting arrangement: the mission takes the ship out of this parent when the
        // crossing begins and puts it back when it is disabled.
        ship.Transform.SetParent(mission.Transform, keepWorldPose: false);
        foreach (Astronaut one in (Astronaut[])[cosmo, nova])
        {
            // Nobody gets out on the way. A tap means the ship.
            one.Transform.SetParent(ship.Transform, keepWorldPose: false);
            one.Get<DragAndConnectAgent>()!.Enabled = false;
        }

        // Ends in the same blast as a tap on the hero, because the mission's HandleHeroTap uses
        // the character only for its log line.
        ship.Get<InputHandler>()!.onPointerClick.Call(mission, static (it, _) => it.HandleHeroTap(Voltan.Instance!));
        return mission.SceneObject;
    }
}
