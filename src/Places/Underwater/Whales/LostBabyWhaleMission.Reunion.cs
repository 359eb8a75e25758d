/*
 * Plays the end of the whale mission and holds what the whales do besides. Reunite sends the baby
 * along a path to its mother while the hero swims over her back; Nestle then brings the two nose
 * to nose, and Kiss celebrates. The other methods show, hide, place, turn and voice the whales.
 * Those that take a CompositeDisposable run on until it is disposed of. Course keeps the direction
 * in which somebody has been moving, and GetWhaleSpawnPos uses it to choose a place ahead of the
 * hero.
 */
using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>How mother and baby find each other, and what whales do all the time.</summary>
internal sealed partial class LostBabyWhaleMission
{
    /// <summary>From her middle to the baby's, nose to nose. Her face itself sways as she calls.</summary>
    private static readonly Vector3 Closeness = new(3, 1.1f, 0);

    /// <summary>
    /// GetWhaleSpawnPos reads its Direction, which is zero until ten steps have been followed.
    /// </summary>
    private readonly Course course = new();

    private Observable<Unit> Reunite()
    {
        Chirp();
        Vector3 ahead = Mother.Transform.Forward with { Z = 0 };
        Vector3 side = (ahead.X < 0 ? -1 : 1) * Vector3.UnitX;
        Vector3 nose = Mother.Place("face") with { Z = Baby.Place().Z };
        // The path comes in from the side to which the mother looks, 4.5, 2.6 and 1.1 before her
        // nose. The first point is halfway between both in height: with her nose at 10 and the
        // baby at 6 it lies at 8. All of them keep the baby's depth. They must be set before the
        // settings are handed to the flight.
        babyWhaleFinalPathSettings.waypoints =
            [nose + (side * 4.5f) + new Vector3(0, (Baby.Place().Y - nose.Y) / 2, 0), nose + (side * 2.6f) + new Vector3(0, 0.8f, 0),
                nose + (side * 1.1f) - new Vector3(0, 0.3f, 0)];
        Observable<bool> flight =
            Baby.GetActorComponent<IFlyComponent>()!.PathTweenToInWorldSpace(babyWhaleFinalPathSettings, rotationSpeed: 8, speed: -1);
        // The flight gets at most eight seconds. WhenEnded goes on to Nestle whether it arrived or
        // ran out of time, so a baby that gets stuck can't hold up the reunion. Kiss waits for the
        // hero too.
        return Together(
                After.Seconds(0.4f).SelectMany(_ => flight.Take(1).Until(After.Seconds(8)).WhenEnded()).SelectMany(_ => Nestle()),
                Swim(Hero, GetHeroTargetPosForEndSequence(), 0.25f).SelectMany(_ => FaceChild(Hero, 0.35f)))
            .SelectMany(_ => Kiss());
    }

    /// <summary>Nose to nose.</summary>
    private Observable<Unit> Nestle()
    {
        // Closeness is meant for a mother who looks right and is mirrored if she looks left: with
        // her at (10, 20) the baby then goes to (7, 21.1). It takes 0.8 seconds from wherever the
        // flight has ended.
        Vector3 way = Mother.Transform.Forward.X < 0 ? Closeness with { X = -Closeness.X } : Closeness;
        Vector3 place = (Mother.Place() + way) with { Z = Baby.Place().Z };
        return Together(FaceSideways(Baby, Mother.Place("face")),
            Baby.GetActorComponent<IAnchoringComponent>()!.MoveAnchorTo(place, 0.8f, Ease.InOutSine, speedBased: false, "base",
                PathType.Linear, lookAhead: false));
    }

    private Observable<Unit> Kiss()
    {
        // Midway between the faces and one unit nearer to the camera, so that the whales don't
        // cover the hearts.
        Vector3 between = Vector3.Lerp(Baby.Place("face"), Mother.Place("face"), 0.5f) - Vector3.UnitZ;
        SceneEvents.OneShot(confettiSceneEvent!);
        Audio.TriggerCustomEvent("play_mission_success_music", Transform);
        heartParticles.Spawn(between, Quaternion.Identity);
        Audio.PlaySoundGroup("sfx_Zbv_vuw_whales_reunited_hearts", between);
        // Together with the burst above, the hearts come four times. Take(3) lets that branch end.
        return Together(
            whaleKissBehaviourDescriptor.Play(Mother),
            After.Seconds(0.1f).SelectMany(_ => whaleKissBehaviourDescriptor.Play(Baby)),
            GetRandomHeroCelebration().Play(Hero),
            Every.Seconds(0.7f).Take(3).Do(_ => heartParticles.Spawn(between, Quaternion.Identity)).AsUnitObservable());
    }

    private BehaviourDescriptor GetRandomHeroCelebration() => Rng.Pick(heroCelebrationBehaviourDescriptors);

    /// <summary>Over the mother's back, where he hides nobody.</summary>
    private Vector3 GetHeroTargetPosForEndSequence()
    {
        // On the side away from her face, where the baby isn't. The target's depth is 0, the plane
        // in which the hero swims.
        float behind = Mother.Transform.Forward.X < 0 ? 2 : -2;
        return (Mother.Place("center") + new Vector3(behind, 1.6f, 0)) with { Z = 0 };
    }

