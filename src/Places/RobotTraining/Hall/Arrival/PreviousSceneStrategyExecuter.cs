/*
 * Chooses one list of strategies when the scene starts, by the origin of the latest loading
 * request, and runs it. `StrategiesFor` looks for a mapping with that origin, and the fallback
 * list steps in when there is none. `Run` then prepares all chosen strategies before it triggers
 * the first; each acts after its own delay.
 */
namespace Bravonauts.Places.RobotTraining;

/// <summary>What happens for those who come from one scene.</summary>
[Authored]
public sealed class SceneStrategyMapping
{
    /// <summary>By name.</summary>
    public string? originScene;
    public List<BasePreviousSceneStrategy?> strategies = [];
}

/// <summary>Receives the child in the way that fits where it comes from.</summary>
[RunOrder(Start = StartOrder.Triggers)]
public sealed class PreviousSceneStrategyExecuter : Component
{
    /// <summary>
    /// Searched from the top, so the first usable mapping for an origin wins.
    /// </summary>
    public List<SceneStrategyMapping?> sceneStrategyMappings = [];

    /// <summary>For those who come from elsewhere, or from nowhere.</summary>
    public List<BasePreviousSceneStrategy?> fallBackStrategies = [];

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    protected override void OnStart()
    {
        // Without mappings not even the fallback strategies run.
        if (sceneStrategyMappings.Count == 0)
        {
            Log.Error("SceneStrategyMappings array is null or empty.");
            return;
        }

        // Both a missing request and an origin without a usable mapping lead to the fallback.
        Run(sceneLoadingService.LatestSceneLoadingRequest is { } request
            ? StrategiesFor(request.OriginScene) ?? fallBackStrategies : fallBackStrategies);
    }

    /// <summary>
    /// Null means that nothing fits. With origin "A" and the mappings null, "A" without strategies
    /// and "A" with two, the third is returned.
    /// </summary>
    private List<BasePreviousSceneStrategy?>? StrategiesFor(string? origin)
    {
        foreach (SceneStrategyMapping? mapping in sceneStrategyMappings)
        {
            if (mapping?.originScene == null)
            {
                Log.Error(mapping == null ? "Mapping is null." : "OriginScene is null in mapping.");
                continue;
            }

            Log.Info($"Scene load request is : {origin} and mapping is : {mapping.originScene}");
            // An exact comparison, in which upper and lower case differ.
            if (mapping.originScene != origin)
            {
                continue;
            }

            if (mapping.strategies.Count > 0)
            {
                return mapping.strategies;
            }

            // No return here: a later mapping for the same origin may still have strategies.
            Log.Error("Strategies list is null or empty in mapping.");
        }

        return null;
    }

    private static void Run(List<BasePreviousSceneStrategy?> strategies)
    {
        // `Initialize` subscribes to the trigger that `Execute` fires, and a trigger without a
        // subscriber is lost. So this pass must come first, and once per strategy, as a second
        // subscription would make it act twice.
        ForEach(static strategy => strategy.Initialize());
        ForEach(static strategy => strategy.Execute());

        void ForEach(Action<BasePreviousSceneStrategy> step)
        {
            foreach (BasePreviousSceneStrategy? strategy in strategies)
            {
                if (strategy == null)
                {
                    Log.Error("Strategy is null.");
                }
                else
                {
                    step(strategy);
                }
            }
        }
    }
}
