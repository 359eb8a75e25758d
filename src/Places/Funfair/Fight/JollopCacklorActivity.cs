using System.Collections;
using Bravonauts.Cameras;
using Bravonauts.Sounds;
using quillory.utils;
using R3;
using IJumpBehaviour = Bravonauts.Casting.ITargetedEphemeralBehaviour<(System.Numerics.Vector3, bool, float), bool>;

namespace Bravonauts.Places.Funfair;

/// <summary>
/// The villain on the broken ferris wheel. He leaps from roof to roof, throws pumpkins and makes faces. What he does is one routine at a
/// time, which each event replaces: see the other parts of this class for his bombs, and for what becomes of him when heroes strike.
/// </summary>
public sealed partial class JollopCacklorActivity : BusyActivity
{
    private const float SecondsOfBreath = 0.3f;
    private const float HeightOfLeap = 1.3f;

    /// <summary>How many roofs he remembers, so that he doesn't leap to and fro.</summary>
    private const int Memory = 4;

    /// <summary>Between the ways to the hero and to where the child looks from. A hero farther off is behind his back.</summary>
    private const float WidestLook = 45;

    [Required] public JollopCacklorFightController? fightController;
    [Required] public MonoActor? cacklor;

    /// <summary>Seen while he leaps.</summary>
    [Required] public SceneObject? jumpTrails;
    [Required] public Transform? fightStartSpot;

    /// <summary>Where he can stand.</summary>
    [Required] public List<MonoSnapPeg> jumpTargets = [];

    public BehaviourDescriptor jumpBehaviourDescriptor = Can.JumpTo;
    public BehaviourDescriptor turnToBehaviourDescriptor = Can.TurnTo;
    public BehaviourDescriptor tauntBehaviourDescriptor = Can.Taunt;
    public BehaviourDescriptor laughBehaviourDescriptor = Can.Laugh;
    public BehaviourDescriptor threatenBehaviourDescriptor = Can.Threaten;

    private readonly Queue<MonoSnapPeg> previousJumpTargets = [];

    [Inject]
    private readonly IActorActivityTracker actorActivityTracker = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    private IAnchoringComponent cacklorAnchoring = null!;
    private Routine? doing;
    private MonoSnapPeg? perch;
    private bool isHittable;

    private IActor Cacklor => cacklor!;

    private Vector3 Child => mainCamera.Transform.Position;

    protected override void OnStart()
    {
        cacklorAnchoring = Cacklor.GetActorComponent<IAnchoringComponent>()!;
        TakeIn(Cacklor).Mark(Traits.Resident);
        Hide();
        jumpTrails!.SetActive(false);
        dizzyEffect!.SetActive(false);
        fightController!.SpawnCacklorStream.Subscribe(_ => Do(Enter())).AddTo(this);
        fightController.HeroAttackStream.Merge(sceneEventsController.When(smashFallLandedSceneEvent)).Subscribe(_ => Hit()).AddTo(this);
    }

    private void Do(IEnumerator next)
    {
        doing?.Stop();
        doing = StartRoutine(next);
    }

    private void Hide() => cacklor!.SceneObject.SetActive(false);

    private IEnumerator Enter()
    {
        PrepareForHits();
        cacklorAnchoring.SetPosition(fightStartSpot!.Position, "base");
        cacklorAnchoring.Face(Child with { Y = 0 } - fightStartSpot.Position with { Y = 0 });
        cacklor!.SceneObject.SetActive(true);
        Particles.Smoke.Spawn(fightStartSpot.Position, Quaternion.Identity);
        fightController!.CacklorActivated();
        Cacklor.SwitchWalkingOff();

        // The roof nearest to him counts as the one that he leaves: he goes farther up at once.
        perch = jumpTargets.MinBy(target => Vector3.DistanceSquared(target.Transform.Position, fightStartSpot.Position));
        yield return Wait.ForEnd(tauntBehaviourDescriptor.Play(Cacklor));
        yield return LeapAbout();
    }

    /// <summary>Until he is beaten, however long the child plays with something else.</summary>
    private IEnumerator LeapAbout()
    {
        while (true)
        {
            yield return TriggerJumpToNewRandomizedTarget();
            yield return PostJumpActions();
        }
    }

