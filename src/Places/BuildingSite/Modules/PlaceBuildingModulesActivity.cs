using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// A hero who carries a module throws it onto a house: onto the nearest one when he or the module is tapped, or onto the one that is tapped.
/// Nobody takes him away meanwhile.
/// </summary>
public sealed class PlaceBuildingModulesActivity : BusyActivity
{
    private const float SecondsBetweenThrows = 1;

    [Required] public BuildModulePropThrowSystem? buildingModulePropSystem;

    /// <summary>Who can throw.</summary>
    [Required] public TraitBasedActorSource? actorSource;
    public PropType? buildingModulePropType = BuildingModule.Building;

    /// <summary>Seconds until the hero is glad of it.</summary>
    public float reactionDelay = 0.55f;
    public BehaviourDescriptor turnBodyToBehaviour = Can.TurnTo;
    public BehaviourDescriptor actorReactionBehaviour = Can.Cheer;

    [Inject]
    private readonly BuildingModuleController buildingModuleController = null!;

    /// <summary>Hands that hold something heavy are no hands for ice cream.</summary>
    protected override PersistentBehavioursHelper? Keeps => null;

    /// <summary>Only for the throw: no finger takes it meanwhile.</summary>
    public override bool CanActorReleaseProp(IActor actor, IProp prop, ISnapPeg snapPeg, bool isManual) => !isManual;

    protected override void OnStart() => actorSource!.WhileGiven(this, Watch);

    private IDisposable Watch(IActor hero)
    {
        Observable<Unit> ownTaps = hero.GetActorComponent<ITouchInputComponent>()?.OnPointerClick.AsUnitObservable() ?? Observable.Empty<Unit>();
        return ownTaps.Select(_ => GetClosestRootBuildingModule(hero))
            .Merge(buildingModuleController.Taps.Select(tapped => TargetOf(hero, tapped)))
            .Where(target => target != null && GetPeggedPropFromActor(hero) != null && !Has(hero))
            .ThrottleFirst(SecondsBetweenThrows)
            .Subscribe(target => ThrowModuleAtTarget(hero, target!));
    }

    private void ThrowModuleAtTarget(IActor hero, BuildingModule target)
    {
        if (Borrow(hero, UrgencyLevel.High) is not { } stay)
        {
            return;
        }

        IProp? prop = GetPeggedPropFromActor(hero);
        if (prop == null || HeldRoot(hero) is not { } held)
        {
            stay.Free();
            return;
        }

        held.IsDraggable = false;
        stay.Undo(() => held.IsDraggable = true);

        // Whoever can't turn throws at once, and whoever is gone keeps nothing.
        turnBodyToBehaviour.Turn(hero, target.GetTopParent().Transform.Position).Subscribe(_ =>
        {
            bool isInAir = hero.GetActorComponent<IActorPropHandler>()!.RemoveProp(prop, freeProp: true);
            stay.Free();
            if (!isInAir)
            {
                return;
            }

            buildingModulePropSystem!.Activate(prop, target);
            After.Seconds(reactionDelay).SelectMany(_ => actorReactionBehaviour.Suggest(CastingService, hero)).Subscribe().AddTo(this);
        }).AddTo(stay);
    }

    /// <summary>A tap on the hero's own module means the nearest house; one on a house means that house.</summary>
    private BuildingModule? TargetOf(IActor hero, BuildingModule tapped)
    {
        BuildingModule root = tapped.GetTopParent();
        if (root == HeldRoot(hero))
        {
            return GetClosestRootBuildingModule(hero);
        }

        return root.TakesMore ? root : null;
    }

    private BuildingModule? GetClosestRootBuildingModule(IActor hero)
    {
        Vector2 place = hero.Place(AnchoringComponent.OwnAnchor).XY();
        BuildingModule? held = HeldRoot(hero);
        BuildingModule? best = null;
        float nearest = float.PositiveInfinity;
        foreach (BuildingModule root in buildingModuleController.AllRootBuildingModules)
        {
            float distance = Vector2.Distance(root.TopTarget.Transform.Position.XY(), place);
            if (distance < nearest && root != held && root.IsHouse)
            {
                (best, nearest) = (root, distance);
            }
        }

        return best;
    }

    private BuildingModule? HeldRoot(IActor hero) =>
        GetPeggedPropFromActor(hero)?.GetPropComponent<PropBuildingModuleComponent>()?.buildingModule?.GetTopParent();

    private IProp? GetPeggedPropFromActor(IActor hero) =>
        hero.GetActorComponent<IActorPropHandler>()?.AllPegs.Select(static peg => peg.PeggedProps.Value)
            .FirstOrDefault(prop => prop != null && prop.PropType == buildingModulePropType);
}
