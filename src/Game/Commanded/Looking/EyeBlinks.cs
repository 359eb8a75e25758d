using System.Collections;

namespace quillory.prototyping;

/// <summary>Blinks now and then, sometimes twice.</summary>
public sealed class EyeBlinks : Component
{
    private const float blinkTime = 0.1f;
    private const float SecondsToSecondBlink = 0.5f;

    /// <summary>After a pause in the longest fifth it blinks twice.</summary>
    private const float LongPause = 0.8f;

    private static readonly ShaderProperty Picture = new("_MainTex");

    public Renderer? faceRenderer;
    public Texture? eyesClosedTexture;

    private Texture? eyesOpenTexture;
    private Routine? blinkOccasionallyCoroutine;
    private Routine? singleBlinkCoroutine;
    private float lastBlinkTime;

    public bool CanBlink => faceRenderer.Exists() && eyesClosedTexture != null;

    public void BlinkOccasionally(float minInterval, float maxInterval)
    {
        blinkOccasionallyCoroutine?.Stop();
        blinkOccasionallyCoroutine = StartRoutine(GoOnBlinking(minInterval, maxInterval));
    }

    public void Blink()
    {
        lastBlinkTime = Time.Now;
        if (CanBlink)
        {
            CloseEyes();
            singleBlinkCoroutine?.Stop();
            singleBlinkCoroutine = StartRoutine(Utils.DoAfter(blinkTime, OpenEyes));
        }
    }

    public void CloseEyes() => faceRenderer?.Overrides.SetTexture(Picture, eyesClosedTexture);

    public void OpenEyes()
    {
        faceRenderer?.Overrides.SetTexture(Picture, eyesOpenTexture);
        lastBlinkTime = Time.Now;
    }

    /// <summary>Eyes that are closed stay closed.</summary>
    public void StopOccasionalBlinking()
    {
        blinkOccasionallyCoroutine?.Stop();
        singleBlinkCoroutine?.Stop();
    }

    protected override void OnWake() => eyesOpenTexture = faceRenderer?.SharedMaterial?.MainTexture;

    protected override void OnEnable()
    {
        if (CanBlink)
        {
            // Whoever was hidden in the middle of a blink.
            OpenEyes();
            BlinkOccasionally(3, 5);
        }
    }

    private IEnumerator GoOnBlinking(float minInterval, float maxInterval)
    {
        for (float interval = minInterval; ;)
        {
            if (Time.Now - lastBlinkTime >= interval)
            {
                bool wasLong = Utils.RemapValue(interval, minInterval, maxInterval, 0, 1) > LongPause;
                interval = wasLong ? SecondsToSecondBlink : Rng.Range(minInterval, maxInterval);
                Blink();
            }

            yield return null;
        }
    }
}
