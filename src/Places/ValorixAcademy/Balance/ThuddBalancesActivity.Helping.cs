using Bravonauts.BrickBuilding;
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Whoever drops brick after brick where none can stay sees the next one slide to where an animal waits for it.</summary>
public sealed partial class ThuddBalancesActivity
{
    private const int MissesUntilHelp = 2;

    private const float SecondsWithoutBricks = 3;

    private int misses;

    /// <summary>How often in this round all bricks were built up, and an animal still waited.</summary>
    private int vainBuilds;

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

    private void WatchSupply() => peggedObjects.ObservedCount.Select(static _ => Every.Seconds(SecondsWithoutBricks)).Switch()
        .Subscribe(_ => UseHighest()).AddTo(this);

    private void SlideTo(Cell cell, BuildYourOwnBrick brick)
    {
        const float seconds = 0.5f;
        brick.SetKinematic(true);
        brick.SetPosition(BYO_GridLogic.GridCoordsToWorldPosition(cell, byoController!.gridScale), seconds);
        After.Seconds(seconds).Where(_ => brick is { CurrentlyHeld: false, CurrentlyPegging: false }).Subscribe(_ =>
        {
            if (BYO_GridLogic.GetBrickVolumeState(brick, cell, byoController) == VolumeState.CanPeg)
            {
                byoController.Build(brick, cell);

                // It was not the child who found the place.
                misses = MissesUntilHelp;
            }
            else
            {
                brick.Drop();
            }
        }).AddTo(brick);
    }

    /// <summary>
    /// When all bricks are used up and an animal still waits, the highest one comes down, to be used again. The third time that counts as one
    /// miss too many, and it slides to where it is wanted.
    /// </summary>
    private void UseHighest()
    {
        List<BrickTriggerTarget> left = _targets.FindAll(static target => !target.IsDestroyed);
        bool isUsedUp = spawner.SpawnedBricks
            .TrueForAll(brick => !brick.Exists() || peggedObjects.Contains(brick.Get<BuildYourOwnBrick>()!));

        // Whoever has been fetched still hops down over them.
        if (isCelebrating.Value || !isUsedUp || left.Count == 0
            || !left.TrueForAll(static target => target.Status.Value == BrickTriggerTarget.State.Inactive)
            || peggedObjects.MaxBy(static brick => brick.Transform.Position.Y) is not { } highest)
        {
            return;
        }

        // When it was last in a hand, others may have stood on it.
        highest.MeasureAt(BYO_GridLogic.WorldPositionToGridCoords(highest.Transform.Position, byoController!.gridScale));
        misses = Math.Max(misses, Math.Min(vainBuilds, MissesUntilHelp));
        vainBuilds++;
        Drop(highest);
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
