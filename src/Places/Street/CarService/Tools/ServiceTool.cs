using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>A tool of the car service. Let go of anywhere, it goes back to where it belongs; a tap on it sends the hero for it.</summary>
internal abstract class ServiceTool : Component, ISingleHandHeldItem, IPropWithDefaultSnapPeg
{
    [Required] public SnapPeg? restPeg;
    public float handHoldingAngle = 100;

    private DragAndConnectAgent connectivityAgent = null!;

    public Transform HoldingRefTransform => connectivityAgent.HoldingRefTransform;

    public float HandAngle => handHoldingAngle;

    public SnapPeg DefaultSnapPeg => restPeg!;

    public bool IsDragged => connectivityAgent.IsDragged;

    public void AddNewPotentialSnapPeg(SnapPeg newSnapPeg) => connectivityAgent.AddNewPotentionalSnapPeg(newSnapPeg);

    public void RemovePotentialSnappeg(SnapPeg peg) => connectivityAgent.RemovePotentionalSnapPeg(peg);

    protected abstract void Fetch();

    protected override void OnWake()
    {
        connectivityAgent = Get<DragAndConnectAgent>()!;
        connectivityAgent.OnPointerClick.Listen(HandleClick);
        connectivityAgent.OnDragEnd.Listen(_ => ReturnIfFree());
        connectivityAgent.OnRemovedFromPeg.Listen(_ => StartRoutine(Utils.DoNextFrame(ReturnIfFree)));
    }

    private void HandleClick(PointerData data)
    {
        if (connectivityAgent.AttachedPeg is { IsHoldPeg: true } hand)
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
        if (!IsDragged && !connectivityAgent.AttachedPeg.Exists())
        {
            connectivityAgent.AttachToPeg(DefaultSnapPeg);
        }
    }
}
