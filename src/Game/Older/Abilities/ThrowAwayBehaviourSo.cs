using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Hands;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Gets rid of what it holds: one thing flies off over the top of the picture, or all of them are gone at once. To put a thing down again,
/// or to give it to somebody, ask the hands: <see cref="INewInventoryComponent"/>.
/// </summary>
public sealed class ThrowAwayBehaviourSo : BehaviourSo<ThrowAwayBehaviour, ThrowAwayBehaviourSo>
{
    public AnimationTriggerVo gesture = new();

    protected override void Register(IActor actor, ThrowAwayBehaviour behaviour) => actor.AddBehaviour<IThrowAwayBehaviour>(behaviour);
}

public sealed class ThrowAwayBehaviour(IActor actor, ThrowAwayBehaviourSo settings) : ActorBehaviour<ThrowAwayBehaviourSo>(actor, settings), IThrowAwayBehaviour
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
        IActor[] things = [.. HeldOn(hand)];
        if (things.Length == 0)
        {
            return Observable.Return(false);
        }

        if (isInstantaneous)
        {
            Array.ForEach(things, thing => InFlight.Take(castingService, thing)?.PutAway(actorCache));
            return Observable.Return(true);
        }

        if (Settings.gesture.AnimatorStateId != null)
        {
            Need<IAnimatorComponent>().TriggerAnimation(Settings.gesture).WhenOver().Until(Actor.OnDestroyed).Subscribe();
        }

        return After.Seconds(SecondsToThrow).Select(_ => Actor.Holds(things[0]) && Throw(things[0]));
    });

    /// <summary>What is on its way goes on.</summary>
    public override void Stop() { }

    private IEnumerable<IActor> HeldOn(PegType hand) => Actor.GetActorComponent<NewActorInventoryActivity>()?.HoldInventory.Values
        .Where(slot => slot.SnapPeg.GetPegType == hand)
        .Select(static slot => slot.HeldActor.Value)
        .OfType<IActor>() ?? [];

    private bool Throw(IActor thing)
    {
        Vector3 seen = mainCamera.WorldToViewport(thing.Place(AnchoringComponent.OwnAnchor));
        Vector3 goal = mainCamera.ViewportToWorld(new Vector3(seen.X + Rng.Range(-Scatter, Scatter), AbovePicture, seen.Z));
        if (InFlight.Take(castingService, thing) is not { } flight)
        {
            return false;
        }

        thing.GetActorComponent<IAnchoringComponent>()!.MoveAnchorTo(goal, UnitsPerSecond, Ease.Linear, speedBased: true, AnchoringComponent.OwnAnchor, PathType.Linear, lookAhead: false)
            .Until(thing.OnDestroyed)
            .Subscribe(_ => flight.PutAway(actorCache));
        return true;
    }
}
