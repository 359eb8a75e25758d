using System.Collections;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>Now and then a dig brings up something else than a boulder: never twice the same in a row, and one at a time.</summary>
public sealed class ExcavationSurprises : Component
{
    private const float SecondsUntilShown = 0.8f;
    private const float SecondsUntilGasp = 0.2f;

    /// <summary>No show is longer. What nobody has ended by then must not keep all others from coming.</summary>
    private const float LongestShow = 40;

    /// <summary>Each begins one show, which ends it.</summary>
    [Required] public List<SceneEvent> surpriseRequestEvents = [];
    public float surpriseChance = 0.1f;

    /// <summary>After so many boulders the first surprise is certain.</summary>
    public int maxFirstDigsWithoutSurprises = 3;
    public BehaviourDescriptor surpriseReaction = Can.Do(Emotions.Amazed);
    [Required] public Animator? truckDriver;
    [Required] public ParticleSystem? sparkles;
    [Required] public ParticleSystem? surpriseDustCloud;

    private SceneEvent? lastSurpriseEvent;
    private bool firstSurpriseHappened;
    private bool isComing;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <param name="chance">From 0 to 1, for this dig.</param>
    /// <param name="digs">How many boulders there have been.</param>
    public bool ShouldStartSurprise(float chance, int digs)
    {
        if (isComing || surpriseRequestEvents.Exists(surprise => sceneEventsController.IsOn(surprise)))
        {
            return false;
        }

        return (!firstSurpriseHappened && digs >= maxFirstDigsWithoutSurprises) || chance <= surpriseChance;
    }

    public void Begin() => StartRoutine(Show());

    private IEnumerator Show()
    {
        isComing = firstSurpriseHappened = true;
        yield return Wait.Seconds(SecondsUntilShown);
        isComing = false;
        sparkles!.Play();
        surpriseDustCloud!.Play();
        SceneEvent surprise = lastSurpriseEvent = GetNextSceneEvent();
        sceneEventsController.StartEvent(surprise);
        audioService.TriggerCustomEvent("CrowdOhh", Transform);
        audioService.TriggerCustomEvent("Surprise_Item_Appear", Transform);
        After.Seconds(LongestShow).Until(sceneEventsController.WhenEnded(surprise))
            .Subscribe(_ => sceneEventsController.EndEvent(surprise)).AddTo(this);
        yield return Wait.Seconds(SecondsUntilGasp);
        truckDriver!.SetTrigger(Emotions.Laugh.Start);
        foreach (IActor actor in castingService.AllActors.ToArray())
        {
            if (actor.IsSeenBy(mainCamera))
            {
                surpriseReaction.Suggest(castingService, actor).Until(castingService.WhenOwnershipChanged(actor)).Subscribe().AddTo(this);
            }
        }
    }

    private SceneEvent GetNextSceneEvent()
    {
        SceneEvent[] others = [.. surpriseRequestEvents.Where(surprise => surprise != lastSurpriseEvent)];
        return others.Length == 0 ? surpriseRequestEvents[0] : Rng.Pick(others);
    }
}
