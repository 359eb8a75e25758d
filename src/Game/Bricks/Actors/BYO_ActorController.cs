/*
 * Tracks who is on the bricks, writes the cells that he takes up into the wall's grid, and reads
 * from that grid which stands are open. When an actor comes, loose bricks below him are thrown
 * aside at once, but his cells are marked only after a short wait. Lifting a brick empties the
 * cells of its riders, and putting it down marks them at their new place. Whenever cells change,
 * the stands must be worked out again afterwards.
 */
using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>
/// Keeps the building grid in step with those who stand on the bricks: no brick goes through them, and nobody is put where
/// he would stand in a brick.
/// </summary>
public sealed class BYO_ActorController : Component
{
    private const float SecondsToSettle = 0.2f;

    [Required] public BuildYourOwnController? byoController;
    [Required] public PegBasedAcivity? pegBasedActivity;

    /// <summary>Only who has it takes up room.</summary>
    public Trait? humanoidTrait;

    /// <summary>Everybody on the bricks with the cells that he takes up; none as long as he has only just come.</summary>
    private readonly Dictionary<IActor, IBYO_Volume?> peggedActors = [];
    /// <summary>
    /// It is enough that one of the two has a peg: for the cell (4, 2) these are (4, 2) and (5, 2).
    /// </summary>
    private readonly BYO_ListVolume actorFeetVolume = new([new Cell(0, 0), new Cell(1, 0)]);

    private BYO_Settings settings = null!;

    private BuildYourOwnController Wall => byoController!;

    /// <summary>
    /// Has to be called before the first actor is pegged, because VolumeToBounds takes the size of
    /// a cell from these settings.
    /// </summary>
    public void Setup(BYO_Settings newSettings) => settings = newSettings;

    /// <summary>Opens the stands where somebody would find room, and shuts all others.</summary>
    public void CalculateWhetherMonoSnapPegsCanSnap()
    {
        SetMonoSnapPegsCanSnapOverride(Wall.basePlates);
        SetMonoSnapPegsCanSnapOverride(Wall.spawnedBricks);
    }

    public void UnpegActor(IActor actor)
    {
        if (!peggedActors.ContainsKey(actor))
        {
            return;
        }

        // The cells are emptied before the actor is removed, since the volume to empty is looked
        // up in peggedActors.
        WriteActorVolumeToGrid(actor, CellState.EmptyCell);
        peggedActors.Remove(actor);
        BYO_GridLogic.SetPeggedGridCells(Wall, null, BYO_BrickDragState.None);
        CalculateWhetherMonoSnapPegsCanSnap();
    }

    protected override void OnStart()
    {
        // They take no room while the brick on which they stand is carried.
        Wall.gridChanged.Where(change => change.State == BYO_BrickDragState.Begin)
            .Subscribe(change => MoveRiders(change.Brick, CellState.EmptyCell)).AddTo(this);
        Wall.gridChanged.Where(change => change.State == BYO_BrickDragState.End)
            .Subscribe(change => MoveRiders(change.Brick, CellState.ActorCell)).AddTo(this);
        Observable<IActor> pegged = pegBasedActivity!.Actors.Where(Counts);
        pegged.Subscribe(actor => peggedActors.TryAdd(actor, null)).AddTo(this);
        // He may leave again during the wait, so OnActorPeggedDelayed first checks that he is
        // still listed.
        pegged.Delay(GameTime.Span(SecondsToSettle), GameTime.Scaled).Subscribe(OnActorPeggedDelayed).AddTo(this);
        pegged.Subscribe(ClearBricksForActor).AddTo(this);
        pegBasedActivity.LostActor.Where(Counts).Subscribe(UnpegActor).AddTo(this);
    }

    /// <summary>
    /// Without a trait everybody counts.
    /// </summary>
    private bool Counts(IActor actor) => humanoidTrait == null || actor.Has(humanoidTrait);

    private void MoveRiders(BuildYourOwnBrick? brick, CellState state)
    {
        if (brick == null)
        {
            return;
        }

        WriteRiders(brick);
        CalculateWhetherMonoSnapPegsCanSnap();

        void WriteRiders(BuildYourOwnBrick carrying)
        {
            foreach (MonoSnapPeg stand in carrying.MonoSnapPegs)
            {
                if (stand.PeggedActors.Value is { } rider)
                {
                    WriteActorVolumeToGrid(rider, state);
                }
            }

            // Bricks on top move along with the carried one, so their riders are written too,
            // however high the stack is.
            foreach (BuildYourOwnBrick onTop in carrying.ChildrenBricks)
            {
                WriteRiders(onTop);
            }
        }
    }

