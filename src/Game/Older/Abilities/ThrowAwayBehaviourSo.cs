using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Hands;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Gets rid of what a hand holds: it flies off over the top of the picture, or is gone at once. To put a thing down again,
/// or to give it to somebody, ask the hands: <see cref="INewInventoryComponent"/>.
/// </summary>
public sealed class ThrowAwayBehaviourSo : BehaviourSo<ThrowAwayBehaviour, ThrowAwayBehaviourSo>
{
    public AnimationTriggerVo gesture = new();

    protected override void Register(IActor actor, ThrowAwayBehaviour behaviour) => actor.AddBehaviour<IThrowAwayBehaviour>(behaviour);
}

public sealed class ThrowAwayBehaviour(IActor actor, ThrowAwayBehaviourSo settings)
    : ActorBehaviour<ThrowAwayBehaviourSo>(actor, settings), IThrowAwayBehaviour
{
    private const float SecondsToThrow = 0.3f;
    private const float UnitsPerSecond = 18;
    private const float AbovePicture = 1.1f;
    private const float Scatter = 0.1f;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject(Optional = true)]
    private readonly IActorCache? actorCache;

    public Observable<bool> Activate((PegType, bool) target) => Cold.Defer(() =>
    {
        (PegType hand, bool isInstantaneous) = target;
        if (HeldOn(hand) is not { } thing)
        {
            return Observable.Return(false);
        }

        if (isInstantaneous)
        {
            InFlight.Take(castingService, thing)?.PutAway(actorCache);
            return Observable.Return(true);
        }

        if (Settings.gesture.AnimatorStateId != null)
        {
            Need<IAnimatorComponent>().TriggerAnimation(Settings.gesture).WhenOver().Until(Actor.OnDestroyed).Subscribe();
        }

        return After.Seconds(SecondsToThrow).Select(_ => Actor.Holds(thing) && Throw(thing));
    });

    /// <summary>What is on its way goes on.</summary>
    public override void Stop() { }

    /// <summary>Of two things on such hands the first.</summary>
    private IActor? HeldOn(PegType hand) => Actor.GetActorComponent<NewActorInventoryActivity>()?.HoldInventory.Values
        .FirstOrDefault(slot => slot.SnapPeg.GetPegType == hand && slot.HeldActor.Value != null)?.HeldActor.Value;

    private bool Throw(IActor thing)
    {
        Vector3 seen = mainCamera.WorldToViewport(thing.Place(AnchoringComponent.OwnAnchor));
        Vector3 goal = mainCamera.ViewportToWorld(new Vector3(seen.X + Rng.Range(-Scatter, Scatter), AbovePicture, seen.Z));
        if (InFlight.Take(castingService, thing) is not { } flight)
        {
            return false;
        }

        thing.GetActorComponent<IAnchoringComponent>()!.MoveAnchorTo(goal, UnitsPerSecond, Ease.Linear, speedBased: true,
            AnchoringComponent.OwnAnchor, PathType.Linear, lookAhead: false)
            .Until(thing.OnDestroyed)
            .Subscribe(_ => flight.PutAway(actorCache));
        return true;
    }
}
