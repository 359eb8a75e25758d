/*
 * Decides what the hero does in the rubbish corner, from taps, from idle time and from arriving
 * vehicles. NextHeroAction picks the next useful step by itself, while the tapped methods serve
 * one bag, bin or lorry. All of them read the same state: what he holds, which lorry is parked and
 * whether he is free to act. Hints run through PromptWobbleItem and end with a look at the child,
 * for whom the main camera stands. HiFiveCoroutine runs over many frames and gives up as soon as
 * other orders come in.
 */
using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <content>What the hero does here.</content>
internal sealed partial class GarbageSortingActivityController
{
    private const float SecondsOfLook = 2.5f;
    private const float LongLook = 5;

    /// <summary>He strolls on ways that are shorter.</summary>
    private const float LeastWayToRun = 10;
    private const float HighFiveDistance = 1.5f;

    /// <summary>Something may stand between the two for good.</summary>
    private const float LongestWayToHighFive = 8;
    private const float SecondsBetweenGlances = 0.25f;

    /// <summary>
    /// Flips between 1 and -1, so the two idle gestures take turns, beginning with
    /// "AttractAttention_1".
    /// </summary>
    private int idlePromptAlternator = 1;

    public bool IsHeroHere => Starbrave.CurrentActivity == this;

    public override void HandleHeroTap(Brickling character) => NextHeroAction(character);

    /// <summary>
    /// The order of the cases matters: first a held bin, then a held bag that has room, then a
    /// parked lorry, and only then a loose bag. So he empties his hands before he fetches anything,
    /// and a waiting lorry comes before new rubbish.
    /// </summary>
    public override void NextHeroAction(Brickling character)
    {
        Log.Info("GarbageSortingActivityController: NextHeroAction");
        if (character.IsInAir || character != Starbrave)
        {
            return;
        }

        if (HeldBin is { } heldBin)
        {
            // Only a bin with bags in it and in the lorry's colour is emptied. An empty one, or
            // one of colour 1 before a lorry of colour 0, goes back to its place.
            if (heldBin.BagsCount > 0 && CurrentlyParkedGarbageTruck is { } waiting && waiting.ColorIndex == heldBin.ColorIndex)
            {
                TryEmptyHeldBinToGarbageTruck();
            }
            else
            {
                ReturnHeldBinToPosition();
            }
        }
        else if (HeldBag is { } heldBag && !HasNoRoomUntilLorryIsServed(heldBag))
        {
            // Null because no bin was tapped; GarbageBinTapped passes the one that was.
            TryDisposeHeldGarbageBag(null);
        }
        else if (CurrentlyParkedGarbageTruck is { } truck)
        {
            // Without a bin in the lorry's colour the step ends here and does not go on to loose
            // bags.
            if (!GetBin(truck.ColorIndex, out GarbageBin? bin))
            {
                return;
            }

            // With a bag still in hand, this point is reached only if HasNoRoomUntilLorryIsServed
            // holds for it.
            if (HeldBag == null)
            {
                GoAndGrabItem(bin.SceneObject);
            }
            else
            {
                // For his bag there is no room until the bin is emptied.
                Starbrave.GoAndGrabItem(bin.SceneObject, TryEmptyHeldBinToGarbageTruck);
            }
        }
        else if (GetClosestLooseGarbageBag(Starbrave.Transform.Position) is { } bag)
        {
            GoAndGrabItem(bag.SceneObject);
        }
    }

