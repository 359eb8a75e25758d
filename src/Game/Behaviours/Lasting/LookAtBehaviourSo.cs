/*
 * Feeds a changing position to the actor's look-at component. The field watching holds the one
 * current subscription: a new target replaces it, and Stop ends it.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Keeps its eyes on a moving point, and looks around freely afterwards.</summary>
public sealed class LookAtBehaviourSo : BehaviourSo<LookAtBehaviour, LookAtBehaviourSo>
{
    protected override void Register(IActor actor, LookAtBehaviour behaviour) => actor.AddBehaviour<ILookAtTargetBehaviour>(behaviour);
}

public sealed class LookAtBehaviour(IActor actor, LookAtBehaviourSo settings)
    : SwitchedBehaviour<LookAtBehaviourSo>(actor, settings), ILookAtTargetBehaviour
{
    private readonly SerialDisposable watching = new();

    public bool Activate(ReadOnlyObservableValue<Vector3> target)
    {
        if (!SwitchOn())
        {
            return false;
        }

        // Assigning disposes the former subscription, so two targets do not pull at the same time.
        watching.Disposable = target.Subscribe(Need<ILookAtComponent>().SetTarget);
        return true;
    }

    public override void Stop()
    {
        // Assigns Empty instead of disposing the holder, which would then dispose each later
        // subscription at once. It comes before LookAround, so that no further position sets a
        // target again.
        watching.Disposable = Disposable.Empty;
        Actor.GetActorComponent<ILookAtComponent>()?.LookAround();
        base.Stop();
    }

    protected override void OnActive(CompositeDisposable work) { }
}
