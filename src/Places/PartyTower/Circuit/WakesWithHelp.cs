using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Who keeps knocking at the sleeping bulb means: let there be light. So every few touches a wrong wire turns.</summary>
internal sealed class WakesWithHelp : Component
{
    private const int TouchesForHelp = 3;

    /// <summary>After so long it has gone out as often as on.</summary>
    private const float SecondsOfLight = 0.55f;

    [Required] public TouchInputComponent? touch;
    [Required] public CircuitPuzzleController? signals;
    [Required] public CircuitPuzzlePartyLight? light;

    protected override void OnStart() => touch!.OnPointerDown.AsUnitObservable()
        .Where(_ => !signals!.IsPuzzleCompleted.Value)
        .Index()
        .Subscribe(knock =>
        {
            light!.lightIsActive = false;
            light.FlashForSeconds(SecondsOfLight);
            if (knock % TouchesForHelp == TouchesForHelp - 1)
            {
                signals!.RotateNextInFlow();
            }
        })
        .AddTo(this);
}
