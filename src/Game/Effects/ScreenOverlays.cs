using System.Numerics;
using R3;

namespace Bravonauts.Effects;

/// <summary>Grows over the screen and shrinks away.</summary>
public sealed class ScreenBlocker : Component
{
    private const float Seconds = 0.75f;

    /// <summary>Answers once when it covers the screen.</summary>
    public Observable<Unit> Show() => Cold.Defer(() =>
    {
        SceneObject.SetActive(true);
        return Scale(from: 0, to: 2);
    });

    /// <summary>Answers once when it is gone.</summary>
    public Observable<Unit> Hide() => Cold.Defer(() => Scale(from: 3, to: 0).Do(_ => SceneObject.SetActive(false)));

    private Observable<Unit> Scale(float from, float to)
    {
        Transform.LocalScale = new Vector3(from);
        return Transform.ScaleTo(to, Seconds).ToObservable(emitOnKill: true).AsUnitObservable();
    }
}

/// <summary>Turns a pivot and others on it, as long as it is on.</summary>
public sealed class Carousel : Component
{
    [Required] public Transform? mainPivot;
    public Transform[] secondaryPivots = [];

    /// <summary>Degrees per second about its own axes.</summary>
    public Vector3 mainPivotRotation;

    /// <inheritdoc cref="mainPivotRotation"/>
    public Vector3 secondaryPivotsRotation;

    private bool isOn;

    public void ToggleOnOff() => isOn = !isOn;

    protected override void OnUpdate()
    {
        if (!isOn)
        {
            return;
        }

        mainPivot!.Rotate(mainPivotRotation * Time.Delta);
        foreach (Transform pivot in secondaryPivots)
        {
            pivot.Rotate(secondaryPivotsRotation * Time.Delta);
        }
    }
}