    /// <summary>
    /// Tries three things in turn: to take out a shield he has put away, to point at the bin the
    /// parked lorry wants, or to make an idle gesture. The bin is passed over while it is dragged
    /// or hangs on a peg for holding, since it is then already on its way.
    /// </summary>
    public override void HandleHeroTimeOut(Brickling character)
    {
        if (character != Starbrave)
        {
            return;
        }

        if (Starbrave is { HasShield: true, IsHoldingShield: false } && HasEmptyHands)
        {
            Starbrave.ProduceShield();
            Starbrave.ResetIdleTimeOut(-4);
        }
        else if (CurrentlyParkedGarbageTruck is { } truck && GetBin(truck.ColorIndex, out GarbageBin? bin)
            && !bin.ConnectivityAgent.IsDragged && bin.ConnectivityAgent.AttachedPeg.OrNull() is not { IsHoldPeg: true })
        {
            PromptWobbleItem(bin.SceneObject);
        }
        else
        {
            TurnToChild(() =>
            {
                Starbrave.Animator.SetTrigger(idlePromptAlternator > 0 ? "AttractAttention_1" : "Impatient_3");
                idlePromptAlternator = -idlePromptAlternator;
            });
        }
    }

    public void GarbageBagTapped(GarbageBag bag)
    {
        // A bag on any peg, such as one being carried, is left alone.
        if (!bag.ConnectivityAgent.AttachedPeg.Exists() && IsFree(Starbrave))
        {
            GoAndGrabItem(bag.SceneObject);
        }
    }

    public void GarbageBinTapped(GarbageBin bin)
    {
        // Only a bin standing on one of the mats answers, so taps on a carried one do nothing.
        if (!binDefaultPegs.Contains(bin.ConnectivityAgent.AttachedPeg) || !IsFree(Starbrave))
        {
            return;
        }

        if (HeldBag != null)
        {
            TryDisposeHeldGarbageBag(bin);
        }
        else if (HeldBin != null || (HasEmptyHands && CurrentlyParkedGarbageTruck != null))
        {
            // Reached with another bin in hand, or with empty hands while a lorry waits.
            GoAndGrabItem(bin.SceneObject);
        }
        else if (HasEmptyHands)
        {
            // No lorry waits, so the bin can only hint at what it wants: the loose bag of its
            // colour nearest to the child, or else the nearest of any colour. If none lies about,
            // nothing happens.
            Vector3 child = mainCamera.Transform.Position;
            GarbageBag? wanted = GetClosestLooseGarbageBag(child, bin.ColorIndex) ?? GetClosestLooseGarbageBag(child);
            wanted?.Get<PromptWobble>()!.Wobble(wanted.DefaultDropRotation);
        }
    }

    public void GarbageTruckTapped(GarbageTruck truck)
    {
        if (truck != CurrentlyParkedGarbageTruck || !IsFree(Starbrave))
        {
            return;
        }

        if (HeldBin != null)
        {
            TryEmptyHeldBinToGarbageTruck();
        }
        else if (HasEmptyHands && GetBin(truck.ColorIndex, out GarbageBin? bin))
        {
            PromptWobbleItem(bin.SceneObject);
        }
    }

    /// <summary>The hero points out what wants to be touched.</summary>
    public void PromptWobbleItem(SceneObject item, Action? callback = null)
    {
        // May be null; the hero then still turns and looks, but nothing wobbles.
        PromptWobble? wobble = item.GetInParents<PromptWobble>();
        // If he is in the air or dragged, the item wobbles at once and the callback is dropped.
        // Callers must not count on it being called.
        if (!IsFree(Starbrave))
        {
            wobble?.Wobble();
            return;
        }

        Starbrave.LookingController.SetTemporaryObjectOfInterest(item.Transform, SecondsOfLook);
        Starbrave.TurnTo(item.Transform.Position, () =>
        {
            wobble?.Wobble();
            Starbrave.DoAfter(1, () => TurnToChild(callback));
        });
    }

    /// <summary>Vehicles come.</summary>
    public void MoveActorsToSafeSpot()
    {
        if (IsHeroHere && IsFree(Starbrave))
        {
            // Bringing the bin back takes the place of the walk to the safe spot. With a bag, he
            // walks there and keeps it.
            if (HeldBin != null)
            {
                ReturnHeldBinToPosition();
            }
            else
            {
                Starbrave.GoToDestination(safeSpotRef!.Position, () => TurnToChild(), 1);
            }
        }

        ClearRubbishManOutOfWay();
    }

