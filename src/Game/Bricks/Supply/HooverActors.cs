using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Hands;
using Bravonauts.SceneServices;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>
/// Sweeps everybody in view out of the scene when the child asks for it, and keeps them, switched off and out of the budget:
/// who is wanted again comes back from here. What is eaten or flicked away ends here too.
/// </summary>
public sealed class HooverActors : BusyActivity, IActorCache
{
    private const float SecondsBetweenCleanUps = 10;
    private const int MostInCleanUp = 5;

    /// <summary>After a sweep, when it is over.</summary>
    private const float SecondsUntilTidy = 2;
    private const float SecondsBetweenTidyings = 5;

    /// <summary>Who has just left the picture below counts as seen, as a share of its height.</summary>
    private const float BelowPicture = 0.15f;

    [Required] public BapUIController? uiController;

    /// <summary>How somebody is swept away.</summary>
    public BehaviourDescriptor hooverBehaviour = Can.Do("HooverUp");

    /// <summary>Who is parked carries it.</summary>
    public Trait? cachedTrait = Traits.Cached;

    /// <summary>Who has one of these stays.</summary>
    public List<Trait> forbiddenTraits = [Traits.Brick];

    /// <summary>Who has one of these is never parked.</summary>
    public List<Trait> alwaysDestroy = [];

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IBuildAndPlaySpawnLimitService spawnLimitService = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private ActorCache actorCache = new(1);
    private int absoluteMaximum;
    private double lastMemoryCleanup;

    protected override PersistentBehavioursHelper? Keeps => null;

    public IActor? TryGet(string id)
    {
        if (!actorCache.TryGetCachedActor(id, out IActor? actor))
        {
            return null;
        }

        Free(actor);
        return actor;
    }

    public bool TryAddToCache(IActor actor)
    {
        if (Borrow(actor, UrgencyLevel.High) is not { } stay)
        {
            return false;
        }

        Park(stay);
        return true;
    }

    public void Sanitize() => Sanitize(SmallerOf(spawnLimitService.CurrentMaximumOfAType));

    protected override PropMoves AllowedPropMoves => PropMoves.ActorRelease | PropMoves.NonActorRelease;

    protected override void OnStart()
    {
        lastMemoryCleanup = Time.RealNow;
        absoluteMaximum = Math.Max(1, SmallerOf(spawnLimitService.MaximumOfAType));
        actorCache = new ActorCache(absoluteMaximum);
        uiController!.HooverButtonClicked().Subscribe(_ => HooverUp()).AddTo(this);
        uiController.HooverButtonClicked().ThrottleFirst(SecondsBetweenTidyings).Delay(SecondsUntilTidy).Subscribe(_ => Tidy()).AddTo(this);
        Stage.Get<Device>().LowMemory.Subscribe(_ => LowMemoryCallback()).AddTo(this);
        CastingService.ActorsStream().Subscribe(actor =>
        {
            Sanitize();
            uiController.IncrementHooverableCount();
            actor.OnDestroyed.Subscribe(_ => uiController.DecrementHooverableCount(1)).AddTo(this);
        }).AddTo(this);
    }

    private static int SmallerOf(Func<IBuildAndPlaySpawnLimitService.SpawnType, int> maximum) =>
        Math.Min(maximum(IBuildAndPlaySpawnLimitService.SpawnType.Prop), maximum(IBuildAndPlaySpawnLimitService.SpawnType.Character));

    private void HooverUp()
    {
        audioService.TriggerCustomEvent("StopGhettoBlasterMusic", Transform);
        foreach (IActor actor in CastingService.AllActors.ToArray())
        {
            if (!actor.HasAny(forbiddenTraits) && IsVisible(actor) && Borrow(actor, UrgencyLevel.High) is { } stay)
            {
                Cold.Attempt(() => hooverBehaviour.Play(actor), this).WhenEnded().Subscribe(_ => ParkSwept(stay)).AddTo(stay);
            }
        }
    }

    private void ParkSwept(Stay stay)
    {
        Park(stay);
        Sanitize(absoluteMaximum);
    }

    /// <summary>While the game goes on: nobody is to see it stop.</summary>
    private static void Tidy()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        Log.Info("Memory cleaned up!");
    }

    private bool IsVisible(IActor actor)
    {
        if (actor.GetActorComponent<IAnchoringComponent>() is not { } anchoring)
        {
            return false;
        }

        Vector3 place = mainCamera.WorldToViewport(anchoring.GetPosition(AnchoringComponent.OwnAnchor));
        return place is { X: >= 0 and <= 1, Y: >= -BelowPicture and < 1 };
    }

    private void Park(Stay stay)
    {
        IActor actor = stay.Actor;
        if (actor.HasAny(alwaysDestroy))
        {
            actor.DestroyIt();
            return;
        }

        IActor? evicted = actorCache.TryAddToCache(actor.Id, actor);
        if (evicted != actor)
        {
            SceneObject parked = ((Component)actor).SceneObject;
            stay.Undo(() => parked.SetActive(true));
            stay.Mark(cachedTrait);
            parked.SetActive(false);
        }

        evicted?.DestroyIt();
    }

    private void Sanitize(int currentMaximumAllowed)
    {
        int excess = CastingService.AllActors.Count - currentMaximumAllowed;
        if (excess > 0)
        {
            Log.Info($"[Cache] Running cache sanitization {excess}");
            RemoveFromCache(excess);
        }
    }

    private void RemoveFromCache(int amount)
    {
        if (actorCache.TotalCachedActors > 0)
        {
            actorCache.Remove(amount).ForEach(static actor => actor.DestroyIt());
        }
    }

    private void LowMemoryCallback()
    {
        if (Time.RealNow - lastMemoryCleanup >= SecondsBetweenCleanUps)
        {
            lastMemoryCleanup = Time.RealNow;
            Log.Info("Cache - Memory low Try to clean up space");
            RemoveFromCache(MostInCleanUp);
        }
    }
}

/// <summary>Offers the cache beside it to all that put things away.</summary>
public sealed class ActorCacheInstaller : MonoInterfaceInstaller<IActorCache>;
