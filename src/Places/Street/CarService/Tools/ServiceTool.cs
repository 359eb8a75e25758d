using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>A tool of the car service. Let go of anywhere, it goes back to where it belongs; a tap on it sends the hero for it.</summary>
internal abstract class ServiceTool : Component, ISingleHandHeldItem, IPropWithDefaultSnapPeg
{
    [Required] public SnapPeg? restPeg;
    public float handHoldingAngle = 100;

    public Transform HoldingRefTransform => Agent.HoldingRefTransform;

    public float HandAngle => handHoldingAngle;

    public SnapPeg DefaultSnapPeg => restPeg!;

    public bool IsDragged => Agent.IsDragged;

    protected DragAndConnectAgent Agent { get; private set; } = null!;

    /// <summary>A finger has it, and no peg is near.</summary>
    protected bool IsInAir => IsDragged && !Agent.AttachedPeg.Exists();

    public void AddNewPotentialSnapPeg(SnapPeg newSnapPeg) => Agent.AddNewPotentionalSnapPeg(newSnapPeg);

    public void RemovePotentionalSnappeg(SnapPeg peg) => Agent.RemovePotentionalSnapPeg(peg);

    protected abstract void Fetch();

    /// <summary>A finger moves it.</summary>
    protected virtual void HandleDragUpdate(PointerData finger) { }

    /// <summary>On its stand, in a hand or on a car.</summary>
    protected virtual void HandleAttached(SnapPeg peg) => PlayUnlessHand(peg, "sfx_Zbv_place_item");

    protected virtual void HandleRemoved(SnapPeg peg) => PlayUnlessHand(peg, "sfx_Zbv_brick_click_01");

    protected override void OnWake()
    {
        Agent = Get<DragAndConnectAgent>()!;
        Agent.OnPointerClick.Listen(HandleClick);
        Agent.OnDragUpdate.Listen((_, _, finger) => HandleDragUpdate(finger));
        Agent.OnDragEnd.Listen(_ => ReturnIfFree());
        Agent.OnAttachedToPeg.Listen(HandleAttached);
        Agent.OnRemovedFromPeg.Listen(peg =>
        {
            StartRoutine(Utils.DoNextFrame(ReturnIfFree));
            HandleRemoved(peg);
        });
    }

    protected override void OnStart()
    {
        if (!Agent.HasClicked)
        {
            Agent.AttachToPeg(DefaultSnapPeg, invokeHandlers: false);
        }
    }

    private void PlayUnlessHand(SnapPeg peg, string sound)
    {
        if (!peg.IsHoldPeg)
        {
            Transform.PlaySound(sound);
        }
    }

    private void HandleClick(PointerData data)
    {
        if (Agent.AttachedPeg is { IsHoldPeg: true } hand)
        {
            hand.GetInParents<Brickling>()?.HandlePointerClick(data);
        }
        else
        {
            Fetch();
        }
    }

    private void ReturnIfFree()
    {
        if (!IsDragged && !Agent.AttachedPeg.Exists())
        {
            Agent.AttachToPeg(DefaultSnapPeg);
        }
    }
}
