using System.Text.Json;
using System.Text.Json.Serialization;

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

    /// <summary>Calls the child to something, or says what a villain is about to do. It is heard however much else is.</summary>
    public bool leads;

    /// <summary>Recorded in C, and heard in the key of the music.</summary>
    public bool inKey;

    /// <summary>So many at once; one more ends the oldest. Loops are not counted.</summary>
    public int voices = 8;

    /// <summary>At objects that the picture doesn't show it is not heard.</summary>
    public bool onlyInView;

    /// <summary>So many seconds pass before it is heard at the same object again, unless it answers a finger.</summary>
    public float pause;

    /// <summary>The same where nobody has touched anything for a while, if it is longer: one soon knows what frightens people there.</summary>
    public float pauseAtRest;

    /// <summary>
    /// Small talk. Where nobody has touched anything for a while, nobody beside the picture is heard with it, and at the same object only one
    /// such group in ten seconds.
    /// </summary>
    public bool chatter;

    /// <summary>Of all who make this sound again and again, such as walkers, so many are heard.</summary>
    public int crowd = int.MaxValue;
}

/// <summary>Music: tracks of one length that run in step, the first of which is heard.</summary>
public sealed class PlaylistData
{
    public List<string> tracks = [];
    public string bus = "";
    public float volume = 1;

    /// <summary>Seconds from one heard track to the next.</summary>
    public float crossfade = 0.3f;

    /// <summary>A group whose recording joins in when much is going on, mostly drums: see <see cref="SoundSystem.JoinIn"/>.</summary>
    public string beat = "";

    /// <summary>How often the beat is played while the tune is played once. It takes the tune's tempo by itself.</summary>
    public int rounds = 8;

    /// <summary>"G" or "Am". What is <see cref="SoundGroupData.inKey"/> is heard in this key as long as the scene lasts.</summary>
    public string key = "C";

    /// <summary>Names of groups, and of those that answer in their place as long as the scene lasts: the same notes on other instruments.</summary>
    public Dictionary<string, string> answers = [];
}

[JsonConverter(typeof(MixerTargetByName))]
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

/// <summary>
/// The library's own converter for names looks through them with a library for searching texts, which would then take memory for good.
/// </summary>
internal sealed class MixerTargetByName : JsonConverter<MixerTarget>
{
    public override MixerTarget Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        Enum.TryParse(reader.GetString(), out MixerTarget target) ? target : throw new JsonException($"A bus has no '{reader.GetString()}'.");

    public override void Write(Utf8JsonWriter writer, MixerTarget value, JsonSerializerOptions options) => writer.WriteStringValue(value.ToString());
}
