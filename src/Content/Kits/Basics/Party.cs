using Bravonauts.Casting;
using Bravonauts.Celebrations;
using Bravonauts.Content.Effects;
using Bravonauts.Missions;
using Bravonauts.SceneServices;
using quillory.bulkavalorix.castingSystem;

namespace Bravonauts.Content.Kits;

/// <summary>Confetti from both sides, and everybody cheers towards the child. Who sits, swings, sleeps or is carried is left in peace.</summary>
public static class Party
{
    /// <summary>Each time that this happens. Anything can also begin the party by <see cref="Begin"/>.</summary>
    public static CelebrationActivity AddTo(Scene scene, SceneEvent? achieved = null)
    {
        SceneObject party = scene.Create("Party");
        party.AddConfetti(achieved);
        return party.Add<CelebrationActivity>(cheers =>
        {
            cheers.celebrationTriggerSceneEvent = achieved;
            cheers.blacklistTraits = [Traits.Sitting, Traits.OnSwing, Traits.Sleeping, Traits.Dragged, Traits.InAir, Traits.Resident];
        });
    }

    /// <summary>Each time that this mission succeeds.</summary>
    /// <param name="mission">Carries an <see cref="IMissionTriggerSource"/>.</param>
    public static CelebrationActivity AddTo(Scene scene, SceneObject mission)
    {
        CelebrationActivity cheers = AddTo(scene);
        cheers.SceneObject.Add<MissionCelebrationController>(it =>
            (it.celebrationActivity, it.confettiSpawner, it.triggerObject) = (cheers, cheers.Get<ConfettiOnSceneEventSpawner>(), mission));
        return cheers;
    }

    /// <summary>Confetti alone, where the place has its own way to cheer.</summary>
    /// <param name="depth">How far behind the middle of the scene it flies.</param>
    public static void AddConfetti(Scene scene, SceneEvent achieved, float depth = 0) => scene.Create("Confetti").AddConfetti(achieved, depth);

    /// <summary>For designer events: <c>target.onHit.Call(party, it => it.Begin())</c>.</summary>
    public static void Begin(this CelebrationActivity party)
    {
        party.TriggerCelebration();
        party.Get<ConfettiOnSceneEventSpawner>()!.TriggerConfetti();
    }

    private static void AddConfetti(this SceneObject party, SceneEvent? achieved, float depth = 0) =>
        party.Add<ConfettiOnSceneEventSpawner>(confetti =>
        (confetti.confettiParticles, confetti.celebrationTriggerSceneEvent, confetti.zPos) =
            (Particles.ConfettiSpray.Get<ParticleSystem>(), achieved, depth));
}
