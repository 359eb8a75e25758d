/*
 * Lifts the watering can and all lamps out of the way at the start and waits for the beds. The
 * first plant in any bed frees the can; the first plant that needs sun brings down the lamps. Both
 * happen once, and they don't wait for each other.
 */
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>The garden's first minutes: the watering can and the sun lamps come from above when they are first needed.</summary>
public sealed class PlantGrowingOnboardingManager : BusyActivity
{
    private const float Above = 10;

    /// <summary>Units per second.</summary>
    private const float SpeedDown = 7;

    [Required] public MonoActor? wateringCanActor;
    public List<PlantSunLampMapping> plantSunLampMappings = [];

    protected override void OnStart()
    {
        wateringCanActor!.SwitchWalkingOff();
        wateringCanActor!.Transform.Position += new Vector3(0, Above, 0);
        Stay can = TakeIn(wateringCanActor!);
        can.Mark(Traits.Waiting);
        plantSunLampMappings.ForEach(static mapping => mapping.sunLamp!.Transform.Position += new Vector3(0, Above, 0));
        // One stream for all beds. Each plant comes with its mapping, so that the lamp of its bed
        // can be told from the others later.
        Observable<(PlantSunLampMapping Mapping, IGrowablePlant Plant)> plants = Observable.Merge(plantSunLampMappings.Select(static mapping =>
            mapping.plantMapping!.Plant.Where(static plant => plant != null).Select(plant => (mapping, plant!))));
        plants.Take(1).Subscribe(_ => can.Free()).AddTo(this);
        plants.SelectMany(static entry => entry.Plant.CurrentNeed.Where(static need => need == PlantNeed.Sun).Select(_ => entry.Mapping)).Take(1)
            .Subscribe(BringLamps).AddTo(this);
    }

    /// <summary>
    /// Must run only once, as Take(1) ensures: each call lowers the lamps by another 10 units. At 7
    /// units per second the way takes about 1.4 seconds.
    /// </summary>
    private void BringLamps(PlantSunLampMapping needed)
    {
        foreach (PlantSunLampMapping mapping in plantSunLampMappings)
        {
            Transform lamp = mapping.sunLamp!.Transform;
            Tween way = lamp.MoveYTo(lamp.Position.Y - Above, SpeedDown).SpeedBased().Ease(Ease.OutBounce);
            // All lamps come down together, but only the one whose plant asked for sun wobbles on
            // arrival.
            if (mapping == needed)
            {
                way.OnComplete(needed.sunLamp!.Wobble);
            }
        }
    }

    [Authored]
    public sealed class PlantSunLampMapping
    {
        public PlantMapping? plantMapping;
        public SunLamp? sunLamp;
    }
}
