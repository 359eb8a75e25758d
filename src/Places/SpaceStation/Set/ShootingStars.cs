/*
 * Lays one wide touch box across the sky and lets a star with a glowing trail fall through each
 * point that is touched. AddTo builds box and component together, as OnStart needs the box's touch
 * input.
 */
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Behind all that can be touched out there: a star falls wherever a finger points at the sky.</summary>
internal sealed class ShootingStars : Component
{
    private const float Distance = 56;
    private const float Seconds = 0.8f;

    private static readonly Vector3 Fall = new(-17, -7, 0);

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public static void AddTo(Scene scene)
    {
        SceneObject sky = scene.Create("Sky to touch", new Vector3(0, 0, Distance));
        sky.AddTouchBox(default, new Vector3(240, 140, 0.2f));
        sky.Add<ShootingStars>();
    }

    protected override void OnStart() => GetInChildren<ITouchInputComponent>()!.OnPointerDown.Subscribe(touch =>
    {
        // The depth counts from the camera to the sky: with the camera at z -10 it is 66, which
        // ends at 56.
        Vector3 place = mainCamera.ScreenToWorld(new Vector3(touch.Position, Distance - mainCamera.Transform.Position.Z));
        // Starts half a fall before the finger's point and ends half a fall behind it. With
        // OutSine it passes the finger after about a third of the time.
        Transform star = SceneObject.Scene!.Create("Shooting star", place - Fall / 2).Transform;
        star.SceneObject.Add<TrailRenderer>(trail =>
        {
            (trail.SharedMaterial, trail.addsLight, trail.destroysItself) = (EffectPictures.Ribbon, true, true);
            (trail.startWidth, trail.endWidth, trail.lifetime) = (0.9f, 0, 0.5f);
            trail.endColor = Color.FromHex("FFE27A").WithAlpha(0);
        });
        star.MoveTo(place + Fall / 2, Seconds).Ease(Ease.OutSine);
        Transform.PlaySound("sfx_star");
    }).AddTo(this);
}