    /// <summary>He and the rubbish man meet, if they can, and nobody wants anything else of them.</summary>
    public IEnumerator HiFiveCoroutine()
    {
        // The rubbish man must exist before this is started.
        Civilian man = RubbishMan!;
        (Order heros, Order mans) = (Starbrave.CurrentOrder, man.CurrentOrder);
        float nextGlance = 0;
        for (float time = 0; IsApart(); time += Time.Delta)
        {
            // Gives up after 8 seconds, or when either has got an order other than the last one
            // given here.
            if (time > LongestWayToHighFive || !IsHeroHere || !IsFree(Starbrave) || !IsFree(man) || !heros.IsCurrent || !mans.IsCurrent)
            {
                yield break;
            }

            // Both move, so each is sent anew to the other's place four times a second. The orders
            // are read again afterwards, or the check above would take these new ones for somebody
            // else's.
            if (time >= nextGlance)
            {
                nextGlance += SecondsBetweenGlances;
                Starbrave.GoToDestination(man.Transform.Position, minRunningDistance: 0.1f);
                man.GoToDestination(Starbrave.Transform.Position, minRunningDistance: 0.1f);
                (heros, mans) = (Starbrave.CurrentOrder, man.CurrentOrder);
            }

            yield return null;
        }

        // Needed again because the loop ends without its own check once the two are close, even
        // before its first round.
        if (!IsHeroHere || !IsFree(Starbrave) || !IsFree(man))
        {
            yield break;
        }

        // The different delays keep the two from cheering in the same moment.
        GiveHighFive(Starbrave, man, 0.65f);
        GiveHighFive(man, Starbrave, 0.8f);

        bool IsApart() => Vector3.Distance(Starbrave.Transform.Position, man.Transform.Position) > HighFiveDistance;
    }

    /// <summary>Who leaves for another corner needs his hands there, and the rubbish is needed here.</summary>
    protected override void OnUpdate()
    {
        if (!IsHeroHere && (HeldBag != null || HeldBin != null))
        {
            Starbrave.ReleseHeldItem();
        }
    }

    /// <summary>
    /// The pattern also fails for null, so a missing figure counts as not free.
    /// </summary>
    private static bool IsFree(Brickling figure) => figure is { IsDragged: false, IsInAir: false };

    private static void FaceAtOnce(Brickling figure, Vector3 target)
    {
        // Height is dropped so that the figure does not tilt. If the two stand on the same spot
        // there is no direction, and the figure keeps its rotation.
        Vector3 way = (target - figure.Transform.Position) with { Y = 0 };
        if (way.LengthSquared() > Vectors.EqualSquared)
        {
            figure.Transform.Rotation = Rotations.Look(way);
        }
    }

    private void GiveHighFive(Brickling figure, Brickling other, float secondsToJoy)
    {
        FaceAtOnce(figure, other.Transform.Position);
        figure.Animator.SetTrigger("HiFive_Adult");
        // Comes before DoAfter, so that it cannot stop the cheering planned next.
        figure.StopAICorouines();
        figure.DoAfter(secondsToJoy, () =>
        {
            figure.Animator.SetTrigger(Rng.Range(0, 2) == 0 ? "Happy" : "Laugh");
            figure.DoAfter(0.5f, () => figure.TurnTo(mainCamera.Transform.Position));
        });
    }

    private void ShakeHead()
    {
        // His gaze goes to the child while his body turns aside; the reaction follows when the
        // turn is done.
        LookAtChild(LongLook);
        Starbrave.TurnTo(Starbrave.SideTurnPoint(), Starbrave.NegativeReaction);
    }

    /// <summary>
    /// The callback runs after the turn and before the look, so a gesture given here is made facing
    /// the child.
    /// </summary>
    private void TurnToChild(Action? callback = null) => Starbrave.TurnTo(mainCamera.Transform.Position, () =>
    {
        callback?.Invoke();
        LookAtChild(SecondsOfLook);
    });

    private void LookAtChild(float seconds) => Starbrave.LookingController.SetTemporaryObjectOfInterest(mainCamera.Transform, seconds);
}
