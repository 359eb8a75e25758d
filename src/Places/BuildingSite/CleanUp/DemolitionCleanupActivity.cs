/*
 * Clears the rubble after a building has come down. The start event, after a delay, leads to
 * Begin, which sweeps a box downwards to fill cleanupTargets and then starts two routines that
 * share this list. WorkSequence sends the worker to one brick after the other, while
 * TimeLimitForCleanup waits and destroys what is left when time is up. Each ends the other through
 * the list: once it is empty, the clock stops waiting and the worker finishes and goes home.
 */
using System.Collections;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// After a building has come down somebody leaps from brick to brick, the highest first, and pounds each to dust. What is left after a while
/// vanishes by itself, also when the child has taken the worker away.
/// </summary>
public sealed class DemolitionCleanupActivity : Activity
{
    private const float SweepDepth = 100;
    private const float SteepestTop = 10;

    /// <summary>From the fists in the air to the ground.</summary>
    private const float SecondsUntilBlow = 0.7f;

    /// <summary>Whoever stands higher than this stands on rubble.</summary>
    private const float OnRubble = 0.2f;
    private const float LongestWalk = 4;

    [Required] public MonoActor? workerActor;
    [Required] public Transform? homeLocation;
    public SceneObject workParticles = Particles.DustPuff;
    public SceneObject dustParticles = Particles.DustPuff;

    /// <summary>What is nearer is reached with one leap.</summary>
    public float maxJumpToDistance = 2;
    public float timeLimit = 5;

    /// <summary>Until nothing rolls about any more.</summary>
    public float startDelay = 2.2f;
    public BehaviourDescriptor workBehaviourDescriptor = Can.Do(Actions.Smash);
    public BehaviourDescriptor jumpToBehaviourDescriptor = Can.JumpTo;
    public BehaviourDescriptor goToBehaviourDescriptor = Can.GoTo;

    /// <summary>On as long as the worker is at it.</summary>
    public SimpleBehavioursActivactor simpleBehavioursActivactor = new();

    /// <summary>Over the middle of the box that is swept for rubble, which has these half sizes.</summary>
    [Required] public Transform? cleanupCenter;
    public Vector3 boxCastHalfExtants;
    public SceneEvent? startCleanupSceneEvent = SiteEvents.BuildingDestroyed;

    private readonly List<(Vector3 Point, SceneObject Rubble)> cleanupTargets = [];

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    private Routine? clock;
    /// <summary>
    /// While this is set GivesUp refuses everybody. It is cleared before the walk home, so she can
    /// be called away on that.
    /// </summary>
    private bool actorBusy;

    protected override PersistentBehavioursHelper? Keeps => null;

    /// <summary>Who tidies up has no time for anybody, not even for the child.</summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) => !actorBusy && urgency != UrgencyLevel.Low;

    protected override void OnStart() =>
        sceneEventsController.When(startCleanupSceneEvent).SelectMany(_ => After.Seconds(startDelay)).Subscribe(_ => Begin()).AddTo(this);

    private void Begin()
    {
        GetNewCleanupTargets();
        if (cleanupTargets.Count == 0)
        {
            return;
        }

        // One clock at a time: rubble found while it runs has to make do with the time that is
        // left.
        if (clock is null or { IsOver: true })
        {
            clock = StartRoutine(TimeLimitForCleanup());
        }

        // Comes after the clock has started, so the rubble vanishes in time even if she can't be
        // borrowed.
        if (!workerActor!.HasAny([Traits.Dragged, Traits.InAir]) && Borrow(workerActor!) is { } stay)
        {
            actorBusy = true;
            stay.Activate(simpleBehavioursActivactor);
            stay.Undo(StartRoutine(WorkSequence(stay)).Stop);
        }
    }

    private void GetNewCleanupTargets()
    {
        Vector3 center = cleanupCenter!.Position;
        Hit[] hits = Stage.Get<PhysicsWorld>()
            .CastAll(Solid.Box(center, boxCastHalfExtants), -Vector3.UnitY, SweepDepth, Layers.Mask(BuildingCorner.Bricks));
        // Rubble already listed is passed over. On a nearly level top she aims at the middle of
        // the brick at the height of the hit, otherwise at the hit itself. The highest come first,
        // and at equal height those nearest the centre; finds of a later sweep go behind the
        // earlier ones.
        cleanupTargets.AddRange(hits
            .Where(hit => hit.SceneObject.Get<CleanupTarget>() != null && !cleanupTargets.Exists(known => known.Rubble == hit.SceneObject))
            .Select(static hit => (Point: Vectors.Angle(hit.Normal, Vector3.UnitY) < SteepestTop
                ? hit.Transform.Position with { Y = hit.Point.Y } : hit.Point, Rubble: hit.SceneObject))
            .OrderByDescending(static target => target.Point.Y)
            .ThenBy(target => Vector3.DistanceSquared(target.Point, center with { Y = 0 })));
    }

