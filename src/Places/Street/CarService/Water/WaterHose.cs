namespace Bravonauts.Places.Street;

/// <summary>
/// Sprays while a finger has it, and aims by itself: at the parked car, or at the mechanic when the finger is near his head.
/// </summary>
internal sealed class WaterHose : ServiceTool
{
    private const float LowestAngle = -89;
    private const float HighestAngle = 45;

    /// <summary>How quickly it learns from where the water lands.</summary>
    private const float Correction = 60;
    private const float DegreesOfSway = 5;
    private const float SwaysPerSecond = 5;

    /// <summary>How near a finger must be to the mechanic's head, as a share of the screen's height.</summary>
    private const float NearMechanic = 0.25f;

    [Required] public WaterSquirter? squirter;
    [Required] public HoseLine? hoseLine;

    /// <summary>Drops per second.</summary>
    public float squirtRate = 80;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>Of the jet, in degrees.</summary>
    private float currentVerticalAngle;
    private Vector3 squirtDir;

    /// <summary>Where a jet crosses a height on its way down.</summary>
    public static Vector3 ProjectSquirtPos(Vector3 startPos, Vector3 dir, float speed, float yPosToCross, float g)
    {
        Vector3 velocity = dir.Normalized() * speed;
        Vector3 place = startPos;
        while (velocity.Y > 0 || place.Y > yPosToCross)
        {
            place += velocity * Time.PhysicsDelta;
            velocity.Y -= g * Time.PhysicsDelta;
        }

        return place;
    }

    public void Squirt(bool b) => (squirter!.Rate, hoseLine!.isFlowing) = (b ? squirtRate : 0, b);

    protected override void Fetch() => CarServiceActivityController.Instance?.WaterHoseTapped();

    protected override void HandleDragUpdate(PointerData finger)
    {
        Squirt(IsInAir);
        if (IsInAir && FindTarget(finger.Position) is { } target)
        {
            AimAt(target.Position);
        }
    }

    protected override void HandleAttached(SnapPeg peg)
    {
        base.HandleAttached(peg);
        Squirt(false);
    }

    protected override void HandleRemoved(SnapPeg peg)
    {
        base.HandleRemoved(peg);
        (currentVerticalAngle, squirtDir) = (0, squirter!.Transform.Forward);
    }

    private Transform? FindTarget(Vector2 finger)
    {
        if (CarServiceActivityController.Instance is not { } service)
        {
            return null;
        }

        Transform head = service.MechanicBrickling.HeadTransform;
        float distance = Vector2.Distance(mainCamera.WorldToScreen(head.Position).XY(), finger);
        return distance < NearMechanic * Stage.Get<Screen>().Size.Y ? head : service.CurrentlyParkedCar?.CarCenterPointRef;
    }

    private void AimAt(Vector3 target)
    {
        Vector3 ahead = (target - Transform.Position) with { Y = 0 };
        if (ahead.Normalized() == Vector3.Zero)
        {
            return;
        }

        Vector3 landing = ProjectSquirtPos(squirter!.Transform.Position, squirtDir, squirter.Speed, target.Y, squirter.g);
        float tooFar = Vector3.Dot(ahead, landing - target);
        currentVerticalAngle = Math.Clamp(currentVerticalAngle - Time.Delta * Correction * tooFar, LowestAngle, HighestAngle);
        Vector3 axis = new(-ahead.Z, 0, ahead.X);
        squirtDir = Vector3.Transform(ahead, Rotations.About(axis, currentVerticalAngle));
        float sway = DegreesOfSway * MathF.Sin(SwaysPerSecond * Time.Now);
        Agent.DragRotation = Rotations.Look(Vector3.Transform(squirtDir, Rotations.About(axis, sway)));
    }
}
