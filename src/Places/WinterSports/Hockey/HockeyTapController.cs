using quillory.bulkavalorix.hockey;
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>
/// A tap stops whatever glides. Near the players it also makes the nearest one shoot the nearest puck towards the goal, and on the bare
/// ice it sends the nearest player there.
/// </summary>
public sealed class HockeyTapController : Component
{
    /// <summary>Before and behind the puck.</summary>
    private const float RunUp = 3;

    [Required] public List<IcePhysicsBody> tapBodies = [];

    /// <summary>The players among them.</summary>
    [Required] public List<IcePhysicsBody> playerBodies = [];

    /// <summary>The bare ice.</summary>
    [Required] public SceneObject? playerTapPlane;

    /// <summary>Seconds. A shot takes half as long again.</summary>
    public float playerSlideDuration = 0.4f;
    public Ease playerSlideEase = Ease.InOutSine;
    [Required] public Collider? playerArea;

    /// <summary>Where shots go.</summary>
    [Required] public Transform? goal;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>The last slide of each player. A later one takes its place.</summary>
    private readonly Dictionary<IcePhysicsBody, IDisposable> slides = [];

    public IcePhysicsBody? GetClosestPlayer(Vector3 position) => Closest(playerBodies, position);

    public IcePhysicsBody? GetClosestPuck(Vector3 position) => Closest(tapBodies.Except(playerBodies), position);

    protected override void OnStart()
    {
        foreach (IcePhysicsBody body in tapBodies)
        {
            body.Get<ITouchInputComponent>()!.OnPointerClick.Where(_ => body.ConstrainedToBounds && !body.Dragging.Value).Subscribe(_ => Tap(body)).AddTo(this);
        }

        playerTapPlane!.Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(finger => Send(mainCamera.PointOnIce(finger.Position, tapBodies[0].constrainedY))).AddTo(this);
    }

    protected override void OnDestroy() => slides.Values.ToList().ForEach(static slide => slide.Dispose());

    private static IcePhysicsBody? Closest(IEnumerable<IcePhysicsBody> bodies, Vector3 position) =>
        bodies.Where(static body => body.ConstrainedToBounds).MinBy(body => Vector3.Distance(body.Position, position));

    private void Tap(IcePhysicsBody body)
    {
        body.SetVelocity(Vector3.Zero);
        if (!playerArea!.Bounds.Contains(body.Position))
        {
            return;
        }

        bool isPlayer = playerBodies.Contains(body);
        IcePhysicsBody? player = isPlayer ? body : GetClosestPlayer(body.Position);
        IcePhysicsBody? puck = isPlayer ? GetClosestPuck(body.Position) : body;
        if (player != null && puck != null)
        {
            Slide(player, WayThrough(puck, player), playerSlideDuration * 1.5f);
        }
    }

    private void Send(Vector3 place)
    {
        if (Closest(playerBodies.Where(static player => !player.Dragging.Value), place) is { } player)
        {
            Slide(player, [place], playerSlideDuration);
        }
    }

    /// <summary>From behind the puck through it. Who stands before it goes round it first, or it would fly the wrong way.</summary>
    private Vector3[] WayThrough(IcePhysicsBody puck, IcePhysicsBody player)
    {
        Vector3 ahead = ((goal!.Position - puck.Position) with { Y = 0 }).Normalized();
        Vector3 right = new(ahead.Z, 0, -ahead.X);
        Vector3 start = puck.Position - ahead * RunUp;
        Vector3 end = puck.Position + ahead * RunUp;
        Vector3 way = player.Position - puck.Position;
        (float before, float aside) = (Vector3.Dot(way, ahead), Vector3.Dot(way, right));
        if (before < 0 && MathF.Abs(aside) < -before)
        {
            return [start, end];
        }

        float room = 2 * (puck.CollisionRadius + player.CollisionRadius);
        return [puck.Position + right * (aside < 0 ? -room : room), start, end];
    }

    private void Slide(IcePhysicsBody player, Vector3[] way, float seconds)
    {
        Stop(player);
        player.KinematicToggle(true);
        player.SetVelocity(Vector3.Zero);
        slides[player] = player.PathSlideTo(way, seconds, playerSlideEase).Until(player.Dragging.Where(static isDragged => isDragged)).WhenEnded().Subscribe(_ => Release(player));
    }

    private void Stop(IcePhysicsBody player)
    {
        if (slides.Remove(player, out IDisposable? slide))
        {
            slide.Dispose();
        }
    }

    /// <summary>However it ended: whoever glides freely is moved by physics, but parked things are not.</summary>
    private void Release(IcePhysicsBody player)
    {
        slides.Remove(player);
        if (player.ConstrainedToBounds)
        {
            player.KinematicToggle(false);
            player.MultiplyVelocity(0.1f);
        }
    }
}
