using System.Collections;

namespace Bravonauts.Sounds;

/// <summary>Is heard at random, such as birds: what always comes back at the same moment gets on everyone's nerves.</summary>
public sealed class CallsNowAndThen : Component
{
    public string soundGroup = "amb_birds";
    public float shortestPause = 8;
    public float longestPause = 25;

    protected override void OnStart() => StartRoutine(Call());

    private IEnumerator Call()
    {
        while (true)
        {
            yield return Wait.Seconds(Rng.Range(shortestPause, longestPause));
            Transform.PlaySound(soundGroup);
        }
    }
}
