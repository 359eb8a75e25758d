using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Offers each motorbike once in every drive, when it has come out onto the road.</summary>
public sealed class JoinsDriveSource : LiveActorSource
{
    [Inject]
    private readonly IDrivingManager driving = null!;

    protected override void OnStart()
    {
        foreach (IActor motorbike in driving.GetVehicles())
        {
            motorbike.GetTrait(RoadTraits.UnderWay)
                .While(() => motorbike.GetTrait(Traits.Idle).Where(static isFree => isFree).Take(1))
                .Subscribe(_ => Pulse(motorbike)).AddTo(this);
        }
    }
}
