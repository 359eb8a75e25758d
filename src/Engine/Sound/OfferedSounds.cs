using R3;

namespace Engine;

/// <summary>What the banks offer by name. Of two equal names the newer bank's counts.</summary>
internal sealed class OfferedSounds
{
    private readonly Dictionary<string, string> replacements = [];
    private readonly HashSet<string> missing = [];

    /// <summary>The newest last.</summary>
    public List<SoundBank> Banks { get; } = [];

    public IReadOnlySet<string> Missing => missing;

    /// <summary>The bank with this name in one of its lists. Names that stand for nothing are not missed.</summary>
    public SoundBank? Find<TData>(string? name, Func<SoundBank, Dictionary<string, TData>> list)
    {
        if (name is null or "" or "[None]" or "Unassigned")
        {
            return null;
        }

        for (int i = Banks.Count - 1; i >= 0; i--)
        {
            if (list(Banks[i]).ContainsKey(name))
            {
                return Banks[i];
            }
        }

        missing.Add(name);
        return null;
    }

    /// <summary>The name that answers to this one now.</summary>
    public string? Replaced(string? name) => name != null && replacements.TryGetValue(name, out string? other) ? other : name;

    public IDisposable Replace(string name, string by)
    {
        replacements[name] = by;
        return Disposable.Create(() =>
        {
            // The next scene may have its own already.
            if (replacements.GetValueOrDefault(name) == by)
            {
                replacements.Remove(name);
            }
        });
    }
}
