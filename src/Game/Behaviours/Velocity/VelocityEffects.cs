/*
 * Turns four lists of settings into blend trees, looping sounds, one-shot sounds and spawned
 * effects, and hands one speed on to them. The constructor looks up the actor's components and
 * fills the arrays once; after that Enable, Disable and Update only go through them. Update passes
 * the speed on as it comes, so limits are up to the receiver: the particle effect, for instance,
 * treats 1.4 as 1.
 */
using Bravonauts.Casting;

namespace Bravonauts.Behaviours;

/// <summary>All that shows and sounds how fast an actor is. Its owner tells it the speed in every frame.</summary>
public sealed class VelocityEffects
{
    private readonly IAnimatorComponent animator;
    private readonly VelocityDrivenBlendTree[] blends;
    private readonly VelocityDrivenLoopingSound[] loops;
    private readonly VelocityDrivenOneShotSound[] shots;
    /// <summary>
    /// The settings stay beside their controller, because UpdateMe wants them with each call.
    /// </summary>
    private readonly (ISpawnableVfxController Controller, VelocityDrivenVfx Settings)[] effects;

    public VelocityEffects(
        IActor actor,
        IEnumerable<VelocityDrivenBlendTreeDependencies> blendTrees,
        IEnumerable<VelocityDrivenLoopingSoundDependencies> loopingSounds,
        IEnumerable<VelocityDrivenOneShotSoundDependencies> oneShotSounds,
        IEnumerable<VelocityDrivenVfx> vfx)
    {
        animator = actor.GetActorComponent<IAnimatorComponent>()!;
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        ISoundComponent sounds = actor.GetActorComponent<ISoundComponent>()!;
        blends = [.. blendTrees.Select(settings => new VelocityDrivenBlendTree(settings))];
        loops = [.. loopingSounds.Select(settings => new VelocityDrivenLoopingSound(sounds, anchoring, settings))];
        shots = [.. oneShotSounds.Select(settings => new VelocityDrivenOneShotSound(sounds, anchoring, settings))];
        // Spawn answers null when there is no template; such entries fall out here, so the loops
        // need no null check. Filling the array runs the query once, so each effect is spawned a
        // single time.
        effects = [.. vfx.Select(settings => (settings.Spawn(anchoring)!, settings)).Where(static effect => effect.Item1 != null)];
    }

    public void Enable()
    {
        Array.ForEach(blends, static blend => blend.Enable());
        Array.ForEach(loops, static loop => loop.Enable());
        Array.ForEach(shots, static shot => shot.Enable());
        Array.ForEach(effects, static effect => effect.Controller.Enable());
    }

    /// <summary>
    /// A particle effect drops to a rate of 0 and ignores UpdateMe until it is enabled. Enable
    /// doesn't bring the old rate back: that takes the next Update.
    /// </summary>
    public void Disable()
    {
        Array.ForEach(blends, static blend => blend.Disable());
        Array.ForEach(loops, static loop => loop.Disable());
        Array.ForEach(shots, static shot => shot.Disable());
        Array.ForEach(effects, static effect => effect.Controller.Disable());
    }

    /// <param name="normalizedSpeed">1 at the highest speed; it may be more.</param>
    public void Update(float normalizedSpeed)
    {
        foreach (VelocityDrivenBlendTree blend in blends)
        {
            blend.Update(animator, normalizedSpeed);
        }

        foreach (VelocityDrivenLoopingSound loop in loops)
        {
            loop.Update(normalizedSpeed);
        }

        foreach (VelocityDrivenOneShotSound shot in shots)
        {
            shot.Update(normalizedSpeed);
        }

        foreach ((ISpawnableVfxController controller, VelocityDrivenVfx settings) in effects)
        {
            controller.UpdateMe(normalizedSpeed, settings);
        }
    }
}
