/*
 * Runs the heroes' side of the tea party. PrepareTea parks the things and connects the taps;
 * Santa's HandleTeaServed opens the party and sends the heroes to the stools, and
 * HandleTeaCollected closes it and starts the presents again. Taps on the cup, its filling and its
 * landing in a hand are all passed on as taps on a character. HaveTea moves one hero a single step
 * on, from sitting down to taking the cup to drinking. Most steps end in delayed callbacks, so the
 * code looks again at stool or cup before it acts.
 */
using System.Diagnostics.CodeAnalysis;
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <content>The tea party. It lasts until Santa is back from his flight: the heroes sit down, somebody pours, and they drink in turn.</content>
internal sealed partial class SantasWorkshopActivityController
{
    private const float NearlyAlwaysWalks = 15;
    private const float SecondsOfSip = 1.67f;

    [Required] public TeaPot? teaPot;
    [Required] public TeaCup? teaCup;
    [Required] public SnapPeg? snapPeg_TeaPot;
    [Required] public SnapPeg? snapPeg_TeaCup;
    [Required] public SnapPeg? snapPeg_TeaPark;

    private bool teaIsServed;

    public bool TeaIsServed => teaIsServed;

    public void HandleTeaServed()
    {
        teaIsServed = true;
        foreach (Character hero in heroCharacters)
        {
            if (!IsBusy(hero))
            {
                hero.LookingController.SetTemporaryObjectOfInterest(Santa.HeadTransform, 2.5f);
                // They turn to a point halfway between Santa and the parking place, cheer, and a
                // second later look for a stool. Busy heroes are left out.
                hero.TurnTo((Santa.Transform.Position + snapPeg_TeaPark!.Transform.Position) / 2, () =>
                {
                    hero.Celebrate();
                    hero.DoAfter(1, () => GoToAndSitOnClosestStool(hero));
                });
            }
        }

        // Santa steps away from where he served, turns back to the cup, and 1.5 seconds after his
        // cheer goes on to his next action.
        Santa.GoToDestination(Santa.Transform.Position + 2 * (Vector3.UnitZ + Vector3.UnitX),
            () => Santa.TurnTo(snapPeg_TeaCup!.Transform.Position, () =>
        {
            Santa.DoVO("vo_santa_happy_01");
            Santa.Animator.SetTrigger("Encourage");
            Santa.DoAfter(1.5f, NextSantasAction);
        }));
    }

    public void SeatAllHeroes() => heroCharacters.ForEach(GoToAndSitOnClosestStool);

    public void HandleTeaCollected()
    {
        teaIsServed = false;
        SpawnNewPresentsLoop();
    }

    public void HanldeTeaCupFilled()
    {
        // A cup that is already in a hand gets no cheers, but the delayed tap below still follows.
        if (teaCup!.ConnectivityAgent.AttachedPeg.OrNull() is not { IsHoldPeg: true })
        {
            for (int i = 0; i < heroCharacters.Count; i++)
            {
                Character hero = heroCharacters[i];
                if (!IsBusy(hero))
                {
                    hero.LookingController.SetTemporaryPointOfInterest(teaCup.Transform.Position + Vector3.UnitY, 2.5f);
                    // The cheers ripple: the first hero starts after 0.5 seconds, the third after
                    // 0.9. A busy hero leaves a gap, since the index counts on.
                    hero.DoAfter(0.5f + i * 0.2f, hero.Celebrate);
                }
            }
        }

        After(1.5f, () =>
        {
            // A filled cup is treated as if tapped, so somebody takes it without the child's help,
            // unless the child is dragging it by then.
            if (!teaCup.InputHandler.IsDragged)
            {
                HandleTeaCupTapped();
            }
        });
    }

    public void HandleStoolTapped(Stool tappedStool)
    {
        if (!tappedStool.SnapPeg.AttachedObject.Exists()
            && TryGetClosestHero(tappedStool.Transform.Position, out Character? hero, unpeggedOnly: true, freeHandsOnly: true))
        {
            SitDown(hero, tappedStool);
        }
    }

    /// <summary>
    /// Does nothing for a hero who is busy or seated, or when no stool is free, so it can be called
    /// again and again, as several steps here do.
    /// </summary>
    public void GoToAndSitOnClosestStool(Character character)
    {
        if (!IsBusy(character) && !IsCharacterSittingOnStool(character) && TryGetClosestStool(character.Transform.Position, out Stool? stool))
        {
            SitDown(character, stool);
        }
    }

    public bool IsCharacterSittingOnStool(Character character) =>
        character.ConnectivityAgent.AttachedPeg.OrNull() is { } peg && Array.Exists(stools, stool => stool.SnapPeg == peg);

    private bool TryGetClosestStool(Vector3 fromPos, [NotNullWhen(true)] out Stool? closest)
    {
        // With no free stool MinBy gives null rather than throwing, and the result is false.
        closest = stools.Where(static stool => !stool.SnapPeg.AttachedObject.Exists())
            .MinBy(stool => Vector3.DistanceSquared(stool.Transform.Position, fromPos));
        return closest != null;
    }

