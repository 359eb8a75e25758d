using System.Numerics;
using R3;

namespace Bravonauts.Casting;

/// <summary>Emits an actor that is tapped inside an area, or the nearest one there when something else is tapped for it.</summary>
public sealed class TappedInsideAreaActorSource : Component, IActorSource
{
    public Component? optionalAreaActorFilter;

    /// <summary>On the layer that rays ignore, or it would catch the taps that are meant for the actors.</summary>
    [Required] public BoxCollider? area;
    public List<Component> extraTouchInputs = [];
    public Transform? referencePoint;
    public bool filterBeforeTap;

    private readonly Subject<IActor> actors = new();

    [Inject]
    private readonly ICastingService castingService = null!;

    private IActorFilter filter = null!;

    public Observable<IActor> Actors => actors;

    public Observable<IActor> LostActor => Observable.Empty<IActor>();

    protected override void OnWake() => filter = optionalAreaActorFilter as IActorFilter ?? new AlwaysPassActorFilter();

    protected override void OnStart()
    {
        castingService.ActorsStream()
            .Where(actor => !filterBeforeTap || filter.IsAllowed(actor))
            .SelectMany(actor => actor.Clicks().Select(_ => actor).Until(actor.Destroyed))
            .Where(CanTake)
            .Subscribe(actors.OnNext)
            .AddTo(this);
        foreach (ITouchInputComponent touch in extraTouchInputs.Cast<ITouchInputComponent>())
        {
            touch.OnPointerClick.Subscribe(_ => TakeNearest()).AddTo(this);
        }
    }

    private bool CanTake(IActor actor) => filter.IsAllowed(actor) && area!.Bounds.Contains(actor.Place("default"));

    private void TakeNearest()
    {
        Vector3 reference = referencePoint.Exists() ? referencePoint.Position : area!.Bounds.Center;
        if (castingService.AllActors.Where(CanTake).Nearest(reference, "default") is { } nearest)
        {
            actors.OnNext(nearest);
        }
    }
}
