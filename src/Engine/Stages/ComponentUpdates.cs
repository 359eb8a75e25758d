namespace Engine;

/// <summary>Calls the updates of all components that are switched on and have one.</summary>
internal sealed class ComponentUpdates
{
    private readonly UpdateList physicsSteps = new(component => component.Kind.UpdateOrder, component => component.OnPhysicsStep());
    private readonly UpdateList updates = new(component => component.Kind.UpdateOrder, component => component.OnUpdate());
    private readonly UpdateList lateUpdates = new(component => component.Kind.LateUpdateOrder, component => component.OnLateUpdate());

    public void Add(Component component)
    {
        if (component.Kind.HasPhysicsStep)
        {
            physicsSteps.Add(component, ref component.PhysicsSlot);
        }

        if (component.Kind.HasUpdate)
        {
            updates.Add(component, ref component.UpdateSlot);
        }

        if (component.Kind.HasLateUpdate)
        {
            lateUpdates.Add(component, ref component.LateUpdateSlot);
        }
    }

    public void Remove(Component component)
    {
        physicsSteps.Remove(component, ref component.PhysicsSlot);
        updates.Remove(component, ref component.UpdateSlot);
        lateUpdates.Remove(component, ref component.LateUpdateSlot);
    }

    public void RunPhysicsSteps() => physicsSteps.Run();

    public void RunUpdates() => updates.Run();

    public void RunLateUpdates() => lateUpdates.Run();
}
