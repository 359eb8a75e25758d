/*
 * Sets one animator trigger to begin the pose and another to end it; Activate emits and completes
 * at once, so its end says nothing about the pose.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Older;

/// <summary>Shows its muscles until it is stopped. Nobody waits for it.</summary>
public sealed class FlexingMusclesBehaviour : Component, IEphemeralBehaviour<Unit>
{
    private const string Begin = "ShowMuscles";

    [Required] public PrefabReferences? prefabReferences;

    public IReadOnlySet<IBehaviourTag> Tags { get; } = new HashSet<IBehaviourTag> { StandardBehaviourTags.ShowMuscles };

    private Animator Animator => prefabReferences!.Animator!;

    public Observable<Unit> Activate() => Cold.Defer(() =>
    {
        Animator.SetTrigger(Begin);
        return Observable.Return(Unit.Default);
    });

    public void Stop()
    {
        Animator.SetTrigger("StopMuscles");
        // A begin trigger that the animator hasn't used up yet would otherwise start the pose
        // after the stop.
        Animator.ResetTrigger(Begin);
    }
}
