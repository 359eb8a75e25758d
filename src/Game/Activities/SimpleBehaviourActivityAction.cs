/*
 * Runs the listed descriptors on an accepted actor, activates the resulting behaviours through the
 * helper, and remembers them per actor until the release stops them.
 */
using Bravonauts.Casting;

namespace Bravonauts.Activities;

/// <summary>Switches behaviours on for each actor it gets, and off when the actor leaves.</summary>
public sealed class SimpleBehaviourActivityAction : SimpleActivityAction
{
    public List<BehaviourDescriptor> simpleBehaviourDescriptors = [];

    /// <summary>
    /// Holds what was really switched on, so a release does not depend on the descriptor list,
    /// which is public and may have changed.
    /// </summary>
    private readonly Dictionary<IActor, HashSet<ISimpleBehaviour>> behaviourDictionary = [];

    [Inject]
    private readonly IActivityBehaviourHelper activityBehaviourHelper = null!;

    /// <summary>
    /// Uses the response and not OnActorAdded, because activation needs the activity too.
    /// </summary>
    protected override void OnResponse(IActor actor, IActivity activity, bool isAccepted)
    {
        if (!isAccepted)
        {
            return;
        }

        if (!behaviourDictionary.TryGetValue(actor, out HashSet<ISimpleBehaviour>? switchedOn))
        {
            behaviourDictionary.Add(actor, switchedOn = []);
        }

        foreach (BehaviourDescriptor descriptor in simpleBehaviourDescriptors)
        {
            if (descriptor.Run<ISimpleBehaviour>(actor).Behaviour is { } behaviour)
            {
                // Stopping is left to OnActorReleased, hence withStopOnLost is false.
                activityBehaviourHelper.Activate(actor, activity, behaviour, withStopOnLost: false);
                switchedOn.Add(behaviour);
            }
        }
    }

    protected override void OnActorReleased(IActor actor)
    {
        // Taking the entry out first means that a repeated release finds nothing to stop.
        if (behaviourDictionary.Remove(actor, out HashSet<ISimpleBehaviour>? switchedOn))
        {
            foreach (ISimpleBehaviour behaviour in switchedOn)
            {
                behaviour.Stop();
            }
        }
    }
}
