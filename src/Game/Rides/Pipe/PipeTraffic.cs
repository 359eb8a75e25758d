using Bravonauts.Casting;

namespace Bravonauts.Rides;

/// <summary>Who is in a pipe since when, so that no two meet in one of its mouths.</summary>
internal sealed class PipeTraffic(float pathDuration)
{
    private readonly Dictionary<IActor, (PipeEnd End, double EntranceTime)> travellingPathDictionary = [];

    /// <param name="entranceDuration">Seconds until the traveller is at the mouth.</param>
    public void Enter(Stay traveller, PipeEnd end, float entranceDuration)
    {
        travellingPathDictionary[traveller.Actor] = (end, Time.Now + entranceDuration);
        traveller.Undo(() => travellingPathDictionary.Remove(traveller.Actor));
    }

    /// <summary>Whether somebody who needs so long to the mouth would bump into nobody there.</summary>
    public bool IsEntranceClear(PipeEnd end, float entranceDuration) =>
        IsEntranceClearFromOthersEntering(end, entranceDuration) && IsEntranceClearFromOthersExiting(end, entranceDuration);

    private bool IsEntranceClearFromOthersEntering(PipeEnd end, float entranceDuration)
    {
        foreach ((PipeEnd otherEnd, double entranceTime) in travellingPathDictionary.Values)
        {
            if (otherEnd == end && Time.Now - entranceTime <= entranceDuration)
            {
                return false;
            }
        }

        return true;
    }

    private bool IsEntranceClearFromOthersExiting(PipeEnd end, float entranceDuration)
    {
        foreach ((PipeEnd otherEnd, double entranceTime) in travellingPathDictionary.Values)
        {
            if (otherEnd != end && pathDuration - (Time.Now - entranceTime) <= entranceDuration)
            {
                return false;
            }
        }

        return true;
    }
}
