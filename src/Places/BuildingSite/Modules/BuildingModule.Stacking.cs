using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>How towers grow and come apart.</summary>
public sealed partial class BuildingModule
{
    private const float SecondsOfMerge = 0.1f;

    /// <summary>Steeper ones carry nothing.</summary>
    private const float MostLean = 10;

    /// <summary>Degrees from the lowest underside to the highest top. What leans more is no house.</summary>
    private const float MostLeanOfHouse = 5;

    /// <summary>Units and radians a second: a tower that still trembles takes nothing, but it needn't be dead asleep.</summary>
    private const float Rest = 0.25f;

    private Tween? mergeTween;

    internal bool IsAtRest => !body.Enabled || body.isKinematic || (body.Velocity.Length() < Rest && body.Spin.Length() < Rest);

    /// <summary>A hero puts a piece onto it without being told where.</summary>
    internal bool IsHouse => !isRoof && !peggedToActor && TakesMore;

    /// <summary>The lowest one of a stack without a roof on it that doesn't fall over.</summary>
    internal bool TakesMore => !HasRoof && (isFixed || IsStanding);

    private bool HasRoof => children.Exists(static module => module.isRoof || module.HasRoof);

    private bool IsStanding =>
        TopTarget.Transform.Position - BottomTarget.Transform.Position is { Y: >= 0 } way && Vectors.Angle(way, Vector3.UnitY) < MostLeanOfHouse;

    /// <summary>Puts another one, with all that stands on it, on top of this one's stack.</summary>
    public void Merge(BuildingModule toBeMerged, bool instantaneous)
    {
        if (peggedToActor)
        {
            return;
        }

        toBeMerged.body.Enabled = false;
        toBeMerged.parent = this;
        children.Add(toBeMerged);
        Transform moved = toBeMerged.Transform;
        moved.SetParent(Transform);
        moved.Rotation = Transform.Rotation;
        Vector3 place = TopTarget.Transform.Position + moved.Position - toBeMerged.BottomTarget.Transform.Position;
        toBeMerged.UpdateObstacle();
        if (instantaneous)
        {
            Join(toBeMerged, place);
            GetAllChildren(GetTopParent()).ForEach(static module => module.UpdateProp());
            if (!toBeMerged.isFrozen)
            {
                controller.RemoveRootModule(toBeMerged);
            }

            return;
        }

        BuildingModule root = GetTopParent();
        List<BuildingModule> stack = [root, .. GetAllChildren(root)];
        stack.ForEach(static module => module.IsNotMerging = false);
        mergeTween = moved.MoveTo(place, SecondsOfMerge).OnComplete(() => Settle(toBeMerged, place)).OnKill(() => EndMerge(stack));
    }

    /// <summary>Takes off one of those that stand on this one. All above it go with it.</summary>
    internal void RemoveChild(BuildingModule child)
    {
        BuildingModule[] above = Above(child);
        BuildingModule[] outer = parent?.Above(this) ?? [];
        Disjoin(child);
        MigrateChildren(this, child, above);
        if (parent != null)
        {
            MigrateChildren(parent, child, outer);
        }

        UpdateMyTargets();
        child.UpdateMyTargets();
        controller.AddNewRootModule(child);
        audioService.TriggerCustomEvent("Click", Transform);
        GetAllChildren(GetTopParent()).ForEach(static module => module.UpdateProp());
        child.UpdateProp();
    }

    internal static void MigrateChildren(BuildingModule childrenParent, BuildingModule target, IEnumerable<BuildingModule> children)
    {
        foreach (BuildingModule child in children)
        {
            childrenParent.Disjoin(child);
            target.Merge(child, instantaneous: true);
        }
    }

    private void MergeInitialChildren()
    {
        foreach (BuildingModule child in presetChildren)
        {
            child.isFrozen = true;
            Merge(child, instantaneous: true);
        }
    }

    /// <summary>Those that were put on this one after the child, and so stand on it.</summary>
    private BuildingModule[] Above(BuildingModule child) => [.. children.Skip(children.IndexOf(child) + 1)];

