using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>
/// Small hands put the can right onto the plant, and let go. Then it rises beside the plant by itself, waters it, and comes down before the bed.
/// </summary>
internal sealed class WatersWhereLetGo : Activity
{
    private const float SecondsOnTheWay = 0.35f;
    private const float SecondsToWater = 0.5f;
    private const float SecondsToDrip = 0.4f;

    /// <summary>From the plant's foot to the can's handle.</summary>
    private static readonly Vector3 Beside = new(1.1f, 2.6f, -0.3f);
    private static readonly Vector3 BeforeBed = new(1.1f, 0, -2.6f);

    public List<(PlantMapping Plants, IActorSource LetGo)> beds = [];

    private WateringCans cans = null!;

    [Inject]
    private readonly IWaterStreamService waterStreamService = null!;

    protected override void OnStart()
    {
        cans = new WateringCans(waterStreamService, this);
        foreach ((PlantMapping plants, IActorSource letGo) in beds)
        {
            letGo.Actors.Subscribe(can =>
            {
                if (plants.Plant.Value is { CurrentNeed.Value: PlantNeed.Water } thirsty && BorrowEmptyHanded(can, UrgencyLevel.High) is { } stay)
                {
                    stay.FreeAfter(Water(can, thirsty));
                }
            }).AddTo(this);
        }
    }

    private Observable<Unit> Water(IActor can, IGrowablePlant thirsty)
    {
        Vector3 foot = thirsty.Position;
        return Glide(can, "drag", foot + Beside, Rotations.Look(-Beside))
            .SelectMany(_ => cans.Pour(can, After.Seconds(SecondsToWater).Do(_ => thirsty.ApplyWater()).SelectMany(static _ => After.Seconds(SecondsToDrip))))
            .SelectMany(_ => Glide(can, "base", foot with { Y = 0 } + BeforeBed, Rotations.FromEuler(0, 180, 0)));
    }

    private static Observable<Unit> Glide(IActor can, string anchor, Vector3 to, Quaternion turn) => Cold.Defer(() =>
    {
        IAnchoringComponent anchoring = can.GetActorComponent<IAnchoringComponent>()!;
        (Vector3 from, Quaternion before, float way) = (anchoring.GetPosition(anchor), anchoring.GetRotation("base"), 0);
        return Tweens.Value(() => way, share =>
        {
            way = share;
            anchoring.SetRotation(Quaternion.Slerp(before, turn, share));
            anchoring.SetPosition(Vector3.Lerp(from, to, share), anchor);
        }, 1, SecondsOnTheWay).Ease(Ease.InOutQuad).ToObservable().AsUnitObservable();
    });
}
