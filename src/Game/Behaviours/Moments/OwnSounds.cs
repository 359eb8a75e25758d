using Bravonauts.Casting;
using Bravonauts.Sounds;

namespace Bravonauts.Behaviours;

internal static class OwnSounds
{
    /// <summary>In the actor's own voice. A sound that was left unset is silent.</summary>
    public static void PlayOwn(this ISoundComponent sounds, SoundId? sound)
    {
        if (sound != null)
        {
            sounds.PlaySoundOnSelf(sound);
        }
    }
}