    private IEnumerator TimeLimitForCleanup()
    {
        // Also ends as soon as the worker has emptied the list.
        for (float time = 0; time < timeLimit && cleanupTargets.Count > 0; time += Time.Delta)
        {
            yield return null;
        }

        foreach ((_, SceneObject rubble) in cleanupTargets.Where(static target => target.Rubble.Exists()))
        {
            dustParticles.Spawn(rubble.Transform.Position, Quaternion.Identity);
            rubble.Destroy();
        }

        cleanupTargets.Clear();
    }

    private IEnumerator WorkSequence(Stay stay)
    {
        IActor worker = stay.Actor;
        while (cleanupTargets.Count > 0)
        {
            (Vector3 point, SceneObject rubble) = cleanupTargets[0];
            // Crushed by the new house or cleared with the old one, it needs no visit, only to be
            // struck off.
            if (rubble.Exists())
            {
                yield return ActorCleanupActions(worker, point, rubble);
            }

            // Found by its rubble and not by index 0, because the clock may have emptied the list
            // while she worked.
            cleanupTargets.RemoveAll(target => target.Rubble == rubble);
        }

        // From up there she has to leap down before she can walk home.
        if (worker.Place().Y > OnRubble)
        {
            yield return Wait.ForEnd(jumpToBehaviourDescriptor.MoveTo(worker, worker.Place() with { Y = 0 }));
        }

        actorBusy = false;
        worker.SwitchWalkingOn();
        // She is set free after 12 seconds at the latest, whether she got home or not.
        stay.FreeAfter(goToBehaviourDescriptor.GoTo(worker, homeLocation!.Position, 0).Until(After.Seconds(3 * LongestWalk)));
    }

    private IEnumerator ActorCleanupActions(IActor worker, Vector3 point, SceneObject rubble)
    {
        Vector3 feet = worker.Place();
        Vector3 ahead = (point - feet).Normalized();
        float distance = Vector3.Distance(feet, point);
        if (distance >= maxJumpToDistance)
        {
            // On a heap she first leaps down to the ground, half a leap closer to the brick.
            if (feet.Y > OnRubble)
            {
                float leap = maxJumpToDistance / 2;
                yield return Wait.ForEnd(jumpToBehaviourDescriptor.MoveTo(worker, (feet + ahead * leap) with { Y = 0 }));
                distance -= leap;
            }

            worker.SwitchWalkingOn();
            // With leaps of 2.6, from 5 away on the ground she walks until 2.6 remain. From 3 away
            // on rubble the leap down of 1.3 leaves 1.7, less than a full leap, so she stops 1.3
            // before the brick.
            float last = maxJumpToDistance < distance ? maxJumpToDistance : maxJumpToDistance / 2;
            yield return Wait.ForEnd(goToBehaviourDescriptor.GoTo(worker, (point - ahead * last) with { Y = 0 }, 0)
                .Until(After.Seconds(LongestWalk)));
        }

        // The next house may come down on it while she is on her way.
        if (!rubble.Exists())
        {
            yield break;
        }

        // Walking stays off while she is up on the rubble, and is switched on again before each
        // walk.
        worker.SwitchWalkingOff();
        yield return Wait.ForEnd(jumpToBehaviourDescriptor.MoveTo(worker, point));
        if (!rubble.Exists())
        {
            yield break;
        }

        workParticles.Spawn(point, Quaternion.Identity);
        Observable<Unit> blow = workBehaviourDescriptor.Play(worker);
        blow.Subscribe().AddTo(this);
        // Waits for the fists to land and not for the end of the behaviour, so that dust, sound
        // and the vanishing brick come together with the blow.
        yield return Wait.Seconds(SecondsUntilBlow);
        dustParticles.Spawn(point, Quaternion.Identity);
        audioService.TriggerCustomEvent("brick_impacts_mixed", Transform);
        // Time may have run out during the swing, and then the clock has already destroyed it.
        if (rubble.Exists())
        {
            rubble.Destroy();
        }
    }
}
