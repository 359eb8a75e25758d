/*
 * Keeps the list of presents and follows each from its prefab to the sleigh. A loop spawns one
 * when few are waiting, and an elf throws it from a window. Taps become orders for a hero, for the
 * holder or for the sleigh, while drags end on a peg or on the floor. Every attachment arrives in
 * HandlePresentAttachedToPeg, which prompts Santa, discards what landed on the backup peg and
 * checks for a full sleigh. Other code asks this list what is loose or held, so spawning and
 * discarding must keep it exact.
 */
using System.Collections;
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <content>Presents: elves throw them out of the windows, fingers and hands carry them, and the sleigh takes them.</content>
internal sealed partial class SantasWorkshopActivityController
{
    /// <summary>One more, and the sleigh is full: so there is something to see soon.</summary>
    private const int PreloadedPresents = 3;

    /// <summary>As a share of the picture's width.</summary>
    private const float AboveWithin = 0.16f;

    /// <summary>By which an elf turns to throw.</summary>
    private const float DegreesOfThrow = 45;
    private const float SecondsOfThrow = 0.25f;
    private const float SecondsToTurnBack = 0.5f;

    public Present[] presentsPrefabs = [];
    [Required] public Transform? presentSpawnFloormark;

    private readonly List<Present> allPresents = [];
    /// <summary>
    /// Starts at -1 because SpawnNewPresent increments before it reads. The first pass therefore
    /// follows the array as it was set up, and shuffling begins when the pointer wraps.
    /// </summary>
    private int presentPointer = -1;
    /// <summary>
    /// While this is false, an attachment makes its click sound and has no other effect.
    /// </summary>
    private bool invokePresentEventHandlers;
    /// <summary>
    /// Each loop remembers the number it took at its start. A newer loop raises the field, and the
    /// older one ends at its next check, so two never go on spawning together.
    /// </summary>
    private int spawnPresentsLoopCoroutineID;

    public IReadOnlyList<Present> AllPresents => allPresents;

    /// <summary>
    /// Null when nothing is loose. Presents that a hero has already set out for carry a penalty and
    /// come later, yet are still returned if there is no better one.
    /// </summary>
    public Present? FindClosestLoosePresent(Vector3 fromPos) =>
        allPresents.Where(static present => present.IsLoose())
            .MinBy(present => Vector3.Distance(present.Transform.Position, fromPos) + present.DistancePenalty);

    public int GetLoosePresentsCount() => allPresents.Count(static present => present.IsLoose());

    public int GetHeldPresentsCount() => allPresents.Count(static present => present.IsHeld);

    public void HandlePresentTap(Present tappedPresent)
    {
        if (tappedPresent.InputHandler.IsDragged || tappedPresent.IsInAir)
        {
            return;
        }

        if (tappedPresent.Peg is not { } peg)
        {
            Vector3 place = tappedPresent.Transform.Position;
            // First a hero with empty hands is sought, sparing those who have loaded much. If
            // there is none, the nearest who isn't busy goes, even with full hands.
            if (TryGetClosestHero(place, out Character? hero, freeHandsOnly: true, penalties: true) || TryGetClosestHero(place, out hero))
            {
                GrabPresent(hero, tappedPresent);
            }
        }
        else if (peg.IsHoldPeg)
        {
            // Tapping a present in somebody's hand counts as tapping its holder, so he carries on
            // with it.
            HandleCharacterTap(peg.GetInParents<Character>()!);
        }
        else
        {
            HandleSleighTap();
        }
    }

    private void SpawnNewPresentsLoop() => StartRoutine(SpawnPresentsLoopCoroutine());

    private IEnumerator SpawnPresentsLoopCoroutine()
    {
        int number = ++spawnPresentsLoopCoroutineID;
        while (number == spawnPresentsLoopCoroutineID)
        {
            // What turns out to be too much for the sleigh rocks it and vanishes.
            int waiting = allPresents.Count(static present => present.Peg is null or { IsHoldPeg: true });
            // Presents on the sleigh don't count as waiting, but loose and carried ones do. With
            // one waiting a second may appear; with two the loop only sleeps for another 4 to 7
            // seconds.
            if (!teaIsServed && waiting <= 1 && HasFreePlace)
            {
                Present present = SpawnNewPresent();
                Transform.PlaySound("sfx_Zbv_gifts_appear");
                ThrowPresentOutOfWindow(present);
            }

            yield return Wait.Seconds(Rng.Range(4f, 7f));
        }
    }

