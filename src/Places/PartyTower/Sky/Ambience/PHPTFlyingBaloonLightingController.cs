/*
 * Steps the sky through its times of day on a fixed beat and lets rain and its noise follow the
 * time just reached. OnStart sets everything up, and one repeating timer does the rest.
 */
using Bravonauts.Sounds;
using Bravonauts.TimeOfDay;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Lets a day pass over the sky in two and a half minutes. At dusk it rains.</summary>
public sealed class PHPTFlyingBaloonLightingController : Component
{
    private const float SecondsOfMood = 30;
    private const float SecondsToFade = 3;

    [Required] public SceneLightingController? lightingController;
    [Required] public ParticleSystem? rain;
    public string rainSoundGroup = "sfx_Zbv_phpt_balloonhunt_raining_loop";

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void OnStart()
    {
        // Silenced before it starts, so the loop isn't heard in the morning. From then on it keeps
        // playing and only its volume changes.
        audioService.FadeSoundGroupToVolume(rainSoundGroup, 0, 0);
        audioService.PlaySoundGroup(rainSoundGroup, Transform, follow: false);
        lightingController!.Set(DayNightCycle.Morning);
        Every.Seconds(SecondsOfMood).Subscribe(_ =>
        {
            lightingController.ProgressDay();
            // Read after ProgressDay, so it is the new time that decides.
            bool rains = lightingController.CurrentTimeOfDay == DayNightCycle.Dusk;
            audioService.FadeSoundGroupToVolume(rainSoundGroup, rains ? 1 : 0, SecondsToFade);
            if (rains)
            {
                rain!.Play();
            }
            else
            {
                // Repeated at each step that isn't dusk, so no earlier state has to be remembered.
                rain!.Stop();
            }
        }).AddTo(this);
    }
}
