using Quillory.DebugWindow;
using R3;

namespace Bravonauts.Casting;

/// <summary>Makes a scene object a member of the cast.</summary>
public sealed class MonoActor : Component, IActor
{
    private static readonly string[] NameEndings = ["(quillory.castingSystem.MonoActor)", "(Clone)", "_New", "_NEW"];

    /// <summary>Whether <see cref="DestroyIt"/> ends the object too, and not only the actor.</summary>
    public bool destroyOnDestroy = true;

    private readonly Subject<Unit> destroyed = new();
    private readonly Dictionary<Type, object> behavioursCache = [];
    private string? actorName;

    /// <summary>Raised when an actor that was hidden at first comes to life, with its traits.</summary>
    internal event Action? Started;

    public TraitCache Traits { get; } = new();

    public string Name => actorName ??= NameEndings.Aggregate(SceneObject.Name, (name, ending) => name.Replace(ending, "")).Trim();

    public string Id => SceneObject.Name.Replace("(Clone)", "");

    /// <summary>For people who look into a running scene.</summary>
    [ShowInDebugWindow]
    [UpdateEvery(0.5f)]
    public string TraitInfo => string.Join(", ", Traits.ActiveTraits.Select(trait => trait is Trait named ? named.Name : trait.GetType().Name));

    /// <summary>All that it has learned, for people who look into a running scene.</summary>
    public IEnumerable<IActorBehaviour> Abilities =>
        SceneObject.GetAll<IActorBehaviour>().Union(behavioursCache.Values.SelectMany(static known => (IEnumerable<IActorBehaviour>)known));

    public Observable<Unit> Destroyed => destroyed.Take(1);

    public Observable<IActor> OnDestroyed => SceneObject.WhenDestroyed.Select(this, static (_, actor) => (IActor)actor);

    public T? GetActorComponent<T>() where T : class => this.Exists() ? SceneObject.Get<T>() : null;

    public IReadOnlyList<T> GetActorBehaviours<T>() where T : class, IActorBehaviour => Behaviours<T>();

    public void AddBehaviour<T>(T behaviour) where T : class, IActorBehaviour => behavioursCache[typeof(T)] = (T[])[.. Behaviours<T>(), behaviour];

    public void AddTrait(ITrait trait) => Traits.AddTrait(trait);

    public bool RemoveTrait(ITrait trait) => Traits.RemoveTrait(trait);

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => Traits.GetTrait(trait);

    public bool HasNow(ITrait trait) => Traits.HasNow(trait);

    public void DestroyIt()
    {
        destroyed.OnNext(Unit.Default);
        if (destroyOnDestroy)
        {
            SceneObject.Destroy();
        }
    }

    protected override void OnStart() => Started?.Invoke();

    /// <summary>It may have ended without being asked to: nobody has to wait for that any more.</summary>
    protected override void OnDestroy() => destroyed.OnCompleted();

    private T[] Behaviours<T>() where T : class, IActorBehaviour
    {
        if (!behavioursCache.TryGetValue(typeof(T), out object? known))
        {
            behavioursCache.Add(typeof(T), known = SceneObject.GetAll<T>().ToArray());
        }

        return (T[])known;
    }
}
