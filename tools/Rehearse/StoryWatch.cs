using Bravonauts.Stories;
using R3;

namespace Rehearsals;

/// <summary>Notes how long each <see cref="IStory"/> of the running scene has stood still while somebody tried it.</summary>
internal sealed class StoryWatch
{
    public const float LongestStand = 90;

    private const float SecondsBetweenLooks = 0.5f;

    /// <summary>Of a child who thinks before each touch.</summary>
    private const float LongestPause = 10;

    private readonly Stage stage;
    private readonly Dictionary<IStory, Tale> tales = [];

    /// <summary>What fingers came down on since the last look.</summary>
    private readonly List<SceneObject?> touched = [];
    private double nextLook;

    public StoryWatch(Stage stage)
    {
        this.stage = stage;
        Pointers fingers = stage.Get<Pointers>();
        fingers.Presses.Subscribe(finger => touched.Add(fingers.Pick(finger.Position).Object));
    }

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
        touched.Clear();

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

        if (touched.Exists(thing => IsTriedAt(story, thing)))
        {
            tale.LastTry = now;
        }

        if (progress != null && now - tale.LastTry < LongestPause)
        {
            tale.Stood += SecondsBetweenLooks;
        }

        string name = ((Component)story).SceneObject.Scene!.Name + " " + story.GetType().Name;
        if (!Stands.TryGetValue(name, out var longest) || tale.Stood > longest.Seconds)
        {
            Stands[name] = (tale.Stood, tale.Since, progress ?? "nothing to do");
        }
    }

    /// <summary>Whoever touches anything else has something else in mind, and the story waits.</summary>
    private static bool IsTriedAt(IStory story, SceneObject? touched) => story.Progress != null
        && story.Toys?.Any(toy => toy != null && touched?.Transform.IsBelow((toy as SceneObject ?? ((Component)toy).SceneObject).Transform) == true) != false;

    private sealed class Tale(string? progress, double since)
    {
        public float Stood;
        public double LastTry = double.NegativeInfinity;

        public string? Progress => progress;

        public double Since => since;
    }
}
