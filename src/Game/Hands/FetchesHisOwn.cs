/*
 * Sends the owner to pick up the thing: while the idle traits of both are true, a 1.5-second tick
 * keeps calling Offer.
 */
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Hands;

/// <summary>Somebody picks up again what belongs to him: there are toys that take people only with empty hands.</summary>
public sealed class FetchesHisOwn : FetchingActivity
{
    private const float SecondsToNotice = 1.5f;

    [Required] public MonoActor? owner;
    [Required] public MonoActor? thing;
    public SimpleBehavioursActivactor simpleBehaviours = new();

    protected override SimpleBehavioursActivactor WhileFetching => simpleBehaviours;

    protected override void OnStart() => owner!.GetTrait(Traits.Idle)
        .CombineLatest(thing!.GetTrait(Traits.Idle), static (hasTime, liesAbout) => hasTime && liesAbout)
        .While(static () => Every.Seconds(SecondsToNotice))
        .Subscribe(_ => Offer(owner, thing))
        .AddTo(this);

    /// <summary>
    /// Watches only the thing: once it stops being idle before the owner arrives, Offer picks
    /// nothing up and frees the owner.
    /// </summary>
    protected override Observable<Unit> CalledOff(IActor actor, IActor thing) =>
        thing.GetTrait(Traits.Idle).Where(static liesAbout => !liesAbout).AsUnitObservable();
}
