using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

internal static class GroundLoss
{
    /// <summary>
    /// Lets an actor fall whenever it has lost its ground while this is active, and marks it with traits meanwhile.
    /// When this turns off, it has none of them any more.
    /// Tells true when it begins to fall and false when that is over; nothing before the first fall.
    /// </summary>
    public static Observable<bool> FallWithoutGround(this IActor actor, ReadOnlyObservableValue<bool> isActive, float fallSpeed,
        bool isLinear, IReadOnlyList<Trait?> traitsInAir)
    {
        Mark(false);
        return new FallBehaviourInAirValueStream(isActive, actor.GetActorComponent<IAnchoringComponent>()!, fallSpeed, isLinear).InAirValueStream
            .SkipWhile(static isInAir => !isInAir)
            .Do(isInAir =>
            {
                if (isInAir)
                {
                    actor.SwitchWalkingOff();
                }

                Mark(isInAir);
            })
            .Merge(isActive.Where(static isOn => !isOn).Do(_ => Mark(false)).IgnoreElements());

        void Mark(bool isInAir)
        {
            foreach (Trait? trait in traitsInAir)
            {
                actor.Set(trait, isInAir);
            }
        }
    }
}
