using System.Numerics;
using System.Runtime.CompilerServices;
using Bravonauts;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Flights;
using Bravonauts.InView;
using Bravonauts.Jigsaw;
using Bravonauts.Music;
using Bravonauts.Older;
using R3;

namespace Rehearsals;

/// <summary>
/// Complains when anybody is left in the air, is kept by an activity for too long without sitting anywhere, stays squeezed, or lies out of
/// the picture for good, or goes on sounding. And when the picture rests on nothing: nobody is in it, its edge cuts somebody off, or
/// somebody hides a toy or is hidden.
/// </summary>
internal sealed class StuckWatch : Component
{
    private const float SecondsBetweenLooks = 0.5f;
    private const float LongestHang = 3;

    /// <summary>What somebody stands on may bob to its own music.</summary>
    private const float NoticeableGap = 0.15f;

    /// <summary>So long somebody may stand about on an errand. Only in a fight heroes stand ready until the child touches something.</summary>
    private const float LongestErrand = 30;
    private const float LongestSqueeze = 3;

    private const float LongestAbsence = 20;

    /// <summary>Somebody needs a moment to see that he stands in the way, and another to find a place.</summary>
    private const float LongestBadPlace = 20;

    /// <summary>Less than half of somebody is to be seen.</summary>
    public const float LongestHidden = 8;
    private const float LongestEmptyView = 20;
    private const float LongestNoise = 6;
    private const float LongestUnsettled = 5;

    /// <summary>From its middle to the edge, as a share of the picture's height: more of somebody would be outside than inside.</summary>
    private const float CutOff = 0.04f;

    /// <summary>A child may lead somebody about for long, but not for ever.</summary>
    private const float LongestWalk = 180;

    /// <summary>
    /// A nap ends at a touch, a treasure waits for its hero, and some are at home where they are, as are the birds of a choir. Who plays at
    /// a console does so until the child leaves, and who dances as long as the music plays. A vehicle drives as long as the road does.
    /// </summary>
    private static readonly List<Trait> Patient =
        [Traits.TapsOnConsole, Traits.Sleeping, Traits.Objective, Traits.Resident, Traits.Following, Traits.Waiting, Traits.Served,
            Traits.Dancing, Traits.Vehicle];

    /// <summary>What comes out of the station's lab hums for as long as it lives.</summary>
    private const string Hum = "murmur_";

    /// <summary>Whoever is gone must not be kept in memory by this watch.</summary>
    private readonly ConditionalWeakTable<IActor, Findings> findings = [];

