using Bravonauts.Casting;
using Bravonauts.Hands;
using quillory.bulkavalorix.castingSystem;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Whoever has so many umbrellas or the like in certain hands, and no more, sinks slowly. Where a source tells who does, take
/// <see cref="NewSlowFallActivity"/>.
/// </summary>
public sealed class SlowFallWithPropActivity : SlowFalls
{
    /// <summary>One of them on a thing lets it count.</summary>
    public List<Trait> possibleProps = [];
    public List<PegType> pegsToWatch = [PegTypes.Hand];
    public int propCount = 1;

    protected override Observable<bool> MaySink(IActor actor) => actor.GetActorComponent<NewActorInventoryActivity>() is { } hands
        ? Observable.CombineLatest(hands.HoldInventory.Values.Where(IsWatched).Select(static slot => slot.HeldActor))
            .Select(held => held.Count(thing => thing?.HasAny(possibleProps) == true) == propCount)
        : Observable.Empty<bool>();

    private bool IsWatched(IHoldSlot slot) => slot.SnapPeg.GetPegType is { } type && pegsToWatch.Contains(type);
}
