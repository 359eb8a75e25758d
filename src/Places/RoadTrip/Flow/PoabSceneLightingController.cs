using Bravonauts.TimeOfDay;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Lets the day pass as the trip goes on.</summary>
public sealed class PoabSceneLightingController : MonoInterfaceInstaller<IPoabSceneLightingController>, IPoabSceneLightingController
{
    [Required] public SceneLightingController? sceneLightingController;

    /// <summary>Marks the first drive: it goes into the morning, whenever the last day ended.</summary>
    public Trait? firstDrivingTrait = RoadTraits.FirstDrive;

    public void ChangeTimeOfDayFromCamping()
    {
        if (sceneLightingController!.CurrentTimeOfDay != DayNightCycle.Dawn)
        {
            sceneLightingController.ProgressDay();
        }
    }

    public void ChangeTimeOfDay(StateSelector nextState, bool isAfterConcert)
    {
        if (!isAfterConcert && firstDrivingTrait != null && nextState.Traits.Contains(firstDrivingTrait))
        {
            sceneLightingController!.ProgressDay(DayNightCycle.Morning);
        }
        else
        {
            sceneLightingController!.ProgressDay();
        }
    }

    public void SetToConcertTimeOfDay() => sceneLightingController!.Set(DayNightCycle.Dusk);

    public void SetToDawn() => sceneLightingController!.Set(DayNightCycle.Dawn);
}
