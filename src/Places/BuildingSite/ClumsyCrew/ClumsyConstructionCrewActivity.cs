using System.Collections;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// Three who mean well: whatever lies about they try to lift, at most two at a time. It only hops, and they fall on their backs, get up and
/// try again. Without work they stand about and show the child how bored they are.
/// </summary>
public sealed class ClumsyConstructionCrewActivity : Activity, IInstaller, IClumsyCrewTargetService
{
    private const float SecondsBetweenCasts = 2;
    private const float SecondsBetweenLooks = 0.25f;

    private const float SecondsOfWalk = 4;
    private const float ArrivalRadius = 0.1f;

    /// <summary>One doesn't stand in what one lifts.</summary>
    private const float StandOff = 0.62f;

    /// <summary>Has it moved farther, one has to go to another place.</summary>
    private const float Moved = 0.5f;

    /// <summary>It may slide a little more while they lift.</summary>
    private const float MovedWhileLifted = 0.59f;
    private const float WidestAngle = 30;

    private const float SecondsToTakeAim = 1;
    private const float SecondsUntilJolt = 0.75f;
    private const float SecondsBetweenJolts = 0.25f;
    private const int MostJolts = 5;

    /// <summary>From the fall to the next attempt.</summary>
    private const float SecondsToGetOver = 2.25f;

    /// <summary>Who couldn't get there thinks it over first.</summary>
    private const float SecondsAfterFailure = 1;

    [Required] public List<MonoActor> clumsyCrew = [];
    public int maxCrewPerWorkUnit = 2;
    public Bounds targetBounds;

    /// <summary>On as long as somebody is here.</summary>
    public SimpleBehavioursActivactor simpleBehavioursActivactor = new();
    public List<Trait> blacklistActorTraits = [Traits.InAir, Traits.Dragged, Traits.Sitting, Traits.Sleeping];
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;
    public List<BehaviourDescriptor> impatientbehaviourDescriptors =
        [Can.Do(Emotions.Impatient1), Can.Do(Emotions.Impatient2), Can.Do(Emotions.Impatient3)];
    public Trait liftingTrait = Traits.Stressed;

    /// <summary>Away from the piece: whoever fell on his nose would lie in the middle of it.</summary>
    public BehaviourDescriptor fallInPlaceBehaviourDescriptor = Can.Do(Emotions.FallOnBack);
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;

    private readonly List<WorkUnit> workUnits = [];

    /// <summary>All who are here, each with his job. Who has none waits for one.</summary>
    private readonly Dictionary<IActor, WorkUnit?> jobs = [];

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public Bounds GetValidBounds => targetBounds;

    public void Install(Container container) => container.Bind<IClumsyCrewTargetService>(this);

    /// <summary>Each time that it becomes a job, a new team may form.</summary>
    public void RegisterTarget(IClumsyCrewTarget target)
    {
        WorkUnit? unit = null;
        target.IsActive.Until(target.Destroyed).Subscribe(isActive =>
        {
            unit?.BecomeInvalid();
            workUnits.Remove(unit!);
            unit = isActive ? new WorkUnit(target) : null;
            if (unit != null)
            {
                workUnits.Add(unit);
                AddNewTarget(unit);
            }
        }).AddTo(this);
        target.Destroyed.Take(1).Subscribe(_ =>
        {
            unit?.BecomeInvalid();
            workUnits.Remove(unit!);
        }).AddTo(this);
    }

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => urgency != UrgencyLevel.Low;

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;

    protected override void OnStart() => Every.Seconds(SecondsBetweenCasts).Subscribe(_ => GatherCrew()).AddTo(this);

    private void GatherCrew()
    {
        foreach (MonoActor worker in clumsyCrew)
        {
            if (!worker.HasAny(blacklistActorTraits) && Borrow(worker, UrgencyLevel.Low) is { } stay)
            {
                stay.Mark(Traits.Waiting);
                stay.Activate(simpleBehavioursActivactor);
                stay.Undo(StartRoutine(BeBusy(worker)).Stop);
            }
        }
    }

    private IEnumerator BeBusy(IActor worker)
    {
        try
        {
            while (true)
            {
                AddNewActor(worker);
                yield return WaitForJob(worker);
                while (jobs[worker] is { IsStillValid: true } unit && !unit.HasGivenUp(worker))
                {
                    yield return Struggle(worker, unit);
                }
            }
        }
        finally
        {
            // However he is taken away, his place is free.
            Employ(worker, null);
            jobs.Remove(worker);
        }
    }

    /// <summary>To the nearest job that needs another hand, if there is one.</summary>
    private void AddNewActor(IActor worker)
    {
        Vector3 place = worker.Place();
        Employ(worker, workUnits.Where(unit => unit.ActorsInWorkUnit < maxCrewPerWorkUnit && !unit.HasGivenUp(worker))
            .MinBy(unit => Vector3.DistanceSquared(unit.Target.GetPosition(), place)));
    }

