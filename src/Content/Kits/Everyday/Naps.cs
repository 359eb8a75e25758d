using Bravonauts.Casting;
using Bravonauts.Everyday;

namespace Bravonauts.Content.Kits;

/// <summary>Who is left alone falls asleep where it stands.</summary>
public static class Naps
{
    /// <param name="sleepers">Whoever has one of these.</param>
    public static IdleSleepingActivity AddTo(Scene scene, params List<Trait> sleepers)
    {
        SceneObject alone = scene.Create("Left alone");
        alone.Add<TraitBasedActorSource>(it => (it.mustHaveTraits, it.mustHaveAnyTraits) = ([Traits.Idle], sleepers));
        return alone.Add<IdleSleepingActivity>(it => it.actorSourceObj = alone);
    }
}
