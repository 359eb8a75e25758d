namespace Engine;

/// <summary>All that the mixer needs to know about how a voice sounds at the moment.</summary>
/// <param name="Left">Loudness on the left, 1 being the clip's own.</param>
/// <param name="Speed">1 plays the clip as it was recorded, 0 holds it still in silence, −1 plays it backwards.</param>
/// <param name="HighPass">Tones below this many hertz are taken away; 0 keeps all.</param>
/// <param name="LowPass">Tones above this many hertz are taken away; 0 keeps all.</param>
internal readonly record struct VoiceSettings(float Left, float Right, float Speed, float HighPass = 0, float LowPass = 0);
