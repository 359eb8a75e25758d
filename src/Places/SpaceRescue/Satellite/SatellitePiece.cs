using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>One of the three pieces of a satellite. Loose it turns slowly; the dish turns as long as it works, and sends waves.</summary>
internal sealed class SatellitePiece : Component
{
    private const float WorkingSpin = 60;
    private const float FunnySpin = 360;

    /// <summary>Takes the next piece. None on the dish.</summary>
    public SnapPeg? snapPeg;
    [Required] public DragAndConnectAgent? connectivityAgent;

    /// <summary>Only the dish has them.</summary>
    public RadioWaves? radioWaves;
    public float timeBetweenWaves = 3;

    /// <summary>The look alone, so that pegs and hands hold still.</summary>
    [Required] public Transform? spinning;

    private float angularSpeed;
    private float dishSpeed;
    private bool canRotate;
    private bool isPlayingFunnySatellite;
    private int direction = 1;

    public DragAndConnectAgent ConnectivityAgent => connectivityAgent!;

    public bool IsDish => radioWaves != null;

    /// <summary>The topmost piece of the stack on this one.</summary>
    public SatellitePiece Top => snapPeg?.AttachedObject.OrNull()?.Get<SatellitePiece>() is { } next ? next.Top : this;

    /// <summary>The lowest piece of the stack that it is part of.</summary>
    public SatellitePiece Root => ConnectivityAgent.AttachedPeg.OrNull()?.GetInParents<SatellitePiece>() is { } below ? below.Root : this;

    /// <summary>Goes on top of the other one's stack, unless that ends with the dish.</summary>
    public bool TryConnectTo(SatellitePiece other)
    {
        if (other.Top.snapPeg is not { } peg)
        {
            return false;
        }

        ConnectivityAgent.AttachToPeg(peg);
        return true;
    }

    public void Rotate(bool isLoose) => canRotate = isLoose;

    public void Reset()
    {
        StopAllRoutines();
        angularSpeed = Rng.Range(15, 25);
        dishSpeed = 0;
        canRotate = false;
        isPlayingFunnySatellite = false;
        spinning!.LocalRotation = Quaternion.Identity;
    }

    public void PlayDishEffects()
    {
        dishSpeed = WorkingSpin * direction;
        StopAllRoutines();
        StartRoutine(Work());
    }

    public void StopPlayDishEffects()
    {
        dishSpeed = 0;
        StopAllRoutines();
    }

    public void PlayBrokenEffects() => StartRoutine(Crackle());

    public void FunnySatelliteTap()
    {
        if (IsDish && !isPlayingFunnySatellite)
        {
            direction = -direction;
            StartRoutine(SpinForFun());
        }
    }

    /// <summary>They click together.</summary>
    public void PlayVisualEffects()
    {
        VisualEffects.Instance?.DoSparkles(Transform.Position, 4, 1);
        Transform.Fire("satellite_connect");
    }

    protected override void OnDisable() => isPlayingFunnySatellite = false;

    protected override void OnUpdate()
    {
        float speed = dishSpeed != 0
            ? dishSpeed : canRotate && !ConnectivityAgent.AttachedPeg.Exists() && !ConnectivityAgent.IsDragged ? angularSpeed : 0;
        if (speed != 0)
        {
            spinning!.LocalRotation *= Rotations.About(Vector3.UnitY, speed * Time.Delta);
        }
    }

    private void SendWaves()
    {
        Transform.Fire("satellite_dish_spin");
        Transform.Fire("computerbrick_beep");
        radioWaves!.EmitWaves(5);
    }

    private IEnumerator Work()
    {
        while (true)
        {
            SendWaves();
            yield return Wait.Seconds(timeBetweenWaves);
        }
    }

    private IEnumerator Crackle()
    {
        while (true)
        {
            Transform.Fire("computerbrick_broken");
            Transform.Fire("satellite_broken_wave");
            yield return Wait.Seconds(2);
        }
    }

    private IEnumerator SpinForFun()
    {
        isPlayingFunnySatellite = true;
        SendWaves();
        dishSpeed = FunnySpin * direction;
        yield return Wait.Seconds(2);
        dishSpeed = WorkingSpin * direction;
        isPlayingFunnySatellite = false;
    }
}
