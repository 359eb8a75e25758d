/*
 * Runs the endless round of one building: ReconstructionDone brings an id, PutUp clears the spawn
 * point and spawns that building, and its bricks go out through NewBuildings, where Watch takes
 * them up. Watch merges broken joints and lost height into one signal, which sends the bricks
 * flying in ComeDown; a second later Collapse leaves only a small heap and calls
 * StartReconstruction, which leads to the next id. Until then taps go through Touch and wreckers
 * through Wreck, and both end in Push. The fields standing and hits tell the story system what
 * there is to play with and how often it was tapped.
 */
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Sounds;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// Keeps one building standing: fingers and fists knock its bricks about, and when it has come down all but a little heap vanishes and the
/// crew begins to build another one.
/// </summary>
public sealed class BuildingDestructionController : Component, IStory
{
    private const float SecondsBetweenLooks = 0.25f;
    private const float SecondsBetweenBuildings = 2;

    // Counted from the moment when it counts as destroyed.
    private const float SecondsUntilCollapse = 1;
    private const float SecondsUntilEvent = 1;
    private const float SecondsUntilFrozen = 2.8f;
    private const float SecondsOfTouches = 5;

    /// <summary>
    /// Contacts are listened to only after this time, so those from a building's first moments
    /// raise no dust.
    /// </summary>
    private const float SecondsUntilPuffs = 0.2f;
    private const int PuffsOfPiece = 2;

    /// <summary>Of the heap that stays: how many bricks at most, how many of the lowest don't count, and how high it may be.</summary>
    private const int MostRubble = 8;
    private const int LowestGone = 3;
    private const float HighestRubble = 1;

    /// <summary>
    /// Taken off the depth of the brick, so that the dust appears in front of it and not inside.
    /// </summary>
    private const float TouchBeforePiece = 1.5f;

    /// <summary>Of the same force, how much jolts the brick in its place, and how much shoves it away.</summary>
    private const float Jolt = 100;
    private const float Shove = 0.35f;
    private const float JoltRadius = 2;
    private const float JoltLift = -0.1f;

    /// <summary>With all joints broken it would still stand: this throws its bricks up and to all sides, those at the edges farthest.</summary>
    private static readonly Vector3 LeastFling = new(-1.6f, 0, -1.6f);
    /// <summary>
    /// Y runs from 0 to 2, so no brick is thrown downwards. A brick 2 to the right of the middle
    /// gets 2 * 2.4 = 4.8 on top of its random X, thus between 3.2 and 6.4.
    /// </summary>
    private static readonly Vector3 MostFling = new(1.6f, 2, 2.2f);
    private const float FlingOfEdges = 2.4f;
    private const float Tumbling = 5;

    private static readonly Vector3 SizeOfSite = new(BuildingDesigns.Width, 2, BuildingDesigns.Depth);

    public float touchForce = 10;
    /// <summary>
    /// Each strike picks one at random. With an empty list touchForce is used instead.
    /// </summary>
    public List<float> collisionForces = [14, 20, 28, 36];

    /// <summary>
    /// It counts as destroyed when its bricks lie lower on average than this share of how high they stood: some houses are taller than
    /// others.
    /// </summary>
    public float buildingHeightThreshold = 0.86f;
    public float touchShakeDuration = 0.65f;
    public float touchShakeForce = 0.045f;
    public float collisionShakeDuration = 0.65f;
    public float collisionShakeForce = 0.045f;
    public ParticleSystem? dustParticlesSystem = Particles.DustPuff.Get<ParticleSystem>();
    public ParticleSystem? collapseParticlesSystem = Particles.DustPuff.Get<ParticleSystem>();

    /// <summary>The number in the list is the building's id.</summary>
    public List<DestructableBuilding> destructableBuildingsPrefabs = [];
    [Required] public Transform? buildingSpawnPoint;
    [Required] public ReconstructionCrewActivity? reconstructionCrewActivity;
    public SceneEvent? buildingDestroyedSceneEvent = SiteEvents.BuildingDestroyed;

