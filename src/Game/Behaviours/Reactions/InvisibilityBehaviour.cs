using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Dissolves into thin air, and comes back: for as long as it is switched on, or once for a few seconds.</summary>
public sealed class InvisibilityBehaviour : Component, ISimpleBehaviour, IPlayOnceBehaviour, IChangesLook
{
    /// <summary>The sound event for who has no sound of its own for it.</summary>
    public const string KippoTwirloInvisible = "KippoTwirloInvisible";

    // The two ends of the dissolve.
    private const float Whole = -9;
    private const float Gone = 14;

    /// <summary>Just see-through, so that the whole dissolve is drawn in one way. Some machines take a moment to prepare for each.</summary>
    private const float Opaque = 0.998f;

    private static readonly ShaderProperty NoiseCutoff = new("_NoiseCutoff");

    /// <summary>Seconds of a timed one.</summary>
    public float burstInvisibilityDuration = 3.5f;
    public float transitionDuration = 0.75f;
    public float transparencyDuration = 0.35f;

    /// <summary>Takes the place of each material meanwhile, with its picture.</summary>
    [Required] public Material? invisibilityMaterial;
    public PrefabReferences? prefabReferences;
    public SoundId? invisibilitySoundId;

    private readonly ObservableValue<bool> isActive = new();
    private readonly Subject<Unit> killPreviousActivation = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    private SeeThroughBody? body;
    private float transitionElapsed;
    private float transparencyElapsed;
    private Fade cutoff = new(Whole);
    private Fade alpha = new(Opaque);
    private bool isLerping;
    private bool isVisible = true;

    public IReadOnlySet<IBehaviourTag> Tags { get; } =
        new HashSet<IBehaviourTag> { StandardBehaviourTags.SuperPower, StandardBehaviourTags.Invisibility,
            StandardBehaviourTags.Transparency };

    public ReadOnlyObservableValue<bool> IsActive => isActive;

    /// <summary>Made when it first vanishes: most never do.</summary>
    private SeeThroughBody Body => body ??= new SeeThroughBody((prefabReferences ?? Get<PrefabReferences>())!, invisibilityMaterial!);

    public bool Activate()
    {
        isActive.Value = true;
        InnerActivate();
        return true;
    }

    public void Stop()
    {
        InnerDeactivate();
        isActive.Value = false;
    }

    Observable<Unit> IPlayOnceBehaviour.Activate() => Cold.Defer(() =>
    {
        if (isActive.Value)
        {
            return Observable.Return(Unit.Default);
        }

        killPreviousActivation.OnNext(Unit.Default);
        InnerActivate();
        return After.Seconds(burstInvisibilityDuration).Until(killPreviousActivation).Do(onDispose: InnerDeactivate);
    });

    public void InnerActivate()
    {
        Body.WearSeeThrough();
        if (!isLerping)
        {
            PlaySound();
        }

        Begin(visible: false);
    }

    public void InnerDeactivate()
    {
        if (!isVisible)
        {
            Begin(visible: true);
        }
    }

    public void WearOtherLook()
    {
        Show(Opaque, Whole);
        Body.WearSeeThrough();
    }

    protected override void OnStart() => TryOut();

    protected override void OnUpdate()
    {
        if (!isLerping)
        {
            return;
        }

        float fading = MathF.Min(1, transparencyElapsed / transparencyDuration);
        float dissolving = MathF.Min(1, transitionElapsed / transitionDuration);
        bool isOver = transitionElapsed >= transitionDuration;
        Show(alpha.At(isOver ? 1 : fading), cutoff.At(dissolving));
        transparencyElapsed += Time.Delta;
        transitionElapsed += Time.Delta;
        if (isOver)
        {
            isLerping = false;
            if (isVisible)
            {
                Body.WearOwn();
            }
        }
    }

    /// <summary>
    /// Begins to dissolve for the first picture of a scene, which nobody sees yet. What the machine has to prepare for it would
    /// otherwise stop the picture when the child first asks for it.
    /// </summary>
    private void TryOut()
    {
        const int mostFrames = 5;
        Quality quality = Stage.Get<Quality>();
        long shown = quality.PicturesShown;
        WearOtherLook();
        Every.Frame.Take(mostFrames).TakeWhile(_ => quality.PicturesShown == shown).Subscribe(static _ => { }, _ =>
        {
            if (isVisible && !isLerping)
            {
                Body.WearOwn();
                body = null;
            }
        }).AddTo(this);
    }

    /// <summary>Turned back half-way, it goes on from what is seen. It takes all its time for that: in what is left he would be gone at once.</summary>
    private void Begin(bool visible)
    {
        transitionElapsed = transparencyElapsed = 0;
        (isLerping, isVisible) = (true, visible);
        alpha.Aim(visible ? Opaque : 0);
        cutoff.Aim(visible ? Whole : Gone);
    }

    private void Show(float opacity, float edge) => Body.Show(opacity, NoiseCutoff, edge);

    private void PlaySound()
    {
        if (invisibilitySoundId == null)
        {
            audioService.TriggerCustomEvent(KippoTwirloInvisible, Transform);
        }
        else
        {
            Get<ISoundComponent>()?.PlaySoundOnSelf(invisibilitySoundId);
        }
    }

    /// <summary>From where it was to where it goes.</summary>
    private struct Fade(float value)
    {
        private float start = value;
        private float end = value;
        private float now = value;

        public void Aim(float goal) => (start, end) = (now, goal);

        public float At(float share) => now = float.Lerp(start, end, share);
    }
}
