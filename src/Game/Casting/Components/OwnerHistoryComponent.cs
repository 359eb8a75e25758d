/*
 * Follows the actor's owner through the casting service from its start on and keeps the newest
 * two. Both properties are set before the stream speaks, so listeners can read them. The stream
 * repeats nothing to latecomers; they have to read CurrentOwner.
 */
using R3;

namespace Bravonauts.Casting;

/// <summary>Remembers where an actor came from.</summary>
public interface IOwnerHistoryComponent : IActorComponent
{
    IActivity? CurrentOwner { get; }

    IActivity? LastOwner { get; }

    Observable<IActivity> OwnerStream { get; }
}

public sealed class OwnerHistoryComponent : Component, IOwnerHistoryComponent
{
    private readonly Subject<IActivity> ownerStream = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    public IActivity? CurrentOwner { get; private set; }

    public IActivity? LastOwner { get; private set; }

    public Observable<IActivity> OwnerStream => ownerStream;

    protected override void OnStart() => castingService.GetActorOwnerStream(Get<IActor>()!).Subscribe(owner =>
    {
        // Has to come first, or the previous owner is lost: after A and then B, this holds A.
        LastOwner = CurrentOwner;
        CurrentOwner = owner;
        ownerStream.OnNext(owner);
    }).AddTo(this);
}
