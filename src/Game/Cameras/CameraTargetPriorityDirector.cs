/*
 * Keeps a list of camera targets, picks one of them, and passes its positions and rotations on to
 * the camera driver. Adding or removing a target makes the choice anew, and both subscriptions
 * made in OnStart then switch to the chosen target's streams. Positions can be clamped on the way;
 * rotations go through unchanged.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Cameras;

/// <summary>Gives the camera to the target of the highest priority; among equals to the one that was there first.</summary>
public sealed class CameraTargetPriorityDirector : Component, ICameraTargetDirector, IInstaller
{
    /// <summary>The view that the scene has when nobody asks for another.</summary>
    public ICameraTarget? defaultCameraTarget;
    public bool useOptionalPosClamp;
    public float optionalMinYPos;
    public float optionalMaxYPos = 100;
    public float optionalMinXPos = -50;
    public float optionalMaxXPos = 50;

    private readonly ObservableList<ICameraTarget> cameraTargetCollection = new();
    private readonly HashSet<Component> watched = [];

    [Inject]
    private readonly ICameraDriver cameraDriver = null!;

    public ReadOnlyObservableList<ICameraTarget> CameraTargetCollection => cameraTargetCollection;

    /// <summary>
    /// Built on first use and then shared. Only changes of the list lead to a new choice; a target
    /// whose Priority changes while it is listed is not noticed until the next one.
    /// </summary>
    public ReadOnlyObservableValue<ICameraTarget?> ActiveCameraTarget => field ??= cameraTargetCollection.Each
        .Merge(cameraTargetCollection.Removed)
        .Select(_ => GetNewActiveCameraTarget())
        .ToValue(this);

    public void Install(Container container) => container.Bind<ICameraTargetDirector>(this);

    public void AddNewCameraTarget(ICameraTarget cameraTarget)
    {
        cameraTargetCollection.Add(cameraTarget);
        // RemoveCameraTarget leaves the component in this set, so adding it again does not
        // subscribe to its destruction twice.
        if (cameraTarget is Component component && watched.Add(component))
        {
            component.SceneObject.WhenDestroyed.Subscribe(_ => Forget(component, cameraTarget)).AddTo(this);
        }
    }

    public bool RemoveCameraTarget(ICameraTarget cameraTarget) => cameraTargetCollection.Remove(cameraTarget);

    public void SetUsePositionClamp(bool usePositionClamp) => useOptionalPosClamp = usePositionClamp;

    public void SetPositionClamp(float minY, float maxY, float minX, float maxX)
    {
        optionalMinYPos = minY;
        optionalMaxYPos = maxY;
        optionalMinXPos = minX;
        optionalMaxXPos = maxX;
    }

    protected override void OnStart()
    {
        // The default joins the end of the list, so a target of equal priority that was added
        // before OnStart wins over it.
        if (defaultCameraTarget != null)
        {
            AddNewCameraTarget(defaultCameraTarget);
        }

        // Without an active target nothing is sent, and the driver keeps the last view it was
        // told.
        ActiveCameraTarget.Select(static target => target?.TargetPositionStream.DistinctUntilChanged() ?? Observable.Empty<Vector3>())
            .Switch().Subscribe(position => cameraDriver.SetTargetPosition(Clamp(position))).AddTo(this);
        ActiveCameraTarget.Select(static target => target?.TargetRotationStream.DistinctUntilChanged() ?? Observable.Empty<Quaternion>())
            .Switch().Subscribe(cameraDriver.SetTargetRotation).AddTo(this);
    }

    /// <summary>
    /// Priorities 3, 5, 5 give the first 5, because only a greater one replaces the candidate. If
    /// all are below 0, the first in the list stays; an empty list gives null.
    /// </summary>
    private ICameraTarget? GetNewActiveCameraTarget()
    {
        ICameraTarget? candidate = cameraTargetCollection.Count > 0 ? cameraTargetCollection[0] : null;
        int best = -1;
        foreach (ICameraTarget target in cameraTargetCollection)
        {
            if (target.Priority > best)
            {
                (candidate, best) = (target, target.Priority);
            }
        }

        return candidate;
    }

    /// <summary>A target that has ended must not keep the camera.</summary>
    private void Forget(Component component, ICameraTarget cameraTarget)
    {
        watched.Remove(component);
        // The same target may have been added more than once, and a single Remove takes out just
        // one entry.
        while (cameraTargetCollection.Remove(cameraTarget))
        {
        }
    }

    /// <summary>
    /// The limits are read for each position that arrives, so new ones show only when the target
    /// next moves. Depth is never limited.
    /// </summary>
    private Vector3 Clamp(Vector3 position) => useOptionalPosClamp
        ? new Vector3(Clamp(position.X, optionalMinXPos, optionalMaxXPos), Clamp(position.Y, optionalMinYPos, optionalMaxYPos), position.Z)
        : position;

    /// <summary>Bounds that were set the wrong way round are no error.</summary>
    private static float Clamp(float value, float least, float most) => value < least ? least : MathF.Min(value, most);
}
