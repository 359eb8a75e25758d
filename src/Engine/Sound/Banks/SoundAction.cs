using System.Text.Json.Serialization;

namespace Engine;

/// <summary>One step of a custom event, kept as data.</summary>
[JsonPolymorphic(TypeDiscriminatorPropertyName = "do")]
[JsonDerivedType(typeof(PlaySound), "play")]
[JsonDerivedType(typeof(StopSound), "stop")]
[JsonDerivedType(typeof(FadeSound), "fade")]
[JsonDerivedType(typeof(MuteSound), "mute")]
[JsonDerivedType(typeof(UnmuteSound), "unmute")]
[JsonDerivedType(typeof(StartPlaylist), "start")]
[JsonDerivedType(typeof(ChooseTrack), "choose")]
public abstract class SoundAction
{
    internal abstract void Run(SoundSystem sounds, Transform? origin);
}

public sealed class PlaySound : SoundAction
{
    public string group = "";

    /// <summary>Seconds of game time.</summary>
    public float delay;

    internal override void Run(SoundSystem sounds, Transform? origin) => sounds.FindGroup(group)?.Play(origin, delay: delay)?.Forget();
}

public sealed class StartPlaylist : SoundAction
{
    public string playlist = "";

    /// <summary>Seconds of game time.</summary>
    public float delay;

    internal override void Run(SoundSystem sounds, Transform? origin) => sounds.FindPlaylist(playlist)?.Start(delay);
}

/// <summary>Swaps what a playlist lets one hear, without losing the beat.</summary>
public sealed class ChooseTrack : SoundAction
{
    public string playlist = "";
    public string track = "";

    internal override void Run(SoundSystem sounds, Transform? origin) => sounds.FindPlaylist(playlist)?.Choose(track);
}
