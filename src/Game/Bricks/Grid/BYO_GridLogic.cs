using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;

namespace Bravonauts.BrickBuilding;

/// <summary>The rules of the building wall: which cell lies where, what stands there, and where a brick may click in.</summary>
public static class BYO_GridLogic
{
    /// <summary>Halves go to the even number.</summary>
    public static Cell WorldPositionToGridCoords(Vector3 position, Transform gridScale)
    {
        Vector3 local = gridScale.ToLocalPoint(position);
        return new Cell(Scalars.RoundToInt(local.X), Scalars.RoundToInt(local.Y));
    }

    public static Vector3 GridCoordsToWorldPosition(Cell cell, Transform gridScale) => gridScale.ToWorldPoint(new Vector3(cell.X, cell.Y, 0));

    public static Vector3 GridSpaceToWorld(Cell cell, Transform gridScale) => GridCoordsToWorldPosition(cell, gridScale);

    public static Vector3 WorldToGridSpace(Vector3 position, Transform gridScale) => gridScale.ToLocalPoint(position);

    /// <summary>Where the ray through a point of the screen meets the upright plane at this depth; the world's origin if it doesn't.</summary>
    public static Vector3 ScreenToPlanePosition(Camera camera, Vector2 screenPoint, float planeZ)
    {
        Ray ray = camera.ScreenRay(screenPoint);
        float distance = MathF.Abs(ray.Direction.Z) < 1e-6f ? 0 : (planeZ - ray.Origin.Z) / ray.Direction.Z;
        return distance > 0 ? ray.Origin + ray.Direction * distance : Vector3.Zero;
    }

    public static Cell ScreenToGridCoords(Vector2 screenPoint, Camera camera, float planeZ, Transform gridScale) =>
        WorldPositionToGridCoords(ScreenToPlanePosition(camera, screenPoint, planeZ), gridScale);

    /// <summary>The cells of the markers as seen from another cell.</summary>
    public static IBYO_Volume TransformListToVolume(List<Transform> markers, Cell offset, Transform gridScale) =>
        new BYO_ListVolume(markers.ConvertAll(marker => WorldPositionToGridCoords(marker.Position, gridScale) - offset));

    public static List<Cell> GetAllCoordsForBrickPegs(List<Transform> markers, Transform gridScale) =>
        [.. markers.Where(marker => marker.Exists()).Select(marker => WorldPositionToGridCoords(marker.Position, gridScale))];

    /// <summary>A body is never written over. So a stud that another brick covers is taken, whatever was written first.</summary>
    public static void SetGridCellStateFromPegsList(List<Transform> markers, CellState state, BuildYourOwnController controller)
    {
        foreach (Transform marker in markers)
        {
            Cell at = WorldPositionToGridCoords(marker.Position, controller.gridScale);
            if (controller.ByoGrid.InBounds(at) && controller.ByoGrid[at.X, at.Y] is { CellState: CellState.EmptyCell or CellState.PegCell } cell)
            {
                cell.CellState = state;
            }
        }
    }

    /// <summary>Finds out anew what stands where. Held bricks are not on the wall.</summary>
    public static void SetPeggedGridCells(BuildYourOwnController controller, BuildYourOwnBrick? heldBrick, BYO_BrickDragState state)
    {
        foreach (BYO_Cell cell in controller.ByoGrid.GridCells)
        {
            if (cell.CellState != CellState.ActorCell)
            {
                cell.CellState = CellState.EmptyCell;
            }
        }

        foreach (BuildYourOwnBrick plate in controller.basePlates)
        {
            SetGridCellStateFromPegsList(plate.OccupiedCells, CellState.OccupiedCell, controller);
            SetGridCellStateFromPegsList(plate.PegCells, CellState.PegCell, controller);
        }

        foreach (Transform root in controller.peggedParent.Children)
        {
            if (root.SceneObject.Get<BuildYourOwnBrick>() is { IsLeaving: false } brick)
            {
                Write(brick, controller);
            }
        }

        controller.gridChanged.OnNext((heldBrick, state));
    }

    /// <summary>The cell at somebody's left foot.</summary>
    public static Cell GetActorGridCoords(IActor actor, BuildYourOwnController controller) =>
        WorldPositionToGridCoords(LeftFoot(actor, controller), controller.gridScale);

