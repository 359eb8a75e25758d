/*
 * Waits 1.5 seconds after each meal and, if the eater still exists then, hangs circling stars on
 * his face and sends him along WayRound.
 */
using Bravonauts.Meals;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Whoever has eaten something from the machine sees stars, and staggers round once.</summary>
internal sealed class SeesStars : Activity
{
    private const float SecondsUntil = 1.5f;
    private const float SecondsOfStars = 5;
    private const float Reach = 0.2f;

    /// <summary>Round his place, and back to it.</summary>
    private static readonly Vector3[] WayRound = [new(-1.6f, 0, -1.2f), new(-2.4f, 0, -2.6f), new(0.4f, 0, -2.4f), default];

    [Required] public InstantEatActivity? eating;

    /// <summary>A template. They circle round the head.</summary>
    [Required] public SceneObject? stars;

    protected override void OnStart() => eating!.FoodEatenByActorStream.SelectMany(static meal => After.Seconds(SecondsUntil).Select(_ => meal.Eater))
        .Where(static eater => eater.Exists()).Subscribe(Daze).AddTo(this);

    private void Daze(IActor eater)
    {
        SceneObject circling = stars!.Spawn();
        circling.Add<DestroyAfterSeconds>(it => it.seconds = SecondsOfStars);
        eater.GetActorComponent<IAnchoringComponent>()!.SetChild(circling.Transform, "face");
        (circling.Transform.LocalPosition, circling.Transform.LocalRotation) = (new Vector3(0, 0.35f, -0.3f), Quaternion.Identity);
        Vector3 home = eater.Place();
        // Each offset counts from home and not from the last point, so default leads back there.
        // Defer starts a leg when the one before has arrived, and TakeLast lets the loan end after
        // the fourth. Where Borrow gives null, there are just stars.
        Borrow(eater)?.FreeAfter(Observable.Concat(WayRound.Select(leg =>
            Cold.Defer(() => Can.GoTo.Arrive(eater, home + leg, Reach).Take(1)))).TakeLast(1));
    }
}
