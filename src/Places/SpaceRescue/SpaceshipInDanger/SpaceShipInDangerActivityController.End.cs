/*
 * Plays the ending as one routine: the ship brakes to a stop, the crew stands up, thanks the hero
 * and sits down again, and the ship flies away. The yields set the pace, and steps started without
 * one run alongside.
 */
using System.Collections;

namespace Bravonauts.Places.SpaceRescue;

/// <content>Saved: the ship comes to a stop, its crew gets up to thank the hero, and off it goes.</content>
internal sealed partial class SpaceShipInDangerActivityController
{
    private IEnumerator EndMission()
    {
        Boots.SetMaxSpeed(defaultJetBootsMaxSpeed);
        Hero.FlyToDestination((Ship.Position with { Z = 0 }) + new Vector3(10, 1, 0), callback: null, forwardTiltMode: true);
        // At least 0.1, so the division below can't be by zero. MoveShip gets a share that falls
        // from 1 towards 0.
        float topSpeed = MathF.Max(0.1f, currentSpaceShipSpeed);
        while (currentSpaceShipSpeed > 0)
        {
            MoveShip(currentSpaceShipSpeed / topSpeed);
            // Brakes at half the acceleration: from speed 3 with an acceleration of 1 it takes 6
            // seconds. Stopping at exactly 0 ends the loop.
            currentSpaceShipSpeed = MathF.Max(0, currentSpaceShipSpeed - spaceShipAcceleration * 0.5f * Time.Delta);
            yield return null;
        }

        spaceShip!.TurnEngineOff();
        Hero.FlyToDestination(new Vector3(Ship.Position.X + 3, Ship.Position.Y + 2, 0),
            () => Hero.LookingController.SetTemporaryObjectOfInterest(passengerAstronaut.HeadTransform, 5));
        spaceShip.OpenDoor();
        pilotAstronaut!.SetHelmetActive(true);
        // Not waited for, so both rise together; the routine goes on when the passenger is up.
        StartRoutine(pilotAstronaut.Rise(new Vector3(0, 0.55f, 0.1f), 58, 0.4f, isSitting: false));
        yield return StartRoutine(passengerAstronaut.Rise(new Vector3(0, 0.6f, -0.1f), 76, 0.4f, isSitting: false));

        pilotAstronaut!.LookingController.SetTemporaryObjectOfInterest(Hero.HeadTransform, 10);
        passengerAstronaut.LookingController.SetTemporaryObjectOfInterest(Hero.HeadTransform, 10);
        pilotAstronaut!.WaveAt(Hero.HeadTransform);
        pilotAstronaut!.Say("character_cheer");
        passengerAstronaut.Celebrate();
        if (HasHero)
        {
            Hero.Say("voltan_laugh");
        }

        yield return Wait.Seconds(1);

        pilotAstronaut!.Celebrate();
        passengerAstronaut.Say("character_celebrate_short");
        Transform.Fire("play_bg_music");
        yield return Wait.Seconds(1.5f);

        pilotAstronaut!.WaveAt(Hero.HeadTransform);
        passengerAstronaut.WaveAt(Hero.HeadTransform);
        passengerAstronaut.Say("character_yoohoo");
        yield return Wait.Seconds(0.25f);

        // Asked again, since a finger may have taken him during the waits.
        if (HasHero && !Hero.IsDragged)
        {
            Hero.WaveAt(pilotAstronaut!.HeadTransform);
            Hero.LookingController.SetTemporaryObjectOfInterest(pilotAstronaut!.HeadTransform);
            Hero.Say("voltan_heyhey");
        }

        yield return Wait.Seconds(0.75f);
        spaceShip.CloseDoor();
        StartRoutine(pilotAstronaut.Rise(Vector3.Zero, 0, 0.3f, isSitting: true));
        yield return StartRoutine(passengerAstronaut.Rise(Vector3.Zero, 0, 0.3f, isSitting: true));

        // The hero is let go before the ship leaves, and the celebration begins a second later
        // without waiting for FlyAway to end.
        Hero.Leave(this);
        After(1, static () => SpaceExploreMasterController.Instance?.DoMissionEndCelebration());
        yield return StartRoutine(Departure.FlyAway(spaceShip, Transform));
    }
}
