/*
 * Makes images flash up at random places, each on its own repeating timer, until told to stop.
 * Play starts a timer per sparkle, and each tick places, turns and grows that sparkle's image,
 * which hides itself once grown. Stop ends timers and tweens through StopStream and the stored
 * scaleTween; after Disable, Play and Stop do nothing.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Menus;

[Authored]
public sealed class SparkleVo
{
    public Image? image;
    public Color color = Color.White;
    public Tween? scaleTween;
}

/// <summary>A few glints that pop up here and there on something new.</summary>
public sealed class UISparkleEffect : Component
{
    public List<SparkleVo> sparkles = [];
    public Ease sparkleEasing = Ease.InCirc;
    public FloatRange timeBetweenSparkles = 1;
    public FloatRange sparkleDuration = 1;
    public float randomPosRadius = 1;
    public float scaleAmount = 1.5f;

    public readonly Subject<Unit> StopStream = new();

    private bool isDisabled;

    public void Play()
    {
        if (isDisabled)
        {
            return;
        }

        foreach (SparkleVo sparkle in sparkles)
        {
            // The interval is drawn once per sparkle and then stays the same until Stop, so
            // differing draws keep the glints out of step.
            Every.Seconds(Rng.Range(timeBetweenSparkles.Least, timeBetweenSparkles.Most)).Until(StopStream).Subscribe(_ => Sparkle(sparkle)).AddTo(this);
        }
    }

    public void Stop()
    {
        if (isDisabled)
        {
            return;
        }

        // Timers end first, so that no tick can light an image again after it is hidden below.
        StopStream.OnNext(Unit.Default);
        foreach (SparkleVo sparkle in sparkles)
        {
            sparkle.scaleTween?.Kill();
            sparkle.image!.SceneObject.SetActive(false);
        }
    }

    /// <summary>For good: nobody needs to be told twice.</summary>
    public void Disable()
    {
        // Has to come before the flag is set, since Stop returns early once it is.
        Stop();
        isDisabled = true;
    }

    private void Sparkle(SparkleVo sparkle)
    {
        Image image = sparkle.image!;
        Vector2 place = Rng.InDisc() * randomPosRadius;
        image.color = sparkle.color;
        image.Transform.LocalPosition = new Vector3(place, image.Transform.LocalPosition.Z);
        image.Transform.LocalEulerAngles = image.Transform.LocalEulerAngles with { Z = Rng.Range(0f, 45f) };
        image.Transform.LocalScale = new Vector3(0.01f);
        image.SceneObject.SetActive(true);
        // A tween still running from the last tick would otherwise hide the image in the middle of
        // this glint.
        sparkle.scaleTween?.Kill();
        float seconds = 2 * Rng.Range(sparkleDuration.Least, sparkleDuration.Most);
        sparkle.scaleTween = image.Transform.ScaleTo(scaleAmount, seconds).Ease(sparkleEasing).OnComplete(() => image.SceneObject.SetActive(false));
    }
}
