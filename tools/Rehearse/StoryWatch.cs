using Bravonauts.Stories;

namespace Rehearsals;

/// <summary>Notes how long each <see cref="IStory"/> of the running scene has stood still in the picture.</summary>
internal sealed class StoryWatch(Stage stage)
{
    public const float LongestStand = 90;

    private const float SecondsBetweenLooks = 0.5f;

    private readonly Dictionary<IStory, Tale> tales = [];
    private double nextLook;

    /// <summary>The longest stand of each story, whatever scene it was in.</summary>
    public Dictionary<string, (float Seconds, double Since, string Progress)> Stands { get; } = [];

    public void Look()
    {
        double now = stage.Clock.RealNow.TotalSeconds;
        if (now < nextLook)
        {
            return;
        }

        nextLook = now + SecondsBetweenLooks;
        List<IStory> stories = stage.Scenes.Active.FindAll<IStory>();
        stories.ForEach(story => LookAt(story, now));

        // A planet that comes back later is another tale, though the same thing is to do there.
        foreach (IStory gone in tales.Keys.Except(stories).ToList())
        {
            tales.Remove(gone);
        }
    }

    private void LookAt(IStory story, double now)
    {
        string? progress = story.Progress?.ToString();
        if (!tales.TryGetValue(story, out Tale? tale) || tale.Progress != progress)
        {
            tales[story] = tale = new Tale(progress, now);
        }

        if (progress != null && (story.StoryPlace is not { } place || stage.Scenes.Active.Container.Get<Camera>("main")?.Sees(place) == true))
        {
            tale.Stood += SecondsBetweenLooks;
        }

        string name = ((Component)story).SceneObject.Scene!.Name + " " + story.GetType().Name;
        if (!Stands.TryGetValue(name, out var longest) || tale.Stood > longest.Seconds)
        {
            Stands[name] = (tale.Stood, tale.Since, progress ?? "nothing to do");
        }
    }

    private sealed class Tale(string? progress, double since)
    {
        public float Stood;

        public string? Progress => progress;

        public double Since => since;
    }
}
