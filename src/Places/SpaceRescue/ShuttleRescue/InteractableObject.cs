using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>
/// A piece of the broken shuttle. A finger puts it back, or into the hero's hand, and he brings it there. Debris tumbles while nobody has
/// it.
/// </summary>
internal abstract class InteractableObject : Component
{
    [Required] public AstronautRescueActivity? activity;
    [Required] public DragAndConnectAgent? connectivityAgent;

    /// <summary>Where it belongs. Of two that are alike, either will do.</summary>
    public List<SnapPeg> snapPegs = [];

    /// <summary>From its peg to where the hero delivers it.</summary>
    public Vector3 deliveredFrom;

    /// <summary>Degrees a second.</summary>
    public float angularSpeed = 20;

    private Vector3 randomRotationDir;

    public DragAndConnectAgent ConnectivityAgent => connectivityAgent!;

    public bool IsInPlace => !ConnectivityAgent.IsDragged && ConnectivityAgent.AttachedPeg is { IsHoldPeg: false };

    protected AstronautRescueActivity Activity => activity!;

    /// <summary>A new mission begins.</summary>
    public virtual void InitValues()
    {
        SceneObject.SetActive(true);
        randomRotationDir = Rng.OnSphere() * angularSpeed;
    }

    protected virtual void OnDragBegin() { }

    /// <summary>The hero has it, perhaps with a finger still on it.</summary>
    protected abstract void OnTaken();

    /// <summary>It clicks on where it belongs, perhaps with a finger still on it.</summary>
    protected abstract void OnAttachedSpaceShuttle();

    /// <summary>It is back where it belongs, and stays.</summary>
    protected abstract void OnSpaceShuttleDragEnd();

    /// <summary>It has left its place or his hand, or was let go anywhere.</summary>
    protected virtual void OnRemoved() { }

    protected override void OnWake()
    {
        ConnectivityAgent.onPointerClick.Listen(_ => Activity.HandleInteractableObjectTap(this));
        ConnectivityAgent.onDragBegin.Listen(_ => OnDragBegin());
        ConnectivityAgent.onDragEnd.Listen(_ => HandleDragEnd());
        ConnectivityAgent.onAttachedToPeg.Listen(HandleAttachedToPeg);
        ConnectivityAgent.onRemovedFromPeg.Listen(_ =>
        {
            if (!Activity.IsPlaying)
            {
                OnRemoved();
            }
        });
    }

    protected override void OnUpdate()
    {
        if (angularSpeed > 0 && !Activity.IsPlaying && !ConnectivityAgent.IsDragged && !ConnectivityAgent.AttachedPeg.Exists())
        {
            Transform.Rotate(randomRotationDir * Time.Delta);
        }
    }

    private void HandleAttachedToPeg(SnapPeg peg)
    {
        if (Activity.IsPlaying)
        {
            return;
        }

        if (peg.IsHoldPeg)
        {
            OnTaken();
            return;
        }

        OnAttachedSpaceShuttle();
        Voltan.Instance?.Say("voltan_yay");
        if (!ConnectivityAgent.IsDragged)
        {
            Settle();
        }
    }

    private void HandleDragEnd()
    {
        Activity.HandlePieceDragEnd(ConnectivityAgent);
        if (ConnectivityAgent.AttachedPeg.OrNull() is not { } peg)
        {
            OnRemoved();
        }
        else if (!peg.IsHoldPeg)
        {
            Settle();
        }
    }

    private void Settle()
    {
        if (Activity.IsPlaying)
        {
            return;
        }

        OnSpaceShuttleDragEnd();
        Activity.CheckMissionComplete();
    }
}
