namespace Engine;

/// <summary>A step that acts on a group, a playlist or a bus: name one of the three.</summary>
public abstract class ChannelAction : SoundAction
{
    public string? group;
    public string? playlist;
    public string? bus;

    internal sealed override void Run(SoundSystem sounds, Transform? origin)
    {
        SoundChannel? channel = group != null ? sounds.FindGroup(group)
            : playlist != null ? sounds.FindPlaylist(playlist)
            : bus != null ? sounds.Bus(bus)
            : null;
        if (channel != null)
        {
            Run(channel, origin);
        }
    }

    private protected abstract void Run(SoundChannel channel, Transform? origin);
}

public sealed class StopSound : ChannelAction
{
    /// <summary>Only what was started at the object at which the event is fired.</summary>
    public bool here;

    /// <summary>Fades out over this time first.</summary>
    public float seconds;

    private protected override void Run(SoundChannel channel, Transform? origin)
    {
        if (here)
        {
            channel.Stop(origin, seconds);
            return;
        }

        channel.Stop(seconds);
    }
}

public sealed class FadeSound : ChannelAction
{
    public float volume;
    public float seconds;

    private protected override void Run(SoundChannel channel, Transform? origin) => channel.FadeTo(volume, seconds);
}

public sealed class MuteSound : ChannelAction
{
    private protected override void Run(SoundChannel channel, Transform? origin) => channel.IsMuted = true;
}

public sealed class UnmuteSound : ChannelAction
{
    private protected override void Run(SoundChannel channel, Transform? origin) => channel.IsMuted = false;
}
