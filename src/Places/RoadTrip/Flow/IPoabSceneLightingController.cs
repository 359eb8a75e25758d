namespace Bravonauts.Places.RoadTrip;

public interface IPoabSceneLightingController
{
    /// <summary>Everybody has slept. Who slept until dawn wakes at dawn.</summary>
    void ChangeTimeOfDayFromCamping();

    /// <summary>The next leg of the trip begins.</summary>
    void ChangeTimeOfDay(StateSelector nextState, bool isAfterConcert);
}