    private bool IsWhaleOffScreen(MonoActor whale) => !Corners.AreSeen(whale, MainCamera);

    /// <summary>They go when nobody looks.</summary>
    private void HideWhenUnseen(CompositeDisposable work) => WhenSeen(() => IsWhaleOffScreen(Baby) && IsWhaleOffScreen(Mother)
        && Distance(Hero.Place(), Mother.Place()) > FarAway, Hide, work);

    /// <summary>
    /// The behaviours are stopped while the whale is still active, and just then is it switched
    /// off.
    /// </summary>
    private void Hide()
    {
        foreach (MonoActor whale in (MonoActor[])[Baby, Mother])
        {
            simpleWhaleBehavioursActivator.ActivateBehaviours(whale, false);
            whale.SceneObject.SetActive(false);
        }
    }

    private static void Show(MonoActor whale, Vector3 place)
    {
        whale.SceneObject.SetActive(true);
        whale.Transform.Position = place;
        // Comes after the new position, so that the flying starts from there and not from where
        // the whale was before.
        whale.GetActorComponent<IFlyComponent>()!.ResetStartingPosition();
    }

    /// <summary>Where nobody sees anybody come: ahead of the hero, and not too far.</summary>
    private Vector3? GetWhaleSpawnPos(DetectionGrid grid)
    {
        Vector3 here = Hero.Place();
        Vector3[] free = [.. grid.GetValidPointsFromGrid(gridCellValidatorObjects.Select(static one => one.Get<IGridCellValidator>()!))];
        // Direction counts from -1 to 1, and nearness adds 2 / distance². Straight ahead at 10
        // gives 1.02, sideways at 2 gives 0.5, so ahead wins unless the other is very close. While
        // the course is still zero, the nearest place wins. Null means that the grid has no valid
        // place.
        return free.Length == 0 ? null : free.MaxBy(place =>
            Vector3.Dot((place - here).Normalized(), course.Direction) + 2 / Vector3.DistanceSquared(place, here));
    }

    /// <summary>Now and then.</summary>
    private void WhaleCallout(MonoActor whale, CompositeDisposable work) => Cold.Defer(() =>
    {
        // Within Defer, so that the voice sounds anew in each round. The next round begins when
        // the behaviour is over and a fresh pause of one to five seconds has passed.
        Call(whale);
        return callOutBehaviourDescriptor.Play(whale).SelectMany(static _ => After.Seconds(Rng.Range(1f, 5f)));
    }).Repeat().Subscribe().AddTo(work);

    /// <summary>To whom it wants.</summary>
    private static void WhaleTurnToTarget(MonoActor whale, MonoActor target, CompositeDisposable work) =>
        Every.Seconds(1.5f, first: 0).Select(_ => FaceSideways(whale, target.Place())).Switch().Subscribe().AddTo(work);

    /// <summary>To the left or right, where it is.</summary>
    private static Observable<Unit> FaceSideways(MonoActor whale, Vector3 goal) =>
        Face(whale, whale.Place(AnchoringComponent.OwnAnchor) + (goal.X < whale.Place().X ? -Vector3.UnitX : Vector3.UnitX), SecondsToTurn);

    /// <summary>
    /// Whoever isn't the mother gets the baby's voice. In Answer the baby chirps instead of
    /// calling.
    /// </summary>
    private void Call(MonoActor whale) =>
        Audio.PlaySoundGroup(whale == Mother ? "sfx_whale_mother" : "sfx_whale_baby", whale.Transform, follow: true);

    private Observable<Unit> Answer(MonoActor whale)
    {
        Audio.PlaySoundGroup(whale == Mother ? "sfx_whale_mother" : "sfx_whale_chirp", whale.Transform, follow: true);
        return Can.Laugh.Play(whale);
    }

    private void Chirp() => Audio.PlaySoundGroup("sfx_whale_chirp", Baby.Transform, follow: true);
}

/// <summary>Where somebody has been going lately: the mean of ten steps. It stays as it is while he rests.</summary>
internal sealed class Course
{
    /// <summary>
    /// Steps that are not zero. Direction changes after each tenth one and then begins a new sum,
    /// so it isn't a sliding mean.
    /// </summary>
    private const int Steps = 10;

    private Vector3 last;
    private Vector3 sum;
    private int count;

    public Vector3 Direction { get; private set; }

    /// <summary>How far he has come since the last time.</summary>
    public float Follow(Vector3 place)
    {
        Vector3 step = place - last;
        last = place;
        if (step == Vector3.Zero)
        {
            return 0;
        }

        // Whole steps are added, so long ones count for more and going to and fro cancels out. Six
        // steps of 1 to the right and four upward add up to (6, 4), which gives a direction of
        // about (0.83, 0.55).
        sum += step;
        if (++count == Steps)
        {
            (Direction, sum, count) = (sum.Normalized(), Vector3.Zero, 0);
        }

        return step.Length();
    }
}
