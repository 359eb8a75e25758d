using Bravonauts.Rides;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>When somebody sleeps in every tent, the night passes. They sleep on until somebody wakes them.</summary>
public sealed class OverarchingPoabTentsActivity : Component
{
    [Required] public List<TentActivity> tentActivities = [];

    [Inject]
    private readonly IPoabSceneLightingController lighting = null!;

    protected override void OnStart() => Observable.CombineLatest(tentActivities.Select(static tent => tent.isSleeping))
        .Where(static areAsleep => areAsleep.All(static isAsleep => isAsleep))
        .Subscribe(_ => lighting.ChangeTimeOfDayFromCamping()).AddTo(this);
}