    /// <summary>Then nobody has time for the house.</summary>
    public SceneEvent? restDuringEvent = SiteEvents.VillainIsThreat;

    /// <summary>While he has something to throw, a tap means his throw.</summary>
    [Required] public MonoActor? heroActor;
    public Trait throwableTrait = SandTraits.Boulder;

    private readonly Subject<PhysicsBuildingPiece[]> newPhysicsBuildingStream = new();
    private readonly string brickCollisionSounds = "brick_impact_tower";

    /// <summary>
    /// Empty from the moment the bricks come down until the next building is watched; Progress is
    /// null for that time.
    /// </summary>
    private PhysicsBuildingPiece[] standing = [];
    /// <summary>
    /// Counts taps only, not the strikes of wreckers, and starts at 0 with each building.
    /// </summary>
    private int hits;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    /// <summary>All bricks of each building that is put there.</summary>
    public Observable<PhysicsBuildingPiece[]> NewBuildings => newPhysicsBuildingStream;

    object? IStory.Progress => standing.Length > 0 && !sceneEventsController.IsOn(restDuringEvent) ? hits : null;

    IEnumerable<object?>? IStory.Toys => standing;

    protected override void OnWake()
    {
        // Comes before PutUp is hooked up: the subject keeps nothing for late subscribers, and a
        // building that nobody watches could not come down.
        newPhysicsBuildingStream.Subscribe(Watch).AddTo(this);
        reconstructionCrewActivity!.ReconstructionDone.ThrottleFirst(SecondsBetweenBuildings).Subscribe(PutUp).AddTo(this);
    }

    private void PutUp(int id)
    {
        // Goes through a copy, as destroying children may change the list that is being read.
        // Rubble that still hangs under the old building goes with it.
        foreach (Transform old in buildingSpawnPoint!.Children.ToArray())
        {
            old.SceneObject.Destroy();
        }

        // An unknown id falls back to the first building, so the list must hold at least one.
        if (id < 0 || id >= destructableBuildingsPrefabs.Count)
        {
            Log.Error($"Nobody knows a building {id}.");
            id = 0;
        }

        DestructableBuilding building = destructableBuildingsPrefabs[id]
            .Spawn(buildingSpawnPoint.Position, buildingSpawnPoint.Rotation, buildingSpawnPoint);
        // BuildingPieces sorts anew whenever it is read; the array fixes the order, lowest first,
        // and gives all subscribers the same bricks.
        newPhysicsBuildingStream.OnNext([.. building.BuildingPieces]);
    }

    /// <summary>
    /// Needs at least one brick, because an average of none throws.
    /// </summary>
    private void Watch(PhysicsBuildingPiece[] pieces)
    {
        (standing, hits) = (pieces, 0);
        // So many joints may break without consequence, and the next one brings it down: with 40
        // bricks 20 are skipped and the 21st counts.
        int mostBroken = pieces.Length / 2;
        // Measured once, while all still stands. An average height of 3 gives 3 * 0.86 = 2.58 as
        // the limit.
        float lowest = AverageHeight() * buildingHeightThreshold;
        Observable<Unit> isFlat = Every.Seconds(SecondsBetweenLooks).Where(_ => AverageHeight() < lowest).AsUnitObservable();
        // Whichever comes first counts, broken joints or lost height, and Take(1) keeps ComeDown
        // to one run. It is shared, or each brick would watch all joints and heights for itself.
        Observable<Unit> destroyed = Observable.Merge(pieces.Select(static piece => piece.JointBroke)).Skip(mostBroken).Merge(isFlat)
            .Take(1).Replay(1).RefCount();
        destroyed.Subscribe(_ => ComeDown(pieces)).AddTo(this);
        foreach (PhysicsBuildingPiece piece in pieces)
        {
            WatchPiece(piece, destroyed);
        }

        float AverageHeight() => pieces.Average(static piece => piece.PiecePosition.Y);
    }

