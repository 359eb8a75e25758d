/*
 * Spawns a hook at the grab point for one ride, with trail and sparks as its children, and ties
 * its removal to the rider's stay. The constructor leaves both effects idle; HangOn then moves the
 * hook to the rider's own anchor and starts them.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Effects;

namespace Bravonauts.Rides;

/// <summary>What is seen above a rider: a hook with sparks and a trail. It goes when the rider does.</summary>
internal sealed class ZiplineGear
{
    private readonly SceneObject? hook;
    private readonly SceneObject? trail;
    private readonly ParticleSystem? sparks;

    public ZiplineGear(ZiplineActivity zipline, Stay rider, Vector3 grabPoint, Vector3 trailOffset, Vector3 backwards)
    {
        zipline.hookSpawnParticles?.Burst(grabPoint, Quaternion.Identity);
        // Without a hook prefab the fields stay null and HangOn does nothing; only the burst is
        // seen.
        if (zipline.hookPrefab is not { } template)
        {
            return;
        }

        hook = template.Spawn(grabPoint, Quaternion.Identity);
        rider.Undo(hook.Destroy);
        trail = zipline.trailParticles?.Spawn(grabPoint + trailOffset, Quaternion.Identity, hook.Transform);
        trail?.SetActive(false);
        sparks = zipline.sparksParticles?.Spawn(grabPoint, Rotations.Look(backwards), hook.Transform, static copy => copy.playsOnEnable = false);
        rider.Undo(LeaveSparks);
    }

    public void HangOn(IAnchoringComponent rider)
    {
        if (hook != null)
        {
            rider.SetChild(hook.Transform, AnchoringComponent.OwnAnchor);
            trail?.SetActive(true);
            sparks?.Play();
        }
    }

    /// <summary>Those that fly already burn out.</summary>
    private void LeaveSparks()
    {
        if (sparks.Exists())
        {
            // As children of the hook the sparks would be destroyed with it. Once detached they no
            // longer go with it, so they need their own removal.
            sparks.Transform.SetParent(null);
            sparks.Stop();
            sparks.SceneObject.DestroyAfter(2);
        }
    }
}
