/*
 * Keeps two sets of named moments, those a pack has ready and those that were had, and Missing is
 * the difference. The constructor collects the sounds of the whole pack and listens from then on,
 * so it has to come before the playing. Enter is called for each scene and collects its events and
 * moves; Look has to be called again and again while the scene plays, since moves and stories are
 * noticed only by looking. What was had stays so from scene to scene.
 */
using System.Reflection;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>
/// What a pack has ready: its sounds, events and stories, and what its own things can do. When a child plays, each has its moment.
/// Otherwise somebody has forgotten to call it, or nobody gets there.
/// </summary>
internal sealed class Moments : IDisposable
{
    /// <summary>Figures can do more than they ever need in one place.</summary>
    private const int MostMovesOfThing = 16;

    private readonly HashSet<string> ready = [];
    private readonly HashSet<string> had = [];
    /// <summary>
    /// Leads from each single take to its group, so one take heard is enough for the group.
    /// </summary>
    private readonly Dictionary<SoundChannel, string> sounds = [];
    private readonly Dictionary<IStory, string?> stories = [];
    private readonly IDisposable listening;
    private IDisposable? events;
    /// <summary>
    /// Set by Enter, which has to come before Look and before any name with a place in it.
    /// </summary>
    private Scene scene = null!;

    public Moments(Stage stage, string pack)
    {
        SoundSystem system = stage.Get<SoundSystem>();
        // The separator at the end keeps a pack "Town" from also matching the folder "TownHall".
        string folder = Path.Combine("Places", pack) + Path.DirectorySeparatorChar;
        foreach (string group in AllPlaces.SoundLists.Where(list => list.Contains(folder, StringComparison.Ordinal))
            .SelectMany(static list => SoundBank.Load(list).groups.Keys))
        {
            ready.Add($"sound {group}");
            foreach (SoundVariation take in system.FindGroup(group)!.Variations)
            {
                sounds[take] = group;
            }
        }

        listening = system.Started.Subscribe(sound =>
        {
            // Sounds that aren't from this pack's lists are passed over.
            if (sounds.TryGetValue(sound.Channel, out string? group))
            {
                had.Add($"sound {group}");
            }
        });
    }

    public IEnumerable<string> Missing => ready.Except(had);

    /// <summary>Sounds belong to the whole pack.</summary>
    public static bool MayComeIn(string moment, string place) =>
        moment.EndsWith($" in {place}", StringComparison.Ordinal) || !moment.Contains(" in ", StringComparison.Ordinal);

    /// <summary>Another scene of the pack.</summary>
    public void Enter(Scene next)
    {
        // Comes first, because NameOf puts this scene's name into every moment.
        scene = next;
        // Progress is remembered for each story object, and those of the last scene are done with.
        stories.Clear();
        events?.Dispose();
        events = scene.Container.Get<ISceneEventsController>() is { } controller
            ? controller.OneShotEvents.Merge(controller.ActiveEventStarted).Subscribe(told => had.Add(NameOf((SceneEvent)told))) : null;
        foreach (Component part in scene.FindAll<Component>(includeInactive: true))
        {
            if (part is Animator animator && IsOfThing(animator))
            {
                ready.UnionWith(animator.controller!.Layers.SelectMany(static layer => layer.States).Select(move => NameOf(animator, move.Name)));
            }

            // Finds events held directly in public fields; empty fields drop out.
            ready.UnionWith(part.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance).Select(field => field.GetValue(part)).OfType<SceneEvent>()
                .Select(NameOf));
        }
    }

    public void Look()
    {
        foreach (Animator animator in scene.FindAll<Animator>().Where(IsOfThing))
        {
            // Only the state of this instant is seen in each layer, so a move that begins and ends
            // between two looks is missed.
            had.UnionWith(Enumerable.Range(0, animator.LayerCount).Select(layer => NameOf(animator, animator.CurrentState(layer).Name)));
        }

        foreach (IStory story in scene.FindAll<IStory>())
        {
            string name = Here($"story {story.GetType().Name}");
            string? progress = story.Progress?.ToString();
            ready.Add(name);
            // The first look only notes the progress. From nothing to "1" doesn't count yet, from
            // "1" to "2" does.
            if (stories.TryGetValue(story, out string? before) && before != null && progress != before)
            {
                had.Add(name);
            }

            stories[story] = progress;
        }
    }

    public void Dispose()
    {
        listening.Dispose();
        events?.Dispose();
    }

    /// <summary>
    /// Up to 15 states over all layers make a thing, 16 or more a figure. An animator without a
    /// controller is neither, so Enter can rely on there being one.
    /// </summary>
    private static bool IsOfThing(Animator animator) =>
        animator.controller is { } controller && controller.Layers.Sum(static layer => layer.States.Count) < MostMovesOfThing;

    private string NameOf(SceneEvent told) => Here($"event {told.Name}");

    private string NameOf(Animator animator, AnimatorName move) => Here($"move {animator.SceneObject.Name.Replace("(Clone)", "")}/{move}");

    /// <summary>
    /// This ending is what MayComeIn looks for, so the two have to change together.
    /// </summary>
    private string Here(string moment) => $"{moment} in {scene.Name}";
}
