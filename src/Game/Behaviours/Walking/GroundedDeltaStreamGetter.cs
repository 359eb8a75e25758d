using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>How far an actor's feet have come in each frame in which they are on the ground, whoever moves them.</summary>
public sealed class GroundedDeltaStreamGetter
{
    private const string Feet = "base";

    public GroundedDeltaStreamGetter(IActor actor)
    {
        IAnchoringComponent anchoringComponent = actor.GetActorComponent<IAnchoringComponent>()!;

        // Who hangs from a finger just above the ground doesn't walk.
        IsGrounded = anchoringComponent.IsGrounded()
            .CombineLatest(actor.GetTrait(Traits.InAir), static (isGrounded, isInAir) => isGrounded && !isInAir).DistinctUntilChanged();
        GroundedDeltaStream = GetGroundedDeltaStream(anchoringComponent.GetPostionStream(Feet), IsGrounded).Share();
    }

    public Observable<bool> IsGrounded { get; }

    public Observable<Vector3> GroundedDeltaStream { get; }

    public static Observable<Vector3> CreateDeltaStream(Observable<Vector3> rawPositions) =>
        rawPositions.Pairwise().Select(static pair => pair.Current - pair.Previous);

    private static Observable<Vector3> GetGroundedDeltaStream(Observable<Vector3> rawPositions, Observable<bool> isGrounded) =>
        CreateDeltaStream(rawPositions)
            .WithLatestFrom(isGrounded, static (delta, grounded) => (delta, grounded))
            .Where(static moved => moved.grounded)
            .Select(static moved => moved.delta);
}
