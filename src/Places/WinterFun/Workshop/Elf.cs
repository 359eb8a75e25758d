using System.Collections;
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>
/// Hammers at a window of the workshop. Behind a closed lattice it stands in the shade, in an open window in full light.
/// </summary>
internal sealed class Elf : Character
{
    private const float SecondsOfStroke = 0.67f;
    private const float SecondsOfFirstStrokes = 2.5f;
    private const float SecondsOfRest = 6;

    private static readonly AnimatorName IsHammering = "isHammering";

    public List<Renderer> allRenderers = [];
    public Color defaultSolidColor = Color.FromHex("DDB8AE");

    private bool isCaught;

    public Color DefaultSolidColor => defaultSolidColor;

    /// <summary>All of it tinted alike, as before a lamp.</summary>
    public void SwitchRenderersToSolidColor(Color color) => allRenderers.ForEach(part => part.Overrides.SetColor("_Color", color));

    public void SwitchRenderersToFullColor() => SwitchRenderersToSolidColor(Color.White);

    public void FabricateLoop() => StartRoutine(Fabricate());

    public void DoHammerSound() => Transform.PlaySound("sfx_Zbv_hammer_01");

    /// <summary>Somebody opened the house. It stops in mid-stroke and stares at the child.</summary>
    public void BeCaught()
    {
        isCaught = true;
        SwitchRenderersToFullColor();
        Animator.SetBool(IsHammering, false);
        Animator.SetTrigger("AttractAttention_1");
        Animator.speed = 0.12f;
    }

    /// <summary>As if nothing had happened.</summary>
    public void WorkOn()
    {
        isCaught = false;
        Animator.speed = 1;
        Animator.SetTrigger("StopAllEmotions");
        SwitchRenderersToSolidColor(defaultSolidColor);
    }

    protected override void OnStart()
    {
        base.OnStart();
        SwitchRenderersToSolidColor(defaultSolidColor);
    }

    private IEnumerator Fabricate()
    {
        while (true)
        {
            float seconds = SecondsOfFirstStrokes + SecondsOfStroke * Rng.Range(0, 4);
            Animator.SetBool(IsHammering, true);
            for (float elapsed = 0; elapsed < seconds && !isCaught; elapsed += SecondsOfStroke)
            {
                yield return Wait.Seconds(SecondsOfStroke);
                DoHammerSound();
            }

            Animator.SetBool(IsHammering, false);
            if (!isCaught)
            {
                Animator.SetTrigger("Happy");
                ResetTrigger("Happy", 0.5f);
            }

            yield return Wait.Seconds(SecondsOfRest);
        }
    }
}
