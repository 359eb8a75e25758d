using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>
/// What open space and planets do alike with their gem: the hero wonders at it, gets it into his hand, and keeps it after a second.
/// </summary>
/// <param name="taken">It has gone from his hand.</param>
/// <param name="counted">The show is over.</param>
internal sealed class GemInHand(SpaceActivity activity, Voltan hero, Wishgem gem, Action taken, Action counted)
{
    private const float SecondsToKeep = 1;
    private const float SecondsToRaise = 0.25f;
    private const float SecondsOfShow = 2.5f;
    private const float SecondsBetweenLaughs = 2;
    private const float SecondsToNotice = 0.5f;

    private float lastTimeOfHahaVO = -SecondsBetweenLaughs;

    public bool IsHeld => gem.ConnectivityAgent.AttachedPeg.OrNull() == hero.ItemHoldPeg;

    /// <summary>He has shown it, and it counts.</summary>
    public bool IsCollected { get; private set; }

    /// <summary>Another gem lies there.</summary>
    public void BeginAnew()
    {
        IsCollected = false;
        gem.SceneObject.SetActive(true);
    }

    public void BeginDrag()
    {
        hero.LookingController.SetObjectOfInterestIndefinitely(gem.Transform);
        hero.Say("voltan_wonder");
    }

    /// <summary>Answers whether the finger has left it in his hand.</summary>
    public bool EndDrag()
    {
        hero.LookingController.SetTemporaryObjectOfInterest(gem.Transform);
        WishgemCollected();
        return IsHeld;
    }

    /// <summary>It is at his hand. While a finger still has it, he only laughs.</summary>
    public void Receive()
    {
        if (gem.ConnectivityAgent.IsDragged)
        {
            Laugh();
        }
        else
        {
            WishgemCollected();
        }
    }

    /// <summary>If he still has it after a second, he shows it, and it counts.</summary>
    private void WishgemCollected()
    {
        if (!IsHeld || IsCollected)
        {
            return;
        }

        if (!hero.IsInFlightMode)
        {
            hero.TurnTo(activity.cameraDemo!.Transform.Position);
        }

        if (Time.Now - lastTimeOfHahaVO > SecondsBetweenLaughs)
        {
            Laugh();
        }

        activity.StartRoutine(Utils.DoAfter(SecondsToKeep, () =>
        {
            if (!IsHeld || gem.ConnectivityAgent.IsDragged || !gem.SceneObject.ActiveSelf)
            {
                return;
            }

            hero.Say("voltan_laugh");
            hero.ReleseHeldItem();
            gem.SceneObject.SetActive(false);
            hero.DoWishgemCollectionAnimation(gem.ColorCombo);
            hero.heldWishgem!.TakePlaceOf(gem, SecondsToRaise);
            hero.LookingController.LookAround();
            hero.SayAfter(1.2f, "voltan_triumph");
            hero.PlayJingle("voltanStoneCollection", 4);
            activity.Transform.Fire("stop_wishgem_glow_loop");
            IsCollected = true;
            taken();
            activity.StartRoutine(Utils.DoAfter(SecondsOfShow, () =>
            {
                SpaceExploreMasterController.Instance?.HandleWishgemCollected();
                counted();
            }));
        }));
    }

    /// <summary>Nobody has touched anything for a while. He sees it, and then he shows it to the child.</summary>
    public void Prompt()
    {
        gem.Get<PromptWobble>()!.Wobble();
        hero.DoAfter(SecondsToNotice, () =>
        {
            if (!gem.LiesFree || hero.IsDragged)
            {
                return;
            }

            hero.LookingController.SetTemporaryObjectOfInterest(gem.Transform, 3.5f);
            if (hero.IsInFlightMode)
            {
                hero.DoAfter(SecondsToNotice, Encourage);
            }
            else
            {
                hero.TurnTo(gem.Transform.Position, Encourage);
            }
        });
    }

    private void Laugh()
    {
        lastTimeOfHahaVO = Time.Now;
        hero.Say("voltan_celebrate_haha");
    }

    private void Encourage()
    {
        if (gem.LiesFree)
        {
            hero.Say("voltan_wonder");
            hero.Animator.SetTrigger("Encourage");
        }
    }
}
