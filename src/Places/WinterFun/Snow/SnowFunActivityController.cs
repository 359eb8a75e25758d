/*
 * Decides what the characters of the snow hill do when they are tapped, pressed, dropped after a
 * drag or left idle. Each handler first asks PegOf where the character is attached, then looks at
 * what he holds, and from that picks throwing, making a snowball, climbing or sliding. Those who
 * enter are kept in activityCharacters until they leave, and that list also tells which floormarks
 * are taken. OnWake builds the two slide splines from their path nodes, and OnStart then fills the
 * snowball pool and sends the first two kids to the hill.
 */
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>
/// Everybody here throws snowballs at everybody, climbs the hill, and comes down it: on the seat of the trousers, on a shield,
/// or on the one sled. Here: who belongs to it, and what taps do.
/// </summary>
internal sealed partial class SnowFunActivityController : ActivityController<SnowFunActivityController>
{
    private const float HillReach = 10;

    /// <summary>Whoever stands higher than this stands on the hill.</summary>
    private const float LowestOnHill = 0.5f;
    /// <summary>
    /// A floormark counts as taken when somebody is closer to it than this: at 1.2 it is skipped,
    /// at exactly 1.3 it is free.
    /// </summary>
    private const float StandsInFront = 1.3f;

    /// <summary>
    /// Needs at least two entries: OnStart sends the first for the sled and the second straight up
    /// the hill.
    /// </summary>
    public Kid[] kidCharacters = [];
    /// <summary>
    /// Must not be empty, since GetNextFloormarkPosition divides by its length to wrap around.
    /// </summary>
    public Transform[] spacedOutFloormarks = [];
    [Required] public Transform? queueWithSledFloormark;
    [Required] public DynamicCamera? dynamicCamera;

    [Inject("main")]
    private readonly Camera mainCam = null!;

    /// <summary>In the order in which they came.</summary>
    private readonly List<Character> activityCharacters = [];
    /// <summary>
    /// Index of the mark given out last. It moves on before it is read, so with five marks the
    /// first one given is number 1 and number 0 comes last.
    /// </summary>
    private int floormarkPointer;

    /// <summary>
    /// A live view of the list, not a copy: whoever loops over it must not let characters enter or
    /// leave meanwhile.
    /// </summary>
    public IReadOnlyList<Character> ActivityCharacters => activityCharacters;

    private Vector3 Eye => mainCam.Transform.Position;

    public override void HandleActivityEnter(Character character) => InitializeCharacter(character);

    public override void HandleActivityExit(Character character) => ReleaseCharacter(character);

    public override void HandleCharacterTap(Character character)
    {
        Log.Info($"{SceneObject.Name}: HandleCharacterTap({character.SceneObject.Name})");
        // Whoever stands on the top peg is already sent down by HandleCharacterPointerDown, so the
        // tap that follows the press must not start something else.
        if (character.IsInAir || StandsOn(character, hillSlideTopPeg))
        {
            return;
        }

        if (HasSnowball(character))
        {
            ThrowAtSomebody(character);
        }
        else if (character.ItemHoldPeg.AttachedObject.OrNull() is { } item)
        {
            // With anything but the sled in his hands a tap does nothing, and he keeps the item.
            if (item == Sled.SceneObject)
            {
                GoToHillAndClimbUp(character);
            }
        }
        else if (isCharacterGointUpTheHill || hillSlideTopPeg!.AttachedObject.Exists())
        {
            // Only one at a time may head for the top. While somebody climbs or the top peg is
            // occupied, the tap makes a snowball instead, once he has turned to the camera.
            character.TurnTo(Eye, () => MakeSnowball(character));
        }
        else
        {
            GoToHillAndClimbUp(character);
        }
    }

    public override void HandleCharacterPointerDown(Character character)
    {
        if (StandsOn(character, hillSlideTopPeg))
        {
            SlideDownTheHill(character);
        }
        else if (sled!.IsSledPeg(PegOf(character)) && sled.Peg == hillSlideTopPeg)
        {
            SledDownTheHill();
        }
    }

    public override void HandleCharacterDragEnd(Character character)
    {
        Log.Info($"{SceneObject.Name}: HandleCharacterDragEnd({character})");
        if (PegOf(character) is not { } peg)
        {
            if (!character.IsInAir)
            {
                // Put down on no peg, he is treated as if tapped, so even a short drag makes him
                // do something.
                HandleCharacterTap(character);
            }

            return;
        }

        ResetSnowball(character);
        // Only the answer counts here and the found peg is discarded: while a seat is still
        // available the sled waits, and the drop that fills the last one sets it off.
        if (sled!.IsSledPeg(peg) && sled.Peg == hillSlideTopPeg && !sled.TryGetClosestAvailablePeg(default, out _))
        {
            SledDownTheHill();
        }
    }

