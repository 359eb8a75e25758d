/*
 * A factory spawns a copy of its prefab and calls Initialise, which must come before Activate
 * because it supplies the picture and the way of ending. Appear then shows the bubbles beat by
 * beat and the picture on the last beat. One kind stays until Stop, while the other ends after its
 * duration, on Stop or when its listener leaves. Both finish in End, which lets the strategy fade
 * the parts and destroys the object afterwards.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Emotes;

/// <summary>Little bubbles appear one after another, and in the last one a picture.</summary>
public abstract class SpriteEmote : Component, IEmote
{
    private const float SecondsBetweenBubbles = 0.5f;

    [Required] public List<SceneObject> bubbles = [];
    [Required] public SpriteRenderer? emoteSpriteRenderer;

    private IEmoteEndStrategy<(List<SceneObject> Bubbles, SpriteRenderer Picture)> endStrategy = null!;
    private Sprite picture = null!;
    private bool isEnding;

    public Transform RootTransform => Transform;

    public abstract void Stop();

    internal void Initialise(IEmoteEndStrategy<(List<SceneObject> Bubbles, SpriteRenderer Picture)> end, Sprite sprite)
    {
        (endStrategy, picture) = (end, sprite);
        // Which bubbles are inactive is the only record of progress, so all must be hidden before
        // Appear runs.
        bubbles.ForEach(static bubble => bubble.SetActive(false));
    }

    /// <summary>Whoever turns round goes on showing it to the child.</summary>
    protected override void OnLateUpdate() => Transform.Rotation = Quaternion.Identity;

    /// <summary>Emits when the picture is there.</summary>
    protected Observable<Unit> Appear() => Every.Seconds(SecondsBetweenBubbles).Take(bubbles.Count)
        .Do(ShowNextBubble)
        .TakeLast(1)
        .Do(_ =>
        {
            emoteSpriteRenderer!.sprite = picture;
            emoteSpriteRenderer.Transform.GrowIn();
        });

    protected void End()
    {
        // End can be reached more than once, for example by a second Stop, or after the object is
        // gone. The flag lets only the first call start the strategy.
        if (!isEnding && !SceneObject.IsDestroyed)
        {
            isEnding = true;
            endStrategy.DestroyEmote((bubbles, emoteSpriteRenderer!)).Subscribe(_ => SceneObject.Destroy()).AddTo(this);
        }
    }

    private void ShowNextBubble(Unit beat)
    {
        // Takes the first hidden one, so the order of the list is the order of appearance.
        if (bubbles.Find(static bubble => !bubble.ActiveSelf) is { } next)
        {
            next.SetActive(true);
            next.Transform.GrowIn();
        }
    }
}

public sealed class SimpleSpriteEmote : SpriteEmote, ISimpleEmote
{
    private readonly SerialDisposable appearing = new();

    public void Activate() => appearing.Disposable = Appear().Subscribe().AddTo(this);

    public override void Stop()
    {
        // Without this, bubbles would go on popping up while the rest fades. It is final: a later
        // Activate would be cancelled at once.
        appearing.Dispose();
        End();
    }
}

public sealed class EphemeralSpriteEmote : SpriteEmote, IEphemeralEmote
{
    private readonly Subject<bool> stopped = new();

    /// <summary>Seconds for which the picture is seen.</summary>
    internal float Duration { get; set; }

    /// <summary>
    /// Duration counts from the arrival of the picture, not from the call. Whichever comes first
    /// decides the answer: true when the time is up, false on Stop. Take(1) then completes the
    /// stream, and its disposal runs End, as it also does when the listener unsubscribes early.
    /// </summary>
    public Observable<bool> Activate() => Appear()
        .SelectMany(_ => After.Seconds(Duration))
        .Select(static _ => true)
        .Merge(stopped)
        .Take(1)
        .Do(onDispose: End);

    /// <summary>
    /// Only reaches a running Activate; with no listener nothing happens.
    /// </summary>
    public override void Stop() => stopped.OnNext(false);
}

public sealed class SimpleSpriteEmoteFactory : DataAsset, IEmoteFactory<ISimpleEmote>
{
    public SimpleSpriteEmote? emotePrefab;
    public ScriptableEmoteEndStrategy<(List<SceneObject> Bubbles, SpriteRenderer Picture)> emoteEndStrategy = new FadeOutEmoteEndStrategy();
    public Sprite? emoteSprite;

    public ISimpleEmote CreateEmote(Vector3 spawnPosition, Quaternion spawnRotation)
    {
        SimpleSpriteEmote emote = emotePrefab!.Spawn(spawnPosition, spawnRotation);
        emote.Initialise(emoteEndStrategy, emoteSprite!);
        return emote;
    }
}

public sealed class EphermeralSpriteEmoteFactory : DataAsset, IEmoteFactory<IEphemeralEmote>
{
    public EphemeralSpriteEmote? emotePrefab;
    public ScriptableEmoteEndStrategy<(List<SceneObject> Bubbles, SpriteRenderer Picture)> emoteEndStrategy = new FadeOutEmoteEndStrategy();
    public Sprite? emoteSprite;
    public float duration = 2;

    public IEphemeralEmote CreateEmote(Vector3 spawnPosition, Quaternion spawnRotation)
    {
        EphemeralSpriteEmote emote = emotePrefab!.Spawn(spawnPosition, spawnRotation);
        emote.Initialise(emoteEndStrategy, emoteSprite!);
        // Activate reads this only once the picture is there, so setting it after the spawn is
        // early enough.
        emote.Duration = duration;
        return emote;
    }
}
