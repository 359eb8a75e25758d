/*
 * Plays one drinking animation, with a sound and a splash at each moment in normalizedTimes.
 * Activate supplies what happens at a sip, and Mouthfuls.Take hangs it on the animation. The
 * answers, one Unit for each sip, come together when the animation is over.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using BulkaValorix.VFX;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Drinks something, with a gulp and perhaps a few drops at each sip.</summary>
public sealed class DrinkBehaviourSo : BehaviourSo<DrinkBehaviour, DrinkBehaviourSo>
{
    public AnimationTriggerVo animTrigger = new();
    public SoundId? drinkSoundId = SoundIds.Sip;
    public SoundId? drinkReactionSoundId = SoundIds.Yum;
    public MultiParticles? drinkParticle;
    public Vector3 anchorOffset = new(0, 0.55f, -0.8f);

    /// <summary>The sips, from 0 to 1 of the animation.</summary>
    public List<float> normalizedTimes = [];
    public List<TraitsColourMapping> drinksList = [];

    protected override void Register(IActor actor, DrinkBehaviour behaviour) => actor.AddBehaviour<IConsumeBehaviour>(behaviour);
}

public sealed class DrinkBehaviour(IActor actor, DrinkBehaviourSo settings) : RunningBehaviour<DrinkBehaviourSo>(actor, settings), IConsumeBehaviour
{
    public Observable<Unit> Activate(ITraitQueryable drink) => Run(_ =>
    {
        ISoundComponent sounds = Need<ISoundComponent>();
        // Without any moments this completes at once, and the animation is never triggered. Three
        // moments give three Units and an even chance each of praise, so it sounds in about 7 of 8
        // drinks, and only once.
        return Mouthfuls.Take(Need<IAnimatorComponent>(), sounds, Settings.animTrigger, Settings.normalizedTimes, Settings.drinkReactionSoundId, () =>
        {
            sounds.PlayOwn(Settings.drinkSoundId);
            // Read anew at each sip, as the animation may have moved the hand.
            Vector3 place = Need<IAnchoringComponent>().GetPosition("hold") + Settings.anchorOffset;
            // The first mapping that gives colours wins, so the order of drinksList matters. With
            // no match the particles keep their own.
            Mouthfuls.Spill(Settings.drinkParticle, place,
                Settings.drinksList.Select(kind => kind.GetColors(drink)).FirstOrDefault(static colors => colors != null));
        });
    });
}
