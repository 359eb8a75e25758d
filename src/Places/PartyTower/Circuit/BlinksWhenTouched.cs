using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>The sleeping bulb opens an eye for a moment when somebody knocks at it.</summary>
internal sealed class BlinksWhenTouched : Component
{
    /// <summary>After so long it has gone out as often as on.</summary>
    private const float SecondsOfLight = 0.55f;

    [Required] public TouchInputComponent? touch;
    [Required] public CircuitPuzzleController? signals;
    [Required] public CircuitPuzzlePartyLight? light;

    protected override void OnStart() => touch!.OnPointerDown
        .Where(_ => !signals!.IsPuzzleCompleted.Value)
        .Subscribe(_ =>
        {
            light!.lightIsActive = false;
            light.FlashForSeconds(SecondsOfLight);
        })
        .AddTo(this);
}
