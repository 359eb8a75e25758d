using quillory.bulkavalorix.hockey;
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>
/// A tap stops whatever glides. Near the players it also makes the nearest one sweep the nearest puck straight ahead, and on the bare
/// ice it sends the nearest player there.
/// </summary>
public sealed class HockeyTapController : Component
{
    /// <summary>So far behind the puck a sweep begins, and so far beyond it ends.</summary>
    private const float Sweep = 3;

    /// <summary>So long the puck needs to get past whoever has struck it.</summary>
    private const float SecondsToPass = 0.2f;

    [Required] public List<IcePhysicsBody> tapBodies = [];

    /// <summary>The players among them.</summary>
    [Required] public List<IcePhysicsBody> playerBodies = [];

    /// <summary>The bare ice.</summary>
    [Required] public SceneObject? playerTapPlane;

    /// <summary>Seconds. A shot takes half as long again.</summary>
    public float playerSlideDuration = 0.4f;
    public Ease playerSlideEase = Ease.InOutSine;
    [Required] public Collider? playerArea;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>The last slide of each player. A later one takes its place.</summary>
    private readonly Dictionary<IcePhysicsBody, IDisposable> slides = [];

    public IcePhysicsBody? GetClosestPlayer(Vector3 position) => Closest(playerBodies, position);

    public IcePhysicsBody? GetClosestPuck(Vector3 position) => Closest(tapBodies.Except(playerBodies), position);

    /// <summary>A finger on whoever stands there means his disc, also where that doesn't reach: at his hat and his elbows.</summary>
    public void TapPlayerAt(Vector3 place)
    {
        if (GetClosestPlayer(place) is { Dragging.Value: false } disc)
        {
            Tap(disc);
        }
    }

    protected override void OnStart()
    {
        foreach (IcePhysicsBody body in tapBodies)
        {
            body.Get<ITouchInputComponent>()!.OnPointerClick.Where(_ => body.ConstrainedToBounds && !body.Dragging.Value)
                .Subscribe(_ => Tap(body)).AddTo(this);
        }

        playerTapPlane!.Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(finger =>
            Send(mainCamera.PointOnIce(finger.Position, tapBodies[0].constrainedY))).AddTo(this);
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
            Shoot(player, puck);
        }
    }

    private void Shoot(IcePhysicsBody player, IcePhysicsBody puck)
    {
        Vector3 place = puck.Position;
        float seconds = playerSlideDuration * 1.5f / 2;
        Slide(player, [place - Vector3.UnitZ * Sweep], seconds, () =>
        {
            if (player.ConstrainedToBounds && !player.Dragging.Value)
            {
                Slide(player, [place + Vector3.UnitZ * Sweep], seconds, static () => { });
            }
        });

        // On the way there nothing may be pushed back.
        player.Get<Collider>()!.Enabled = false;
    }

    private void Send(Vector3 place)
    {
        if (Closest(playerBodies.Where(static player => !player.Dragging.Value), place) is { } player)
        {
            Slide(player, [place], playerSlideDuration, static () => { });
        }
    }

    private void Slide(IcePhysicsBody player, Vector3[] way, float seconds, Action whenThere)
    {
        Stop(player);
        player.Get<Collider>()!.Enabled = true;
        player.KinematicToggle(true);
        player.SetVelocity(Vector3.Zero);
        slides[player] = player.PathSlideTo(way, seconds, playerSlideEase)
            .Until(player.Dragging.Where(static isDragged => isDragged)).WhenEnded().Subscribe(_ =>
        {
            Release(player);
            whenThere();
        });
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
        After.Seconds(SecondsToPass).Where(_ => !slides.ContainsKey(player)).Subscribe(_ => player.Get<Collider>()!.Enabled = true).AddTo(this);
        if (player.ConstrainedToBounds)
        {
            player.KinematicToggle(false);
            player.MultiplyVelocity(0.1f);
        }
    }
}
