/*
 * Runs the game as alternating turns: the birds sing, then Listen judges taps until the melody is
 * complete or a mistake starts it again. The melody is the shuffled flock, so each bird has one
 * place in it. Both serial disposables end with the game, and their IsDisposed then tells late
 * callbacks that the conductor's game is over. What is still to be sung then goes through SingOn.
 */
using R3;

namespace Bravonauts.Music;

/// <summary>
/// One melody under a conductor: the birds sing it, and the child taps them in the same order. After a wrong one they sing it
/// again. Who hesitates hears the next bird now and then.
/// </summary>
internal sealed class SimonSays : IDisposable
{
    private const float SecondsToSign = 0.2f;
    private const float SecondsAfterSign = 1.75f;
    private const float SecondsBetweenTaps = 1;
    private const float LeastSecondsToReminder = 4.5f;
    private const float MostSecondsToReminder = 6.5f;

    private readonly BirdSongActivity choir;
    private readonly IReadOnlyList<BirdData> melody;

    /// <summary>The birds sing, or they listen to the child.</summary>
    private readonly SerialDisposable turn = new();
    private readonly SerialDisposable reminder = new();

    /// <summary>How many birds the child has repeated.</summary>
    private int repeated;

    public SimonSays(BirdSongActivity choir, IReadOnlyList<BirdData> melody)
    {
        (this.choir, this.melody) = (choir, melody);
        choir.musicalNotes?.Play();
        turn.Disposable = After.Seconds(SecondsToSign)
            .SelectMany(_ => choir.Conductor.CommenceSequence())
            .SelectMany(_ => After.Seconds(SecondsAfterSign))
            .SelectMany(_ => SingMelody())
            .Subscribe(_ => Listen());
    }

    public void Dispose()
    {
        turn.Dispose();
        reminder.Dispose();
    }

    /// <summary>
    /// BirdSongStream plays its sound when called, so without Defer all notes would sound together.
    /// Concat starts each bird when the one before has ended.
    /// </summary>
    private Observable<Unit> SingMelody() => Observable.Concat(melody.Select(bird => Cold.Defer(() => choir.BirdSongStream(bird)))).WhenEnded();

    private void Listen()
    {
        repeated = 0;
        turn.Disposable = new CompositeDisposable(melody.Select(bird =>
            bird.TouchStream.ThrottleFirst(SecondsBetweenTaps).Subscribe(_ => Judge(bird))));
        RemindOf(melody[0]);
    }

    private void Judge(BirdData bird)
    {
        // After the last right tap the count stays at melody.Count, so further taps are ignored
        // and the index below stays in range.
        if (repeated == melody.Count)
        {
            return;
        }

        reminder.Disposable = null;
        bool isRight = bird == melody[repeated];
        // With three birds, two right taps give 1 and 2. A wrong third gives 0, a right one 3,
        // which leads to the celebration.
        repeated = isRight ? repeated + 1 : 0;
        if (!isRight)
        {
            // Bound to the choir and not to the turn, so the reaction to a tap finishes even if
            // this game is disposed meanwhile.
            choir.FailureBirdSongStream(bird).Subscribe(_ => BeginAgain()).AddTo(choir);
        }
        else if (repeated < melody.Count)
        {
            BirdData next = melody[repeated];
            choir.BirdSongStream(bird).Subscribe(_ => RemindOf(next)).AddTo(choir);
        }
        else
        {
            // That counts, even if the conductor leaves now.
            choir.BirdSongStream(bird).Subscribe(_ => choir.Celebrate(melody)).AddTo(choir);
        }
    }

    private void BeginAgain()
    {
        Observable<Unit> melodyAgain = choir.Conductor.FailureAction().SelectMany(_ => After.Seconds(SecondsToSign)).SelectMany(_ => SingMelody());
        if (turn.IsDisposed)
        {
            choir.SingOn(melodyAgain.SelectMany(_ => Reminders(melody[0])));
            return;
        }

        // Taps are still judged while the failure song plays, and a right one can set a reminder.
        // It must not sound into the repeated melody.
        reminder.Disposable = null;
        turn.Disposable = melodyAgain.Subscribe(_ => Listen());
    }

    private void RemindOf(BirdData bird)
    {
        if (reminder.IsDisposed)
        {
            choir.SingOn(Reminders(bird));
        }
        else
        {
            reminder.Disposable = Reminders(bird).Subscribe();
        }
    }

    private Observable<Unit> Reminders(BirdData bird) =>
        Every.Seconds(Rng.Range(LeastSecondsToReminder, MostSecondsToReminder)).Until(bird.Bird.OnDestroyed)
            .SelectMany(_ => choir.BirdSongStream(bird));
}
