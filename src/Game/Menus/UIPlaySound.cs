using Bravonauts.Casting;
using Bravonauts.Sounds;

namespace Bravonauts.Menus;

/// <summary>Plays one sound on the <see cref="ISoundComponent"/> beside it whenever content or code asks for it.</summary>
public sealed class UIPlaySound : Component
{
    [Required] public SoundId? soundId;

    private ISoundComponent? sounds;

    public void PlaySound() => sounds?.PlaySoundOnSelf(soundId!);

    protected override void OnWake() => sounds = Get<ISoundComponent>();
}
