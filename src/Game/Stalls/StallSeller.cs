using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Stalls;

/// <summary>Somebody behind a counter, who waves, looks at whoever comes, and serves.</summary>
internal sealed class StallSeller
{
    private const float SecondsBetweenWaves = 1;
    private const float GlanceAtChild = 1.1f;
    private const float GlanceAtPatron = 2;

    private readonly IActor seller;
    private readonly Transform child;
    private readonly Subject<Unit> waves = new();
    private readonly ObservableValue<bool> isWaving = new();

    /// <param name="owner">The activity that has the seller.</param>
    /// <param name="child">Where the child sits: the camera.</param>
    public StallSeller(IActor seller, BehaviourDescriptor wave, Transform child, Component owner)
    {
        (this.seller, this.child) = (seller, child);
        waves.ThrottleFirst(SecondsBetweenWaves).Do(_ => isWaving.Value = true).Select(_ => wave.Play(seller).WhenEnded()).Switch()
            .Subscribe(_ => isWaving.Value = false).AddTo(owner);
    }

    private IUltimateLookingController? Eyes => seller.GetActorComponent<IUltimateLookingController>();

    /// <summary>Who waves has no hand free.</summary>
    /// <param name="waving">Also says so, if there is one.</param>
    public Observable<Unit> WhenNotWaving(Trait? waving) => isWaving
        .CombineLatest(waving == null ? Observable.Return(false) : seller.GetTrait(waving), static (greets, waves) => !greets && !waves)
        .Where(static isFree => isFree)
        .AsUnitObservable();

    public void Wave() => waves.OnNext(Unit.Default);

    public void LookAtChild() => Eyes?.SetTemporaryObjectOfInterest(child, GlanceAtChild);

    public void LookAt(IActor patron)
    {
        if (patron.GetActorComponent<IAnchoringComponent>() is { } anchoring)
        {
            Eyes?.SetPointOfInterestStream(anchoring.GetPostionStream("drag").Until(After.Seconds(GlanceAtPatron)));
        }
    }

    /// <summary>At whoever comes next. If that is nobody, at the child.</summary>
    public void LookOutFor(IActor? patron)
    {
        if (patron == null)
        {
            LookAtChild();
        }
        else
        {
            LookAt(patron);
        }
    }

    /// <summary>Takes a thing and puts it on the counter. It is there in the end, even if the seller was disturbed.</summary>
    public Observable<Unit> Serve(IActor item, IActivity owner, StallService way) => Cold.Defer(() =>
    {
        IHoldActorBehaviour? hold = way.Hold.Run<IHoldActorBehaviour>(seller).Behaviour;
        return (way.Serve.Run<IEmittingBehaviour>(seller).Behaviour?.Activate() ?? Observable.Empty<BehaviourEmission>())
            .Do(moment =>
            {
                if (moment == way.PickUp)
                {
                    hold?.Activate((item, "hold"));
                }
            })
            .Where(moment => moment == way.Ended)
            .Take(1)
            .WhenEnded()
            .Do(_ =>
            {
                seller.GetActorComponent<INewInventoryComponent>()?.RemoveActor(item, owner, free: false);
                hold?.Stop();
            });
    });
}

/// <summary>The move by which a seller serves, and its moments.</summary>
internal sealed record StallService(BehaviourDescriptor Serve, BehaviourDescriptor Hold, BehaviourEmission? PickUp, BehaviourEmission? Ended);
