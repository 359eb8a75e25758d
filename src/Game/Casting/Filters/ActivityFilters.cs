namespace Bravonauts.Casting;

/// <summary>Lets in whoever the activity does not own.</summary>
public sealed class IsNotOwnedByActivityActorFilter : Component, IActorFilter
{
    /// <summary>Carries the activity.</summary>
    public SceneObject? activityObject;

    [Inject]
    private readonly ICastingService castingService = null!;

    private IActivity activity = null!;

    public bool IsAllowed(IActor actor) => !castingService.IsOwner(actor, activity);

    protected override void OnWake() => activity = activityObject!.Get<IActivity>()!;
}

/// <summary>Lets in whoever the activity owns.</summary>
public sealed class IsOwnedByActivityActorFilter : Component, IActorFilter
{
    /// <summary>Carries the activity.</summary>
    public SceneObject? activityObject;

    [Inject]
    private readonly ICastingService castingService = null!;

    private IActivity activity = null!;

    public bool IsAllowed(IActor actor) => castingService.IsOwner(actor, activity);

    protected override void OnWake() => activity = activityObject!.Get<IActivity>()!;
}

/// <summary>Lets everyone in while the activity owns nobody.</summary>
public sealed class ActivityHasNoActorsActorFilter : Component, IActorFilter
{
    /// <summary>Carries the activity.</summary>
    public SceneObject? activityObject;

    [Inject]
    private readonly ICastingService castingService = null!;

    private IActivity activity = null!;

    public bool IsAllowed(IActor actor) => castingService.GetActorsOwnedByActivity(activity).Count == 0;

    protected override void OnWake() => activity = activityObject!.Get<IActivity>()!;
}
