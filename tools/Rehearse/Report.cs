/*
 * Writes one JSON object for each call of Write. Listen subscribes to the stage, and what happens
 * between two lines gathers in begun, unheard and touched until Write puts it down and empties
 * them. The rest, such as actors and playing sounds, is read from the stage at the moment of
 * writing. Actors picks whom to tell of, and Describe turns each into an object with its place,
 * owner, traits and animation.
 */
using System.Numerics;
using System.Text.Encodings.Web;
using System.Text.Json;
using Bravonauts.Casting;
using Bravonauts.Stories;
using R3;

namespace Rehearsals;

/// <summary>Writes down who is where, what sounds and what went wrong: a JSON object a line.</summary>
internal sealed class Report(string path) : IDisposable
{
    /// <summary>
    /// Leaves letters such as é as they are, where the default encoder would write escapes.
    /// </summary>
    private static readonly JsonSerializerOptions Style = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly StreamWriter file = Open(path);
    private readonly List<string> begun = [];
    private readonly List<string> unheard = [];
    private readonly List<string> touched = [];

    private static StreamWriter Open(string path)
    {
        // StreamWriter makes the file but not its folder, and it overwrites what an earlier run
        // left there.
        new FileInfo(path).Directory!.Create();
        return new StreamWriter(path);
    }

    /// <summary>From now on also what is too short to sound still when a line is written, what was asked for and left out, and what a finger came down on.</summary>
    public void Listen(Stage stage)
    {
        // The object is picked at the moment of the press, as it may have moved or gone by the
        // time a line is written. Calling Listen twice would note everything twice.
        Pointers fingers = stage.Get<Pointers>();
        fingers.Presses.Subscribe(finger => touched.Add(fingers.Pick(finger.Position).Object?.Path ?? "nothing"));
        stage.Get<SoundSystem>().Started.Subscribe(sound => begun.Add(sound.Channel.Name));
        stage.Get<SoundSystem>().LeftOut.Subscribe(asked => unheard.Add($"{asked.Sound.Name}: {asked.Reason}"));
    }

    public void Write(Stage stage, IReadOnlyCollection<string> errors, Counts counts)
    {
        file.WriteLine(JsonSerializer.Serialize(
            new
            {
                t = Round((float)stage.Clock.RealNow.TotalSeconds),
                scene = stage.Scenes.Active.Name,
                stories = stage.Scenes.Active.FindAll<IStory>().Select(static story => $"{story.GetType().Name}: {story.Progress ?? "nothing to do"}"),
                touched,
                actors = Actors(stage),
                sounds = stage.Get<SoundSystem>().Playing.Select(sound => sound.Channel.Name),
                begun,
                unheard,
                errors,
                objects = counts.Objects,
                subscriptions = counts.Subscriptions,
                memoryMb = counts.Megabytes,
            },
            Style));
        // The object above holds these lists themselves, not copies, so they may be emptied only
        // once Serialize is through.
        touched.Clear();
        begun.Clear();
        unheard.Clear();
    }

    public void Dispose() => file.Dispose();

    /// <summary>The cast, or where nobody is cast whatever can be touched.</summary>
    private static IEnumerable<object> Actors(Stage stage) =>
        stage.Scenes.Active.Container.Get<ICastingService>() is { } casting && casting.AllActors.Any()
            ? casting.AllActors.OfType<Component>().Where(actor => actor.Exists())
            .Select(actor => Describe(stage, actor.SceneObject, (IActor)actor, casting))
            : SceneCast.Touchables(stage).Select(toy => Describe(stage, toy, null, null));

    /// <summary>
    /// Actor and casting come together or not at all, which is why a known actor is enough for
    /// casting! below.
    /// </summary>
    private static object Describe(Stage stage, SceneObject toy, IActor? actor, ICastingService? casting)
    {
        Vector3 position = toy.Transform.Position;
        // In parts of the screen: a toy in the middle gives 0.5 and 0.5, and one outside goes
        // below 0 or above 1.
        Vector2 view = ScreenPlaces.Of(toy).Center / stage.Get<Screen>().Size;
        return new
        {
            name = actor?.Name ?? SceneCast.CleanName(toy),
            position = new[] { Round(position.X), Round(position.Y), Round(position.Z) },
            view = new[] { Round(view.X), Round(view.Y) },
            owner = actor == null ? null : casting!.GetActorOwnerStream(actor).Value?.GetType().Name,
            traits = actor?.Traits.ActiveTraits.OfType<Trait>().Select(trait => trait.Name) ?? [],
            animation = toy.GetInChildren<Animator>() is { LayerCount: > 0 } animator ? animator.CurrentState().State.Name : null,
        };
    }

    /// <summary>A number that JSON can hold.</summary>
    private static float Round(float number) => float.IsFinite(number) ? MathF.Round(number, 3) : 0;
}
