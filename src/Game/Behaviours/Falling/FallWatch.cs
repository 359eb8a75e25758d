using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Lets an actor fall whenever it has lost its ground, as long as the behaviour is on.</summary>
public abstract class FallWatch<TSettings>(IActor actor, TSettings settings, float fallSpeed, bool isLinear, params Trait?[] traitsInAir)
    : SimpleBehaviour<TSettings>(actor, settings)
    where TSettings : BehaviourSo
{
    protected internal override void Begin() =>
        Actor.FallWithoutGround(IsActive, fallSpeed, isLinear, traitsInAir).Where(static isInAir => !isInAir)
            .Subscribe(_ => OnLanded()).AddTo(Lifetime);

    protected override void OnActive(CompositeDisposable work) { }

    protected virtual void OnLanded() { }
}
