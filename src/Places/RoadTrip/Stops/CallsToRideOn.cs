using Bravonauts.Effects;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// When nothing was touched at a stop for a while, one motorbike after the other revs up and sparkles; ever more seldom, as long as nobody
/// comes.
/// </summary>
internal sealed class CallsToRideOn : Component
{
    private const float SecondsOfPatience = 11;

    [Inject]
    private readonly IDrivingManager driving = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private int next;

    protected override void OnStart() => Stage.Get<Pointers>().Presses.AsUnitObservable().Merge(driving.IsDriving.AsUnitObservable())
        .Select(static _ => Every.Seconds(SecondsOfPatience).Select(static (_, times) => times + 1)).Switch()
        .Where(times => BitOperations.IsPow2(times) && !driving.IsDriving.Value)
        .Subscribe(_ => Call()).AddTo(this);

    private void Call()
    {
        DriverVehicleMap[] parked = [.. driving.DriverVehicleMaps.Where(map => map.Vehicle.IsSeenBy(mainCamera))];
        if (parked.Length == 0)
        {
            return;
        }

        DriverVehicleMap calling = parked[next++ % parked.Length];
        calling.vehicle!.Get<WeighsOnSprings>()!.Squash();
        calling.Vehicle.GetActorComponent<ISoundComponent>()?.PlaySound(RoadAbilities.Start, null);
        Particles.Sparkle.Get<ParticleSystem>()?.Burst(calling.peg!.Transform.Position, Quaternion.Identity);
    }
}
