using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>Remembers who needed help first, so that it is somebody else when the child comes back.</summary>
internal sealed class NotesFirstMission : Component
{
    /// <summary>Of the mission that came first the last time: until another one has begun, no chance starts it.</summary>
    public SceneObject? moment;

    [Inject]
    private readonly IMissionService missionService = null!;

    public static string LastOn(Stage stage) => stage.Get<Memory>().Name;

    protected override void OnStart() => missionService.MissionStartedStream.Take(1).Subscribe(mission =>
    {
        Stage.Get<Memory>().Name = ((Component)mission).SceneObject.Name;
        moment?.SetActive(true);
    }).AddTo(this);

    private sealed class Memory : StageSystem
    {
        public string Name { get; set; } = "";
    }
}
