using Bravonauts.Cameras;
using Bravonauts.Places.BuildingSite;

namespace Gallery;

/// <summary>Nothing but sand, two heroes, three friends, and somebody below. A tap on the bell counts as a block.</summary>
public static class SandPit
{
    public const string Name = "SandPit";

    public static readonly SceneEvent BlockPlaced = new() { Name = "Block placed" };

    public static void Build(Scene scene)
    {
        PlaySet.AddTo(scene, ground: Landscape.Sand.AddTo(scene, width: 16, seed: 4));
        Landscape.Sand.Plant(scene, width: 16, seed: 4);
        MonoActor thudd = scene.AddFigure(Heroes.Thudd, -2, -1.2f);
        scene.AddFigure(Heroes.Zuvia, 2.2f, -1.6f);
        scene.AddFigure(People.Baker, 0.4f, 1.5f);
        scene.AddFigure(People.Pip, 4, 0.5f);
        DunegritFightController villain = SandVillain.AddTo(scene, thudd, BlockPlaced, new Vector3(0, 0, 2.6f));
        (villain.minBricksPlaced, villain.maxBricksPlaced) = (1, 1);
        (villain.minDefeatedCooldown, villain.maxDefeatedCooldown) = (3, 4);
        scene.Create("Caller").Add<CallsHim>();
    }

    private sealed class CallsHim : Component
    {
        [Inject]
        private readonly ISceneEventsController sceneEvents = null!;

        protected override void OnStart() => R3.ObservableSubscribeExtensions.Subscribe(Every.Seconds(2), _ => sceneEvents.OneShot(BlockPlaced)).AddTo(this);
    }
}
