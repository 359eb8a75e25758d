/*
 * Leads the mission from the lost pet to the reunion. There is no field for the stage: it is read
 * from where the pet is attached, whether a finger has it, and whether the ship is active.
 * OnEnable picks a pet and an owner and takes the hero; OnUpdate lets the mission follow the
 * carried pet and calls the ship once it is far enough from foundAt. When the pet then reaches the
 * owner's peg, Reunion plays. While IsPlaying is true, OnUpdate and the reactions to taps and
 * timeouts hold back.
 */
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>
/// A pet drifts alone in space. The hero takes it in his arms, and when he has carried it a little way, its owner comes in a ship,
/// beside himself with worry. Then it jumps into the right arms.
/// </summary>
internal sealed partial class PetRescueActivityController : RepairMission
{
    /// <summary>So far the pet is carried before its owner comes.</summary>
    private const float WayToOwner = 4.5f;

    /// <summary>
    /// Limits the hero's voice only; his beckoning may come more often.
    /// </summary>
    private const float SecondsBetweenCalls = 3;
    private const float TalkingDistance = 2.5f;

    /// <summary>
    /// Dragging reports continually, so without this pause each report would give the hero a new
    /// flight order.
    /// </summary>
    private const float SecondsBetweenSteps = 0.5f;

    public List<Petstronaut> petstronauts = [];
    public List<Astronaut> astronauts = [];
    [Required] public SpaceShip? spaceShip;

    /// <summary>The owner's place in the ship.</summary>
    [Required] public SnapPeg? ownerPeg;

    /// <summary>The pet's place in the ship.</summary>
    [Required] public SnapPeg? petPositionPeg;

    private Petstronaut activePetstronaut = null!;
    private Astronaut activeAstronaut = null!;
    /// <summary>
    /// OnWake sets both pointers at random, and OnEnable counts them up before use, so the pets and
    /// owners take turns. With two pets, pointer 1 becomes 2, and 2 % 2 picks pet 0. Neither list
    /// may be empty, or the modulo divides by zero.
    /// </summary>
    private int petstronautPointer = -1;
    private int astronautPointer = -1;
    private Vector3 foundAt;
    private float timeOfLastStep;
    /// <summary>
    /// Minus infinity lets the very first call through, whatever the time is.
    /// </summary>
    private float timeOfLastVTEncourageVO = float.NegativeInfinity;

    private Transform Ship => spaceShip!.Transform;

    private bool IsShipHere => spaceShip!.SceneObject.ActiveSelf;

    /// <summary>
    /// The pet can hang on the hero's peg while a finger still holds it; that doesn't count yet.
    /// </summary>
    private bool IsInHerosArms => Pet.AttachedPeg == Hero.ItemHoldPeg && !Pet.IsDragged;

    private DragAndConnectAgent Pet => activePetstronaut.ConnectivityAgent;

    private Vector3 WayToPet => (Pet.Transform.Position - Hero.Transform.Position) with { Z = 0 };

    public void HandleVoltanEnterPetTrigger()
    {
        if (!IsPlaying)
        {
            activePetstronaut.AttractAttention();
        }
    }

    public void HandleVoltanExitPetTrigger()
    {
        if (!IsPlaying)
        {
            activePetstronaut.BeSad();
        }
    }

    public override void HandleHeroTimeOut(Brickling character)
    {
        if (IsPlaying)
        {
            return;
        }

        activePetstronaut.AttractAttention();
        if (activePetstronaut.IsAdrift)
        {
            VoltanFlyCloserToPetAndEncourage();
        }
    }

    public override void HandleCivilianTimeOut(Brickling character)
    {
        if (IsPlaying || !IsShipHere || !spaceShip!.IsDoorOpen)
        {
            return;
        }

        if (Rng.Range(0, 2) == 0)
        {
            // An older greeting may still be in its two-second wait and would call the pet in the
            // middle of the new one.
            greeting?.Stop();
            greeting = StartRoutine(CallBoth("character_yoohoo"));
        }
        else
        {
            AstronautEncouragePet();
        }
    }

