/*
 * Turns the drag of a finger into a flying pose. HandleDragBegin starts from a clean state,
 * HandleDragTransformUpdate leans him while he is in the air and resets him while he isn't, and
 * HandleDragEnd sends him down with LandHere. Heading, tilt and position are smoothed separately;
 * their values and change velocities live in fields from one update to the next, so ForgetFlight
 * has to reset them together.
 */
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <content>A finger leads him through the air: the faster, the flatter he lies on it.</content>
internal sealed partial class Voltan
{
    private const float SlowestLook = 0.2f;
    private const float FastFlight = 4;
    private const float SteepestLean = 89;
    /// <summary>
    /// Reached at the full lean of 89 degrees; at 44.5 degrees he is lifted by 0.6.
    /// </summary>
    private const float LeanLift = 1.2f;
    private const float WhooshSpeed = 10;

    private Quaternion flightRotation = Quaternion.Identity;
    private float flightRotationChangeVelocity;
    private float tiltAngle;
    private float tiltAngleChangeVelocity;
    private Vector3 posChangeVelocity;
    private Vector3 prevNotableVelocity;
    private Vector3 smoothPos;

    public override void HandleDragBegin(PointerData data)
    {
        base.HandleDragBegin(data);
        ForgetFlight();
        // Acts as a downward whoosh already heard: the first fast move sounds if it is level or
        // rises, and not if it goes down.
        prevNotableVelocity = -Vector3.UnitY;
    }

    public override void HandleDragTransformUpdate(Vector3 position, Quaternion rotation, PointerData data)
    {
        base.HandleDragTransformUpdate(position, rotation, data);
        if (IsInAir)
        {
            LeanIntoFlight();
        }
        else
        {
            ForgetFlight();
        }

        Animator.SetBool("isHanging", false);
        ShowFlight(IsInAir);
    }

    public override void HandleDragEnd(PointerData data)
    {
        if (!IsInAir || IsOnPeg)
        {
            base.HandleDragEnd(data);
            ShowFlight(false);
            StandUpright();
            return;
        }

        // The base handler is left out on this path, so the drag state is cleared here and the
        // activity is told by hand.
        IsDragged = false;
        CurrentWalkSpeed = 0;
        Animator.SetBool("isHanging", false);
        LandHere();
        CurrentActivity?.HandleCharacterDragEnd(this);
    }

    private void ForgetFlight()
    {
        flightRotation = Transform.Rotation;
        flightRotationChangeVelocity = 0;
        tiltAngle = 0;
        tiltAngleChangeVelocity = 0;
        (smoothPos, posChangeVelocity) = (Transform.Position, Vector3.Zero);
        StandUpright();
    }

    private void LeanIntoFlight()
    {
        Vector3 drag = InputHandler.DragVelocity;
        float levelSpeed = (drag with { Y = 0 }).Length();
        Vector3 way = Velocity with { Y = 0 };
        Quaternion look = Rotations.Look(levelSpeed > SlowestLook && way.LengthSquared() > Vectors.EqualSquared ? way : -Vector3.UnitZ);
        float speed = drag.Length();
        bool isTurningBack = Vector3.Dot(Vector3.Transform(Vector3.UnitZ, look), Vector3.Transform(Vector3.UnitZ, flightRotation)) < 0;
        // Braking shows when the new heading is more than 90 degrees off, or when the finger is
        // slower than 4 while the flight blend is still above 0.2.
        ShowPose(speed > FastFlight ? 1 : 0, isTurningBack || (speed < FastFlight && flightModeValue > 0.2f) ? 1 : 0, smoothTime: 0.2f);

        float smoothTurn = Math.Clamp(Utils.RemapValue(Velocity.Length(), 0, 5, 0.4f, 0.05f), 0.05f, 0.4f);
        flightRotation = Utils.SmoothDampRotation(flightRotation, look, ref flightRotationChangeVelocity, smoothTurn);
        float lean = Math.Clamp(Utils.RemapValue(levelSpeed, 0, 10, 0, SteepestLean), 0, SteepestLean);
        tiltAngle = SmoothDamp.Float(tiltAngle, lean, ref tiltAngleChangeVelocity, 0.1f);

        // Lying he hangs by his middle, no longer by his hat.
        Vector3 lift = tiltAngle / SteepestLean * LeanLift * Vector3.UnitY;
        smoothPos = SmoothDamp.Vector(smoothPos, Transform.Position + lift, ref posChangeVelocity, 0.1f);
        // The lean is added just for the transform. flightRotation stays level, so the test for
        // turning back compares pure headings.
        Transform.SetPositionAndRotation(smoothPos, flightRotation * Rotations.FromEuler(tiltAngle, 0, 0));
        // At least 90 degrees off the last whoosh is needed: right at 12 and then left at 12
        // sounds again, but on to the right stays silent.
        if (posChangeVelocity.Length() > WhooshSpeed && Vector3.Dot(posChangeVelocity, prevNotableVelocity) <= 0)
        {
            prevNotableVelocity = posChangeVelocity;
            Transform.PlaySound("sfx_Zbv_jet_pack_sweetener431");
        }
    }
}
