/*
 * Chooses a hero's next step from what he holds and from the shared tea and trip flags. With empty
 * hands he fetches the closest loose present. With a present he goes to the sleigh, or turns to
 * it, and throws. The throw puts the present on a peg of the loading area and raises the hero's
 * penalty, so that others are chosen next. After that he cheers and walks to a free standing mark.
 */
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <content>What the heroes do here: fetch presents, and bring each to the sleigh in his own way.</content>
internal sealed partial class SantasWorkshopActivityController
{
    /// <summary>
    /// Added to a present's distance once a hero sets out for it, so the next hero prefers another.
    /// One 2 away then counts as 102 and loses to an untouched one 8 away.
    /// </summary>
    private const float OnTheWay = 100;
    private const float LoadedOne = 100;
    private const float AboveSleigh = 3;

    [Required] public Transform? arriveFloorMark_Starbrave;
    [Required] public Transform? arriveFloorMark_Voltan;
    [Required] public Transform? arriveFloorMark_Thudd;

    private void NextHerosAction(WinterHero hero)
    {
        SceneObject? item = hero.ItemHoldPeg.AttachedObject.OrNull();
        // Tea comes first, so a hero holding a present goes to tea too. One holding something that
        // is not a present gets no order at all.
        if (teaIsServed)
        {
            HaveTea(hero);
        }
        else if (item?.Get<Present>() != null)
        {
            BringToSleigh(hero);
        }
        else if (item == null)
        {
            Fetch(hero);
        }
    }

    private void Fetch(WinterHero hero)
    {
        if (!isDoingSleighTrip && FindClosestLoosePresent(hero.Transform.Position) is { } present)
        {
            present.DistancePenalty = OnTheWay;
            GrabPresent(hero, present);
        }
        else
        {
            hero.WaveAtCamera();
        }
    }

    private void GrabPresent(Character hero, Present present)
    {
        hero.GoAndGrabItem(present.SceneObject, () => hero.ShowToChild(mainCam));
        IdleHeroesWatchCharacter(hero);
    }

    private void BringToSleigh(WinterHero hero)
    {
        if (isDoingSleighTrip)
        {
            hero.WaveAtCamera();
            return;
        }

        IdleHeroesWatchCharacter(hero);
        Transform area = sleighLoadingArea!.Transform;
        Vector3 beside = area.Position + area.Right;
        switch (hero)
        {
            case Thudd:
                hero.TurnTo(area.Position, () =>
                {
                    hero.Transform.PlaySound("vo_Zbv_thudd_effort_throw");
                    ThrowHeldPresentToLoadingArea(hero, () => CelebrateAndStepBack(hero, 20));
                });
                break;
            case Voltan voltan:
                // Voltan throws while hovering 3 above the spot beside the loading area, so the
                // destination must not be treated as ground.
                voltan.FlyToDestination(beside + AboveSleigh * Vector3.UnitY, () => voltan.DoAfter(0.3f, () =>
                    ThrowHeldPresentToLoadingArea(voltan, () => CelebrateAndStepBack(voltan, 5, pause: 0.5f))), isDestinationGrounded: false);
                break;
            default:
                hero.GoToDestination(beside with { Y = 0 }, () => ThrowHeldPresentToLoadingArea(hero, () => CelebrateAndStepBack(hero, 20)));
                break;
        }
    }

    private void CelebrateAndStepBack(Character hero, float minRunningDistance, float pause = 0.1f)
    {
        hero.Celebrate();
        hero.DoAfter(pause, () => hero.GoToDestination(NextHeroFloormark().Position, () => hero.TurnTo(Eye), minRunningDistance));
    }

    private void ThrowHeldPresentToLoadingArea(Character character, Action callback)
    {
        // With no present in hand it ends here and the callback never runs, so there is no cheer
        // and no walk back.
        if (character.ItemHoldPeg.AttachedObject.OrNull()?.Get<Present>() is not { } present)
        {
            return;
        }

        character.Animator.SetBool("isDrinking", true);
        // The flag lasts 0.3 seconds, which covers the release 0.1 seconds in.
        After(0.3f, () => character.Animator.SetBool("isDrinking", false));
        if (character is Starbrave)
        {
            character.Animator.SetTrigger("JumpInstantly");
            character.Transform.PlaySound("vo_Zbv_starbrave_hop_effort_1");
        }

        character.DoAfter(0.1f, () =>
        {
            // In the 0.1 seconds since the throw began the present may have left his hand, and
            // then nothing may be released or counted.
            if (character.ItemHoldPeg.AttachedObject != present.SceneObject)
            {
                return;
            }

            // On a full sleigh the present goes to the backup peg, where
            // HandlePresentAttachedToPeg discards it.
            SnapPeg target = sleighLoadingArea!.TryGetClosestAvailablePeg(Transform.Position, out SnapPeg? free) ? free : sleighLoadingArea.BackupPeg;
            character.LookingController.SetTemporaryObjectOfInterest(present.Transform, 2.5f);
            character.ReleseHeldItem();
            present.JumpOnPeg(target);
            if (characterAndDistancePenalties.ContainsKey(character))
            {
                // Each load adds 100, so a hero who has loaded two ranks 200 farther away when
                // TryGetClosestHero is asked to use penalties.
                characterAndDistancePenalties[character] += LoadedOne;
                Log.Info($"Penalty: {characterAndDistancePenalties[character]}");
            }

            character.DoAfter(0.67f, callback);
        });
    }

    /// <summary>Where he hides nothing.</summary>
    private void GoStand(Character hero) => hero.GoToDestination(NextHeroFloormark().Position, () =>
    {
        hero.LookingController.SetTemporaryObjectOfInterest(mainCam.Transform, 2.5f);
        hero.TurnTo(Eye);
    });
}
