using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Animation;
using Bravonauts.Everyday;
using Bravonauts.SceneServices;

namespace Bravonauts.Content.Kits;

/// <summary>When the child has been quiet for a while, one of those who stand about calls and waves.</summary>
public static class Bystanders
{
    /// <param name="middle">Of the area in which they stand.</param>
    /// <param name="interruptions">After one of these the wait begins anew.</param>
    public static void AddTo(Scene scene, Vector3 middle, Vector3 size, params List<SceneEvent> interruptions)
    {
        SceneObject area = scene.Create("Bystanders");
        (area.Layer, area.Transform.Position) = (Layers.IgnoreRays, middle);
        area.Add<TraitBasedActorSource>(it => it.mustHaveTraits = [Traits.Humanoid, Traits.Idle]);
        area.Add<TraitBasedActorFilter>();
        area.Add<IdleActorInvitationToPlay>(it =>
        {
            (it.invitationDescriptor, it.interruptionSceneEvents_oneShots) = (Can.Do(Emotions.AttractAttention), interruptions);
            it.boxCollider = area.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (size, true));
        });
    }
}
