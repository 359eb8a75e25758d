using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.WinterSports;

/// <summary>
/// Carry who stands on them down the piste: in curves, into which he leans, and over ramps. Snow sprays where the edges bite.
/// The finger that came last draws him aside, and each touch is a hop.
/// </summary>
public sealed class Skis : Component
{
    private const string GlideSound = "sfx_bws_ski_loop";
    private const float Gravity = 15;
    private const float HopSpeed = 5.2f;
    private const float RampSpeed = 6.6f;

    /// <summary>Who passes a ramp farther aside misses it.</summary>
    private const float HalfRamp = 1.9f;

    /// <summary>Units a second, each second.</summary>
    private const float Push = 7;

    /// <summary>How hard and how softly he steers.</summary>
    private const float Grip = 34;
    private const float Calm = 8.5f;
    private const float DegreesOfLean = 1.15f;
    private const float MostLean = 34;

    [Required] public Animator? animator;

    /// <summary>Comes from the edges in a curve.</summary>
    [Required] public ParticleSystem? spray;

    /// <summary>When he lands.</summary>
    [Required] public ParticleSystem? burst;
    public List<TrailRenderer> tracks = [];

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Subject<Unit>? finished;
    private SkiStyle style = null!;
    private IPlaySoundResult? glide;
    private float way;
    private float aside;
    private float speed;
    private float asideSpeed;
    private float height;
    private float rise;
    private float lean;
    private float secondsInAir;
    private float secondsOfJump;
    private bool isInAir;
    private Pointer? latestFinger;
    private bool isPrompted;

    /// <summary>Along the slope, and a part of the curves: for who goes along.</summary>
    public Vector3 Drive => finished == null ? default : (Piste.At(way + 1, 0) - Piste.At(way, 0)) * speed + Piste.Aside * asideSpeed * 0.65f;

    /// <summary>Where to look: a jump goes up and down in the picture, and a curve a little aside.</summary>
    public Vector3 Focus => finished == null ? Transform.Position : Vector3.Lerp(Piste.At(way, aside * 0.5f), Transform.Position, 0.5f);

    public bool IsInAir => isInAir;

    /// <summary>Answers once, at the foot of the slope, and goes on until it is unsubscribed.</summary>
    public Observable<Unit> Run(SkiStyle newStyle, Vector3 start) => Cold.Create<Unit>(observer =>
    {
        (style, finished) = (newStyle, new Subject<Unit>());
        (way, aside) = (MathF.Max(0, Vector3.Dot(start - Piste.Top, Piste.Down)), Vector3.Dot(start - Piste.Top, Piste.Aside));
        speed = 3;
        asideSpeed = 0;
        lean = 0;
        rise = 0;
        height = Piste.At(way, aside).Y;
        isInAir = false;
        tracks.ForEach(static track => track.Clear());
        glide = audioService.AdjustableLoopingSoundGroupStream(GlideSound, Transform, follow: true);
        spray!.Play();
        IDisposable end = finished.Subscribe(observer);
        return Disposable.Create(() =>
        {
            end.Dispose();
            Stop();
        });
    });

    protected override void OnStart() =>
        Stage.Get<Pointers>().Presses.Subscribe(finger => (latestFinger, isPrompted) = (finger, true)).AddTo(this);

    protected override void OnUpdate()
    {
        float seconds = Time.Delta;
        bool hops = isPrompted;
        isPrompted = false;
        if (finished == null || seconds <= 0)
        {
            return;
        }

        Pointer finger = latestFinger is { IsHeld: true } ? latestFinger : Stage.Get<Pointers>().Main;
        speed = MathF.Min(speed + Push * seconds, style.Speed);
        float before = way;
        way += speed * seconds;
        float push = Steer(finger, seconds);
        Rise(before, hops, seconds);
        Pose(push, seconds);
        if (before < Piste.Length && way >= Piste.Length)
        {
            finished.OnNext(Unit.Default);
        }
    }

    /// <summary>Answers how hard he is pressed aside.</summary>
    private float Steer(Pointer finger, float seconds)
    {
        float goal = finger.IsHeld && AsideOf(finger) is { } pointed
            ? Math.Clamp(pointed, -style.Reach, style.Reach) : style.AsideAt(way + speed * 0.22f);
        float push = (goal - aside) * Grip - asideSpeed * Calm;
        if (isInAir)
        {
            push *= 0.2f;
        }

        asideSpeed += push * seconds;
        aside += asideSpeed * seconds;
        return push;
    }

    /// <summary>Where the finger points on the snow.</summary>
    private float? AsideOf(Pointer finger)
    {
        Ray sight = mainCamera.ScreenRay(finger.Position);
        float distance = (Transform.Position.Y - sight.Origin.Y) / sight.Direction.Y;
        return float.IsFinite(distance) && distance > 0
            ? Vector3.Dot(sight.Origin + sight.Direction * distance - Piste.Top, Piste.Aside) : style.Reach;
    }

    private void Rise(float before, bool hops, float seconds)
    {
        float ground = Piste.At(way, aside).Y;
        if (!isInAir)
        {
            bool isThrown = MathF.Abs(aside) < HalfRamp && Array.Exists(Piste.Ramps, ramp => before < ramp && way >= ramp);
            height = ground;
            if (!isThrown && !hops)
            {
                return;
            }

            isInAir = true;
            rise = isThrown ? RampSpeed : HopSpeed;

            // The ground falls away below him meanwhile.
            (secondsInAir, secondsOfJump) = (0, 2 * rise / Gravity + 0.25f);
            rise -= speed * 0.12f;
            audioService.PlaySoundGroup("sfx_bws_ski_jump", Transform, follow: true);
            animator!.SetBool("isSliding", true);
            return;
        }

        secondsInAir += seconds;
        rise -= Gravity * seconds;
        height += rise * seconds;
        if (height <= ground)
        {
            (height, isInAir) = (ground, false);
            burst!.Play();
            audioService.PlaySoundGroup("sfx_bws_ski_land", Transform, follow: true);
            animator!.SetBool("isSliding", false);
        }
    }

    private void Pose(float push, float seconds)
    {
        Vector3 place = Piste.At(way, aside) with { Y = height };
        Vector3 slope = Piste.At(way + 0.6f, aside) - Piste.At(way - 0.6f, aside);
        Vector3 heading = Vector3.Normalize(slope) * speed + Piste.Aside * asideSpeed;
        float goal = isInAir ? 0 : Math.Clamp(push * DegreesOfLean, -MostLean, MostLean);
        lean += (goal - lean) * MathF.Min(1, 10 * seconds);
        float twist = isInAir ? style.Twist * Math.Clamp(secondsInAir / secondsOfJump, 0, 1) : 0;
        Transform.SetPositionAndRotation(place, Rotations.Look(heading) * Rotations.FromEuler(0, twist, lean));

        float bite = isInAir ? 0 : MathF.Abs(push);
        spray!.ratePerSecond = isInAir ? 0 : 22 + bite * 9;
        spray.Transform.LocalEulerAngles = new Vector3(-26, push > 0 ? 42 : -42, 0);
        tracks.ForEach(track => track.isEmitting = !isInAir);
        glide?.UpdateVolumeAndPitch(isInAir ? 0 : 0.25f + MathF.Min(0.6f, bite / 40), 0.8f + speed / 40);
    }

    private void Stop()
    {
        finished = null;
        spray!.Stop();
        tracks.ForEach(static track => track.isEmitting = false);
        animator!.SetBool("isSliding", false);
        audioService.StopSoundGroup(GlideSound, Transform);
    }
}
