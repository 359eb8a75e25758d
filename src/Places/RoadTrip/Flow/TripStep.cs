namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// Where the trip is in its row of legs. It begins before the first one, and after the last one the next landscape comes.
/// Who comes back from the concert has seen most of this landscape: after the first drive he goes on far behind.
/// </summary>
internal readonly record struct TripStep(int Index, bool Wrapped, bool HasSeenConcertReturn, bool HasJumped)
{
    private const int AfterConcert = 7;

    public static readonly TripStep BeforeAll = new(-2, false, false, false);

    public TripStep Next(int legs, bool comesFromConcert)
    {
        if (!HasSeenConcertReturn && comesFromConcert)
        {
            return new TripStep(Index + 1, false, true, HasJumped);
        }

        if (!HasJumped && Index == 0 && HasSeenConcertReturn)
        {
            return new TripStep(Math.Min(AfterConcert, legs - 1), false, true, true);
        }

        return Index + 1 >= legs
            ? new TripStep(0, true, HasSeenConcertReturn, HasJumped)
            : new TripStep(Index + 1, false, HasSeenConcertReturn, HasJumped);
    }
}
