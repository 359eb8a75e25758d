using R3;

namespace Bravonauts.Casting;

/// <summary>Whether somebody stands on the ground, and what is below its feet.</summary>
public static class GroundBelow
{
    private const float Farthest = 50;

    /// <summary>Now, whenever it has moved, and now and then while it rests. The hit has no collider where there is no ground at all.</summary>
    public static Observable<(bool IsGrounded, Hit Ground)> Ground(this IAnchoringComponent anchoring) =>
        anchoring.GetGroundedStream("base", Farthest);

    /// <summary>Now, and whenever it changes.</summary>
    public static Observable<bool> IsGrounded(this IAnchoringComponent anchoring) =>
        anchoring.Ground().Select(static report => report.IsGrounded).DistinctUntilChanged();

    /// <summary>Now. Costs no memory, for those who ask often.</summary>
    public static bool IsGroundedNow(this IAnchoringComponent anchoring) => anchoring.ProbeGround("base", Farthest).IsGrounded;

    /// <summary>Now. Who has no place of his own needs no ground.</summary>
    public static bool IsGroundedNow(this IActor actor) => actor.GetActorComponent<IAnchoringComponent>()?.IsGroundedNow() != false;
}
