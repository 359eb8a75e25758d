using Bravonauts.BrickBuilding;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>A tap on bricks sends a projectile there, and what it hits flies apart.</summary>
public sealed class BAPDestroyer : Component
{
    private const float SecondsUntilGone = 2;

    /// <summary>It goes off this far before the bricks.</summary>
    private const float Early = 0.5f;
    private const float BeforeCamera = 1;
    private const float ChanceToComeLoose = 0.5f;

    /// <summary>So far towards the child loose bricks begin to fly: right before the wall they would click in again.</summary>
    private const float BeforeWall = 0.3f;

    [Required] public BuildYourOwnController? controller;

    /// <summary>The next projectile. As long as there is none, nothing is shot.</summary>
    public BapProjectileData? projectilePrefab;

    /// <summary>Units per second.</summary>
    public float projectileSpeed = 18;
    public SceneEvent? hitSceneEvent;

    /// <summary>Projectiles come from where the child is.</summary>
    [Required] public Camera? mainCamera;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    public void SetProjectilePrefab(BapProjectileData projectile) => projectilePrefab = projectile;

    public void BlastBricks(Vector3 hitPosition)
    {
        if (projectilePrefab == null)
        {
            return;
        }

        // Right before the camera even the smallest would fill the picture.
        Vector3 eye = mainCamera!.Transform.Position;
        BapProjectileData projectile = projectilePrefab.Spawn(eye + (hitPosition - eye).Normalized() * BeforeCamera, Quaternion.Identity);
        Vector3 way = hitPosition - projectile.Transform.Position;
        projectile.Get<Body>()!.AddForce(way.Normalized() * projectileSpeed, ForceMode.Impulse);
        projectile.FireSound();

        TrailRenderer? trail = projectile.Get<TrailRenderer>();
        trail?.isEmitting = false;
        projectile.Transform.GrowIn().Ease(Ease.InQuad).OnComplete(() => trail?.isEmitting = true);
        After.Seconds(MathF.Max(0, (way.Length() - Early) / projectileSpeed)).Subscribe(_ => Explode(projectile, hitPosition)).AddTo(this);
    }

    /// <summary>Takes one brick out of the wall. All that rests on it comes loose.</summary>
    public void DestroyBrick(BuildYourOwnBrick brick)
    {
        if (!brick.CurrentlyPegging)
        {
            return;
        }

        ReleaseAllOn(brick);
        controller!.DestroyBrick(brick);
    }

    protected override void OnStart() =>
        controller!.touchInputComponent.OnPointerClick.Subscribe(pointer => BlastBricks(pointer.Hit.Point)).AddTo(this);

    private void Explode(BapProjectileData projectile, Vector3 place)
    {
        projectile.HitSound();
        projectile.CreateVFX(projectile.Transform.Position, null);
        if (hitSceneEvent != null)
        {
            sceneEvents.OneShot(hitSceneEvent);
        }

        After.Seconds(SecondsUntilGone).Subscribe(_ => projectile.SceneObject.Destroy()).AddTo(projectile);
        BuildYourOwnBrick[] bricks = [.. controller!.spawnedBricks.Where(static brick => brick is { IsDestroyed: false, IsLeaving: false })];
        foreach (BuildYourOwnBrick brick in bricks.Where(brick => Vector3.Distance(brick.CentralPosition, AtDepthOf(brick)) < projectile.MaxRadius))
        {
            ReleaseWithSome(brick);
        }

        controller.ReleaseFloatingBricks();
        Array.ForEach(bricks, brick => Push(brick, AtDepthOf(brick), projectile));

        Vector3 AtDepthOf(BuildYourOwnBrick brick) => place with { Z = brick.Transform.Position.Z };
    }

    /// <summary>Of what rests on it, some comes loose by itself; the rest falls with it.</summary>
    private void ReleaseWithSome(BuildYourOwnBrick brick)
    {
        Release(brick);
        for (int i = brick.ChildrenBricks.Count - 1; i >= 0; i--)
        {
            ShakeOff(brick.ChildrenBricks[i]);
        }
    }

    private void ShakeOff(BuildYourOwnBrick brick)
    {
        for (int i = brick.ChildrenBricks.Count - 1; i >= 0; i--)
        {
            ShakeOff(brick.ChildrenBricks[i]);
        }

        if (Rng.Value < ChanceToComeLoose)
        {
            Release(brick);
        }
    }

    private void ReleaseAllOn(BuildYourOwnBrick brick)
    {
        for (int i = brick.ChildrenBricks.Count - 1; i >= 0; i--)
        {
            BuildYourOwnBrick above = brick.ChildrenBricks[i];
            ReleaseAllOn(above);
            Release(above);
        }
    }

    private void Release(BuildYourOwnBrick brick)
    {
        bool wasInWall = brick.CurrentlyPegging;
        controller!.TakeOff(brick);
        brick.SetConstraints(Freeze.None);
        if (wasInWall)
        {
            brick.Transform.Position -= new Vector3(0, 0, BeforeWall);
        }
    }

    private static void Push(BuildYourOwnBrick brick, Vector3 place, BapProjectileData projectile)
    {
        Vector3 offset = brick.CentralPosition + Vector3.UnitY / 2 - place;
        float distance = offset.Length();
        if (distance >= projectile.MaxRadius || brick is { CurrentlyPegging: true, CurrentlyHeld: false })
        {
            return;
        }

        float slope = MathF.Max(projectile.MaxRadius - projectile.InnerRadius, 0.001f);
        float strength = Math.Clamp(1 - (distance - projectile.InnerRadius) / slope, 0, 1);
        Vector3 force = (offset.Normalized() * projectile.RadialForceMultiplier + projectile.ForwardForce) * strength;
        brick.AddForce(force, ForceMode.Force);
        brick.AddTorque(Vector3.Cross(offset, force) * projectile.TorqueMultiplier, ForceMode.Force);
    }
}
