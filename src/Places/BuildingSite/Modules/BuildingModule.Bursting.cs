using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>How hands hold it, and how it bursts away and ends.</summary>
public sealed partial class BuildingModule
{
    private const float ExplosionForce = 800;
    private const float ExplosionRadius = 5;
    private const float PushAwayFromChild = 200;
    private const float SecondsUntilRemoval = 1;

    private readonly SerialDisposable removal = new();
    private readonly SerialDisposable hand = new();

    /// <summary>Throws it and all that stands on it about.</summary>
    public void Explode(Vector3 impactPoint)
    {
        if (isFixed || peggedToActor)
        {
            return;
        }

        if (parent is { } below)
        {
            if (isFrozen)
            {
                below.Explode(impactPoint);
                return;
            }

            Transform.SetParent(null);
            below.RemoveChild(this);
        }

        List<BuildingModule> pieces = [this, .. GetAllChildren(this)];
        foreach (BuildingModule piece in pieces)
        {
            // All at once: one after the other, those on top would be thrown once for each below them.
            piece.ComeApart();
        }

        Vector3 away = (impactPoint - mainCamera.Transform.Position).Normalized();
        foreach (BuildingModule piece in pieces)
        {
            piece.UpdateMyTargets();
            piece.controller.AddNewRootModule(piece);
            piece.body.AddExplosionForce(ExplosionForce, impactPoint, ExplosionRadius);
            piece.body.AddForceAt(away * PushAwayFromChild, impactPoint, ForceMode.Impulse);
            audioService.TriggerCustomEvent("brick_impacts_mixed", piece.Transform);
            piece.UpdateProp();
            piece.removal.Disposable = After.Seconds(SecondsUntilRemoval).Subscribe(_ => piece.RemoveIfFarAway());
        }
    }

    /// <summary>Somebody else moves it from now on: a hero who throws it, or a lorry.</summary>
    internal void TakeOff()
    {
        foreach (BuildingModule module in GetAllChildren(this).Append(this))
        {
            // Also what a finger has just told it doesn't count any more.
            module.IsDraggable = false;
            module.isHeld = false;
            module.dragged = null;
            module.hasBeenLetGo = false;
        }

        body.Enabled = true;
        body.isKinematic = true;
        SetLayer(Layers.Named(HeldLayer));
        UpdateObstacle();
    }

    /// <summary>Stands on a house, or falls if there is none any more.</summary>
    internal void ComeDown(BuildingModule? house)
    {
        GetAllChildren(this).Append(this).ToList().ForEach(static module => module.IsDraggable = true);
        if (house == null || house == this || house.IsInHand)
        {
            SetLayer(Layers.Named(Layer));
            SetFree();
            return;
        }

        house.Merge(this, instantaneous: true);
        audioService.TriggerCustomEvent("Click", Transform);
        Land();
    }

    /// <summary>Ends it. What stands on it ends too, unless it can stay on what is below.</summary>
    public void DestroyMe()
    {
        if (isGone)
        {
            return;
        }

        isGone = true;
        if (parent is { } below)
        {
            Transform.SetParent(null);
            below.RemoveChild(this);
        }

        controller.RemoveRootModule(this);
        SceneObject.Destroy();
    }

    /// <summary>Nothing stands on it, nobody has it, and it belongs to no house that came in one piece.</summary>
    internal bool CanVanish => !isFixed && !isFrozen && !peggedToActor && !isHeld && IsDraggable && IsNotMerging && children.Count == 0 && IsLast;

    private bool IsLast => parent == null || (parent.children[^1] == this && parent.IsLast);

    /// <summary>Makes room where nobody looks, which is no deed of the child.</summary>
    internal void Vanish()
    {
        if (parent is { } below)
        {
            below.Disjoin(this);
            below.UpdateMyTargets();
        }

        IsVanishing = true;
        SceneObject.Destroy();
    }

    public void UpdateProp()
    {
        if (isFixed || Prop is not { } prop)
        {
            return;
        }

        bool isFree = !peggedToActor && !Merged;
        Mark(prop, isFree);
        isIdle.Value = isFree;
    }

    private void RemoveIdleTrait()
    {
        Mark(Prop, false);
        isIdle.Value = false;
    }

    private void Mark(IProp? prop, bool isFree)
    {
        if (idleTrait != null && isFree)
        {
            prop?.AddTrait(idleTrait);
        }
        else if (idleTrait != null)
        {
            prop?.RemoveTrait(idleTrait);
        }
    }

    private void ComeApart()
    {
        Transform.SetParent(null);
        foreach (BuildingModule child in children.ToArray())
        {
            Disjoin(child);
        }

        (isFrozen, isHeld, IsNotMerging) = (false, false, true);
        mergeTween?.Kill();
        SceneObject.Layer = Layers.Named(Layer);
        SetFree();
    }

    private void RemoveIfFarAway()
    {
        if (!isGone && !controller.IsInsideKeepAfterExplodedArea(this))
        {
            destructionParticle?.Spawn(Transform.Position, Quaternion.Identity).Play();
            audioService.TriggerCustomEvent("brick_impacts_mixed", Transform);
            DestroyMe();
        }
    }

    internal void SuggestUnpegFromActor()
    {
        if (Prop != null)
        {
            snapPegService.SuggestPropUnpegging(Prop);
        }
    }

    /// <summary>Whoever has free hands takes it as soon as the finger brings it there.</summary>
    private IDisposable OfferToHands()
    {
        if (!controller.CanPegModulesToActor)
        {
            return Disposable.Empty;
        }

        return Observable.Merge(castingService.AllActors
                .Where(actor => heroTrait != null && actor.Has(heroTrait) && !actor.Has(Traits.HoldingItem))
                .SelectMany(static actor => actor.GetActorComponent<IActorPropHandler>()?.AllPegs ?? [])
                .Select(peg => touchInputComponent.DragsTo(peg.CanSnap, PlaceUnder).Select(_ => peg)))
            .Where(peg => peg.IsEmpty() && !Merged && IsNotMerging && !peggedToActor)
            .Subscribe(peg => snapPegService.SuggestPropPegging(Prop!, "base", peg, isManual: true));
    }

    private void ComeInto(ISnapPeg peg)
    {
        // The hand may have said no, now and when it is to let go again: what counts is what it holds.
        if (peg.PeggedProps.Value != Prop)
        {
            return;
        }

        BuildingModule root = GetTopParent();
        root.PegHierarchyOnActor(true);
        hand.Disposable = peg.PeggedProps.Where(held => held != Prop).Take(1).Subscribe(_ => root.PegHierarchyOnActor(false));
    }

    private void PegHierarchyOnActor(bool isInHand)
    {
        PeggedOnActor(isInHand);
        GetAllChildren(this).ForEach(module => module.PeggedOnActor(isInHand));
    }

    private void PeggedOnActor(bool isInHand)
    {
        peggedToActor = isInHand;
        if (body.Enabled)
        {
            body.isKinematic = isInHand;
        }

        SceneObject.Layer = Layers.Named(isInHand ? HeldLayer : Layer);
        isHeld = false;
        UpdateObstacle();
        UpdateProp();
    }
}
