using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Cameras;

/// <summary>
/// Answers for the older camera in a place whose picture goes along with the child as it does today. Anchors say which part is in the picture.
/// The first group of settings is the usual picture; the second shows more of the part, for a fight, and goes on to the next part with the
/// child's hero.
/// </summary>
public sealed class InGameCameraViews : Component, IInGameCameraController, IInstaller
{
    private const int Fight = 1;

    /// <summary>Views are for resting: whoever passes several stays a moment at each.</summary>
    private const float LeastSeconds = 1.5f;

    /// <summary>A share of the picture's half: who is farther out takes the picture along.</summary>
    private const float Edge = 0.86f;

    [Required] public List<CameraTarget> cameraTargets = [];

    /// <summary>One for each anchor, in the same order, of a higher priority than the usual view.</summary>
    [Required] public List<FittingCameraTarget> fightViews = [];

    private readonly ObservableValue<CameraTarget?> currentCameraTarget = new();

    [Inject]
    private readonly ICameraDriver driver = null!;

    [Inject]
    private readonly ICameraTargetDirector director = null!;

    [Inject]
    private readonly IActorActivityTracker tracker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private FittingCameraTarget? shown;
    private float restsUntil;
    private bool isAway;

    public ReadOnlyObservableValue<CameraTarget?> CurrentCameraTarget => currentCameraTarget;

    public void Install(Container container) => container.Bind<IInGameCameraController>(this);

    /// <summary>Whoever does this shows something else than this place: nothing of it is in the picture meanwhile.</summary>
    public void PauseCameraMovement()
    {
        driver.PauseCameraMovement();
        isAway = true;
        Look();
    }

    public void ResumeCameraMovement()
    {
        driver.ResumeCameraMovement();
        isAway = false;
        Look();
    }

    public void SetNewCameraSettingsGroup(int newIndex) => Show(newIndex == Fight ? fightViews[IndexOfNearest(mainCamera.Transform.Position.X)] : null);

    public void TeleportToTarget(int index) => driver.TeleportTo(mainCamera.Transform.Position with { X = cameraTargets[index].ReferencePoint.X });

    protected override void OnWake() => Look();

    protected override void OnUpdate()
    {
        Look();
        if (shown != null && Time.Now >= restsUntil && tracker.LastActiveHero.Value?.Actor is { } hero && hero.Exists())
        {
            FollowTo(hero.Place());
        }
    }

    private void Look() => currentCameraTarget.Value = isAway ? null : cameraTargets[IndexOfNearest(mainCamera.Transform.Position.X)];

    private void FollowTo(Vector3 hero)
    {
        if (MathF.Abs(mainCamera.WorldToViewport(hero).X - 0.5f) > Edge / 2)
        {
            Show(fightViews[IndexOfNearest(hero.X)]);
        }
    }

    private void Show(FittingCameraTarget? view)
    {
        if (view == shown)
        {
            return;
        }

        // The next one first, or the usual view would have the camera for a moment.
        if (view != null)
        {
            director.AddNewCameraTarget(view);
        }

        if (shown != null)
        {
            director.RemoveCameraTarget(shown);
        }

        (shown, restsUntil) = (view, Time.Now + LeastSeconds);
    }

    private int IndexOfNearest(float x)
    {
        int nearest = 0;
        for (int i = 1; i < cameraTargets.Count; i++)
        {
            if (MathF.Abs(cameraTargets[i].ReferencePoint.X - x) < MathF.Abs(cameraTargets[nearest].ReferencePoint.X - x))
            {
                nearest = i;
            }
        }

        return nearest;
    }
}
