/*
 * Plays the end of the concert once the manager signals the villain's defeat. Leave flings him
 * along the path, lets him fall and threaten, and sends him off through RunAway while the band
 * already celebrates. Its last step resets the defeat in the manager. The end of the concert
 * breaks the sequence off.
 */
using System.Collections;
using Bravonauts.Quests;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>The villain is blown off the stage, shakes his fist and runs, and everybody celebrates.</summary>
public sealed class ConcertBossBattleOutroActivity : ConcertActivity
{
    /// <summary>
    /// Limits the flight and the fall separately. When the time is up the sequence goes on as if
    /// the step had ended, so a stuck villain can't hold up the celebration.
    /// </summary>
    private const float LongestFlight = 8;

    /// <summary>From the blast on. His path is to take as long.</summary>
    public const float SecondsUntilLanding = 2.5f;

    /// <summary>On which the villain may stand.</summary>
    public MonoSnapPeg? snapPeg;
    public FollowPathActorAction path = new();
    [Required] public ParticleSystem? blastDust;
    public List<ParticleSystem> confettiBlast = [];
    [Required] public MonoActor? krakollActor;
    [Required] public List<MonoActor> bandMembers = [];

    /// <summary>Carries the <see cref="IActorQuest"/> of his fall.</summary>
    [Required] public SceneObject? fallQuestObject;
    public List<ActorQuestMapping> krakollThreatensQuest = [];
    public List<ActorQuestMapping> krakollRunsQuest = [];
    public List<ActorQuestMapping> kipposCelebrateQuest = [];

    /// <summary>A custom event.</summary>
    public string krakollDefeatedCE = "";
    public string landingSoundGroup = "";
    public SimpleBehavioursActivactor walkBehaviourActivator = new();

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        asker is ConcertBossBattleIntroActivity or ConcertBossBattleInstrumentActivity;

    protected override void OnStart()
    {
        Manager.PlayKrakollDefeatSequence.Where(static isOn => isOn).Subscribe(_ => Begin(Leave())).AddTo(this);
        Manager.Ended.Subscribe(_ => BreakOff()).AddTo(this);
    }

    private IEnumerator Leave()
    {
        bandMembers.ForEach(member => TakeOrTell(member));
        if (TakeOrTell(krakollActor!))
        {
            // He must be off his peg and no longer walking by himself before the path moves him.
            // RunAway switches walking on again.
            snapPeg?.UnpegActor();
            krakollActor!.SwitchWalkingOff();
            blastDust!.Play();
            // Timed from the blast and not from the end of the path, so the sound fits only if the
            // path takes just as long.
            After.Seconds(SecondsUntilLanding).Subscribe(_ => Audio.PlaySoundGroup(landingSoundGroup, krakollActor!.Place())).AddTo(this);
            yield return Wait.ForEnd(path.DoAction(krakollActor!).Timeout(LongestFlight, Unit.Default));
            yield return Wait.ForEnd(fallQuestObject!.Get<IActorQuest>()!.StartSafely(krakollActor!, this)
                .Timeout(LongestFlight, IActorQuest.QuestReturn.Free));
            yield return Wait.Seconds(0.5f);
            yield return Wait.ForEnd(krakollThreatensQuest.Run(this));
            // Not waited for: he runs while the others cheer.
            StartRoutine(RunAway());
        }

        // From here on it happens without him too, so the defeat is reset even if he could not be
        // taken.
        Audio.TriggerCustomEvent(krakollDefeatedCE, Transform);
        After.Seconds(0.5f).Subscribe(_ => confettiBlast.ForEach(static confetti => confetti.Play())).AddTo(this);
        yield return Wait.ForEnd(kipposCelebrateQuest.Run(this));
        yield return Wait.Seconds(1);
        Manager.ResetKrakollDefeat();
    }

    private IEnumerator RunAway()
    {
        krakollActor!.SwitchWalkingOn();
        // Stays on just for the run and is switched off after it.
        walkBehaviourActivator.ActivateBehaviours(krakollActor!, true);
        yield return Wait.ForEnd(krakollRunsQuest.Run(this));
        walkBehaviourActivator.ActivateBehaviours(krakollActor!, false);
    }
}
