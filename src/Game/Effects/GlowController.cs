/*
 * Switches a glow object and recolours fill and outline together from one flag. The optional
 * effect plays only on switching on, and again at each such call, even if the glow was already on.
 */
namespace BulkaValorix.VFX;

/// <summary>Switches a glowing thing on and off.</summary>
public sealed class GlowController : Component
{
    [Required] public SpriteRenderer? fill;
    [Required] public SpriteRenderer? outline;
    [Required] public SceneObject? glow;
    public ParticleSystem? glowOnEffect;
    public Color fillOn;
    public Color fillOff;
    public Color outlineOn;
    public Color outlineOff;

    public void ActivateGlow(bool activate)
    {
        if (activate)
        {
            glowOnEffect?.Play();
        }

        glow!.SetActive(activate);
        fill!.color = activate ? fillOn : fillOff;
        outline!.color = activate ? outlineOn : outlineOff;
    }
}
