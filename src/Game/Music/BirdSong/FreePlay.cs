/*
 * Lets the birds answer taps and invite the child while nobody conducts. BirdSongActivity creates
 * it for a flock that has arrived and disposes it when the state changes. Taps, looks and the
 * pending invitation all hang on one composite, so Dispose ends them together.
 */
using R3;

namespace Bravonauts.Music;

/// <summary>Each bird answers a touch with its note. When the child has been quiet for a while, one sings by itself.</summary>
internal sealed class FreePlay : IDisposable
{
    private const float SecondsBetweenSongs = 0.6f;
    private const float SecondsBetweenLooks = 2;
    private const float LeastSecondsOfQuiet = 8.5f;
    private const float MostSecondsOfQuiet = 10.5f;

    private readonly BirdSongActivity choir;
    private readonly IReadOnlyList<BirdData> flock;
    private readonly CompositeDisposable play = [];
    private readonly SerialDisposable invitation = new();

    private bool isSeen;

    public FreePlay(BirdSongActivity choir, IReadOnlyList<BirdData> flock, Camera mainCamera)
    {
        (this.choir, this.flock) = (choir, flock);
        play.Add(invitation);
        foreach (BirdData bird in flock)
        {
            // The limit holds for each bird separately: further taps within 0.6 seconds are
            // dropped, but another bird can answer at once.
            play.Add(bird.TouchStream.ThrottleFirst(SecondsBetweenSongs).SelectMany(_ => choir.BirdSongStream(bird)).Subscribe(_ => InviteSoon()));
        }

        play.Add(Every.Seconds(SecondsBetweenLooks, first: 0).Select(_ => mainCamera.Sees(choir.centreOfActivity!.Position))
            .DistinctUntilChanged().Subscribe(seen =>
        {
            isSeen = seen;
            InviteSoon();
        }));
    }

    public void Dispose() => play.Dispose();

    /// <summary>
    /// Assigning disposes the earlier wait, so one invitation at most is pending. After each song
    /// it calls itself for the next.
    /// </summary>
    private void InviteSoon() => invitation.Disposable = isSeen
        ? After.Seconds(Rng.Range(LeastSecondsOfQuiet, MostSecondsOfQuiet))
        .SelectMany(_ => choir.BirdSongStream(Rng.Pick(flock))).Subscribe(_ => InviteSoon())
        : null;
}
