using Bravonauts.Areas;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>The panels of a dance floor, always in the same order.</summary>
public sealed class DanceFloorLightPool : Component
{
    public List<SpriteRenderer> floorPanel = [];

    public IReadOnlyList<SpriteRenderer> FloorPanel => floorPanel;
}

/// <summary>Colours a dance floor. Half the panels change at each beat, and then the others, until nobody listens any more.</summary>
public sealed class DanceFloorFlashing : Component, IFlashable
{
    private const float SecondsAfterBeat = 0.1f;

    public float flashInterval = 0.3f;
    public bool lightsIsActiveOnStart;
    public Color offColor;
    [Required] public List<Color> discoColors = [];
    [Required] public DanceFloorLightPool? danceFloorLightPool;

    private IReadOnlyList<SpriteRenderer> lights = [];

    public Observable<Unit> Flash()
    {
        SetAllLights(true);
        int changing = 0;
        return Every.Seconds(flashInterval).Do(_ =>
        {
            changing = 1 - changing;
            for (int i = changing; i < lights.Count; i += 2)
            {
                lights[i].color = Rng.Pick(discoColors);
            }
        }).Delay(SecondsAfterBeat);
    }

    public void SetAllLights(bool state)
    {
        foreach (SpriteRenderer panel in lights)
        {
            panel.color = state ? Rng.Pick(discoColors) : offColor;
        }
    }

    protected override void OnWake()
    {
        lights = danceFloorLightPool!.FloorPanel;
        SetAllLights(lightsIsActiveOnStart);
    }
}

/// <summary>Music that comes up when somebody steps onto the dance floor, and fades when the last one has left it.</summary>
public sealed class DanceFloorMusicPlayer : Component
{
    /// <summary>Carries the <see cref="IArea"/>.</summary>
    [Required] public SceneObject? danceFloorAreaObj;

    /// <summary>Lasts while somebody dances.</summary>
    [Required] public SceneEvent? activeSceneEvent;
    public string startMusicCE = "";
    public string stopMusicCE = "";
    public string fadeUpMusicCE = "";
    public string fadeDownMusicCE = "";

    private readonly ObservableValue<int> numberOfActorsOnDanceFloor = new();

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void OnStart()
    {
        Trigger(fadeDownMusicCE);
        IArea floor = danceFloorAreaObj!.Get<IArea>()!;

        // Whoever vanishes on the floor has left it, too.
        floor.ActorEntrances().Do(_ => numberOfActorsOnDanceFloor.Value++)
            .SelectMany(dancer => floor.ActorExits().Where(leaving => leaving == dancer).Merge(dancer.OnDestroyed).Take(1))
            .Subscribe(_ => numberOfActorsOnDanceFloor.Value--)
            .AddTo(this);
        numberOfActorsOnDanceFloor.Pairwise().Subscribe(change =>
        {
            switch (change)
            {
                case (0, 1):
                    Trigger(stopMusicCE);
                    Trigger(startMusicCE);
                    Trigger(fadeUpMusicCE);
                    sceneEventsController.StartEvent(activeSceneEvent!);
                    break;
                case (1, 0):
                    Trigger(fadeDownMusicCE);
                    sceneEventsController.EndEvent(activeSceneEvent!);
                    break;
            }
        }).AddTo(this);
    }

    private void Trigger(string musicEvent) => audioService.TriggerCustomEvent(musicEvent, Transform);
}
