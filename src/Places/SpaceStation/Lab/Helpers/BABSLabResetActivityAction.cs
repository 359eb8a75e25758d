using Bravonauts.Areas;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Tidies up when the heroes leave the lab: no bricks lie about, and the machine is as it was.</summary>
public sealed class BABSLabResetActivityAction : Component
{
    /// <summary>Carries the <see cref="IActorSource"/> of those who leave.</summary>
    [Required] public SceneObject? leaveAreaActorSourceObject;

    /// <summary>Each carries an <see cref="IActorFilter"/>.</summary>
    [Required] public SceneObject? brickActorFilterObject;
    [Required] public SceneObject? heroActorFilterObject;
    [Required] public BABSComposedObjectController? machineController;

    [Inject]
    private readonly ICastingService castingService = null!;

    protected override void OnStart()
    {
        IActorFilter isBrick = brickActorFilterObject!.Get<IActorFilter>()!;
        IActorFilter isHero = heroActorFilterObject!.Get<IActorFilter>()!;
        leaveAreaActorSourceObject!.Get<IActorSource>()!.Actors.Where(isHero.IsAllowed).Subscribe(_ =>
        {
            castingService.AllActors.Where(isBrick.IsAllowed).Reverse().ToList().ForEach(static brick => brick.DestroyIt());
            machineController!.Reset();
        }).AddTo(this);
    }
}

/// <summary>Offers, for a moment, who leaves an area.</summary>
internal sealed class LeavesAreaActorSource : LiveActorSource
{
    [Required] public MonoArea? area;

    protected override void OnStart() => area!.ActorExits().Where(static actor => actor.Exists()).Subscribe(Pulse).AddTo(this);
}

/// <summary>
/// A hero whom the child takes out of an area and who leaves no other hero there. Who only strolls out doesn't count: the child may
/// be in the middle of something.
/// </summary>
internal sealed class LastHeroTakenOutActorFilter : Component, IActorFilter
{
    [Required] public MonoArea? area;

    public bool IsAllowed(IActor actor) =>
        IsHero(actor) && actor.HasNow(Traits.Dragged) && !area!.ContainedActors.Any(other => other != actor && IsHero(other));

    private static bool IsHero(IActor actor) => actor.Exists() && actor.Has(Traits.Hero);
}