    /// <param name="highest">Taller ones wait until there is room.</param>
    private Present SpawnNewPresent(float highest = float.PositiveInfinity)
    {
        // Goes on until a prefab fits, so at least one must be no taller than the given height.
        do
        {
            if (++presentPointer == presentsPrefabs.Length)
            {
                presentPointer = 0;
                Utils.Shuffle(presentsPrefabs);
            }
        }
        while (presentsPrefabs[presentPointer].Height > highest);

        Present present = presentsPrefabs[presentPointer].Spawn();
        ConnectivityAgent agent = present.ConnectivityAgent;
        // A present can only be offered pegs that exist now. Characters who enter later add their
        // own hand to all presents in InitializeCharacter.
        agent.AddNewPotentionalSnapPeg(Santa.ItemHoldPeg);
        heroCharacters.ForEach(hero => agent.AddNewPotentionalSnapPeg(hero.ItemHoldPeg));
        foreach (SnapPeg peg in sleighLoadingArea!.SnapPegs)
        {
            agent.AddNewPotentionalSnapPeg(peg);
        }

        present.InputHandler.onDragBegin.Listen(_ => HandlePresentDragBegin(present));
        present.InputHandler.onDragEnd.Listen(_ => HandlePresentDragEnd(present));
        present.InputHandler.onPointerClick.Listen(_ => HandlePresentTap(present));
        agent.onAttachedToPeg.Listen(HandlePresentAttachedToPeg);
        allPresents.Add(present);
        return present;
    }

    private void ThrowPresentOutOfWindow(Present present)
    {
        // Windows take turns with the prefabs: with 4 windows, pointer 5 gives window 1.
        int number = presentPointer % gingerHouse!.windows.Count;
        Window window = gingerHouse.windows[number];
        if (ElfAt(number) is not { } elf)
        {
            return;
        }

        elf.HoldItem(present.SceneObject);
        elf.Animator.SetTrigger("SpawnPresent");
        window.Open(elf.SwitchRenderersToFullColor);
        // Kept before turning, because both turns are computed from it and the last step restores
        // it exactly.
        Quaternion rest = elf.Transform.LocalRotation;
        Turn(SecondsOfThrow, 0, 1, () =>
        {
            // The child may have been faster.
            if (present.Peg == elf.ItemHoldPeg)
            {
                elf.ReleseHeldItem();
                elf.LookingController.SetTemporaryObjectOfInterest(present.Transform, 2.5f);
                present.JumpToFloorPosition(presentSpawnFloormark!.Position, presentSpawnFloormark.Rotation, GreetNewPresent, 0.2f);
            }

            After(1, () => window.Close(() =>
            {
                elf.SwitchRenderersToSolidColor(elf.DefaultSolidColor);
                elf.Animator.SetBool("isHammering", true);
            }));
            // The elf swings back over half a second while the window's closing timer runs
            // separately.
            Turn(SecondsToTurnBack, 1, 0, () => elf.Transform.LocalRotation = rest);
        });

        // The share blends between the two ends: going from 0 to 1, halfway is -22.5 degrees and
        // the end is -45. Swapping the ends brings him back.
        void Turn(float seconds, float from, float to, Action callback) => StartRoutine(Utils.DoActionForDuration(seconds, share =>
            elf.Transform.LocalRotation = rest * Rotations.About(Vector3.UnitY, -DegreesOfThrow * float.Lerp(from, to, share)), callback));
    }

    private void GreetNewPresent()
    {
        // Santa is prompted only by the first loose present. If more are lying about, he already
        // had his prompt, and a second one could send him off again in the middle of his work.
        if (Santa.CurrentActivity == this && GetLoosePresentsCount() == 1 && Santa.HeldPresent == null)
        {
            NextSantasAction();
        }
    }

    private void PreloadSleigh(int count)
    {
        Transform area = sleighLoadingArea!.Transform;
        // Stops early when the pegs run out, so a large count does no harm.
        for (int i = 0; i < count && sleighLoadingArea.TryGetClosestAvailablePeg(area.Position + area.Forward, out SnapPeg? peg); i++)
        {
            // Only presents up to height 1 are used here; taller prefabs are passed over and wait
            // for the next shuffle.
            Present present = SpawnNewPresent(highest: 1);
            present.ConnectivityAgent.AttachToPeg(peg);
            present.InputHandler.Enabled = false;
        }
    }

    private void DiscardPresent(Present present)
    {
        // Taken off the list and the peg before it is destroyed, so that later counts and searches
        // for a free peg no longer meet it.
        allPresents.Remove(present);
        present.ConnectivityAgent.RemoveFromPeg();
        present.SceneObject.Destroy();
    }