    private void WatchPiece(PhysicsBuildingPiece piece, Observable<Unit> destroyed)
    {
        Collider collider = piece.Get<Collider>()!;
        // Fallen bricks can still be tapped and struck for five seconds; only then do the
        // subscriptions end, or earlier if the brick is destroyed.
        Observable<Unit> end = destroyed.SelectMany(static _ => After.Seconds(SecondsOfTouches));
        Observable<Unit> gone = piece.SceneObject.WhenDestroyed;
        // A tap is left alone while a hero in view holds a boulder, since ThrowsAtHouse answers
        // the same tap with a throw.
        piece.Get<ITouchInputComponent>()!.OnPointerClick.Where(_ => !HasFullHands()).Until(end).Until(gone)
            .Subscribe(finger => Touch(piece, finger)).AddTo(this);
        collider.TriggerEnter.Where(static other => other.SceneObject.Get<DestructibleCollider>() != null).Until(end).Until(gone)
            .Subscribe(other => Wreck(piece, other)).AddTo(this);
        // At most two puffs for each brick, and none later than a second after the destruction,
        // when Collapse makes its own dust.
        After.Seconds(SecondsUntilPuffs).SelectMany(_ => collider.ContactEnter).Take(PuffsOfPiece)
            .Until(destroyed.SelectMany(static _ => After.Seconds(SecondsUntilCollapse))).Until(gone)
            .Subscribe(contact => Puff(contact.Point)).AddTo(this);
    }

    private bool HasFullHands() => heroActor!.IsSeenBy(mainCamera, "base") && heroActor!.Held().Any(thing => thing.Has(throwableTrait));

    private void Touch(PhysicsBuildingPiece piece, PointerData finger)
    {
        // The finger has only a place on the screen, so it is projected onto the plane at the
        // depth of the brick.
        Vector3 point = mainCamera.PointOnPlane(finger.Position, piece.PiecePosition.Z) - new Vector3(0, 0, TouchBeforePiece);
        hits++;
        Push(piece, Vector3.UnitZ, touchForce);
        dustParticlesSystem?.Spawn(point, Quaternion.Identity).Play();
        cameraShaker.ShakeCamera(touchShakeDuration, touchShakeForce, fadeOut: false, Ease.Linear);
    }

    /// <summary>
    /// Unlike a tap, a strike is reported to the crew through BuildingHit and doesn't count in
    /// hits.
    /// </summary>
    private void Wreck(PhysicsBuildingPiece piece, Collider other)
    {
        float force = collisionForces.Count > 0 ? Rng.Pick(collisionForces) : touchForce;
        // The way is not brought to length 1, so distance adds to the shove: force 20 at a
        // distance of 1.5 gives an impulse of 20 * 0.35 * 1.5 = 10.5.
        Push(piece, piece.PiecePosition - other.Transform.Position, force);
        reconstructionCrewActivity!.BuildingHit();
        cameraShaker.ShakeCamera(collisionShakeDuration, collisionShakeForce, fadeOut: false, Ease.Linear);
    }

    /// <summary>
    /// A tap of force 10 becomes a jolt of 1000 around the brick's own centre and an impulse of 3.5
    /// along the way.
    /// </summary>
    private void Push(PhysicsBuildingPiece piece, Vector3 way, float force)
    {
        piece.PieceRigidbody.AddExplosionForce(force * Jolt, piece.PieceRigidbody.WorldCenter, JoltRadius, JoltLift);
        piece.PieceRigidbody.AddForce(way * (force * Shove), ForceMode.Impulse);
        audioService.TriggerCustomEvent(brickCollisionSounds, piece.Transform);
    }

    private void Puff(Vector3 place)
    {
        // Without a particle system there is neither dust nor sound, as the sound is played where
        // the puff is.
        if (collapseParticlesSystem?.Spawn(place, Quaternion.Identity) is { } puff)
        {
            puff.Play();
            audioService.TriggerCustomEvent(brickCollisionSounds, puff.Transform);
        }
    }

