/*
 * Plays the end of a round and prepares the next. Pass enters at JumpToFinalPlatform once the
 * walls are done: the last platforms rise, hero and animal meet at the end, and they celebrate.
 * ResetActivity then lets the animal float away, darkens the picture, puts everything back behind
 * it and brightens it again. The order matters, as PutBackBehindTheCurtain undoes the finished
 * round by its currentMaxPoses, which BeginNextRound may then raise.
 */
using System.Collections;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>What follows the last wall of a round: a leap, a friend, a feast, and everything back to its place.</summary>
public sealed partial class HoleInTheWallActivity
{
    private const float SecondsOfColor = 0.75f;
    private const float SecondsToFade = 2;
    private const int BodyLayer = 1;

    private static readonly AnimatorName IsFalling = "isFalling";
    private static readonly AnimatorName FallingState = "Falling";

    /// <summary>
    /// Index of the first of the lights to be switched off at the next advance.
    /// </summary>
    private int currentRailLight;

    private IEnumerator JumpToFinalPlatform()
    {
        phase.Value = Phase.Finale;
        // Pass has just counted past currentMaxPoses, so this begins with the first platform that
        // Climb hasn't raised. GetRange throws if fewer than LastPlatforms follow.
        List<Platform> last = platforms.GetRange(nextPlatformInSequence, LastPlatforms);
        foreach (Platform platform in last)
        {
            yield return Appear(platform);
        }

        foreach (Platform platform in last)
        {
            // The light sets off together with the leap, and the next leap waits until both have
            // arrived.
            Tween light = MoveLight(platform);
            yield return JumpTo(heroActor, platform.JumpToLocation.Position);
            yield return light;
            CameraControl(platform.CameraTargetObject);
        }

        yield return Together(ArriveAtEnd(), AnimalArrives());
        yield return TurnToCamera(currentAnimalActor);
        confetti.ForEach(static paper => paper.Play());
        PlayAt(crowdCheeringSG, heroActor);
        PlayAt(confettiCelebrationSG, heroActor);
        yield return Together(Perform(celebrateBehaviourDescriptor, heroActor), Perform(celebrateBehaviourDescriptor, currentAnimalActor), Disco());
        yield return ResetActivity();
    }

    private IEnumerator ArriveAtEnd()
    {
        yield return JumpTo(heroActor, finalJumpToLocation!.Position);
        CameraControl(finalCameraTarget!);
        yield return TurnToCamera(heroActor);
    }

    private IEnumerator AnimalArrives()
    {
        isWatching = false;
        foreach (Transform stop in animalJumpAroundLocations[..3])
        {
            yield return JumpTo(currentAnimalActor, stop.Position);
        }

        // The hold point is read only after the three stops, because the hero is leaping to her
        // own place in the meantime.
        yield return JumpTo(currentAnimalActor, PlaceOf(heroActor, "hold") - new Vector3(0, 0.5f, 0));
        Hold?.Activate((currentAnimalActor, "hold"));
    }

    /// <summary>
    /// Each read runs the descriptor for the hero again. The callers use ?. and so do nothing if
    /// there is no such behaviour.
    /// </summary>
    private IHoldActorBehaviour? Hold => holdBehaviourDescriptor.Run<IHoldActorBehaviour>(heroActor).Behaviour;

    private IEnumerator Disco()
    {
        // A copy, so that the shuffle leaves rainbowList in its order. Four colours of 0.75
        // seconds make 3 seconds of disco; a list with fewer than four would throw.
        List<Color> colors = [.. rainbowList];
        Rng.Shuffle(colors);
        foreach (Color color in colors[..4])
        {
            yield return animalSpotlight!.ColorTo(color, SecondsOfColor).Ease(Ease.Linear);
        }
    }

