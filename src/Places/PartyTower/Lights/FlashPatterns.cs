using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>How rows of lamps flash, whatever a lamp is. To be listened to as <see cref="IFlashable.Flash"/>.</summary>
internal static class FlashPatterns
{
    /// <summary>One lit lamp runs through the row.</summary>
    /// <param name="light">Switches one of them.</param>
    public static Observable<Unit> Chase<T>(IReadOnlyList<T> lamps, float interval, Action<T, bool> light) => Cold.Defer(() =>
    {
        if (lamps.Count == 0)
        {
            return Observable.Return(Unit.Default);
        }

        int lit = 0;
        light(lamps[0], true);
        return Every.Seconds(interval).Where(_ => !Advance()).Take(1);

        bool Advance()
        {
            light(lamps[lit], false);
            if (++lit < lamps.Count)
            {
                light(lamps[lit], true);
                return true;
            }

            foreach (T lamp in lamps)
            {
                light(lamp, false);
            }

            return false;
        }
    });

    /// <summary>Something changes at each beat, until the lamps go out.</summary>
    /// <param name="rest">Seconds from then on until it counts as over.</param>
    public static Observable<Unit> Blink(float interval, float duration, Action change, Action putOut, float rest = 0.1f) => Cold.Defer(() =>
        Every.Seconds(interval).Do(_ => change()).Until(After.Seconds(duration)).WhenEnded().Do(_ => putOut()).SelectMany(_ => After.Seconds(rest)));
}
