using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Walks when something moves the actor over the ground, and looks where it goes. It never moves the actor itself.</summary>
public sealed class SimpleWalkBehaviourSo : BehaviourSo<SimpleWalkBehaviour, SimpleWalkBehaviourSo>
{
    public Trait? walkingTrait;
    public string walkSpeedParam = "Unassigned";

    protected override void Register(IActor actor, SimpleWalkBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

/// <summary>The same for those who look elsewhere while they walk.</summary>
public sealed class SimpleWalkWithoutFacingBehaviourSo : BehaviourSo<SimpleWalkWithoutFacingBehaviour, SimpleWalkWithoutFacingBehaviourSo>
{
    public Trait? walkingTrait;
    public string walkSpeedParam = "Unassigned";

    protected override void Register(IActor actor, SimpleWalkWithoutFacingBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class SimpleWalkBehaviour(IActor actor, SimpleWalkBehaviourSo settings) : SimpleBehaviour<SimpleWalkBehaviourSo>(actor, settings)
{
    private GroundedDeltaStreamGetter ground = null!;
    private WalkAnimationHandler legs = null!;

    protected internal override void Begin()
    {
        ground = new GroundedDeltaStreamGetter(Need<IAnchoringComponent>());
        legs = new WalkAnimationHandler(Actor, Need<IAnimatorComponent>(), Settings.walkingTrait, Settings.walkSpeedParam);
    }

    protected override void OnActive(CompositeDisposable work)
    {
        legs.Follow(ground, work);
        WalkFacing.Follow(Need<IAnchoringComponent>(), ground, work);
    }
}

public sealed class SimpleWalkWithoutFacingBehaviour(IActor actor, SimpleWalkWithoutFacingBehaviourSo settings)
    : SimpleBehaviour<SimpleWalkWithoutFacingBehaviourSo>(actor, settings)
{
    private GroundedDeltaStreamGetter ground = null!;
    private WalkAnimationHandler legs = null!;

    protected internal override void Begin()
    {
        ground = new GroundedDeltaStreamGetter(Need<IAnchoringComponent>());
        legs = new WalkAnimationHandler(Actor, Need<IAnimatorComponent>(), Settings.walkingTrait, Settings.walkSpeedParam);
    }

    protected override void OnActive(CompositeDisposable work) => legs.Follow(ground, work);
}
