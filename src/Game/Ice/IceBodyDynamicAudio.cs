using System.Numerics;

namespace quillory.bulkavalorix.hockey;

/// <summary>The sound of sliding: the faster, the louder and the higher.</summary>
public sealed class IceBodyDynamicAudio : Component
{
    public float propertyLerpSpeed = 1;
    public float minVolume;
    public float maxVolume = 0.5f;
    public float minPitch = 0.8f;
    public float maxPitch = 1.3f;

    private IcePhysicsBody icePhysicsBody = null!;
    private AudioSource audioSource = null!;
    private Vector3 previousPosition;

    protected override void OnWake() => (icePhysicsBody, audioSource) = (Get<IcePhysicsBody>()!, Get<AudioSource>()!);

    protected override void OnPhysicsStep()
    {
        // For each physics step, not for each second. Nothing slides that is off the ice, however fast it was there.
        float movementDelta = icePhysicsBody.ConstrainedToBounds ? Vector3.Distance(icePhysicsBody.Position, previousPosition) : 0;
        previousPosition = icePhysicsBody.Position;
        float share = Math.Clamp(movementDelta * propertyLerpSpeed, 0, 1);
        audioSource.Pitch = float.Lerp(minPitch, maxPitch, share);
        audioSource.Volume = float.Lerp(minVolume, maxVolume, share);
    }
}
