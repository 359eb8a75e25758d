using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Offers whoever is in a bed when the sign of a full-grown plant is tapped. Whoever wants it takes it at once.</summary>
public sealed class PlantPanelActorSourceAdapter : Component, IActorSource
{
    public List<PlantDisplayMapping> plantDisplayMappings = [];

    private readonly Subject<IActor> actors = new();
    private readonly Subject<IActor> lostActor = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    public Observable<IActor> Actors => actors;

    public Observable<IActor> LostActor => lostActor;

    protected override void OnStart()
    {
        foreach (PlantDisplayMapping mapping in plantDisplayMappings)
        {
            mapping.display!.TappedStream.Where(static need => need == PlantNeed.None).Subscribe(_ => Offer(mapping.plantMapping!)).AddTo(this);
        }
    }

    private void Offer(PlantMapping bed)
    {
        foreach (IActor actor in castingService.AllActors.Where(actor => castingService.IsOwner(actor, bed)).ToArray())
        {
            actors.OnNext(actor);
            lostActor.OnNext(actor);
        }
    }

    [Authored]
    public sealed class PlantDisplayMapping
    {
        public PlantGrowingDisplay? display;
        public PlantMapping? plantMapping;
    }
}

/// <summary>Lets everybody pass as long as something is true.</summary>
public sealed class FromReactiveConditionalActorFilter : Component, IActorFilter
{
    /// <summary>Carries the <see cref="IReactiveConditional"/>.</summary>
    [Required] public SceneObject? reactiveConditionalObject;

    private IReactiveConditional condition = null!;

    public bool IsAllowed(IActor actor) => condition.IsMet.Value;

    protected override void OnWake() => condition = reactiveConditionalObject!.Get<IReactiveConditional>()!;
}
