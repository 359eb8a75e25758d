using System.Numerics;

namespace Bravonauts.BrickBuilding;

/// <summary>How loose bricks get out of the way.</summary>
public partial class BuildYourOwnController
{
    /// <summary>Between bricks that leap up together.</summary>
    private const float Gap = 0.25f;

    /// <summary>What lies loose below a brick that clicks in leaps up, and comes down on it.</summary>
    public void LeapOver(BuildYourOwnBrick held, Cell target)
    {
        const float reach = 3;
        const float moreDepth = 0.1f;
        const float push = 200;
        Bounds bounds = held.CalculateBounds();
        Hit[] below = Stage.Get<PhysicsWorld>()
            .CastAll(Solid.Box(bounds.Center, bounds.Size / 2 + new Vector3(0, 0, moreDepth)), -Vector3.UnitY, reach);
        float top = TopOf(held) + MathF.Max(0, BYO_GridLogic.GridCoordsToWorldPosition(target, gridScale).Y - held.Transform.Position.Y);

        // A stack is one body with many colliders.
        foreach (Body body in below.Select(static hit => hit.Collider!.Body).OfType<Body>().Distinct())
        {
            if (body is not { isKinematic: false, freeze: not Freeze.All }
                || body.Get<BuildYourOwnBrick>() is not { CurrentlyHeld: false, IsLeaving: false } brick)
            {
                continue;
            }

            // One above the other: two in the same place would burst apart and fly out of the wall. Above the wall they would be lost.
            Vector3 before = brick.Transform.Position;
            Vector3 place = held.Transform.Position with { Y = before.Y + top + Gap - brick.CalculateBounds().Min.Y };
            if (!ByoGrid.InBounds(BYO_GridLogic.WorldPositionToGridCoords(place, gridScale)))
            {
                return;
            }

            brick.SetPosition(place);
            top = TopOf(brick);
            body.AddForce((place - before).Normalized() * push);
        }
    }

    /// <summary>Takes a brick off whatever it has clicked onto, together with all that rests on it. It may fall from then on.</summary>
    public void TakeOff(BuildYourOwnBrick brick)
    {
        brick.Transform.KillTweens();
        brick.SetConnectedToOtherBrick(null, unpeggedParent);
        brick.UnPeg(doSound: true);
        BYO_GridLogic.PegBrickIfValid(brick, this, (VolumeState.CannotPeg, default));
        brick.SetCollidersLayer(Byo_Settings.UnpeggedLayerName);
    }

    /// <summary>Lets a brick out that is squeezed in between others, or under somebody's feet: it hops up and comes down before the wall.</summary>
    public void LetOut(BuildYourOwnBrick brick)
    {
        const float highest = 4;
        const float aside = 1.5f;
        Bounds bounds = brick.CalculateBounds();
        float depth = unpeggedParent.Position.Z - Byo_Settings.BlockedBrickForwardDistance;
        Vector3 above = bounds.Center with { Y = highest, Z = depth };
        float fall = Stage.Get<PhysicsWorld>().Cast(Solid.Box(above, bounds.Size / 2), -Vector3.UnitY, out Hit below, highest) ? below.Distance : 0;
        brick.Transform.PutElsewhere(() =>
            brick.SetPosition((brick.Transform.Position + above - bounds.Center) with { Z = depth } - new Vector3(0, fall, 0)));
        brick.brickRigidbody!.Velocity = new Vector3(Rng.Range(-aside, aside), aside, 0);
    }

    /// <summary>Where it ends with all that it carries.</summary>
    private static float TopOf(BuildYourOwnBrick brick)
    {
        float top = brick.CalculateBounds().Max.Y;
        foreach (BuildYourOwnBrick onTop in brick.ChildrenBricks)
        {
            top = MathF.Max(top, TopOf(onTop));
        }

        return top;
    }
}
