using System.Numerics;

namespace Bravonauts.Rides;

/// <summary>Moves a blower to and fro, and turns it.</summary>
public sealed class AirBlowerMovement : Component
{
    /// <summary>Seconds for one way; 0 if it stays where it is.</summary>
    public float timeToMove;
    public Transform? movementPoint;

    /// <summary>Seconds for one turn; 0 if it doesn't turn.</summary>
    public float timeToRotate;

    /// <summary>Degrees. With a whole turn it goes round and round, otherwise back and forth.</summary>
    public int rotationAmount;

    protected override void OnStart()
    {
        if (timeToMove != 0 && movementPoint.Exists())
        {
            Transform.MoveTo(movementPoint.Position with { Z = 0 }, timeToMove).Ease(Ease.InOutSine).LoopForever(TweenLoop.Yoyo);
        }

        if (timeToRotate == 0 || rotationAmount == 0)
        {
            return;
        }

        Tween turn = Transform.RotateTo(new Vector3(0, 0, rotationAmount), timeToRotate, RotateMode.Beyond360).Relative();
        if (Math.Abs(rotationAmount) == 360)
        {
            turn.Ease(Ease.Linear).LoopForever(TweenLoop.Restart);
        }
        else
        {
            turn.Ease(Ease.InOutSine).LoopForever(TweenLoop.Yoyo);
        }
    }
}
