using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Stalls;

internal static class StallCustomers
{
    /// <summary>Whom to ask for a visit: the one that the child used last, then the nearest.</summary>
    public static List<IActor> ForVisit(this ICastingService castingService, IActivity stall, IActor? lastUsed, Vector3 place) =>
    [
        .. castingService.AllActors.Where(actor => !castingService.IsOwner(actor, stall))
            .OrderBy(actor => actor != lastUsed)
            .ThenBy(actor => Vector3.DistanceSquared(actor.Place(AnchoringComponent.OwnAnchor), place)),
    ];
}
