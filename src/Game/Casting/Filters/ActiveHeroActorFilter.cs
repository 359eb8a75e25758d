namespace Bravonauts.Casting;

/// <summary>Lets in the hero whom the child used last, or everybody else.</summary>
public sealed class ActiveHeroActorFilter : Component, IActorFilter
{
    /// <summary>Everybody else.</summary>
    public bool reverse;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    public bool IsAllowed(IActor actor) => activityTracker.LastActiveHero.Value?.Actor == actor != reverse;
}