    /// <summary>
    /// Remembered places are in world coordinates and must move along. Were foundAt left behind by
    /// a shift of 100, the way carried would seem far longer than 4.5 and the ship would come at
    /// once. The ship needs its own shift only while ShowSpaceShip has it without a parent.
    /// </summary>
    public override void Warp(Vector3 shift)
    {
        base.Warp(shift);
        foundAt += shift;
        restingAt += shift;
        if (Ship.Parent == null)
        {
            Ship.ShiftBy(shift);
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        petstronautPointer = Rng.Range(0, petstronauts.Count);
        astronautPointer = Rng.Range(0, astronauts.Count);
        foreach (Petstronaut pet in petstronauts)
        {
            pet.ConnectivityAgent.AddNewPotentionalSnapPeg(Hero.ItemHoldPeg);
            pet.areaTrigger!.SetOtherTransform(Boots.Transform);
        }
    }

    protected override void OnEnable()
    {
        // The choice comes first, because Pet and everything below it read activePetstronaut.
        activePetstronaut = petstronauts[++petstronautPointer % petstronauts.Count];
        activeAstronaut = astronauts[++astronautPointer % astronauts.Count];
        petstronauts.ForEach(pet => pet.SceneObject.SetActive(pet == activePetstronaut));
        astronauts.ForEach(static one => one.SceneObject.SetActive(false));
        activeAstronaut.CurrentActivity = this;
        Pet.Transform.LocalPosition = Vector3.Zero;
        Pet.Transform.LocalEulerAngles = new Vector3(16, 136, -12);
        activePetstronaut.areaTrigger!.OverrideTriggerEnteredState(false);
        activePetstronaut.SetHelmetActive(true);
        activePetstronaut.BeSad();
        spaceShip!.Reset();
        spaceShip.SceneObject.SetActive(false);
        TakeHero();
    }

    protected override void OnDisable()
    {
        if (!IsDestroyed)
        {
            // ShowSpaceShip took the ship out of the mission; it goes back under it here for the
            // next round, with no flight still pulling at it.
            Ship.KillTweens();
            Ship.SetParent(Transform);
        }

        base.OnDisable();
    }

    protected override void OnUpdate()
    {
        if (IsPlaying)
        {
            return;
        }

        if (IsInHerosArms)
        {
            GoAlongWithPet();
        }

        // This is asked even when the hero's arms are empty: a finger that drops the pet 6 away
        // moves the mission there too, and so brings the ship.
        if (!IsShipHere && IsFartherThan(WayToOwner, foundAt))
        {
            ShowSpaceShip();
        }
    }

    private void TakeHero()
    {
        // DriftAheadOf moves the mission before it calls this, so the starting place is taken anew
        // here, and the dragging it forbade is allowed again.
        foundAt = Transform.Position;
        Pet.CanDrag = true;
        Hero.StopAICorouines();
        Hero.ChangeCurrentActivity(this);
        dynamicCameraFocusPoint!.Distance = UsualDistance;
        CameraFocus(Hero.Transform, Pet.Transform);
        Hero.SayAfter(0.5f, "voltan_sigh");
    }

    /// <summary>Whoever measures how far the hero is from his mission, or the pet from where it was found, measures from here.</summary>
    private void GoAlongWithPet() => Transform.Position = Pet.Transform.Position with { Z = Transform.Position.Z };

    private bool IsFartherThan(float distance, Vector3 place) => Vector2.Distance(Transform.Position.XY(), place.XY()) > distance;

    /// <summary>He doesn't hide them there.</summary>
    private Vector3 BesideOwner()
    {
        // He stays on the side he comes from: with the owner at x = 10 and the hero at 7, he stops
        // at 8.
        Vector3 owner = activeAstronaut.ItemHoldPeg.Transform.Position with { Z = 0 };
        return owner + new Vector3(Hero.Transform.Position.X >= owner.X ? 2 : -2, 0, -0.4f);
    }

    private void GivePetBack()
    {
        // Asked again on arrival, since a finger may have taken the pet during the flight.
        if (IsInHerosArms && !IsPlaying)
        {
            AstronautEncouragePet();
            Hero.LookingController.SetTemporaryObjectOfInterest(activeAstronaut.HeadTransform, 8);
            Hero.ReleseHeldItem();
            Pet.Transform.SetParent(Transform);
            StartRoutine(activePetstronaut.JumpOnPeg(activeAstronaut.ItemHoldPeg, 1));
        }
    }

    private void AstronautEncouragePet()
    {
        activeAstronaut.LookingController.SetObjectOfInterestIndefinitely(Pet.Transform);
        activeAstronaut.Animator.SetTrigger("Encourage");
        activeAstronaut.Say("character_pet_call");
        activePetstronaut.LookingController.SetTemporaryObjectOfInterest(activeAstronaut.HeadTransform);
        After(0.3f, activePetstronaut.Answer);
    }

    /// <summary>Near enough to talk to it he stays where he is.</summary>
    private void VoltanFlyCloserToPetAndEncourage()
    {
        Vector3 way = WayToPet;
        // The extra 0.75 keeps him from setting off for every small drift: at 3 away he stays and
        // beckons, at 6 he flies up to 2.5 and beckons there.
        if (way.Length() > TalkingDistance + 0.75f)
        {
            Hero.FlyToDestination((Pet.Transform.Position with { Z = 0 }) - way.Normalized() * TalkingDistance, Encourage);
        }
        else
        {
            Encourage();
        }
    }

    private void Encourage()
    {
        Hero.LookingController.SetTemporaryObjectOfInterest(Pet.Transform, 5);
        Hero.Animator.SetTrigger("Encourage");
        Hero.ResetTrigger("Encourage", 0.3f);
        if (Time.Now - timeOfLastVTEncourageVO > SecondsBetweenCalls)
        {
            timeOfLastVTEncourageVO = Time.Now;
            Hero.Say("voltan_calls_pet");
        }
    }
}
