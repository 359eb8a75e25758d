/*
 * Listens for one scene event and answers it twice, with a camera shake at once and a splatter
 * after splatterDelay, for as long as the component lives.
 */
using Bravonauts.Cameras;
using quillory;
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>When a pumpkin bursts, the picture shakes, and a moment later it is full of pumpkin.</summary>
public sealed class TOTCupsGameController : Component
{
    [Required] public SceneEvent? pumpkinSmashedEvent;
    [Required] public SplatterCanvas? splaterCanvas;
    public float splatterDelay = 0.3f;
    public float smashShakeDuration = 0.85f;
    public float smashShakeForce = 0.8f;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    protected override void OnStart()
    {
        Observable<Unit> smashes = sceneEventsController.When(pumpkinSmashedEvent);
        smashes.Subscribe(_ => cameraShaker.ShakeCamera(smashShakeDuration, smashShakeForce, fadeOut: true, Ease.OutQuad)).AddTo(this);
        // Switch drops the splatter still under way when the next one comes, so only the latest is
        // followed.
        smashes.Delay(splatterDelay).Select(_ => splaterCanvas!.ShowSplatter()).Switch().Subscribe().AddTo(this);
    }
}
