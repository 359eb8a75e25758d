/*
 * Draws attention to the jigsaw by wiggling the picture and triggering a sound event. OnStart
 * joins the current camera target and the state of the jigsaw into one condition, and while that
 * holds, a timer calls Prompt again and again. Apart from this, the villain's activity switches
 * off the JigsawClickEvent on the same object for as long as he is there.
 */
using Bravonauts.Cameras;
using Bravonauts.Jigsaw;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.Park;

/// <summary>Wiggles and calls as long as the picture rests on it, until somebody opens the jigsaw. During a raid there is no time for that.</summary>
public sealed class JigsawBillboard : Component
{
    private const float SecondsBetweenPrompts = 8;
    private const float SecondsOfTurn = 0.16f;

    /// <summary>In degrees.</summary>
    private static readonly float[] Wiggle = [18, -18, 9, -9, 0];

    [Required] public Transform? billboardImage;
    [Required] public CameraTarget? jigsawCamTarget;
    [Required] public CacklorActivity? cacklorActivity;

    [Inject]
    private readonly IJigsawController jigsawController = null!;

    [Inject]
    private readonly IInGameCameraController cameraController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private TweenSequence? wiggleSequence;

    protected override void OnStart()
    {
        JigsawClickEvent opener = Get<JigsawClickEvent>()!;
        cacklorActivity!.IsCacklorActive.Subscribe(isThere => opener.Enabled = !isThere).AddTo(this);
        // CombineLatest waits for a value from both sides. Without the initial true nothing would
        // prompt until the jigsaw changed its state for the first time.
        Observable<bool> isClosed =
            jigsawController.StateChangedStream.Select(static state => state == JigsawController.PlayState.NotStarted).StartWith(true);
        // DistinctUntilChanged lets through only real changes, so a repeated value doesn't start
        // the timer anew.
        cameraController.CurrentCameraTarget.CombineLatest(isClosed, (seen, closed) => seen == jigsawCamTarget && closed)
            .DistinctUntilChanged()
            .While(static () => Every.Seconds(SecondsBetweenPrompts, 0))
            .Subscribe(_ => Prompt())
            .AddTo(this);
    }

    private void Prompt()
    {
        // Two sequences must not turn the picture at once. One that is cut short may leave it
        // tilted, but the new one ends at 0 degrees again.
        wiggleSequence?.Kill();
        wiggleSequence = new TweenSequence();
        // Five turns of 0.16 seconds make 0.8 seconds, far less than the pause between prompts.
        foreach (float degrees in Wiggle)
        {
            wiggleSequence.Append(billboardImage!.RotateLocalTo(new Vector3(0, 0, degrees), SecondsOfTurn));
        }

        audioService.TriggerCustomEvent("JigsawPrompt", Transform);
    }
}
