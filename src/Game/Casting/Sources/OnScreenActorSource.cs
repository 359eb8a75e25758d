using R3;

namespace Bravonauts.Casting;

/// <summary>Offers an actor while the camera sees it.</summary>
public sealed class OnScreenActorSource : Component, IActorSource
{
    /// <summary>While the camera doesn't see it.</summary>
    public bool negate;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public Observable<IActor> Actors => CheckOnScreenStream().Where(report => report.IsOffered).Select(report => report.Actor);

    public Observable<IActor> LostActor => CheckOnScreenStream().Where(report => !report.IsOffered).Select(report => report.Actor);

    /// <summary>Everybody who comes and goes. Who is destroyed goes, too.</summary>
    public Observable<(IActor Actor, bool IsOffered)> CheckOnScreenStream() => castingService.ActorsStream().SelectMany(actor =>
        Every.LateFrame.StartWith(Unit.Default)
            .Select(_ => actor.IsSeenBy(mainCamera) != negate)
            .DistinctUntilChanged()
            .SkipWhile(isOffered => !isOffered)
            .Until(actor.OnDestroyed)
            .Append(false)
            .Select(isOffered => (actor, isOffered)));
}
