using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Rehearsals;

/// <summary>
/// Notes what is seen and heard of toys at play. Each stands alone on its plot of the playground, is left alone for a while, and then tapped and
/// pulled. Whatever is different afterwards, there and all around it, is its answer.
/// </summary>
internal sealed class PlayReader
{
    private const float SecondsToWake = 0.5f;
    private const float SecondsAlone = 1;
    private const float SecondsToRest = 2;

    /// <summary>Seconds after a touch at which a look is taken.</summary>
    private const float Soon = 0.25f;
    private const float Later = 1.2f;

    /// <summary>What is less isn't seen.</summary>
    private const float Twitch = 0.02f;

    /// <summary>What chance decides is the same after each touch.</summary>
    private const int Dice = 7;

    private static readonly Vector2 Pull = new(160, 90);

    private readonly Stage stage;
    private readonly Looks looks;
    private readonly Finger finger;
    private readonly HashSet<string> heard = [];

    private PlayReader(Stage stage, Looks looks) => (this.stage, this.looks, finger) = (stage, looks, new Finger(stage));

    /// <param name="known">What has been touched already: all plots lie under the same clouds.</param>
    public static void Read(Stage stage, string plot, Looks looks, HashSet<string> known)
    {
        stage.Scenes.Open(plot);
        PlayReader reader = new(stage, looks);
        using IDisposable listening = stage.Get<SoundSystem>().Started.Subscribe(sound => reader.heard.Add(LooksReader.NameOf(sound.Clip.Name)));
        reader.LeaveAlone(plot);
        foreach (SceneObject toy in SceneCast.Touchables(stage).Where(toy => !IsAlive(toy) && known.Add(NameOf(toy))))
        {
            reader.Touch(toy, "tapped", place => reader.finger.Tap(place));
            reader.Touch(toy, "pulled", place => reader.finger.Drag(place, place + Pull));
        }
    }

    /// <summary>Whoever has a body of his own goes where he likes, and moves in his own manner.</summary>
    private static bool IsAlive(SceneObject thing) =>
        thing.GetInParents<MonoActor>() is { } actor && actor.GetInChildren<SkinnedMeshRenderer>() != null;

    /// <summary>There are seats on many things.</summary>
    private static string NameOf(SceneObject toy) =>
        LooksReader.NameOf(toy.Transform.Parent is { } holder ? $"{toy.Name} of {holder.SceneObject.Name}" : toy.Name);

    private void LeaveAlone(string plot)
    {
        stage.Run(SecondsToWake);
        if (stage.Scenes.Active.FindAll<Body>().Exists(static body => !body.isKinematic))
        {
            // What pushes and pulls each other ends in another place on each kind of processor.
            return;
        }

        Dictionary<SceneObject, Looks> before = Look();
        stage.Run(SecondsAlone);
        Compare($"{plot} alone", "", before, Look());
    }

    private void Touch(SceneObject toy, string how, Action<Vector2> touch)
    {
        if (toy.IsDestroyed || !toy.ActiveInHierarchy || !ScreenPlaces.TryFindTouchable(toy, out _))
        {
            return;
        }

        // What moves anyway does not answer.
        Dictionary<SceneObject, Looks> before = Look();
        stage.Run(Soon);
        Dictionary<SceneObject, Looks> now = Look();
        HashSet<SceneObject> restless = [.. now.Where(thing => !before.TryGetValue(thing.Key, out Looks? was) || Changes(was, thing.Value).Any())
            .Select(static thing => thing.Key)];
        if (toy.IsDestroyed || !ScreenPlaces.TryFindTouchable(toy, out Vector2 place))
        {
            return;
        }

        string name = $"{NameOf(toy)} {how}";
        heard.Clear();
        Rng.Source.Seed(Dice);
        touch(place);
        stage.Run(Soon);
        Dictionary<SceneObject, Looks> soon = Look();
        Compare(name, "", now, soon, restless);
        stage.Run(Later - Soon);
        Compare(name, "then-", soon, Look(), restless);
        foreach (string sound in heard)
        {
            looks.Note(name, "heard", LookValue.Parse(sound));
        }

        stage.Run(SecondsToRest);
    }

    /// <summary>At all that is to be seen but those who are alive, and limbs: a body shows what they do.</summary>
    private Dictionary<SceneObject, Looks> Look()
    {
        Camera eye = stage.Get<Visibility>().Cameras[0];
        return SceneCast.All(stage).Where(static thing => thing.ActiveInHierarchy && IsSeen(thing) && !IsAlive(thing)
                && thing.Transform.Parent?.SceneObject.GetInParents<SkinnedMeshRenderer>() == null)
            .ToDictionary(static thing => thing, thing => LooksReader.ReadAlone(thing, eye));
    }

    private static bool IsSeen(SceneObject thing) => thing.GetInChildren<Renderer>() != null || thing.GetInChildren<Graphic>() != null;

    private void Compare(string touched, string when, Dictionary<SceneObject, Looks> before, Dictionary<SceneObject, Looks> now,
        HashSet<SceneObject>? except = null)
    {
        foreach ((SceneObject thing, Looks look) in now)
        {
            if (except?.Contains(thing) == true)
            {
                continue;
            }

            string name = $"{touched}/{LooksReader.NameOf(thing.Name)}";
            if (!before.TryGetValue(thing, out Looks? was))
            {
                looks.Note(name, $"{when}comes", LookValue.Parse("yes"));
                was = new Looks();
            }

            foreach ((string trait, LookValue value) in Changes(was, look))
            {
                looks.Note(name, when + trait, value);
            }
        }

        foreach (SceneObject gone in before.Keys.Where(thing => !now.ContainsKey(thing)))
        {
            looks.Note($"{touched}/{LooksReader.NameOf(gone.Name)}", $"{when}goes", LookValue.Parse("yes"));
        }
    }

    private static IEnumerable<(string Trait, LookValue Value)> Changes(Looks before, Looks now)
    {
        foreach ((string trait, List<LookValue> values) in now.Of(""))
        {
            List<LookValue>? was = before.Of("").GetValueOrDefault(trait);
            if (was?.Count != values.Count || was.Zip(values).Any(static pair => !pair.First.IsLike(pair.Second) && pair.First.DistanceTo(pair.Second) > Twitch))
            {
                foreach (LookValue value in values)
                {
                    yield return (trait, value);
                }
            }
        }

        foreach (string trait in before.Of("").Keys.Where(trait => !now.Of("").ContainsKey(trait)))
        {
            yield return (trait, LookValue.Parse("usual"));
        }
    }
}
