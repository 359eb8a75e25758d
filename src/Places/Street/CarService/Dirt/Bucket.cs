/*
 * Plays the bucket's reactions: Punch jolts the pail and goes on to Splash, which bobs the
 * bubbles, throws drops and makes the sound, while the peg's handlers choose between the two.
 */
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>Full of suds. It splashes when something falls into it or is taken out.</summary>
internal sealed class Bucket : Component
{
    private const int Drops = 10;

    [Required] public Animator? animator;
    [Required] public ParticleSystem? splashParticles;

    public void Punch()
    {
        animator!.SetTrigger("Punch");
        Splash();
    }

    public void OnItemAttachedToPeg(SceneObject? go, SnapPeg peg)
    {
        if (go?.Get<DragAndConnectAgent>() is not { } agent)
        {
            return;
        }

        // An item still being dragged only splashes; one that arrives otherwise jolts the pail
        // too.
        if (agent.IsDragged)
        {
            Splash();
        }
        else
        {
            Punch();
        }
    }

    public void OnItemRemovedFromPeg(SceneObject? go, SnapPeg peg)
    {
        Transform.PlaySound("sfx_Zbv_slosh");
        Punch();
    }

    private void Splash()
    {
        animator!.SetTrigger("BubbleBob");
        splashParticles!.Emit(Drops);
        Transform.PlaySound("sfx_Zbv_splash");
    }
}
