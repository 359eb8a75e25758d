using R3;

namespace Bravonauts.Casting;

/// <summary>Offers an actor while it stands on the ground.</summary>
public sealed class GroundedActorSource : Component, IActorSource
{
    private const float RayLength = 50;

    [Inject]
    private readonly ICastingService castingService = null!;

    public Observable<IActor> Actors => castingService.FromEachActor(actor => IsGrounded(actor).Where(grounded => grounded).Select(_ => actor));

    public Observable<IActor> LostActor => Actors.LostWith(actor => IsGrounded(actor).Where(grounded => !grounded));

    public static Observable<bool> IsGrounded(IAnchoringComponent anchoring) =>
        anchoring.GetGroundedStream("base", RayLength).Select(report => report.Item1).DistinctUntilChanged();

    private static Observable<bool> IsGrounded(IActor actor) =>
        actor.GetActorComponent<IAnchoringComponent>() is { } anchoring ? IsGrounded(anchoring) : Observable.Empty<bool>();
}
