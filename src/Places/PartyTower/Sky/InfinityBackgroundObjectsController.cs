/*
 * Keeps things floating around the flyer in a sky that repeats, in a way that OnStart chooses once
 * from spawnMode. The procedural mode spawns around a moving flyer and regularly clears what is
 * far off; the grid and manual modes go through their cells or spawn points in each late frame,
 * filling near ones and emptying far ones. What is spawned passes through InstantiateToSystem and
 * Add into one list, which others read as Objects. When the backdrop reports that its limits were
 * passed, Shift moves everything in that list by the same offset.
 */
using Bravonauts.Backdrops;
using R3;

namespace Bravonauts.Places.PartyTower;

public enum SpawnMode
{
    /// <summary>
    /// Nothing comes or goes by itself, yet what others add still moves along when the sky jumps.
    /// </summary>
    None = 0,

    /// <summary>Around whoever has left everything behind.</summary>
    Procedural = 1,

    /// <summary>One thing in each cell of the sky.</summary>
    Grid = 2,

    /// <summary>Where somebody put an <see cref="InfinitySystemSpawnPoint"/>.</summary>
    Manual = 3,
}

/// <summary>Fills the endless sky around the flyer, and takes away what lies far behind. It begins when its object is switched on.</summary>
public sealed class InfinityBackgroundObjectsController : MonoInterfaceInstaller<IInfinityBackgroundObjectsController>,
IInfinityBackgroundObjectsController
{
    private const int FramesBetweenClearings = 10;
    private const float FromOrigin = 1;

    /// <summary>Nearer than this nothing appears or vanishes before the child's eyes.</summary>
    private const float TooNear = 15;
    private const float TooNearAtFirst = 5;

    [Required] public InfiniteBackgroundController? infiniteBackgroundController;

    /// <summary>The flyer.</summary>
    [Required] public MonoActor? mainActor;

    /// <summary>What comes by itself, unless spawn points have their own.</summary>
    public List<InfinityBackgroundObject> infinityBackgroundObjects = [];
    /// <summary>
    /// In the procedural mode, how far from the flyer things come; in the other two, the radius
    /// within which a cell or spawn point is filled and beyond which it is emptied.
    /// </summary>
    public float spawnDistance = 10;

    /// <summary>
    /// More comes only when nothing is so near. Below <see cref="spawnDistance"/> what has just come doesn't count: the sky fills until
    /// something floats here.
    /// </summary>
    public float minDistanceToObjects = 5;
    /// <summary>
    /// Used in the procedural mode alone. Keep it above spawnDistance, or things just made would be
    /// taken away at the next clearing.
    /// </summary>
    public float destructionDistance = 20;
    public SpawnMode spawnMode;

    /// <summary>Cells each way.</summary>
    public int units = 5;

    /// <summary>So far from its cell or spawn point a thing may be.</summary>
    public Vector2 randomOffset = new(2, 2);

    /// <summary>What floats there from the start.</summary>
    public Transform[] debugTransforms = [];

    private readonly ObservableList<Transform> objects = new();
    private readonly List<GridCellObject> gridCellObjects = [];
    private IAnchoringComponent? flyer;
    private bool isInitialSpawn = true;

    public ReadOnlyObservableList<Transform> Objects => objects;

    public List<InfinitySystemSpawnPoint> ManualSpawnPoints { get; } = [];

    private Vector3 Flyer => (flyer ??= mainActor!.GetActorComponent<IAnchoringComponent>()!).GetPosition("default");

    public SceneObject InstantiateToSystem(SceneObject template, Vector3 position, Quaternion rotation, Transform? parent)
    {
        SceneObject made = template.Spawn(position, rotation, parent);
        Add(made.Transform);
        return made;
    }

    public void Add(Transform obj)
    {
        objects.Add(obj);
        // Things may also be destroyed elsewhere; without this their dead transforms would stay in
        // the list and Shift would still touch them.
        obj.SceneObject.WhenDestroyed.Subscribe(_ => Remove(obj));
    }

    public void Remove(Transform obj) => objects.Remove(obj);

    /// <summary>With it comes what hangs on it.</summary>
    protected override void OnEnable()
    {
        foreach (Transform thing in Transform.Children)
        {
            thing.GrowIn();
        }
    }

    protected override void OnStart()
    {
        foreach (Transform thing in debugTransforms)
        {
            Add(thing);
        }

        infiniteBackgroundController!.OnLimitsPassed.Subscribe(Shift).AddTo(this);
        switch (spawnMode)
        {
            case SpawnMode.Procedural:
                Every.LateFrame.Index().Where(static frame => frame % FramesBetweenClearings == FramesBetweenClearings - 1)
                    .Subscribe(_ => ClearFarObjects()).AddTo(this);
                // StartWith supplies the position at the start, so the first late frame already
                // makes a pair.
                Every.LateFrame.Select(_ => Flyer).StartWith(Flyer).Pairwise().Subscribe(way => SpawnAround(way.Previous, way.Current)).AddTo(this);
                break;
            case SpawnMode.Grid:
                gridCellObjects.AddRange(infiniteBackgroundController.Cells(units).Where(static cell => cell.Length() >= FromOrigin)
                    .Select(static cell => new GridCellObject(cell)));
                Every.LateFrame.Subscribe(_ => FillGrid()).AddTo(this);
                break;
            case SpawnMode.Manual:
                Every.LateFrame.Subscribe(_ => FillSpawnPoints()).AddTo(this);
                break;
        }
    }

    private void Shift(Vector3 offset)
    {
        foreach (Transform thing in objects)
        {
            thing.Position += offset;
        }
    }

    private void ClearFarObjects()
    {
        Vector3 middle = Flyer;
        foreach (Transform thing in objects)
        {
            if (Vector3.Distance(thing.Position, middle) > destructionDistance)
            {
                Discard(thing.SceneObject);
            }
        }
    }

    private void SpawnAround(Vector3 previous, Vector3 current)
    {
        // A resting flyer has no direction, so nothing new comes.
        if (previous == current || HasNear(current))
        {
            return;
        }

        // Flying right with a spawnDistance of 10, ahead is (10, 0, 0) and aside is (0, -10, 0),
        // so things come to the right, left, below and above.
        Vector3 ahead = (current - previous).Normalized() * spawnDistance;
        Vector3 aside = new Vector3(ahead.Y, -ahead.X, 0).Normalized() * spawnDistance;
        foreach (Vector3 way in (ReadOnlySpan<Vector3>)[ahead, -ahead, aside, -aside])
        {
            Spawn(WeightedChoice(), current + way);
        }
    }

    private bool HasNear(Vector3 place)
    {
        foreach (Transform thing in objects)
        {
            if (Vector3.Distance(thing.Position, place) < minDistanceToObjects)
            {
                return true;
            }
        }

        return false;
    }

    private void FillGrid()
    {
        Vector3 middle = Flyer;
        foreach (GridCellObject cell in gridCellObjects)
        {
            // Measured to the cell, not to the jittered thing. One that was destroyed elsewhere no
            // longer exists, so a near cell is refilled at the next late frame; where chance chose
            // nothing, it is asked again then, too.
            bool isNear = Vector3.Distance(middle, cell.GridCell) < spawnDistance;
            if (isNear && !cell.Obj.Exists())
            {
                cell.Obj = Spawn(WeightedChoice(), cell.GridCell + Jitter());
            }
            else if (!isNear && cell.Obj.Exists())
            {
                Discard(cell.Obj!);
                cell.Obj = null;
            }
        }
    }

    private void FillSpawnPoints()
    {
        Vector3 middle = Flyer;
        // Kept in a local because the field is cleared before the loop, and the whole first pass
        // must use the smaller distance.
        bool isFirst = isInitialSpawn;
        float tooNear = isFirst ? TooNearAtFirst : TooNear;
        isInitialSpawn = false;
        foreach (InfinitySystemSpawnPoint point in ManualSpawnPoints)
        {
            Vector3 place = point.GetObjectPointOrSpawnPoint();
            bool isNear = infiniteBackgroundController!.IsWithinDistance(place, spawnDistance, out Vector3 offset);
            // Too near means left as it is, neither filled nor emptied. With a spawnDistance of
            // 20, a place is filled at 15 to 20 units from the flyer, in the first pass at 5 to
            // 20.
            if (Vector3.Distance(middle, place) < tooNear)
            {
                continue;
            }

            if (isNear && !point.CurrentObject.Exists())
            {
                // The offset leads across the edge where the sky repeats. In a sky 60 wide around
                // 0, with a spawnDistance of 20, the flyer at X 20 and the point at -24, it is
                // -60: the thing comes at 36, which is 16 from the flyer, before jitter.
                point.CurrentObject = Spawn(point.GetWeighted(), point.Transform.Position - offset + Jitter());
                if (isFirst && point.CurrentObject.Exists())
                {
                    point.CurrentObject!.Transform.GrowIn();
                }
            }
            else if (!isNear && point.CurrentObject.Exists())
            {
                Discard(point.CurrentObject!);
                point.CurrentObject = null;
            }
        }
    }

    private Vector3 Jitter() => new(Rng.Range(-randomOffset.X, randomOffset.X), Rng.Range(-randomOffset.Y, randomOffset.Y), 0);

    /// <summary>
    /// An entry without a template stands for emptiness: when it is drawn, Spawn makes nothing.
    /// </summary>
    private SceneObject? WeightedChoice() => Rng.Pick(infinityBackgroundObjects, static candidate => candidate.weight)?.obj;

    /// <summary>Where chance has chosen nothing, the sky stays empty.</summary>
    private SceneObject? Spawn(SceneObject? template, Vector3 place) =>
        template == null ? null : InstantiateToSystem(template, place with { Z = 0 }, Quaternion.Identity, null);

    /// <summary>
    /// Destroying leads to Remove once more through the subscription in Add; by then the list no
    /// longer holds the thing, so that changes nothing.
    /// </summary>
    private void Discard(SceneObject thing)
    {
        Remove(thing.Transform);
        thing.Destroy();
    }

    [Authored]
    public sealed class InfinityBackgroundObject
    {
        /// <summary>A template.</summary>
        public SceneObject? obj;
        public float weight;
    }

    private sealed class GridCellObject(Vector3 gridCell)
    {
        public Vector3 GridCell => gridCell;

        public SceneObject? Obj { get; set; }
    }
}
