using Bravonauts.Casting;
using R3;

namespace Bravonauts.InView;

internal static class Resting
{
    /// <summary>Emits each actor whenever it has been idle for so long, and nobody has taken it meanwhile.</summary>
    public static Observable<IActor> WhoRests(this ICastingService castingService, Trait idleTrait, float seconds) => castingService.ActorsStream()
        .SelectMany(actor => actor.GetTrait(idleTrait)
            .While(() => After.Seconds(seconds))
            .Until(actor.OnDestroyed)
            .Select(_ => actor));
}
