using System.Collections;
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>Somebody with a snowball in the hand, which the snow fun shows and hides.</summary>
internal interface ICanHoldSnowBall
{
    SceneObject SnowballInHandGO { get; }
}

/// <summary>Somebody who is told as soon as a snowball is on its way.</summary>
internal interface ICanHandleBeingShotAt
{
    void HanldeBeingShotAt(Character shootingCharacter, Projectile projectile);
}

/// <summary>Whoever may get into a snowball fight here: heroes, children, and Santa.</summary>
internal abstract class Snowballer : Character, ICanHoldSnowBall, ICanHandleBeingShotAt
{
    /// <summary>A ball that comes down farther than this from somebody's middle has missed.</summary>
    private const float Girth = 1;

    [Required] public SceneObject? snowballInHandGO;

    public SceneObject SnowballInHandGO => snowballInHandGO!;

    public virtual void HanldeBeingShotAt(Character shootingCharacter, Projectile projectile) =>
        StartRoutine(HanldeBeingShotAtCoroutine(shootingCharacter, projectile));

    public override bool IsIdle() => !IsInAir && base.IsIdle();

    protected override void OnWake()
    {
        base.OnWake();
        SnowballInHandGO.SetActive(false);
    }

    /// <summary>It is still in the air.</summary>
    protected virtual void SeeSnowballComing(Character shootingCharacter) { }

    /// <summary>Missed!</summary>
    protected virtual void Provoke() => Animator.SetTrigger("Provoke");

    private IEnumerator HanldeBeingShotAtCoroutine(Character shootingCharacter, Projectile projectile)
    {
        yield return null;
        SeeSnowballComing(shootingCharacter);
        while (projectile.SceneObject.ActiveInHierarchy && (projectile.Velocity.Y > 0 || projectile.Transform.Position.Y > Transform.Position.Y))
        {
            yield return null;
        }

        float missedBy = Utils.DistanceToRay(new Ray(Transform.Position, Transform.Up), projectile.Transform.Position);
        if (!IsInAir && !IsDragged && missedBy > Girth)
        {
            Log.Info($"{missedBy}");
            TurnTo(shootingCharacter.Transform.Position, Provoke);
        }
    }
}
