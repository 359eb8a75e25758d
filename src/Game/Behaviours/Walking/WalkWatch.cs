using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>
/// Lets the actor's legs go whenever something moves it over the ground, as long as the behaviour is on. It never moves the actor itself.
/// </summary>
public abstract class WalkWatch<TSettings>(IActor actor, TSettings settings, Trait? walkingTrait, string walkSpeedParam)
    : SimpleBehaviour<TSettings>(actor, settings)
    where TSettings : BehaviourSo
{
    private WalkAnimationHandler legs = null!;

    protected GroundedDeltaStreamGetter Ground { get; private set; } = null!;

    protected internal override void Begin()
    {
        Ground = new GroundedDeltaStreamGetter(Actor);
        legs = new WalkAnimationHandler(Actor, Need<IAnimatorComponent>(), walkingTrait, walkSpeedParam);
    }

    protected override void OnActive(CompositeDisposable work)
    {
        Actor.GetActorComponent<Legs>()?.Rest().AddTo(work);
        legs.Follow(Ground, work);
    }
}