    private void Employ(IActor worker, WorkUnit? unit)
    {
        jobs.GetValueOrDefault(worker)?.RemoveActor(worker);
        jobs[worker] = unit;
        unit?.AddActor(worker);
    }

    /// <summary>Those who are nearest come at once, whatever they pass the time with.</summary>
    private void AddNewTarget(WorkUnit unit)
    {
        Vector3 place = unit.Target.GetPosition();
        foreach (IActor worker in jobs.Where(static job => job.Value == null).Select(static job => job.Key)
            .OrderBy(worker => Vector3.DistanceSquared(worker.Place(), place)).Take(maxCrewPerWorkUnit).ToArray())
        {
            Employ(worker, unit);
        }
    }

    private IEnumerator WaitForJob(IActor worker)
    {
        Routine pastime = StartRoutine(ShowImpatience(worker));
        try
        {
            while (jobs[worker] == null)
            {
                yield return null;
            }
        }
        finally
        {
            pastime.Stop();
        }
    }

    private IEnumerator ShowImpatience(IActor worker)
    {
        while (true)
        {
            yield return Wait.Seconds(Rng.Range(2f, 8f));
            yield return Wait.ForEnd(turnToBehaviourDescriptor.Turn(worker, mainCamera.Transform.Position));
            yield return Wait.ForEnd(Rng.Pick(impatientbehaviourDescriptors).Play(worker));
        }
    }

    private IEnumerator Struggle(IActor worker, WorkUnit unit)
    {
        IClumsyCrewTarget target = unit.Target;
        Vector3 start = target.GetPosition();
        Vector3 spot = GetBestCornerOnTarget(target, worker);
        Observable<Unit> isOff = Every.Seconds(SecondsBetweenLooks).Where(_ => !unit.IsStillValid || HasMoved());
        yield return Wait.ForEnd(goToBehaviourDescriptor.GoTo(worker, spot, ArrivalRadius).Until(isOff).Until(After.Seconds(SecondsOfWalk)));
        if (!unit.IsStillValid || HasMoved())
        {
            yield break;
        }

        if (Vector2.Distance(worker.Place().XZ(), spot.XZ()) > Moved)
        {
            unit.GiveUp(worker);
            yield return Wait.Seconds(SecondsAfterFailure);
            yield break;
        }

        yield return Wait.ForEnd(turnToBehaviourDescriptor.Turn(worker, target.GetPosition()));
        yield return Wait.Seconds(SecondsToTakeAim);
        start = target.GetPosition();
        worker.AddTrait(liftingTrait);
        try
        {
            yield return Wait.Seconds(SecondsUntilJolt);
            for (int jolt = 0; jolt < MostJolts && unit.IsStillValid && !HasMoved(MovedWhileLifted) && IsFacing(worker, target); jolt++)
            {
                target.LiftTarget(worker.Place());
                yield return Wait.Seconds(SecondsBetweenJolts);
            }
        }
        finally
        {
            worker.RemoveTrait(liftingTrait);
        }

        yield return Wait.ForEnd(fallInPlaceBehaviourDescriptor.Play(worker));
        yield return Wait.Seconds(SecondsToGetOver);

        bool HasMoved(float limit = Moved) => Vector2.Distance(target.GetPosition().XZ(), start.XZ()) > limit;
    }

    private static bool IsFacing(IActor worker, IClumsyCrewTarget target)
    {
        Vector3 ahead = Vector3.Transform(Vector3.UnitZ, worker.GetActorComponent<IAnchoringComponent>()!.GetRotation("base"));
        return Vectors.Angle((target.GetPosition() - worker.Place()) with { Y = 0 }, ahead with { Y = 0 }) < WidestAngle;
    }

    /// <summary>Behind it, so that the child sees what they do and can reach it, at a corner where none of the others is, a little way off.</summary>
    private Vector3 GetBestCornerOnTarget(IClumsyCrewTarget target, IActor worker)
    {
        Vector3 place = worker.Place();
        Vector3[] corners = [.. target.GetBaseCorners().Where(corner => corner.Z >= target.Center.Z).Select(corner => corner with { Y = place.Y })];
        Vector3 free = corners.MaxBy(corner => GreatestDistanceFromOthers(worker, corner));
        Vector3 far = corners.MaxBy(corner => Vector3.DistanceSquared(corner, place));
        Vector3 spot = Vector3.Lerp(free, far, 0.25f);
        return spot + ((spot - target.Center) with { Y = 0 }).Normalized() * StandOff;
    }

    private float GreatestDistanceFromOthers(IActor me, Vector3 point) =>
        clumsyCrew.Where(other => other != me).Max(other => Vector3.DistanceSquared(other.Place(), point));
}
