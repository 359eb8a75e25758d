/*
 * Runs a heap of snow through a repeating cycle. A trigger calls Triggered, which shakes the heap
 * first if useWiggle is set, and then lets it fall to the target. The end of each tween starts the
 * next step, so Fall leads to BreakSnow, which bursts the heap, puts it back small and starts the
 * wait for Grow. The triggered flag is held from the first trigger until the heap has partly
 * regrown, and blocks further triggers meanwhile.
 */
using System.Collections;
using System.Numerics;
using Bravonauts.Sounds;

namespace Bravonauts.Weather;

/// <summary>A heap of snow that shakes, slides down, bursts, and grows anew.</summary>
public sealed class BreakableSnowBuildup : Component
{
    /// <summary>Each carries an <see cref="ITriggerAction"/> that brings the heap down.</summary>
    public List<SceneObject> triggerObjects = [];

    /// <summary>The heap that is seen.</summary>
    [Required] public SceneObject? snowParent;
    public bool useWiggle = true;

    /// <summary>In degrees.</summary>
    public float shakeIntensity;
    public float shakeDuration;

    /// <summary>How many seconds the fall takes.</summary>
    public float fallSpeed;
    public Ease fallEase = Ease.OutQuad;

    /// <summary>Carries the <see cref="ITargetProvider"/> of the place where it ends.</summary>
    [Required] public SceneObject? targetProviderObject;
    [Required] public ParticleSystem? snowBurstParticles;
    public float delayBeforeGrowing = 3;
    public Vector3 shrunkenSize;
    public float growthDuration;
    public Ease growthEase = Ease.OutQuad;

    /// <summary>Carries an <see cref="ITriggerAction"/> that it waits for before it grows.</summary>
    public SceneObject? optionalGrowTrigger;

    private readonly List<ITriggerAction> triggerActions = [];

    [Inject]
    private readonly IAudioService audioService = null!;

    private ITargetProvider targetProvider = null!;
    private ITriggerAction? growTrigger;
    private Vector3 startPosition;
    private bool triggered;

    private Transform Heap => snowParent!.Transform;

    public void Triggered()
    {
        if (triggered)
        {
            return;
        }

        triggered = true;
        // The growth tween may still be running, because the heap can be triggered again before it
        // is fully grown. It has to stop here, or it would go on scaling the heap during the fall.
        Heap.KillTweens();
        audioService.PlaySoundGroup("sfx_Zbv_bws_hockey_snow_heap_fall", Transform.Position);
        if (useWiggle)
        {
            Wiggle();
        }
        else
        {
            Fall();
        }
    }

    public void Wiggle() => Heap.ShakeRotation(new Vector3(shakeIntensity), shakeDuration).OnComplete(Fall);

    public void Fall() => Heap.MoveTo(targetProvider.Value, fallSpeed).From(startPosition).Ease(fallEase).OnComplete(BreakSnow);

    public void BreakSnow()
    {
        snowBurstParticles!.Play();
        // Called while the heap still has the size and place of its landing; the next two lines
        // take both away.
        Heap.LeaveImage();
        Heap.LocalScale = shrunkenSize;
        Heap.Position = startPosition;
        StartRoutine(GrowLater());
    }

    public void Grow()
    {
        // Makes the grow trigger count once for each fall. GrowLater assigns it again after the
        // next one.
        growTrigger?.RemoveFromTrigger(Grow);
        Heap.ScaleTo(1, growthDuration).Ease(growthEase);
        StartRoutine(GetReady());
    }

    protected override void OnWake()
    {
        targetProvider = targetProviderObject!.Get<ITargetProvider>()!;
        growTrigger = optionalGrowTrigger?.Get<ITriggerAction>();
        // Taken before anything has moved the heap: falls start here, and BreakSnow returns it
        // here.
        startPosition = Heap.Position;
    }

    protected override void OnEnable()
    {
        // Objects without a trigger action are dropped. The list remembers which actions were
        // assigned, so that OnDisable releases the same ones and enabling again doesn't assign
        // them twice.
        triggerActions.AddRange(triggerObjects.Select(static carrier => carrier.Get<ITriggerAction>()).OfType<ITriggerAction>());
        triggerActions.ForEach(action => action.AssignToTrigger(Triggered));
    }

    protected override void OnDisable()
    {
        triggerActions.ForEach(action => action.RemoveFromTrigger(Triggered));
        triggerActions.Clear();
    }

    private IEnumerator GrowLater()
    {
        yield return Wait.Seconds(delayBeforeGrowing);
        if (growTrigger == null)
        {
            Grow();
        }
        else
        {
            growTrigger.AssignToTrigger(Grow);
        }
    }

    /// <summary>A third of it is enough to fall again.</summary>
    private IEnumerator GetReady()
    {
        // With a growthDuration of 3 the heap can be triggered again after 0.99 seconds.
        yield return Wait.Seconds(growthDuration * 0.33f);
        triggered = false;
    }
}
