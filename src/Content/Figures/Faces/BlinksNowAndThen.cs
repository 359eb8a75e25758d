using System.Numerics;

namespace Bravonauts.Content.Figures;

/// <summary>Shuts the eyes of a toy for a moment now and then. Figures have <see cref="Eyes"/> that do so by themselves.</summary>
public sealed class BlinksNowAndThen : Component
{
    private const float SecondsOfBlink = 0.12f;
    private const float HeightOfShut = 0.12f;

    [Required] public Transform? eyes;

    private float nextBlink;

    protected override void OnStart() => nextBlink = Rng.Range(1f, 5);

    protected override void OnUpdate()
    {
        nextBlink -= Time.Delta;
        if (nextBlink < -SecondsOfBlink)
        {
            nextBlink = Rng.Range(1.5f, 5);
        }

        eyes!.LocalScale = new Vector3(1, nextBlink < 0 ? HeightOfShut : 1, 1);
    }
}
