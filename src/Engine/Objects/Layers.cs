using System.Numerics;

namespace Engine;

/// <summary>The 32 layers by name. They decide what collides, what a ray meets and what a camera draws.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int IgnoreRays = 2;
    public const int UI = 5;

    /// <summary>Every layer.</summary>
    public const int Everything = -1;

    /// <summary>Every layer but the one that rays ignore.</summary>
    public const int DefaultMask = ~(1 << IgnoreRays);

    private static readonly Lock Gate = new();
    private static readonly string?[] Names = new string?[32];

    static Layers()
    {
        Names[Default] = "Default";
        Names[IgnoreRays] = "IgnoreRays";
        Names[UI] = "UI";
    }

    /// <summary>The layer of this name, given a free number when it is first asked for.</summary>
    public static int Named(string name)
    {
        lock (Gate)
        {
            int known = Array.IndexOf(Names, name);
            if (known >= 0)
            {
                return known;
            }

            int free = Array.LastIndexOf(Names, null);
            if (free < 0)
            {
                throw new InvalidOperationException($"No layer is left for '{name}'.");
            }

            Names[free] = name;
            return free;
        }
    }

    public static int Mask(params ReadOnlySpan<string> names)
    {
        int mask = 0;
        foreach (string name in names)
        {
            mask |= 1 << Named(name);
        }

        return mask;
    }

    public static bool Contains(int mask, int layer) => (mask & (1 << layer)) != 0;

    /// <summary>A mask in words, as "Default UI" or "all but IgnoreRays": its numbers depend on who was first to ask for a layer.</summary>
    public static string Describe(int mask)
    {
        bool isMost = BitOperations.PopCount((uint)mask) > Names.Length / 2;
        IEnumerable<string> named = Names.Where((name, layer) => name != null && Contains(mask, layer) != isMost).Order(StringComparer.Ordinal)!;
        return (isMost ? "all but " : "") + string.Join(' ', named);
    }
}
