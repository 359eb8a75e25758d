using System.IO.Hashing;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Grounds by the scenery that they were baked from. Baking takes longer than a picture, and a place has the same ground each time:
/// also when it was first opened where nobody saw it.
/// </summary>
internal sealed class BakedGrounds : IKept
{
    /// <summary>Whoever never changes scenes would else keep one for each that was ever baked.</summary>
    private const int Most = 6;

    private static readonly BakedGrounds All = new();

    /// <summary>The latest last.</summary>
    private readonly List<Known> grounds = [];

    /// <summary>All that the ground depends on, as a number that nothing else has.</summary>
    public static UInt128 Describe(NavGeometry geometry, NavSettings settings, Transform carrier, List<(NavArea Area, int Number)> areas)
    {
        var hash = new XxHash128();
        geometry.Describe(hash);
        Append(hash, settings.agentRadius, settings.agentHeight, settings.stepHeight, settings.maxSlope, settings.cellSize);
        foreach ((NavArea area, int number) in areas)
        {
            // Unlike the geometry they are not seen from the carrier.
            Append(hash, carrier.WorldMatrix);
            Append(hash, area.Transform.WorldMatrix);
            Append(hash, area.center, area.size);
            Append(hash, number, area.isClosed ? 1 : 0);
        }

        return hash.GetCurrentHashAsUInt128();
    }

    public static (GroundGrid Grid, GroundPatches Patches)? Find(UInt128 scenery)
    {
        lock (All.grounds)
        {
            int place = All.grounds.FindIndex(known => known.Scenery == scenery);
            if (place < 0)
            {
                return null;
            }

            Known found = All.grounds[place] with { LastAsked = KeptForScenes.Changes };
            All.grounds.RemoveAt(place);
            All.grounds.Add(found);
            return (found.Grid, found.Patches);
        }
    }

    public static void Add(UInt128 scenery, GroundGrid grid, GroundPatches patches)
    {
        lock (All.grounds)
        {
            if (All.grounds.Count == 0)
            {
                KeptForScenes.Add(All);
            }

            if (All.grounds.Count == Most)
            {
                All.grounds.RemoveAt(0);
            }

            All.grounds.Add(new Known(scenery, grid, patches, KeptForScenes.Changes));
        }
    }

    bool IKept.GoIfUnasked(int since)
    {
        lock (grounds)
        {
            grounds.RemoveAll(known => known.LastAsked < since);
            return grounds.Count == 0;
        }
    }

    private static void Append<T>(XxHash128 hash, params ReadOnlySpan<T> values) where T : unmanaged => hash.Append(MemoryMarshal.AsBytes(values));

    private readonly record struct Known(UInt128 Scenery, GroundGrid Grid, GroundPatches Patches, int LastAsked);
}
