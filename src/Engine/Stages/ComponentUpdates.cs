/*
 * Spreads components over three lists by what their kind has, and runs each list when Stage
 * reaches it: physics steps once for each step that is due, then updates, then late updates.
 */
namespace Engine;

/// <summary>Calls the updates of all components that are switched on and have one.</summary>
internal sealed class ComponentUpdates
{
    /// <summary>
    /// Physics steps go by the same order key as updates; only late updates have one of their own.
    /// </summary>
    private readonly UpdateList physicsSteps = new(component => component.Kind.UpdateOrder, component => component.OnPhysicsStep());
    private readonly UpdateList updates = new(component => component.Kind.UpdateOrder, component => component.OnUpdate());
    private readonly UpdateList lateUpdates = new(component => component.Kind.LateUpdateOrder, component => component.OnLateUpdate());

    public void Add(Component component)
    {
        if (component.Kind.HasPhysicsStep)
        {
            physicsSteps.Add(component, ref component.PlaceInPhysicsSteps);
        }

        if (component.Kind.HasUpdate)
        {
            updates.Add(component, ref component.PlaceInUpdates);
        }

        if (component.Kind.HasLateUpdate)
        {
            lateUpdates.Add(component, ref component.PlaceInLateUpdates);
        }
    }

    public void Remove(Component component)
    {
        // All three lists are asked, whatever the kind has, so a list may be handed a component
        // that was never added to it.
        physicsSteps.Remove(component, ref component.PlaceInPhysicsSteps);
        updates.Remove(component, ref component.PlaceInUpdates);
        lateUpdates.Remove(component, ref component.PlaceInLateUpdates);
    }

    public void RunPhysicsSteps() => physicsSteps.Run();

    public void RunUpdates() => updates.Run();

    public void RunLateUpdates() => lateUpdates.Run();
}
