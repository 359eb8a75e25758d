using System.Collections;

namespace Bravonauts.Places.SpaceRescue;

/// <content>The ship that comes, and what happens when two have found each other.</content>
internal sealed partial class PetRescueActivityController
{
    private const float BeyondEdge = 5;
    private const float Floating = 1;
    private const float SecondsHidden = 0.4f;

    /// <summary>From the usual distance the picture shows a hero and a ship that wait so high above each other. For more it steps back.</summary>
    private const float UsualHeight = 5.5f;
    private const float UsualDistance = 20;
    private const float MoreHeight = 4;

    /// <summary>How far the picture leans from the pet towards the ship: as far as the hero stays well in it.</summary>
    private static readonly Vector3 Leaning = new(6, 4.2f, 0);

    /// <summary>Wide enough that the picture doesn't float up and down with a hero near its edge.</summary>
    private static readonly Vector2 AreaWithShip = new(0.85f);

    private static readonly Vector3 Standing = new(0, 0.5f, 0.1f);
    private static readonly Quaternion ShipTurn = Rotations.FromEuler(0, -240, -13);

    private Routine? greeting;
    private Vector3 restingAt;

    /// <summary>It waits where the hero is heading, just outside the picture, which leans there.</summary>
    private void ShowSpaceShip()
    {
        Vector3 way = ((Transform.Position - foundAt) with { Z = 0 }).Normalized();
        Vector3 edge = EndlessSpaceGenerator.Instance!.GetScreenEdgePosition(Pet.Transform.Position with { Z = 0 }, way.XY());
        Ship.SetParent(null);
        Ship.SetPositionAndRotation(edge + way * BeyondEdge + new Vector3(0, 0, 3), ShipTurn);
        spaceShip!.SceneObject.SetActive(true);
        spaceShip.Reset();
        activeAstronaut.SceneObject.SetActive(true);
        activeAstronaut.AttachToPeg(ownerPeg!);
        activeAstronaut.SetSitting(true);
        activeAstronaut.SetHelmetActive(true);
        activeAstronaut.ResetIdleTimeOut();
        Pet.AddNewPotentionalSnapPeg(activeAstronaut.ItemHoldPeg);
        KeepInPicture(Hero.Transform, AreaWithShip, TowardsShip);
        Hero.Say("voltan_celebrate_haha");
        spaceShip.Interactable = true;
        SpaceShipDoorTapped();
    }

    /// <summary>Closed, it opens again by itself: who is in there can't wait. Cuckoo!</summary>
    public void SpaceShipDoorTapped()
    {
        if (IsPlaying || !spaceShip!.Interactable)
        {
            return;
        }

        greeting?.Stop();
        if (!spaceShip.IsDoorOpen)
        {
            spaceShip.OpenDoor(() => greeting = StartRoutine(SpaceShipDoorOpened()));
            return;
        }

        spaceShip.CloseDoor(() =>
            greeting = StartRoutine(activeAstronaut.Rise(Vector3.Zero, 0, 0.3f, isSitting: true, () => After(SecondsHidden, () =>
        {
            if (!spaceShip.IsDoorOpen)
            {
                SpaceShipDoorTapped();
            }
        }))));
    }

    private IEnumerator SpaceShipDoorOpened()
    {
        yield return StartRoutine(activeAstronaut.Rise(Standing, TurnToHero(), 0.3f, isSitting: false));
        yield return StartRoutine(CallBoth("character_hi"));
    }

    /// <summary>The hero first, then the pet.</summary>
    private IEnumerator CallBoth(string greetingToHero)
    {
        activeAstronaut.LookingController.SetTemporaryObjectOfInterest(Hero.HeadTransform);
        activeAstronaut.Animator.SetTrigger("AttractAttention_1");
        activeAstronaut.Say(greetingToHero);
        yield return Wait.Seconds(2);
        AstronautEncouragePet();
    }

    /// <summary>Half way. Steady as long as hero and pet only float up and down, or a finger has the pet: it would run along with it for ever.</summary>
    private Vector3? TowardsShip()
    {
        Vector3 pet = Pet.Transform.Position;
        if (Hero.IsDragged || (!Pet.IsDragged && Vector3.Distance(restingAt, pet) > Floating))
        {
            restingAt = pet;
        }

        Vector3 way = spaceShip!.CamFocusRef.Position - restingAt;
        dynamicCameraFocusPoint!.Distance = UsualDistance + 2 * Math.Clamp(MathF.Abs(way.Y) - UsualHeight, 0, MoreHeight);
        return restingAt + Vector3.Clamp(way / 2, -Leaning, Leaning);
    }

    private void ShowHearts() => Particles.Hearts.Spawn(activeAstronaut.HeadTransform.Position + new Vector3(0, 0.5f, -0.4f), Quaternion.Identity);

    /// <summary>As the ship sees it.</summary>
    private float TurnToHero() => Hero.Transform.Position.X < Ship.Position.X ? 100 : 0;

    private IEnumerator Reunion()
    {
        Pet.CanDrag = false;
        spaceShip!.OpenDoor();
        StartRoutine(activeAstronaut.Rise(Standing, TurnToHero(), 0.3f, isSitting: false));
        activeAstronaut.Animator.SetTrigger("LooseBallance");
        activeAstronaut.Say("character_oof");
        After(0.5f, () => activeAstronaut.Say("character_laugh"));
        activePetstronaut.AttractAttention();
        ShowHearts();
        Transform.Fire("heart_celebration");
        yield return Wait.Seconds(1);

        ShowHearts();
        if (!Hero.IsDragged)
        {
            Hero.Celebrate();
            Hero.Say("voltan_positive_reactions");
        }

        After(1.5f, TurnHeadOverHeels);
        yield return Wait.Seconds(1);

        activeAstronaut.Animator.SetTrigger("PutDownItem");
        yield return Wait.Seconds(0.3f);

        activeAstronaut.ReleseHeldItem();
        Pet.Transform.SetParent(Transform);
        yield return StartRoutine(activePetstronaut.JumpOnPeg(petPositionPeg!, 0.2f));

        activePetstronaut.BeHappy();
        activePetstronaut.LookingController.SetTemporaryObjectOfInterest(activeAstronaut.HeadTransform);
        activeAstronaut.Celebrate();
        activeAstronaut.Say("character_celebrate_short");
        yield return Wait.Seconds(2.5f);

        activeAstronaut.WaveAt(Hero.HeadTransform);
        activePetstronaut.LookingController.SetTemporaryObjectOfInterest(Hero.HeadTransform, 5);
        activeAstronaut.Say("character_yoohoo");
        yield return Wait.Seconds(0.5f);

        if (!Hero.IsDragged)
        {
            Hero.WaveAt(activeAstronaut.HeadTransform);
            Hero.Say("voltan_giggle");
        }

        yield return Wait.Seconds(1);

        StartRoutine(activeAstronaut.Rise(Vector3.Zero, 0, 0.3f, isSitting: true));
        spaceShip.CloseDoor(() => activePetstronaut.SetHelmetActive(false));
        Hero.Leave(this);
        After(1, static () => SpaceExploreMasterController.Instance?.DoMissionEndCelebration());
        yield return StartRoutine(Departure.FlyAway(spaceShip, Transform));
    }

    private void TurnHeadOverHeels()
    {
        if (!Hero.IsDragged)
        {
            Hero.Animator.SetTrigger("Backflip");
            Hero.SayAfter(0.3f, "voltan_enjoyment");
        }
    }
}
