/*
 * Keeps six lamps in step with the lift's state. After OnStart each state from elevatorFlow goes
 * to Show, which swaps only the lamps that differ from the state before. So it depends on the
 * round Down, GoingUp, Up, GoingDown, and on a fitting set of lamps being lit at the start.
 */
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>A lamp for the way up and one for the way down. Each can be off, wait, or have arrived.</summary>
public sealed class ElevatorLights : Component
{
    [Required] public ElevatorFlow? elevatorFlow;
    [Required] public SceneObject? upLightOff;
    [Required] public SceneObject? upLightStandBy;
    [Required] public SceneObject? upLightFinished;
    [Required] public SceneObject? downLightOff;
    [Required] public SceneObject? downLightStandBy;
    [Required] public SceneObject? downLightFinished;

    protected override void OnStart() => elevatorFlow!.ElevatorStateRP.Subscribe(Show).AddTo(this);

    private void Show(ElevatorFlow.ElevatorState state)
    {
        switch (state)
        {
            // Only the down pair changes: the waiting arrow gives way to the arrived one, and the
            // up side stays off as GoingDown left it.
            case ElevatorFlow.ElevatorState.Down:
                Swap(downLightStandBy!, downLightFinished!);
                break;
            case ElevatorFlow.ElevatorState.GoingUp:
                Swap(upLightOff!, upLightStandBy!);
                Swap(downLightFinished!, downLightOff!);
                break;
            case ElevatorFlow.ElevatorState.GoingDown:
                Swap(upLightFinished!, upLightOff!);
                Swap(downLightOff!, downLightStandBy!);
                break;
            case ElevatorFlow.ElevatorState.Up:
                Swap(upLightStandBy!, upLightFinished!);
                break;
        }
    }

    private static void Swap(SceneObject hidden, SceneObject shown)
    {
        hidden.SetActive(false);
        shown.SetActive(true);
    }
}
