using System.Collections;
using Bravonauts.Stories;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>
/// Something to do in space. It has the hero and the camera for as long as it is on, goes along when space is moved,
/// and gives him back when it is switched off, whatever was going on.
/// </summary>
internal abstract class SpaceActivity : ActivityController, ICanWarp, IStory
{
    /// <summary>The share of the picture in which whoever counts stays. A finger at the edge has to lead him out of it.</summary>
    protected static readonly Vector2 FlightArea = new(0.5f, 0.75f);

    [Required] public Voltan? voltan;
    [Required] public CameraDemo? cameraDemo;
    [Required] public CameraFocusPoint? dynamicCameraFocusPoint;

    /// <summary>Whom a finger leads away, also from the middle of a show, the picture follows soon.</summary>
    private const float SecondsToFollowFinger = 0.3f;

    private Vector2 defaultFocusArea;
    private Routine? focusing;

    /// <summary>How far it is, for as long as it has the hero. None if it is no story.</summary>
    protected virtual object? Step => null;

    protected Voltan Hero => voltan!;

    protected JetBootsFlyingAgent Boots => voltan!.JetBootsFlyingAgent;

    protected bool HasHero => voltan.Exists() && voltan!.CurrentActivity == this;

    object? IStory.Progress => HasHero ? Step : null;

    IEnumerable<object?>? IStory.Toys => [this, voltan];

    public virtual void Warp(Vector3 shift) => Transform.ShiftBy(shift);

    public override void HandleActivityExit(Brickling character)
    {
        focusing?.Stop();
        cameraDemo!.SetFocusCorrection(defaultFocusArea, includeVertical: false);
    }

    /// <summary>Shows what is around a thing, and keeps somebody in the picture.</summary>
    public void CameraFocus(Transform targetOnScreen, Transform focusCamera, Vector2? area = null)
    {
        Vector3 above = new(0, 0.65f, 0);
        KeepInPicture(targetOnScreen, area ?? FlightArea, () => focusCamera.Exists() ? focusCamera.ToWorldPoint(above) : null);
    }

    /// <summary>Whom the hero has left has no say any more in what is seen.</summary>
    /// <param name="target">Gives way to the hero while a finger leads him.</param>
    /// <param name="middle">Of the picture, asked every frame; where there is none, it stays.</param>
    protected void KeepInPicture(Transform target, Vector2 area, Func<Vector3?> middle)
    {
        if (!HasHero)
        {
            return;
        }

        cameraDemo!.SetOverrideFocusPoint(dynamicCameraFocusPoint!);
        cameraDemo.SetFocusCorrection(area, includeVertical: true);
        focusing?.Stop();
        focusing = cameraDemo.StartRoutine(Focus(target, middle));
    }

    protected void After(float seconds, Action action) => StartRoutine(Utils.DoAfter(seconds, action));

    protected override void OnWake()
    {
        defaultFocusArea = cameraDemo!.FocusCorrectionArea;
        EndlessSpaceGenerator.Instance?.RegisterWarpable(this);
    }

    protected override void OnDisable()
    {
        if (!IsDestroyed && voltan.Exists())
        {
            voltan!.Leave(this);
        }
    }

    private IEnumerator Focus(Transform target, Func<Vector3?> middle)
    {
        while (true)
        {
            dynamicCameraFocusPoint!.Transform.Position = middle() ?? dynamicCameraFocusPoint.Transform.Position;

            // By whatever of him is nearer to an edge: else it would rest where a finger near that edge has him half outside.
            bool isHero = Hero.IsDragged || target == Hero.Transform;
            bool isHigh = Boots.Transform.Position.Y > cameraDemo!.Transform.Position.Y;
            cameraDemo.TargetTransform = !isHero ? target : isHigh ? Boots.upperEnd : Hero.Transform;
            if (Hero.IsDragged)
            {
                cameraDemo.OverrideSmoothingThisFrame(SecondsToFollowFinger);
            }

            yield return null;
        }
    }
}
