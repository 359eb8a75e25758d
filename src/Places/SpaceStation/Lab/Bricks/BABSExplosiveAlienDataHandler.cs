/*
 * Hands the data of eaten lab food to the updater of whoever ate it, and gives that updater each
 * new footprint trail, so that later colours reach the trails as well. Actors without an updater
 * are passed over.
 */
using Bravonauts.Meals;
using Bravonauts.Weather;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Whoever eats something from the lab becomes like it, down to the footprints.</summary>
public sealed class BABSExplosiveAlienDataHandler : Component
{
    [Required] public InstantEatActivity? instantEatActivity;
    public FootstepController? footstepController;

    protected override void OnStart()
    {
        instantEatActivity!.FoodEatenByActorStream.Subscribe(meal =>
        {
            IBABSPropDataUpdaterComponent? food = meal.Food.GetActorComponent<IBABSPropDataUpdaterComponent>();
            IBABSPropDataUpdaterComponent? eater = meal.Eater.GetActorComponent<IBABSPropDataUpdaterComponent>();
            if (food?.Data is { } data && eater != null)
            {
                // The eater changes only once the food is gone. The data was read at the meal, so
                // it outlasts the food; an eater who goes first ends the wait.
                meal.Food.OnDestroyed.Take(1).Until(meal.Eater.OnDestroyed).Subscribe(_ => eater.UpdateData(data)).AddTo(this);
            }
        }).AddTo(this);
        footstepController?.AddedActorTrailsStream.Subscribe(static added =>
            added.Actor.GetActorComponent<IBABSPropDataUpdaterComponent>()?.AddRenderer(added.Trail)).AddTo(this);
    }
}
