/*
 * Turns the raid's running state round for whoever reads CanRun: true from the start, false while
 * IsActivityRunning is true, and true again afterwards.
 */
using Bravonauts.Older;
using R3;

namespace Bravonauts.Places.Park;

/// <summary>Tells others to keep still during a raid.</summary>
public sealed class CacklorBasedCanRunStream : Component, ICanRunStream
{
    [Required] public CacklorActivity? cacklorActivity;

    private readonly ObservableValue<bool> canRun = new(true);

    public ReadOnlyObservableValue<bool> CanRun => canRun;

    protected override void OnStart() => cacklorActivity!.IsActivityRunning.Subscribe(isRunning => canRun.Value = !isRunning).AddTo(this);
}
