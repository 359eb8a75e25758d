using R3;

namespace Bravonauts.Casting;

/// <summary>Something that will burst.</summary>
/// <param name="Thing">Where it is now.</param>
/// <param name="Seconds">Until then.</param>
/// <param name="By">Who isn't surprised by it.</param>
public readonly record struct Bang(Transform Thing, float Seconds, Transform? By = null);

/// <summary>What a finger has touched last, or what flies and bangs. Who has nothing else to look at watches it for a moment.</summary>
public sealed class Attention : StageSystem
{
    private const float Seconds = 1.5f;

    private readonly Subject<Bang> bangs = new();
    private Transform? actor;
    private double until;

    public Transform? Actor => Time.Now < until ? actor.OrNull() : null;

    /// <summary>Each is announced before it is heard.</summary>
    public Observable<Bang> Bangs => bangs;

    public void DrawTo(Transform touched)
    {
        actor = touched;
        until = Time.Now + Seconds;
    }

    public void DrawTo(Bang bang)
    {
        actor = bang.Thing;
        until = Time.Now + bang.Seconds + Seconds;
        bangs.OnNext(bang);
    }

    protected override void OnOpen() => Stage.Scenes.Unloaded.Subscribe(this, static (_, attention) => attention.actor = attention.actor.OrNull());
}
