using System.Numerics;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.BrickBuilding;

/// <summary>How a brick changes between loose, held and clicked in.</summary>
public sealed partial class BuildYourOwnBrick
{
    private const float SecondsUntilFlickable = 0.1f;

    /// <summary>A finger takes it, with all that rests on it.</summary>
    /// <param name="otherBrick">On which it is to rest; none as a rule.</param>
    /// <param name="reference">The cell on which it stands.</param>
    public void PickedUp(BuildYourOwnBrick? otherBrick, Transform unpeggedParent, Cell reference, Vector3 touchPoint)
    {
        Stop();
        SetCurrentlyHeld(true);
        SetConnectedToOtherBrick(otherBrick, unpeggedParent);
        SetConstraints(byoController!.Byo_Settings.HeldBrickConstraints);
        SetUseGravity(false);
        SetCollidersLayer(byoController.Byo_Settings.HeldLayerName);
        MeasureAt(reference);
    }

    /// <summary>Finds the cells that it has, with all that rests on it, when it stands upright and exactly in its place.</summary>
    public void MeasureAt(Cell reference)
    {
        (Vector3 position, Quaternion rotation) = (Transform.Position, Transform.Rotation);
        Transform.SetPositionAndRotation(BYO_GridLogic.GridCoordsToWorldPosition(reference, byoController!.gridScale),
            byoController.peggedParent.Rotation);
        TotalVolume_Update(reference);
        Transform.SetPositionAndRotation(position, rotation);
    }

    /// <summary>Ends the state in which a finger has it.</summary>
    public void HeldBrickReleased(bool isPegged, bool playSfx)
    {
        if (!CurrentlyHeld)
        {
            return;
        }

        BYO_Settings settings = byoController!.Byo_Settings;
        SetConstraints(settings.UnHeldBrickConstraints);
        if (isPegged && playSfx)
        {
            audioService.TriggerCustomEvent("Click", Transform);
        }

        TweenParent.Position = PegsParent.Position;
        Transform.LocalRotation = TweenParent.LocalRotation = PegsParent.LocalRotation = Quaternion.Identity;
        SetCollidersLayer(isPegged ? settings.PeggedLayerName : settings.UnpeggedLayerName);
        SetKinematic(isPegged);
        SetUseGravity(true);
    }

    /// <summary>Holds for all that it carries, too.</summary>
    public void SetCurrentlyHeld(bool held)
    {
        CurrentlyHeld = held;
        foreach (BuildYourOwnBrick onTop in childrenBricks)
        {
            onTop.CurrentlyPegging = CurrentlyPegging;
            onTop.SetCurrentlyHeld(held);
        }
    }

    /// <summary>Puts it onto another brick, with which it goes along from now on, or takes it off the one where it is.</summary>
    public void SetConnectedToOtherBrick(BuildYourOwnBrick? otherBrick, Transform unpeggedParent)
    {
        ParentBrick?.childrenBricks.Remove(this);
        ParentBrick = otherBrick;
        if (otherBrick == null)
        {
            Transform.SetParent(unpeggedParent);
            Transform.SetPositionAndRotation(PegsParent.Position, PegsParent.Rotation);
            TweenParent.SetParent(Transform);
            PegsParent.SetParent(Transform);
            return;
        }

        TweenParent.SetParent(otherBrick.TweenParent);
        PegsParent.SetParent(otherBrick.PegsParent);
        Transform.SetParent(otherBrick.PegsParent);
        otherBrick.childrenBricks.Add(this);
    }

    /// <summary>Leaves a new brick to itself: it lies about until somebody takes it.</summary>
    public void Drop()
    {
        SetCurrentlyHeld(true);
        CurrentlyPegging = false;
        HeldBrickReleased(isPegged: false, playSfx: false);
        SetCurrentlyHeld(false);
    }

    /// <summary>Snaps in while a finger holds it.</summary>
    public void Peg()
    {
        ActorComponent?.OnPeg(true);
        CurrentlyPegging = true;
        SetKinematic(true);
        audioService.TriggerCustomEvent("Click", Transform);
    }

