using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Walks when something moves the actor over the ground, and looks where it goes. It never moves the actor itself.</summary>
public sealed class SimpleWalkBehaviourSo : BehaviourSo<SimpleWalkBehaviour, SimpleWalkBehaviourSo>
{
    public Trait? walkingTrait = Traits.Walking;
    public string walkSpeedParam = "Unassigned";

    protected override void Register(IActor actor, SimpleWalkBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

/// <summary>The same for those who look elsewhere while they walk.</summary>
public sealed class SimpleWalkWithoutFacingBehaviourSo : BehaviourSo<SimpleWalkWithoutFacingBehaviour, SimpleWalkWithoutFacingBehaviourSo>
{
    public Trait? walkingTrait = Traits.Walking;
    public string walkSpeedParam = "Unassigned";

    protected override void Register(IActor actor, SimpleWalkWithoutFacingBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class SimpleWalkBehaviour(IActor actor, SimpleWalkBehaviourSo settings)
    : WalkWatch<SimpleWalkBehaviourSo>(actor, settings, settings.walkingTrait, settings.walkSpeedParam)
{
    protected override void OnActive(CompositeDisposable work)
    {
        base.OnActive(work);
        WalkFacing.Follow(Need<IAnchoringComponent>(), Ground, work);
    }
}

public sealed class SimpleWalkWithoutFacingBehaviour(IActor actor, SimpleWalkWithoutFacingBehaviourSo settings)
    : WalkWatch<SimpleWalkWithoutFacingBehaviourSo>(actor, settings, settings.walkingTrait, settings.walkSpeedParam);
