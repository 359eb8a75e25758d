using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>Swells while suds are laid on a car, and fades when the brush rests.</summary>
internal sealed class SudsSound : Component
{
    private const float SecondsToSwell = 0.3f;

    [Required] public AudioSource? aSourceBubbleSpawnLoop;

    private SpeedLoop loop = null!;
    private bool isFed;

    public void Feed() => isFed = true;

    protected override void OnWake() => loop = new SpeedLoop(aSourceBubbleSpawnLoop!, SecondsToSwell);

    protected override void OnLateUpdate()
    {
        loop.Follow(isFed ? 1 : 0, isFed ? 1.2f : 0.5f);
        isFed = false;
    }
}