    private IEnumerator TriggerJumpToNewRandomizedTarget()
    {
        MonoSnapPeg next = ChooseTarget();
        isHittable = false;
        fightController!.CacklorJumped(next.Transform.Position);
        yield return Wait.ForEnd(turnToBehaviourDescriptor.Turn(Cacklor, next.Transform.Position));
        LeavePerch();
        jumpTrails!.SetActive(true);
        yield return Wait.ForEnd(jumpBehaviourDescriptor.Run<IJumpBehaviour>(Cacklor).Behaviour?.Activate((next.Transform.Position, true,
            HeightOfLeap)) ?? Observable.Empty<bool>());
        jumpTrails.SetActive(false);

        // The wheel may still turn below him. It takes him along.
        perch = next;
        next.PegActor(Cacklor, "base", matchRotation: false);
        isHittable = true;
        fightController.CacklorLanded();
    }

    private void LeavePerch()
    {
        perch?.UnpegActor();
        perch = null;
    }

    private IEnumerator PostJumpActions()
    {
        yield return Wait.ForEnd(turnToBehaviourDescriptor.Turn(Cacklor, GetTurnToTarget()));
        yield return Wait.Seconds(SecondsOfBreath);
        BehaviourDescriptor? emote =
            new (BehaviourDescriptor? Emote,
                float Weight)[] { (tauntBehaviourDescriptor, 1), (threatenBehaviourDescriptor, 1), (laughBehaviourDescriptor, 1), (null,
                    12) }.GetWeightedRandomValue();
        yield return emote == null ? SpawnBombAndTriggerThrow() : Wait.ForEnd(emote.Play(Cacklor));
        yield return Wait.ForEnd(tauntBehaviourDescriptor.Play(Cacklor));
    }

    /// <summary>Neither too near nor too far, in the picture, and not where he has just been.</summary>
    private MonoSnapPeg ChooseTarget()
    {
        RecalculatePreviousMoveTargets();
        List<(MonoSnapPeg Target, float Weight)> candidates = GetScoredTargets();
        return candidates.Count > 0 ? candidates.GetWeightedRandomValue() : jumpTargets.Find(target => target != perch)!;
    }

    private void RecalculatePreviousMoveTargets()
    {
        if (perch != null)
        {
            previousJumpTargets.Enqueue(perch);
            if (previousJumpTargets.Count > Memory)
            {
                previousJumpTargets.Dequeue();
            }
        }
    }

    private List<(MonoSnapPeg Target, float Weight)> GetScoredTargets()
    {
        const float smallestDeviation = 0.1f;
        float usualLeap = RecalculateJumpTargetsAverageDistance();
        Vector3 here = Cacklor.Place();
        MonoSnapPeg[] previous = [.. previousJumpTargets.Reverse()];
        return [.. jumpTargets.Where(target => target != perch && mainCamera.Sees(target.Transform.Position)).Select(target =>
        {
            float shorter = usualLeap - Vector3.DistanceSquared(here, target.Transform.Position);
            float deviation = MathF.Max(smallestDeviation, shorter > 0 ? 2 * shorter : -shorter);
            int last = Array.IndexOf(previous, target);
            return (target, 1 / (last < 0 ? deviation : deviation * (Memory + 1 - last)));
        })];
    }

    /// <summary>Squared.</summary>
    private float RecalculateJumpTargetsAverageDistance()
    {
        float sum = 0;
        for (int i = 0; i < jumpTargets.Count; i++)
        {
            for (int k = 0; k < i; k++)
            {
                sum += Vector3.DistanceSquared(jumpTargets[i].Transform.Position, jumpTargets[k].Transform.Position);
            }
        }

        return sum / jumpTargets.Count;
    }

    /// <summary>The child's hero, or the child, if that hero is too far aside as seen from the middle of the fair.</summary>
    private Vector3 GetTurnToTarget()
    {
        if (actorActivityTracker.LastActiveHero.Value?.Actor is not { } hero)
        {
            return Child;
        }

        Vector3 here = Cacklor.Place();
        Vector3 there = hero.Place() with { Y = here.Y };
        return Vectors.Angle(there - here, Child with { Y = here.Y }) <= WidestLook ? there : Child;
    }
}
