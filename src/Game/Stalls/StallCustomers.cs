using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Stalls;

internal static class StallCustomers
{
    /// <summary>Whom to ask for a visit: the one that the child used last, then the nearest.</summary>
    public static IEnumerable<IActor> ForVisit(this ICastingService castingService, IActivity stall, IActor? lastUsed, Vector3 place)
    {
        List<IActor> others =
        [
            .. castingService.AllActors
                .Where(actor => actor != lastUsed && !castingService.IsOwner(actor, stall))
                .OrderBy(actor => Vector3.DistanceSquared(actor.Place(AnchoringComponent.OwnAnchor), place)),
        ];
        return lastUsed == null || castingService.IsOwner(lastUsed, stall) ? others : others.Prepend(lastUsed);
    }
}
