using Bravonauts.Cameras;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>The levels for a kind of hero.</summary>
[Authored]
public sealed class CharacterTraitsToLevelSpawnerMapping
{
    public TraitFilter traitFilter = new();

    /// <summary>Carries the <see cref="ILevelSpawner"/>.</summary>
    public SceneObject? levelSpawnerObject;
}

/// <summary>Gives each hero a course that suits it, and a new one when all wishes of the last are fulfilled.</summary>
public sealed class ObstacleCourseController : Component, IStory
{
    private const float RoomAbove = 2;
    private const float RoomBeside = 5;
    private const float SecondsOfParty = 6;

    /// <summary>Carries the <see cref="ICharacterSelector{T}"/>.</summary>
    [Required] public SceneObject? singleCharacterSelectorObject;

    /// <summary>The first that fits is taken.</summary>
    [Required] public List<CharacterTraitsToLevelSpawnerMapping> characterTraitsToLevelSetMappings = [];
    [Required] public Transform? leftDragBoundary;
    [Required] public Transform? rightDragBoundary;

    /// <summary>Somebody has got what he wished for.</summary>
    public SceneEvent? missionCompletedSceneEvent;

    private ILevelSpawner? spawner;
    private IActor? hero;

    [Inject]
    private readonly ICameraTargetDirector director = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    private IReadOnlyList<ObstacleCourseMissionGiverActivity> Wishers => SceneObject.Scene!.FindAll<ObstacleCourseMissionGiverActivity>();

    /// <summary>For whom the course is, what has been fetched, what he holds of it, and who has got it.</summary>
    object? IStory.Progress => (hero,
        Wishers.Count(static giver => giver.Objective.Exists() && !giver.Objective!.Has(Traits.Objective)),
        Wishers.Count(giver => hero.Exists() && hero!.Held().Contains(giver.Objective)),
        Wishers.Count(static giver => giver.CurrentMissionState.Value == MissionState.Complete));

    IEnumerable<object?>? IStory.Toys => [.. Wishers.SelectMany(static one => new[] { one.Giver, one.Objective })];

    protected override void OnStart()
    {
        singleCharacterSelectorObject!.Get<ICharacterSelector<SingleCharacterSelection>>()!.MadeSelections
            .Subscribe(selection =>
            {
                hero = selection.Actor;
                Use(GetLevelSpawner(hero.Traits.ActiveTraits));
            }).AddTo(this);
        sceneEvents.When(missionCompletedSceneEvent)
            .Where(_ => Wishers.All(static giver => giver.CurrentMissionState.Value == MissionState.Complete))
            .SelectMany(static _ => After.Seconds(SecondsOfParty))
            .Subscribe(_ => SpawnLevel())
            .AddTo(this);
    }

    private ILevelSpawner? GetLevelSpawner(List<ITrait> traits)
    {
        CharacterTraitsToLevelSpawnerMapping? fitting = characterTraitsToLevelSetMappings.Find(mapping => mapping.traitFilter.PassesFilter(traits));
        if (fitting == null)
        {
            // The child gets a course all the same.
            Log.Error("Could not find a level spawner for the selected actor traits");
        }

        return (fitting ?? characterTraitsToLevelSetMappings[0]).levelSpawnerObject!.Get<ILevelSpawner>();
    }

    private void Use(ILevelSpawner? next)
    {
        if (next == null || next == spawner)
        {
            return;
        }

        spawner?.DespawnActiveLevel();
        spawner = next;
        SpawnLevel();
    }

    private void SpawnLevel()
    {
        spawner!.DespawnActiveLevel();
        if (!spawner.TrySpawnLevel(out SceneObject? level))
        {
            Log.Error("Failed to spawn level");
            return;
        }

        LevelBoundarySettings bounds = level!.Get<LevelBoundarySettings>()!;
        director.SetPositionClamp(bounds.MinY + RoomAbove, bounds.MaxY - RoomAbove, bounds.MinX + RoomBeside, bounds.MaxX - RoomBeside);
        director.SetUsePositionClamp(true);
        leftDragBoundary!.Position = new Vector3(bounds.MinX, 0, 0);
        rightDragBoundary!.Position = new Vector3(bounds.MaxX, 0, 0);
    }
}

/// <summary>A course with its people. They go with it.</summary>
public sealed class ObstacleCourseLevel : Component, IObstacleCourseLevel
{
    [Required] public List<ObstacleCourseMissionGiverActivity> missionGiverActivities = [];

    public void Despawn()
    {
        missionGiverActivities.ForEach(static giver => giver.OnLevelDespawn());
        SceneObject.Destroy();
    }
}
