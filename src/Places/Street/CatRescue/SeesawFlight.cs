using System.Collections;
using quillory.prototyping;
using Easing = quillory.Easing;

namespace Bravonauts.Places.Street;

/// <summary>What the hero does only here: he is flung up by the seesaw, lands on it when he is dropped above it, and puts down the cat.</summary>
internal static class SeesawFlight
{
    private const float LeastRise = 0.5f;

    /// <summary>From his seat to where he comes down, if there is no cat to aim at.</summary>
    private const float Crossing = 2;

    /// <summary>The cat is within reach in the last part of the way up and the first part of the way down.</summary>
    private const float GraspsFrom = 0.7f;
    private const float GraspsUntil = 0.33f;

    /// <summary>He comes down slower than a stone, so that one sees what he has in his arms.</summary>
    private const float Slowness = 1.25f;
    private const float GroundReach = 5;
    private const float RoomBesidePlank = 0.3f;
    private const float LeastWayToRun = 5;
    private const float SecondsOfLook = 2.5f;
    private const float SecondsToGetUp = 0.7f;

    /// <summary>After a miss he makes room for the boulder, which comes rolling to where he has landed.</summary>
    private const float StepOn = 1.7f;

    private static readonly AnimatorName IsBentForward = "isBentFwd";
    private static readonly AnimatorName IsFalling = "isFalling";

    /// <summary>As falling, but glad of it.</summary>
    private static readonly AnimatorName IsInStunt = "isInStunt";

    private static CatRescueActivityController Corner => CatRescueActivityController.Instance!;

    /// <param name="force">How fast he leaves the seat, and to which side.</param>
    public static void Propel(this Starbrave hero, Vector3 force, float boulderDropHeight)
    {
        if (hero.IsDragged)
        {
            return;
        }

        hero.ResetIdleTimeOut();
        hero.HideShield();
        float gravity = Corner.Gravity;
        float rise = MathF.Max(Utils.CalculateUpwardDistanceTravelled(force.Y, gravity) - Corner.HeadHeight, LeastRise);
        Vector3 landing = FindLanding(hero, force.X < 0 ? -1 : 1);
        Corner.StarbravePropelled(rise);
        hero.StartRoutine(Fly(hero, landing, rise, boulderDropHeight));
    }

    /// <summary>The free seat below him on which he lands when a finger drops him.</summary>
    public static SnapPeg? FindSeatBelow(Starbrave hero) =>
        Corner.Seesaw.IsAboveSeesaw(hero.Transform.Position, out SnapPeg? seat) && seat!.IsFreeFor(hero.SceneObject) ? seat : null;

    /// <summary>He turns aside, so that one sees the cat hop out of his arms.</summary>
    public static void ReleaseCat(this Starbrave hero)
    {
        hero.SetNavAgentPriority(1);
        hero.LookingController.SetTemporaryObjectOfInterest(Corner.Cat.Transform, SecondsOfLook);
        float side = hero.Transform.Forward.X < 0 ? -1 : 1;
        hero.TurnTo(hero.Transform.Position + Vector3.UnitX * side, hero.PutDownHeldItem);
    }

    /// <summary>The top of his flight lies halfway, so he comes down as far behind the cat as he started before it.</summary>
    private static Vector3 FindLanding(Starbrave hero, float side)
    {
        Vector3 start = hero.Transform.Position;
        float x = start.X + side * Crossing;
        if (Corner.Cat.IsOnPerch)
        {
            float mirrored = start.X + 2 * (Corner.Cat.Transform.Position.X - start.X);
            x = side < 0 ? Math.Clamp(mirrored, x - 2, start.X + 2) : Math.Clamp(mirrored, start.X - 2, x + 2);
        }

        // Behind the plank one would not see him.
        bool isHidden = MathF.Abs(x - Corner.Seesaw.Transform.Position.X) < CatapultLook.HalfLength + RoomBesidePlank;
        var landing = new Vector3(x, 0, start.Z + (isHidden ? -1 : 0.5f));
        return hero.Stage.Get<NavigationWorld>().TryFindNearest(landing, GroundReach, out Vector3 ground) ? ground : landing;
    }

