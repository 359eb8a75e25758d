using System.Collections;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>Something that blasts can hit.</summary>
internal interface IProjectileHitHandler
{
    /// <param name="hitForce">How fast the blast came, and from where.</param>
    void HandleProjectileHit(Vector3 hitWorldPos, Vector3 hitForce);
}

/// <summary>
/// A blast that leaves the hand slowly and sideways, and homes in harder every moment. It rests where it ended until it is shot again.
/// </summary>
internal sealed class BlastProjectile : Component, ICanWarp
{
    private const float LaunchSpeed = 10;

    /// <summary>Without a target.</summary>
    private const float LongestFlight = 3;

    public float speed = 30;
    public float blastDistance = 0.5f;
    public List<TrailRenderer> trails = [];

    /// <summary>Seen only while it flies.</summary>
    [Required] public SceneObject? look;

    private int shots;

    public void ShootOnTarget(Ray start, Transform target) => StartRoutine(Follow(start, target));

    public void Warp(Vector3 shift) => Transform.ShiftBy(shift);

    protected override void OnWake() => Show(false);

    private IEnumerator Follow(Ray start, Transform target)
    {
        int shot = ++shots;
        Transform.Position = start.Origin;
        trails.ForEach(static trail => trail.Clear());
        Show(true);
        EndlessSpaceGenerator.Instance?.RegisterWarpable(this);
        Vector3 velocity = start.Direction * LaunchSpeed;
        Vector3 way = target.Position - start.Origin;
        for (float elapsed = Time.Delta; shot == shots; elapsed += Time.Delta)
        {
            velocity = Bend(velocity, way.Normalized() * speed, Math.Clamp(Time.Delta * (speed + speed * elapsed), 0, 1));
            Transform.Position += velocity * Time.Delta;
            if (target.Exists() && target.SceneObject.ActiveInHierarchy)
            {
                way = target.Position - Transform.Position;
                if (way.Length() < blastDistance)
                {
                    target.GetInParents<IProjectileHitHandler>()?.HandleProjectileHit(Transform.Position, velocity);
                    break;
                }
            }
            else if (elapsed > LongestFlight)
            {
                break;
            }

            yield return null;
        }

        if (shot == shots)
        {
            Show(false);
            EndlessSpaceGenerator.Instance?.UnregisterWarpable(this);
        }
    }

    /// <summary>Turns the one towards the other, and makes it as long.</summary>
    private static Vector3 Bend(Vector3 from, Vector3 to, float share)
    {
        Quaternion turn = Quaternion.Slerp(Quaternion.Identity, Rotations.FromTo(from, to), share);
        return Vector3.Transform(from.Normalized(), turn) * float.Lerp(from.Length(), to.Length(), share);
    }

    private void Show(bool isFlying)
    {
        look!.SetActive(isFlying);
        trails.ForEach(trail => trail.isEmitting = isFlying);
    }
}
