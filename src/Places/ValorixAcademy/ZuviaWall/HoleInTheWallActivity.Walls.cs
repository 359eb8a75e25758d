/*
 * Runs one wall after another as a chain of routines. BeginWall chooses the wanted pose and starts
 * Approach, which brings the wall in while ChangePose and CommitButton act on the child's touches.
 * On arrival Approach compares the poses and goes on with Pass or Fail. Pass leads through Climb
 * to ResetWall, or to the final platform; Fail leads to ResetWall on the same platform. ResetWall
 * ends by inviting the child to the next wall.
 */
using System.Collections;
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>A wall from its first metre to the next platform.</summary>
public sealed partial class HoleInTheWallActivity
{
    private const float WayBehindZuvia = 15;

    /// <summary>
    /// Approach listens to this: a new value while the wall is coming replaces its move with one of
    /// the new speed.
    /// </summary>
    private readonly ObservableValue<float> adjustableWallSpeed = new();
    private Ease wallAdjustableEase;
    private Routine? bounce;

    private Vector3 WallSpawnPoint { get; set; }

    /// <summary>The child is sure of the pose: the wall comes at once.</summary>
    public void CommitButton()
    {
        // The ease comes before the speed, because setting the speed starts the new move at once,
        // and that move reads the ease.
        wallAdjustableEase = Ease.Linear;
        adjustableWallSpeed.Value = 3 * defaultWallSpeed;
        wallMusicLoop!.Pitch = 1.2f;
        audioService.StopSoundGroup(wallSpeed1SG);
        audioService.PlaySoundGroup(wallSpeed3SG, theWall, follow: true);
        commitButton!.SetActive(false);
    }

    private void BeginRound()
    {
        initialTouchInputComponent!.SetActive(false);
        switchToPoseActorTouchComponent!.SetActive(true);
        CameraControl(platforms[0].CameraTargetObject);
        hero!.Transform.EulerAngles = new Vector3(0, 155, 0);
        audioService.StopSoundGroup(introSoundsSG);
        BeginWall();
    }

    private void BeginWall()
    {
        invitation?.Stop();
        SwitchToBendyActor(Here);
        PlayAt(changePoseSG, bendyActor);
        // currentPose has to be final by now, since the wanted pose is chosen to differ from it.
        WantedPose = OtherThan(currentPose.Value);
        currentWallSprite!.sprite = currentListOfShapes[WantedPose].HologramSprite;
        wallShape!.SetActive(true);
        commitButton!.SetActive(true);
        StartRoutine(Approach(Here));
    }

    /// <summary>Any other pose of this round, so that the child has something to do.</summary>
    private int OtherThan(int shown) => (shown + Rng.Range(1, currentMaxPoses)) % currentMaxPoses;

    private IEnumerator Approach(Platform platform)
    {
        phase.Value = Phase.Posing;
        wallMusicLoop!.Pitch = 1;
        wallMusicLoop.Play();
        audioService.PlaySoundGroup(wallSpeed1SG, theWall, follow: true);
        wallAdjustableEase = Ease.InSine;
        // Set before Approach begins to listen below, so the first move has the usual speed.
        // Switch then drops an older move for a newer one, and the wait ends with the first move
        // that arrives.
        adjustableWallSpeed.Value = defaultWallSpeed;
        Vector3 goal = platform.JumpToLocation.Position + new Vector3(0, -0.3f, 0);

        // Another speed takes over from where the wall is.
        yield return Wait.ForFirst(adjustableWallSpeed.Select(speed =>
            theWall!.MoveTo(goal, speed).SpeedBased().Ease(wallAdjustableEase).ToObservable()).Switch());

        // From here on nothing may change the speed or the pose, since the comparison below
        // decides the wall.
        commitButton!.SetActive(false);
        wallMusicLoop.Stop();
        poseTouchComponenet!.SetActive(false);
        EndBounce(platform);
        // Pass and Fail run inside this routine, so one wall is a single chain up to the next
        // invitation.
        yield return currentPose.Value == WantedPose ? Pass(platform) : Fail(platform);
    }

    private void ChangePose()
    {
        PlayAt(changePoseSG, bendyActor);
        transitionSmokePE!.Play();
        // Goes round the poses of this round only: with three, 0, 1, 2 and back to 0.
        currentPose.Value = (currentPose.Value + 1) % currentMaxPoses;
        // Ends the last bounce first, so that the new one starts from the platform and not from
        // somewhere in the air.
        EndBounce(Here);
        bounce = StartRoutine(Bounce(Here.JumpToLocation.Position));
    }

    private IEnumerator Bounce(Vector3 home)
    {
        Transform body = bendyHero!.Transform;
        for (int i = 0; i < 2; i++)
        {
            Vector3 offset = new(Rng.Range(-bounceOffset, bounceOffset), Rng.Range(-bounceOffset, bounceOffset),
                Rng.Range(-bounceOffset, bounceOffset));
            yield return body.MoveTo(offset, bounceSpeed).Relative().SpeedBased().Ease(Ease.InOutBounce);
        }

        // The two moves above are relative and random, so the last one goes to a fixed place and
        // takes away what they add up to.
        yield return body.MoveTo(home, bounceSpeed).SpeedBased().Ease(Ease.InOutBounce);
    }

