/*
 * Swaps the sounds of the camp for those of the road, and back, by raising two audio events
 * whenever the heroes set off or stop.
 */
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>Wind on the road, and the sounds of the country where one stops.</summary>
public sealed class CampAtmosTransitioner : Component
{
    public string fadeInCampingAtmosCustomEvent = "fade_in_camping_atmos";
    public string fadeOutCampingAtmosCustomEvent = "fade_out_camping_atmos";
    public string fadeInRoadAtmosCustomEvent = "fade_in_road_atmos";
    public string fadeOutRoadAtmosCustomEvent = "fade_out_road_atmos";

    [Inject]
    private readonly IDrivingManager driving = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    /// <summary>
    /// The first value is skipped, so nothing fades until driving changes. Setting off then fades
    /// the camp out and the road in.
    /// </summary>
    protected override void OnStart() => driving.IsDriving.Skip(1).Subscribe(isDriving =>
    {
        audioService.TriggerCustomEvent(isDriving ? fadeOutCampingAtmosCustomEvent : fadeInCampingAtmosCustomEvent, Transform);
        audioService.TriggerCustomEvent(isDriving ? fadeInRoadAtmosCustomEvent : fadeOutRoadAtmosCustomEvent, Transform);
    }).AddTo(this);
}
