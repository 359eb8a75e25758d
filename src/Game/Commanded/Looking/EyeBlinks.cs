namespace quillory.prototyping;

/// <summary>Blinks now and then.</summary>
public sealed class EyeBlinks : Component
{
    public Renderer? faceRenderer;
    public Texture? eyesClosedTexture;

    public bool CanBlink => faceRenderer != null && eyesClosedTexture != null;

    public void BlinkOccasionally(float minInterval, float maxInterval) { }

    public void Blink() { }

    public void CloseEyes() { }

    public void OpenEyes() { }

    public void StopOccasionalBlinking() { }
}
