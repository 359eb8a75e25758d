using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// Who keeps knocking at the sleeping bulb means: let there be light. So every few touches a wrong wire turns, also when they were for
/// tiles that only fill the wall.
/// </summary>
internal sealed class WakesWithHelp : Component, IInstaller
{
    private const int TouchesForHelp = 3;

    /// <summary>After so long it has gone out as often as on.</summary>
    private const float SecondsOfLight = 0.55f;

    [Required] public TouchInputComponent? touch;
    [Required] public CircuitPuzzleController? signals;
    [Required] public CircuitPuzzlePartyLight? light;

    private readonly Subject<Unit> knocks = new();

    public void Install(Container container) => container.Bind(this);

    public void Watch(TouchInputComponent tile) => tile.OnPointerDown.Subscribe(_ => knocks.OnNext(Unit.Default)).AddTo(tile);

    protected override void OnStart() => touch!.OnPointerDown.AsUnitObservable().Merge(knocks)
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

/// <summary>A tile without a wire. What knocks at it is heard at the bulb.</summary>
internal sealed class PassesKnocksOn : Component
{
    [Inject]
    private readonly WakesWithHelp bulb = null!;

    protected override void OnStart() => bulb.Watch(Get<TouchInputComponent>()!);
}
