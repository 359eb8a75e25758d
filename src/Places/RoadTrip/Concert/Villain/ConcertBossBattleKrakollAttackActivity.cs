/*
 * Runs the villain's attack in the middle of the concert. The manager's signal starts the routine
 * Attack while the concert is active, and the end of the concert breaks it off. Attack takes the
 * actors, sets off the blast, lets PlayMusic start its timers and waits for the quests. At the end
 * it reports back to the manager, which waits for that word before the game goes on.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Halfway the villain has had enough: he blasts the heroes with his own music. Then they play on.</summary>
public sealed class ConcertBossBattleKrakollAttackActivity : ConcertActivity
{
    private const float SecondsOfMusic = 8.5f;

    [Required] public ParticleSystem? krakollBlastVFX;
    public ParticleSystem? krakollMusicFX;
    public List<ParticleSystem> krakollMusicBlastFX = [];
    [Required] public MonoActor? krakollActor;
    [Required] public List<MonoActor> bandMembers = [];
    public List<ActorQuestMapping> krakollPlaysQuest = [];
    public string krakollMusicSoundGroup = "";
    public string laserSoundGroup = "";
    public string krakollBlastSoundGroup = "";
    public string krakollZapsSoundGroup = "";
    public BehaviourDescriptor triumphantBehaviour = Can.Taunt;

    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        asker is ConcertBossBattleInstrumentActivity or ConcertBossBattleTapActivity or ConcertBossBattleIntroActivity or ConcertBossBattleOutroActivity;

    protected override void OnStart()
    {
        // Whether the concert is active is asked when the signal comes, not when this subscribes.
        Manager.PlayKrakollAttackSequence.Where(isOn => isOn && Manager.IsConcertActive.Value).Subscribe(_ => Begin(Attack())).AddTo(this);
        Manager.Ended.Subscribe(_ => BreakOff()).AddTo(this);
    }

    private IEnumerator Attack()
    {
        // Whoever can't come is left out: the child must be able to play on.
        bandMembers.ForEach(member => TakeOrTell(member));
        if (TakeOrTell(krakollActor!))
        {
            krakollBlastVFX!.Play();
            Audio.PlaySoundGroup(krakollBlastSoundGroup, krakollActor!.Place());
            Audio.PlaySoundGroup(krakollZapsSoundGroup, krakollActor!.Place());
            yield return Wait.ForEnd(triumphantBehaviour.Play(krakollActor!));
            // Only sets timers and returns at once, so music and zaps come while the quests below
            // are running.
            PlayMusic();
            yield return Wait.ForEnd(krakollPlaysQuest.Run(this));
            yield return Wait.Seconds(0.5f);
        }

        // Outside the condition on purpose: the attack is reported as finished even if the villain
        // could not be taken.
        Manager.FinishedKrakollAttack();
    }

    private void PlayMusic()
    {
        After.Seconds(1.5f).Until(Manager.Ended).Subscribe(_ =>
        {
            krakollMusicFX?.Play();
            PlayFor(SecondsOfMusic, krakollMusicSoundGroup, krakollActor!.Place());
        }).AddTo(this);
        // Half a second after the music, which begins at 1.5. Both timers fall silent if the
        // concert ends first.
        After.Seconds(2).Until(Manager.Ended).Subscribe(_ =>
        {
            Audio.PlaySoundGroup(laserSoundGroup, Transform.Position);
            krakollMusicBlastFX.ForEach(static blast => blast.Play());
        }).AddTo(this);
    }
}