    private static IEnumerator Fly(Starbrave hero, Vector3 landing, float rise, float boulderDropHeight)
    {
        Order order = hero.BeginFlight();
        hero.DragAndConnectAgent.RemoveFromPeg(invokeHandlers: false);
        Vector3 start = hero.Transform.Position;
        float gravity = Corner.Gravity;
        float up = Utils.CalculateFallDuration(rise, gravity);
        float down = Utils.CalculateFallDuration(rise + start.Y - landing.Y, gravity);
        Vector3 top = Vector3.Lerp(start, landing, up / (up + down)) with { Y = start.Y + rise };
        hero.Animator.SetBool(IsBentForward, false);
        hero.Animator.SetBool(IsInStunt, true);

        // Aslant, so that the child sees his face, and the cat in his arms.
        hero.Transform.Rotation = Rotations.Look(new Vector3(landing.X - start.X, 0, -2 * Crossing));
        Corner.Cat.LookingController.SetTemporaryObjectOfInterest(hero.HeadTransform, SecondsOfLook);
        hero.LookingController.SetTemporaryObjectOfInterest(Corner.Cat.Transform, SecondsOfLook);
        Corner.CatCatchTest(out Vector2 closest);

        float elapsed = Time.Delta;
        for (; elapsed < up && order.IsCurrent; elapsed += Time.Delta)
        {
            Carry(hero, start, top, elapsed / up, Easing.Quadratic.Out(elapsed / up));
            if (elapsed / up > GraspsFrom)
            {
                TryToCatch(hero, ref closest);
            }

            yield return null;
        }

        down *= Slowness;
        for (elapsed -= up; elapsed < down && order.IsCurrent; elapsed += Time.Delta)
        {
            float share = elapsed / down;
            Carry(hero, top, landing, share, Easing.Cubic.In(share));
            if (share < GraspsUntil)
            {
                TryToCatch(hero, ref closest);
            }
            else if (!hero.ItemHoldPeg.AttachedObject.Exists())
            {
                hero.Animator.SetBool(IsInStunt, false);
                hero.Animator.SetBool(IsFalling, true);
            }

            yield return null;
        }

        hero.IsInAir = false;
        hero.Animator.SetBool(IsInStunt, false);
        hero.Animator.SetBool(IsFalling, false);
        if (!order.IsCurrent)
        {
            hero.EndFlight(order);
            yield break;
        }

        hero.Transform.Position = landing;
        Land(hero, start, landing, closest, boulderDropHeight);
    }

    private static void Carry(Starbrave hero, Vector3 from, Vector3 to, float along, float upwards)
    {
        hero.Transform.Position = Vector3.Lerp(from, to, along) with { Y = Scalars.Lerp(from.Y, to.Y, upwards) };
        hero.IsInAir = true;
    }

    private static void TryToCatch(Starbrave hero, ref Vector2 closest)
    {
        if (hero.ItemHoldPeg.AttachedObject.Exists())
        {
            return;
        }

        bool isCaught = Corner.CatCatchTest(out Vector2 toCat);
        closest = toCat.LengthSquared() < closest.LengthSquared() ? toCat : closest;
        if (isCaught)
        {
            hero.HoldItem(Corner.Cat.SceneObject);
            Corner.CatCatched();
        }
    }

    private static void Land(Starbrave hero, Vector3 start, Vector3 landing, Vector2 closest, float boulderDropHeight)
    {
        if (Corner.Cat.Holder == hero)
        {
            Corner.NextHeroAction(hero);
            Corner.LandedWithCat();
            return;
        }

        Corner.FailedAttempt(closest, boulderDropHeight);
        Transform cat = Corner.Cat.Transform;
        float side = landing.X < start.X ? -1 : 1;
        hero.Land();
        hero.DoAfter(SecondsToGetUp, () => hero.GoToDestination(landing + Vector3.UnitX * (side * StepOn), () =>
        {
            hero.LookingController.SetTemporaryObjectOfInterest(cat, SecondsOfLook);
            hero.TurnTo(cat.Position, () => hero.DoAfter(2, () => Corner.TurnToChild(hero)));
        }, LeastWayToRun));
    }
}
