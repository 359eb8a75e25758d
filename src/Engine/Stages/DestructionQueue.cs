namespace Engine;

/// <summary>Objects and components that end with the running frame.</summary>
internal sealed class DestructionQueue(Stage stage)
{
    private readonly List<IDestroyable> ending = [];
    private readonly List<(TimeSpan Due, IDestroyable Target)> later = [];

    public void Add(IDestroyable target) => ending.Add(target);

    public void AddLater(IDestroyable target, float seconds) => later.Add((stage.Clock.Now + GameTime.Span(seconds), target));

    public void Run()
    {
        for (int i = later.Count - 1; i >= 0; i--)
        {
            if (later[i].Due <= stage.Clock.Now)
            {
                later[i].Target.Destroy();
                later.RemoveAt(i);
            }
        }

        // What ends here may end more: the list can grow while it is walked.
        for (int i = 0; i < ending.Count; i++)
        {
            ending[i].FinishDestruction();
        }

        ending.Clear();
    }
}
