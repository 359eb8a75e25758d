namespace Bravonauts.Places.SpaceStation;

/// <summary>
/// Deals the singing voices over the tracks of the choir. All tracks play in step from the start; only those with a voice are heard.
/// </summary>
public interface IChoirTrackController
{
    /// <param name="source">Who sings. It has one voice at most.</param>
    void AddVoiceToTrack(Transform source, ITrait voiceTrait);

    void RemoveVoiceFromTrack(Transform source);
}
