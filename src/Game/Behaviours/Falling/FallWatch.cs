using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Lets an actor fall whenever it has lost its ground, as long as the behaviour is on.</summary>
public abstract class FallWatch<TSettings>(IActor actor, TSettings settings, float fallSpeed, bool isLinear, params Trait?[] traitsInAir)
    : SimpleBehaviour<TSettings>(actor, settings)
    where TSettings : BehaviourSo
{
    private bool isInAir;

    protected internal override void Begin() =>
        new FallBehaviourInAirValueStream(IsActive, Need<IAnchoringComponent>(), fallSpeed, isLinear).InAirValueStream.Subscribe(Show).AddTo(Lifetime);

    protected override void OnActive(CompositeDisposable work) => work.Add(Disposable.Create(() => Mark(false)));

    protected virtual void OnLanded() { }

    private void Show(bool inAir)
    {
        if (inAir)
        {
            Actor.GetActorComponent<IMovementComponent>()?.Disable(enableObstacle: false);
        }
        else if (isInAir)
        {
            OnLanded();
        }

        isInAir = inAir;
        Mark(inAir);
    }

    private void Mark(bool inAir)
    {
        foreach (Trait? trait in traitsInAir)
        {
            Actor.Set(trait, inAir);
        }
    }
}
