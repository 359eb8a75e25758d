/*
 * Pours the bags of a held bin into the lorry one by one, in a coroutine that runs on the hero.
 * TryEmptyHeldBinToGarbageTruck starts it once he stands at the mark with a bin of the right
 * colour. It goes on while its order is current, the bin is in his hands and bags are left; then
 * it closes the bin and, if not interrupted, has him carry it back.
 */
using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>What the hero does with a full bin.</summary>
internal static class HeroEmptiesBin
{
    private const float SecondsBetweenBags = 0.5f;
    private static readonly AnimatorName IsEmptyingBin = "isEmptyingBin";

    public static void DumpContentOfHeldBinToTruck(this Starbrave hero, GarbageBin heldBin, GarbageTruck garbageTruck) =>
        hero.StartRoutine(DumpContentOfHeldBinToTruckCoroutine(hero, heldBin, garbageTruck));

    /// <summary>Half turned to the child, for who looks to a side.</summary>
    public static Vector3 SideTurnPoint(this Starbrave hero) =>
        hero.Transform.Position + (hero.Transform.Forward with { Z = 0 }).Normalized() - Vector3.UnitZ;

    private static IEnumerator DumpContentOfHeldBinToTruckCoroutine(Starbrave hero, GarbageBin bin, GarbageTruck truck)
    {
        Order order = hero.BeginOrder();
        hero.Transform.Rotation = Rotations.Look((truck.Transform.Position - hero.Transform.Position) with { Y = 0 });
        bin.Open();
        bin.IsTippedOver = true;
        // All is asked anew each frame, so a new order or a bin pulled from his hands ends the
        // pouring at once, with the remaining bags still inside.
        for (float elapsed = 0; order.IsCurrent && HoldsBin() && bin.BagsCount > 0 && bin.ColorIndex == truck.ColorIndex; elapsed += Time.Delta)
        {
            hero.Animator.SetBool(IsEmptyingBin, true);
            if (elapsed > SecondsBetweenBags)
            {
                bin.DumpNextBagToTruck();
                // Subtracts instead of setting to zero, so the rest is carried over and the rhythm
                // does not drift: a bag dropped at 0.52 leaves 0.02 for the next.
                elapsed -= SecondsBetweenBags;
            }

            hero.ResetIdleTimeOut();
            yield return null;
        }

        // Stands after the loop so that the bin is shut and upright again however the pouring
        // ended.
        bin.Close();
        bin.IsTippedOver = false;
        hero.Animator.SetBool(IsEmptyingBin, false);
        // After an interruption he belongs to the newer order, so he neither turns nor carries the
        // bin back.
        if (order.IsCurrent)
        {
            hero.TurnTo(hero.SideTurnPoint(), () =>
            {
                if (HoldsBin())
                {
                    GarbageSortingActivityController.Instance?.ReturnHeldBinToPosition();
                }
            });
        }

        bool HoldsBin() => hero.ItemHoldPeg.AttachedObject == bin.SceneObject;
    }
}
