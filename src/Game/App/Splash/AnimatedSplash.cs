namespace Bravonauts.App;

/// <summary>The moving logo with its sound. In the end both fade behind a plain colour.</summary>
public sealed class AnimatedSplash : Component
{
    private static readonly AnimatorName PlayTrigger = "Play";

    public Color backgroundColor = new(183 / 255f, 233 / 255f, 241 / 255f);
    [Required] public Animator animator = null!;

    /// <summary>Lies over the animation.</summary>
    [Required] public SpriteRenderer fadeOutRenderer = null!;
    public AudioClip? audioClip;
    [Required] public AudioSource audioSource = null!;

    public void Play()
    {
        animator.SetTrigger(PlayTrigger);
        audioSource.PlayOnce(audioClip);
    }

    public void StopAndFadeOut(float duration)
    {
        animator.Enabled = false;
        fadeOutRenderer.color = backgroundColor.WithAlpha(0);
        fadeOutRenderer.SceneObject.SetActive(true);
        fadeOutRenderer.FadeTo(1, duration).Ease(Ease.Linear);
        audioSource.VolumeTo(0, duration).Ease(Ease.Linear).OnComplete(audioSource.Stop);
    }
}
