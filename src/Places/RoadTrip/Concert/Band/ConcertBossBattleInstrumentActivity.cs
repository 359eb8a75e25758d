/*
 * Keeps one musician playing at one instrument. The intro hands him over through Offer; after that
 * the manager's stream, or the end of the villain's attack or defeat, leads to Play, which takes
 * the actor and opens a Stay marked with the playing traits. That Stay lasts until the concert
 * ends or the next Play replaces it.
 */
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>One musician at one instrument: plays whenever the concert calls for it.</summary>
public sealed class ConcertBossBattleInstrumentActivity : ConcertActivity, IOfferableActivity
{
    [Required] public MonoActor? playerActor;

    /// <summary>Of all who play.</summary>
    public Trait playingTrait = Traits.Musician;

    /// <summary>Says how one plays this instrument.</summary>
    [Required] public Trait? instrumentTrait;

    /// <summary>By which the game calls this instrument.</summary>
    [Required] public Trait? correctPlayerTrait;

    private Stay? performance;

    public bool Offer(IActor actor)
    {
        bool isHere = Take(actor, UrgencyLevel.Normal);
        if (!isHere)
        {
            Log.Warning($"Failed to cast {actor} to {this}");
        }

        return isHere;
    }

    protected override PersistentBehavioursHelper? Keeps => null;

    /// <summary>
    /// These three scenes may have him back; another asker is refused, whatever the urgency.
    /// </summary>
    protected override bool GivesUp(IActor actor, IActivity asker, UrgencyLevel urgency) =>
        asker is ConcertBossBattleIntroActivity or ConcertBossBattleOutroActivity or ConcertBossBattleKrakollAttackActivity;

    protected override void OnStart()
    {
        Manager.StartPlayingInstrumentsStream.Where(trait => trait == correctPlayerTrait && Has(playerActor!)).Subscribe(_ => Play()).AddTo(this);
        // Skip(1) leaves out the value sent on subscribing. When the concert ends, its own flag
        // falls before those of the sequences, so their falling doesn't start him again.
        Observable.Merge(Manager.PlayKrakollAttackSequence.Skip(1), Manager.PlayKrakollDefeatSequence.Skip(1))
            .Where(isOn => !isOn && Manager.IsConcertActive.Value).Subscribe(_ => Play()).AddTo(this);
        Manager.Ended.Subscribe(_ => performance?.Dispose()).AddTo(this);
    }

    private void Play()
    {
        if (Take(playerActor!, UrgencyLevel.Normal))
        {
            performance?.Dispose();
            performance = CastingService.BeginStay(playerActor!, this);
            performance.Mark(playingTrait);
            performance.Mark(instrumentTrait);
        }
    }
}
