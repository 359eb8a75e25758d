using R3;
using static quillory.bulkavalorix.castingSystem.IActorQuest;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Waters the plant of a bed with the can that somebody holds.</summary>
public sealed class UseWateringCanQuest : Component, IActorQuest
{
    public BehaviourDescriptor waterBehaviourDescriptor = Can.Do(Actions.Pour);
    [Required] public Trait? wateringCanTrait;
    [Required] public PlantMapping? plantMapping;

    /// <summary>Seconds until the water is there.</summary>
    public float waterApplicationDelay = 1;

    private WateringCans cans = null!;

    [Inject]
    private readonly IWaterStreamService waterStreamService = null!;

    public bool CanPerform(IActor actor, IActivity hostActivity) =>
        WateringCans.HeldBy(actor, wateringCanTrait!) != null && waterBehaviourDescriptor.Run<IPlayOnceBehaviour>(actor).Behaviour != null;

    public Observable<QuestReturn> StartQuest(IActor actor, IActivity hostActivity)
    {
        if (WateringCans.HeldBy(actor, wateringCanTrait!) is not { } can)
        {
            return Observable.Return(QuestReturn.Interrupted);
        }

        // Once it has left the can, water falls, whatever happens to the one who poured it.
        IGrowablePlant? plant = plantMapping!.Plant.Value;
        After.Seconds(waterApplicationDelay).Subscribe(_ => plant?.ApplyWater()).AddTo(this);
        return cans.Pour(can, waterBehaviourDescriptor.Play(actor)).Select(static _ => QuestReturn.Free);
    }

    protected override void OnWake() => cans = new WateringCans(waterStreamService, this);
}
