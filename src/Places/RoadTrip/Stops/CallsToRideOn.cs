using Bravonauts.Effects;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// When nothing was touched at a stop for a while, one motorbike after the other revs up and sparkles; ever more seldom, as long as nobody
/// comes. Who plays with other things there is reminded now and then.
/// </summary>
internal sealed class CallsToRideOn : Component
{
    private const float SecondsOfPatience = 11;
    private const float SecondsToReminder = 30;

    [Inject]
    private readonly IDrivingManager driving = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private int next;
    private float latest;

    protected override void OnStart()
    {
        Observable<Unit> presses = Stage.Get<Pointers>().Presses.AsUnitObservable();
        driving.IsDriving.Subscribe(_ => latest = Time.Now).AddTo(this);
        presses.Where(_ => Time.Now > latest + SecondsToReminder)
            .Merge(presses.Merge(driving.IsDriving.AsUnitObservable())
                .Select(static _ => Every.Seconds(SecondsOfPatience).Select(static (_, times) => times + 1)).Switch()
                .Where(static times => BitOperations.IsPow2(times)).AsUnitObservable())
            .Where(_ => !driving.IsDriving.Value)
            .Subscribe(_ => Call()).AddTo(this);
    }

    private void Call()
    {
        latest = Time.Now;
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