    private void ComeDown(PhysicsBuildingPiece[] pieces)
    {
        // First of all, so that the story system no longer offers a house that is falling.
        standing = [];
        float middle = buildingSpawnPoint!.Position.X;
        foreach (PhysicsBuildingPiece piece in pieces)
        {
            // Letting go this way emits nothing on JointBroke. The velocity after it is set and
            // not added, so whatever motion the brick had is lost.
            piece.BreakJoint();
            piece.PieceRigidbody.Velocity =
                Rng.InBounds(new Bounds(LeastFling, MostFling)) + new Vector3((piece.PiecePosition.X - middle) * FlingOfEdges, 0, 0);
            piece.PieceRigidbody.Spin = Rng.InBall() * Tumbling;
        }

        // Bricks may be destroyed during this second, hence the check when it is over and not now.
        After.Seconds(SecondsUntilCollapse).Subscribe(_ => Collapse([.. pieces.Where(static piece => piece.Exists())])).AddTo(this);
    }

    private void Collapse(PhysicsBuildingPiece[] pieces)
    {
        PhysicsBuildingPiece[] byHeight = [.. pieces.OrderBy(static piece => piece.PiecePosition.Y)];
        // If 15 of 30 bricks lie between 0 and 1, the three lowest are passed over, the fourth to
        // the eleventh stay, and the other 22 go.
        PhysicsBuildingPiece[] rubble =
            [.. byHeight.Skip(LowestGone).Where(static piece => piece.PiecePosition.Y is >= 0 and <= HighestRubble).Take(MostRubble)];
        PhysicsBuildingPiece[] removed = [.. byHeight.Except(rubble)];
        foreach (PhysicsBuildingPiece piece in removed)
        {
            collapseParticlesSystem?.Spawn(piece.PiecePosition, Quaternion.Identity).Play();
            piece.BreakJoint();
            // Only hidden for now; they are destroyed when the rubble is frozen.
            piece.SceneObject.SetActive(false);
        }

        reconstructionCrewActivity!.StartReconstruction();
        // Only the first storey crushes; those after it land on top of that one.
        reconstructionCrewActivity.StoreyLanded.Take(1).Subscribe(_ => Crush(rubble)).AddTo(this);
        // The clean-up starts on this event by default and waits another 2.2 seconds. It thus
        // sweeps 3.2 seconds after the collapse, when the rubble has been frozen since 2.8.
        After.Seconds(SecondsUntilEvent).Subscribe(_ => sceneEventsController.OneShot(buildingDestroyedSceneEvent!)).AddTo(this);
        After.Seconds(SecondsUntilFrozen).Subscribe(_ =>
        {
            // Crush or PutUp may have destroyed some in the meantime.
            foreach (PhysicsBuildingPiece piece in rubble.Where(static piece => piece.Exists()))
            {
                piece.TurnOffRigidbody();
            }

            foreach (PhysicsBuildingPiece piece in removed.Where(static piece => piece.Exists()))
            {
                piece.SceneObject.Destroy();
            }
        }).AddTo(this);
    }

    /// <summary>The first storey of the next building comes down on what lies there, or it would stick out of the walls.</summary>
    private void Crush(PhysicsBuildingPiece[] rubble)
    {
        Vector3 middle = buildingSpawnPoint!.Position;
        // The box is centred on the spawn point, so of its height of 2 only 1 lies above it.
        // Rubble outside stays for the clean-up.
        var site = new Bounds(middle - SizeOfSite / 2, middle + SizeOfSite / 2);
        foreach (PhysicsBuildingPiece piece in rubble)
        {
            if (piece.Exists() && piece.Get<Collider>()!.Bounds.Intersects(site))
            {
                collapseParticlesSystem?.Spawn(piece.PiecePosition, Quaternion.Identity).Play();
                piece.SceneObject.Destroy();
            }
        }
    }
}
