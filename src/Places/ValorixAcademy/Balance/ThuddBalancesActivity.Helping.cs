using System.Numerics;
using Bravonauts.BrickBuilding;
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>
/// Whoever drops brick after brick where none can stay, or only taps them, sees the next one slide to where an animal waits for it.
/// </summary>
public sealed partial class ThuddBalancesActivity
{
    private const int MissesUntilHelp = 2;

    private const float SecondsWithoutBricks = 3;

    private int misses;

    /// <summary>How often in this round all bricks were built up, and an animal still waited.</summary>
    private int vainBuilds;

    /// <summary>How often in this round a brick was to be helped on, and fitted nowhere.</summary>
    private int timesWithoutPlace;

    private static bool IsWaiting(BrickTriggerTarget target) => !target.IsDestroyed && target.Status.Value == BrickTriggerTarget.State.Inactive;

    private void WatchMisses()
    {
        // What falls because others do was not dropped by the child.
        byoController!.gridChanged.Where(change => change.State == BYO_BrickDragState.End && change.Brick != null && !isDropping)
            .Subscribe(change =>
            {
                if (change.Brick!.CurrentlyPegging)
                {
                    misses = 0;
                }
                else
                {
                    Miss(change.Brick);
                }
            }).AddTo(this);
        byoController.BrickTaps.Where(static brick => brick is { CurrentlyHeld: false, CurrentlyPegging: false }).Subscribe(brick =>
        {
            brick.AddForce(new Vector3(0, Hop, 0), ForceMode.Force);
            Miss(brick);
        }).AddTo(this);
    }

    private void Miss(BuildYourOwnBrick brick)
    {
        misses++;
        if (misses <= MissesUntilHelp || !_targets.Exists(IsWaiting))
        {
            return;
        }

        if (FindHelpfulCell(brick) is { } cell)
        {
            // Its own fall begins first.
            After.Frames().Subscribe(_ => SlideTo(cell, brick)).AddTo(brick);
            return;
        }

        // The child has built over all places. One brick more comes down each time.
        timesWithoutPlace++;
        Array.ForEach([.. peggedObjects.OrderByDescending(static built => built.Transform.Position.Y).Take(timesWithoutPlace)], Drop);
    }

    private void WatchSupply()
    {
        peggedObjects.ObservedCount.Select(static _ => Every.Seconds(SecondsWithoutBricks)).Switch().Subscribe(_ => UseHighest()).AddTo(this);
        Every.Seconds(SecondsWithoutBricks).Subscribe(_ => PickUpFromFloor()).AddTo(this);
    }

    /// <summary>What lies under the belt nobody takes, and as long as it is there not all bricks are used up.</summary>
    private void PickUpFromFloor()
    {
        Transform belt = conveyorBelt!.Transform;
        if (byoController!.spawnedBricks.FirstOrDefault(brick => brick is { CurrentlyHeld: false, CurrentlyPegging: false }
            && brick.Transform.Position.Y < belt.Position.Y - 0.2f) is { } fallen)
        {
            fallen.Transform.Rotation = Quaternion.Identity;
            SlideTo(belt.Position + new Vector3(-0.3f * belt.LocalScale.X, 0.8f, 0), fallen).Subscribe(static brick => brick.Drop()).AddTo(fallen);
        }
    }

    private void SlideTo(Cell cell, BuildYourOwnBrick brick) =>
        SlideTo(BYO_GridLogic.GridCoordsToWorldPosition(cell, byoController!.gridScale), brick).Subscribe(_ =>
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

    /// <returns>Tells when it is there, unless somebody has taken it.</returns>
    private static Observable<BuildYourOwnBrick> SlideTo(Vector3 place, BuildYourOwnBrick brick)
    {
        const float seconds = 0.5f;
        brick.SetKinematic(true);
        brick.SetPosition(place, seconds);
        return After.Seconds(seconds).Where(_ => brick is { CurrentlyHeld: false, CurrentlyPegging: false }).Select(_ => brick);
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
            || !left.TrueForAll(IsWaiting)
            || peggedObjects.MaxBy(static brick => brick.Transform.Position.Y) is not { } highest)
        {
            return;
        }

        misses = Math.Max(misses, Math.Min(vainBuilds, MissesUntilHelp));
        vainBuilds++;
        Drop(highest);
        Miss(highest);
    }

    /// <summary>On the lighter side first: where the brick fetches an animal, or else as a step up to one.</summary>
    private Cell? FindHelpfulCell(BuildYourOwnBrick brick)
    {
        // When it was last in a hand, others may have stood on it.
        brick.MeasureAt(BYO_GridLogic.WorldPositionToGridCoords(brick.Transform.Position, byoController!.gridScale));
        float weight = LeverArm(Angle);
        foreach (BrickTriggerTarget target in _targets.Where(IsWaiting).OrderBy(target => target.TargetPosition.X * weight))
        {
            Cell wanted = BYO_GridLogic.WorldPositionToGridCoords(target.TargetPosition, byoController.gridScale);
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
