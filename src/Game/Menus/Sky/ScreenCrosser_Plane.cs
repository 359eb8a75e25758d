/*
 * Adds taps to the crossing plane. A tap either plays the loop animation or speeds the plane up
 * through SpeedMultiplier, which the base class's routine calms down again; both show particles
 * and start Block, which refuses taps for a while. Reset brings the idle state back before each
 * reveal.
 */
using System.Collections;

namespace Bravonauts.Menus;

/// <summary>Loops the loop when it is tapped, or dashes ahead.</summary>
public class ScreenCrosser_Plane : ScreenCrosser, IPointerDownHandler
{
    private const string idleAnimatorStateHash = "DoIdle";
    private const string loopAnimatorStateHash = "Loop";
    private const string Swoop = "sfx_Zbv_plane_engine_swoop_02";

    [Required] public Animator? animator;
    [Required] public ParticleSystem? boostParticle;
    [Required] public ParticleSystem? fartParticle;
    public float chanceToLoop = 0.4f;

    private Routine? pause;
    private bool isInteractionReady = true;
    private float baseLoopChance;

    public void OnPointerDown(PointerData data)
    {
        if (!isInteractionReady)
        {
            return;
        }

        if (Rng.Value < chanceToLoop)
        {
            // A loop puts the chance back to its starting value, while each dash adds 0.1: 0.4,
            // then 0.5.
            chanceToLoop = baseLoopChance;
            Blow(boostParticle!, Swoop);
            animator!.SetTrigger(loopAnimatorStateHash);
            pause = StartRoutine(Block(2.75f));
            return;
        }

        // The base routine takes off 2.5 a second, so the dash is over after 0.8 seconds, before
        // the block of 1.2 seconds ends.
        SpeedMultiplier = 3;
        chanceToLoop += 0.1f;
        pause = StartRoutine(Block(1.2f));
        // A second roll, made only for dashes: with a loop chance of 0.4 this comes to 0.6 * 0.3,
        // or 18 taps in 100.
        if (Rng.Value < 0.3f)
        {
            Blow(fartParticle!, "sfx_Zbv_character_farts");
            return;
        }

        Blow(boostParticle!, "sfx_Zbv_cloud_puff");
        Transform.PlaySound(Swoop);
    }

    public override void RevealCrosser()
    {
        Reset();
        base.RevealCrosser();
    }

    protected override void OnStart()
    {
        // Must come before Reset, which copies it back into chanceToLoop.
        baseLoopChance = chanceToLoop;
        Reset();
        base.OnStart();
    }

    /// <summary>Shown anew, particles begin anew.</summary>
    private void Blow(ParticleSystem particles, string sound)
    {
        particles.SceneObject.SetActive(false);
        particles.SceneObject.SetActive(true);
        Transform.PlaySound(sound);
    }

    private void Reset()
    {
        pause?.Stop();
        // Block asks for idle only if it runs to its end, so a stopped one needs it done here.
        animator!.SetTrigger(idleAnimatorStateHash);
        chanceToLoop = baseLoopChance;
        boostParticle!.SceneObject.SetActive(false);
        fartParticle!.SceneObject.SetActive(false);
        isInteractionReady = true;
    }

    private IEnumerator Block(float seconds)
    {
        isInteractionReady = false;
        yield return Wait.Seconds(seconds);
        isInteractionReady = true;
        animator!.SetTrigger(idleAnimatorStateHash);
    }
}
