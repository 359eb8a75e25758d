using Bravonauts.Sounds;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>A pumpkin that can be hidden, shown and broken.</summary>
public sealed class SmashablePumpking : Component
{
    [Required] public SceneObject? view;

    /// <summary>What is left of it.</summary>
    [Required] public SceneObject? smashedView;

    /// <summary>The template of what flies about. It removes itself.</summary>
    public SceneObject? splash;
    public string smashSound = "sfx_Zbv_pumpkin_bomb_hit_01";

    [Inject]
    private readonly IAudioService audioService = null!;

    public void Reveal() => view!.SetActive(true);

    public void Hide() => view!.SetActive(false);

    public void Smash()
    {
        audioService.PlaySoundGroup(smashSound, Transform.Position);
        splash?.Spawn(Transform.Position + new Vector3(0, 0.3f, 0), Quaternion.Identity);
        view!.SetActive(false);
        smashedView!.SetActive(true);
    }

    protected override void OnStart()
    {
        view!.SetActive(false);
        smashedView!.SetActive(false);
    }
}
