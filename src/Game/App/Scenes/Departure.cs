using R3;

namespace Bravonauts.App;

/// <summary>
/// The first way out that a child takes counts. Another one, touched while the curtains close, would throw them open again.
/// </summary>
internal sealed class Departure : StageSystem
{
    /// <summary>Whoever is still here after that got nowhere, and may try another way.</summary>
    private const float LongestWay = 8;

    private float end;

    /// <summary>False for whoever is on the way out already.</summary>
    public bool TryBegin()
    {
        if (Time.RealNow < end)
        {
            return false;
        }

        end = Time.RealNow + LongestWay;
        return true;
    }

    protected override void OnOpen() => Stage.Scenes.ActiveChanged.Subscribe(_ => end = 0);
}
