/*
 * Holds the animator's walk speed at a fixed value while the behaviour is on, and sets it back to
 * 0 when the work ends; the actor's position is left alone.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Runs on the spot, for instance while the road passes by below.</summary>
public sealed class SimpleRunInPlaceBehaviourSo : BehaviourSo<SimpleRunInPlaceBehaviour, SimpleRunInPlaceBehaviourSo>
{
    protected override void Register(IActor actor, SimpleRunInPlaceBehaviour behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
}

public sealed class SimpleRunInPlaceBehaviour(IActor actor, SimpleRunInPlaceBehaviourSo settings)
    : SimpleBehaviour<SimpleRunInPlaceBehaviourSo>(actor, settings)
{
    private const string WalkSpeed = "walkSpeed";
    private const float Run = 2.5f;

    protected internal override void Begin() => Need<IAnimatorComponent>().SetFloat(WalkSpeed, 0);

    protected override void OnActive(CompositeDisposable work)
    {
        IAnimatorComponent animator = Need<IAnimatorComponent>();
        // This must come before the speed is set: Rest makes the legs stand, which may itself
        // write 0 to walkSpeed. Afterwards they leave it alone until the work is disposed.
        Actor.GetActorComponent<Legs>()?.Rest().AddTo(work);
        animator.SetFloat(WalkSpeed, Run);
        work.Add(Disposable.Create(() => animator.SetFloat(WalkSpeed, 0)));
    }
}
