namespace Bravonauts.Places.RobotTraining;

/// <summary>
/// Allows whoever wishes for what the child's hero holds: who taps nobody but the hero would else see him refused by the nearest again and
/// again. As long as that one isn't in the picture, anybody with a wish will do.
/// </summary>
internal sealed class WishesForItActorFilter : Component, IActorFilter
{
    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public bool IsAllowed(IActor actor) => actor.Has(RobotTraits.Wisher) && (FindMeant() is not { } meant || meant == actor);

    private IActor? FindMeant()
    {
        IActor[] held = [.. activityTracker.LastActiveHero.Value?.Actor.Held() ?? []];
        return SceneObject.Scene!.FindAll<ObstacleCourseMissionGiverActivity>()
            .Find(wisher => held.Contains(wisher.Objective) && mainCamera.Sees(wisher.Giver.Place()))?.Giver;
    }
}