    private void SitDown(Character character, Stool stool)
    {
        Transform seat = stool.Transform;
        character.GoToDestination(seat.Position - seat.Forward + Vector3.UnitZ, () =>
        {
            // Another may have sat down here during the walk. The hero then looks for the next
            // free stool, and stays standing if there is none.
            if (stool.SnapPeg.AttachedObject.Exists())
            {
                GoToAndSitOnClosestStool(character);
            }
            else
            {
                character.JumpOnPeg(stool.SnapPeg);
            }
        }, NearlyAlwaysWalks);
    }

    /// <summary>
    /// Needs Santa and the stools in place. Call it once, as each call adds another set of
    /// listeners.
    /// </summary>
    private void PrepareTea()
    {
        teaPot!.ConnectivityAgent.AddNewPotentionalSnapPeg(snapPeg_TeaPot!);
        teaCup!.ConnectivityAgent.AddNewPotentionalSnapPeg(snapPeg_TeaCup!);
        teaCup.InputHandler.onDragEnd.Listen(_ => HandleTeaCupDragEnd());
        teaCup.InputHandler.onPointerClick.Listen(_ => HandleTeaCupTapped());
        Santa.ParkTea();
        foreach (Stool stool in stools)
        {
            stool.InputHandler.onPointerClick.Listen(_ => HandleStoolTapped(stool));
        }
    }

    private void HandleTeaCupDragEnd()
    {
        // Let go away from any peg, the cup hops back to its place on the table.
        if (teaCup!.ConnectivityAgent.AttachedPeg.OrNull() is not { } peg)
        {
            teaCup.JumpOnPeg(snapPeg_TeaCup!, 0.5f);
            return;
        }

        HanldeTeaCupAttachedToPeg(peg);
    }

    private void HanldeTeaCupAttachedToPeg(SnapPeg snapPeg)
    {
        snapPeg.Transform.PlaySound("sfx_Zbv_brick_click_01");
        if (snapPeg.IsHoldPeg)
        {
            HandleCharacterTap(snapPeg.GetInParents<Character>()!);
        }
    }

    /// <summary>
    /// The order of the tests makes the steps: a standing hero needs one call to sit, one to take
    /// the cup and one to drink. A seated hero who can't take it, because it is elsewhere or his
    /// hand is full, waves instead.
    /// </summary>
    private void HaveTea(WinterHero hero)
    {
        ConnectivityAgent cup = teaCup!.ConnectivityAgent;
        if (hero.ItemHoldPeg.AttachedObject == cup.SceneObject)
        {
            Drink(hero);
        }
        else if (!IsCharacterSittingOnStool(hero))
        {
            GoToAndSitOnClosestStool(hero);
        }
        else if (IsCupOnTable && !hero.ItemHoldPeg.AttachedObject.Exists())
        {
            hero.Animator.SetTrigger("PutDownItem");
            hero.DoAfter(0.15f, () =>
            {
                // Looks again after the reach of the arm, since the cup may have been taken in
                // those 0.15 seconds.
                if (IsCupOnTable)
                {
                    hero.HoldItem(cup.SceneObject);
                }
            });
        }
        else
        {
            hero.WaveAt(mainCam.Transform);
        }
    }

    /// <summary>
    /// False while the cup is parked, held by somebody or dragged.
    /// </summary>
    private bool IsCupOnTable => teaCup!.ConnectivityAgent is { HasClicked: true, IsDragged: false } cup && cup.AttachedPeg == snapPeg_TeaCup;

    private void Drink(WinterHero hero)
    {
        hero.Animator.SetTrigger("Drink");
        teaCup!.Drink();
        hero.DoAfter(SecondsOfSip, () =>
        {
            // If the cup has left the hand during the sip, there is nothing to put back and no
            // burp.
            if (hero.ItemHoldPeg.AttachedObject != teaCup.SceneObject)
            {
                return;
            }

            hero.ReleseHeldItem();
            hero.Animator.SetTrigger("PutDownItem");
            teaCup.JumpOnPeg(snapPeg_TeaCup!, 0.3f);
            hero.Transform.PlaySound("vo_Zbv_character_burp");
            hero.DoAfter(0.5f, () => hero.Transform.PlaySound(hero switch
            {
                Thudd => "vo_Zbv_thudd_hungry",
                Voltan => "vo_Zbv_voltan_yum_01",
                _ => "vo_Zbv_starbrave_YumYum_1",
            }), interruptAICoroutine: false);
        });
    }

    /// <summary>Somebody at the table takes it; if nobody is there, all come.</summary>
    private void HandleTeaCupTapped()
    {
        SnapPeg? peg = teaCup!.ConnectivityAgent.AttachedPeg.OrNull();
        if (peg is { IsHoldPeg: true })
        {
            HandleCharacterTap(peg.GetInParents<Character>()!);
            return;
        }

        // A cup that is parked or on no peg at all ignores the tap.
        if (peg != snapPeg_TeaCup)
        {
            return;
        }

        // Starts at a random stool and goes round once, so the same guest isn't always chosen.
        // With four stools and a start at 3, the order is 3, 0, 1, 2; the first one with a
        // character on it is taken.
        int first = Rng.Range(0, stools.Length);
        for (int i = 0; i < stools.Length; i++)
        {
            if (stools[(first + i) % stools.Length].SnapPeg.AttachedObject.OrNull()?.Get<Character>() is { } guest)
            {
                HandleCharacterTap(guest);
                return;
            }
        }

        heroCharacters.ForEach(HandleCharacterTap);
    }
}
