using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>When the picture moves between robot and bricks, those who stand about come along.</summary>
internal sealed class ComesAlong : Activity
{
    private const float HalfPicture = 4.6f;
    private const float ArrivalRadius = 0.5f;

    [Required] public VTDTBotController? controller;

    /// <summary>The middle of the picture before the robot, and before the bricks.</summary>
    public Vector2 views;

    /// <summary>Before the bricks the robot stands at the left of the picture, and nobody in front of it.</summary>
    public float rightOfRobot;

    /// <summary>Before the robot the way to the bricks is at the right of the picture, and nobody in front of it.</summary>
    public float leftOfWay;

    /// <summary>Sooner or later also those who were busy, or were put down outside.</summary>
    protected override void OnStart() => Every.Seconds(2).Subscribe(_ =>
    {
        float middle = controller!.InBuildAndPlay.Value ? views.Y : views.X;
        float left = controller.InBuildAndPlay.Value ? rightOfRobot : middle - HalfPicture;
        (float right, float farthest) = controller.InBuildAndPlay.Value ? (middle + HalfPicture, middle + HalfPicture + 1) : (leftOfWay, leftOfWay);
        foreach (IActor actor in CastingService.AllActors.Where(actor => actor.Has(Traits.Idle) && actor.Has(Traits.Humanoid) && (actor.Place().X < left - 1 || actor.Place().X > farthest)).ToArray())
        {
            Vector3 place = actor.Place();
            float x = Math.Clamp(place.X, left + Rng.Value, right - Rng.Value);
            Borrow(actor)?.FreeAfter(Can.GoTo.Arrive(actor, place with { X = x, Z = MathF.Min(place.Z, -1.5f) }, ArrivalRadius));
        }
    }).AddTo(this);
}
