/*
 * Destroys the actors of a piece of road when the road removes that piece. ActorsInModuleData
 * hands over its list on start, the cleaner keeps it with the module's object, and each removed
 * module is compared with those entries. An actor is destroyed only once this activity holds it.
 */
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Ends those who belong to a piece of road together with it.</summary>
public interface IActorsInModuleCleanupManager
{
    void Register(IReadOnlyCollection<IActor> actors, SceneObject moduleObject);
}

/// <summary>Names those who belong to a piece of road. It is part of that piece.</summary>
public sealed class ActorsInModuleData : Component
{
    public List<MonoActor> actors = [];
    [Required] public SceneObject? moduleObject;

    [Inject]
    private readonly IActorsInModuleCleanupManager cleaner = null!;

    /// <summary>
    /// Passes a copy, so later changes to the public list don't reach the cleaner.
    /// </summary>
    protected override void OnStart() => cleaner.Register([.. actors], moduleObject!);
}

public sealed class ActorsInModulesCleaner : BusyActivity, IActorsInModuleCleanupManager, ITraitQueryable, IInstaller
{
    public ActivityTraits activityTraits = new() { traits = [Traits.Director, Traits.DragActivity] };

    private readonly List<(IReadOnlyCollection<IActor> Actors, SceneObject Module)> registered = [];

    [Inject]
    private readonly IScrollingTransitionManager road = null!;

    protected override PersistentBehavioursHelper? Keeps => null;

    public void Install(Container container) => container.Bind<IActorsInModuleCleanupManager>(this);

    public void Register(IReadOnlyCollection<IActor> actors, SceneObject moduleObject) => registered.Add((actors, moduleObject));

    public ReadOnlyObservableValue<bool> GetTrait(ITrait trait) => activityTraits.GetTrait(trait);

    protected override void OnStart() => road.RemovedModules.Subscribe(Clean).AddTo(this);

    private void Clean(ScrollableModule module)
    {
        // Goes through a copy, because entries are removed from the list inside the loop.
        foreach ((IReadOnlyCollection<IActor> actors, SceneObject owner) in registered.ToArray())
        {
            if (owner == module.SceneObject)
            {
                registered.Remove((actors, owner));
                // Some may have been destroyed earlier, and those are passed over.
                foreach (IActor actor in actors.Where(static actor => actor.Exists()))
                {
                    End(actor);
                }
            }
        }
    }

    private void End(IActor actor)
    {
        // Borrows only what it doesn't hold yet. If that is refused, the actor stays and an error
        // is logged; its entry is already gone, so there is no second try.
        if (Has(actor) || Borrow(actor, UrgencyLevel.High) != null)
        {
            actor.DestroyIt();
        }
        else
        {
            Log.Error($"Could not cast {actor} to destroy it");
        }
    }
}
