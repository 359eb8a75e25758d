using Bravonauts.Shooting;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>As long as somebody shoots, nobody else stands before the targets: all walk to the side, from where they come to celebrate.</summary>
internal sealed class LeavesRangeFree : Activity
{
    private const float SecondsBetweenLooks = 2;
    private const float ArrivalRadius = 0.5f;
    private const float RoomBeside = 2;

    [Required] public ShootingRangeStateController? state;

    /// <summary>From where to where one is in the way.</summary>
    public float left;
    public float right;

    protected override void OnStart() => state!.IsActivityActive
        .While(static () => Every.Seconds(SecondsBetweenLooks, first: 0))
        .Subscribe(_ => SendAside()).AddTo(this);

    private void SendAside()
    {
        foreach (IActor actor in CastingService.AllActors.Where(actor => actor.Has(Traits.Idle) && actor.Has(Traits.Humanoid)
            && actor.Place().X > left && actor.Place().X < right).ToArray())
        {
            Borrow(actor)?.FreeAfter(Can.GoTo.Arrive(actor,
                actor.Place() with { X = right + ArrivalRadius + Rng.Range(0, RoomBeside) }, ArrivalRadius));
        }
    }
}
