/*
 * Simulates a jet as a list of drops, drawn as one line from the spout to the point of impact. The
 * owner switches it with SetActive and must call UpdateStream once per frame, also after switching
 * it off. Each update may add a drop, then moves all, cuts the jet at age or impact, and draws
 * what is left. The state goes from Active through Stopping, while drops still fall, to Idle.
 */
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>A jet of water: drops thrown from a spout, joined by a line, up to where they meet something.</summary>
public sealed class WaterStream : Component
{
    private const int MostDrops = 64;
    private const float DropGap = 0.4f;

    public float flowSpeed = 2;
    public float flowSpeedMultiplier = 3;
    public float gravity = 9.81f;

    /// <summary>Seconds.</summary>
    public float maxLifeTime = 0.75f;

    /// <summary>Per second.</summary>
    public float splashParticleEmission = 10;
    public int waterCollisionMask = Layers.DefaultMask;
    public List<ParticleSystem> hitParticleSystems = [];

    /// <summary>The voice of running water.</summary>
    public Trait? waterStreamTrait;

    private readonly Subject<Transform> onStreamHit = new();
    /// <summary>
    /// Ordered by age, index 0 being the youngest. CutOff and Draw rely on this: whatever is cut
    /// off is the tail of the list.
    /// </summary>
    private readonly List<WaterProjectile> projectiles = new(MostDrops);
    private LineRenderer waterRenderer = null!;
    private float waterOffset;

    [Inject]
    private readonly IChoirTrackController choir = null!;

    private enum WaterState
    {
        Idle = 0,
        Active = 1,
        Stopping = 2,
    }

    public bool IsActive => State == WaterState.Active;

    /// <summary>In each frame in which it meets something.</summary>
    public Observable<Transform> OnStreamHit => onStreamHit;

    private WaterState State { get; set; }

    public void SetFlowSpeedMultiplier(float multiplier) => flowSpeedMultiplier = multiplier;

    /// <summary>
    /// The voice is added only on the change to Active, so a repeated true adds no second one.
    /// False leaves it in the track until the last drop is gone.
    /// </summary>
    public void SetActive(bool value)
    {
        if (value && !IsActive)
        {
            choir.AddVoiceToTrack(Transform, waterStreamTrait!);
        }

        State = value ? WaterState.Active : WaterState.Stopping;
    }

    /// <summary>
    /// Leaves the voice to the next UpdateStream, which finds Stopping without drops and goes Idle.
    /// </summary>
    public void StopImmediately()
    {
        State = WaterState.Stopping;
        projectiles.Clear();
    }

    /// <summary>One frame.</summary>
    public void UpdateStream(Vector3 startPosition, Quaternion startRotation)
    {
        // The newest drop is the first.
        if (IsActive && (projectiles.Count == 0
            || (projectiles.Count < MostDrops && Vector3.Distance(projectiles[^1].Position, startPosition) > DropGap)))
        {
            // Thrown along the spout's Z axis, by default at 2 * 3 = 6 units per second, so a drop
            // gets at most about 4.5 units far in its 0.75 seconds. Later turns of the spout don't
            // change drops already thrown.
            projectiles.Insert(0, new WaterProjectile(startPosition,
                Vector3.Transform(Vector3.UnitZ, startRotation) * flowSpeed * flowSpeedMultiplier, 0));
        }

        if (State == WaterState.Stopping && projectiles.Count == 0)
        {
            choir.RemoveVoiceFromTrack(Transform);
            (State, waterOffset) = (WaterState.Idle, 0);
        }

        Move();
        // After Move and before Draw, so that the line shows this frame's places and ends at this
        // frame's impact.
        Hit? hit = CutOff();
        Draw(startPosition, hit);
        Splash(hit);
    }

    protected override void OnWake() => waterRenderer = Get<LineRenderer>()!;

    private void Move()
    {
        for (int i = 0; i < projectiles.Count; i++)
        {
            WaterProjectile drop = projectiles[i];
            // The drop moves with its old speed, and gravity counts from the next frame on. The
            // struct can't be changed in place, so the entry is replaced.
            projectiles[i] = new WaterProjectile(drop.Position + drop.Velocity * Time.Delta,
                drop.Velocity - new Vector3(0, gravity * Time.Delta, 0), drop.AliveTime + Time.Delta);
        }

        // CutOff removes only what comes after a drop that is too old, never the first. Without
        // this step the last drop would stay, and the jet would never become Idle.
        if (projectiles.Count == 1 && !IsActive)
        {
            projectiles.Clear();
            waterOffset = 0;
        }
    }

    /// <summary>Ends the jet at the first drop that is too old, and where it meets something.</summary>
    private Hit? CutOff()
    {
        PhysicsWorld physics = Stage.Get<PhysicsWorld>();
        for (int i = 0; i < projectiles.Count; i++)
        {
            if (projectiles[i].AliveTime > maxLifeTime)
            {
                // The drop that is too old stays as the jet's end. With ages 0.2, 0.5, 0.8 and 0.9
                // and a limit of 0.75, only the last one goes.
                projectiles.RemoveRange(i + 1, projectiles.Count - i - 1);
            }

            if (i == 0)
            {
                continue;
            }

            Vector3 way = projectiles[i].Position - projectiles[i - 1].Position;
            // Tests just the stretch between two neighbouring drops, starting near the spout, so
            // the first hit found is the one where the jet ends.
            if (physics.Raycast(new Ray(projectiles[i - 1].Position, way), out Hit hit, way.Length(), waterCollisionMask))
            {
                onStreamHit.OnNext(hit.Transform);
                projectiles.RemoveRange(i, projectiles.Count - i);
                return hit;
            }
        }

        return null;
    }

    private void Draw(Vector3 startPosition, Hit? hit)
    {
        int first = IsActive ? 1 : 0;
        // With the spout open, three drops and a hit this is 1 + 3 + 1 = 5: point 0 is the spout,
        // 1 to 3 are the drops, 4 is the impact. Once it is closed, the line begins at the
        // youngest drop.
        waterRenderer.PointCount = first + projectiles.Count + (hit == null ? 0 : 1);
        if (IsActive)
        {
            waterOffset -= flowSpeed * Time.Delta;
            waterRenderer.Material!.MainTextureOffset = new Vector2(waterOffset, 0);
            waterRenderer.SetPoint(0, startPosition);
        }

        for (int i = 0; i < projectiles.Count; i++)
        {
            waterRenderer.SetPoint(first + i, projectiles[i].Position);
        }

        if (hit is { } end)
        {
            waterRenderer.SetPoint(waterRenderer.PointCount - 1, end.Point);
        }
    }

    private void Splash(Hit? hit)
    {
        if (hit is not { } end)
        {
            return;
        }

        foreach (ParticleSystem splash in hitParticleSystems)
        {
            splash.Transform.SetPositionAndRotation(end.Point, Rotations.Look(end.Normal));
            // The cast drops the fraction: 10 * 1/60 gives 0, which Max raises to one particle.
            splash.Emit(Math.Max(1, (int)(splashParticleEmission * Time.Delta)));
        }
    }

    private readonly record struct WaterProjectile(Vector3 Position, Vector3 Velocity, float AliveTime);
}
