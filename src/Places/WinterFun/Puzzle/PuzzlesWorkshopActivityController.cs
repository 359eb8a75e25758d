/*
 * Runs the puzzle table: keeps the list of heroes who are here, seats one of them as guest, and
 * lets them react to the lights. A tap, a drop near the stool or a finger on the table leads to
 * Seat; the peg's events then start the greeting and, after a pause, StartJigsaw. WaitForJigsawEnd
 * watches the camera and sends the guest away when the game is over. Light changes come in through
 * HandleChristmasLightsModeChange, and if a string has gone off, a hero is sent to the switch.
 * Much happens after a delay or a walk, so the later steps check the state again before they act.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Bravonauts.Jigsaw;
using Bravonauts.Stories;
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>
/// Two children do a puzzle and keep a stool free for a guest. Who sits down there opens the jigsaw. When the lights go out,
/// a hero goes to the switch.
/// </summary>
internal sealed class PuzzlesWorkshopActivityController : ActivityController<PuzzlesWorkshopActivityController>, IStory
{
    private const float SecondsBetweenGreetings = 3;
    /// <summary>
    /// Whoever is dropped nearer to the guest's stool than this is treated as if he had been
    /// tapped.
    /// </summary>
    private const float BesideStool = 1.75f;
    private const float SecondsToGreet = 1.5f;

    [Required] public Kid? boyCharacter;
    [Required] public Kid? girlCharacter;
    [Required] public Stool? boyStool;
    [Required] public Stool? girlStool;
    [Required] public Stool? guestStool;
    [Required] public JigsawController? jigsawController;
    [Required] public Transform? tableTransform;

    /// <summary>Off as long as the jigsaw is open.</summary>
    [Required] public DynamicCamera? dynamicCamera;
    [Required] public Transform? christmasLightSwitchRef;
    [Required] public Transform? christmasTreeTipRef;
    public List<ChristmasLights> allLights = [];

    [Inject("main")]
    private readonly Camera mainCam = null!;

    private readonly List<Character> heroCharacters = [];
    /// <summary>
    /// Starts at minus infinity so that the first hero is greeted, however early he comes.
    /// </summary>
    private float lastTimeOfGreetHero = float.NegativeInfinity;
    /// <summary>
    /// Several strings may change in one frame, as with TurnOnLights. The first one sets this and
    /// the others are ignored until OnUpdate clears it.
    /// </summary>
    private bool handledLightModeChangeThisFrame;

    private Vector3 Eye => mainCam.Transform.Position;

    /// <summary>
    /// Brought down to Y = 0, so that heroes get a goal on the ground and not at the height of the
    /// switch.
    /// </summary>
    private Vector3 Switch => christmasLightSwitchRef!.Position with { Y = 0 };

    private Kid[] Kids => [boyCharacter!, girlCharacter!];

    private bool HasGuest => guestStool!.SnapPeg.AttachedObject.Exists();

    object? IStory.Progress => HasGuest ? "Somebody sits at the table" : null;

    IEnumerable<object?>? IStory.Toys => [tableTransform, boyCharacter, girlCharacter];

    public override void HandleActivityEnter(Character character)
    {
        if (character is not WinterHero)
        {
            return;
        }

        InitializeCharacter(character);
        // Heroes who come within 3 seconds of the last greeting are still registered, just not
        // waved at.
        if (Time.Now - lastTimeOfGreetHero > SecondsBetweenGreetings)
        {
            lastTimeOfGreetHero = Time.Now;
            boyCharacter!.DoAfter(1.5f, () => boyCharacter.WaveAt(character.HeadTransform));
        }
    }

    public override void HandleActivityExit(Character character) => ReleaseCharacter(character);

    public override void HandleCharacterTap(Character character)
    {
        Log.Info($"HandleCharacterTap({character.SceneObject.Name})");
        if (character is WinterHero && !HasGuest)
        {
            Seat(character);
        }
    }

    public override void HandleCharacterDragEnd(Character character)
    {
        // Someone already on a peg or still in the air is left alone, as his own movement isn't
        // over.
        if (!character.ConnectivityAgent.AttachedPeg.Exists() && !character.IsInAir
            && Vector3.Distance(character.Transform.Position, guestStool!.Transform.Position) < BesideStool)
        {
            HandleCharacterTap(character);
        }
    }

    public override void HandleCharacterTimeOut(Character character)
    {
        if (HasGuest || character is not WinterHero)
        {
            return;
        }

        if (!Utils.IsVisibleByCamera(character.Transform.Position, mainCam))
        {
            // A hero out of sight doesn't wave but walks to a place 2 before the switch on the -Z
            // side, and looks at the camera from there.
            character.GoToDestination(Switch - 2 * Vector3.UnitZ, () =>
            {
                character.LookingController.SetTemporaryObjectOfInterest(mainCam.Transform, 2.5f);
                character.TurnTo(Eye);
            });
            return;
        }

        character.WaveAtCamera();
        heroCharacters.FindAll(other => other != character).ForEach(static other => other.PushIdleTimer(4));
    }

    /// <summary>A finger on the pieces calls the nearest hero.</summary>
    public void HandlePuzzleAreaPointerDown()
    {
        if (!HasGuest && TryGetClosestHero(guestStool!.Transform.Position, out Character? hero))
        {
            Seat(hero);
        }
    }

    /// <summary>
    /// Listens to two events of the peg. If he snaps on while the finger still holds him, the first
    /// call is skipped because of IsDragged, and the end of the drag calls again. A null item or
    /// one that isn't a Character matches nothing.
    /// </summary>
    public void HandleItemAttachedToGuestStool(SceneObject? attachedItem, SnapPeg snapPeg)
    {
        if (attachedItem?.Get<Character>() is { IsDragged: false } guest)
        {
            guest.Celebrate();
            boyCharacter!.WaveAt(guest.HeadTransform);
            guest.DoAfter(SecondsToGreet, StartJigsaw);
        }
    }

    /// <summary>
    /// Plays one sound and one round of reactions for a frame, however many strings changed. With
    /// mode 0 the string that came first is passed on, and its mode is looked at again a second
    /// later.
    /// </summary>
    public void HandleChristmasLightsModeChange(ChristmasLights christmasLights, int mode)
    {
        if (handledLightModeChangeThisFrame)
        {
            return;
        }

        handledLightModeChangeThisFrame = true;
        Log.Info($"HandleChristmasLightsModeChange: {mode}");
        Transform.PlaySound("sfx_Zbv_lightSwitch");
        if (mode == 2)
        {
            Transform.PlaySound("sfx_christmasTreeLights_03");
        }

        LetHeroesReact(mode);
        if (mode == 0)
        {
            StartRoutine(Utils.DoAfter(1, () => SendSomebodyToSwitch(christmasLights)));
        }
    }

    /// <summary>Whoever touches the switch does what a hero would do there.</summary>
    public void TurnOnLights() => allLights.ForEach(static lights => lights.TurnOn());

    /// <summary>
    /// Needs the children, stools and lights in place. A string added to allLights after this has
    /// no listener here, so its changes go unnoticed.
    /// </summary>
    protected override void OnStart()
    {
        LetKidsPuzzle(true);
        boyCharacter!.ChangeCurrentActivity(this);
        girlCharacter!.ChangeCurrentActivity(this);
        boyCharacter.AttachToPeg(boyStool!.SnapPeg);
        girlCharacter.AttachToPeg(girlStool!.SnapPeg);
        guestStool!.SnapPeg.OnItemAttach.Listen(HandleItemAttachedToGuestStool);
        guestStool.SnapPeg.OnAttachedItemDragEnd.Listen(HandleItemAttachedToGuestStool);
        guestStool.InputHandler.onPointerClick.Listen(_ => HandlePuzzleAreaPointerDown());
        allLights.ForEach(lights => lights.OnModeChange.Listen(it => HandleChristmasLightsModeChange(it.Lights, it.Mode)));
    }

    protected override void OnUpdate() => handledLightModeChangeThisFrame = false;

    private static bool IsFree(Character character) => !character.IsInAir && !character.IsDragged;

    /// <summary>Each in a way of its own.</summary>
    private void LetKidsPuzzle(bool b)
    {
        boyCharacter!.Animator.SetBool("isPlayingPuzzles", b);
        girlCharacter!.Animator.SetBool("isPlayingPuzzlesWithBothHands", b);
    }

    private void InitializeCharacter(Character hero)
    {
        hero.ConnectivityAgent.AddNewPotentionalSnapPeg(guestStool!.SnapPeg);
        // One entry for each hero, even if he comes in again: LetHeroesReact takes its delay from
        // the index, and a double entry would make him react twice.
        if (!heroCharacters.Contains(hero))
        {
            heroCharacters.Add(hero);
        }
    }

    private void ReleaseCharacter(Character character)
    {
        heroCharacters.Remove(character);
        if (character.ItemHoldPeg.AttachedObject.Exists())
        {
            character.ReleseHeldItem();
        }
    }

    private void After(float seconds, Action action) => StartRoutine(Utils.DoAfter(seconds, action));

    private bool TryGetClosestHero(Vector3 fromPos, [NotNullWhen(true)] out Character? closestHero, bool mustAct = false)
    {
        // Heroes in the air or under a finger don't count; with mustAct, neither do those who sit
        // or carry something. MinBy gives null when nobody is left, and the method then returns
        // false.
        closestHero = heroCharacters.Where(hero => IsFree(hero)
            && !(mustAct && (hero.ConnectivityAgent.AttachedPeg.Exists() || hero.ItemHoldPeg.AttachedObject.Exists())))
            .MinBy(hero => Vector3.Distance(hero.Transform.Position, fromPos));
        return closestHero != null;
    }

    /// <summary>The others gather round the table, where they hide nobody who sits at it.</summary>
    private void Seat(Character guest)
    {
        Vector3 stool = guestStool!.Transform.Position;
        // Picks the side he comes from so that he needn't walk round the stool: with the stool at
        // X = 10, a hero at 7 goes to 9 and one at 12 goes to 11.
        float side = guest.Transform.Position.X >= stool.X ? 1 : -1;
        guest.GoToDestination(stool + side * Vector3.UnitX, () =>
        {
            // Somebody else may have sat down while he was walking.
            if (!HasGuest)
            {
                guest.JumpOnPeg(guestStool.SnapPeg);
            }
        });
        // The first free hero goes beside the boy's stool, any further one beside the girl's.
        bool isFirst = true;
        foreach (Character other in heroCharacters)
        {
            if (other != guest && IsFree(other))
            {
                Vector3 place = isFirst ? boyStool!.Transform.Position
                    + new Vector3(-1, 0, -1.2f) : girlStool!.Transform.Position + new Vector3(1, 0, -1.2f);
                other.GoToDestination(place, () => other.TurnTo(tableTransform!.Position));
                isFirst = false;
            }
        }
    }

    private void StartJigsaw()
    {
        // The greeting took 1.5 seconds, in which the guest may have been lifted off or have
        // changed to another activity. Then no jigsaw opens.
        if (guestStool!.SnapPeg.AttachedObject.OrNull()?.Get<Character>() is not { IsDragged: false, CurrentActivity: PuzzlesWorkshopActivityController })
        {
            return;
        }

        jigsawController!.StartJigsaw();
        // Has to follow StartJigsaw: the routine takes an enabled camera as the end of the game,
        // so it may first look when the camera is already off.
        StartRoutine(WaitForJigsawEnd());
        After(0.5f, () => LetKidsPuzzle(false));
    }

    private IEnumerator WaitForJigsawEnd()
    {
        while (!dynamicCamera!.Enabled)
        {
            yield return null;
        }

        // The guest may have left the stool during the game. If he still sits there he is sent
        // off, which frees the place for the next one; the celebration takes place either way.
        if (guestStool!.SnapPeg.AttachedObject.OrNull()?.Get<Character>() is { } guest)
        {
            guest.GoToDestination(guestStool.Transform.Position - new Vector3(4.2f, 0, 3), () => guest.TurnTo(Eye));
        }

        heroCharacters.ForEach(static hero => hero.Celebrate());
        After(0.5f, () => Array.ForEach(Kids, static kid => kid.Celebrate()));
        After(2, () => LetKidsPuzzle(true));
    }

    private void LetHeroesReact(int mode)
    {
        for (int i = 0; i < heroCharacters.Count; i++)
        {
            Character hero = heroCharacters[i];
            if (!IsFree(hero) || hero.ConnectivityAgent.AttachedPeg.Exists())
            {
                continue;
            }

            // Each starts 0.15 seconds after the one before in the list, so index 2 turns after
            // 0.3 seconds. Those who are skipped still use up their index.
            hero.DoAfter(i * 0.15f, () => hero.TurnTo(Switch, () =>
            {
                hero.LookingController.SetTemporaryObjectOfInterest(christmasTreeTipRef!, 5);
                switch (mode)
                {
                    case 0:
                        hero.NegativeReaction();
                        break;
                    case 1:
                        hero.Celebrate();
                        break;
                    // Any mode besides 0 and 1 makes them marvel at the tip of the tree.
                    default:
                        hero.ValorixAt(christmasTreeTipRef!.Position);
                        break;
                }
            }));
        }
    }

    private void SendSomebodyToSwitch(ChristmasLights lights)
    {
        // A second has passed since the string went off, and a finger may have lit it again.
        // Heroes who sit or carry something aren't sent.
        if (lights.Mode != 0 || !TryGetClosestHero(Switch, out Character? hero, mustAct: true))
        {
            return;
        }

        float side = hero.Transform.Position.X >= Switch.X ? 1 : -1;
        hero.GoToDestination(Switch + side * Vector3.UnitX, () => hero.TurnTo(Switch, () =>
        {
            // Lit by someone else while he walked and turned: he stops here, without a gesture.
            if (lights.Mode != 0)
            {
                return;
            }

            hero.Animator.SetTrigger("PutDownItem");
            hero.DoAfter(0.3f, () =>
            {
                // The check comes once more after the 0.3 seconds of the gesture. If the string is
                // lit by now he leaves the switch alone, but still celebrates and walks on to look
                // at the tree.
                if (lights.Mode == 0)
                {
                    TurnOnLights();
                }

                hero.DoAfter(0.75f, () =>
                {
                    hero.Celebrate();
                    hero.DoAfter(0.75f, () =>
                        hero.GoToDestination(Switch - new Vector3(3, 0, 1.5f), () => hero.TurnTo(christmasTreeTipRef!.Position)));
                });
            });
        }));
    }
}