    private IEnumerator ResetActivity()
    {
        phase.Value = Phase.RoundResetting;
        Animator? animator = (currentAnimalActor as Component)?.Get<PrefabReferences>()?.Animator;
        // A missing animator gives null here, which counts as false, so only an animal whose
        // animator has the state gets the falling flag set and cleared.
        bool canFall = animator?.HasState(BodyLayer, FallingState) == true;
        yield return Together(FloatAway(), LetGo(canFall ? animator : null));
        if (canFall)
        {
            animator!.SetBool(IsFalling, false);
        }

        // Everything jumps to its place in the next call, so the curtain has to be closed first.
        yield return fade!.FadeTo(1, SecondsToFade);
        PutBackBehindTheCurtain();
        yield return Wait.Seconds(1.5f);
        yield return TurnToCamera(heroActor);
        BeginNextRound();
        yield return fade!.FadeTo(0, SecondsToFade);

        initialTouchInputComponent!.SetActive(true);
        switchToPoseActorTouchComponent!.SetActive(false);
        // Only after the curtain has opened does the game wait for a round and invite the child.
        phase.Value = Phase.WaitingForRound;
        Invite();
    }

    private IEnumerator FloatAway()
    {
        // Only the height changes, so the animal rises straight up from where it is.
        Vector3 place = PlaceOf(currentAnimalActor, "base") with { Y = height };
        yield return ((Component)currentAnimalActor).Transform.MoveTo(place, Rng.Range(floatDurationRange.Least, floatDurationRange.Most))
            .Ease(floatEasing);
    }

    private IEnumerator LetGo(Animator? animator)
    {
        yield return Wait.Seconds(Rng.Range(reactionDelayRange.Least, reactionDelayRange.Most));
        if (animator != null)
        {
            animator.SetBool(IsFalling, true);
            Hold?.Stop();
        }
    }

    private void PutBackBehindTheCurtain()
    {
        ShowOnly(defaultView!);
        currentAnimalActor = Rng.Pick(animals).Get<IActor>()!;
        Put(currentAnimalActor, switchLocation!.Position);
        // Has to be read before the next line switches the platform off. It is true only while the
        // big platform is still in use.
        bool isFirst = bigStartingPlatform!.ActiveSelf;
        bigStartingPlatform.SetActive(false);
        roundStartingPlatform!.SetActive(true);
        // Sinks what Appear has raised, by the same Rise: platforms 1 to currentMaxPoses from the
        // climb, and the last ones after them. With a currentMaxPoses already raised, one platform
        // would sink that never rose.
        foreach (Platform platform in platforms.GetRange(1, currentMaxPoses + LastPlatforms))
        {
            platform.PlatformObj.Position -= new Vector3(0, Rise, 0);
            platform.PlatformView.SetActive(false);
        }

        // From then on the rail is longer. More than once, and she could not reach the next platform any more.
        if (isFirst)
        {
            platforms[0].PlatformObj.Position -= new Vector3(0, 0, BetweenPlatforms);
        }

        InitialSetup(35);
        CameraControl(resetCamera!);
        Put(heroActor, Start);
        zuvSpotlight!.Transform.Position = zuvSpotlight.Transform.Position with { Z = Start.Z };
    }

    private void BeginNextRound()
    {
        animalSpotlight!.color = defaultSpotlightColor;
        wallShape!.SetActive(false);
        // A round grows by one pose until all shapes are in use; after that its length and the
        // rail lights stay as they are.
        if (currentMaxPoses < currentListOfShapes.Count)
        {
            currentMaxPoses++;
            AdvanceRailLights();
        }

        PrepareRound();
        // The last index is the newest pose of the round, so the next round opens with it.
        currentPose.Value = currentMaxPoses - 1;
    }

    /// <summary>The last platforms of a longer round rise farther on.</summary>
    private void AdvanceRailLights()
    {
        if (currentRailLight > 0)
        {
            railLights[currentRailLight - 1].Switch(true);
        }

        // The dark stretch moves on by one light a round: first 0 to LastPlatforms - 1 go off,
        // next time light 0 comes on again and 1 to LastPlatforms go off.
        railLights.GetRange(currentRailLight, LastPlatforms).ForEach(static light => light.Switch(false));
        currentRailLight++;
    }
}
