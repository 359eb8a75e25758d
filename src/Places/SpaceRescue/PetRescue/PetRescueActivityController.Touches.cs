using System.Numerics;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <content>What it means when somebody is touched or carried.</content>
internal sealed partial class PetRescueActivityController
{
    public override void HandleHeroTap(Brickling character)
    {
        Log.Info($"{SceneObject.Name}: HandleHeroTap({character.SceneObject.Name})");
        if (IsPlaying)
        {
            return;
        }

        if (activePetstronaut.IsAdrift)
        {
            HandlPetstronautTap();
        }
        else if (IsInHerosArms && IsShipHere)
        {
            Hero.FlyToDestination(BesideOwner(), GivePetBack);
        }
        else if (IsInHerosArms)
        {
            Hero.FlyRandomDirection(9);
        }
    }

    public void HandlPetstronautTap()
    {
        Log.Info($"{SceneObject.Name}: PetstronautTap");
        if (IsPlaying)
        {
            // Before he has come for it, and on its way home, it can still answer.
            if (!HasHero)
            {
                activePetstronaut.Answer();
            }

            return;
        }

        activePetstronaut.Answer();
        if (!activePetstronaut.IsAdrift)
        {
            HandleHeroTap(Hero);
            return;
        }

        Hero.ReleseHeldItem();
        Vector3 pet = Pet.Transform.Position;
        Hero.FlyToDestination(pet + (Hero.Transform.Position - pet).Normalized(), () =>
        {
            if (activePetstronaut.IsAdrift)
            {
                Hero.HoldItem(Pet.SceneObject);
            }
        });
    }

    /// <summary>The child taps the ship, or who is in it.</summary>
    public void HandleAstronautTap()
    {
        if (IsPlaying)
        {
            return;
        }

        if (IsInHerosArms)
        {
            HandleHeroTap(Hero);
            return;
        }

        HandleCivilianTimeOut(activeAstronaut);
        Hero.FlyToDestination(BesideOwner(), () => Hero.WaveAt(activeAstronaut.HeadTransform));
    }

    public void HandlPetstronautDragBegin() => Hero.LookingController.SetObjectOfInterestIndefinitely(Pet.Transform);

    /// <summary>He comes along, to be there when it is let go, and beckons.</summary>
    public void HandlePetstronautDrag()
    {
        if (!IsPlaying && !Hero.IsDragged && Time.Now - timeOfLastStep > SecondsBetweenSteps)
        {
            timeOfLastStep = Time.Now;
            VoltanFlyCloserToPetAndEncourage();
        }
    }

    public void HandlePetstronautDragEnd()
    {
        Hero.LookingController.SetTemporaryObjectOfInterest(Pet.Transform);
        GoAlongWithPet();
        if (!IsPlaying && !Pet.AttachedPeg.Exists())
        {
            Pet.Transform.SetParent(Transform);
            activePetstronaut.BeSad();
            VoltanFlyCloserToPetAndEncourage();
        }
    }

    /// <summary>Somebody has it. As long as a finger does, too, the hero can only long for it.</summary>
    public void HandlePetAttachedToSnapPeg(SnapPeg peg)
    {
        if (IsPlaying)
        {
            return;
        }

        if (Pet.IsDragged)
        {
            if (peg == Hero.ItemHoldPeg)
            {
                Hero.Say("voltan_sigh");
            }

            return;
        }

        if (peg == Hero.ItemHoldPeg)
        {
            activePetstronaut.BeHappy();
            Hero.Say("voltan_positive_reactions");
        }
        else if (IsShipHere && peg == activeAstronaut.ItemHoldPeg)
        {
            Play(Reunion());
        }
    }
}
