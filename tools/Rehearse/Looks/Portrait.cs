/*
 * Compares an actor with how it was when the portrait began. The constructor keeps a baseline: the
 * objects active on the stage, the actor's measured values and the names of its active traits.
 * Each Take reads all three again and writes what differs into the shared Looks. The baseline
 * isn't moved on, so every moment is measured from the beginning and not from the Take before.
 * Sounds go another way: a subscription notes them as they start, until Dispose ends it.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Rehearsals;

/// <summary>Notes what is seen and heard of somebody, and of what comes along with it, as far as it is different from how it was at first.</summary>
/// <param name="thing">With which he does it, if any.</param>
internal sealed class Portrait : IDisposable
{
    private readonly Stage stage;
    private readonly Looks looks;
    private readonly string name;
    private readonly MonoActor actor;
    private readonly MonoActor? thing;
    private readonly HashSet<SceneObject> known;
    private readonly Dictionary<string, LookValue> before;
    private readonly HashSet<string> traits;
    private readonly IDisposable hearing;

    public Portrait(Stage stage, Looks looks, string name, MonoActor actor, MonoActor? thing = null)
    {
        (this.stage, this.looks, this.name, this.actor, this.thing) = (stage, looks, name, actor, thing);
        known = [.. Seen()];
        (before, traits) = (Describe(), [.. Traits()]);
        // Whatever starts to sound is noted, from whomever it comes, and without a moment, since
        // it isn't tied to a Take.
        hearing = stage.Get<SoundSystem>().Started.Subscribe(sound => NoteOther(LooksReader.NameOf(sound.Clip.Name), "is", "heard"));
    }

    public void Dispose() => hearing.Dispose();

    public void Note(string trait, object value) => Note("", trait, value);

    /// <param name="moment">What it is called in the record.</param>
    public void Take(object moment)
    {
        string when = $", {moment}";
        // Describe gives the same keys each time, which the lookup in the baseline relies on: a
        // key that is there only sometimes would throw here.
        foreach ((string trait, LookValue value) in Describe().Where(now => !before[now.Key].IsLike(now.Value)))
        {
            looks.Note(name + when, trait, value);
        }

        string[] now = [.. Traits()];
        // With A and B at first and B and C now, this notes "is C", and the next line "isn't A".
        Array.ForEach([.. now.Except(traits)], trait => Note(when, "is", trait));
        Array.ForEach([.. traits.Except(now)], trait => Note(when, "isn't", trait));
        // What is found here isn't added to the known, so what stays is named again at the next
        // Take.
        foreach (SceneObject shown in Seen().Where(IsNew))
        {
            NoteOther(LooksReader.NameOf(shown.Name), "is", "shown");
            if (shown.Get<ParticleSystem>() is { } grains)
            {
                looks.Note($"{name}, {LooksReader.NameOf(shown.Name)}", "color", LookValue.Of(grains.startColors.Evaluate(0), grains.startColors.Evaluate(1)));
            }
        }
    }

    /// <summary>Of what has many parts one says enough.</summary>
    private bool IsNew(SceneObject shown) =>
        !known.Contains(shown) && (shown.Get<ParticleSystem>() != null || shown.Transform.Parent is not { } holder || known.Contains(holder.SceneObject));

    /// <summary>A line of its own, since it may be there by chance.</summary>
    private void NoteOther(string other, string trait, string value) => looks.Note($"{name}, {other}", trait, LookValue.Parse(value));

    /// <summary>
    /// Commas, semicolons and colons separate the parts of a record's line, so they are taken out
    /// of free text: "Hi, you: go" becomes "Hi you go".
    /// </summary>
    private void Note(string when, string trait, object value) =>
        looks.Note(name + when, trait, LookValue.Parse(string.Concat(value.ToString()!.Split(',', ';', ':'))));

    private Dictionary<string, LookValue> Describe()
    {
        PrefabReferences parts = actor.Get<PrefabReferences>()!;
        Transform view = parts.View!;
        // Idle layers say nothing, and a move that runs on both layers is told once: Idle and Wave
        // give "Wave", Walk and Wave give "Walk + Wave".
        string[] moves = [.. Enumerable.Range(0, 2).Select(layer => parts.Animator!.CurrentState(layer).Name).Where(static move => move != "Idle").Distinct()];
        return new()
        {
            ["at"] = LookValue.Of(actor.Transform.Position),
            ["ahead"] = LookValue.Of(actor.Transform.Forward),
            ["up"] = LookValue.Of(actor.Transform.Up),
            ["size"] = LookValue.Of(view.WorldScale.Y),
            ["does"] = LookValue.Parse(moves.Length == 0 ? "nothing" : string.Join(" + ", moves)),
            ["face"] = LookValue.Of(parts.FaceRenderer is { } face ? face.Overrides.GetVector("_Offset").AsVector3() : default),
            ["shown"] = LookValue.Of(view.SceneObject.GetAllInChildren<Renderer>().Count(static part => part.Enabled)),
            ["thing"] = LookValue.Of(thing == null ? default : thing.Transform.Position),
            ["thingsize"] = LookValue.Of(thing == null ? 0 : thing.Transform.WorldScale.Y),
        };
    }

    private IEnumerable<string> Traits() => actor.Traits.ActiveTraits.OfType<Trait>().Select(static trait => trait.Name);

    /// <summary>
    /// Looks at the stage anew whenever it is enumerated; who needs a snapshot must copy it, as the
    /// constructor does.
    /// </summary>
    private IEnumerable<SceneObject> Seen() => SceneCast.All(stage).Where(static thing => thing.ActiveInHierarchy);
}
