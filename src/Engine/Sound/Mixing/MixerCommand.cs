/*
 * Tells the mixer what to do; Kind decides which fields it reads.
 */
namespace Engine;

internal enum MixerCommandKind
{
    Start,
    Change,
    Stop,
    AddCallback,
    RemoveCallback,
}

/// <summary>
/// Only Start reads Position, counted in the clip's samples.
/// </summary>
internal readonly record struct MixerCommand(
    MixerCommandKind Kind,
    Voice? Voice = null,
    VoiceSettings Settings = default,
    double Position = 0,
    AudioCallback? Callback = null);
