using System.Numerics;

namespace Engine;

/// <summary>
/// Many small pictures that face the camera, or small solid things: dust, sparks, confetti.
/// A cycle lasts <see cref="duration"/> seconds; what came out lives on after it.
/// </summary>
public sealed class ParticleSystem : Renderer, IRemembersPlaces
{
    /// <summary>Seconds in which particles come.</summary>
    public float duration = 1;
    public bool loops;
    public bool playsOnEnable = true;

    /// <summary>When it begins, it looks as if it had played for so many seconds: for snow that falls all the time.</summary>
    public float playedBefore;

    /// <summary>Ends the object once the last particle is gone, those of systems below it included.</summary>
    public bool destroysItself;

    /// <summary>Goes on at full speed while game time is slowed.</summary>
    public bool usesRealTime;

    /// <summary>Particles move along with the object instead of staying behind in the world.</summary>
    public bool isLocal;

    /// <summary>Beyond this number no more come.</summary>
    public int maximum = 200;

    /// <summary>Switched off, nothing more comes out though the system plays on.</summary>
    public bool emits = true;
    public FloatRange ratePerSecond;

    /// <summary>How many come for each unit that the object moves.</summary>
    public FloatRange ratePerUnit;
    public ParticleBurst[] bursts = [];

    /// <summary>Which way they come out, in the object's own space.</summary>
    public Vector3 towards = Vector3.UnitZ;

    /// <summary>Degrees between a particle's way and that direction: (0, 20) is a jet, (80, 90) a ring, (0, 180) all around.</summary>
    public FloatRange spread = (0, 20);

    /// <summary>How far from the middle they begin, along their way.</summary>
    public FloatRange radius;

    /// <summary>They begin anywhere in a box of this size.</summary>
    public Vector3 area;

    public FloatRange lifetime = 1;
    public FloatRange speed = 1;
    public FloatRange size = 0.2f;
    public FloatRange rotation;
    public FloatRange spin;

    /// <summary>Each particle gets any one of these colours.</summary>
    public Gradient startColors = new((0, Color.White));

    /// <summary>How strongly they fall: 1 as everything does, below 0 they rise.</summary>
    public float gravity;

    /// <summary>The share of their speed that they lose in a second, roughly: 0 for none, 5 for smoke.</summary>
    public float drag;

    public Curve? sizeOverLife;

    /// <summary>Multiplied with the start colour.</summary>
    public Gradient? colorOverLife;

    /// <summary>Pictures on the material's texture.</summary>
    public int sheetColumns = 1;
    public int sheetRows = 1;

    /// <summary>Runs through the sheet once in a life; otherwise each particle keeps one picture of it.</summary>
    public bool playsSheet;

    /// <summary>Draws them longer the faster they are, along their way: seconds of way.</summary>
    public float streak;

    /// <summary>A form one unit wide. With it, particles are solid things that take light like all others, and throw shadows if asked to.</summary>
    public Mesh? solid;

    /// <summary>Solid ones keep their front to the viewer and turn like pictures, instead of tumbling.</summary>
    public bool facesViewer;

    /// <summary>Solid ones turn about the upright axis alone, as what lies on the ground does.</summary>
    public bool staysUpright;

    /// <summary>The share of its speed with which a particle leaves the ground again; below 0 the ground doesn't stop it.</summary>
    public float bounce = -1;

    /// <summary>Brightens what is behind instead of covering it.</summary>
    public bool addsLight;

    /// <summary>What is narrower is no ground.</summary>
    private const float NarrowestGround = 2.4f;

    private static readonly Vector3 Fall = new(0, -9.8f, 0);

    private readonly LiveParticles particles = new();
    private RandomSource? random;
    private Vector3 lastPlace;
    private float time;
    private float due;
    private float? ground;
    private float ahead;
    private bool hasPlayed;

    public ParticleSystem() => castsShadow = false;

    /// <summary>In a cycle; also while paused.</summary>
    public bool IsEmitting { get; private set; }

    public bool IsPaused { get; private set; }

    /// <summary>A <see cref="ParticleImage"/> shows it, and no camera.</summary>
    internal bool IsOnCanvas { get; set; }

    /// <summary>How many particles live now.</summary>
    public int Count => particles.Count;

    /// <summary>The live particles. They may be changed.</summary>
    public Span<Particle> Particles => particles.All;

    /// <summary>More is to come, or something is still to be seen, here or in a system below.</summary>
    public bool IsAlive => IsAnyAlive(Transform);

    public override Bounds Bounds => particles.Count == 0
        ? new Bounds(Transform.Position, Transform.Position)
        : isLocal ? particles.Bounds.Transformed(Transform.WorldMatrix) : particles.Bounds;

    /// <summary>Goes on after a pause, or begins a cycle. A running one goes on as it is.</summary>
    public void Play(bool withChildren = true)
    {
        if (IsOn && !IsPaused && !IsEmitting)
        {
            IsEmitting = true;
            time = 0;
            due = 0;
            lastPlace = Transform.Position;
            hasPlayed = true;
            ground = null;
            ahead = playedBefore;
        }

        IsPaused = false;
        ForBelow(withChildren, static system => system.Play(withChildren: false));
    }

    /// <summary>Holds everything in its place.</summary>
    public void Pause(bool withChildren = true)
    {
        IsPaused = IsEmitting || Count > 0;
        ForBelow(withChildren, static system => system.Pause(withChildren: false));
    }

    /// <summary>Ends the cycle. What is out lives to its end.</summary>
    public void Stop(bool withChildren = true)
    {
        IsEmitting = false;
        IsPaused = false;
        ForBelow(withChildren, static system => system.Stop(withChildren: false));
    }

