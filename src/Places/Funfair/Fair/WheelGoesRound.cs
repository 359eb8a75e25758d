/*
 * Keeps the wheel going one stop at a time while it is left alone. After each pause GoRound waits
 * until the last press is long enough ago and the wheel is active, still and not being boarded.
 * Then it brings down a rider who has had enough stops, or else the next empty seat. The stops are
 * counted for each rider and forgotten when the wheel loses him.
 */
using System.Collections;
using Bravonauts.Rides;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>
/// While no finger touches anything, the wheel goes round stop by stop, waits for whoever comes to get on, and lets riders off after a while.
/// </summary>
public sealed class WheelGoesRound : Component
{
    private const float SecondsOfStop = 3.4f;
    private const float SecondsAfterTouch = 12;
    private const int StopsOfRide = 8;

    private readonly Dictionary<IActor, int> stops = [];
    private FerrisWheelActivity wheel = null!;
    private FerrisWheelSpinner spinner = null!;
    private float quietFrom;

    protected override void OnStart()
    {
        (wheel, spinner) = (Get<FerrisWheelActivity>()!, Get<FerrisWheelSpinner>()!);
        // Each press starts the twelve seconds anew.
        Stage.Get<Pointers>().Presses.Subscribe(_ => quietFrom = Time.Now + SecondsAfterTouch).AddTo(this);
        wheel.LostActor.Subscribe(actor => stops.Remove(actor)).AddTo(this);
        StartRoutine(GoRound());
    }

    private static IActor? RiderOf(FerrisWheelSeat seat) => seat.peg!.PeggedActors.Value;

    private IEnumerator GoRound()
    {
        while (true)
        {
            yield return Wait.Seconds(SecondsOfStop);
            yield return Wait.Until(() => Time.Now > quietFrom && spinner.IsActive.Value && !spinner.IsTurning.Value && !wheel.IsBeingBoarded);
            if (wheel.seats.Find(HasRiddenEnough) is { } seat)
            {
                wheel.BringDownIdly(seat);
            }
            else
            {
                spinner.PassTimeWith(Next());
            }
        }
    }

    private bool HasRiddenEnough(FerrisWheelSeat seat)
    {
        if (RiderOf(seat) is not { } rider)
        {
            return false;
        }

        // Asking also counts, so a seat may be asked only once for each stop. The answer is yes at
        // the ninth count, and Find then leaves the seats behind it uncounted.
        stops[rider] = stops.GetValueOrDefault(rider) + 1;
        return stops[rider] > StopsOfRide;
    }

    /// <summary>The next empty one comes down, always the same way round.</summary>
    private FerrisWheelSeat Next()
    {
        int lowest = wheel.seats.IndexOf(wheel.seats.MinBy(static seat => seat.Transform.Position.Y)!);
        int count = wheel.seats.Count;
        // With six seats and number 4 lowest, it tries 5, 0, 1, 2 and 3 and takes the first that
        // is unclaimed. If all are claimed, it is 5.
        int next = Enumerable.Range(1, count - 1).Select(i => (lowest + i) % count)
            .FirstOrDefault(i => !wheel.seats[i].seatClaimed, (lowest + 1) % count);
        return wheel.seats[next];
    }
}
