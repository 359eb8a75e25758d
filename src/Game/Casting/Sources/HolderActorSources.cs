using R3;

namespace Bravonauts.Casting;

/// <summary>
/// The ground of sources that offer who holds the right number of things. The others are withdrawn, also those who never held anything.
/// </summary>
public abstract class HolderActorSource : LiveActorSource
{
    public int minNumberOfProps = 1;
    public int maxNumberOfProps = 1;

    [Inject]
    private readonly ICastingService castingService = null!;

    /// <summary>Whether somebody who joins the cast is watched.</summary>
    protected abstract bool IsHolder(IActor actor);

    /// <summary>Emits 1 for each thing that it takes, and -1 when it gives it away.</summary>
    protected abstract Observable<int>? HeldChanges(IActor holder);

    /// <summary>Emits whether a holder of the right number is offered now.</summary>
    protected abstract Observable<bool> MayBeOffered(IActor holder, bool hasRightNumber);

    protected override void OnStart() => castingService.ActorsStream().Where(IsHolder).Subscribe(Watch).AddTo(this);

    private void Watch(IActor holder)
    {
        if (HeldChanges(holder) is not { } changes)
        {
            return;
        }

        bool isOffered = false;
        changes.StartWith(0)
            .Scan((count, change) => count + change)
            .DistinctUntilChanged()
            .Select(count => MayBeOffered(holder, count >= minNumberOfProps && count <= maxNumberOfProps))
            .Switch()
            .Until(holder.OnDestroyed)
            .Subscribe(offers =>
            {
                isOffered = offers;
                Tell(holder, offers);
            })
            .AddTo(this);
        holder.OnDestroyed.Where(_ => isOffered).Subscribe(Withdraw).AddTo(this);
    }
}

/// <summary>Offers who holds the right number of things in its hands.</summary>
public sealed class NewActorsHoldingPropsSource : HolderActorSource
{
    /// <summary>Carries the filter for those who hold.</summary>
    [Required] public SceneObject? holderActorFilterObject;

    /// <summary>Carries the filter for what counts.</summary>
    [Required] public SceneObject? holdableActorFilterObject;

    private IActorFilter HolderFilter => field ??= holderActorFilterObject!.Get<IActorFilter>()!;

    private IActorFilter HoldableFilter => field ??= holdableActorFilterObject!.Get<IActorFilter>()!;

    protected override bool IsHolder(IActor actor) => HolderFilter.IsAllowed(actor);

    protected override Observable<int>? HeldChanges(IActor holder) => holder.GetActorComponent<INewInventoryComponent>() is { } hands
        ? hands.HeldStream
            .Select(taken => taken.Held)
            .Where(HoldableFilter.IsAllowed)
            .SelectMany(held => Observable.Return(held)
                .LostWith(_ => hands.ReleasedStream.Where(released => released.Held == held))
                .Select(_ => -1)
                .StartWith(1))
        : null;

    protected override Observable<bool> MayBeOffered(IActor holder, bool hasRightNumber) =>
        HolderFilter.IsAllowed(holder) ? Observable.Return(hasRightNumber) : Observable.Empty<bool>();
}

/// <summary>The same for those who carry things in the older way.</summary>
public sealed class ActorHoldingPropsSource : HolderActorSource
{
    /// <summary>What a held thing must carry to count.</summary>
    public Trait? propTypeTrait;

    /// <summary>The holder is offered while it has all of these, and again whenever it comes to have them.</summary>
    public List<Trait> traitsToWatch = [];

    /// <summary>Who has one of these when it joins the cast is never watched.</summary>
    public List<Trait> filterActorTraits = [];

    protected override bool IsHolder(IActor actor) => !actor.HasAny(filterActorTraits);

    protected override Observable<int>? HeldChanges(IActor holder) => holder.GetActorComponent<IInventoryComponent>() is { } inventory
        ? inventory.HeldActors.Added.Where(entry => entry.Key.Has(propTypeTrait)).Select(_ => 1)
            .Merge(inventory.HeldActors.Removed.Where(entry => entry.Key.Has(propTypeTrait)).Select(_ => -1))
        : null;

    protected override Observable<bool> MayBeOffered(IActor holder, bool hasRightNumber) => hasRightNumber
        ? Observable.Merge(traitsToWatch.Select(holder.GetTrait)).AsUnitObservable().StartWith(Unit.Default)
            .Select(_ => holder.HasAll(traitsToWatch))
            .DistinctUntilChanged()
            .Where(hasAll => hasAll)
        : Observable.Return(false);
}
