using Bravonauts.Rides;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>When somebody sleeps in every tent, the night passes. In the morning all come out.</summary>
public sealed class OverarchingPoabTentsActivity : Component
{
    private const float SecondsUntilMorning = 8;

    [Required] public List<TentActivity> tentActivities = [];

    [Inject]
    private readonly IPoabSceneLightingController lighting = null!;

    protected override void OnStart() => Observable.CombineLatest(tentActivities.Select(static tent => tent.isSleeping))
        .Where(static areAsleep => areAsleep.All(static isAsleep => isAsleep))
        .Do(_ => lighting.ChangeTimeOfDayFromCamping())
        .SelectMany(_ => After.Seconds(SecondsUntilMorning))
        .Subscribe(_ => tentActivities.ForEach(static tent => tent.WakeUp())).AddTo(this);
}
