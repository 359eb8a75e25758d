/*
 * Carries a shooting star along an arc around a distant pivot, then destroys it. Shoot makes the
 * hero look and speak, and starts the flight. From waking until it is destroyed the star is
 * registered for warps, so it stays in its place in the picture when space is shifted.
 */
using System.Collections;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>Flies an arc across the sky, head over heels, and is gone.</summary>
internal sealed class OnTapShootingStar : Component, ICanWarp
{
    private const float Duration = 3;

    /// <summary>In degrees per second.</summary>
    private const float TopSpeed = 30;

    [Required] public Transform? headStarTransform;

    /// <summary>How wide its arc is.</summary>
    public Vector3 orbitVector = new(15, 60, 0);

    private Vector3 pivotPos;

    public void Shoot()
    {
        Transform.Fire("ShootingStar_pass");
        if (Voltan.Instance is { } hero)
        {
            hero.LookingController.SetTemporaryObjectOfInterest(Transform);
            hero.SayAfter(1, "voltan_wow");
        }

        StartRoutine(Fly());
    }

    public void Warp(Vector3 shift)
    {
        // The flight computes the position from the pivot in each frame, so shifting the star
        // alone would be undone at once.
        pivotPos += shift;
        Transform.ShiftBy(shift);
    }

    protected override void OnWake() => EndlessSpaceGenerator.Instance?.RegisterWarpable(this);

    protected override void OnDestroy() => EndlessSpaceGenerator.Instance?.UnregisterWarpable(this);

    private IEnumerator Fly()
    {
        // Always through the picture.
        int side = Voltan.Instance is { } hero && Transform.Position.X < hero.Transform.Position.X ? -1 : 1;
        // The pivot lies 60 below the star and 15 towards the hero's side, and the star turns
        // about it in that direction.
        Vector3 arm = orbitVector with { X = orbitVector.X * side };
        pivotPos = Transform.Position - arm;
        for (float elapsed = 0; elapsed < Duration; elapsed += Time.Delta)
        {
            // Full speed after a tenth of a second; in 3 seconds the arc comes to almost 90
            // degrees.
            float speed = Math.Clamp(elapsed * 10, 0, 1) * TopSpeed;
            arm = Vector3.Transform(arm, Rotations.About(Vector3.UnitZ, side * speed * Time.Delta));
            Transform.Position = pivotPos + arm;
            headStarTransform!.LocalRotation *= Rotations.About(Vector3.UnitZ, 720 * Time.Delta);
            // Stays 1 until the last 0.4 seconds, then shrinks to nothing: at 2.8 seconds it is
            // 0.5.
            float left = MathF.Min(1, (Duration - elapsed) / 0.4f);
            headStarTransform.LocalScale = new Vector3(quillory.Easing.Back.Out(Math.Clamp(elapsed / 0.2f, 0, 1)) * left);
            yield return null;
        }

        SceneObject.Destroy();
    }
}
