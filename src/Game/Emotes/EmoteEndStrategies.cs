using R3;

namespace Bravonauts.Emotes;

/// <summary>How a picture over somebody's head goes away.</summary>
public interface IEmoteEndStrategy<in T>
{
    /// <summary>Emits when it has gone.</summary>
    Observable<Unit> DestroyEmote(T target);
}

public abstract class ScriptableEmoteEndStrategy<T> : DataAsset, IEmoteEndStrategy<T>
{
    public abstract Observable<Unit> DestroyEmote(T target);
}

/// <summary>Bubbles and picture fade together.</summary>
public sealed class FadeOutEmoteEndStrategy : ScriptableEmoteEndStrategy<(List<SceneObject> Bubbles, SpriteRenderer Picture)>
{
    public float fadeOutDuration = 1;

    public override Observable<Unit> DestroyEmote((List<SceneObject> Bubbles, SpriteRenderer Picture) target) => Join.AllEnded(target.Bubbles
        .Select(static bubble => bubble.Get<SpriteRenderer>())
        .OfType<SpriteRenderer>()
        .Append(target.Picture)
        .Select(part => part.FadeTo(0, fadeOutDuration).ToObservable(emitOnKill: true)));
}