    /// <summary>Takes away what is out, without ending the cycle.</summary>
    public void Clear(bool withChildren = true)
    {
        particles.Clear();
        ForBelow(withChildren, static system => system.Clear(withChildren: false));
    }

    /// <summary>Lets this many come now, playing or not.</summary>
    public void Emit(int count)
    {
        hasPlayed = true;
        EmitTogether(count, age: 0);
    }

    public void ShiftBy(Vector3 way)
    {
        lastPlace += way;
        ground += way.Y;
        if (isLocal)
        {
            return;
        }

        foreach (ref Particle particle in particles.All)
        {
            particle.Position += way;
        }
    }

    /// <summary>Where a particle is in the world.</summary>
    public Vector3 PlaceOf(in Particle particle) => isLocal ? Transform.ToWorldPoint(particle.Position) : particle.Position;

    public override void Paint(Painting painting, Camera camera)
    {
        if (Count > 0 && solid == null && !IsOnCanvas)
        {
            painting.Use(new PaintLook(SharedMaterial?.MainTexture, SharedMaterial, AddsLight: addsLight));
            ParticlePainter.Paint(this, painting, camera);
        }
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        Stage.Get<ParticleSteps>().Add(this);
        if (playsOnEnable)
        {
            Play(withChildren: false);
        }
    }

    protected internal override void OnDisable()
    {
        base.OnDisable();
        Stage.Get<ParticleSteps>().Remove(this);
        Stop(withChildren: false);
        particles.Clear();
    }

    internal void Step()
    {
        float seconds = usesRealTime ? Time.RealDelta : Time.Delta;
        if (IsPaused)
        {
            return;
        }

        // Not as soon as it plays: whoever made it may still set its colours.
        PlayAhead();
        if (seconds <= 0)
        {
            return;
        }

        Advance(seconds);
        if (destroysItself && hasPlayed && !IsAlive)
        {
            SceneObject.Destroy();
        }
    }

    private void PlayAhead()
    {
        const float step = 0.1f;
        for (; ahead > 0; ahead -= step)
        {
            Advance(Math.Min(step, ahead));
        }
    }

    private void Advance(float seconds)
    {
        Vector3 pull = gravity * Fall;
        particles.Move(seconds, isLocal ? Transform.ToLocalDirection(pull) : pull, drag);
        if (bounce >= 0 && !isLocal && Count > 0)
        {
            ground ??= FindGround();
            particles.Bounce(ground.Value, bounce);
        }

        if (IsEmitting)
        {
            EmitWhatIsDue(seconds);
        }
    }

    private static bool IsAnyAlive(Transform at)
    {
        if (at.Get<ParticleSystem>() is { } system && (system.IsEmitting || system.Count > 0))
        {
            return true;
        }

        foreach (Transform child in at.Children)
        {
            if (IsAnyAlive(child))
            {
                return true;
            }
        }

        return false;
    }

    private static void ForBelow(Transform at, Action<ParticleSystem> call)
    {
        foreach (Transform child in at.Children)
        {
            if (child.Get<ParticleSystem>() is { } system)
            {
                call(system);
            }

            ForBelow(child, call);
        }
    }

    /// <summary>The height of the floor below the place where they come out.</summary>
    private float FindGround()
    {
        Hit[] below = Stage.Get<ParticleSteps>().Below;
        int count = Stage.Get<PhysicsWorld>().RaycastAll(new Ray(Transform.Position + new Vector3(0, 0.1f, 0), -Vector3.UnitY), below, length: 30);
        float highest = float.MinValue;
        for (int i = 0; i < count; i++)
        {
            Vector3 size = below[i].Collider.Bounds.Size;
            if (MathF.Min(size.X, size.Z) >= NarrowestGround)
            {
                highest = MathF.Max(highest, below[i].Point.Y);
            }
        }

        // It outlives the scene, whose things it must not keep.
        Array.Clear(below);
        return highest;
    }

    private void EmitWhatIsDue(float seconds)
    {
        random ??= Rng.Child();
        Vector3 place = Transform.Position;
        float before = time;
        time += seconds;
        if (emits)
        {
            due += ratePerSecond.Pick(random) * seconds + ratePerUnit.Pick(random) * Vector3.Distance(lastPlace, place);
            int count = (int)due;
            due -= count;
            for (int i = 1; i <= count; i++)
            {
                // Spread over the way and the time since the last step, or a fast thing would leave clumps.
                float share = (float)i / count;
                Emit(Vector3.Lerp(lastPlace, place, share), seconds * (1 - share));
            }

            EmitBursts(before, time);
        }

        lastPlace = place;
        if (time < duration)
        {
            return;
        }

        IsEmitting = loops;
        time = duration > 0 ? time % duration : 0;
        if (loops && emits)
        {
            EmitBursts(0, time);
        }
    }

    private void EmitBursts(float from, float until)
    {
        foreach (ParticleBurst burst in bursts)
        {
            if (burst.At >= from && burst.At < until)
            {
                EmitTogether((int)MathF.Round(burst.Count.Pick(random!)), age: until - burst.At);
            }
        }
    }

    /// <summary>What comes together goes evenly all around: a few by chance would look lopsided.</summary>
    private void EmitTogether(int count, float age)
    {
        for (int i = 0; i < count; i++)
        {
            Emit(Transform.Position, age, i, count);
        }
    }

    private void Emit(Vector3 from, float age, int number = 0, int ofNumber = 1)
    {
        if (Count < maximum)
        {
            random ??= Rng.Child();
            particles.Add(ParticleBirth.Make(this, random, from, age, (number + random.Value) / ofNumber));
        }
    }

    private void ForBelow(bool withChildren, Action<ParticleSystem> call)
    {
        if (withChildren)
        {
            ForBelow(Transform, call);
        }
    }
}
