/*
 * Sets up the workshop and turns taps, drags and time-outs into work for Santa and the heroes.
 * OnWake builds the flight splines; OnStart then loads the first presents, seats the elves,
 * prepares the tea and starts the intro. Characters who enter are entered in the hero list and
 * linked to the pegs they may use. Orders then go to NextSantasAction or NextHerosAction, which
 * choose the work from the current state. The helpers at the end choose who is closest, where to
 * stand and where to look, using the hero list and the load penalties.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Bravonauts.Stories;
using quillory.prototyping_V2;
using R3;

namespace Bravonauts.Places.WinterFun;

/// <summary>
/// Elves throw presents out of their house, Santa and the heroes carry them to the sleigh. When it is full there is tea, and Santa
/// flies a round. Then it begins anew. Here: who belongs to the workshop, and what taps do.
/// </summary>
internal sealed partial class SantasWorkshopActivityController : ActivityController<SantasWorkshopActivityController>, IStory
{
    /// <summary>A hero put down farther away than this isn't given any work.</summary>
    private const float Earshot = 5;
    private const float SecondsBetweenElves = 0.35f;

    [Required] public Santa? santa;
    [Required] public GingerHouse? gingerHouse;
    [Required] public SleighLoadingArea? sleighLoadingArea;
    [Required] public Sleigh? sleigh;
    [Required] public Reindeer? reindeer;
    public Transform[] heroFloormarks = [];
    public Stool[] stools = [];
    public Elf[] elfs = [];
    [Required] public DynamicCamera? dynamicCamera;
    [Required] public Floor? floor;

    [Inject("main")]
    private readonly Camera mainCam = null!;

    /// <summary>How many presents each has loaded since the last flight, a hundred steps for each: so all get their turn.</summary>
    private readonly Dictionary<Character, float> characterAndDistancePenalties = [];

    /// <summary>The heroes who are here, in the order in which they came.</summary>
    private readonly List<Character> heroCharacters = [];
    /// <summary>
    /// Moves the starting hero on by one with each sleigh tap, so the same ones aren't always sent
    /// first.
    /// </summary>
    private int sleighTapCounter;

    public Santa Santa => santa!;

    private Vector3 Eye => mainCam.Transform.Position;

    /// <summary>
    /// Null during a flight. Otherwise the value changes when tea is served or cleared, or when the
    /// number of presents on the sleigh or in heroes' hands changes.
    /// </summary>
    object? IStory.Progress => isDoingSleighTrip ? null
        : (teaIsServed, sleighLoadingArea!.GetPresentsCount(),
            heroCharacters.Count(static hero => hero.ItemHoldPeg.AttachedObject.OrNull()?.Get<Present>() != null));

    IEnumerable<object?>? IStory.Toys => [sleigh, reindeer, santa];

    public override void HandleActivityEnter(Character character) => InitializeCharacter(character);

    public override void HandleActivityExit(Character character) => ReleaseCharacter(character);

    public override void HandleCharacterTap(Character character)
    {
        Log.Info($"HandleCharacterTap({character.SceneObject.Name})");
        // Somebody in the air or under a finger gets no order, as it would work against that
        // movement.
        if (IsBusy(character))
        {
            return;
        }

        if (character == santa)
        {
            NextSantasAction();
        }
        else if (character is WinterHero hero)
        {
            NextHerosAction(hero);
        }
    }

    public override void HandleCharacterDragEnd(Character character)
    {
        Log.Info($"{SceneObject.Name}: HandleCharacterDragEnd({character})");
        // Only the sideways distance counts, not height or depth.
        bool isNear = MathF.Abs(character.Transform.Position.X - Transform.Position.X) < Earshot;
        // A character set down on a peg was meant to stay there, so he gets no order. Santa works
        // however far away he is dropped.
        if (!character.IsInAir && !character.ConnectivityAgent.AttachedPeg.Exists() && (isNear || character == santa))
        {
            HandleCharacterTap(character);
        }
    }

    public override void HandleCharacterTimeOut(Character character)
    {
        if (character == santa)
        {
            NextSantasAction();
        }
        else if (character is WinterHero && !Utils.IsVisibleByCamera(character.Transform.Position, mainCam))
        {
            GoStand(character);
        }
    }

    public override void NextCharacterAction(Character character)
    {
        // Heroes do nothing further on their own here; they wait for a tap or a time-out.
        if (character == santa)
        {
            NextSantasAction();
        }
    }

    /// <summary>Sends as many heroes to work as there is work, and everybody who carries something to the sleigh.</summary>
    public void HandleSleighTap()
    {
        if (isDoingSleighTrip)
        {
            sleigh!.DoConfettis();
            return;
        }

        sleigh!.SleighBodyAnimator.SetTrigger("PunchLeft");
        Transform.PlaySound("sfx_Zbv_sleighbells_onTap");
        // Santa is ordered first. What he sets out for is still loose and therefore counts as work
        // for a hero below.
        NextSantasAction();
        int work = GetLoosePresentsCount();
        // A copy, so the indices below hold even if the hero list changes while orders are given
        // out.
        Character[] heroes = [.. heroCharacters];
        for (int i = 0; i < heroes.Length; i++)
        {
            // With three heroes and the counter at 1 the order is 1, 2, 0.
            Character hero = heroes[(i + sleighTapCounter) % heroes.Length];
            // A hero with full hands is sent without using up work, because the second test is
            // then skipped. With two loose presents, one carrier and three empty-handed heroes
            // after him, the carrier and the next two go, and the last stays.
            if (hero.ItemHoldPeg.AttachedObject.Exists() || work-- > 0)
            {
                HandleCharacterTap(hero);
            }
        }

        sleighTapCounter++;
    }

    /// <summary>Opens it, and closes it after a while; or closes it.</summary>
    public void HandleWindowFlapPointerDown(Window window)
    {
        // The window must be one of the house's own, because its index also picks the elf's peg.
        // The elf may be missing, so each use of him below allows for null.
        Elf? elf = ElfAt(gingerHouse!.windows.IndexOf(window));
        if (window.IsOpen)
        {
            window.Close(() => elf?.SwitchRenderersToSolidColor(elf.DefaultSolidColor));
            return;
        }

        window.Open(() =>
        {
            elf?.SwitchRenderersToFullColor();
            // Taken once the window is fully open and asked two seconds later, so this timer
            // leaves alone a window that was moved or closed in between.
            Func<bool> isUntouched = window.WatchMovement();
            After(2, () =>
            {
                if (isUntouched() && window.IsOpen)
                {
                    window.Close(() =>
                    {
                        elf?.SwitchRenderersToSolidColor(elf.DefaultSolidColor);
                        elf?.Animator.SetBool("isHammering", true);
                    });
                }
            });
        });
        After(0.1f, () => elf?.WaveAt(mainCam.Transform));
    }

    protected override void OnWake()
    {
        base.OnWake();
        // Both curves are ready before OnStart begins the intro flight.
        sleighTrajectorySpline = new BezierSpline(sleighFlightTrajectory);
        sleighIntroTrajectorySpline = new BezierSpline(sleighIntroTrajectory);
    }

    protected override void OnStart()
    {
        Santa.ChangeCurrentActivity(this);
        PreloadSleigh(PreloadedPresents);
        // Switched on only after preloading. Otherwise the first presents would set off bells,
        // Santa's cheer and his next action before the scene has begun.
        invokePresentEventHandlers = true;
        for (int i = 0; i < elfs.Length; i++)
        {
            Elf elf = elfs[i];
            // Elf and peg share an index, on which ElfAt relies, so there must be at least as many
            // pegs as elves.
            elf.AttachToPeg(gingerHouse!.elfPegs[i]);
            elf.Animator.SetBool("isSitting", true);
            // Spread out so they don't move in step: the third elf starts after 0.7 seconds.
            After(i * SecondsBetweenElves, elf.FabricateLoop);
        }

        PrepareTea();
        StartRoutine(SantaFlyThroughIntroCoroutine());
        GreetWithStarbrave();
    }

    private void InitializeCharacter(Character character)
    {
        if (character is WinterHero)
        {
            // Entering twice adds no second entry. A hero who left and comes back keeps his
            // penalty, because ReleaseCharacter doesn't remove it.
            if (!heroCharacters.Contains(character))
            {
                heroCharacters.Add(character);
            }

            characterAndDistancePenalties.TryAdd(character, 0);
        }

        // Covers the presents already here; SpawnNewPresent links later ones to the hands of Santa
        // and the heroes.
        allPresents.ForEach(present => present.ConnectivityAgent.AddNewPotentionalSnapPeg(character.ItemHoldPeg));
        character.ConnectivityAgent.AddNewPotentionalSnapPeg(sleigh!.SitPeg);
        foreach (Stool stool in stools)
        {
            character.ConnectivityAgent.AddNewPotentionalSnapPeg(stool.SnapPeg);
        }

        // The cup isn't offered to Santa's hand, only to his guests'.
        if (character != santa)
        {
            teaCup!.ConnectivityAgent.AddNewPotentionalSnapPeg(character.ItemHoldPeg);
        }
    }

    /// <summary>What he was carrying stays here.</summary>
    private void ReleaseCharacter(Character character)
    {
        heroCharacters.Remove(character);
        if (character.ItemHoldPeg.AttachedObject.OrNull() is { } item)
        {
            character.ReleseHeldItem();
            // A present goes back to the spawn mark, where it can be fetched again. Anything else
            // is just let go.
            item.Get<Present>()?.JumpToFloorPosition(presentSpawnFloormark!.Position, presentSpawnFloormark.Rotation);
        }
    }

    private static bool IsBusy(Character character) => character.IsInAir || character.IsDragged || character.InputHandler.IsDragged;

    private void After(float seconds, Action action) => StartRoutine(Utils.DoAfter(seconds, action));

    /// <summary>
    /// Null when the peg is empty or holds something other than an elf.
    /// </summary>
    private Elf? ElfAt(int window) => gingerHouse!.elfPegs[window].AttachedObject.OrNull()?.Get<Elf>();

    private void GreetWithStarbrave()
    {
        Starbrave hero = Starbrave.Instance!;
        hero.ProduceShield();
        // Each step starts in the callback of the one before, so an interrupted walk or turn also
        // ends the greeting. The shield is hidden only after the last turn.
        hero.GoToDestination(arriveFloorMark_Starbrave!.Position, () =>
        {
            Santa.WaveAt(hero.HeadTransform);
            hero.TurnTo(Santa.Transform.Position, () =>
            {
                hero.WaveAt(Santa.HeadTransform);
                hero.DoAfter(1.5f, () =>
                {
                    hero.LookingController.SetTemporaryObjectOfInterest(mainCam.Transform, 2.5f);
                    hero.TurnTo(Eye, hero.HideShield);
                });
            });
        }, 100);
    }

    /// <summary>The nearest one that is free for it.</summary>
    /// <param name="penalties">Whether those who have done much already are spared.</param>
    private bool TryGetClosestHero(
        Vector3 fromPos,
        [NotNullWhen(true)] out Character? closestHero,
        bool idleOnly = false,
        bool unpeggedOnly = false,
        bool freeHandsOnly = false,
        bool penalties = false)
    {
        closestHero = null;
        float least = float.PositiveInfinity;
        foreach (Character hero in heroCharacters)
        {
            if (IsBusy(hero) || (idleOnly && !hero.IsIdle()) || (unpeggedOnly && hero.ConnectivityAgent.AttachedPeg.Exists())
                || (freeHandsOnly && hero.ItemHoldPeg.AttachedObject.Exists()))
            {
                continue;
            }

            // A hero 2 away who has loaded one present counts as 102, so one 6 away with none is
            // chosen. Without penalties the first would win. On a tie the earlier arrival stays.
            float distance = Vector3.Distance(hero.Transform.Position, fromPos)
                + (penalties ? characterAndDistancePenalties.GetValueOrDefault(hero) : 0);
            if (distance < least)
            {
                (closestHero, least) = (hero, distance);
            }
        }

        return closestHero != null;
    }

    /// <summary>The standing place that is farthest from everybody.</summary>
    private Transform NextHeroFloormark()
    {
        // Needs at least one mark. This random choice stands only if every mark has a hero exactly
        // on it; with no heroes the first mark wins.
        Transform best = heroFloormarks[Rng.Range(0, heroFloormarks.Length)];
        float most = 0;
        foreach (Transform mark in heroFloormarks)
        {
            float nearest = float.PositiveInfinity;
            foreach (Character hero in heroCharacters)
            {
                // Squares are enough for comparing. If the nearest heroes are 1 and 3 away from
                // two marks, these score 1 and 9, and the second is taken.
                nearest = MathF.Min(nearest, Vector3.DistanceSquared(hero.Transform.Position, mark.Position));
            }

            if (nearest > most)
            {
                (best, most) = (mark, nearest);
            }
        }

        return best;
    }

    private void IdleHeroesWatchCharacter(Character target) => StartRoutine(Utils.DoNextFrame(() =>
    {
        Vector3 place = target.Transform.Position;
        // They look 2 units ahead of him on his way to the sleigh: from X 0 with the sleigh at X
        // 6, that is X 2.
        Vector3 ahead = place + 2 * (sleigh!.Transform.Position - place).Normalized();
        foreach (Character hero in heroCharacters)
        {
            // Those who carry something are left out, as are all who aren't idle, so watching
            // never interrupts work.
            if (hero != target && hero.IsIdle() && !hero.ItemHoldPeg.AttachedObject.Exists())
            {
                hero.LookingController.SetTemporaryObjectOfInterest(target.HeadTransform, 4);
                hero.TurnTo(ahead);
            }
        }
    }));
}
