using System.Collections;
using System.Numerics;
using Bravonauts.Older;
using Bravonauts.Sounds;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// The digger follows the finger: into the hole, where the bucket finds a boulder or a surprise, and over the truck, where it tips. With
/// somebody in the cabin a tap on digger, hole or truck is enough.
/// </summary>
public sealed class DiggingActivity : Component, IStory
{
    private const float SecondsUntilFound = 0.35f;
    private const float Still = 1e-10f;

    [Required] public DiggerArm? arm;
    [Required] public Transform? bucketRigRotator;

    /// <summary>The bucket's poses: with something in it, empty, and tipping.</summary>
    [Required] public Transform? heldTarget;
    [Required] public Transform? notHeldTarget;
    [Required] public Transform? dropTarget;
    public float pickupDuration = 0.4f;
    public float dropDuration = 2;
    public float backToNotHeldDuration = 0.6f;
    public Ease pickupEasing = Ease.OutBack;
    public Ease dropEasing = Ease.OutBack;
    public Ease backToNotHeldEasing = Ease.OutBack;

    /// <summary>How much nearer to the child than the digger the arm reaches in front of it, and over the truck.</summary>
    public float maxOffsetZ = -3;
    public float minOffsetZ;

    /// <summary>The arm is over the truck from above <see cref="maxYAngle"/> up to <see cref="minYAngle"/>.</summary>
    public float minYAngle = 330;
    public float maxYAngle = 300;

    /// <summary>Its collider digs.</summary>
    [Required] public Transform? bucket;
    [Required] public MonoSnapPeg? diggerDriverSnapPeg;
    public float armMoveSpeed = 5;
    [Required] public Transform? outOfTheHoleTarget;
    [Required] public Transform? dropBoulderTarget;
    [Required] public Transform? holeTarget;
    [Required] public TouchInputComponent? diggerInput;
    [Required] public TouchInputComponent? holeInput;
    [Required] public TouchInputComponent? truckInput;

    /// <summary>One of them comes out at each dig.</summary>
    [Required] public List<SceneObject> boulderPrefabs = [];
    [Required] public Transform? boulderParent;
    [Required] public Collider? spawnArea;
    [Required] public DumpTruck? truck;
    [Required] public ExcavationSurprises? surprises;
    [Required] public ParticleSystem? diggingEffect;

    /// <summary>What the truck does when it is tapped and gets nothing.</summary>
    public TriggerAnimationOnClick? truckTapReactionComponent;

    private readonly ObservableValue<SceneObject?> boulder = new();
    private readonly ObservableValue<bool> bucketMoving = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Tween? bucketRotationTween;
    private Tween? gulp;
    private Routine? pickingUp;
    private Routine? driving;
    private Vector3 lastPlace;
    private int nextBoulder;

    /// <summary>In the bucket; none if it is empty.</summary>
    public ReadOnlyObservableValue<SceneObject?> Boulder => boulder;

    public ReadOnlyObservableValue<bool> BucketMoving => bucketMoving;

    /// <summary>Those that brought up a boulder.</summary>
    public int TotalCompletedDigs { get; private set; }

    public bool HasDriver => !diggerDriverSnapPeg!.IsEmpty();

    /// <summary>On its way there it points in the same direction for a while.</summary>
    private bool IsOverTruck => arm!.Yaw > maxYAngle && arm.Yaw <= minYAngle && truck!.IsBelow(bucket!.Position);

    object? IStory.Progress => HasDriver ? (TotalCompletedDigs, boulder.Value != null) : null;

    IEnumerable<object?>? IStory.Toys => [diggerInput, holeInput, truckInput];

    protected override void OnStart()
    {
        nextBoulder = Rng.Range(0, boulderPrefabs.Count);
        boulder.Skip(1).Subscribe(held => truckTapReactionComponent?.SetEnabled(held == null)).AddTo(this);
        lastPlace = bucket!.Position;
        bucketRigRotator!.LocalRotation = notHeldTarget!.LocalRotation;
        diggerInput!.OnPointerDown.Subscribe(_ => Gulp()).AddTo(this);
        diggerInput.OnDragUpdate.Merge(holeInput!.OnDragUpdate).Subscribe(Dragging).AddTo(this);
        diggerInput.OnPointerUp.Where(static finger => !finger.IsDragging)
            .Merge(holeInput.OnPointerClick.Where(_ => boulder.Value == null))
            .Merge(truckInput!.OnPointerClick.Where(_ => boulder.Value != null))
            .Where(_ => HasDriver)
            .Subscribe(_ => DriveArm()).AddTo(this);
        diggerDriverSnapPeg!.PeggedActors.Where(static driver => driver == null).Subscribe(_ => StopDriving()).AddTo(this);
        spawnArea!.TriggerEnter.Where(IsBucket).Subscribe(_ => Dig()).AddTo(this);
    }

