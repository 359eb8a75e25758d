using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>How the finger moves it, and how it falls.</summary>
public sealed partial class BuildingModule
{
    /// <summary>From the first speed on it is slowed down, from the second on as much as it ever is.</summary>
    private const float Fast = 10;
    private const float TooFast = 13;

    /// <summary>What rests on the ground lies a little in it.</summary>
    private const float Sunk = 0.05f;
    private const float SpinWhenLetGo = 10;

    /// <summary>Slower ones touch without a sound.</summary>
    private const float LeastImpact = 0.8f;

    /// <summary>How far it is lifted to find room for it, at most and at a time.</summary>
    private const float HighestRoom = 6;
    private const float StepUp = 0.12f;

    private readonly SerialDisposable grasp = new();
    private PointerData? dragged;
    private bool hasBeenLetGo;
    private bool isHeld;

    /// <summary>What a finger moves that touches this one: a house that came in one piece stays together.</summary>
    private BuildingModule Part => isFrozen && parent != null ? parent.Part : this;

    private void BeginDrag()
    {
        BuildingModule root = GetTopParent();
        List<BuildingModule> stack = GetAllChildren(root);
        if (peggedToActor)
        {
            root.SuggestUnpegFromActor();
            stack.ForEach(static module => module.SuggestUnpegFromActor());
        }

        root.RemoveIdleTrait();
        stack.ForEach(static module => module.RemoveIdleTrait());

        Part.grasp.Disposable = Part.OfferToHands();
    }

    /// <summary>What a finger did to it since the last step. Only the last thing counts.</summary>
    private void FollowFinger()
    {
        if (dragged is not { } finger && !hasBeenLetGo)
        {
            return;
        }

        if (isFrozen && parent != null)
        {
            (Part.dragged, Part.hasBeenLetGo) = (dragged, hasBeenLetGo);
            (dragged, hasBeenLetGo) = (null, false);
            return;
        }

        if (hasBeenLetGo)
        {
            (dragged, hasBeenLetGo) = (null, false);
            LetGo();
        }
        else if (IsNotMerging && !isFixed && !peggedToActor)
        {
            DragTo(PlaceUnder(dragged!));
        }
    }

    private void DragTo(Vector3 place)
    {
        if (parent is { } below)
        {
            Bounds underside = Moved(BottomTarget.Bounds, place - Transform.Position);
            if (below.IsNotMerging && !IsAMatch(below.GetUnpegTarget(this).Bounds, underside))
            {
                Transform.SetParent(null);
                below.RemoveChild(this);
                Hold(place);
            }

            return;
        }

        Hold(place);
        AttemptToMerge(place);
    }

    private void Hold(Vector3 place)
    {
        if (!isHeld)
        {
            isHeld = true;
            SetLayer(Layers.Named(HeldLayer));
            UpdateObstacle();
        }

        body.Enabled = true;
        body.isKinematic = true;
        Transform.SetPositionAndRotation(place, Quaternion.Identity);
    }

    private void LetGo()
    {
        bool wasHeld = isHeld;
        isHeld = false;
        if (!Merged && !peggedToActor && !isFixed)
        {
            if (wasHeld)
            {
                // On the layer of what is held it isn't in its own way.
                FindRoom();
            }

            SetLayer(Layers.Named(Layer));
            SetFree();
            body.AddTorque(Rng.OnSphere() * SpinWhenLetGo);
        }

        controller.CheckIfMoreBlocksAreNeeded();
        BuildingModule root = GetTopParent();
        root.UpdateProp();
        GetAllChildren(root).ForEach(static module => module.UpdateProp());
    }

    /// <summary>Falls from here on.</summary>
    private void SetFree()
    {
        body.Enabled = true;
        body.isKinematic = false;
        body.spinDrag = SpinDrag;
        (body.Velocity, body.Spin) = (Vector3.Zero, Vector3.Zero);
        UpdateObstacle();
    }

    /// <summary>What is let go inside another one would shoot out of it. So it comes down on top.</summary>
    private void FindRoom()
    {
        PhysicsWorld physics = Stage.Get<PhysicsWorld>();
        int others = Layers.Mask(Layer);
        Vector3 size = myCollider!.Bounds.Size with { Y = TopTarget.Transform.Position.Y - BottomTarget.Transform.Position.Y };
        Vector3 middle = Transform.Position with { Y = (TopTarget.Transform.Position.Y + BottomTarget.Transform.Position.Y) / 2 };
        for (float up = 0; up < HighestRoom; up += StepUp)
        {
            if (!physics.Overlaps(Solid.Box(middle + new Vector3(0, up, 0), size * 0.49f), others))
            {
                Transform.Position += new Vector3(0, up, 0);
                return;
            }
        }
    }

    /// <summary>Nothing flies off, and nothing sinks.</summary>
    private void Steady()
    {
        if (body.IsAsleep && !isHeld)
        {
            return;
        }

        float speed = body.Velocity.Length();
        body.drag = speed <= Fast ? 0 : 1 + 9 * MathF.Min((speed - Fast) / (TooFast - Fast), 1);
        float lowest = myCollider!.Bounds.Min.Y;
        if (lowest < -Sunk)
        {
            // Physics finds no touch there, so it would fall again and again.
            Transform.Position -= new Vector3(0, lowest, 0);
            body.Velocity = body.Velocity with { Y = MathF.Max(0, body.Velocity.Y) };
        }
    }

    private void HearImpact()
    {
        if (body.Velocity.Length() > LeastImpact)
        {
            audioService.TriggerCustomEvent("brick_impacts_mixed", Transform);
        }
    }

    private Vector3 PlaceUnder(PointerData finger)
    {
        Vector3 place = mainCamera.PointOnPlane(finger.Position, controller.ZPlane);
        float feet = Transform.Position.Y - BottomTarget.Transform.Position.Y;
        return place with { Y = MathF.Max(place.Y, feet), Z = controller.ZPlane };
    }

    private void SetLayer(int layer)
    {
        SceneObject.Layer = layer;
        foreach (BuildingModule module in GetAllChildren(this))
        {
            module.SceneObject.Layer = layer;
        }
    }

    /// <summary>People walk round what lies free on the ground.</summary>
    private void UpdateObstacle()
    {
        if (obstacle != null)
        {
            obstacle.Enabled = isFixed || (!Merged && !isHeld && !peggedToActor);
        }
    }
}
