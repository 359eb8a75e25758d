using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>A brick of a building that can fall down. It hangs on the one before it until the load is too much.</summary>
public sealed class PhysicsBuildingPiece : Component
{
    private readonly Subject<Unit> jointBroke = new();
    private Body pieceRigidbody = null!;
    private FixedJoint? fixedJoint;

    /// <summary>Emits when a load breaks it off.</summary>
    public Observable<Unit> JointBroke => jointBroke;

    public Body PieceRigidbody => pieceRigidbody;

    public Vector3 PiecePosition => Transform.Position;

    /// <param name="myAnchor">Where it holds, as seen from itself. The other one is held as it stands.</param>
    public void SetUpFixedJoint(Body connectedBody, float jointBreakForce, Vector3 myAnchor)
    {
        if (fixedJoint != null)
        {
            (fixedJoint.partner, fixedJoint.anchor) = (connectedBody, myAnchor);
            (fixedJoint.breakForce, fixedJoint.breakTorque) = (jointBreakForce, 2 * jointBreakForce);
        }
    }

    public void SetUpRigidbody() => Rest(isFrozen: false);

    /// <summary>Freezes where it lies.</summary>
    public void TurnOffRigidbody() => Rest(isFrozen: true);

    /// <summary>Lets go of the one before it. Nobody hears of that.</summary>
    public void BreakJoint()
    {
        if (fixedJoint != null)
        {
            fixedJoint.partner = null;
        }
    }

    protected override void OnWake()
    {
        pieceRigidbody = Get<Body>()!;
        fixedJoint = Get<FixedJoint>();
        fixedJoint?.Broken.Subscribe(jointBroke.OnNext).AddTo(this);
    }

    private void Rest(bool isFrozen)
    {
        (pieceRigidbody.useGravity, pieceRigidbody.isKinematic) = (!isFrozen, isFrozen);
        (pieceRigidbody.Velocity, pieceRigidbody.Spin) = (Vector3.Zero, Vector3.Zero);
    }
}
