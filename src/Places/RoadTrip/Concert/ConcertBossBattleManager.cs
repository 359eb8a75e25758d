/*
 * Holds the state of the concert and passes it on; the scenes watch its values and streams and
 * report back through its methods. OnStart turns the concert on after two seconds. The band's
 * signals are then counted until enough are ready, IntroIsFinished follows, and attack and defeat
 * are switched on and off as the game goes. DeactivateConcert takes all of it back, so that the
 * concert can be activated again.
 */
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>How far the concert has come. All who take part in it watch this.</summary>
public sealed class ConcertBossBattleManager : Component
{
    private const float SecondsUntilOn = 2;

    /// <summary>
    /// Must be at least 1. With 3, the first two signals are skipped and the third starts the
    /// delay; later ones in the same concert are ignored.
    /// </summary>
    public int numberOfBandMembersNeededToPlay = 3;

    /// <summary>Seconds from the last of them to whatever comes next.</summary>
    public float startdelay = 2;

    private readonly ObservableValue<bool> isConcertActive = new();
    private readonly ObservableValue<bool> isIntroFinished = new();
    private readonly ObservableValue<bool> playKrakollDefeatSequence = new();
    private readonly ObservableValue<bool> playKrakollAttackSequence = new();
    /// <summary>
    /// Keeps nothing: a signal sent while nobody listens is lost, so one must subscribe before the
    /// band sets off.
    /// </summary>
    private readonly Subject<Unit> bandMemberReadyToPlay = new();
    private readonly Subject<ITrait> startPlayingInstruments = new();

    public ReadOnlyObservableValue<bool> IsConcertActive => isConcertActive;

    public ReadOnlyObservableValue<bool> IsIntroFinished => isIntroFinished;

    public ReadOnlyObservableValue<bool> PlayKrakollDefeatSequence => playKrakollDefeatSequence;

    public ReadOnlyObservableValue<bool> PlayKrakollAttackSequence => playKrakollAttackSequence;

    /// <summary>Once in each concert. Who was ready before it began counts anew.</summary>
    public Observable<Unit> AllBandMembersReadyToPlay => field ??= isConcertActive
        .Select(isOn => isOn ? bandMemberReadyToPlay.Skip(numberOfBandMembersNeededToPlay - 1).Take(1)
            .SelectMany(_ => After.Seconds(startdelay)) : Observable.Never<Unit>())
        .Switch()
        .Share();

    /// <summary>The instruments whose players are to begin.</summary>
    public Observable<ITrait> StartPlayingInstrumentsStream => startPlayingInstruments;

    /// <summary>Each time that the concert ends.</summary>
    public Observable<bool> Ended => field ??= isConcertActive.Skip(1).Where(static isOn => !isOn);

    public void ActivateConcert() => isConcertActive.Value = true;

    public void DeactivateConcert()
    {
        // Goes first, because listeners to the two sequences check IsConcertActive when these turn
        // off. In another order, an attack cut short by the end would set the musicians playing
        // again.
        isConcertActive.Value = false;
        isIntroFinished.Value = false;
        playKrakollDefeatSequence.Value = false;
        playKrakollAttackSequence.Value = false;
    }

    public void IntroIsFinished() => isIntroFinished.Value = true;

    public void IncrementBandMemberReadyToPlay() => bandMemberReadyToPlay.OnNext(Unit.Default);

    public void StartPlayingInstrument(ITrait trait) => startPlayingInstruments.OnNext(trait);

    public void PlayKrakollAttack() => playKrakollAttackSequence.Value = true;

    public void FinishedKrakollAttack() => playKrakollAttackSequence.Value = false;

    public void PlayKrakollDefeat() => playKrakollDefeatSequence.Value = true;

    public void ResetKrakollDefeat() => playKrakollDefeatSequence.Value = false;

    protected override void OnStart() => After.Seconds(SecondsUntilOn).Subscribe(_ => ActivateConcert()).AddTo(this);
}
