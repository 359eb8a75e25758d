using System.Numerics;

namespace Bravonauts.Content.Kits;

/// <summary>A button that says what comes next, again and again until somebody presses it.</summary>
internal sealed class HopsUntilPressed : Component
{
    private const float SecondsBetweenHops = 5;
    private const float SecondsOfHop = 0.7f;

    private float waited;

    protected override void OnEnable() => waited = 0;

    protected override void OnUpdate()
    {
        waited += Time.Delta;
        if (waited >= SecondsBetweenHops)
        {
            waited = 0;
            Transform.CompleteTweens();
            Transform.PunchScale(new Vector3(0.2f), SecondsOfHop, vibrato: 3);
        }
    }
}