    public static IBYO_Volume GetOffsetActorVolume(IActor actor, BuildYourOwnController controller) =>
        controller.ActorVolume.AddOffsetToCoords(GetActorGridCoords(actor, controller));

    /// <summary>What would become of the brick, and of all that it carries, at this cell.</summary>
    public static VolumeState GetBrickVolumeState(BuildYourOwnBrick heldBrick, Cell cell, BuildYourOwnController controller)
    {
        BYO_Grid grid = controller.ByoGrid;
        foreach (Cell part in heldBrick.TotalVolume.VolumeCoords)
        {
            // A tower must not sink into the ground until one of its upper bricks meets studs.
            if (part.Y + cell.Y < 0 || IsTaken(grid, part + cell))
            {
                return VolumeState.Blocked;
            }
        }

        if (IsRiderInTheWay(heldBrick, heldBrick.Transform.Position, cell, controller))
        {
            return VolumeState.Blocked;
        }

        foreach (Cell tube in heldBrick.TubeCellsVolume.VolumeCoords)
        {
            if (grid.Holds(tube + cell, CellState.PegCell))
            {
                return VolumeState.CanPeg;
            }
        }

        return VolumeState.CannotPeg;
    }

    /// <summary>The magnet: looks up and down for free studs, the nearest row first and the lower one of two.</summary>
    public static (VolumeState State, Cell Cell) GetBrickVolumeStateWithinHeightRadius(BuildYourOwnBrick heldBrick, Cell cell,
        BuildYourOwnController controller)
    {
        VolumeState here = GetBrickVolumeState(heldBrick, cell, controller);
        for (int rows = 1; rows <= controller.Byo_Settings.MagnetRadius; rows++)
        {
            foreach (Cell candidate in (ReadOnlySpan<Cell>)[cell - new Cell(0, rows), cell + new Cell(0, rows)])
            {
                if (GetBrickVolumeState(heldBrick, candidate, controller) == VolumeState.CanPeg)
                {
                    return (VolumeState.CanPeg, candidate);
                }
            }
        }

        return (here, cell);
    }

    /// <summary>Lets a brick go: it clicks in at the cell if it can, else it falls. Answers whether it clicked in.</summary>
    public static bool PegBrickIfValid(BuildYourOwnBrick heldBrick, BuildYourOwnController controller, (VolumeState State, Cell Cell) target)
    {
        bool isPegged = target.State == VolumeState.CanPeg;
        heldBrick.CurrentlyPegging = isPegged;
        if (isPegged)
        {
            heldBrick.Transform.SetParent(controller.peggedParent);
            SnapToGridPosition(heldBrick, GridCoordsToWorldPosition(target.Cell, controller.gridScale), controller.gridScale);
            SetPeggedBricksParent(heldBrick, controller);
        }
        else
        {
            UnpegBrick(heldBrick, controller.unpeggedParent);
        }

        SetPeggedGridCells(controller, heldBrick, BYO_BrickDragState.End);
        heldBrick.HeldBrickReleased(isPegged, playSfx: false);
        heldBrick.SetCurrentlyHeld(false);
        if (!isPegged)
        {
            heldBrick.SetUseGravity(true);
        }

        return isPegged;
    }

    /// <summary>Makes it a loose brick that falls.</summary>
    public static void UnpegBrick(BuildYourOwnBrick brick, Transform unpeggedParent)
    {
        brick.ReleasedUnpegged();
        brick.SetUseGravity(true);
        brick.SetKinematic(false);
        brick.Transform.SetParent(unpeggedParent);
    }

    public static void SnapToGridPosition(BuildYourOwnBrick brick, Vector3 position, Transform gridScale) =>
        brick.Transform.Position = GridCoordsToWorldPosition(WorldPositionToGridCoords(position, gridScale), gridScale);

    /// <summary>Connects a brick to the one on which it rests with most of its tubes, the oldest of several. It goes along with that one.</summary>
    public static void SetPeggedBricksParent(BuildYourOwnBrick brick, BuildYourOwnController controller)
    {
        List<Cell> tubes = GetAllCoordsForBrickPegs(brick.TubeCells, controller.gridScale);
        BuildYourOwnBrick? best = null;
        int most = 0;
        foreach (BuildYourOwnBrick other in controller.spawnedBricks)
        {
            if (!CanCarry(other, brick))
            {
                continue;
            }

            int contact = CountContacts(other, tubes, controller.gridScale);
            if (contact > most)
            {
                (best, most) = (other, contact);
            }
        }

        if (best != null)
        {
            brick.SetConnectedToOtherBrick(best, controller.unpeggedParent);
        }
    }