    private void Join(BuildingModule child, Vector3 place)
    {
        child.Transform.SetPositionAndRotation(place, Transform.Rotation);
        child.SetLayer(SceneObject.Layer);
        UpdateMyTargets();
        if (!isFixed)
        {
            propTouchInputComponent.AddComponent(child.propTouchInputComponent, child.SceneObject.WhenDestroyed);
        }
    }

    private void Disjoin(BuildingModule child)
    {
        child.parent = null;
        children.Remove(child);
        propTouchInputComponent.RemoveComponent(child.propTouchInputComponent);
    }

    /// <summary>The new one has arrived, unless somebody took it away on the last bit of the way.</summary>
    private void Settle(BuildingModule child, Vector3 place)
    {
        if (child.parent != this)
        {
            return;
        }

        child.isHeld = false;
        Join(child, place);
        audioService.TriggerCustomEvent("Click", Transform);
        child.Land();
        controller.RemoveRootModule(child);
    }

    /// <summary>However it ended: the stack must not wait for a piece that never comes.</summary>
    private void EndMerge(List<BuildingModule> stack)
    {
        mergeTween = null;
        foreach (BuildingModule module in stack)
        {
            if (!module.isGone)
            {
                module.IsNotMerging = true;
                module.UpdateProp();
            }
        }

        if (!isGone)
        {
            UpdateMyTargets();
        }
    }

    private void AttemptToMerge(Vector3 place)
    {
        Bounds underside = Moved(BottomTarget.Bounds, place - Transform.Position);
        foreach (BuildingModule root in controller.AllRootBuildingModules)
        {
            if (root != this && root.CanMerge() && IsAMatch(root.TopTarget.Bounds, underside))
            {
                root.Merge(this, instantaneous: false);
                return;
            }
        }
    }

    private bool CanMerge() =>
        IsNotMerging && !isHeld && !peggedToActor && IsDraggable && !isRoof && !HasRoof && IsAtRest
        && Vectors.Angle(Transform.Up, Vector3.UnitY) < MostLean;

    private static Bounds Moved(Bounds box, Vector3 by) => new(box.Min + by, box.Max + by);

    /// <summary>What counts is what the picture shows, not how deep they stand.</summary>
    private bool IsAMatch(Bounds top, Bounds bottom)
    {
        (Rect one, Rect other) = (quillory.Utils.GetScreenRect(top, mainCamera), quillory.Utils.GetScreenRect(bottom, mainCamera));
        return one.Min.X < other.Max.X && other.Min.X < one.Max.X && one.Min.Y < other.Max.Y && other.Min.Y < one.Max.Y;
    }

    /// <summary>On what a piece stands, or would stand if it came back.</summary>
    private BoxCollider GetUnpegTarget(BuildingModule me)
    {
        BoxCollider highest = nativeTopTarget!;
        foreach (BuildingModule child in children)
        {
            if (child == me)
            {
                break;
            }

            if (child.TopTarget.Transform.Position.Y > highest.Transform.Position.Y)
            {
                highest = child.TopTarget;
            }
        }

        return highest;
    }

    private void UpdateMyTargets()
    {
        (BottomTarget, TopTarget) = (nativeBotomTarget!, nativeTopTarget!);
        Transform root = GetTopParent().Transform;
        foreach (BuildingModule child in children)
        {
            if (HeightOf(child.BottomTarget) < HeightOf(BottomTarget))
            {
                BottomTarget = child.BottomTarget;
            }

            if (HeightOf(child.TopTarget) > HeightOf(TopTarget))
            {
                TopTarget = child.TopTarget;
            }
        }

        parent?.UpdateMyTargets();

        float HeightOf(BoxCollider target) => root.ToLocalPoint(target.Transform.Position).Y;
    }

    /// <summary>One sees that it is heavy: what is seen of it wobbles, while the rest stands still.</summary>
    internal void Land()
    {
        Transform look = Transform.Children.FirstOrDefault(static part => part.SceneObject.Name == ModuleLooks.Look) ?? Transform;
        look.PunchScale(new Vector3(0.07f, -0.13f, 0.07f), 0.35f, vibrato: 5);
    }
}
