using System.Numerics;
using System.Reflection;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;
using R3;

namespace Rehearsals;

/// <summary>
/// Notes what is seen and heard of whoever does what he can, and what is still different about him when it is over. Each deed is done on a
/// meadow of its own.
/// </summary>
internal sealed class DeedsReader : IDisposable
{
    private const float SecondsAfterwards = 2;
    private const float Above = 3;

    /// <summary>When one looks at him, in seconds. What takes longer is stopped.</summary>
    private static readonly float[] Moments = [0.2f, 0.6f, 1.4f, 3];

    private readonly Stage stage;
    private readonly Looks looks;
    private readonly string name;
    private readonly Meadow meadow;
    private readonly HashSet<SceneObject> known;
    private readonly IDisposable hearing;

    private DeedsReader(Stage stage, Looks looks, string name, Meadow meadow)
    {
        (this.stage, this.looks, this.name, this.meadow) = (stage, looks, name, meadow);
        known = [.. Seen()];
        hearing = stage.Get<SoundSystem>().Started.Subscribe(sound => Note("", "heard", LooksReader.NameOf(sound.Clip.Name)));
    }

    public static Looks Read(Stage stage, int luck)
    {
        Looks looks = new();
        HashSet<object> done = [];
        foreach (Figure figure in Cast())
        {
            Meadow? meadow = Meadow.Open(stage, figure);
            HashSet<string> names = [];
            foreach ((int i, IActorBehaviour known) in meadow.Doer.Abilities.ToArray().Index())
            {
                string tags = string.Join(' ', known.Tags.OfType<ScriptableBehaviourTag>().Select(static tag => tag.Name));
                string name = $"{figure.Name} {(names.Add(tags) && tags.Length > 0 ? tags : $"{tags} {known.GetType().Name}".Trim())}";
                if (done.Contains(MakerOf(known)))
                {
                    continue;
                }

                // He learns it anew on each meadow, always in the same order.
                meadow ??= Meadow.Open(stage, figure);
                Rng.Source.Seed(luck);
                using DeedsReader reader = new(stage, looks, name, meadow);
                if (reader.TryWatch(meadow.Doer.Abilities.ElementAt(i)))
                {
                    done.Add(MakerOf(known));
                }

                meadow = null;
            }
        }

        return looks;
    }

    public void Dispose() => hearing.Dispose();

    /// <summary>What all can do is noted of the first.</summary>
    private static IEnumerable<Figure> Cast() => OwnTypes.In(typeof(Heroes).Assembly)
        .SelectMany(static type => OwnTypes.FieldsOf(type, BindingFlags.Static | BindingFlags.Public))
        .Where(static field => field.FieldType == typeof(Figure)).Select(static field => (Figure)field.GetValue(null)!)
        .OrderBy(static figure => figure != Heroes.Kippo).ThenBy(static figure => figure.Name, StringComparer.Ordinal);

    /// <summary>The asset from which several figures have it, or what it is.</summary>
    private static object MakerOf(IActorBehaviour deed) =>
        deed.GetType().GetProperty("Settings", BindingFlags.Instance | BindingFlags.NonPublic)?.GetValue(deed) ?? deed.GetType();

    private bool TryWatch(IActorBehaviour deed)
    {
        if (name.Split(' ').Any(static word => word is "Fall" or "SlowFall"))
        {
            meadow.Doer.Transform.Position = new Vector3(0, Above, 0);
        }

        Dictionary<string, LookValue> before = Describe();
        HashSet<string> traits = [.. TraitNames()];
        if (!new Deed(deed, meadow).TryBegin(answer => Note("", "tells", answer)))
        {
            return false;
        }

        float past = 0;
        foreach (float moment in Moments)
        {
            stage.Run(moment - past);
            past = moment;
            Compare($", {moment}", before, traits);
        }

        deed.Stop();
        stage.Run(SecondsAfterwards);
        Compare(", afterwards", before, traits);
        return true;
    }

    private void Compare(string when, Dictionary<string, LookValue> before, HashSet<string> traits)
    {
        foreach ((string trait, LookValue value) in Describe().Where(now => !before[now.Key].IsLike(now.Value)))
        {
            looks.Note(name + when, trait, value);
        }

        string[] now = [.. TraitNames()];
        Array.ForEach([.. now.Except(traits)], trait => Note(when, "is", trait));
        Array.ForEach([.. traits.Except(now)], trait => Note(when, "isn't", trait));
        foreach (SceneObject shown in Seen().Where(shown => !known.Contains(shown)))
        {
            Note(when, "shows", LooksReader.NameOf(shown.Name));
            if (shown.Get<ParticleSystem>() is { } grains)
            {
                looks.Note($"{name}, {LooksReader.NameOf(shown.Name)}", "color", LookValue.Of(grains.startColors.Evaluate(0), grains.startColors.Evaluate(1)));
            }
        }
    }

    private void Note(string when, string trait, object value) => looks.Note(name + when, trait, LookValue.Parse(string.Concat(value.ToString()!.Split(',', ';', ':'))));

    private Dictionary<string, LookValue> Describe()
    {
        PrefabReferences parts = meadow.Doer.Get<PrefabReferences>()!;
        Transform view = parts.View!;
        string[] moves = [.. Enumerable.Range(0, 2).Select(layer => parts.Animator!.CurrentState(layer).Name).Where(static move => move != "Idle").Distinct()];
        return new()
        {
            ["at"] = LookValue.Of(meadow.Doer.Transform.Position),
            ["ahead"] = LookValue.Of(meadow.Doer.Transform.Forward),
            ["up"] = LookValue.Of(meadow.Doer.Transform.Up),
            ["size"] = LookValue.Of(view.WorldScale.Y),
            ["does"] = LookValue.Parse(moves.Length == 0 ? "nothing" : string.Join(" + ", moves)),
            ["face"] = LookValue.Of(parts.FaceRenderer is { } face ? face.Overrides.GetVector("_Offset").AsVector3() : default),
            ["shown"] = LookValue.Of(view.SceneObject.GetAllInChildren<Renderer>().Count(static part => part.Enabled)),
            ["thing"] = LookValue.Of(meadow.Thing.Transform.Position),
            ["thingsize"] = LookValue.Of(meadow.Thing.Transform.WorldScale.Y),
        };
    }

    private IEnumerable<string> TraitNames() => meadow.Doer.Traits.ActiveTraits.OfType<Trait>().Select(static trait => trait.Name);

    private IEnumerable<SceneObject> Seen() => SceneCast.All(stage).Where(static thing => thing.ActiveInHierarchy);
}
