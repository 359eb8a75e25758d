namespace Engine;

/// <summary>Brings components to life in strict phases: all are injected before any wakes, and all wake before any is enabled.</summary>
internal static class Awakening
{
    /// <summary>For a tree that comes into a running scene, or is switched on in it.</summary>
    public static void WakeNewTree(SceneObject root, Container container)
    {
        // Each wake may add, switch or copy objects, so this list can't be shared between calls.
        List<Component> components = [];
        root.CollectBelow(components, includeInactive: true);
        foreach (Component component in components)
        {
            component.InjectOnce(container);
        }

        WakeAndEnable(components);
    }

    public static void WakeAndEnable(List<Component> components)
    {
        Ordering.SortStable(components, component => component.Kind.WakeOrder);
        foreach (Component component in components)
        {
            if (component.SceneObject.ActiveInHierarchy && !component.IsDestroyed)
            {
                component.RunWake();
            }
        }

        foreach (Component component in components)
        {
            component.RefreshOn();
        }
    }
}
