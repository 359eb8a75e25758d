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

    /// <summary>With one finger nobody aims that well: after so many shots without a goal the player does.</summary>
    private const int ShotsWithoutAim = 3;

    /// <summary>Units a second: of a puck that was aimed, and of whoever has struck it.</summary>
    private const float ShotSpeed = 13;
    private const float FollowThrough = 3;

    /// <summary>How much farther away than its own side a stick still touches the puck.</summary>
    private const float Reach = 0.3f;

    /// <summary>So long the puck needs to get past whoever has struck it.</summary>
    private const float SecondsToPass = 0.2f;

    /// <summary>Degrees from right behind the puck: where there is no room, one strikes it from the side.</summary>
    private static readonly float[] Stances = [0, 30, -30, 60, -60, 90, -90, 120, -120];

    [Required] public List<IcePhysicsBody> tapBodies = [];

    /// <summary>The players among them.</summary>
    [Required] public List<IcePhysicsBody> playerBodies = [];

    /// <summary>The bare ice.</summary>
    [Required] public SceneObject? playerTapPlane;

    /// <summary>Seconds. A shot takes half as long again.</summary>
    public float playerSlideDuration = 0.4f;
    public Ease playerSlideEase = Ease.InOutSine;
    [Required] public Collider? playerArea;

    /// <summary>At which the player aims if need be.</summary>
    [Required] public HockeyGoalTrigger? goal;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>The last slide of each player. A later one takes its place.</summary>
    private readonly Dictionary<IcePhysicsBody, IDisposable> slides = [];
    private readonly Subject<IcePhysicsBody> tappedOutOfReach = new();
    private int shotsWithoutGoal;

    /// <summary>Pucks that the child taps where no player comes.</summary>
    public Observable<IcePhysicsBody> TappedOutOfReach => tappedOutOfReach;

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
        goal!.GoalTriggered.Subscribe(_ => shotsWithoutGoal = 0).AddTo(this);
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
        bool isPlayer = playerBodies.Contains(body);
        body.SetVelocity(Vector3.Zero);
        Bounds area = playerArea!.Bounds;
        if (!area.Contains(body.Position))
        {
            if (isPlayer)
            {
                // From beside the goal he comes back to where one shoots.
                Slide(body, [area.Center with { Y = body.Position.Y }], playerSlideDuration, static () => { });
            }
            else
            {
                tappedOutOfReach.OnNext(body);
            }

            return;
        }

        IcePhysicsBody? player = isPlayer ? body : GetClosestPlayer(body.Position);
        IcePhysicsBody? puck = isPlayer ? GetClosestPuck(body.Position) : body;
        if (player != null && puck != null)
        {
            Shoot(player, puck);
        }
    }

    private void Shoot(IcePhysicsBody player, IcePhysicsBody puck)
    {
        if (++shotsWithoutGoal > ShotsWithoutAim)
        {
            Aim(player, puck);
            return;
        }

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

    /// <summary>
    /// Runs up and strikes, without bumping into anything on the way. Wherever the player then stands, the puck flies towards the goal.
    /// </summary>
    private void Aim(IcePhysicsBody player, IcePhysicsBody puck)
    {
        float room = 2 * (player.CollisionRadius + puck.CollisionRadius);
        Slide(player, WayTo(StanceAt(puck, player, room), puck.Position, player.Position, room), playerSlideDuration * 1.5f, () =>
        {
            if (puck.ConstrainedToBounds && !puck.Dragging.Value && !player.Dragging.Value
                && Vector3.Distance(player.Position, puck.Position) < room + Reach)
            {
                puck.SetVelocity(WayToGoal(puck) * ShotSpeed);
                player.SetVelocity(WayToGoal(puck) * FollowThrough);
            }
        });
        player.Get<Collider>()!.Enabled = false;
    }

    private Vector3 StanceAt(IcePhysicsBody puck, IcePhysicsBody player, float room)
    {
        Vector3 behind = -WayToGoal(puck) * room;
        foreach (float degrees in Stances)
        {
            Vector3 place = player.GetConstrainedPosition(puck.Position + Vector3.Transform(behind, Rotations.FromEuler(0, degrees, 0)));
            if (Vector3.Distance(place, puck.Position) > room * 0.95f)
            {
                return place;
            }
        }

        return puck.Position + behind;
    }

    /// <summary>Not through the puck, but round it.</summary>
    private static Vector3[] WayTo(Vector3 stance, Vector3 puck, Vector3 player, float room)
    {
        Vector3 way = stance - player;
        float share = Math.Clamp(Vector3.Dot(puck - player, way) / MathF.Max(way.LengthSquared(), 0.01f), 0, 1);
        Vector3 aside = player + way * share - puck;
        return aside.Length() > room * 0.9f ? [stance] : [puck + aside.Normalized() * (room * 1.4f), stance];
    }

    private Vector3 WayToGoal(IcePhysicsBody puck) => ((goal!.Transform.Position - puck.Position) with { Y = 0 }).Normalized();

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