    private void WriteActorVolumeToGrid(IActor actor, CellState state)
    {
        if (state == CellState.ActorCell)
        {
            // Only marking works out the volume anew. Emptying uses the stored one, so that the
            // cells marked before are the ones emptied, even if the actor has been moved since.
            peggedActors[actor] = BYO_GridLogic.GetOffsetActorVolume(actor, Wall);
        }

        if (peggedActors.TryGetValue(actor, out IBYO_Volume? volume))
        {
            Wall.ByoGrid.WriteVolumeToGrid(volume, state);
        }
    }

    private void SetMonoSnapPegsCanSnapOverride(IEnumerable<BuildYourOwnBrick> bricks)
    {
        foreach (BuildYourOwnBrick brick in bricks)
        {
            foreach (MonoSnapPeg stand in brick.MonoSnapPegs)
            {
                if (stand.IsDestroyed)
                {
                    continue;
                }

                Cell cell = BYO_GridLogic.WorldPositionToGridCoords(stand.Transform.Parent!.Position, Wall.gridScale);
                // A stand outside the grid keeps the override that it had.
                if (Wall.ByoGrid.InBounds(cell))
                {
                    stand.SetCanSnapOverride(Wall.ByoGrid.Holds(cell, CellState.PegCell) && ActorCouldPegHere(cell));
                }
            }
        }
    }

    private bool ActorCouldPegHere(Cell cell)
    {
        BYO_Grid grid = Wall.ByoGrid;
        if (!actorFeetVolume.VolumeCoords.Exists(foot => grid.Holds(foot + cell, CellState.PegCell)))
        {
            return false;
        }

        // The actor's whole volume, shifted to this cell, must be free of bricks and of other
        // actors; a single taken cell shuts the stand.
        foreach (Cell part in Wall.ActorVolume.VolumeCoords)
        {
            if (grid.Holds(part + cell, CellState.OccupiedCell) || grid.Holds(part + cell, CellState.ActorCell))
            {
                return false;
            }
        }

        return true;
    }

    private void OnActorPeggedDelayed(IActor actor)
    {
        if (peggedActors.ContainsKey(actor))
        {
            WriteActorVolumeToGrid(actor, CellState.ActorCell);
            CalculateWhetherMonoSnapPegsCanSnap();
        }
    }

    /// <summary>Loose bricks that lie where somebody has just been put fly up and aside.</summary>
    private void ClearBricksForActor(IActor actor)
    {
        const float force = 200;
        const float reach = 3;
        IBYO_Volume volume = BYO_GridLogic.GetOffsetActorVolume(actor, Wall);
        // Remembered at once, though the cells are marked in the grid only after the wait.
        peggedActors[actor] = volume;
        Vector3 center = VolumeToBounds(volume).Center;
        Hit[] hits = Stage.Get<PhysicsWorld>().CastAll(Solid.Box(center, new Vector3(0.75f, 1, 0.5f)), -Vector3.UnitY, reach);

        // A stack is one body with many colliders: pushed for each of them it would fly out of the picture.
        foreach (Body body in hits.Select(static hit => hit.Collider!.Body).OfType<Body>().Distinct())
        {
            // Left alone are bodies that physics doesn't move, those frozen altogether, those that
            // are no brick and bricks that somebody holds.
            if (body is not { isKinematic: false, freeze: not Freeze.All } || body.Get<BuildYourOwnBrick>() is not { CurrentlyHeld: false })
            {
                continue;
            }

            // Lifted to the middle of the actor's volume first, keeping its place sideways, so
            // that it starts from there and not from below him.
            body.Transform.Position = body.Transform.Position with { Y = center.Y };
            // The push leans at most 30 degrees to either side, so it goes mostly upward: at the
            // full 30 degrees about 173 of the 200 still point up.
            body.AddForce(Vector3.Transform(Vector3.UnitY, Rotations.About(Vector3.UnitZ, Rng.Range(-30f, 30f))) * force);
            body.AddTorque(Vector3.Transform(Vector3.UnitX, Rotations.About(Vector3.UnitZ, Rng.Range(0f, 360f))) * force);
        }
    }

    private Bounds VolumeToBounds(IBYO_Volume volume)
    {
        Vector3 half = new Vector3(settings.GridXUnit, settings.GridYUnit, 1) / 2;
        Bounds? bounds = null;
        foreach (Cell cell in volume.VolumeCoords)
        {
            Vector3 place = BYO_GridLogic.GridCoordsToWorldPosition(cell, Wall.gridScale);
            var box = new Bounds(place - half, place + half);
            // The first box is taken as it is; starting from empty bounds would draw the origin in
            // and shift the center. A volume without cells gives the default bounds.
            bounds = bounds?.Including(box) ?? box;
        }

        return bounds ?? default;
    }
}