    /// <summary>Snaps out while a finger holds it.</summary>
    public void UnPeg(bool doSound)
    {
        if (!CurrentlyPegging)
        {
            return;
        }

        CurrentlyPegging = false;
        if (byoController is { } controller && Transform.Parent == controller.peggedParent)
        {
            Transform.SetParent(controller.unpeggedParent);
        }

        ActorComponent?.OnPeg(false);
        EnableFlickDestroy();
        SetUseGravity(false);
        SetKinematic(false);
        if (doSound)
        {
            audioService.TriggerCustomEvent("UnClick", Transform);
        }

        TweenParent.LocalPosition = tweenParentDefaultLocalPosition;
    }

    /// <summary>Tells an actor brick once more that it is loose, if it still is so in a moment.</summary>
    public void EnableFlickDestroy()
    {
        if (ActorComponent == null)
        {
            return;
        }

        After.RealSeconds(SecondsUntilFlickable).Subscribe(_ =>
        {
            if (!CurrentlyPegging)
            {
                ActorComponent.OnPeg(false);
            }
        }).AddTo(this);
    }

    public void ReleasedUnpegged()
    {
        if (TweenParent.Exists())
        {
            TweenParent.LocalPosition = tweenParentDefaultLocalPosition;
            SetCollidersLayer(byoController!.Byo_Settings.UnpeggedLayerName);
        }
    }

    public void ReleasedPegged() => SetCollidersLayer(byoController!.Byo_Settings.PeggedLayerName);

    public void SetCollidersLayer(string layerName)
    {
        int layer = Layers.Named(layerName);
        SetLayer(TweenParent, layer);
    }

    public void SetUseGravity(bool on)
    {
        if (brickRigidbody is { } body && body.useGravity != on)
        {
            body.useGravity = on;
            LimitSpeed(body, on);
        }
    }

    public void SetKinematic(bool on)
    {
        if (brickRigidbody is { } body && body.isKinematic != on)
        {
            body.isKinematic = on;
            LimitSpeed(body, !on);
        }
    }

    public void SetConstraints(Freeze constraints)
    {
        if (brickRigidbody is { } body)
        {
            body.freeze = constraints;
        }
    }

    public void UpdateInterpolation()
    {
        if (brickRigidbody is { } body && byoController != null)
        {
            body.isSmooth = byoController.Byo_Settings.RbInterpolationType;
        }
    }

    public void Stop()
    {
        if (brickRigidbody is { isKinematic: false } body)
        {
            (body.Velocity, body.Spin) = (Vector3.Zero, Vector3.Zero);
        }
    }

    public void AddForce(Vector3 force, ForceMode mode) => brickRigidbody?.AddForce(force, mode);

    public void AddTorque(Vector3 torque, ForceMode mode) => brickRigidbody?.AddTorque(torque, mode);

    public void SetRbPosition(Vector3 position) => Transform.Position = position;

    public void SetPosition(Vector3 position) => Transform.Position = position;

    /// <summary>Steers it toward the point; see <see cref="RigidbodyTargetFollow"/>.</summary>
    public void SetPosition(Vector3 position, float smoothing, float stepDistance)
    {
        if (float.IsPositiveInfinity(smoothing))
        {
            Stick(position);
        }
        else if (brickRigidbody is { } body)
        {
            RigidbodyTargetFollow.SetPosition(body, position, smoothing, stepDistance);
        }
    }

    public void SetPosition(Vector3 position, float duration) => smoothMovement = Transform.MoveTo(position, duration);

    public void StopSmoothMovement() => smoothMovement?.Kill();

    public void SetRotation(Quaternion rotation, float smoothing, float stepDistance)
    {
        if (brickRigidbody is { } body)
        {
            RigidbodyTargetFollow.SetRotation(body, rotation, smoothing, stepDistance);
        }
    }

    /// <summary>Back to how it was turned at first.</summary>
    public void ResetRotation() => Transform.Rotation = defaultRotation;

