using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>
/// Drops a shuffled handful of the drawer's bricks one by one. What falls off the play area comes back when the supply is used up.
/// </summary>
public sealed class IntervalFiniteBrickSpawner : Component, IBrickSpawner
{
    private const string Roof = "Roof";

    /// <summary>From whose bricks it chooses.</summary>
    [Required] public BrickCollectionController? brickCollectionController;
    [Required] public Transform? spawnPoint;

    /// <summary>They catch what falls off.</summary>
    public List<BuildYourOwnBrickColliderTrigger> destroyBrickTriggers = [];
    public float spawnInterval = 2;
    public int bricksAmount = 6;

    /// <summary>Only lighter and narrower bricks are taken.</summary>
    public float maxPieceWeight = float.PositiveInfinity;
    public float maxPieceWidth = float.PositiveInfinity;

    private readonly Queue<BrickCollectionItemVo> bricksToSpawn = [];
    private readonly HashSet<BuildYourOwnBrick> leavingBricks = [];
    private readonly Queue<BuildYourOwnBrick> destroyedBricks = [];

    public List<SceneObject> SpawnedBricks { get; set; } = [];

    public int BricksAmount
    {
        get => bricksAmount;
        set => bricksAmount = value;
    }

    private BuildYourOwnController Wall => brickCollectionController!.bapByoController!;

    public void ClearAllImmediate()
    {
        Wall.basePlates.Clear();
        Wall.spawnedBricks.Clear();
        Forget();
    }

    /// <summary>At most one roof is among them: nothing could rest on two. It is not counted in <see cref="BricksAmount"/> any more.</summary>
    public void SetupBricks()
    {
        Forget();
        List<BrickCollectionItemVo> candidates = brickCollectionController!.items.FindAll(IsSmallEnough);
        Rng.Shuffle(candidates);
        List<BrickCollectionItemVo> supply = [.. candidates.Where(IsRoof).Take(1)];
        if (supply.Count > 0)
        {
            Log.Info("are there roof bricks?");
            bricksAmount--;
        }

        supply.AddRange(candidates.Where(static item => !IsRoof(item)).Take(bricksAmount));
        Rng.Shuffle(supply);
        supply.ForEach(bricksToSpawn.Enqueue);
    }

    public BuildYourOwnBrick? SpawnBlock(Vector3 spawnPoint)
    {
        if (bricksToSpawn.TryDequeue(out BrickCollectionItemVo? next))
        {
            BuildYourOwnBrick made = brickCollectionController!.DispenseBrick(next);
            SpawnedBricks.Add(made.SceneObject);
            return Drop(made, spawnPoint);
        }

        while (destroyedBricks.TryDequeue(out BuildYourOwnBrick? parked))
        {
            if (parked.Exists())
            {
                parked.SceneObject.SetActive(true);
                return Drop(parked, spawnPoint);
            }
        }

        return null;
    }

    protected override void OnStart()
    {
        destroyBrickTriggers.ForEach(trigger => trigger.OnEnter.Subscribe(Park).AddTo(this));
        Every.Seconds(spawnInterval).Subscribe(_ => SpawnBlock(spawnPoint!.Position)).AddTo(this);
    }

    private static bool IsRoof(BrickCollectionItemVo item) => item.Id.Contains(Roof);

    /// <summary>A new one is heard to come off. One that comes back is off already.</summary>
    private static BuildYourOwnBrick Drop(BuildYourOwnBrick brick, Vector3 place)
    {
        brick.UnPeg(doSound: true);
        brick.Drop();
        brick.SetPosition(place);
        brick.GrowIn();
        return brick;
    }

    private bool IsSmallEnough(BrickCollectionItemVo item) =>
        item.prefab!.Get<BuildYourOwnBrick>() is { } brick && brick.Weight < maxPieceWeight && brick.CalculateApproximateWidth() < maxPieceWidth;

    /// <summary>Each of its colliders tells. A stack goes, and comes back, as a whole; what is built stays.</summary>
    private void Park(BuildYourOwnBrick brick)
    {
        if (!brick.IsPeggedAndNotDragging.Value && !destroyedBricks.Contains(brick) && leavingBricks.Add(brick))
        {
            Wall.TakeFromHand(brick);
            brick.Stop();
            brick.SetKinematic(true);

            // No finger takes it any more.
            brick.SetCollidersLayer(nameof(Layers.IgnoreRays));
            brick.ShrinkAway();
            After.Seconds(ComingExtensions.SecondsToShrink).Subscribe(_ =>
            {
                leavingBricks.Remove(brick);
                brick.SceneObject.SetActive(false);
                destroyedBricks.Enqueue(brick);
            }).AddTo(brick);
        }
    }

    private void Forget()
    {
        SpawnedBricks.Clear();
        bricksToSpawn.Clear();
        destroyedBricks.Clear();
    }
}
