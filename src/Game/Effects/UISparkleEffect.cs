/*
 * Gives each image in the list a timer of its own, on which it jumps to a random spot, grows and
 * hides again. Play starts the timers, and Stop ends them all through one shared subject and hides
 * the images. Disable stops everything and makes later calls of Play do nothing.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Effects;

/// <summary>Lets glints pop up here and there on an element of the interface.</summary>
public sealed class UISparkleEffect : Component
{
    private const float Smallest = 0.01f;

    /// <summary>One after the other, over and over.</summary>
    public List<Image> sparkles = [];
    public Ease sparkleEasing = Ease.InCirc;
    public (float Least, float Most) timeBetweenSparkles = (1, 1);
    public (float Least, float Most) sparkleDuration = (1, 1);
    public float randomPosRadius = 1;
    public float scaleAmount = 1.5f;

    private readonly Subject<Unit> stopStream = new();
    private bool isDisabled;

    public void Play()
    {
        if (isDisabled)
        {
            return;
        }

        // Ends the timers of an earlier Play; otherwise each image would run on two beats at once.
        Stop();
        foreach (Image sparkle in sparkles)
        {
            // The interval is drawn once per image, so each keeps its own steady beat until the
            // next Play draws anew.
            Every.Seconds(Rng.Range(timeBetweenSparkles.Least, timeBetweenSparkles.Most)).Until(stopStream)
                .Subscribe(_ => Sparkle(sparkle)).AddTo(this);
        }
    }

    public void Stop()
    {
        stopStream.OnNext(Unit.Default);
        foreach (Image sparkle in sparkles)
        {
            sparkle.Transform.KillTweens();
            sparkle.SceneObject.SetActive(false);
        }
    }

    /// <summary>For good.</summary>
    public void Disable()
    {
        Stop();
        isDisabled = true;
    }

    protected override void OnWake() => Stop();

    private void Sparkle(Image image)
    {
        Transform at = image.Transform;
        // A beat can come before the last growth is over, and two tweens would then pull at the
        // same scale.
        at.KillTweens();
        at.LocalPosition = new Vector3(Rng.InDisc() * randomPosRadius, at.LocalPosition.Z);
        at.LocalEulerAngles = new Vector3(0, 0, Rng.Range(0f, 45));
        at.LocalScale = new Vector3(Smallest);
        image.SceneObject.SetActive(true);
        // Takes twice the drawn time: a draw of 1 gives two seconds of growth.
        at.ScaleTo(scaleAmount, 2 * Rng.Range(sparkleDuration.Least, sparkleDuration.Most)).Ease(sparkleEasing)
            .OnComplete(() => image.SceneObject.SetActive(false));
    }
}
