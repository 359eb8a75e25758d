using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Looking;

/// <summary>
/// Turns the head's own bone to what a character looks at, for figures whose animator can't do it. Made for those who face the child.
/// Left alone it looks here and there.
/// </summary>
public sealed class LookAtComponent : Component, ILookAtComponent
{
    [Required] public Transform? head;
    public LookAtSettingsSo? settings;

    private Transform target = null!;
    private Quaternion pose;
    private float lookAroundTimer = 1;
    private bool lookingAround = true;

    public void SetTarget(Vector3 point)
    {
        lookingAround = false;
        target.Position = point;
    }

    public void LookAround()
    {
        lookingAround = true;
        target.Position = head!.Position + new Vector3(Rng.InDisc(), 0);
        lookAroundTimer = Rng.Range(settings!.Vo.LookAroundInterval.X, settings.Vo.LookAroundInterval.Y);
    }

    protected override void OnWake()
    {
        settings ??= new LookAtSettingsSo();
        pose = head!.LocalRotation;
        SceneObject marker = SceneObject.Scene!.Create($"{SceneObject.Name}_lookAtTarget");
        target = marker.Transform;
        target.Position = head.Position;
    }

    protected override void OnStart()
    {
        if (lookingAround)
        {
            LookAround();
        }
    }

    protected override void OnLateUpdate()
    {
        if (lookingAround && (lookAroundTimer -= Time.Delta) <= 0)
        {
            LookAround();
        }

        // From its own last pose: the animator puts the bone back in every frame.
        pose = Quaternion.Slerp(pose, Goal(), Math.Clamp(Time.Delta * settings!.Vo.Smoothing, 0, 1));
        head!.LocalRotation = pose;
    }

    protected override void OnDestroy()
    {
        if (target.Exists())
        {
            target.SceneObject.Destroy();
        }
    }

    /// <summary>The head's bone looks away from the target, as seen by a body that is turned to the child.</summary>
    private Quaternion Goal()
    {
        Vector3 aim = (head!.Position - target.Position - settings!.Vo.TargetOffset).Normalized();
        Vector3 wanted = Rotations.ToEuler(Rotations.Look(aim));
        Vector3 now = Rotations.ToEuler(pose);
        Vector2 most = settings.Vo.LookLimit;
        return Rotations.FromEuler(-Toward(now.X, wanted.X, most.X), Toward(now.Y, wanted.Y, most.Y), 0);
    }

    private static float Toward(float now, float wanted, float most) => now + Math.Clamp(Rotations.DeltaAngle(now, wanted), -most, most);
}
