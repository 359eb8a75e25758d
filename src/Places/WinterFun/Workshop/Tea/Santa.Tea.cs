using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <content>He serves the tea, and clears it away. Each step begins where the last one was left, so he can be disturbed in all of them.</content>
internal sealed partial class Santa
{
    [Required] public TeaPot? teaPot;
    [Required] public TeaCup? teaCup;

    /// <summary>In his other hand: with the pot he carries the cup.</summary>
    [Required] public SnapPeg? cupHoldPeg;
    [Required] public SnapPeg? snapPeg_TeaPot;
    [Required] public SnapPeg? snapPeg_TeaCup;

    /// <summary>Where both are put away, side by side.</summary>
    [Required] public SnapPeg? snapPeg_TeaPark;
    [Required] public SnapPeg? snapPeg_TeaParkCup;

    public bool HasTeaThings => Has(cupHoldPeg!, teaCup!.ConnectivityAgent) || Has(ItemHoldPeg, teaPot!.ConnectivityAgent);

    public void ServeTea()
    {
        if (!TakesBoth(-Vector3.UnitX, ServeTea))
        {
            return;
        }

        Vector3 table = snapPeg_TeaCup!.Transform.Position with { Y = 0 };
        GoToDestination(table + Vector3.UnitZ, () =>
        {
            PutDown(teaPot!.ConnectivityAgent, snapPeg_TeaPot!, 0.4f);
            PutDown(teaCup!.ConnectivityAgent, snapPeg_TeaCup!, 0.3f);
            SetTeaTouchable(true);
            Workshop?.HandleTeaServed();
        }, 0);
        StartRoutine(Utils.DoAfter(1, () => Workshop?.SeatAllHeroes()));
    }

    public void CollectTea()
    {
        if (!TakesBoth(Vector3.UnitZ, CollectTea))
        {
            return;
        }

        Transform park = snapPeg_TeaPark!.Transform;
        GoToDestination((park.Position with { Y = 0 }) - Vector3.UnitX, () => TurnTo(park.Position, () =>
        {
            Animator.SetTrigger("PutDownItem");
            DoAfter(0.4f, () =>
            {
                ParkTea();
                Workshop?.HandleTeaCollected();
            });
        }), 0);
    }

    /// <summary>Both are in their places outside the tea party, and no finger can take them.</summary>
    public void ParkTea()
    {
        teaCup!.ConnectivityAgent.AttachToPeg(snapPeg_TeaParkCup!);
        teaPot!.ConnectivityAgent.AttachToPeg(snapPeg_TeaPark!);
        SetTeaTouchable(false);
    }

    private static bool Has(SnapPeg hand, ConnectivityAgent thing) => thing.HasClicked && thing.AttachedPeg == hand;

    /// <summary>Fetches the one that he doesn't have yet. False if he is on his way.</summary>
    /// <param name="side">From where he takes them.</param>
    private bool TakesBoth(Vector3 side, Action next)
    {
        if (HeldPresent.Exists())
        {
            ReleseHeldItem();
        }

        return Takes(teaCup!.ConnectivityAgent, cupHoldPeg!, side, next) && Takes(teaPot!.ConnectivityAgent, ItemHoldPeg, side, () =>
        {
            Animator.SetTrigger("LooseBallance");
            next();
        });
    }

    private bool Takes(ConnectivityAgent thing, SnapPeg hand, Vector3 side, Action next)
    {
        if (Has(hand, thing))
        {
            return true;
        }

        GoToDestination((thing.Transform.Position with { Y = 0 }) + side, () => TurnTo(thing.Transform.Position, () =>
        {
            // The child may have it. He comes back for it when he thinks of it again.
            if (!thing.IsDragged)
            {
                thing.Get<InputHandler>()!.Enabled = false;
                thing.AttachToPeg(hand);
                next();
            }
        }), 0);
        return false;
    }

    private static void PutDown(ConnectivityAgent thing, SnapPeg place, float height)
    {
        thing.RemoveFromPeg(invokeHandlers: true);
        thing.StartRoutine(thing.HopOnPeg(place, height));
    }

    private void SetTeaTouchable(bool b)
    {
        teaPot!.InputHandler.Enabled = b;
        teaCup!.InputHandler.Enabled = b;
    }
}
