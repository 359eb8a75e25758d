namespace Engine;

/// <summary>How a sound group behaves.</summary>
public sealed class SoundGroupData
{
    /// <summary>One of these is chosen at each play. One that is listed twice comes twice as often.</summary>
    public List<string> clips = [];
    public string bus = "";

    /// <summary>How loud it is beside others.</summary>
    public float volume = 1;
    public float pitch = 1;

    /// <summary>Each play is up to this much higher or lower, so that repeats don't sound like a machine.</summary>
    public float pitchSpread;
    public bool loop;

    /// <summary>Heard a little from the side on which it was played. Otherwise the place only says what to stop.</summary>
    public bool placed;

    /// <summary>Ends what else sounds on its bus at the same object: nobody says two things at once.</summary>
    public bool interrupts;

    /// <summary>So many at once; one more ends the oldest. Loops are not counted.</summary>
    public int voices = 8;
}

/// <summary>Music: tracks of one length that run in step, the first of which is heard.</summary>
public sealed class PlaylistData
{
    public List<string> tracks = [];
    public string bus = "";
    public float volume = 1;

    /// <summary>Seconds from one heard track to the next.</summary>
    public float crossfade = 0.3f;
}

public enum MixerTarget
{
    Volume,
    Pitch,
    HighPass,
    LowPass,
}

/// <summary>A number under a name of its own that steers one thing of a bus.</summary>
public sealed class MixerParameterData
{
    public string bus = "";
    public MixerTarget sets;
}
