using Bravonauts.Cameras;

namespace Bravonauts.Places.Underwater;

/// <summary>The picture moves softly, but whoever shoots off, as to somebody far below him, takes it along before he is out of it.</summary>
internal sealed class HurriesAfterHero : Component
{
    // How slowly it follows.
    private const float Diving = 4;
    private const float Quick = 3;
    private const float Soft = 40;

    /// <summary>From the middle of the picture, as a share of its size. From there on it hurries more and more.</summary>
    private const float Near = 0.3f;
    private const float Far = 0.42f;

    [Required] public MonoActor? hero;
    [Required] public SmoothCameraDriver? cameraDriver;

    /// <summary>He dives faster than the picture usually moves.</summary>
    [Required] public VuwIntroActivity? intro;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    protected override void OnUpdate()
    {
        if (intro!.IsUnderWay)
        {
            cameraDriver!.SetPositionDamping(Diving);
            return;
        }

        var place = Vector2.Abs(mainCamera.WorldToViewport(hero!.Transform.Position).XY() - new Vector2(0.5f));
        float share = hero.Has(Traits.Dragged) ? 0 : Math.Clamp((MathF.Max(place.X, place.Y) - Near) / (Far - Near), 0, 1);
        cameraDriver!.SetPositionDamping(float.Lerp(Soft, Quick, share));
    }
}
