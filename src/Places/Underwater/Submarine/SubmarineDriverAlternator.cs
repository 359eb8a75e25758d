/*
 * Keeps a ring of drivers and shows one at a time, whom it announces through Actors to the seat.
 * At the start all are taken in and hidden, then the first is announced. When the submarine has
 * been out of the picture long enough, or is far enough away, Swap takes the present driver back,
 * hides him and announces the next.
 */
using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>Has the drivers who wait for their turn. Whenever the submarine was out of the picture, the next one comes back with it.</summary>
internal sealed class SubmarineDriverAlternator : Activity, IActorSource
{
    private const float SecondsBetweenLooks = 0.25f;
    private const float SecondsOutOfPicture = 20;
    private const float FarAway = 10;

    /// <summary>In the order of their turns.</summary>
    public List<MonoActor> submarineDrivers = [];
    [Required] public SceneObject? submarine;

    private readonly Subject<IActor> actorStream = new();

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IAnchoringComponent body = null!;
    private int current;

    public Observable<IActor> Actors => actorStream;

    public Observable<IActor> LostActor => Observable.Never<IActor>();

    protected override void OnStart()
    {
        body = submarine!.Get<IAnchoringComponent>()!;
        foreach (MonoActor driver in submarineDrivers)
        {
            TakeIn(driver);
            driver.SceneObject.SetActive(false);
        }

        // The seat has to listen first.
        After.Frames().Subscribe(_ => Announce()).AddTo(this);
        Observable<Unit> looks = Every.Seconds(SecondsBetweenLooks).Share();
        // Switch drops the wait as soon as the submarine is seen again: twelve seconds unseen but
        // close by change nobody. Take(1) allows one swap for each absence.
        looks.Select(_ => Corners.AreSeen(body, mainCamera)).DistinctUntilChanged()
            .Select(isSeen => isSeen ? Observable.Empty<Unit>() : After.Seconds(SecondsOutOfPicture).Merge(looks.Where(_ => IsFarAway())).Take(1))
            .Switch().Subscribe(_ => Swap()).AddTo(this);
    }

    private bool IsFarAway() => Vector2.Distance(mainCamera.Transform.Position.XY(), body.GetPosition("base").XY()) >= FarAway;

    private void Announce()
    {
        MonoActor driver = submarineDrivers[current];
        driver.SceneObject.SetActive(true);
        actorStream.OnNext(driver);
    }

    private void Swap()
    {
        MonoActor driver = submarineDrivers[current];
        // The seat may hold him, so he is asked back with high urgency. If that is refused, he
        // keeps his turn until the next absence.
        if (!Has(driver) && Borrow(driver, UrgencyLevel.High) == null)
        {
            return;
        }

        driver.SceneObject.SetActive(false);
        // With three drivers the turns go 0, 1, 2, 0.
        current = (current + 1) % submarineDrivers.Count;
        Announce();
    }
}