    /// <summary>Stands it upright, turning about the finger.</summary>
    public void ResetRotationToDefault(Vector3 touchPoint)
    {
        foreach (Transform part in (ReadOnlySpan<Transform>)[Transform, TweenParent, PegsParent])
        {
            Quaternion turn = Rotations.About(part.Forward, -part.LocalEulerAngles.Z);
            part.SetPositionAndRotation(touchPoint + Vector3.Transform(part.Position - touchPoint, turn), turn * part.Rotation);
        }

        if (Transform.Position.Y < 0)
        {
            Transform.Position = Transform.Position with { Y = 0 };
        }
    }

    /// <summary>Lifts it away, ever faster, and ends it, also when it is on its way to its place.</summary>
    public void HooverUp(float duration)
    {
        Transform.KillTweens();
        SetKinematic(false);

        // Fingers touch what is behind it from now on.
        SetCollidersLayer(nameof(Layers.IgnoreRays));
        lift = new Lift();
        DestroyThis(duration);
    }

    protected override void OnPhysicsStep()
    {
        if (lift != null && brickRigidbody is { } body && byoController != null)
        {
            lift.Raise(body, byoController.Byo_Settings.HooverAcceleration);
        }
    }

    private static void SetLayer(Transform part, int layer)
    {
        part.SceneObject.Layer = layer;
        foreach (Transform child in part.Children)
        {
            if (child.SceneObject.Get<IActor>() == null)
            {
                SetLayer(child, layer);
            }
        }
    }

    private void LimitSpeed(Body body, bool isFreed)
    {
        float most = byoController?.Byo_Settings.MaximumRigidbodyVelocity ?? float.PositiveInfinity;
        if (isFreed && body.Velocity.Length() is var speed && speed > most)
        {
            body.Velocity *= most / speed;
        }
    }

    /// <summary>Is there at once, and flies on as quickly when it is let go.</summary>
    private void Stick(Vector3 position)
    {
        const float newest = 0.4f;
        if (brickRigidbody is { isKinematic: false } body)
        {
            Vector3 speed = (position - Transform.Position) with { Z = 0 } / Clock.FrameSeconds;
            float most = byoController!.Byo_Settings.MaximumRigidbodyVelocity;
            speed = Vector3.Lerp(body.Velocity, speed, newest);
            body.Velocity = speed.Length() > most ? speed.Normalized() * most : speed;
        }

        Transform.Position = position;
    }

    /// <summary>The hoover's pull on one brick.</summary>
    private sealed class Lift
    {
        private float up = 10;
        private float power = 10;

        public void Raise(Body body, float growth)
        {
            up += Clock.PhysicsSeconds;
            power += Clock.PhysicsSeconds * growth;
            body.AddExplosionForce(power, body.WorldCenter, radius: 1, up, ForceMode.Acceleration);
        }
    }

    /// <summary>Notices when it is pushed to and fro and can't come to rest.</summary>
    private struct TrembleWatch
    {
        private const float SmallestPush = 0.001f;
        private const int MostTurnsInASecond = 8;

        private Vector3 lastPlace;
        private Vector3 lastPush;
        private int turns;
        private int frames;

        public bool IsWedged(Vector3 place)
        {
            Vector3 push = place - lastPlace;
            turns += Vector3.Dot(push, lastPush) < -SmallestPush * SmallestPush ? 1 : 0;
            (lastPlace, lastPush) = (place, push);
            if (++frames < Clock.FramesPerSecond)
            {
                return false;
            }

            bool isWedged = turns > MostTurnsInASecond;
            (turns, frames) = (0, 0);
            return isWedged;
        }
    }

    /// <summary>Notices when a fall is slowed down by something just below.</summary>
    private struct LandingWatch
    {
        private const float SlowestFall = -1;
        private const float Reach = 0.6f;

        private float lastSpeed;

        public bool HasLanded(Body body, BuildYourOwnController wall)
        {
            float before = lastSpeed;
            lastSpeed = body.Velocity.Y;
            return before < SlowestFall
                && lastSpeed > before / 2
                && wall.MayBeHeardNow()
                && body.Stage.Get<PhysicsWorld>().Raycast(new Ray(body.WorldCenter, -Vector3.UnitY), out _, Reach);
        }
    }
}
