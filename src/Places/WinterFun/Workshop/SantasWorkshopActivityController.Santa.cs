/*
 * Holds Santa's decisions. NextSantasAction looks at the sleigh, the tea, his seat and his hands,
 * and starts one piece of work. Most of that work ends by calling it again, or by putting a
 * present on a peg, which leads back to it through the attach handler. No plan is stored between
 * steps, so it may be called at any time. The remaining methods are those pieces of work and the
 * heroes' reactions to them.
 */
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <content>What Santa does next. He looks at how things are each time, so nothing that anybody does puts him out for long.</content>
internal sealed partial class SantasWorkshopActivityController
{
    /// <summary>
    /// The position only matters for which peg is closest, and here it only counts whether there is
    /// one.
    /// </summary>
    private bool HasFreePlace => sleighLoadingArea!.TryGetClosestAvailablePeg(Vector3.Zero, out _);

    /// <summary>And nobody is bringing anything.</summary>
    private bool IsFullyLoaded => !HasFreePlace && GetHeldPresentsCount() == 0 && GetLoosePresentsCount() == 0;

    public void NextSantasAction()
    {
        if (isDoingSleighTrip || IsBusy(Santa))
        {
            return;
        }

        SnapPeg? seat = Santa.ConnectivityAgent.AttachedPeg.OrNull();
        // The order of the cases is the rule. If a present is taken off during tea, the sleigh is
        // no longer full and the tea is cleared first. A full sleigh without tea gets tea before
        // anything else, even if Santa already sits in the driver's seat.
        if (!IsFullyLoaded && (teaIsServed || Santa.HasTeaThings))
        {
            Santa.CollectTea();
        }
        else if (IsFullyLoaded && !teaIsServed)
        {
            ServeTea();
        }
        else if (seat == sleigh!.SitPeg)
        {
            DriveOrGetOff();
        }
        else if (seat != null)
        {
            // Whoever put him on a stool wants him to sit there.
            return;
        }
        else if (Santa.HeldPresent != null)
        {
            Santa.CarryPresentToLoadingArea(sleighLoadingArea!, () => Santa.TryLoadPresentToLoadingArea(sleighLoadingArea!));
        }
        else if (FindClosestLoosePresent(Santa.Transform.Position) is { } loose)
        {
            GoAndPickUpPresent(loose);
        }
        else if (IsFullyLoaded)
        {
            // Reached only with tea served, because a full sleigh without it was caught above.
            BoardSleigh();
        }
        else
        {
            Santa.TurnTo(Eye);
        }
    }

    /// <summary>His back! Whoever is near and has time is asked for help.</summary>
    public void SantaEncourageHeroesToHelp()
    {
        // Penalties count here too, so the same helper isn't asked each time. If nobody is idle,
        // Santa goes on by himself.
        if (!TryGetClosestHero(Santa.Transform.Position, out Character? hero, idleOnly: true, penalties: true))
        {
            NextSantasAction();
            return;
        }

        hero.DoAfter(0.7f, () => hero.TurnTo(Santa.Transform.Position, () =>
        {
            hero.LookingController.SetTemporaryObjectOfInterest(Santa.HeadTransform, 3);
            hero.DoAfter(3, () => hero.TurnTo(Eye));
        }));
        // Santa turns at once and the hero 0.7 seconds later, so the hero seems to answer. Santa
        // waves, encourages after 1 second and goes back to work 2 seconds after that.
        Santa.TurnTo(hero.Transform.Position, () =>
        {
            Santa.WaveAt(hero.HeadTransform);
            Santa.DoAfter(1, () =>
            {
                Santa.Animator.SetTrigger("Encourage");
                Santa.DoAfter(2, NextSantasAction);
            });
        });
    }

