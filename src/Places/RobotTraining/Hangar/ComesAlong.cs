using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>When the picture moves between robot and bricks, those who stand about come along.</summary>
internal sealed class ComesAlong : Activity
{
    /// <summary>To both sides of the robot.</summary>
    private const float HalfPicture = 4.6f;
    private const float ArrivalRadius = 0.5f;

    [Required] public VTDTBotController? controller;

    /// <summary>From there one sees robot and bricks, and hides neither.</summary>
    public Vector3[] besideBricks = [];

    /// <summary>From here on one stands before the bricks.</summary>
    public float leftOfBricks;

    /// <summary>Before the robot the way to the bricks is at the right of the picture, and nobody in front of it.</summary>
    public float leftOfWay;

    /// <summary>Sooner or later also those who were busy, or were put down outside.</summary>
    protected override void OnStart() => Every.Seconds(2).Subscribe(_ =>
    {
        foreach (IActor actor in CastingService.AllActors.Where(static actor => actor.Has(Traits.Idle) && actor.Has(Traits.Humanoid)).ToArray())
        {
            if (controller!.InBuildAndPlay.Value)
            {
                WatchBricks(actor);
            }
            else
            {
                StayAtRobot(actor);
            }
        }
    }).AddTo(this);

    private void WatchBricks(IActor actor)
    {
        if (actor.Place().X < besideBricks[0].X - 1 || actor.Place().X > leftOfBricks)
        {
            Send(actor, besideBricks.MaxBy(place =>
                CastingService.AllActors.Where(other => other != actor && other.Has(Traits.Humanoid))
                    .Min(other => Vector3.Distance(other.Place(), place))));
        }
    }

    private void StayAtRobot(IActor actor)
    {
        Vector3 place = actor.Place();
        if (place.X < -HalfPicture - 1 || place.X > leftOfWay)
        {
            Send(actor, place with { X = Math.Clamp(place.X, -HalfPicture + Rng.Value, leftOfWay - Rng.Value), Z = MathF.Min(place.Z, -1.5f) });
        }
    }

    private void Send(IActor actor, Vector3 place) => Borrow(actor)?.FreeAfter(Can.GoTo.Arrive(actor, place, ArrivalRadius));
}
