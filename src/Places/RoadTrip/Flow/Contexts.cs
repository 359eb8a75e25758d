using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Just drives, for a while.</summary>
public sealed class DrivingGameContext : PoabGameContext
{
    public float minDriveTime = 10;
    public float maxDriveTime = 20;

    /// <summary>In a landscape that has begun already the pieces that lie there come again and again.</summary>
    public bool onlyIntoNewLandscape;

    public override Observable<Unit> Activate() => After.Seconds(Rng.Range(minDriveTime, maxDriveTime));

    public override void LoadModulesByTrait(ITrait landscape)
    {
        if (!onlyIntoNewLandscape || !Road.Modules.Any(module => module.Traits.Contains(landscape)))
        {
            base.LoadModulesByTrait(landscape);
        }
    }
}

/// <summary>Somewhere to get off. It is over when the heroes drive on.</summary>
public sealed class StopGameContext : PoabGameContext
{
    [Inject]
    private readonly IDrivingManager driving = null!;

    public override Observable<Unit> Activate() => driving.NextStart();
}

/// <summary>Where the trip begins: on pieces of road that stand there already, others for each scene from which one comes.</summary>
public sealed class InitialStopGameContext : PoabGameContext
{
    /// <summary>The first one counts where none fits.</summary>
    public List<SceneToModuleDataGroupMapping> sceneToStateMappings = [];

    [Inject]
    private readonly IDrivingManager driving = null!;

    [Inject]
    private readonly ISceneLoadingService sceneLoadingService = null!;

    public override Observable<Unit> Activate() => driving.NextStart();

    public override void LoadModulesByTrait(ITrait landscape)
    {
        string? origin = sceneLoadingService.LatestSceneLoadingRequest?.OriginScene;
        List<PreSpawnedModuleDataGroup> groups =
            (sceneToStateMappings.Find(mapping => origin != null && mapping.Scene == origin)
                ?? sceneToStateMappings[0]).preSpawnedModuleDataGroups;
        PreSpawnedModuleDataGroup? used = groups.Find(group => group.Traits.Contains(landscape)) ?? groups.FirstOrDefault();
        if (used == null)
        {
            return;
        }

        foreach (PreSpawnedModuleData piece in used.PreSpawnedModuleDatas)
        {
            var module = new ScrollableModule(piece.ModuleInScene, piece.Traits, piece.ModuleWidth, piece.XPivotPercent, piece.StopOffset);
            piece.ModuleInScene.SetActive(true);
            Road.RegisterModuleAtEnd(module);
        }

        foreach (PreSpawnedModuleDataGroup other in sceneToStateMappings.SelectMany(static mapping => mapping.PreSpawnedModuleDataGroups)
            .Where(group => group != used))
        {
            other.preSpawnedModuleDatas.ForEach(static piece => piece.ModuleInScene.Destroy());
        }
    }
}

[Authored]
public sealed class SceneToModuleDataGroupMapping
{
    /// <summary>Where the child comes from.</summary>
    public string scene = "";
    public List<PreSpawnedModuleDataGroup> preSpawnedModuleDataGroups = [];

    public string Scene => scene;

    public IReadOnlyList<PreSpawnedModuleDataGroup> PreSpawnedModuleDataGroups => preSpawnedModuleDataGroups;
}

[Authored]
public sealed class PreSpawnedModuleDataGroup
{
    public List<PreSpawnedModuleData> preSpawnedModuleDatas = [];

    /// <summary>The landscapes for which it is.</summary>
    public List<Trait> traits = [];

    public IReadOnlyList<PreSpawnedModuleData> PreSpawnedModuleDatas => preSpawnedModuleDatas;

    public IReadOnlyList<Trait> Traits => traits;
}

/// <summary>A piece of road that stands in the scene from the start. See <see cref="ScrollableModuleData"/> for what its values mean.</summary>
[Authored]
public sealed class PreSpawnedModuleData
{
    public SceneObject? moduleInScene;
    public float moduleWidth = 15;
    public float xPivotPercent = 0.5f;
    public float stopOffset;
    public List<Trait> traits = [];

    public SceneObject ModuleInScene => moduleInScene!;

    public float ModuleWidth => moduleWidth;

    public float XPivotPercent => xPivotPercent;

    public float StopOffset => stopOffset;

    public IReadOnlyList<Trait> Traits => traits;
}

internal static class DrivingManagerStreams
{
    /// <summary>Emits once, when they set off. If they drive now, they have to stop first.</summary>
    public static Observable<Unit> NextStart(this IDrivingManager driving) =>
        driving.IsDriving.SkipWhile(static isDriving => isDriving).Where(static isDriving => isDriving).Take(1).AsUnitObservable();
}
