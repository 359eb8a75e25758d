using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>
/// A jet of drops that comes out along its z axis. They fall, bounce off whatever they hit, tell it so, and leave puddles.
/// What is painted here are soft dots; <see cref="WaterCanvas"/> makes water of them.
/// </summary>
internal sealed class WaterSquirter : WaterSource
{
    private const float SecondsToHear = 0.3f;
    private const float Loud = 1.2f;
    private const int MostBounces = 10;
    private const float Scatter = 0.2f;

    /// <summary>Draws drops longer the faster they are: seconds of way. So they join to a jet.</summary>
    private const float Streak = 0.022f;

    /// <summary>No drop is drawn longer.</summary>
    private const float MostLength = 1;

    /// <summary>Units per second squared.</summary>
    public float g = 20;
    public Vector2 particleSizeMinMax = Vector2.One;

    /// <summary>Only every so many drops leaves a puddle.</summary>
    public int physicsOptimizationLevel = 5;
    public int hitMask = Layers.DefaultMask;

    /// <summary>The share of its speed that a drop keeps when it bounces.</summary>
    public float bounceDamp = 0.5f;
    [Required] public PuddleSpawner? puddleSpawner;
    [Required] public AudioSource? loopAudioSource_Spray;
    [Required] public AudioSource? loopAudioSource_Splash;

    /// <summary>Drops per second; 0 is off.</summary>
    public float Rate;

    /// <summary>With which drops come out, in units per second.</summary>
    public float Speed = 10;

    private WaterParticle[] particles = [];
    private SpeedLoop splashing = null!;
    private Bounds bounds;
    private float time;
    private int pointer;
    private bool hasSplashed;

    public override Bounds Bounds => bounds;

    public override void Paint(Painting painting, Camera camera)
    {
        painting.Use(new PaintLook(EffectPictures.Soft.MainTexture));
        (Vector3 right, Vector3 up) = (camera.Transform.Right, camera.Transform.Up);
        foreach (ref readonly WaterParticle drop in particles.AsSpan())
        {
            if (drop.IsActive)
            {
                Vector3 seen = right * Vector3.Dot(drop.Velocity, right) + up * Vector3.Dot(drop.Velocity, up);
                Vector3 along = seen.Normalized() is var way && way == Vector3.Zero ? up : way;
                Vector3 across = Vector3.Cross(along, camera.Transform.Forward) * (drop.StartSize / 2);
                along = along * (drop.StartSize / 2) + seen * Streak;
                painting.AddQuad(
                    new PaintCorner(drop.Position - across - along, new Vector2(0, 0), Color.White),
                    new PaintCorner(drop.Position - across + along, new Vector2(0, 1), Color.White),
                    new PaintCorner(drop.Position + across + along, new Vector2(1, 1), Color.White),
                    new PaintCorner(drop.Position + across - along, new Vector2(1, 0), Color.White));
            }
        }
    }

    protected override void OnWake()
    {
        splashing = new SpeedLoop(loopAudioSource_Splash!, SecondsToHear);
        particles = new WaterParticle[particlePoolSize];
        for (int i = 0; i < particlePoolSize; i++)
        {
            particles[i].StartSize = Rng.Range(particleSizeMinMax.X, particleSizeMinMax.Y);
        }
    }

    protected override void OnUpdate()
    {
        if (Rate <= 0)
        {
            time = 0;
            loopAudioSource_Spray!.Stop();
            return;
        }

        if (!loopAudioSource_Spray!.IsPlaying)
        {
            loopAudioSource_Spray.Play();
        }

        // What is due since the last frame is spread along the jet.
        Vector3 way = Transform.Forward * Speed;
        for (time += Time.Delta; time > 1 / Rate; time -= 1 / Rate)
        {
            particles[pointer].Start(Transform.Position + way * time, way);
            pointer = (pointer + 1) % particlePoolSize;
        }
    }

    protected override void OnPhysicsStep()
    {
        PhysicsWorld physics = Stage.Get<PhysicsWorld>();
        ActiveParticleCount = 0;
        bounds = new Bounds(Transform.Position, Transform.Position);
        for (int i = 0; i < particles.Length; i++)
        {
            ref WaterParticle drop = ref particles[i];
            if (drop.IsActive)
            {
                ActiveParticleCount++;
                Move(ref drop, physics, leavesPuddle: i % physicsOptimizationLevel == 0);
                bounds = bounds.Including(Bounds.FromCenter(drop.Position, new Vector3(MostLength)));
            }
        }
    }

    protected override void OnLateUpdate()
    {
        splashing.Follow(hasSplashed ? Loud : 0, 1);
        hasSplashed = false;
    }

    private void Move(ref WaterParticle drop, PhysicsWorld physics, bool leavesPuddle)
    {
        float step = drop.Velocity.Length() * Time.PhysicsDelta;
        if (physics.Raycast(new Ray(drop.Position, drop.Velocity), out Hit hit, step, hitMask) && hit.Point.Y > 0)
        {
            Bounce(ref drop, hit);
        }
        else
        {
            drop.Position += drop.Velocity * Time.PhysicsDelta;
        }

        if (drop.Position.Y < 0)
        {
            drop.IsActive = false;
            if (leavesPuddle)
            {
                puddleSpawner!.SpawnPuddleParticle(drop.Position with { Y = 0 });
                hasSplashed = true;
            }
        }

        drop.Velocity.Y -= g * Time.PhysicsDelta;
    }

    private void Bounce(ref WaterParticle drop, in Hit hit)
    {
        Vector3 normal = hit.Normal + Rng.InBall() * Scatter;
        drop.Velocity = Rng.Range(0.8f, 1.2f) * bounceDamp * (drop.Velocity - 2 * Vector3.Dot(drop.Velocity, normal) * normal);
        drop.Position = hit.Point;
        drop.IsActive = ++drop.Bounces <= MostBounces;
        hasSplashed = true;
        hit.SceneObject.Get<IHandleWaterSpray>()?.HandleWaterSpray(hit.Point, 1);
    }
}
