using Bravonauts.Places.BuildingSite;
using R3;

namespace Gallery;

/// <summary>The building site with a villain who needs no building: he comes at once, and again as soon as he has left.</summary>
public static class SandPit
{
    public const string Name = "SandPit";

    public static void Build(Scene scene)
    {
        SiteScene.Build(scene);
        DunegritFightController villain = scene.FindAll<DunegritFightController>(includeInactive: true).Single();
        villain.minBricksPlaced = 1;
        villain.maxBricksPlaced = 1;
        villain.minDefeatedCooldown = 3;
        villain.maxDefeatedCooldown = 4;
        scene.Create("Caller").Add<CallsHim>(it => it.blockPlaced = villain.blockPlacedSceneEvent);
    }

    private sealed class CallsHim : Component
    {
        [Required] public SceneEvent? blockPlaced;

        [Inject]
        private readonly ISceneEventsController sceneEvents = null!;

        protected override void OnStart() => Every.Seconds(2).Subscribe(_ => sceneEvents.OneShot(blockPlaced!)).AddTo(this);
    }
}
