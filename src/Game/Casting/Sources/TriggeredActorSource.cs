using System.Numerics;
using Bravonauts.Triggers;
using quillory.utils;
using R3;

namespace Bravonauts.Casting;

/// <summary>Offers some of the cast for a moment, each time a trigger fires.</summary>
public sealed class TriggeredActorSource : LiveActorSource
{
    /// <summary>Carries the filter.</summary>
    [Required] public SceneObject? filterObject;

    /// <summary>Carries the trigger.</summary>
    [Required] public SceneObject? triggerObject;

    /// <summary>How many at most; 0 offers nobody.</summary>
    public int takeAmount;

    /// <summary>Any of them, and not the first.</summary>
    public bool randomizeActorChoice;
    public bool onlyOnScreenActors = true;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IActorFilter actorFilter = null!;
    private ITrigger trigger = null!;

    public bool TargetOnScreen(Vector3 position) => mainCamera.Sees(position);

    protected override void OnWake()
    {
        actorFilter = filterObject!.Get<IActorFilter>()!;
        trigger = triggerObject!.Get<ITrigger>()!;
    }

    protected override void OnStart() => trigger.Triggered.Subscribe(_ => Choose().ForEach(Pulse)).AddTo(this);

    private List<IActor> Choose()
    {
        List<IActor> candidates =
            [.. castingService.AllActors.Where(actor => actorFilter.IsAllowed(actor)
                && (!onlyOnScreenActors || actor.IsSeenBy(mainCamera)))];
        if (randomizeActorChoice)
        {
            candidates.InPlaceSuffle();
        }

        return [.. candidates.Take(takeAmount)];
    }
}
