/*
 * Shows one texture of a list and goes on to the next at a click, shrinking the poster to nothing
 * so that the change can't be seen. An interval turns the poster round along x and leaves the
 * picture as it is. Both work on posterScaler, whose x scale is noted in OnWake, before OnStart
 * listens for the events that change it.
 */
using Bravonauts.Older;
using Bravonauts.Sounds;

namespace Bravonauts.Places.Park;

/// <summary>A poster that becomes the next one at a touch, and turns round when it is bored.</summary>
public sealed class KippoHqPosterInteraction : Component
{
    private const float HalfFlip = 0.3f;
    private const float HalfFade = 0.11f;

    [Required] public InvitationToPlayHelper? invitationHelper;
    [Required] public SpriteRenderer? posterRenderer;
    [Required] public Transform? posterScaler;
    [Required] public Transform? audioParent;
    public ParticleSystem? particleSystem;
    [Required] public Texture[] posterImages = [];
    public string audioEvent = "";

    [Inject]
    private readonly IAudioService audioService = null!;

    private int currentImageIndex;
    private float flippedScale;

    public void OnClickEmitted()
    {
        // Stops a turn or an earlier shrinking, which would otherwise pull at the same scale.
        posterScaler!.KillTweens();
        posterScaler!.ScaleTo(0, HalfFade).Ease(Ease.InCubic).OnComplete(() =>
        {
            posterScaler!.ScaleTo(1, HalfFade).Ease(Ease.OutCubic);
            // Done at scale 0. With three images the index goes 0, 1, 2 and back to 0;
            // posterImages must not be empty.
            currentImageIndex = (currentImageIndex + 1) % posterImages.Length;
            Show();
        });
        audioService.TriggerCustomEvent(audioEvent, audioParent);
        PlayParticleSystem();
    }

    /// <summary>
    /// The scale goes through zero to its negative, which shows the poster mirrored, and then back,
    /// in 0.6 seconds altogether.
    /// </summary>
    public void OnIntervalEmitted() =>
        posterScaler!.ScaleXTo(-flippedScale, HalfFlip).Ease(Ease.InOutQuad)
            .OnComplete(() => posterScaler!.ScaleXTo(flippedScale, HalfFlip).Ease(Ease.InOutQuad));

    public void PlayParticleSystem() => particleSystem?.Play();

    protected override void OnWake() => flippedScale = posterScaler!.LocalScale.X;

    protected override void OnStart()
    {
        Show();
        invitationHelper!.ClickEmittedEvent.Listen(OnClickEmitted).AddTo(this);
        invitationHelper.IntervalEmittedEvent.Listen(OnIntervalEmitted).AddTo(this);
    }

    private void Show() => posterRenderer!.sprite = new Sprite(posterImages[currentImageIndex]);
}