    /// <summary>Who taps fast would otherwise hop off the platform, little by little.</summary>
    private void EndBounce(Platform platform)
    {
        bounce?.Stop();
        // Stopping the routine leaves its current tween running. It has to go as well, or it would
        // pull the body away from the position set below.
        bendyHero!.Transform.KillTweens();
        bendyHero.Transform.Position = platform.JumpToLocation.Position;
    }

    private IEnumerator Pass(Platform platform)
    {
        phase.Value = Phase.Passing;
        counter!.WallPassed();
        PlayAt(wallPassSuccessSG, bendyActor);
        ShowOnly(successView!);
        // The bendy figure keeps her pose until the wall is well past her; only then does the
        // normal one take her place.
        yield return WallMovesOn();

        StopWallSounds();
        SwitchToNormalActor(platform);
        PlayAt(changePoseSG, heroActor);
        PlayAt(wallPassCelebrateSG, heroActor);
        // Counted up before Here is read for the climb, while platform still means the one she
        // stands on. With a currentMaxPoses of 3, a count of 3 still climbs and 4 leads to the
        // final platforms.
        nextPlatformInSequence++;
        yield return nextPlatformInSequence > currentMaxPoses ? JumpToFinalPlatform() : Climb(Here);
    }

    /// <summary>
    /// Relative, so it carries on from wherever the wall is. It is a little faster than the
    /// approach: after a commit, 3 * defaultWallSpeed + 2.
    /// </summary>
    private Tween WallMovesOn() =>
        theWall!.MoveTo(new Vector3(0, 0, -WayBehindZuvia), adjustableWallSpeed.Value + 2).Relative().SpeedBased().Ease(Ease.Linear);

    private void StopWallSounds()
    {
        audioService.StopSoundGroup(wallSpeed1SG);
        audioService.StopSoundGroup(wallSpeed3SG);
    }

    private IEnumerator Climb(Platform platform)
    {
        phase.Value = Phase.Climbing;
        yield return Together(Appear(platform), Perform(celebrateBehaviourDescriptor, heroActor),
            Perform(celebrateBehaviourDescriptor, currentAnimalActor));

        // Not waited for: the light glides along while she jumps.
        MoveLight(platform);
        yield return JumpTo(heroActor, platform.JumpToLocation.Position);
        CameraControl(platform.CameraTargetObject);
        yield return TurnToCamera(heroActor);
        yield return ResetWall();
    }

    private IEnumerator Appear(Platform platform)
    {
        platform.PlatformView.SetActive(true);
        audioService.PlaySoundGroup(platformAppearsSG, platform.JumpToLocation, follow: true);
        // Relative to where the platform is, so each call needs one sinking by Rise in
        // PutBackBehindTheCurtain before the platform may appear again.
        yield return platform.PlatformObj.MoveTo(new Vector3(0, Rise, 0), 5).Relative().SpeedBased().Ease(Ease.InOutSine);
        audioService.PlaySoundGroup(platform.PlatformRaisedSg, platform.JumpToLocation, follow: true);
    }

    private Tween MoveLight(Platform platform) =>
        zuvSpotlight!.Transform.MoveZTo(platform.JumpToLocation.Position.Z, 10).SpeedBased().Ease(Ease.InOutSine);

    /// <summary>
    /// Leaves nextPlatformInSequence alone, so the next wall comes to the same platform. The wall
    /// is reset only when it has moved on and she has finished being cross, whichever takes longer.
    /// </summary>
    private IEnumerator Fail(Platform platform)
    {
        phase.Value = Phase.Failing;
        StopWallSounds();
        wallExplosion!.Play();
        wallShape!.SetActive(false);
        SwitchToNormalActor(platform);
        PlayAt(changePoseSG, heroActor);
        PlayAt(wallPassFailSG, heroActor);
        ShowOnly(failureView!);
        yield return Together(MoveWallOn(), BeCross());
        yield return ResetWall();
    }

    /// <summary>
    /// Makes a routine of the tween, so that Together can run it beside BeCross.
    /// </summary>
    private IEnumerator MoveWallOn()
    {
        yield return WallMovesOn();
    }

    private IEnumerator BeCross()
    {
        yield return TurnToCamera(heroActor);
        yield return Perform(failureBehaviourDescriptor, heroActor);
        PlayAt(wallPassDissapointmentSG, heroActor);
        yield return Wait.Seconds(0.3f);
    }

    private IEnumerator ResetWall()
    {
        phase.Value = Phase.WallResetting;
        wallShape!.SetActive(false);
        ShowOnly(defaultView!);
        // Starts 10 above the spawn point, from where ComeDown lowers it.
        theWall!.Position = WallSpawnPoint + new Vector3(0, 10, 0);
        // The three start together, and the phase changes only when the slowest is done, so no
        // wall can be asked for while this one is still coming down.
        yield return Together(ComeDown(), GreetNewWall(), Thud());
        phase.Value = Phase.WaitingForWall;
        Invite();
    }

    private IEnumerator ComeDown()
    {
        yield return theWall!.MoveTo(WallSpawnPoint, defaultWallSpeed).SpeedBased().Ease(Ease.InOutSine);
    }

    private IEnumerator GreetNewWall()
    {
        yield return Wait.Seconds(0.5f);
        yield return Perform(waveBehaviourDescriptor, heroActor);
    }

    private IEnumerator Thud()
    {
        // Counted from the start of the fall, not from the landing, so it has to be adjusted by
        // hand if the height or defaultWallSpeed changes.
        yield return Wait.Seconds(0.4f);
        audioService.PlaySoundGroup(wallFallSG, theWall!.Position);
    }
}
