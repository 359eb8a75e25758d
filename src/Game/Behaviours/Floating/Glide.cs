using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Behaviours;

/// <summary>Takes an actor through the air to a point, and turns it half to the child on the way.</summary>
internal sealed class Glide(IAnchoringComponent anchoring, Camera camera, float speed)
{
    /// <summary>How far a push carries, as a share of its own speed.</summary>
    private const float Carry = 0.331f;
    private const float ShareOfTurn = 0.65f;
    private const float DegreesFromCamera = 30;

    /// <summary>Answers once: true when it is there, false when it was stopped and stays where it is.</summary>
    /// <param name="momentum">Units to the right that it moved in the last frame.</param>
    public Observable<bool> To(Vector3 place, float momentum, Observable<bool> isActive, float left = float.NegativeInfinity,
        float right = float.PositiveInfinity) => Cold.Defer(() =>
    {
        float push = Time.Delta > 0 ? momentum / Time.Delta * Carry : 0;
        Vector3 goal = place with { X = MathF.Max(left, MathF.Min(right, place.X + push)) };
        float seconds = speed > 0 ? Vector3.Distance(anchoring.GetPosition("base"), goal) / speed : 0;
        Observable<bool> glide = Join.AllEnded(
        [
            anchoring.CreateTween(seconds, AnchoringComponent.OwnAnchor).To(goal).Ease(Ease.OutSine).ToObservable().AsUnitObservable(),
            anchoring.RotateToTarget(HalfToChild(), ShareOfTurn * seconds, Ease.InOutSine),
        ]).Select(static _ => true);
        return isActive.Where(static isOn => !isOn).Merge(glide).Take(1);
    });

    /// <summary>To that side of the child which is nearer.</summary>
    private Quaternion HalfToChild()
    {
        Quaternion now = anchoring.GetRotation("base");
        Quaternion toChild = Rotations.Look((camera.Transform.Position - anchoring.GetPosition("base")) with { Y = 0 });
        Quaternion oneSide = Rotations.About(Vector3.UnitY, DegreesFromCamera) * toChild;
        Quaternion otherSide = Rotations.About(Vector3.UnitY, -DegreesFromCamera) * toChild;
        return Rotations.Angle(now, oneSide) < Rotations.Angle(now, otherSide) ? oneSide : otherSide;
    }
}
