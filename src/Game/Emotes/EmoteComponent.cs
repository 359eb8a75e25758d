using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Emotes;

/// <summary>A picture in a bubble over somebody's head.</summary>
public interface IEmote
{
    Transform RootTransform { get; }

    void Stop();
}

/// <summary>Stays until it is stopped.</summary>
public interface ISimpleEmote : IEmote
{
    void Activate();
}

/// <summary>Ends by itself.</summary>
public interface IEphemeralEmote : IEmote
{
    /// <summary>Shows it while there is a listener. Answers whether it had all its time.</summary>
    Observable<bool> Activate();
}

public interface IEmoteFactory<out T> where T : IEmote
{
    T CreateEmote(Vector3 spawnPosition, Quaternion spawnRotation);
}

/// <summary>Names one picture that stays until it is stopped.</summary>
public sealed class EmoteCancellationToken;

public interface IEmoteComponent : IActorComponent
{
    EmoteCancellationToken Activate(IEmoteFactory<ISimpleEmote> factory);

    void Stop(EmoteCancellationToken token);

    Observable<bool> Activate(IEmoteFactory<IEphemeralEmote> factory);
}

/// <summary>Lets an actor show what it thinks of.</summary>
public sealed class EmoteComponent : Component, IEmoteComponent
{
    private readonly Dictionary<EmoteCancellationToken, IEmote> activeEmotes = [];

    private IActor actor = null!;

    public EmoteCancellationToken Activate(IEmoteFactory<ISimpleEmote> factory)
    {
        ISimpleEmote emote = SpawnEmote(factory);
        var token = new EmoteCancellationToken();
        activeEmotes.Add(token, emote);
        emote.Activate();
        return token;
    }

    public void Stop(EmoteCancellationToken token)
    {
        if (activeEmotes.Remove(token, out IEmote? emote))
        {
            emote.Stop();
        }
    }

    public Observable<bool> Activate(IEmoteFactory<IEphemeralEmote> factory) => SpawnEmote(factory).Activate();

    protected override void OnWake() => actor = Get<IActor>()!;

    private T SpawnEmote<T>(IEmoteFactory<T> factory) where T : IEmote
    {
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        T emote = factory.CreateEmote(anchoring.GetPosition("drag"), Quaternion.Identity);
        anchoring.SetChild(emote.RootTransform, "drag");
        return emote;
    }
}
