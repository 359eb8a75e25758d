using Bravonauts.Cameras;

namespace Bravonauts.Places.Underwater;

/// <summary>The picture moves softly, but whoever shoots off, as to somebody far below him, takes it along before he is out of it.</summary>
internal sealed class HurriesAfterHero : Component
{
    // How slowly it follows.
    private const float Diving = 4;
    private const float Quick = 10;
    private const float Soft = 40;

    /// <summary>From the middle of the picture, as a share of its size. From there on it hurries more and more.</summary>
    private const float Near = 0.3f;
    private const float Far = 0.5f;

    /// <summary>Where he will be by then counts: so the picture has time to set out gently.</summary>
    private const float SecondsAhead = 0.2f;

    [Required] public MonoActor? hero;
    [Required] public SmoothCameraDriver? cameraDriver;

    /// <summary>He dives faster than the picture usually moves.</summary>
    [Required] public VuwIntroActivity? intro;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Vector2 lastPlace;

    protected override void OnUpdate()
    {
        Vector2 place = mainCamera.WorldToViewport(hero!.Transform.Position).XY() - new Vector2(0.5f);
        var farthest = Vector2.Max(Vector2.Abs(place), Vector2.Abs(place + (place - lastPlace) * (SecondsAhead * Clock.FramesPerSecond)));
        lastPlace = place;
        if (intro!.IsUnderWay)
        {
            cameraDriver!.SetPositionDamping(Diving);
            return;
        }

        float share = hero.Has(Traits.Dragged) ? 0 : Math.Clamp((MathF.Max(farthest.X, farthest.Y) - Near) / (Far - Near), 0, 1);
        cameraDriver!.SetPositionDamping(float.Lerp(Soft, Quick, share));
    }
}
