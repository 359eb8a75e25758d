using System.Runtime.CompilerServices;
using Bravonauts.Casting;

namespace Bravonauts.Leisure;

/// <summary>What everybody did lately: next they do something else, and between the two they catch their breath.</summary>
internal sealed class Lately(RandomSource random)
{
    private const int MostChoicesKept = 4;

    /// <summary>Meanwhile a friend may come to see him.</summary>
    private static readonly FloatRange SecondsOfBreath = new(2, 8);

    /// <summary>Whoever is gone must not be kept in memory.</summary>
    private readonly ConditionalWeakTable<IActor, Memory> memories = [];

    /// <summary>Any toy, seat, dish or friend that he hasn't chosen lately, or else the one that is longest ago.</summary>
    public T? Pick<T>(IActor actor, IEnumerable<T> choices) where T : class
    {
        List<object> chosen = memories.GetOrCreateValue(actor).Choices;
        T[] all = [.. choices];
        T[] others = [.. all.Where(choice => !chosen.Contains(choice))];
        T? next = others.Length > 0 ? others[random.Range(0, others.Length)] : all.MinBy(chosen.IndexOf);
        if (next != null)
        {
            chosen.Remove(next);
            chosen.Add(next);
            chosen.RemoveRange(0, Math.Max(0, chosen.Count - MostChoicesKept));
        }

        return next;
    }

    /// <summary>Begins the first that is possible; what he did last only if there is nothing else.</summary>
    public IPastime? Begin(IActor actor, IEnumerable<IPastime> pastimes)
    {
        Memory memory = memories.GetOrCreateValue(actor);
        IPastime? next = pastimes.OrderBy(pastime => pastime == memory.Pastime).FirstOrDefault(pastime => pastime.TryBegin(actor));
        memory.Pastime = next ?? memory.Pastime;
        return next;
    }

    public void CatchBreath(IActor actor) => memories.GetOrCreateValue(actor).RestsUntil = Time.Now + SecondsOfBreath.Pick(random);

    public bool HasRested(IActor actor) => !memories.TryGetValue(actor, out Memory? memory) || Time.Now >= memory.RestsUntil;

    private sealed class Memory
    {
        public IPastime? Pastime;

        /// <summary>The latest is at the end.</summary>
        public readonly List<object> Choices = [];
        public double RestsUntil;
    }
}
