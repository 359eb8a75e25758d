using R3;

namespace Bravonauts.App;

/// <summary>Shows how far a download is.</summary>
public sealed class ProgressBarPresenter : Component
{
    private const float SecondsToFade = 0.3f;

    /// <summary>Shown only while something is downloaded.</summary>
    [Required] public SceneObject progressBarObject = null!;
    [Required] public UIRect fillImage = null!;

    /// <summary>As wide as the bar when all is there.</summary>
    [Required] public UIRect maskArea = null!;

    private readonly ReplaySubject<Observable<float>> progressableSubject = new(1);
    private float maskWidth;

    /// <param name="downloadStream">The share that is there, from 0 to 1.</param>
    public void PresentProgressStream(bool isDownloading, Observable<float> downloadStream)
    {
        progressBarObject.SetActive(isDownloading);
        if (isDownloading)
        {
            progressableSubject.OnNext(downloadStream);
            Get<CanvasGroup>()?.FadeTo(1, SecondsToFade);
        }
    }

    protected override void OnWake() => maskWidth = maskArea.Size.X;

    protected override void OnStart() =>
        Own(progressableSubject.Switch().Subscribe(share => fillImage.Size = fillImage.Size with { X = maskWidth * share }));
}
