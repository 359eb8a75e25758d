namespace Engine;

/// <summary>Components that wait for their start. What a pass creates gets its start in a further pass of the same frame.</summary>
internal sealed class StartQueue
{
    private readonly List<Component> waiting = [];
    private readonly List<Component> pass = [];

    public void Add(Component component) => waiting.Add(component);

    public void Run()
    {
        while (waiting.Count > 0)
        {
            pass.AddRange(waiting);
            waiting.Clear();
            Ordering.SortStable(pass, component => component.Kind.StartOrder);
            foreach (Component component in pass)
            {
                component.RunStart();
            }

            pass.Clear();
        }
    }
}
