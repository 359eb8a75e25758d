using Bravonauts.BrickBuilding;
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Whoever drops brick after brick where none can stay sees the next one slide to where an animal waits for it.</summary>
public sealed partial class ThuddBalancesActivity
{
    private const int MissesUntilHelp = 2;

    private const float SecondsWithoutBricks = 3;

    private int misses;

    private void WatchMisses() =>
        byoController!.gridChanged.Where(static change => change.State == BYO_BrickDragState.End && change.Brick != null)
            .Subscribe(change =>
    {
        misses = change.Brick!.CurrentlyPegging ? 0 : misses + 1;
        if (misses <= MissesUntilHelp || FindHelpfulCell(change.Brick) is not { } cell)
        {
            return;
        }

        // Its own fall begins first.
        After.Frames().Subscribe(_ => SlideTo(cell, change.Brick)).AddTo(change.Brick);
    }).AddTo(this);

    private void SlideTo(Cell cell, BuildYourOwnBrick brick)
    {
        const float seconds = 0.5f;
        brick.SetKinematic(true);
        brick.SetPosition(BYO_GridLogic.GridCoordsToWorldPosition(cell, byoController!.gridScale), seconds);
        After.Seconds(seconds).Where(_ => !brick.CurrentlyHeld).Subscribe(_ =>
        {
            if (BYO_GridLogic.GetBrickVolumeState(brick, cell, byoController) == VolumeState.CanPeg)
            {
                byoController.Build(brick, cell);

                // It was not the child who found the place.
                misses = MissesUntilHelp;
                After.Seconds(SecondsWithoutBricks).Subscribe(_ => UseHighest()).AddTo(brick);
            }
            else
            {
                brick.Drop();
            }
        }).AddTo(brick);
    }

    /// <summary>When all bricks are used up and an animal still waits, the highest one comes along as well.</summary>
    private void UseHighest()
    {
        bool isEmpty = spawner.SpawnedBricks.TrueForAll(static brick => !brick.Exists() || brick.Get<BuildYourOwnBrick>()!.CurrentlyPegging);
        if (!isEmpty || isCelebrating.Value
            || _targets.TrueForAll(static target => target.IsDestroyed || target.Status.Value != BrickTriggerTarget.State.Inactive))
        {
            return;
        }

        Drop(peggedObjects.MaxBy(static brick => brick.Transform.Position.Y)!);
    }

    /// <summary>On the lighter side first: where the brick fetches an animal, or else as a step up to one.</summary>
    private Cell? FindHelpfulCell(BuildYourOwnBrick brick)
    {
        float weight = LeverArm(Angle);
        foreach (BrickTriggerTarget target in _targets.Where(static target => !target.IsDestroyed
            && target.Status.Value == BrickTriggerTarget.State.Inactive).OrderBy(target => target.TargetPosition.X * weight))
        {
            Cell wanted = BYO_GridLogic.WorldPositionToGridCoords(target.TargetPosition, byoController!.gridScale);
            for (int row = wanted.Y; row > 0; row--)
            {
                foreach (Cell part in brick.TotalVolume.VolumeCoords)
                {
                    Cell cell = new Cell(wanted.X, row) - part;
                    if (BYO_GridLogic.GetBrickVolumeState(brick, cell, byoController) == VolumeState.CanPeg)
                    {
                        return cell;
                    }
                }
            }
        }

        return null;
    }
}
