using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>
/// When the child plays on and nobody gets his wish, its hero takes the next step by himself: out of the booth, to a wish, or with it to
/// whoever waits. Whatever the child has just sent it down or up comes first.
/// </summary>
internal sealed class HelpsWithWishes : Component
{
    private const float SecondsBetweenLooks = 0.5f;

    /// <summary>Who sits somewhere for longer may get up for it.</summary>
    private const float LongestRide = 7;

    /// <summary>Then he has arrived, and hovers.</summary>
    private const float LongestFlight = 3;

    [Required] public ObstacleCourseController? course;
    [Required] public CycleActorsActivity? booth;

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IActor? Hero => activityTracker.LastActiveHero.Value?.Actor;

    private bool HasTime => booth!.IsChoosing || Hero?.Has(Traits.Idle) == true;

    protected override void OnStart() => course!.PlayedInVain()
        .Select(_ => Every.Seconds(SecondsBetweenLooks, first: 0).Where(_ => HasTime)
            .Merge(After.Seconds(LongestFlight).Where(_ => Hero?.Has(Traits.Flying) == true)).Merge(After.Seconds(LongestRide)).Take(1)).Switch()
        .Subscribe(_ => Help()).AddTo(this);

    private void Help()
    {
        if (booth!.IsChoosing)
        {
            booth.Select();
        }
        else if (Hero is { } hero && NextStep(hero) is { } next)
        {
            next.Get<TouchInputComponent>()!.TapAt(next.Place("default"), mainCamera);
        }
    }

    private MonoActor? NextStep(IActor hero)
    {
        ObstacleCourseMissionGiverActivity[] waiting = [.. SceneObject.Scene!.FindAll<ObstacleCourseMissionGiverActivity>()
            .Where(static wisher => wisher.CurrentMissionState.Value == MissionState.Incomplete && wisher.Objective.Exists())];
        IActor[] held = [.. hero.Held()];
        return Array.Find(waiting, wisher => held.Contains(wisher.Objective))?.Giver
            ?? waiting.Select(static wisher => wisher.Objective!).MinBy(wish => Vector3.Distance(wish.Place(), hero.Place()));
    }
}
