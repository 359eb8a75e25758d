/*
 * Answers each turn of a rescue with sounds, gestures and hints: the launch, the catch, the
 * landing, the miss and the cat's return to the tree. That return is a chain: CatReleased lets the
 * cat jump down and turn to the hero, SayThanks picks the next peg and sends it off two seconds
 * later, and the cat reports back through CatClimbedUpTheTree. The crowd, the count of misses and
 * the used pegs are shared with the rest of the class.
 */
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <content>What becomes of a flight: a catch and the way home, or a miss.</content>
internal sealed partial class CatRescueActivityController
{
    private const float GroundReach = 5;

    /// <summary>The middle of the cat, above its paws.</summary>
    private const float MiddleOfCat = 0.5f;

    /// <summary>From where on a flight takes the crowd's breath away.</summary>
    private const float HighFlight = 3;

    private const float SecondsToHint = 2;

    /// <summary>
    /// From three spectators on.
    /// </summary>
    private bool IsCrowded => crowdDictionary.Count > 2;

    private SoundSystem Sounds => Stage.Get<SoundSystem>();

    public void StarbravePropelled(float propelHeight)
    {
        // At zero, the next time he takes a seat on the seesaw gathers passers-by again.
        attachToSeesawCount = 0;
        foreach ((Civilian spectator, SpectatorData data) in crowdDictionary)
        {
            spectator.LookingController.SetTemporaryObjectOfInterest(Starbrave.HeadTransform, SecondsToStare);
            // Only counted here. Whoever has seen more than MostFlights goes home at the next
            // NextCivilianAction, so nobody is removed from the dictionary during this loop.
            data.JumpAttemptsWatched++;
            spectator.Animator.SetTrigger("ValorixFace");
        }

        if (propelHeight > HighFlight && IsCrowded)
        {
            Sounds.Fire("CrowdGasp", Transform);
        }

        Starbrave.DoVO("vo_Zbv_starbrave_Yay_1");
    }

    /// <summary>Whether he can grasp the cat now, and what is missing, as the child sees it.</summary>
    public bool CatCatchTest(out Vector2 vector2D)
    {
        // From the hero's head to the middle of the cat, without the depth. With the cat at height
        // 4, the hero's feet at 2.7 and a HeadHeight of 1.5, Y is 0.3; if X is 0.4, the length is
        // 0.5 and within the radius of 0.6. It is set even when the test fails.
        vector2D = (Cat.Transform.Position + Vector3.UnitY * (MiddleOfCat - HeadHeight) - Starbrave.Transform.Position).XY();
        return Cat.IsOnPerch && vector2D.Length() < catCatchRadius;
    }

    public void CatCatched()
    {
        Log.Info("CatCatched");
        if (IsCrowded)
        {
            Sounds.Fire("CrowdCheerMix", Transform);
        }

        Transform.PlaySound("sfx_Zbv_positive_hit_01");
        LetReact(static spectator => spectator.Celebrate());
        // It takes two new misses before the next hint.
        consecutiveFailedAttemps = 0;
    }

    public void LandedWithCat()
    {
        if (IsCrowded)
        {
            Sounds.Fire("CrowdClapping", Transform);
        }

        Starbrave.DoVO("vo_Zbv_starbrave_Haha_1");
    }

