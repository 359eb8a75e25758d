/*
 * Carries a star along an arc for three seconds, then destroys it. Shoot, called on start, plays
 * the sound, lets the heroes look and starts Fly. Fly turns an offset around pivotPos and sets the
 * position from both in each frame, so whoever wants to move the star has to move the pivot, as
 * Warp does. Which hero marvelled last is kept in LastAdmirer on the stage, because the star
 * itself is gone by the time the next one comes.
 */
using System.Collections;
using quillory;
using Utils = quillory.prototyping_V2.Utils;

namespace Bravonauts.Places.WinterFun;

/// <summary>
/// Flies once in an arc over the sky. The heroes in sight turn to it, and one of all marvels, never the same twice in a row; nobody does if
/// he is out of sight.
/// </summary>
internal sealed class ShootingStar : Component
{
    private const float Seconds = 3;
    private const float SecondsToAppear = 0.2f;

    /// <summary>Before it has flown a little way its trail would be wider than long.</summary>
    private const float SecondsToFullTrail = 0.6f;
    private const float DegreesPerSecond = 30;
    private const float SpinPerSecond = 720;

    private static readonly Vector3 FromPivot = new(5, 20, 0);

    [Required] public Transform? headStarTransform;
    [Required] public TrailRenderer? trail;

    [Inject("main")]
    private readonly Camera mainCam = null!;

    private Vector3 pivotPos;

    public void Shoot()
    {
        Stage.Get<SoundSystem>().Fire("ShootingStar_pass", Transform);
        LetHeroesSee();
        StartRoutine(Fly());
    }

    /// <summary>
    /// Shifts the rest of the arc from the next frame on. It has an effect only after Fly has set
    /// the pivot.
    /// </summary>
    public void Warp(Vector3 warpVector) => pivotPos += warpVector;

    protected override void OnStart() => Shoot();

    private void LetHeroesSee()
    {
        LastAdmirer last = Stage.Get<LastAdmirer>();
        // Taken once, so the heroes turn to where the star began, while their eyes follow its
        // Transform.
        Vector3 place = Transform.Position;
        WinterHero[] heroes = [.. new WinterHero?[] { Starbrave.Instance, Thudd.Instance, Voltan.Instance }.OfType<WinterHero>()];
        // Drawn from all heroes but the last admirer, before anybody's visibility is checked. If
        // the one drawn is out of sight, nobody marvels and the old name stays.
        WinterHero? admirer = Utils.RandomElement(heroes.Where(hero => hero.SceneObject.Name != last.Name));
        foreach (WinterHero hero in heroes.Where(static hero => hero.IsVisible))
        {
            hero.TurnTo(place, () =>
            {
                if (hero == admirer)
                {
                    hero.ValorixAt(place);
                    last.Name = hero.SceneObject.Name;
                }

                hero.LookingController.SetTemporaryObjectOfInterest(Transform, 2.5f);
                // Only a hero who stands free looks back at the camera later; on a peg, in a hand
                // or in the air he is left as he is.
                if (!hero.IsDragged && !hero.IsInAir && !hero.ConnectivityAgent.AttachedPeg.Exists())
                {
                    hero.DoAfter(3, () => hero.TurnTo(mainCam.Transform.Position));
                }
            });
        }
    }

    private IEnumerator Fly()
    {
        float side = mainCam.WorldToViewport(Transform.Position).X >= 0.5f ? 1 : -1;
        Vector3 orbit = FromPivot with { X = FromPivot.X * side };
        // Chosen so that pivot and offset together give the present position, and the flight
        // begins without a jump. In the right half of the picture the pivot is 5 less in X and 20
        // lower; in the left half X and the turning are mirrored.
        pivotPos = Transform.Position - orbit;
        Vector3 size = Transform.LocalScale;
        float trailWidth = trail!.startWidth;
        for (float elapsed = 0; elapsed < Seconds; elapsed += Time.Delta)
        {
            // Gets up to full speed within the first 0.1 seconds. At 30 degrees a second the whole
            // flight makes a little under 90.
            float turn = Math.Clamp(elapsed * 10, 0, 1) * DegreesPerSecond * Time.Delta;
            orbit = Vector3.Transform(orbit, Rotations.About(Vector3.UnitZ, side * turn));
            Transform.Position = pivotPos + orbit;
            float shown = Math.Clamp(elapsed / SecondsToAppear, 0, 1);
            // The lower limit keeps the scale above zero in the first frame, where the easing
            // gives 0.
            Transform.LocalScale = size * MathF.Max(0.01f, Easing.Quadratic.Out(shown));
            headStarTransform!.LocalRotation *= Rotations.About(Vector3.UnitZ, SpinPerSecond * Time.Delta);
            headStarTransform.LocalScale = new Vector3(Easing.Back.Out(shown));
            // Grows evenly from nothing: after 0.3 seconds a trail of 0.9 is 0.45 wide.
            trail.startWidth = trailWidth * Math.Clamp(elapsed / SecondsToFullTrail, 0, 1);
            yield return null;
        }

        SceneObject.Destroy();
    }

    /// <summary>Who marvelled at the one before.</summary>
    private sealed class LastAdmirer : StageSystem
    {
        public string Name { get; set; } = "";
    }
}
