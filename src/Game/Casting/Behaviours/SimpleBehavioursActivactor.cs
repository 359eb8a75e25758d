/*
 * Goes through the descriptors in list order, runs each on the actor to get its simple behaviour,
 * and starts or stops that. Where none is found the descriptor is passed over, and a failed start
 * goes unreported.
 */
namespace Bravonauts.Casting;

/// <summary>Behaviours that are switched on and off together.</summary>
[Authored]
public sealed class SimpleBehavioursActivactor
{
    public List<BehaviourDescriptor> simpleBehaviourDescirptiors = [];

    public void ActivateBehaviours(IActor actor, bool activate)
    {
        foreach (BehaviourDescriptor descriptor in simpleBehaviourDescirptiors)
        {
            ISimpleBehaviour? behaviour = descriptor.Run<ISimpleBehaviour>(actor).Behaviour;
            if (activate)
            {
                behaviour?.Activate();
            }
            else
            {
                behaviour?.Stop();
            }
        }
    }
}
