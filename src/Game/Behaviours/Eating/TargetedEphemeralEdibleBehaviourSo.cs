/*
 * Plays one eating animation in which each moment in normalizedTimes is a bite: a sound, smaller
 * food and crumbs. Activate prepares the shrinking and a count of bites for the run, then
 * Mouthfuls.Take calls the bite action at those moments and answers once for each when the
 * animation is over. Food that isn't a Component is eaten without shrinking.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using BulkaValorix.VFX;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Eats something, with a crunch and crumbs at each bite.</summary>
public sealed class TargetedEphemeralEdibleBehaviourSo : BehaviourSo<TargetedEphemeralEatBehaviour, TargetedEphemeralEdibleBehaviourSo>
{
    public AnimationTriggerVo animTrigger = new();
    public SoundId? eatSoundId = SoundIds.Bite;
    public SoundId? eatReactionSoundId = SoundIds.Yum;

    /// <summary>The bites, from 0 to 1 of the animation.</summary>
    public List<float> normalizedTimes = [];

    /// <summary>Where the crumbs fly, and how far from there along the axes of the world.</summary>
    public string anchor = "hold";
    public Vector3 anchorOffset = new(0, 0.55f, -0.8f);
    public MultiParticles? eatParticle;
    public List<FoodColorMapping> foodList = [];

    protected override void Register(IActor actor, TargetedEphemeralEatBehaviour behaviour) => actor.AddBehaviour<IConsumeBehaviour>(behaviour);
}

public sealed class TargetedEphemeralEatBehaviour(IActor actor, TargetedEphemeralEdibleBehaviourSo settings)
    : RunningBehaviour<TargetedEphemeralEdibleBehaviourSo>(actor, settings), IConsumeBehaviour
{
    public Observable<Unit> Activate(ITraitQueryable food) => Run(cleanUp =>
    {
        ISoundComponent sounds = Need<ISoundComponent>();
        // Has to come before the first bite, since it remembers the food's whole size and place.
        // Through cleanUp it restores them when the run is disposed, if the food still exists.
        Action<float> shrink = Mouthfuls.Shrinking(food, cleanUp);
        int left = Settings.normalizedTimes.Count;
        return Mouthfuls.Take(Need<IAnimatorComponent>(), sounds, Settings.animTrigger, Settings.normalizedTimes, Settings.eatReactionSoundId, () =>
        {
            sounds.PlayOwn(Settings.eatSoundId);
            // The root makes the visible area, not the width, shrink evenly: four bites leave
            // scales of about 0.87, 0.71, 0.5 and 0. The count goes down before the division, so
            // the last bite leaves nothing.
            shrink(MathF.Sqrt((float)--left / Settings.normalizedTimes.Count));
            Vector3 place = Need<IAnchoringComponent>().GetPosition(Settings.anchor) + Settings.anchorOffset;
            // The first mapping whose type the food has decides. Without one the crumbs keep the
            // template's colours.
            Mouthfuls.Spill(Settings.eatParticle, place, Settings.foodList.Find(kind => food.Has(kind.type))?.colors);
        });
    });
}
