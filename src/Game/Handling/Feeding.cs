using Bravonauts.Casting;
using Bravonauts.Meals;
using R3;

namespace Bravonauts.Handling;

/// <summary>Who takes food or drink from the table takes it to its mouth.</summary>
public sealed class Feeding : Component
{
    /// <summary>So long the child sees that it was taken.</summary>
    private const float SecondsInHand = 0.2f;

    public List<MealActivity> meals = [];

    /// <summary>Lets somebody who has just taken something have it.</summary>
    public void LetEatSoon(IActor eater) =>
        After.Seconds(SecondsInHand).Until(eater.OnDestroyed).Subscribe(_ => meals.ForEach(meal => meal.Feed(eater))).AddTo(this);
}
