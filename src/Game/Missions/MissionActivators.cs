/*
 * Offers two ways to IMissionService.TryStartMission. The first component listens to a trigger
 * source and rolls against a chance that grows with each moment that started nothing. The second
 * ties buttons to missions and leaves out the roll. Either way the service has the last word: it
 * may refuse because another mission runs, a pause isn't over or the mission has been done lately.
 */
using R3;

namespace Bravonauts.Missions;

/// <summary>Starts a mission by chance when its moment comes. Each moment that passes makes the next one likelier.</summary>
public sealed class WeightedRandomTriggerableMissionActivator : Component
{
    private const float MoreEachTime = 0.2f;

    /// <summary>Carries the <see cref="IMissionTriggerSource"/>.</summary>
    [Required] public SceneObject? triggerSourceObject;

    /// <summary>Carries the <see cref="IMission"/>.</summary>
    [Required] public SceneObject? missionObject;
    public float baseChanceToTrigger = 0.1f;

    [Inject]
    private readonly IMissionService missionService = null!;

    private float chanceToTrigger;

    protected override void OnStart()
    {
        IMission mission = missionObject!.Get<IMission>()!;
        chanceToTrigger = baseChanceToTrigger;
        triggerSourceObject!.Get<IMissionTriggerSource>()!.Triggered.Subscribe(_ => Try(mission)).AddTo(this);
    }

    private void Try(IMission mission)
    {
        Log.Info($"{mission} is triggerable with a chance of {chanceToTrigger}");
        bool shouldTrigger = Rng.Value <= chanceToTrigger;
        bool conditionsMet = mission.AreMissionStartConditionsMet();
        bool didTrigger = false;
        if (conditionsMet && shouldTrigger)
        {
            didTrigger = missionService.TryStartMission(mission);
            Log.Info($"try to trigger {mission}, mission service said {didTrigger} based on its own logic (global cooldown, already did mission in cycle, initial cooldown)");
        }
        else
        {
            Log.Info($"{mission} didn't activate. should trigger: {shouldTrigger}, conditions met: {conditionsMet}");
        }

        // Only a real start sets the chance back. A lost roll, unmet conditions and a refusal by
        // the service all raise it. With the base at 0.1 it goes 0.3, 0.5, 0.7, 0.9 and then stays
        // at 1.
        chanceToTrigger = didTrigger ? baseChanceToTrigger : Math.Max(baseChanceToTrigger, Math.Min(1, chanceToTrigger + MoreEachTime));
    }
}

/// <summary>A button for each mission.</summary>
public sealed class ManualMissionActivator : Component
{
    public List<MissionButtonMapping> missionMappings = [];

    [Inject]
    private readonly IMissionService missionService = null!;

    /// <summary>
    /// The mission is looked up at each press, not here. A refusal by the service is dropped, so
    /// such a press does nothing.
    /// </summary>
    protected override void OnStart() =>
        missionMappings.ForEach(mapping => Own(mapping.Button!.onClick.Listen(() => missionService.TryStartMission(mapping.Mission))));

    [Authored]
    public sealed class MissionButtonMapping
    {
        /// <summary>Carries the <see cref="IMission"/>.</summary>
        public SceneObject? missionObject;
        public Button? button;

        public IMission Mission => missionObject!.Get<IMission>()!;

        public Button? Button => button;
    }
}
