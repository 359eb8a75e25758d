using System.Collections;

namespace Bravonauts.Places.WinterFun;

/// <summary>A snowball that flies in an arc until it touches something. Then it is gone, and can be thrown again.</summary>
internal sealed class Projectile : Component, ITriggerListener
{
    private const float Gravity = 9.8f;

    /// <summary>What touches nothing is gone once it is as deep as this below the ground.</summary>
    private const float Depth = -3;

    public ColliderAndProjectileEvent OnHitEvent = new();

    private Collider? colliderToIgnore;
    private int shootCoroutineID;

    public Vector3 Velocity { get; private set; }

    /// <param name="ignoreColider">Of whoever throws it.</param>
    public void Shoot(Vector3 origin, Vector3 velocity, float gravityMultiplier, Collider? ignoreColider)
    {
        SceneObject.SetActive(true);
        Transform.Position = origin;
        colliderToIgnore = ignoreColider;
        StartRoutine(ShootCoroutine(velocity, gravityMultiplier));
    }

    void ITriggerListener.OnTriggerEnter(Collider other)
    {
        if (other != colliderToIgnore)
        {
            Log.Info(other.SceneObject.Name);
            shootCoroutineID++;
            OnHitEvent.Raise((other, this));
            SceneObject.SetActive(false);
        }
    }

    private IEnumerator ShootCoroutine(Vector3 velocity, float gravityMultiplier)
    {
        int number = ++shootCoroutineID;
        Velocity = velocity;
        while (number == shootCoroutineID)
        {
            Transform.Position += Velocity * Time.Delta;
            Velocity -= Vector3.UnitY * (Gravity * gravityMultiplier * Time.Delta);
            if (Transform.Position.Y < Depth)
            {
                SceneObject.SetActive(false);
            }

            yield return null;
        }
    }

    /// <summary>What was hit, and by which snowball.</summary>
    public sealed class ColliderAndProjectileEvent : PrivateEvents.Slot<ColliderAndProjectileEvent, (Collider Hit, Projectile Snowball)>;
}
