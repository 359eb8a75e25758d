/*
 * Starts routines on the hero that run frame by frame for a given number of seconds. Each begins
 * an order and checks it before every step, so it ends early once that order is no longer current.
 * Brushing feeds suds to the parked car, while spraying keeps the held hose squirting and turns
 * the hero to its target.
 */
using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>What the hero does with brush and hose.</summary>
internal static class HeroWork
{
    private const float StrokesPerSecond = 10;
    private const int SudsPerMeter = 10;

    private static readonly AnimatorName IsBrushing = "isBrushing";
    private static readonly AnimatorName HandAngle = "handAngle_Right";

    /// <summary>Scrubs the parked car.</summary>
    public static void BrushCar(this Starbrave hero, float duration) => hero.StartRoutine(Brush(hero, duration));

    /// <summary>With the hose that he holds.</summary>
    public static void SprayWater(this Starbrave hero, Transform? target, float duration) => hero.StartRoutine(Spray(hero, target, duration));

    private static IEnumerator Brush(Starbrave hero, float duration)
    {
        Order order = hero.BeginOrder();
        CarServiceActivityController service = CarServiceActivityController.Instance!;
        Car? car = service.CurrentlyParkedCar;
        PlayingSound? wiping = hero.Transform.StartSound("sfx_Zbv_squeaky_wipe_loop");
        // Ends too when the car is gone or another has taken its place, so the strokes go only to
        // the car he began with.
        for (float elapsed = 0; elapsed < duration && order.IsCurrent && car.Exists() && car == service.CurrentlyParkedCar; elapsed += Time.Delta)
        {
            hero.Animator.SetBool(IsBrushing, true);
            // Swings between -5 and 5. The suds count only its length, about 3.2 on average, so 10
            // per metre lays some 32 a second.
            Vector3 stroke = Vector3.UnitX * MathF.Sin(StrokesPerSecond * elapsed) * 5;
            car.SudsySurface.HandleBrushDragUpdate(stroke, hero.ItemHoldPeg.AttachParent.Position, SudsPerMeter);
            hero.ResetIdleTimeOut();
            yield return null;
        }

        hero.Animator.SetBool(IsBrushing, false);
        wiping?.Stop(0.1f);
    }

    private static IEnumerator Spray(Starbrave hero, Transform? target, float duration)
    {
        Order order = hero.BeginOrder();
        SceneObject? held = hero.ItemHoldPeg.AttachedObject.OrNull();
        if (held?.Get<WaterHose>() is not { } hose)
        {
            yield break;
        }

        for (float elapsed = 0; elapsed < duration && order.IsCurrent && HasHose(); elapsed += Time.Delta)
        {
            hose.Squirt(true);
            if (target != null)
            {
                hero.Transform.Rotation = Rotations.Look((target.Position - hero.Transform.Position) with { Y = 0 });
            }

            hero.Animator.SetFloat(HandAngle, hose.HandAngle + 10 * MathF.Sin(StrokesPerSecond * elapsed));
            hero.ResetIdleTimeOut();
            yield return null;
        }

        // Once the order is lost, the arm may be following another one, so its angle is left
        // alone.
        if (order.IsCurrent && HasHose())
        {
            hero.Animator.SetFloat(HandAngle, hose.HandAngle);
        }

        // Reached also after a lost order or a dropped hose, so the water stops in those cases
        // too.
        hose.Squirt(false);

        bool HasHose() => hero.ItemHoldPeg.AttachedObject == held;
    }
}
