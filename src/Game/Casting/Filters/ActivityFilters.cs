namespace Bravonauts.Casting;

/// <summary>The ground of filters that look at who is with one activity.</summary>
public abstract class ActivityFilter : Component, IActorFilter
{
    /// <summary>Carries the activity.</summary>
    [Required] public SceneObject? activityObject;

    [Inject]
    private readonly ICastingService castingService = null!;

    protected ICastingService CastingService => castingService;

    protected IActivity Activity => field ??= activityObject!.Get<IActivity>()!;

    public abstract bool IsAllowed(IActor actor);
}

/// <summary>Lets in whoever the activity does not own.</summary>
public sealed class IsNotOwnedByActivityActorFilter : ActivityFilter
{
    public override bool IsAllowed(IActor actor) => !CastingService.IsOwner(actor, Activity);
}

/// <summary>Lets in whoever the activity owns.</summary>
public sealed class IsOwnedByActivityActorFilter : ActivityFilter
{
    public override bool IsAllowed(IActor actor) => CastingService.IsOwner(actor, Activity);
}

/// <summary>Lets everyone in while the activity owns nobody.</summary>
public sealed class ActivityHasNoActorsActorFilter : ActivityFilter
{
    public override bool IsAllowed(IActor actor) => CastingService.GetActorsOwnedByActivity(Activity).Count == 0;
}
