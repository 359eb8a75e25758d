using System.Numerics;
using System.Reflection;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;

namespace Rehearsals;

/// <summary>
/// Notes what is seen and heard of whoever does what he can, and what is still different about him when it is over. Each deed is done on a
/// meadow of its own.
/// </summary>
internal static class DeedsReader
{
    private const float SecondsAfterwards = 2;
    private const float Above = 3;

    /// <summary>When one looks at him, in seconds. What takes longer is stopped.</summary>
    private static readonly float[] Moments = [0.2f, 0.6f, 1.4f, 3];

    public static Looks Read(Stage stage, int luck)
    {
        Looks looks = new();
        HashSet<object> done = [];
        foreach (Figure figure in Cast())
        {
            Meadow? meadow = Meadow.Open(stage, figure, luck);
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
                meadow ??= Meadow.Open(stage, figure, luck);
                if (TryWatch(stage, looks, name, meadow, meadow.Doer.Abilities.ElementAt(i)))
                {
                    done.Add(MakerOf(known));
                }

                meadow = null;
            }
        }

        return looks;
    }

    /// <summary>What all can do is noted of the first.</summary>
    private static IEnumerable<Figure> Cast() => OwnTypes.In(typeof(Heroes).Assembly)
        .SelectMany(static type => OwnTypes.FieldsOf(type, BindingFlags.Static | BindingFlags.Public))
        .Where(static field => field.FieldType == typeof(Figure)).Select(static field => (Figure)field.GetValue(null)!)
        .OrderBy(static figure => figure != Heroes.Kippo).ThenBy(static figure => figure.Name, StringComparer.Ordinal);

    /// <summary>The asset from which several figures have it, or what it is.</summary>
    private static object MakerOf(IActorBehaviour deed) =>
        deed.GetType().GetProperty("Settings", BindingFlags.Instance | BindingFlags.NonPublic)?.GetValue(deed) ?? deed.GetType();

    private static bool TryWatch(Stage stage, Looks looks, string name, Meadow meadow, IActorBehaviour deed)
    {
        if (name.Split(' ').Any(static word => word is "Fall" or "SlowFall"))
        {
            meadow.Doer.Transform.Position = new Vector3(0, Above, 0);
        }

        using Portrait portrait = new(stage, looks, name, meadow.Doer, meadow.Thing);
        if (!new Deed(deed, meadow).TryBegin(answer => portrait.Note("tells", answer)))
        {
            return false;
        }

        float past = 0;
        foreach (float moment in Moments)
        {
            stage.Run(moment - past);
            past = moment;
            portrait.Take(moment);
        }

        deed.Stop();
        stage.Run(SecondsAfterwards);
        portrait.Take("afterwards");
        return true;
    }
}
