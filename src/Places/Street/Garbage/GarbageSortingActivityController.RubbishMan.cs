/*
 * Keeps the figure in RubbishMan busy by a chain of callbacks: most actions end by calling
 * NextRubbishManAction, which picks the next one from what the hero holds, which bags lie free and
 * how many tries were made. The chain rests when no free bag is found or when a bag is gone on his
 * arrival, and other code, such as GoAndGrabItem or HandleSuccess, sets it going again.
 * AddRubbishMan has to run first, because the other methods use RubbishMan without a null check.
 */
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <content>The rubbish man tries in vain to lift the bags, and admires whoever can.</content>
internal sealed partial class GarbageSortingActivityController
{
    /// <summary>
    /// With 2, the counts 0 and 1 lead to a try and the count 2 to a plea, which sets it back to 0.
    /// </summary>
    private const int AttemptsBeforeHeAsks = 2;

    /// <summary>He begins with the bags on the other side.</summary>
    private static readonly Vector3 FarSide = new(10, 0, 0);
    private static readonly Vector3 BesideBag = new(0.5f, 0, 0.5f);
    private static readonly Vector3 NearerToLorry = new(2, 0, -1);

    private int consecutiveRubbishManPickUpBagAttempt;

    public void NextRubbishManAction() => NextCivilianAction(RubbishMan!);

    public override void NextCivilianAction(Brickling character)
    {
        if (character != RubbishMan || !IsFree(character))
        {
            return;
        }

        if (IsHeroHere && (HeldBag != null || HeldBin != null))
        {
            // While the hero carries something the man only watches, and this branch calls itself
            // again every 2 seconds or so until the hands are empty. The count starts afresh, so
            // two more tries come before the next plea.
            consecutiveRubbishManPickUpBagAttempt = 0;
            LookAtHero();
            RubbishMan.TurnTo(Starbrave.Transform.Position, () => RubbishMan.DoAfter(2, NextRubbishManAction));
        }
        else if (GetClosestLooseGarbageBag(rubbishManSafeSpotRef!.Position + FarSide) is not { } bag)
        {
            // Nothing to do.
        }
        else if (consecutiveRubbishManPickUpBagAttempt < AttemptsBeforeHeAsks || !IsHeroHere)
        {
            // Without the hero there is nobody to ask, so the tries go on however high the count
            // is.
            RubbishManTryPickUpGarbageBag(bag);
        }
        else
        {
            AskForHelp(bag);
        }
    }

    public void RubbishManTryPickUpGarbageBag(GarbageBag bag)
    {
        Starbrave.SetNavAgentPriority(1);
        RubbishMan!.GoToDestination(bag.Transform.Position + BesideBag, () =>
        {
            // The bag may have been taken, sorted or destroyed during his walk. In that case no
            // next action is queued here.
            if (bag.Exists() && bag.LiesFree && looseGarbageBags.Contains(bag))
            {
                consecutiveRubbishManPickUpBagAttempt++;
                RubbishMan.StruggleWithGarbageBag(bag.ConnectivityAgent, () => looseGarbageBags.Contains(bag), NextRubbishManAction);
            }
        });
    }

    private void AddRubbishMan()
    {
        Transform place = rubbishManSafeSpotRef!;
        SceneObject made = rubbishManPrefab!.Spawn(place.Position, place.Rotation);
        made.Get<NavAgent>()!.Warp(place.Position);
        RubbishMan = made.Get<Civilian>()!;
        RubbishMan.HandleActivityChange(this);
    }

    private void AskForHelp(GarbageBag bag)
    {
        consecutiveRubbishManPickUpBagAttempt = 0;
        RubbishMan!.TurnTo(Starbrave.Transform.Position, () =>
        {
            RubbishMan.WaveAt(Starbrave.HeadTransform);
            RubbishMan.DoAfter(3, NextRubbishManAction);
        });
        // Timed by the controller and not by the man, so the wobble comes while he turns and
        // waves. The bag is checked again because a second has passed.
        After(1, () =>
        {
            if (bag.Exists() && bag.LiesFree)
            {
                PromptWobbleItem(bag.SceneObject);
            }
        });
    }

    private void ClearRubbishManOutOfWay()
    {
        Civilian man = RubbishMan!;
        if (IsFree(man))
        {
            man.GoToDestination(rubbishManSafeSpotRef!.Position, () =>
            {
                // Chosen on arrival, not when he sets off, since a vehicle may have started or
                // stopped meanwhile. The bulldozer goes before the lorry, and the camera is left
                // when neither is at work.
                Transform interest = bulldozer!.IsDriving ? bulldozer.Driver.HeadTransform
                    : GarbageTruck.IsCollectingGarbage ? GarbageTruck.Driver.HeadTransform
                    : mainCamera.Transform;
                man.LookingController.SetTemporaryObjectOfInterest(interest, SecondsOfLook);
                man.TurnTo(interest.Position);
            });
        }
    }

    private void WatchHeroFromBesideBins()
    {
        Civilian man = RubbishMan!;
        if (IsFree(man))
        {
            man.GoToDestination(rubbishManSafeSpotRef!.Position + NearerToLorry, () =>
            {
                LookAtHero();
                man.TurnTo(Starbrave.Transform.Position);
            });
        }
    }

    private void LookAtHero() => RubbishMan!.LookingController.SetTemporaryObjectOfInterest(Starbrave.HeadTransform, SecondsOfLook);
}