    protected override void OnLateUpdate()
    {
        Vector3 place = bucket!.Position;
        bucketMoving.Value = Vector3.DistanceSquared(place, lastPlace) >= Still;
        lastPlace = place;
        if (boulder.Value is { } held && IsOverTruck && truck!.HasRoom)
        {
            Drop(held);
        }
    }

    /// <summary>It has felt the finger, whatever comes of it.</summary>
    private void Gulp()
    {
        gulp?.Complete();
        gulp = bucketRigRotator!.PunchScale(new Vector3(0.12f, -0.14f, 0.12f), 0.4f, vibrato: 5);
    }

    private bool IsBucket(Collider other) => other.Transform == bucket;

    /// <summary>The arm chases the finger, and swings back to the truck's depth on its way there.</summary>
    private void Dragging(PointerData finger)
    {
        driving?.Stop();
        Vector3 target = arm!.armRigTarget!.Position;
        Vector3 pointed = mainCamera.ScreenToWorld(new Vector3(finger.Position, mainCamera.WorldToScreen(target).Z));
        (Vector3 root, Vector3 parked) = (arm.rootBone!.Position, truck!.parkSpot!.Position);
        float share = Math.Clamp((pointed.X - root.X) / Vector2.Distance(root.XY(), parked.XY()), 0, 1);
        arm.MoveTo(pointed with { Z = root.Z + float.Lerp(maxOffsetZ, minOffsetZ, share) }, armMoveSpeed);
    }

    private void StopDriving()
    {
        if (driving is { IsOver: false })
        {
            arm!.Stop();
            driving.Stop();
        }
    }

    private void DriveArm()
    {
        driving?.Stop();
        driving = StartRoutine(Drive(boulder.Value == null ? holeTarget!.Position : dropBoulderTarget!.Position));
    }

    private IEnumerator Drive(Vector3 goal)
    {
        yield return Wait.ForEnd(arm!.MoveTo(goal, armMoveSpeed));
        if (bucket!.SceneObject.Get<Collider>()!.Bounds.Intersects(spawnArea!.Bounds))
        {
            yield return Wait.ForEnd(arm.MoveTo(outOfTheHoleTarget!.Position, armMoveSpeed));
        }
    }

    private void Dig()
    {
        if (boulder.Value != null || pickingUp is { IsOver: false })
        {
            return;
        }

        diggingEffect!.Play();
        if (surprises!.ShouldStartSurprise(Rng.Value, TotalCompletedDigs))
        {
            surprises.Begin();
        }
        else
        {
            pickingUp = StartRoutine(PickUp());
        }
    }

    private IEnumerator PickUp()
    {
        yield return Wait.Seconds(SecondsUntilFound);
        TweenBucketRotation(heldTarget!, pickupDuration, pickupEasing);
        SceneObject found = boulderPrefabs[nextBoulder++ % boulderPrefabs.Count].Spawn(boulderParent!);
        found.Transform.LocalPosition = Vector3.Zero;
        found.Transform.ScaleTo(1, pickupDuration).From(new Vector3(0.3f)).Ease(Ease.OutBack);
        boulder.Value = found;
        TotalCompletedDigs++;
        audioService.TriggerCustomEvent("boulder_spawn", bucket!);
    }

    private void Drop(SceneObject held)
    {
        boulder.Value = null;
        truck!.Load(held);
        TweenBucketRotation(dropTarget!, dropDuration, dropEasing,
            () => TweenBucketRotation(notHeldTarget!, backToNotHeldDuration, backToNotHeldEasing));
    }

    private void TweenBucketRotation(Transform target, float duration, Ease ease, Action? callback = null)
    {
        bucketRotationTween?.Kill();
        bucketRotationTween = bucketRigRotator!.RotateLocalTo(target.LocalRotation, duration).Ease(ease).OnComplete(() => callback?.Invoke());
    }
}
