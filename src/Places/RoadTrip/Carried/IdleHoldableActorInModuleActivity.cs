using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Things and people that are left on the road go along with it, and are gone when their piece of road is.</summary>
public sealed class IdleHoldableActorInModuleActivity : Activity
{
    /// <summary>Only pieces with it take things along.</summary>
    public Trait? moduleWithHoldablesTrait = RoadTraits.TakesThings;

    /// <summary>Carries the <see cref="IActorFilter"/> of what is taken along when the heroes set off.</summary>
    [Required] public SceneObject? onDrivingBeginActorFilterObject;

    /// <summary>Offers things whenever nobody has them any more.</summary>
    [Required] public TraitBasedActorSource? holdableBecameIdleActorSource;
    public int groundLayers = 1 << Layers.Default;

    private readonly ObservableList<ScrollableModule> activeModules = new();
    private readonly List<(Stay Stay, ScrollableModule Module)> parented = [];
    private IActorFilter filter = null!;

    [Inject]
    private readonly IScrollingTransitionManager road = null!;

    [Inject]
    private readonly IDrivingManager driving = null!;

    /// <summary>Nobody picks up what rolls away under his hands, and a finger never does.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        !driving.IsDriving.Value && asker is not NewDragActivity;

    protected override void OnWake() => filter = onDrivingBeginActorFilterObject!.Get<IActorFilter>()!;

    protected override void OnStart()
    {
        road.ModulesStream.Where(module => module.HasTrait(moduleWithHoldablesTrait)).Subscribe(Follow).AddTo(this);
        road.RemovedModules.Subscribe(End).AddTo(this);
        driving.IsDriving.While(LeftOnTheRoad).Subscribe(thing => TakeAlong(thing, keepsThings: true)).AddTo(this);
        driving.IsDriving.Skip(1).Where(static isDriving => isDriving).Subscribe(_ => Sweep()).AddTo(this);
    }

    private void Follow(ScrollableModule module) => module.IsActive.Until(road.RemovedModules.Where(removed => removed == module)).Subscribe(
        isActive =>
        {
            activeModules.Remove(module);
            if (isActive)
            {
                activeModules.Add(module);
            }
        },
        _ => activeModules.Remove(module)).AddTo(this);

    private Observable<IActor> LeftOnTheRoad() => holdableBecameIdleActorSource!.Actors.SelectMany(thing => After.Frames()
        .SelectMany(_ => thing.GetActorComponent<IAnchoringComponent>()?.IsGrounded() ?? Observable.Empty<bool>())
        .Where(static isGrounded => isGrounded)
        .Take(1)
        .Until(holdableBecameIdleActorSource.LostActor.Where(lost => lost == thing).Merge(thing.OnDestroyed))
        .Select(_ => thing));

    /// <summary>What has no ground falls first, and is found then.</summary>
    private void Sweep()
    {
        foreach (IActor actor in CastingService.AllActors)
        {
            if (filter.IsAllowed(actor) && RoadGround.Carries(actor, groundLayers))
            {
                TakeAlong(actor, keepsThings: false);
            }
        }
    }

    private void TakeAlong(IActor actor, bool keepsThings)
    {
        if (activeModules.MaxBy(static module => module.X) is not { } module
            || (keepsThings ? Borrow(actor, UrgencyLevel.High) : BorrowEmptyHanded(actor, UrgencyLevel.High)) is not { } stay)
        {
            return;
        }

        actor.SwitchWalkingOff(isInWay: true);
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        anchoring.SetActorParent(module.Transform);
        parented.Add((stay, module));

        // For as long as the road wants.
        stay.Mark(Traits.Waiting);
        stay.Undo(() =>
        {
            if (actor.Exists())
            {
                anchoring.SetActorParent(null);
            }
        });
    }

    /// <summary>Whoever has got hold of a thing meanwhile keeps it.</summary>
    private void End(ScrollableModule module)
    {
        foreach ((Stay stay, ScrollableModule carrier) in parented.ToArray())
        {
            if (carrier == module && !stay.IsOver)
            {
                stay.Actor.DestroyIt();
            }
        }

        parented.RemoveAll(static entry => entry.Stay.IsOver);
    }
}
