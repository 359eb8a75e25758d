/*
 * Swaps the face's texture for one with closed eyes and back again after a tenth of a second.
 * OnUpdate drives it with two clocks: opensAt says when closed eyes open, and pause says how long
 * after lastBlinkTime the next blink comes. Enabling starts the blinking if there is a renderer
 * and a closed texture.
 */
namespace Bravonauts.Commanded;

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
    private (float Min, float Max)? pauses;
    private float pause;
    private float lastBlinkTime;
    /// <summary>
    /// Infinity means that no opening is due, so the comparison in OnUpdate stays false.
    /// </summary>
    private float opensAt = float.PositiveInfinity;

    public bool CanBlink => faceRenderer.Exists() && eyesClosedTexture != null;

    public void BlinkOccasionally(float minInterval, float maxInterval)
    {
        pauses = (minInterval, maxInterval);
        pause = minInterval;
    }

    public void Blink()
    {
        // Noted even if the face can't blink; otherwise the pause would stay over and OnUpdate
        // would try again every frame.
        lastBlinkTime = Time.Now;
        if (CanBlink)
        {
            CloseEyes();
            opensAt = Time.Now + blinkTime;
        }
    }

    public void CloseEyes() => faceRenderer?.Overrides.SetTexture(Picture, eyesClosedTexture);

    public void OpenEyes()
    {
        faceRenderer?.Overrides.SetTexture(Picture, eyesOpenTexture);
        // The next pause counts from the opening, not from the closing.
        lastBlinkTime = Time.Now;
        opensAt = float.PositiveInfinity;
    }

    /// <summary>Eyes that are closed stay closed.</summary>
    public void StopOccasionalBlinking()
    {
        pauses = null;
        opensAt = float.PositiveInfinity;
    }

    protected override void OnWake() => eyesOpenTexture = faceRenderer?.SharedMaterial?.MainTexture;

    protected override void OnEnable()
    {
        if (CanBlink)
        {
            // Whoever was hidden in the middle of a blink.
            if (float.IsFinite(opensAt))
            {
                OpenEyes();
            }

            // Sets 3 to 5 seconds at each such enabling, so other intervals must be given
            // afterwards.
            BlinkOccasionally(3, 5);
        }
    }

    protected override void OnUpdate()
    {
        if (Time.Now >= opensAt)
        {
            OpenEyes();
        }

        if (pauses is { } wanted && Time.Now - lastBlinkTime >= pause)
        {
            // With pauses of 3 to 5 seconds, 4.8 maps to 0.9 and a second blink follows after 0.5.
            // That short pause lies below the range and is not long, so a random one comes next.
            bool wasLong = Utils.RemapValue(pause, wanted.Min, wanted.Max, 0, 1) > LongPause;
            pause = wasLong ? SecondsToSecondBlink : Rng.Range(wanted.Min, wanted.Max);
            Blink();
        }
    }
}
