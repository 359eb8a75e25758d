using System.Collections;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>The lamps of the hangar go on one by one, and whoever sits in the robot greets the child.</summary>
public sealed class VTDTBotBuildingIntroActivity : Component
{
    private const float SecondsOfFade = 0.6f;
    private const float SecondsUntilLight = 0.75f;

    /// <summary>The directional light, when all lamps are on.</summary>
    private const float Dim = 0.27f;

    /// <summary>What the camera follows.</summary>
    [Required] public Transform? cameraTarget;
    [Required] public Transform? initialCameraPosition;
    [Required] public Transform? finalCameraPosition;
    public float cameraPanDuration = 1;
    public SoundData? introSoundData;

    /// <summary>Two groups. The lamps of the one go on from the first to the last, those of the other the other way round.</summary>
    [Required] public List<Transform> lightGroups = [];
    public List<SpriteRenderer> spotlights = [];
    [Required] public SpriteRenderer? blackOverlay;
    [Required] public Light? directionalLight;

    public float delayBetweenLightSwitches = 0.04f;
    [Required] public VTDTActorInRobotActivity? actorActivity;
    public BehaviourDescriptor startBehaviorDescriptor = Can.Wave;

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void OnStart()
    {
        cameraTarget!.Position = initialCameraPosition!.Position;
        cameraTarget.MoveTo(finalCameraPosition!.Position, cameraPanDuration).Ease(Ease.OutQuad).ToObservable(emitOnKill: true).Take(1)
            .Subscribe(_ => StartRoutine(LightUp())).AddTo(this);
    }

    private IEnumerator LightUp()
    {
        if (introSoundData != null)
        {
            audioService.PlaySoundData(introSoundData);
        }

        blackOverlay!.FadeTo(0, SecondsOfFade);
        StartRoutine(SwitchOn(lightGroups[0].Children));
        StartRoutine(SwitchOn(lightGroups[1].Children.Reverse()));
        yield return Wait.Seconds(SecondsUntilLight);
        blackOverlay!.SceneObject.SetActive(false);
        spotlights.ForEach(static spot => spot.FadeTo(1, 0.01f));
        directionalLight!.intensity = Dim;
        actorActivity!.EphemeralBehaviour(startBehaviorDescriptor).Subscribe().AddTo(this);
    }

    private IEnumerator SwitchOn(IEnumerable<Transform> lamps)
    {
        foreach (Transform lamp in lamps.ToArray())
        {
            lamp.SceneObject.SetActive(true);
            yield return Wait.Seconds(delayBetweenLightSwitches);
        }
    }
}
