using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>Takes the submarine round its way points, lap after lap, with its nose ahead.</summary>
internal sealed class SubmarinePatrolController : Component
{
    /// <summary>On the way to these it faces down.</summary>
    private const int FirstDownward = 12;
    private const int LastDownward = 14;

    /// <summary>The turn goes by the way of one such step, however long a frame takes.</summary>
    private const float Step = 1f / 60;

    [Required] public Transform? submarine;

    /// <summary>Units a second.</summary>
    public float speed = 3;

    /// <summary>How fast it turns to where it goes.</summary>
    public float rotationSpeed = 3;
    public List<Transform> pathPoints = [];

    private readonly ObservableValue<bool> isActive = new();
    private readonly ObservableValue<int> activeWaypointIndex = new();
    private readonly SerialDisposable lap = new();
    private Vector3[] path = [];
    private Vector3? lastPlace;

    /// <summary>The number of the first point of the present path, as they were authored.</summary>
    private int firstPoint;

    public ReadOnlyObservableValue<bool> IsFacingDown =>
        field ??= activeWaypointIndex.Select(static index => index is >= FirstDownward and <= LastDownward).ToValue(false, this);

    public ReadOnlyObservableValue<bool> IsOnPatrol => isActive;

    /// <summary>The last one that it has reached, as they were authored.</summary>
    public ReadOnlyObservableValue<int> ActiveWaypointIndex => activeWaypointIndex;

    public void StopPatrol() => isActive.Value = false;

    /// <summary>Goes on to the next point.</summary>
    public void ResumePatrol()
    {
        RecalculatePath();
        isActive.Value = true;
    }

    protected override void OnStart()
    {
        path = [.. pathPoints.Select(static point => point.Position)];
        lap.AddTo(this);
        isActive.Value = true;
        isActive.Subscribe(isOn =>
        {
            lastPlace = null;
            lap.Disposable = Disposable.Empty;
            if (isOn)
            {
                BeginLap();
            }
        }).AddTo(this);
    }

    protected override void OnUpdate()
    {
        if (isActive.Value && Time.Delta > 0)
        {
            FaceAlongPath(submarine!.Position);
        }
    }

    private void BeginLap() => lap.Disposable = submarine!.MoveAlong(path, speed, PathType.CatmullRom).SpeedBased().Ease(Ease.Linear)
        .OnWaypoint(index => activeWaypointIndex.Value = (firstPoint + index) % path.Length)
        .ToObservable(emitOnKill: true).Take(1).Subscribe(_ => BeginLap());

    private void FaceAlongPath(Vector3 place)
    {
        Vector3 way = lastPlace is { } last ? (place - last) * (Step / Time.Delta) : Vector3.Zero;
        lastPlace = place;
        if (way != Vector3.Zero)
        {
            Vector3 ahead = Vector3.Lerp(submarine!.Forward, way, Math.Clamp(rotationSpeed * Time.Delta, 0, 1));
            submarine.Rotation = Rotations.Look(ahead.Normalized());
        }
    }

    private void RecalculatePath()
    {
        int next = activeWaypointIndex.Value + 1 - firstPoint + path.Length;
        firstPoint = (activeWaypointIndex.Value + 1) % path.Length;
        path = [.. Enumerable.Range(0, path.Length).Select(i => path[(next + i) % path.Length])];
    }
}
