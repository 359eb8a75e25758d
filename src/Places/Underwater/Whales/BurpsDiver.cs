/*
 * Lets a tapped whale burp up a bubble with a diver in it. OnStart takes the diver in, hangs him
 * into the bubble and hides both by switching the bubble off. Burp shows it and starts its rise,
 * his waving and a timer, and Pop ends them by a tap or when the time is up. Whether the bubble is
 * active is the one sign that it is under way.
 */
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>Whoever tickles the baby whale gets a burp, and in the bubble floats a diver who waves.</summary>
internal sealed class BurpsDiver : Activity
{
    private const float SecondsToGrow = 0.9f;
    private const float SecondsInBubble = 7;
    private const float Rise = 5.5f;

    [Required] public MonoActor? whale;
    [Required] public MonoActor? diver;

    /// <summary>Around him.</summary>
    [Required] public SceneObject? bubble;

    [Inject]
    private readonly IAudioService audioService = null!;

    /// <summary>
    /// Holds what runs for the present bubble. Putting something else in disposes of the former
    /// content, so a single assignment in Pop ends the rise, the waving and the timer.
    /// </summary>
    private readonly SerialDisposable floating = new();
    private float grownAt;

    private MonoActor Diver => diver!;

    private Transform Bubble => bubble!.Transform;

    protected override void OnStart()
    {
        floating.AddTo(this);
        Stay stay = TakeIn(Diver);
        stay.Mark(Traits.Waiting);
        stay.Activate(Can.Do("TreadWater"));
        Diver.Transform.SetParent(Bubble);
        (Diver.Transform.LocalPosition, Diver.Transform.LocalEulerAngles) = (new Vector3(0, -0.6f, 0), new Vector3(0, 180, 0));
        bubble!.SetActive(false);
        whale!.GetActorComponent<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => Burp()).AddTo(this);
        bubble.Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => Touch()).AddTo(this);
    }

    /// <summary>Who goes on tapping sees him first: a bubble that still grows doesn't burst.</summary>
    private void Touch()
    {
        // After a burp at 10 seconds, taps on the bubble chirp until 10.9 and burst it from then
        // on. Untouched, it bursts at 17.
        if (Time.Now < grownAt)
        {
            Chirp();
        }
        else
        {
            Pop();
        }
    }

    private void Chirp() => audioService.PlaySoundGroup("sfx_whale_chirp", whale!.Transform, follow: true);

    /// <summary>One at a time: while he floats, it only chirps.</summary>
    private void Burp()
    {
        if (bubble!.ActiveSelf)
        {
            Chirp();
            return;
        }

        audioService.PlaySoundGroup("sfx_whale_burp", whale!.Transform, follow: true);
        // Read once, so the bubble rises from where the mouth was and doesn't follow the whale.
        // The depth of -0.8 brings it nearer to the camera than the plane of the swimmers.
        Vector3 mouth = whale.Place("face") with { Z = -0.8f };
        Particles.Bubbles.Spawn(mouth, Quaternion.Identity);
        bubble.SetActive(true);
        Bubble.Position = mouth;
        Bubble.LocalScale = new Vector3(0.1f);
        Bubble.ScaleTo(1, SecondsToGrow).Ease(Ease.OutBack);
        float start = Time.Now;
        grownAt = start + SecondsToGrow;
        CompositeDisposable work = [];
        floating.Disposable = work;
        Every.Frame.Subscribe(_ =>
        {
            // Share goes from 0 to 1 in seven seconds. Halfway, after 3.5 seconds, the bubble is
            // 2.75 above the mouth, while the sines sway it by up to 0.5 and tilt it by up to 12
            // degrees.
            float share = (Time.Now - start) / SecondsInBubble;
            Bubble.Position = mouth + new Vector3(MathF.Sin(share * 9) * 0.5f, share * Rise, 0);
            Bubble.LocalEulerAngles = new Vector3(0, 0, MathF.Sin(share * 13) * 12);
        }).AddTo(work);
        Can.Wave.Play(Diver).Repeat().Subscribe().AddTo(work);
        After.Seconds(SecondsInBubble).Subscribe(_ => Pop()).AddTo(work);
    }

    private void Pop()
    {
        // Has to come first: a timer left over from a bubble that was tapped early would burst the
        // next one too soon.
        floating.Disposable = Disposable.Empty;
        Particles.Bubbles.Spawn(Bubble.Position, Quaternion.Identity);
        audioService.PlaySoundGroup("sfx_pop", Bubble.Position);
        bubble!.SetActive(false);
    }
}
