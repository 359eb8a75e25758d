using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Handling;
using Bravonauts.Older;

namespace Bravonauts.Content.Kits;

/// <summary>For a place with a wide lawn: people whom a finger drags over it run along on their own feet, instead of hanging in the air.</summary>
public static class LeadingFinger
{
    /// <summary>Where furniture begins. Farther back a finger means what stands there.</summary>
    private const float Back = 2.6f;

    /// <summary>Touches have to find the ground itself.</summary>
    private const float BelowGround = 0.02f;

    /// <param name="services">The object of <see cref="PlaySetServices"/>, with <see cref="PlaySetHandling"/>.</param>
    public static DraggingActivity AddTo(SceneObject services, float left, float right)
    {
        OlderAbilities.AddTo(services.Scene!);
        SceneObject ground = new("Ground to run on", services.Transform) { Layer = Abilities.GroundToRunOn };
        ground.Add<BoxCollider>(box =>
            (box.Center, box.Size) =
                (new Vector3((left + right) / 2, -0.5f - BelowGround, (PlaySetPaths.Front + Back) / 2),
                    new Vector3(right - left, 1, Back - PlaySetPaths.Front)));
        services.Add<TraitBasedActorFilter>(things => things.cannotHaveAny.Add(Traits.Humanoid));
        SceneObject finger = new("Leading finger", services.Transform);
        finger.Add<TraitBasedActorFilter>(people => people.mustHaveAll.Add(Traits.Humanoid));
        return finger.Add<DraggingActivity>(it =>
        {
            it.zPlane = PlaySetServices.DragPlane;

            // For tops of slides, which don't look for themselves.
            it.simpleBehaviourDescriptors.Add(new() { simpleBehaviourDescriptor = Can.Peg });
        });
    }
}
