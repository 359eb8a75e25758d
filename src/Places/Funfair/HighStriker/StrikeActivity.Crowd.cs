/*
 * Answers a blow that counted in two steps. HighStrikerResponse runs at the moment of the blow: it
 * keeps strength and confetti in latest, then starts lamps, puck, sounds and, for the two
 * strongest tiers, the bell. LetCrowdReact is subscribed in OnStart and runs SecondsUntilCheers
 * after the lamps report their end, when it reads latest again for confetti, crowd sound and
 * cheers. Everybody who cheers is held by a Stay of his own, and his Celebrate routine stops with
 * it.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>What follows a blow that counted: lamps, bell, confetti, and cheers.</summary>
public sealed partial class StrikeActivity
{
    private const string StartGameTag = "sfx_HighStriker_start_game";
    private const string IndicatorDownTag = "sfx_HighStriker_StrengthIndicator_down";
    private const string IndicatorUpHero = "sfx_HighStriker_StrengthIndicator_up_hero_1";
    private const string IndicatorUpCivAdult = "sfx_HighStriker_StrengthIndicator_up_adult_1";
    private const string IndicatorUpCivChild = "sfx_HighStriker_StrengthIndicator_up_child_1";
    private const string CrowdReactionSmallTag = "sfx_crowd_small_cheers";
    private const string CrowdReactionMidTag = "sfx_crowd_ooo_cheers";
    private const string CrowdReactionHeroTag = "sfx_crowd_wild_cheers";
    private const string CrowdReactionThuddTag = "sfx_crowd_goes_mega_banana";
    private const string ConfettiTag = "confetti_celebration";

    private const float SecondsUntilCheers = 0.2f;
    /// <summary>
    /// Each actor draws his own wait between 0 and this, so that the crowd doesn't cheer in step.
    /// </summary>
    private const float LatestCheer = 0.8f;
    private const float AngleToTurn = 30;

    [Required] public HighStrikerLampController? lampController;
    [Required] public HighStrikerAlarmController? alarmController;
    [Required] public SleepyPuck? puck;

    /// <summary>Seconds until one hears the lamps go out.</summary>
    public float resetTime = 2.5f;

    /// <summary>Where confetti flies when the bell rings.</summary>
    [Required] public List<Transform> confettiPlaces = [];
    public BehaviourDescriptor happyBehaviour = Can.Happy;

    /// <summary>How grown-ups cheer for the strongest of all.</summary>
    public BehaviourDescriptor excitedBehaviour = Can.Cheer;

    private readonly Subject<StrengthTier> blows = new();
    /// <summary>
    /// Holds one blow only, so a new one replaces what the crowd hasn't reacted to yet.
    /// </summary>
    private (StrengthTier Strength, Gradient? Confetti) latest;

    /// <summary>Each one that counted.</summary>
    public Observable<StrengthTier> Blows => blows;

    private void HighStrikerResponse(StrengthTier strength, Gradient? confetti)
    {
        strikes++;
        // Has to come before TurnLamps, whose end leads to LetCrowdReact.
        latest = (strength, confetti);
        After.Seconds(resetTime).Subscribe(_ => Trigger(IndicatorDownTag)).AddTo(this);
        lampController!.TurnLamps(strength);
        // LampsFor gives a count, and Rise takes one off it for the index of the lamp: 3 lamps
        // send the puck to lamps[2].
        puck!.Rise(lampController.LampsFor(strength), isTired: strength == StrengthTier.Weak);
        Trigger(strength switch
        {
            StrengthTier.Weak => IndicatorUpCivChild,
            StrengthTier.Medium => IndicatorUpCivAdult,
            _ => IndicatorUpHero,
        });
        // Relies on the numbers of the enum: Strong (2) and Strongest (3) ring the bell, and just
        // the latter shakes the brick as well.
        if (strength >= StrengthTier.Strong)
        {
            alarmController!.ActivateAlarm(shakeBrick: strength == StrengthTier.Strongest);
        }

        blows.OnNext(strength);
    }

    private void LetCrowdReact()
    {
        (StrengthTier strength, Gradient? confetti) = latest;
        // Blows with the mallet carry no confetti.
        if (confetti != null)
        {
            Trigger(ConfettiTag);
            confettiPlaces.ForEach(place =>
                Particles.Confetti.Spawn(place.Position, Quaternion.Identity,
                    prepare: flakes => flakes.Get<ParticleSystem>()!.startColors = confetti));
        }

        Trigger(strength switch
        {
            StrengthTier.Weak => CrowdReactionSmallTag,
            StrengthTier.Medium => CrowdReactionMidTag,
            StrengthTier.Strong => CrowdReactionHeroTag,
            _ => CrowdReactionThuddTag,
        });
        // Goes over a copy, so that taking actors can't upset the loop if it changes the cast.
        foreach (IActor actor in CastingService.AllActors.ToArray())
        {
            // Take stays last because it acts: it ends whatever an actor already does here.
            // Strikers are left out first, or their turn would be cut short.
            if (!strikers.Contains(actor) && ActorPassesCastingChecks(actor) && !IsHopping(actor) && Take(actor) is { } stay)
            {
                // Whatever ends the stay also stops the cheering, for instance when the same actor
                // is tapped and gets his turn.
                stay.Undo(StartRoutine(Celebrate(stay, strength)).Stop);
            }
        }
    }

    /// <summary>He would hang in the air for all of his cheers.</summary>
    private static bool IsHopping(IActor actor) =>
        actor.GetActorComponent<IAnchoringComponent>() is { } body && !body.IsPegged() && !body.ProbeGround("base", 1).IsGrounded;

    private IEnumerator Celebrate(Stay stay, StrengthTier strength)
    {
        IActor actor = stay.Actor;
        BehaviourDescriptor joy = strength == StrengthTier.Strongest && !actor.Has(kidTrait) && !actor.Has(heroTrait)
            ? excitedBehaviour : happyBehaviour;
        yield return Wait.Seconds(Rng.Range(0, LatestCheer));
        if (GetAngleFromFacingCamera(actor) > AngleToTurn)
        {
            yield return TurnTo(actor, Child);
        }

        for (int cheers = strength == StrengthTier.Weak ? 1 : 2; cheers > 0; cheers--)
        {
            yield return Wait.ForEnd(joy.Play(actor));
            yield return Wait.Seconds(SecondsOfBreath);
        }

        stay.Free();
    }

    private float GetAngleFromFacingCamera(IActor actor)
    {
        // The camera is brought down to the height of the feet, so that a high camera doesn't add
        // to the angle.
        Vector3 feet = actor.Place();
        return Vectors.Angle(FacingOf(actor), Child with { Y = feet.Y } - feet);
    }
}
