using R3;

namespace Bravonauts.Behaviours;

/// <summary>Counts the runs of a behaviour that are under way, and stops them all at once.</summary>
internal sealed class Runs
{
    private readonly ObservableValue<int> count = new();
    private readonly ObservableValue<bool> isAnyOn = new();

    public Runs() => count.Subscribe(runs => isAnyOn.Value = runs > 0);

    public ReadOnlyObservableValue<int> Count => count;

    public ReadOnlyObservableValue<bool> IsAnyOn => isAnyOn;

    public void Stop() => count.Value = 0;

    /// <summary>One run for each subscription. It answers once: with the first value of its work, or when it is stopped with <paramref name="stopped"/>.</summary>
    public Observable<T> Run<T>(Func<Observable<T>> work, Func<T> stopped) => Cold.Defer(() =>
    {
        bool isRunning = true;
        count.Value++;
        Observable<T> stop = count.Where(runs => runs == 0 && isRunning).Select(_ => stopped());

        // It is over before it answers: whoever hears the answer may begin the next run, which has to stay.
        return work().Merge(stop).Take(1).Do(onNext: _ => End(), onDispose: End);

        void End()
        {
            if (isRunning)
            {
                isRunning = false;
                count.Value = Math.Max(0, count.Value - 1);
            }
        }
    });
}
