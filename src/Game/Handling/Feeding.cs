using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Meals;
using R3;

namespace Bravonauts.Handling;

/// <summary>
/// Who is given food or drink before its face, or takes it from the table, takes it to its mouth at once.
/// What it gets into its hand it keeps until it is tapped.
/// </summary>
public sealed class Feeding : Component
{
    /// <summary>So long the child sees that it was taken.</summary>
    private const float SecondsInHand = 0.2f;

    private const float SecondsToSitDown = 1;

    /// <summary>
    /// Above this share of its height somebody gets things before its face, below it into its hand. It counts from the feet, since hands
    /// fly up in a fright.
    /// </summary>
    private const float BelowFace = 0.4f;

    public List<Trait> courses = [];
    public List<MealActivity> meals = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart() => castingService.ActorsWithComponent<ITouchInputComponent>(allNonNull: true)
        .Where(pair => pair.Actor.HasAny(courses))
        .SelectMany(pair => pair.Component!.OnDragEnd.Select(finger => finger.Position)
            .SelectMany(at => After.Seconds(SecondsInHand).Select(_ => (pair.Actor, at))).Until(pair.Actor.OnDestroyed))
        .Subscribe(given => Serve(given.Actor, given.at))
        .AddTo(this);

    /// <summary>Lets somebody who has just taken something have it.</summary>
    public void LetEatSoon(IActor eater) =>
        After.Seconds(SecondsInHand).Until(eater.OnDestroyed).Subscribe(_ => meals.ForEach(meal => meal.Feed(eater))).AddTo(this);

    private void Serve(IActor dish, Vector2 at)
    {
        if (castingService.AllActors.FirstOrDefault(actor => actor.Holds(dish)) is { } eater
            && (eater.Has(Traits.Walking) || IsBeforeFace(eater, at)))
        {
            WhenHasTime(eater).Until(eater.OnDestroyed).Subscribe(_ => meals.ForEach(meal => meal.Feed(eater))).AddTo(this);
        }
    }

    private bool IsBeforeFace(IActor eater, Vector2 at) =>
        at.Y > mainCamera.WorldToScreen(Vector3.Lerp(eater.Place("base"), eater.Place("drag"), BelowFace)).Y;

    /// <summary>Who is on its way somewhere arrives first.</summary>
    private static Observable<Unit> WhenHasTime(IActor eater) => eater.Has(Traits.Walking)
        ? eater.GetTrait(Traits.Walking).Where(static isWalking => !isWalking).Take(1).SelectMany(_ => After.Seconds(SecondsToSitDown))
        : Observable.Return(Unit.Default);
}
