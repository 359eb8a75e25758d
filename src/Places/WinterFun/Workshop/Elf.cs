/*
 * Shows an elf either as a one-colour silhouette or in its own materials, and runs its hammering.
 * OnStart puts on the silhouette and thereby saves the own materials, which the way back to full
 * colour reads. The hammering is a routine of its own and does not depend on the look.
 */
using System.Collections;
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>
/// Hammers at a window of the workshop. Behind a closed lattice one sees its outline alone, in an open window who it is.
/// </summary>
internal sealed class Elf : Character, IChangesLook
{
    private const float SecondsOfStroke = 0.67f;
    private const float SecondsOfFirstStrokes = 2.5f;
    private const float SecondsOfRest = 6;

    private static readonly AnimatorName IsHammering = "isHammering";
    private static readonly ShaderProperty Cover = new("_DecalMap");

    public List<Renderer> allRenderers = [];
    public Material solidColorMaterial = new("Silhouette", Shaders.Plastic);
    public Color defaultSolidColor = Color.White;

    /// <summary>Of each renderer, in their order.</summary>
    private readonly List<Material?> fullColorMaterials = [];
    private Texture? plain;
    private Color plainColor;

    public Color DefaultSolidColor => defaultSolidColor;

    public void SwitchRenderersToSolidColor(Color color)
    {
        // The first call saves the own materials before the loop below overwrites them. Later
        // calls must not save again, or they would keep the silhouette as the own look. Colouring
        // a copy leaves the assigned material as it was.
        if (fullColorMaterials.Count == 0)
        {
            fullColorMaterials.AddRange(allRenderers.Select(static part => part.SharedMaterial));
            solidColorMaterial = solidColorMaterial.Copy();

            // An outline has no gloss.
            solidColorMaterial.Values.SetFloat("_Smoothness", 0);
            solidColorMaterial.Values.SetColor("_SpecularColor2", Color.Clear);
        }

        // A picture covers the colours of the figure's own parts, and another one its face.
        if (plain == null || color != plainColor)
        {
            (plain, plainColor) = (Dots.Picture("Silhouette", 1, 1, _ => color), color);
            solidColorMaterial.MainTexture = plain;
        }

        foreach (Renderer part in allRenderers)
        {
            part.SharedMaterial = solidColorMaterial;
            part.Overrides.SetTexture(Cover, plain);
        }
    }

    public void SwitchRenderersToFullColor()
    {
        // Reads the saved materials by index, so a silhouette must have been worn before, and
        // allRenderers must have kept its length and order since.
        for (int i = 0; i < allRenderers.Count; i++)
        {
            allRenderers[i].SharedMaterial = fullColorMaterials[i];
            allRenderers[i].Overrides.SetTexture(Cover, null);
        }
    }

    /// <summary>Its workshop comes into view only later.</summary>
    void IChangesLook.WearOtherLook() => SwitchRenderersToSolidColor(defaultSolidColor);

    public void FabricateLoop() => StartRoutine(Fabricate());

    public void DoHammerSound() => Transform.PlaySound("sfx_Zbv_hammer_01");

    protected override void OnStart()
    {
        base.OnStart();
        SwitchRenderersToSolidColor(defaultSolidColor);
    }

    private IEnumerator Fabricate()
    {
        while (true)
        {
            // Each extra step of the random number adds one stroke. With 0 the limit is 2.5
            // seconds and strokes start at 0, 0.67, 1.34 and 2.01, which makes four; with 1 the
            // limit is 3.17 and a fifth fits in.
            float seconds = SecondsOfFirstStrokes + SecondsOfStroke * Rng.Range(0, 4);
            Animator.SetBool(IsHammering, true);
            for (float elapsed = 0; elapsed < seconds; elapsed += SecondsOfStroke)
            {
                yield return Wait.Seconds(SecondsOfStroke);
                DoHammerSound();
            }

            Animator.SetBool(IsHammering, false);
            Animator.SetTrigger("Happy");
            ResetTrigger("Happy", 0.5f);
            yield return Wait.Seconds(SecondsOfRest);
        }
    }
}