    [Inject]
    private readonly ICastingService castingService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject(Optional = true)]
    private readonly ICameraTargetDirector? director;

    [Inject(Optional = true)]
    private readonly IJigsawController? jigsaw;

    /// <summary>Where the picture moves along, everybody comes into view again.</summary>
    private bool isPictureFixed;

    private Vector3 eye;
    private Vector3 firstEye;
    private bool isStill;
    private float calm;
    private Spell empty;
    private ToysBehind toys = null!;
    private SceneryBefore scenery = null!;
    private OthersBefore others = null!;

    /// <summary>Looks after the actors of each scene that has any.</summary>
    public static void Watch(Scene scene)
    {
        if (scene.Container.Get<ICastingService>() != null)
        {
            scene.Create("Stuck watch").Add<StuckWatch>();
        }
    }

    protected override void OnStart()
    {
        (toys, scenery) = (new ToysBehind(mainCamera), new SceneryBefore(mainCamera));
        others = new OthersBefore(castingService, mainCamera);
        firstEye = mainCamera.Transform.Position;
        isPictureFixed = !LedPicture.MovesAlong(SceneObject.Scene!);
        Every.Seconds(SecondsBetweenLooks).Subscribe(_ =>
        {
            LookAtPicture();

            // Who was put away waits out of sight for as long as it takes.
            foreach (IActor actor in castingService.AllActors.Where(static actor => ((Component)actor).SceneObject.ActiveInHierarchy))
            {
                // Bricks lie where they like.
                if (!actor.Has(Traits.Brick))
                {
                    Look(actor);
                }
            }
        }).AddTo(this);
    }

    private void LookAtPicture()
    {
        // In the view of a game nobody steps into the picture or aside.
        bool isGameOn = director?.ActiveCameraTarget.Value is { Priority: > 0 };
        isStill = Vector3.Distance(eye, mainCamera.Transform.Position) < 0.1f;
        calm = !isGameOn && isStill ? calm + SecondsBetweenLooks : 0;
        eye = mainCamera.Transform.Position;

        // Over a jigsaw there is nothing but sky, and a child may have put everybody away.
        IActor[] somebody = [.. castingService.AllActors.Where(static actor => IsSomebody(actor) && ((Component)actor).SceneObject.ActiveInHierarchy)];
        bool isEmpty = jigsaw?.GetPlayState() is null or JigsawController.PlayState.NotStarted
            && somebody.Length > 0 && !Array.Exists(somebody, actor => mainCamera.Sees(actor.Place("drag")));
        bool isLed = director?.ActiveCameraTarget.Value is { Priority: FixedView.Priority };
        if (empty.IsTooLong(isEmpty && !isLed, SecondsBetweenLooks, LongestEmptyView))
        {
            Log.Error($"The picture rests on nobody, at {eye}.");
        }
    }

    /// <summary>For a show behind a curtain, say. Whoever stays behind is there when the picture comes back.</summary>
    private bool IsElsewhere => Vector3.Distance(eye, firstEye) > 100;

    /// <summary>With a tower that the child builds, say. Then it looks at the top, and only sees the heads of those at its foot.</summary>
    private bool HasClimbed => eye.Y > firstEye.Y + 1;

    private static bool IsSomebody(IActor actor) => actor.Has(Traits.Humanoid) || actor.Has(Traits.Animal);

    private void LookAtPlace(IActor actor, Findings found, bool stays)
    {
        bool rests = stays && calm > 0;
        Vector3 place = actor.Place();
        float fromEdge = MathF.Abs(MathF.Abs(mainCamera.WorldToViewport(place).X - 0.5f) - 0.5f) * mainCamera.Aspect;
        if (found.CutOff.IsTooLong(rests && fromEdge < CutOff, SecondsBetweenLooks, LongestBadPlace))
        {
            Log.Error($"{actor.Name} rests half outside the picture, at {place}.");
        }

        if (found.Hidden.IsTooLong(stays && isStill && !HasClimbed && scenery.Hides(actor, place), SecondsBetweenLooks, LongestHidden))
        {
            Log.Error($"{actor.Name} rests where he is hardly to be seen, at {place}.");
        }

        IActor? before = rests ? others.Hiding(actor) : null;
        if (found.Behind.IsTooLong(before != null, SecondsBetweenLooks, LongestBadPlace))
        {
            Log.Error($"{actor.Name} rests behind {before!.Name}, at {place}.");
        }

        // This takes long to find out: every two seconds will do, the last time when he has stood there for too long.
        bool isToBeAsked = rests && found.InWay.Seconds % 2 == 0;
        SceneObject? hidden = isToBeAsked ? toys.HiddenBy(actor, place) : null;
        if (found.InWay.IsTooLong(rests && (!isToBeAsked || hidden != null), SecondsBetweenLooks, LongestBadPlace))
        {
            Log.Error($"{actor.Name} rests before {hidden!.Path}, at {place}.");
        }
    }

    private void Look(IActor actor)
    {
        IAnchoringComponent anchoring = actor.GetActorComponent<IAnchoringComponent>()!;
        Vector3 place = anchoring.GetPosition("base");
        (bool isGrounded, Hit ground) = anchoring.ProbeGround("base", 50);
        isGrounded |= ground.Collider != null && place.Y - ground.Point.Y < NoticeableGap;
        IActivity owner = castingService.GetActorOwner(actor);
        bool isIdle = owner is IdleActivity;
        bool isHeld = anchoring.IsPegged() || actor.Has(Traits.Dragged);
        Findings found = findings.GetOrCreateValue(actor);
        bool stands = Vector3.Distance(found.Place, place) < 0.05f;
        found.Place = place;

        // Fingers may keep a flyer in the air for as long as they like.
        bool isLed = owner is FlyOnTapActivity && Stage.Get<Pointers>().IsAnyHeld;
        bool isBusy = !isIdle && owner is not BirdSongActivity && !isHeld && !isLed && !actor.HasAny(Patient);
        bool isStuck = found.Hanging.IsTooLong(isIdle && !isGrounded && !isHeld && !actor.Has(Traits.Floating), SecondsBetweenLooks, LongestHang)
            | found.Waiting.IsTooLong(isBusy && stands && owner is not ICacklorFight, SecondsBetweenLooks, LongestErrand)
            | found.Busy.IsTooLong(isBusy, SecondsBetweenLooks, LongestWalk);
        if (isStuck)
        {
            Log.Error($"{actor.Name} is stuck at {place} with {owner}, {(isGrounded ? "on" : $"{place.Y - ground.Point.Y:0.00} above")} {ground.Collider}.");
        }

        PlayingSound? loop = isIdle && !isHeld && stands && !actor.HasAny(Patient)
            ? Stage.Get<SoundSystem>().Playing.FirstOrDefault(sound => sound is { IsLoop: true, IsPlaying: true, Origin: { } origin }
                && origin.Exists() && origin.IsBelow(((Component)actor).Transform) && !sound.Clip.Name.StartsWith(Hum, StringComparison.Ordinal))
            : null;
        if (found.Noisy.IsTooLong(loop != null, SecondsBetweenLooks, LongestNoise))
        {
            Log.Error($"{actor.Name} stands idle, but {loop!.Clip.Name} goes on and on.");
        }

        if (found.Unsettled.IsTooLong(isIdle && IsSomebody(actor) && !actor.Has(Traits.Idle), SecondsBetweenLooks, LongestUnsettled))
        {
            Log.Error($"{actor.Name} never comes to rest: somebody takes him and lets him go again all the time, at {place}.");
        }

        LookAtPlace(actor, found, stays: isIdle && !isHeld && stands && IsSomebody(actor));

        Vector3 size = ((Component)actor).Transform.LocalScale;
        if (found.Squeezed.IsTooLong(isIdle && !isHeld && MathF.Abs(size.Y / size.X - 1) > 0.005f, SecondsBetweenLooks, LongestSqueeze))
        {
            Log.Error($"{actor.Name} stays squeezed: {size}.");
        }

        if (found.Absent.IsTooLong(isPictureFixed && !IsElsewhere && isIdle && !isHeld && IsOutOfReach(actor), SecondsBetweenLooks, LongestAbsence))
        {
            Log.Error($"{actor.Name} is lost out of the picture, at {place}.");
        }
    }

    /// <summary>Others may stand before it: that is no harm.</summary>
    private bool IsOutOfReach(IActor actor) =>
        !mainCamera.Sees(actor.Place("drag")) && !ScreenPlaces.TryFindTouchable(((Component)actor).SceneObject, out _);

    /// <summary>Where somebody was at the last look, and for how many seconds something has been amiss.</summary>
    private sealed class Findings
    {
        public Vector3 Place = new(float.PositiveInfinity);
        public Spell Hanging;
        public Spell Busy;
        public Spell Waiting;
        public Spell Squeezed;
        public Spell Absent;
        public Spell CutOff;
        public Spell InWay;
        public Spell Hidden;
        public Spell Behind;
        public Spell Noisy;
        public Spell Unsettled;
    }
}