    private void HandlePresentDragBegin(Present draggedPresent)
    {
        foreach (Character hero in heroCharacters)
        {
            if (hero.IsIdle() && !IsBusy(hero) && Utils.IsVisibleByCamera(hero.HeadTransform.Position, mainCam))
            {
                Watch(hero);
            }
        }

        // Santa is left alone while he holds something or has the tea things, since turning him
        // would disturb that work.
        if (!IsBusy(Santa) && !Santa.ItemHoldPeg.AttachedObject.Exists() && !Santa.HasTeaThings)
        {
            Watch(Santa);
        }

        void Watch(Character character) => character.TurnTo(Eye, () =>
        {
            // The turn takes time. If the drag has ended by then, an indefinite gaze would have
            // nothing to end it.
            if (draggedPresent.Exists() && draggedPresent.InputHandler.IsDragged)
            {
                character.LookingController.SetObjectOfInterestIndefinitely(draggedPresent.Transform);
            }
        });
    }

    private void HandlePresentDragEnd(Present present)
    {
        if (present.ConnectivityAgent.AttachedPeg.OrNull() is { } peg)
        {
            // The attach handler ignores a present that is still being dragged, so its reactions
            // are made up for here when the child lets go.
            HandlePresentAttachedToPeg(peg);
        }
        else if (IsAboveInScreenSpace(present.Transform, sleighLoadingArea!.Transform) && !isDoingSleighTrip)
        {
            // Letting go above the sleigh is enough; the peg needn't be hit. Without a free peg
            // the present goes to the backup peg and is discarded.
            present.JumpOnPeg(sleighLoadingArea.TryGetClosestAvailablePeg(Vector3.Zero, out SnapPeg? free)
                ? free : sleighLoadingArea.BackupPeg, 0.2f);
        }
        else
        {
            // It keeps its X and falls to the floor, one unit lower in Z than the spawn mark, so
            // presents land in one row wherever they are dropped.
            Vector3 below = present.Transform.Position with { Y = 0, Z = presentSpawnFloormark!.Position.Z - 1 };
            present.JumpToFloorPosition(below, Rotations.Look(-Vector3.UnitZ), jumpMultiplier: 0.1f);
        }

        foreach (Character watcher in heroCharacters.Append(Santa))
        {
            // The short look also replaces the indefinite gaze that began with the drag.
            watcher.LookingController.SetTemporaryObjectOfInterest(present.Transform, 1);
        }
    }

    private bool IsAboveInScreenSpace(Transform aboveTransform, Transform belowTransform)
    {
        Vector3 above = mainCam.WorldToViewport(aboveTransform.Position);
        Vector3 below = mainCam.WorldToViewport(belowTransform.Position);
        // Measured in the picture, so depth doesn't matter. With the sleigh at X 0.50, a present
        // at 0.62 is 0.12 off and passes; one at 0.70 is 0.20 off and fails.
        return MathF.Abs(above.X - below.X) < AboveWithin && above.Y > below.Y;
    }

    private void HandlePresentAttachedToPeg(SnapPeg snapPeg)
    {
        snapPeg.Transform.PlaySound("sfx_Zbv_brick_click_01");
        // The click is heard in any case. The rest needs handlers switched on, a present on the
        // peg and no finger dragging it.
        if (!invokePresentEventHandlers || snapPeg.AttachedObject.OrNull()?.Get<Present>() is not { InputHandler.IsDragged: false } present)
        {
            return;
        }

        if (snapPeg.IsHoldPeg)
        {
            HandlePresentInHand(snapPeg.GetInParents<Character>()!);
            return;
        }

        Transform.PlaySound("sfx_Zbv_gifts_throw");
        Transform.PlaySound("sfx_Zbv_sleighbells_onTap");
        if (!IsBusy(Santa) && !Santa.HasTeaThings)
        {
            Santa.Celebrate();
            // Santa decides anew after his cheer, because this load may have filled the sleigh or
            // freed him for another present.
            Santa.DoAfter(1.5f, NextSantasAction);
        }

        if (snapPeg == sleighLoadingArea!.BackupPeg)
        {
            VisualEffects.Instance?.DoSparkles(present.Transform.Position, 12, 1);
            // Waits a frame, so the present still exists while the rest of this attach event is
            // handled.
            StartRoutine(Utils.DoNextFrame(() => DiscardPresent(present)));
        }

        // The load's own rules run with the same event, before or after this.
        StartRoutine(Utils.DoNextFrame(CheerFullSleigh));
    }

    private void HandlePresentInHand(Character character)
    {
        if (character is not (Thudd or Voltan or Elf))
        {
            character.Animator.SetTrigger("LooseBallance");
        }

        if (character == santa)
        {
            // A present put into Santa's hand needs this prompt to be carried on; heroes keep
            // theirs until they are tapped.
            Santa.DoAfter(1, () => NextCharacterAction(Santa));
        }
    }

    private void CheerFullSleigh()
    {
        if (!isDoingSleighTrip && IsFullyLoaded)
        {
            sleigh!.DoConfettis();
            sleigh.DoSparkles();
            reindeer!.Happy();
            reindeer.SetRedNoseActive(true);
        }
    }
}
