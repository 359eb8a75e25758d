using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>A brick on the washing line. It slides along with its pegs, wiggles as a hint, and falls off when water hits it.</summary>
internal sealed class TargetPracticeTarget : Component
{
    private const float WiggleSeconds = 0.5f;
    private const float WiggleDepth = 0.5f;
    private const float HookRise = 10;
    private const float HookSeconds = 2;
    private const float BrickSeconds = 5;

    /// <summary>What wiggles. The object itself goes on sliding meanwhile.</summary>
    [Required] public Transform? hanging;
    [Required] public SceneObject? targetBrick;
    [Required] public SceneObject? hook;

    /// <summary>One of them is shown.</summary>
    [Required] public List<SceneObject> looks = [];

    /// <summary>Where shots go that miss.</summary>
    [Required] public List<Transform> missPositions = [];
    public float brickBreakForce = 5;

    private Body brickRigidbody = null!;
    private Body body = null!;
    private Tween? wiggleTween;
    private Tween? squeeze;
    private float speed;
    private float minX;
    private float maxX;

    public Vector3 HitPosition => Transform.Position;

    public Vector3 MissPosition => Rng.Pick(missPositions).Position;

    /// <summary>Each press, not only a completed tap.</summary>
    public Observable<Unit> Tapped { get; private set; } = null!;

    public void WigglePosition()
    {
        wiggleTween?.Complete();
        wiggleTween = hanging!.PunchPosition(new Vector3(0, -WiggleDepth, 0), WiggleSeconds).Ease(Ease.InOutElastic)
            .OnComplete(() => hanging!.LocalPosition = Vector3.Zero);
    }

    /// <param name="speed">Units a second towards the left.</param>
    public void StartMoving(float speed, float maxX, float minX) => (this.speed, this.maxX, this.minX) = (speed, maxX, minX);

    public void DestroyIt()
    {
        wiggleTween?.Complete();
        squeeze?.Complete();
        Transform brick = targetBrick!.Transform;
        brick.SetParent(null);
        (brickRigidbody.isKinematic, brickRigidbody.useGravity) = (false, true);
        hook!.Transform.SetParent(null);
        hook.Transform.MoveYTo(hook.Transform.Position.Y + HookRise, HookSeconds);
        brickRigidbody.AddForce(Knock(), ForceMode.Impulse);
        brickRigidbody.AddTorque(Knock(), ForceMode.Impulse);
        hook.DestroyAfter(HookSeconds);
        brick.ShrinkAway(BrickSeconds);
        targetBrick.DestroyAfter(BrickSeconds);
        SceneObject.Destroy();
    }

    protected override void OnWake()
    {
        Tapped = Get<ITouchInputComponent>()!.OnPointerDown.AsUnitObservable();
        Tapped.Subscribe(_ => Squeeze()).AddTo(this);
        (body, brickRigidbody) = (Get<Body>()!, targetBrick!.Get<Body>()!);
        SceneObject look = Rng.Pick(looks);
        looks.ForEach(other => other.SetActive(other == look));
    }

    protected override void OnPhysicsStep()
    {
        if (speed == 0)
        {
            return;
        }

        Vector3 place = Transform.Position;
        float x = place.X - speed * Time.PhysicsDelta;
        if (x <= minX || x >= maxX)
        {
            speed = -speed;
        }

        body.MoveTo(place with { X = Math.Clamp(x, minX, maxX) });
    }

    /// <summary>The water takes a moment. The brick has felt the finger at once.</summary>
    private void Squeeze()
    {
        squeeze?.Complete();
        squeeze = hanging!.PunchScale(new Vector3(0.1f, -0.14f, 0.1f), 0.4f, vibrato: 6);
    }

    private Vector3 Knock() => new Vector3(Rng.Range(-1f, 1f), Rng.Range(-1f, 1f), Rng.Range(-1f, 1f)) * brickBreakForce;
}
