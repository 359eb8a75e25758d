using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>Which way something topples.</summary>
public enum FallDirection
{
    FallLeft = 0,
    FallRight = 1,
}

/// <summary>Something on the mountain that tumbles out of the way when somebody strong skis into it.</summary>
public sealed class KnockOverObject : Component, ITriggerListener
{
    public FallDirection fallDirection;

    /// <summary>It leaps to a landing spot; otherwise it falls where it stands.</summary>
    public bool canJump = true;
    public bool canRotate = true;

    /// <summary>Least and most degrees that it tips over.</summary>
    public Vector2 rotateRangeX;

    /// <summary>Least and most degrees that it turns.</summary>
    public Vector2 rotateRangeY;

    /// <summary>What is seen of it, and moves.</summary>
    [Required] public Transform? objectView;
    public SceneObject? objectShadowView;

    /// <summary>Who has it is strong enough.</summary>
    public Trait? thuddTrait = Traits.Thudd;
    public ParticleSystem? snowExplosion;

    /// <summary>Degrees a second.</summary>
    public float rotationSpeed = 400;

    /// <summary>Seconds that the leap takes.</summary>
    public float jumpSpeed = 1;

    /// <summary>How high it leaps.</summary>
    public float jumpPower = 1;
    public List<Transform> landingZone = [];
    public string onHitSoundGroup = "sfx_Zbv_bws_mountain_cone_collision";

    private readonly Subject<Unit> objectFall = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    private Quaternion initialRotation;
    private Vector3 initialPlace;

    void ITriggerListener.OnTriggerEnter(Collider other)
    {
        if (other.SceneObject.Get<IActor>() is { } actor && actor.Has(thuddTrait))
        {
            objectShadowView?.SetActive(false);
            objectFall.OnNext(Unit.Default);
        }
    }

    /// <summary>Stands it up again.</summary>
    public void ResetTree()
    {
        objectView!.KillTweens();
        objectView!.SetPositionAndRotation(initialPlace, initialRotation);
        objectShadowView?.SetActive(true);
    }

    protected override void OnStart()
    {
        (initialPlace, initialRotation) = (objectView!.Position, objectView.Rotation);
        TreeFallOver();
    }

    private void TreeFallOver() => objectFall.Select(_ =>
    {
        audioService.PlaySoundGroup(onHitSoundGroup, Transform.Position);
        return Join.AllEnded([RotationStream(), PathStream()]);
    }).Switch().Subscribe(_ => snowExplosion?.Play()).AddTo(this);

    private Observable<Unit> RotationStream()
    {
        if (!canRotate)
        {
            return Observable.Return(Unit.Default);
        }

        Vector3 tip = new(Rng.Range(rotateRangeX.X, rotateRangeX.Y), Rng.Range(rotateRangeY.X, rotateRangeY.Y), 0);
        return objectView!.RotateTo(fallDirection == FallDirection.FallRight ? tip : -tip, rotationSpeed).SpeedBased()
            .ToObservable(emitOnKill: true).AsUnitObservable();
    }

    private Observable<Unit> PathStream() => canJump && landingZone.Count > 0
        ? objectView!.JumpTo(Rng.Pick(landingZone).Position, jumpPower, jumpSpeed).ToObservable(emitOnKill: true).AsUnitObservable()
        : Observable.Return(Unit.Default);
}