    public override void HandleCharacterTimeOut(Character character)
    {
        SnapPeg? peg = PegOf(character);
        if (character is Kid)
        {
            HandleBoredKid(character, peg);
        }
        else if (!Utils.IsVisibleByCamera(character.Transform.Position, mainCam))
        {
            // Out of the picture a wave would be lost, so he first walks to a floormark and greets
            // from there.
            character.GoToDestination(GetNextFloormarkPosition(), () =>
            {
                character.LookingController.SetTemporaryObjectOfInterest(mainCam.Transform, 2.5f);
                character.TurnTo(Eye);
            });
        }
        else
        {
            character.TurnTo(Eye, () => character.WaveAt(mainCam.Transform));

            // The others come later, not all at once.
            activityCharacters.Where(other => other != character).ToList().ForEach(static other => other.PushIdleTimer(4));
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        slideAndJumpSpline = new BezierSpline(slideAndJumpPathNodes);
        slideAndTunnelSpline = new BezierSpline(slideAndTunnelPathNodes);
    }

    protected override void OnStart()
    {
        FillSnowballPool();
        sled!.ConnectivityAgent.AddNewPotentionalSnapPeg(hillSlideTopPeg!);
        sled.ConnectivityAgent.AddNewPotentionalSnapPeg(sledParkPeg!);
        Array.ForEach(kidCharacters, kid => kid.ChangeCurrentActivity(this));
        // The climb is the callback of the grab, so this kid starts up only with the sled in hand.
        kidCharacters[0].GoAndGrabItem(sled.SceneObject, () => GoToHillAndClimbUp(kidCharacters[0]));
        GoToHillAndClimbUp(kidCharacters[1]);
    }

    protected override void OnUpdate() => LetNobodyStandOnHill();

    private void InitializeCharacter(Character character)
    {
        character.ConnectivityAgent.AddNewPotentionalSnapPeg(hillSlideTopPeg!);
        foreach (SnapPeg seat in sled!.SnapPegs)
        {
            character.ConnectivityAgent.AddNewPotentionalSnapPeg(seat);
        }

        // The sled has to know his hand as a peg as well, or it could not be attached there.
        sled.ConnectivityAgent.AddNewPotentionalSnapPeg(character.ItemHoldPeg);
        if (!activityCharacters.Contains(character))
        {
            activityCharacters.Add(character);
        }

        // TryAdd leaves a running count alone if he enters twice; ReleaseCharacter removes it, so
        // after leaving he starts again from 0.
        charactersAndSnowBallHitsDictionary.TryAdd(character, 0);
    }

    private void ReleaseCharacter(Character character)
    {
        activityCharacters.Remove(character);
        charactersAndSnowBallHitsDictionary.Remove(character);
        ResetSnowball(character);
        if (character.ItemHoldPeg.AttachedObject.Exists())
        {
            character.ReleseHeldItem();
        }
    }

    /// <summary>
    /// An attached peg counts only once it has clicked; before that the answer is null. IsOffPegs
    /// is stricter and calls nobody free who has a peg at all, clicked or not.
    /// </summary>
    private static SnapPeg? PegOf(Character character) =>
        character.ConnectivityAgent.HasClicked ? character.ConnectivityAgent.AttachedPeg.OrNull() : null;

    /// <summary>
    /// Without the null check, a missing peg would equal the null of somebody who is on no peg, and
    /// he would seem to stand on it.
    /// </summary>
    private static bool StandsOn(Character character, SnapPeg? peg) => peg != null && PegOf(character) == peg;

    /// <summary>Stands about on the ground.</summary>
    private static bool IsFree(Character character) => IsOffPegs(character) && character.Transform.Position.Y < LowestOnHill;

    private static bool IsOffPegs(Character character) =>
        !character.IsInAir && !character.IsDragged && !character.ConnectivityAgent.AttachedPeg.Exists()
            && !character.ConnectivityAgent.Link.IsOnItsWay;

    private void After(float seconds, Action action) => StartRoutine(Utils.DoAfter(seconds, action));

    private void HandleBoredKid(Character kid, SnapPeg? peg)
    {
        if (peg == hillSlideTopPeg || sled!.IsSledPeg(peg))
        {
            kid.WaveAt(mainCam.Transform);
        }
        else if (HasSnowball(kid) || kid.ItemHoldPeg.AttachedObject.Exists())
        {
            // A bored kid thus needs two time-outs for a throw: the first makes the ball below,
            // the next comes through here and throws it.
            HandleCharacterTap(kid);
        }
        else if (!kid.IsInAir)
        {
            kid.TurnTo(Eye, () => MakeSnowball(kid));
            kid.ResetIdleTimeOut(-4);
        }
    }

    /// <summary>In turn. Where somebody stands already one would hide behind him.</summary>
    private Vector3 GetNextFloormarkPosition()
    {
        Vector3 place;
        int tries = 0;
        do
        {
            floormarkPointer = (floormarkPointer + 1) % spacedOutFloormarks.Length;
            place = spacedOutFloormarks[floormarkPointer].Position;
        }
        // Stops after one full round even if each mark is taken. With five marks and the pointer
        // at 0 it tries 1, 2, 3, 4, 0 and then returns mark 0, occupied or not.
        while (++tries < spacedOutFloormarks.Length
            && activityCharacters.Exists(other => Vector3.Distance(other.Transform.Position, place) < StandsInFront));

        return place;
    }
}
