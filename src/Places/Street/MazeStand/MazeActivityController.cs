/*
 * Leads the hero through inviting the child, waiting while the maze is open and receiving the
 * shield. HandleShowMaze and HandleCloseMaze are a pair: the first moves the camera focus to the
 * sky mark and stops the prompts, the second puts back the pose saved in OnWake and starts the
 * prompts again. In between, mazeOpen silences the hero's idle gestures. What the hero does is
 * chained through callbacks, so a step begins when the one before reports that it is done.
 */
using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>The hero invites the child to the maze, and gets a shield for the first one that it drives through.</summary>
internal sealed class MazeActivityController : ActivityController<MazeActivityController>
{
    private const float LeastWayToRun = 5;
    private const float SecondsOfLook = 2.5f;
    private const float SecondsOfShieldFlight = 3;
    private const float SecondsBetweenPrompts = 7;
    private const float SecondsOncePlayed = 14;

    [Required] public Starbrave? starbrave;
    [Required] public Transform? floorMarkRef;
    [Required] public PromptWobble? promptWobble;
    [Required] public Transform? cameraFocusPointTransform;

    /// <summary>Where the camera looks while the maze is open.</summary>
    [Required] public Transform? cameraInTheSkyFocusPoint_Ref;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private CameraDemo cameraController = null!;
    private Vector3 defaultCamFocusPointPosition;
    private Quaternion defaultCamFocusPointRotation;
    private Routine? promptCoroutine;
    private bool mazeOpen;
    /// <summary>
    /// Stays true after the first shield, so later wins do not send another one.
    /// </summary>
    private bool earnedShield;
    private int idlePromptAlternator = 1;

    private Starbrave Hero => starbrave!;

    private bool Invites => !mazeOpen && Hero.CurrentActivity == this;

    public override void HandleHeroTap(Brickling character) => NextHeroAction(character);

    /// <summary>
    /// He walks to the mark, turns to the maze, looks at it while it wobbles, and a second later
    /// turns to the child and speaks. In the hand or in the air he can't walk, so nothing is begun.
    /// </summary>
    public override void NextHeroAction(Brickling character)
    {
        if (character.IsDragged || character.IsInAir)
        {
            return;
        }

        Transform prompt = promptWobble!.Transform;
        GoToMark(() => character.TurnTo(prompt.Position, () =>
        {
            character.LookingController.SetTemporaryObjectOfInterest(prompt, SecondsOfLook);
            promptWobble.Wobble();
            character.DoAfter(1, () => TurnToChild("ValorixFace", "vo_Zbv_starbrave_Waow_1"));
        }));
    }

    public override void HandleHeroTimeOut(Brickling character)
    {
        // A shield that he owns but does not hold comes first, provided that his hand is free.
        // Otherwise he makes a gesture, "AttractAttention_1" and "Impatient_3" in turn, beginning
        // with the former.
        if (Hero is { HasShield: true, IsHoldingShield: false } && !Hero.ItemHoldPeg.AttachedObject.Exists())
        {
            Hero.ProduceShield();
        }
        else if (!mazeOpen)
        {
            TurnToChild(idlePromptAlternator < 0 ? "Impatient_3" : "AttractAttention_1");
            idlePromptAlternator = -idlePromptAlternator;
        }
    }

    public void HandleShowMaze()
    {
        mazeOpen = true;
        cameraFocusPointTransform!.SetPositionAndRotation(cameraInTheSkyFocusPoint_Ref!.Position, cameraInTheSkyFocusPoint_Ref.Rotation);
        GoToMark(() => Hero.TurnTo(mainCamera.Transform.Position));
        cameraController.TargetTransform = cameraInTheSkyFocusPoint_Ref;
        // HandleCloseMaze starts a new routine, so one left running here would prompt twice as
        // often afterwards.
        promptCoroutine?.Stop();
    }

    /// <param name="gotShield">Whether a maze was driven through to its end.</param>
    public void HandleCloseMaze(bool gotShield)
    {
        mazeOpen = false;
        Hero.ResetIdleTimeOut();
        cameraFocusPointTransform!.SetPositionAndRotation(defaultCamFocusPointPosition, defaultCamFocusPointRotation);
        cameraController.TargetTransform = Hero.Transform;
        promptCoroutine = StartRoutine(PerpetualPromptCoroutine());
        // Without a win the shield is put out of sight. The first win sends one; on a later win
        // nothing more happens here.
        if (!gotShield)
        {
            Hero.HideShield();
        }
        else if (!earnedShield)
        {
            (earnedShield, Hero.hasShield) = (true, true);
            SendShield();
        }
    }

    protected override void OnWake()
    {
        // The pose must be saved before HandleShowMaze moves the focus point, or closing the maze
        // could not bring it back.
        base.OnWake();
        cameraController = mainCamera.Get<CameraDemo>()!;
        (defaultCamFocusPointPosition, defaultCamFocusPointRotation) = (cameraFocusPointTransform!.Position, cameraFocusPointTransform.Rotation);
    }

    protected override void OnStart() => promptCoroutine = StartRoutine(PerpetualPromptCoroutine());

    private void GoToMark(Action whenThere) => Hero.GoToDestination(floorMarkRef!.Position, whenThere, LeastWayToRun);

    private void TurnToChild(AnimatorName gesture, string? voice = null) => Hero.TurnTo(mainCamera.Transform.Position, () =>
    {
        Hero.LookingController.SetTemporaryObjectOfInterest(mainCamera.Transform, SecondsOfLook);
        Hero.Animator.SetTrigger(gesture);
        if (voice != null)
        {
            Hero.DoVO(voice);
        }
    });

    /// <summary>It comes flying from above the picture, as if he had thrown it from there.</summary>
    private void SendShield()
    {
        // The throw has to come between the two changes of position, since it starts from where he
        // stands. There is no wait in between, so he is not seen up there.
        Hero.Transform.Position = Utils.ScreenTopPosition(mainCamera, Hero.Transform.Position);
        Hero.HideShield();
        Hero.ShieldThrown();
        Hero.Transform.Position = floorMarkRef!.Position;
        Hero.LookingController.SetTemporaryObjectOfInterest(Hero.FlyingShield, SecondsOfShieldFlight);
        Hero.DoAfter(SecondsOfShieldFlight, () => Hero.LookingController.SetTemporaryObjectOfInterest(mainCamera.Transform, SecondsOfLook));
    }

    private IEnumerator PerpetualPromptCoroutine()
    {
        // Picked once when the routine starts, not anew in each round.
        float pause = earnedShield ? SecondsOncePlayed : SecondsBetweenPrompts;
        while (true)
        {
            if (Invites)
            {
                yield return Wait.Seconds(pause);
                // Asked again because the maze may have opened, or the hero found something else
                // to do, during the pause.
                if (Invites)
                {
                    promptWobble!.Wobble();
                }
            }

            yield return Wait.Seconds(1);
        }
    }
}
