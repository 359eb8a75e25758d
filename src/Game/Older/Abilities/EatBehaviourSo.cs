using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Hands;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Eats up what it finds in its own hands: once, or whatever comes into them as long as it is on. It goes about it as everybody does, see
/// <see cref="TargetedEphemeralEdibleBehaviourSo"/>; who knows the food asks for that.
/// </summary>
public sealed class EatBehaviourSo : BehaviourSo<EatBehaviour, EatBehaviourSo>
{
    public Trait? foodTrait = Traits.Food;

    /// <summary>How one thing is eaten.</summary>
    public BehaviourDescriptor eating = Can.Eat;

    /// <summary>How fast it moves meanwhile, compared with others who eat.</summary>
    public float tempo = 1;

    /// <summary>The actor carries it while it eats.</summary>
    public Trait? eatingTrait;

    protected override void Register(IActor actor, EatBehaviour behaviour)
    {
        actor.AddBehaviour<ISimpleBehaviour>(behaviour);
        actor.AddBehaviour<IPlayOnceBehaviour>(behaviour);
    }
}

public sealed class EatBehaviour(IActor actor, EatBehaviourSo settings) : SimpleBehaviour<EatBehaviourSo>(actor, settings), IPlayOnceBehaviour
{
    private const float SecondsOfJoy = 1;

    private readonly Subject<Unit> stopped = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject(Optional = true)]
    private readonly IActorCache? actorCache;

    Observable<Unit> IPlayOnceBehaviour.Activate() => Cold.Defer(() =>
    {
        Stop();
        return EatUp().Until(stopped);
    });

    public override void Stop()
    {
        base.Stop();
        stopped.OnNext(Unit.Default);
    }

    /// <summary>It first looks at what it has got.</summary>
    protected override void OnActive(CompositeDisposable work) => Need<INewInventoryComponent>().Changes().StartWith(Unit.Default)
        .Select(_ => Food() == null ? Observable.Empty<Unit>() : After.Seconds(SecondsOfJoy).SelectMany(_ => EatUp()))
        .Switch().Subscribe().AddTo(work);

    private IActor? Food() => Actor.Held().FirstOrDefault(held => held.Has(Settings.foodTrait));

    /// <summary>Answers once, also if there is nothing to eat.</summary>
    private Observable<Unit> EatUp() => Cold.Defer(() =>
    {
        if (Food() is not { } food || Settings.eating.Run<IConsumeBehaviour>(Actor).Behaviour is not { } mouth)
        {
            return Observable.Return(Unit.Default);
        }

        var meal = new CompositeDisposable();
        Actor.Mark(Settings.eatingTrait, meal);
        Animator animator = Need<IAnimatorComponent>().Animator;
        animator.speed = Settings.tempo;
        meal.Add(Disposable.Create(() => animator.speed = 1));
        return mouth.Activate(food).WhenEnded().Do(_ => ClearAway(), onDispose: meal.Dispose);
    });

    /// <summary>All that it still holds: what was taken from it meanwhile belongs to somebody else.</summary>
    private void ClearAway()
    {
        while (Food() is { } food && Need<INewInventoryComponent>().RemoveActor(food, castingService.GetActorOwner(Actor), free: false))
        {
            actorCache.PutAway(food);
        }
    }
}