    public void HandleSantaDroppedPresent(Present droppedPresent)
    {
        for (int i = 0; i < heroCharacters.Count; i++)
        {
            Character hero = heroCharacters[i];
            if (!hero.IsIdle() || IsBusy(hero) || hero.ItemHoldPeg.AttachedObject.Exists())
            {
                continue;
            }

            // Staggered by place in the list: the third hero reacts 0.3 seconds after the first.
            // Skipped heroes leave their gap.
            hero.DoAfter(i * 0.15f, () =>
            {
                // The present may have been discarded during the delay.
                if (droppedPresent.Exists())
                {
                    hero.LookingController.SetTemporaryObjectOfInterest(droppedPresent.Transform, 4);
                    hero.TurnTo(droppedPresent.Transform.Position, () => hero.DoAfter(3, () =>
                    {
                        hero.LookingController.SetTemporaryObjectOfInterest(mainCam.Transform, 2.5f);
                        hero.TurnTo(Eye);
                    }, interruptAICoroutine: false));
                }
            });
        }
    }

    public void HandleCharacterAttachedToSleighSitPeg(Character character)
    {
        Log.Info("HandleCharacterAttachedToSleighSitPeg");
        character.Transform.PlaySound("sfx_Zbv_brick_click_01");
        if (character == santa)
        {
            NextSantasAction();
        }
    }

    private void ServeTea()
    {
        Vector3 trolley = snapPeg_TeaPark!.Transform.Position;
        Santa.ServeTea();
        foreach (Character hero in heroCharacters)
        {
            if (!IsBusy(hero) && hero.IsIdle())
            {
                hero.LookingController.SetTemporaryObjectOfInterest(Santa.HeadTransform, 2.5f);
                // They face the midpoint between Santa and the trolley, so both are in view.
                hero.TurnTo((Santa.Transform.Position + trolley) / 2);
            }
        }
    }

    private void DriveOrGetOff()
    {
        // Asks only for a free peg, not for IsFullyLoaded, so presents still lying about don't
        // keep him from flying. With a free peg he steps one unit aside and decides anew.
        if (!HasFreePlace)
        {
            DoSleighTrip();
            return;
        }

        Santa.GoToDestination(Santa.Transform.Position + Santa.Transform.Right, NextSantasAction);
    }

    private void BoardSleigh()
    {
        SnapPeg seat = sleigh!.SitPeg;
        // Two units to the seat's right and on the floor, from where he jumps up.
        Vector3 beside = (seat.Transform.Position + 2 * seat.Transform.Right) with { Y = 0 };
        Santa.GoToDestination(beside, () =>
        {
            // Somebody may have taken the seat while Santa walked. That one is sent off, and Santa
            // decides again 0.6 seconds later, which brings him back here if nothing else has
            // changed.
            if (seat.AttachedObject.OrNull()?.Get<Character>() is { } other && other != santa)
            {
                other.GoToDestination(seat.Transform.Position + seat.Transform.Right);
                Santa.DoAfter(0.6f, NextSantasAction);
                return;
            }

            Santa.JumpOnPeg(seat);
        }, 0);
    }

    private void GoAndPickUpPresent(Present present)
    {
        Vector3 place = present.Transform.Position;
        // He stops on the side he comes from. With Santa at X 3 and the present at X 1, side is 1
        // and he ends about 0.35 farther along both X and Z.
        float side = Santa.Transform.Position.X >= place.X ? 1 : -1;
        Vector3 approach = new Vector3(side, 0, 1).Normalized();
        Santa.GoToDestination(place + 0.5f * approach, () =>
        {
            // On arrival the present must still be loose and within 0.01 units of where it lay,
            // since the limit is squared. Otherwise somebody moved it, and he looks for other
            // work.
            if (present.Exists() && present.IsLoose() && Vector3.DistanceSquared(present.Transform.Position, place) < 1e-4f)
            {
                Santa.StruggleWithPresent(present, present.Weight, () =>
                {
                    Santa.HoldItem(present.SceneObject);
                    Santa.DoVO("vo_santa_drop_01");
                });
            }
            else
            {
                NextSantasAction();
            }
        });
    }
}
