using R3;

namespace Bravonauts.Casting;

public static class ActorSourceExtensions
{
    /// <summary>
    /// Begins something for each actor of a source and ends it when the source loses the actor, or the actor or the owner ends.
    /// For an actor that is given again it begins anew. <paramref name="present"/>: those who were given before.
    /// </summary>
    public static void WhileGiven(this IActorSource source, Component owner, Func<IActor, IDisposable> begin, IEnumerable<IActor>? present = null)
    {
        Dictionary<IActor, IDisposable> running = [];
        Disposable.Create(() => running.Values.ToList().ForEach(work => work.Dispose())).AddTo(owner);
        source.LostActor.Subscribe(End).AddTo(owner);
        foreach (IActor actor in present ?? [])
        {
            Begin(actor);
        }

        source.Actors.Subscribe(Begin).AddTo(owner);

        void Begin(IActor actor)
        {
            End(actor);
            running.Add(actor, Disposable.Combine(begin(actor), actor.OnDestroyed.Subscribe(End)));
        }

        void End(IActor actor)
        {
            if (running.Remove(actor, out IDisposable? work))
            {
                work.Dispose();
            }
        }
    }
}
