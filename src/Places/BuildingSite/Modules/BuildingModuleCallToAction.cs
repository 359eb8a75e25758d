using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>As long as pieces lie about in the picture, heroes with nothing to do invite the child now and then to build with them.</summary>
public sealed class BuildingModuleCallToAction : Component
{
    private const float SecondsBetweenCalls = 8;

    public Trait? heroTrait = Traits.Hero;
    public Trait? idleTrait = Traits.Idle;
    public BehaviourDescriptor[] callToActionBehaviour = [Can.Wave, Can.ShowOff, Can.Do(Emotions.Salute)];

    /// <summary>Nobody calls as long as one of them lasts.</summary>
    public SceneEvent[] stopDuringEvents = [SiteEvents.VillainIsThreat, SiteEvents.Arrival];

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly BuildingModuleController buildingModuleController = null!;

    public void TestConditions(IActor actor)
    {
        if (!Array.Exists(stopDuringEvents, sceneEventsController.IsOn)
            && buildingModuleController.AllRootBuildingModules.Any(static module => !module.IsFixed && module.IsPartiallyVisible()))
        {
            TriggerCallToAction(actor);
        }
    }

    public void TriggerCallToAction(IActor actor)
    {
        if (callToActionBehaviour.Length > 0)
        {
            Rng.Pick(callToActionBehaviour).Suggest(castingService, actor).Subscribe().AddTo(this);
        }
    }

    protected override void OnStart()
    {
        castingService.FromEachActor(actor => actor.Has(heroTrait!)
            ? Every.Seconds(SecondsBetweenCalls).Select(_ => actor) : Observable.Empty<IActor>())
            .Where(actor => actor.Has(idleTrait!))
            .Subscribe(TestConditions).AddTo(this);
    }
}
