/*
 * Lets a star in the sky be touched: it spawns a shooting star in its place, hides, and comes back
 * after eight seconds. OnPointerDown hides it and schedules FadeIn, which shows it again and
 * raises its alpha over half a second.
 */
using System.Collections;
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>A star in the sky. Touched, it shoots off, and after a while there is a new one.</summary>
internal sealed class StarTappable : Component, IPointerDownHandler
{
    private const float SecondsAway = 8;
    private const float SecondsOfFadeIn = 0.5f;

    [Required] public ShootingStar? shootingStarPrefab;

    /// <summary>How far away it flies.</summary>
    public float castingPlaneZValue = 24;
    [Required] public SpriteRenderer? spriteRenderer;
    [Required] public Collider? touch;

    [Inject("main")]
    private readonly Camera mainCam = null!;

    private Color fullColor;

    public void OnPointerDown(PointerData data)
    {
        Transform.PlaySound("sfx_Zbv_star_tap");
        Vector3 eye = mainCam.Transform.Position;
        // Follows the line from the camera through this star to the plane at castingPlaneZValue,
        // so the shooting star begins just where the touched one was seen, though at another
        // depth.
        Vector3 place = Utils.GetPlaneAndRayIntersectionPoint(Planes.Through(new Vector3(0, 0, castingPlaneZValue), -Vector3.UnitZ),
            new Ray(eye, (Transform.Position - eye).Normalized()));
        shootingStarPrefab!.Spawn(place, Quaternion.Identity);
        SetShown(false);
        StartRoutine(Utils.DoAfter(SecondsAway, FadeIn));
    }

    public void FadeIn()
    {
        SetShown(true);
        StartRoutine(FadeInSteps());
    }

    protected override void OnStart() => fullColor = spriteRenderer!.color;

    /// <summary>
    /// Picture and collider go together, so a hidden star can't be touched again.
    /// </summary>
    private void SetShown(bool b) => (spriteRenderer!.Enabled, touch!.Enabled) = (b, b);

    private IEnumerator FadeInSteps()
    {
        for (float elapsed = 0; elapsed < SecondsOfFadeIn; elapsed += Time.Delta)
        {
            spriteRenderer!.color = fullColor.WithAlpha(fullColor.A * elapsed / SecondsOfFadeIn);
            yield return null;
        }

        // The loop ends before the share reaches 1, so the full colour is set here.
        spriteRenderer!.color = fullColor;
    }
}
