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

    public List<Trait> courses = [];
    public List<MealActivity> meals = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnStart() => castingService.ActorsWithComponent<ITouchInputComponent>(allNonNull: true)
        .Where(pair => pair.Actor.HasAny(courses))
        .SelectMany(pair => pair.Component!.OnDragEnd.Select(finger => finger.Position).SelectMany(at => After.Seconds(SecondsInHand).Select(_ => (pair.Actor, at))).Until(pair.Actor.OnDestroyed))
        .Subscribe(given => Serve(given.Actor, given.at))
        .AddTo(this);

    /// <summary>Lets somebody who has just taken something have it.</summary>
    public void LetEatSoon(IActor eater) =>
        After.Seconds(SecondsInHand).Until(eater.OnDestroyed).Subscribe(_ => meals.ForEach(meal => meal.Feed(eater))).AddTo(this);

    private void Serve(IActor dish, Vector2 at)
    {
        if (castingService.AllActors.FirstOrDefault(actor => actor.GetActorComponent<INewInventoryComponent>().Held().Contains(dish)) is { } eater
            && at.Y > mainCamera.WorldToScreen(eater.Place("hold")).Y)
        {
            meals.ForEach(meal => meal.Feed(eater));
        }
    }
}
