namespace Bravonauts.Casting;

/// <summary>Dragged, a prop follows the finger and looks for pegs. What it does at rest differs.</summary>
public abstract class PropBehavioursActivator<TIdle> : Component, IPropBehaviourActivator
    where TIdle : PropBehaviour
{
    private IProp prop = null!;

    public void ActivateDragBehaviours(bool activate)
    {
        Switch<PropDragBehaviour>(activate);
        Switch<PropPegBehaviour>(activate);
    }

    public void ActivateIdleBehaviours(bool activate) => Switch<TIdle>(activate);

    protected override void OnWake() => prop = Get<IProp>()!;

    private void Switch<T>(bool activate) where T : PropBehaviour
    {
        T behaviour = prop.GetPropBehaviour<T>()!;
        if (activate)
        {
            behaviour.Activate();
        }
        else
        {
            behaviour.Stop();
        }
    }
}

/// <summary>At rest the prop falls to the ground.</summary>
public sealed class SimplePropBehavioursActivator : PropBehavioursActivator<PropFallBehaviour>;

/// <summary>As the simple one, for props that are obstacles.</summary>
public sealed class NavObstaclePropBehavioursActivator : PropBehavioursActivator<PropFallBehaviour>;

/// <summary>At rest the prop floats away.</summary>
public sealed class FloatingPropBehavioursActivator : PropBehavioursActivator<PropFloatBehaviour>;
