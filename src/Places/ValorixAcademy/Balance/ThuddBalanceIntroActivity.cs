using System.Collections;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>The camera glides in, lamps go on one after the other, the strong hero greets, and the first round begins.</summary>
public sealed class ThuddBalanceIntroActivity : Activity
{
    /// <summary>The main light, when the spotlights are on.</summary>
    private const float Dim = 0.27f;

    /// <summary>What the camera follows.</summary>
    [Required] public Transform? cameraTarget;
    [Required] public Transform? initialCameraPosition;
    [Required] public Transform? finalCameraPosition;
    public float cameraPanDuration;
    public string introSoundGroup = "sfx_Zbv_va_thuddbalance_intro_sounds";
    [Required] public ThuddBalancesActivity? mainActivity;

    /// <summary>The children of two of them are lamps, which go on from the first, and from the last.</summary>
    [Required] public List<Transform> lightGroups = [];
    public List<SpriteRenderer> spotlights = [];
    [Required] public SpriteRenderer? blackOverlay;
    [Required] public Light? directionalLight;

    public float delayBetweenLightSwitches = 0.04f;
    [Required] public MonoActor? mainActor;
    public BehaviourDescriptor startBehaviorDescriptor = Can.ShowOff;

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void OnStart()
    {
        cameraTarget!.Position = initialCameraPosition!.Position;
        cameraTarget.MoveTo(finalCameraPosition!.Position, cameraPanDuration).Ease(Ease.OutQuad).ToObservable(emitOnKill: true).Take(1)
            .Subscribe(_ => StartRoutine(InitializeRound())).AddTo(this);
    }

    private IEnumerator InitializeRound()
    {
        audioService.PlaySoundGroup(introSoundGroup, Vector3.Zero);
        blackOverlay!.FadeTo(0, 0.6f);
        StartRoutine(Sweep(lightGroups[0].Children));
        StartRoutine(Sweep(lightGroups[1].Children.Reverse()));
        yield return Wait.RealSeconds(0.75f);
        spotlights.ForEach(static spot => spot.FadeTo(1, 0.01f));
        directionalLight!.intensity = Dim;
        startBehaviorDescriptor.Play(mainActor!).Subscribe().AddTo(this);
        yield return Wait.RealSeconds(1);
        mainActivity!.InitializeRound();
    }

    private IEnumerator Sweep(IEnumerable<Transform> lamps)
    {
        foreach (Transform lamp in lamps.ToList())
        {
            lamp.SceneObject.SetActive(true);
            yield return Wait.RealSeconds(delayBetweenLightSwitches);
        }
    }
}