    /// <param name="smallestToCatVector2D">How near he came.</param>
    public void FailedAttempt(Vector2 smallestToCatVector2D, float boulderDropHeight)
    {
        Cat.Animator.SetTrigger("NegativeReaction");
        LetReact(static spectator => spectator.NegativeReaction());
        if (!Starbrave.IsHoldingShield)
        {
            Starbrave.DoVO("vo_Zbv_starbrave_Ugh_1");
        }

        Log.Info(FormattableString.Invariant($"FailedAttempt: smallestToCatVector2D: ({smallestToCatVector2D.X:F2}, {smallestToCatVector2D.Y:F2}), boulderDropHeight: {boulderDropHeight}"));
        // The first miss passes without a hint. The count goes on until a catch, so each later
        // miss may bring one.
        if (++consecutiveFailedAttemps < 2)
        {
            return;
        }

        // Height comes first: if he stayed too far below the cat, the boulder is shown, however
        // far off he was sideways.
        if (smallestToCatVector2D.Y > catCatchRadius)
        {
            StartRoutine(Utils.DoAfter(SecondsToHint, Boulder.PromptWobble));
        }
        else if (smallestToCatVector2D.Length() > catCatchRadius)
        {
            // For (-0.9, 0.2) the height is near enough but the length is about 0.92, so the
            // seesaw shows a slide towards -1.
            float way = smallestToCatVector2D.X;
            StartRoutine(Utils.DoAfter(SecondsToHint, () => Seesaw.PromptHorizontalSlide(way < 0 ? -1 : 1)));
        }
    }

    /// <summary>The cat has left somebody's arms: it thanks him, and climbs up again.</summary>
    public void CatReleased(Brickling character)
    {
        Vector3 ahead = character.Transform.Position + character.Transform.Forward * 1.5f;
        // If there is no walkable ground within reach, it lands at the point 1.5 units ahead all
        // the same, at height 0.
        Vector3 landing = Stage.Get<NavigationWorld>().TryFindNearest(ahead with { Y = 0 }, GroundReach, out Vector3 ground)
            ? ground : ahead with { Y = 0 };
        Cat.JumpTo(landing, () =>
        {
            Starbrave.LookingController.SetTemporaryObjectOfInterest(Cat.Transform, 8);
            // It turns to the hero, even if somebody else held it.
            Cat.TurnTo(Starbrave.Transform.Position, SayThanks);
        }, 0.15f);
    }

    public void CatJumpedOnStarbravesHead()
    {
        float delay = 0;
        // They laugh 0.2 seconds apart, and unlike in LetReact no NextCivilianAction follows, so
        // nobody leaves over it.
        foreach (Civilian spectator in Spectators)
        {
            spectator.DoAfter(delay, () => spectator.Animator.SetTrigger("Laugh"), interruptAICoroutine: false);
            delay += SecondsFromOneToNext;
        }

        Starbrave.DoVO("vo_Zbv_starbrave_Hey_1");
    }

    /// <summary>The hero can't believe it.</summary>
    public void CatClimbedUpTheTree()
    {
        if (Starbrave.IsDragged || Starbrave.IsInAir || Starbrave.CurrentActivity != this)
        {
            return;
        }

        Starbrave.DoVO("vo_Zbv_starbrave_Hey_1");
        // Each step waits for the one before: he turns to the cat, looks for half a second, turns
        // to the child and only then shows his disbelief.
        Starbrave.TurnTo(Cat.Transform.Position, () =>
        {
            Starbrave.LookingController.SetTemporaryObjectOfInterest(Cat.Transform, SecondsOfLook);
            Starbrave.DoAfter(0.5f, () => TurnToChild(Starbrave, () =>
            {
                Starbrave.Animator.SetTrigger("Disbelieve");
                Starbrave.DoVO("vo_Zbv_starbrave_Ugh_1");
            }));
        });
    }

    private void SayThanks()
    {
        if (!Starbrave.IsInAir)
        {
            Starbrave.Celebrate();
        }

        Cat.Animator.SetTrigger("Happy");
        SnapPeg next = GetNextTierPeg();
        // Marked as soon as it is chosen, so GetNextTierPeg passes over it while any tier still
        // has an unused peg.
        usedPegs.Add(next);
        if (IsCrowded)
        {
            Transform.PlaySound("vo_Zbv_crowd_ahh_soft_1");
        }

        LetLookAt(Cat.Transform, SecondsToStare);
        // The peg is settled already; only the run waits, while the cat shows its thanks.
        StartRoutine(Utils.DoAfter(2, () =>
        {
            Cat.RunToTree(next);
            LetLookAt(Cat.Transform, 3);
        }));
    }
}
