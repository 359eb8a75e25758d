/*
 * Keeps two values: the latest report of use, whoever it is about, and the latest one about a
 * hero. SignalAsActive sets them; SignalAsInactive and the destruction of an actor clear them.
 * Install binds the component as IActorActivityTracker, so whoever has that injected shares this
 * state. The extensions read the last active actor out of the list.
 */
using R3;

namespace Bravonauts.Casting;

public sealed record ActivityData(IActor Actor, DateTime Date);

/// <summary>Remembers whom the child used last.</summary>
public interface IActorActivityTracker
{
    ReadOnlyObservableValue<ActivityData?> LastActiveHero { get; }

    /// <summary>At most the latest report.</summary>
    ReadOnlyObservableValue<IReadOnlyList<ActivityData>> ActorActivityStream { get; }

    void SignalAsActive(IActor actor);

    void SignalAsInactive(IActor actor);
}

public sealed class ActorActivityTracker : Component, IActorActivityTracker, IInstaller
{
    public Trait? heroTrait = Traits.Hero;
    public MonoActor? optionalStartingActiveHero;

    private readonly ObservableValue<IReadOnlyList<ActivityData>> lastActiveActors = new([]);
    private readonly ObservableValue<ActivityData?> lastActiveHero = new();
    private readonly HashSet<IActor> watched = [];

    public ReadOnlyObservableValue<ActivityData?> LastActiveHero => lastActiveHero;

    public ReadOnlyObservableValue<IReadOnlyList<ActivityData>> ActorActivityStream => lastActiveActors;

    public void Install(Container container) => container.Bind<IActorActivityTracker>(this);

    public void SignalAsActive(IActor actor)
    {
        var report = new ActivityData(actor, DateTime.Now);
        lastActiveActors.Value = [report];
        // Others leave the last hero as it was: if a hero is used and then an actor without the
        // trait, the list holds the second while LastActiveHero still names the first.
        if (IsHero(actor))
        {
            lastActiveHero.Value = report;
        }

        // Add says yes only for an actor that isn't watched yet, so using one many times leaves a
        // single subscription to its destruction.
        if (watched.Add(actor))
        {
            actor.OnDestroyed.Subscribe(Forget).AddTo(this);
        }
    }

    public void SignalAsInactive(IActor actor)
    {
        // The hero is cleared only if it is this actor, while the list below is emptied whoever it
        // reports.
        ForgetHero(actor);
        if (lastActiveActors.Value.Count > 0)
        {
            lastActiveActors.Value = [];
        }
    }

    protected override void OnStart()
    {
        // The starting hero needs the hero trait by now, or there is no report and LastActiveHero
        // stays empty until a hero is used.
        if (optionalStartingActiveHero.Exists() && IsHero(optionalStartingActiveHero))
        {
            SignalAsActive(optionalStartingActiveHero);
        }
    }

    private bool IsHero(IActor actor) => actor.Has(heroTrait);

    private void Forget(IActor gone)
    {
        watched.Remove(gone);
        ForgetHero(gone);
        // A report about somebody else stays when this actor is destroyed.
        if (lastActiveActors.Value.Any(report => report.Actor == gone))
        {
            lastActiveActors.Value = [];
        }
    }

    private void ForgetHero(IActor actor)
    {
        if (lastActiveHero.Value?.Actor == actor)
        {
            lastActiveHero.Value = null;
        }
    }
}

public static class IActorActivityTrackerExtensions
{
    /// <summary>
    /// Null while the list is empty: before the first report, or after it was cleared.
    /// </summary>
    public static IActor? LastActiveActor(this IActorActivityTracker tracker) => tracker.ActorActivityStream.Value.LastOrDefault()?.Actor;

    /// <summary>The last active actor now, and whenever it is another one.</summary>
    public static Observable<IActor> LastActiveActorStream(this IActorActivityTracker tracker) =>
        tracker.ActorActivityStream.Where(reports => reports.Count > 0).Select(reports => reports[^1].Actor).DistinctUntilChanged();
}
