/*
 * Turns orders about bags and bins into walks of the hero with a callback at the end. What he
 * holds is read from ItemHoldPeg each time, and the callbacks for throwing, emptying and returning
 * read it again, because it can change on the way. A bag goes through TryDisposeHeldGarbageBag and
 * ThrowInto to its bin. A full bin goes through TryEmptyHeldBinToGarbageTruck to the lorry, after
 * which HeroEmptiesBin calls ReturnHeldBinToPosition.
 */
namespace Bravonauts.Places.Street;

/// <content>What he does with bags and bins.</content>
internal sealed partial class GarbageSortingActivityController
{
    private static readonly AnimatorName IsThrowing = "isDrinking";

    /// <summary>
    /// Null also when he holds something that is no bag, so only HasEmptyHands tells whether the
    /// peg is free.
    /// </summary>
    private GarbageBag? HeldBag => Starbrave.ItemHoldPeg.AttachedObject.OrNull()?.Get<GarbageBag>();

    private GarbageBin? HeldBin => Starbrave.ItemHoldPeg.AttachedObject.OrNull()?.Get<GarbageBin>();

    private bool HasEmptyHands => !Starbrave.ItemHoldPeg.AttachedObject.Exists();

    public void GoAndGrabItem(SceneObject item) => Starbrave.GoAndGrabItem(item, () =>
    {
        NextRubbishManAction();
        FaceAtOnce(Starbrave, item.Transform.Position);
        Starbrave.DoAfter(0.5f, () =>
        {
            LookAtChild(LongLook);
            Starbrave.TurnTo(Starbrave.SideTurnPoint());
        });
    }, 0.5f);

    /// <summary>The hero throws the bag that he holds into a bin; without one into that of its colour.</summary>
    public void TryDisposeHeldGarbageBag(GarbageBin? bin)
    {
        // A bin that is being dragged is refused, as its place would not hold until he arrives. A
        // given bin of the wrong colour passes here on purpose of the later check: he walks there
        // and shakes his head.
        if (HeldBag is not { } bag || (bin == null && !GetBin(bag.ColorIndex, out bin)) || bin!.ConnectivityAgent.IsDragged)
        {
            return;
        }

        Starbrave.LookingController.SetTemporaryPointOfInterest(bin.Transform.Position + Vector3.UnitY, LongLook);
        Starbrave.GoToDestination(bin.Transform.Position, () =>
        {
            // Room, colour and hold are judged on arrival, since another bag may have filled the
            // bin during the walk.
            if (bin.BagsCount < bin.Capacity && bin.ColorIndex == bag.ColorIndex && HeldBag == bag)
            {
                ThrowInto(bin, bag);
            }
            else
            {
                ShakeHead();
            }
        }, LeastWayToRun);
    }

    public void TryEmptyHeldBinToGarbageTruck()
    {
        if (!IsFree(Starbrave))
        {
            return;
        }

        Starbrave.GoToDestination(GarbageTruck.FloorMarkPosBehindTruck, () =>
        {
            // The lorry is looked for only now, so he may walk to the mark before it has come. If
            // none is there he just stands, with the bin still in his hands.
            if (HeldBin is not { } bin || CurrentlyParkedGarbageTruck is not { } truck)
            {
                return;
            }

            if (truck.ColorIndex == bin.ColorIndex)
            {
                Starbrave.DumpContentOfHeldBinToTruck(bin, truck);
            }
            else
            {
                ShakeHead();
            }
        }, LeastWayToRun);
        // Runs at once and not on arrival, so both figures walk at the same time.
        WatchHeroFromBesideBins();
    }

    public void ReturnHeldBinToPosition()
    {
        // Takes the first empty peg, which need not be the one that the bin came from.
        if (!IsFree(Starbrave) || GetAvailableBinPeg() is not { } peg)
        {
            return;
        }

        Transform place = peg.AttachParent;
        Starbrave.GoToDestination(place.Position - place.Forward, () =>
        {
            if (HeldBin is { } bin)
            {
                if (peg.AttachedObject.Exists())
                {
                    // Another bin took the peg during the walk. The new call looks for the next
                    // empty one and gives up if there is none.
                    ReturnHeldBinToPosition();
                    return;
                }

                FaceAtOnce(Starbrave, place.Position);
                Starbrave.ReleseHeldItem();
                bin.PutOn(peg);
            }

            Log.Info($"looseGarbageBags.Count: {looseGarbageBags.Count}");
            // Only whether a free bag exists matters here, so the point to measure from is of no
            // account.
            if (GetClosestLooseGarbageBag(Vector3.Zero) == null)
            {
                StartRoutine(HiFiveCoroutine());
            }
            else
            {
                Starbrave.DoAfter(1, () => TurnToChild());
            }
        }, LeastWayToRun);
    }

    /// <summary>Then he has to put it down, or he would stand before a full bin for good.</summary>
    private bool HasNoRoomUntilLorryIsServed(GarbageBag bag) =>
        CurrentlyParkedGarbageTruck != null && GetBin(bag.ColorIndex, out GarbageBin? bin) && bin.BagsCount >= bin.Capacity;

    private void ThrowInto(GarbageBin bin, GarbageBag bag)
    {
        Starbrave.Animator.SetBool(IsThrowing, true);
        // The bag leaves the hand at 0.15 seconds, halfway through these 0.3, and he turns to the
        // child 0.9 seconds after that. The flag is cleared by the controller's timer, so it falls
        // even if the hero's own delayed action does not run.
        After(0.3f, () => Starbrave.Animator.SetBool(IsThrowing, false));
        Starbrave.DoAfter(0.15f, () =>
        {
            if (HeldBag == bag)
            {
                Starbrave.ReleseHeldItem();
                bag.JumpToBin(bin);
            }

            Starbrave.DoAfter(0.9f, () => TurnToChild());
        });
    }
}
