using System.Collections;
using Bravonauts.Leisure;
using Bravonauts.Rides;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>A round on the ferris wheel, for those with whom nobody plays. When the child takes the wheel, the ride is the child's.</summary>
public sealed class RidesWheel : Component, IPastime
{
    private const int Stops = 3;
    private const float SecondsOfStop = 4.5f;
    private const float LongestWayThere = 8;

    private FerrisWheelActivity wheel = null!;
    private FerrisWheelSpinner spinner = null!;
    private bool isChildsTurn;

    public bool TryBegin(IActor actor)
    {
        if (!wheel.Offer(actor))
        {
            return false;
        }

        isChildsTurn = false;
        StartRoutine(Ride(actor));
        return true;
    }

    protected override void OnStart()
    {
        (wheel, spinner) = (Get<FerrisWheelActivity>()!, Get<FerrisWheelSpinner>()!);
        spinner.InteractedWith.Subscribe(_ => isChildsTurn = true).AddTo(this);
    }

    private IEnumerator Ride(IActor actor)
    {
        float latest = Time.Now + LongestWayThere;
        yield return Wait.Until(() => SeatOf(actor) != null || Time.Now > latest);
        for (int stop = 1; stop <= Stops && SeatOf(actor) is { } seat && !isChildsTurn && spinner.IsActive.Value; stop++)
        {
            // A third of a round at a time, and off at the end.
            int seats = wheel.seats.Count;
            int next = (wheel.seats.IndexOf(seat) + stop * seats / Stops) % seats;
            if (stop < Stops)
            {
                spinner.RotateTo(wheel.seats[next]);
                yield return Wait.Seconds(SecondsOfStop);
            }
            else
            {
                wheel.BringDown(seat);
            }
        }
    }

    private FerrisWheelSeat? SeatOf(IActor actor) => wheel.seats.Find(seat => seat.peg!.PeggedActors.Value == actor);
}