    /// <summary>Whether something that the brick carries reaches over to studs beside it, and so holds it up.</summary>
    public static bool HangsOnOthers(BuildYourOwnBrick brick, BuildYourOwnController controller)
    {
        return brick.ChildrenBricks.Any(Reaches);

        bool Reaches(BuildYourOwnBrick onTop)
        {
            List<Cell> tubes = GetAllCoordsForBrickPegs(onTop.TubeCells, controller.gridScale);
            return controller.spawnedBricks.Any(other => CanCarry(other, brick) && CountContacts(other, tubes, controller.gridScale) > 0)
                || onTop.ChildrenBricks.Any(Reaches);
        }
    }

    public static void SetupBasePlates(BuildYourOwnController controller) => controller.basePlates.ForEach(plate => plate.Setup(controller));

    public static void HooverSequence_End(IAudioService audioService, Transform transform, Component touchInput)
    {
        audioService.TriggerCustomEvent("byo_ui_button_off", transform);
        touchInput.Enabled = true;
    }

    private static bool IsTaken(BYO_Grid grid, Cell cell) => grid.Holds(cell, CellState.OccupiedCell) || grid.Holds(cell, CellState.ActorCell);

    private static void Write(BuildYourOwnBrick brick, BuildYourOwnController controller)
    {
        if (brick.IsDestroyed || !brick.SceneObject.ActiveInHierarchy)
        {
            return;
        }

        SetGridCellStateFromPegsList(brick.PegCells, CellState.PegCell, controller);
        SetGridCellStateFromPegsList(brick.OccupiedCells, CellState.OccupiedCell, controller);
        SetGridCellStateFromPegsList(brick.TubeCells, CellState.OccupiedCell, controller);
        foreach (BuildYourOwnBrick onTop in brick.ChildrenBricks)
        {
            Write(onTop, controller);
        }
    }

    private static bool CanCarry(BuildYourOwnBrick below, BuildYourOwnBrick brick) =>
        below is { IsDestroyed: false, CurrentlyPegging: true, CurrentlyHeld: false, IsLeaving: false } && !below.IsPartOf(brick);

    private static int CountContacts(BuildYourOwnBrick below, List<Cell> tubes, Transform gridScale)
    {
        int count = 0;
        foreach (Transform stud in below.PegCells)
        {
            Cell cell = WorldPositionToGridCoords(stud.Position, gridScale);
            foreach (Cell tube in tubes)
            {
                count += tube == cell ? 1 : 0;
            }
        }

        return count;
    }

    /// <summary>Whoever rides on the brick needs room where the brick would bring him, not where he is now.</summary>
    private static bool IsRiderInTheWay(BuildYourOwnBrick brick, Vector3 origin, Cell cell, BuildYourOwnController controller)
    {
        foreach (MonoSnapPeg peg in brick.MonoSnapPegs)
        {
            if (peg.PeggedActors.Value is not { } rider)
            {
                continue;
            }

            Vector3 units = new(controller.Byo_Settings.GridXUnit, controller.Byo_Settings.GridYUnit, 1);
            Vector3 way = (LeftFoot(rider, controller) - origin) / units;
            Cell feet = cell + new Cell(Scalars.RoundToInt(way.X), Scalars.RoundToInt(way.Y));
            foreach (Cell part in controller.ActorVolume.VolumeCoords)
            {
                if (IsTaken(controller.ByoGrid, part + feet))
                {
                    return true;
                }
            }
        }

        foreach (BuildYourOwnBrick onTop in brick.ChildrenBricks)
        {
            if (IsRiderInTheWay(onTop, origin, cell, controller))
            {
                return true;
            }
        }

        return false;
    }

    private static Vector3 LeftFoot(IActor actor, BuildYourOwnController controller) =>
        (actor.GetActorComponent<IAnchoringComponent>()?.GetPosition("base") ?? Vector3.Zero)
            - new Vector3(controller.Byo_Settings.GridXUnit / 2, 0, 0);
}
