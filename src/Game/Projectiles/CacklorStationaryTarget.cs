/*
 * Runs a villain who attacks on a timer and is hit in series of three. OnStart wires it all
 * through subjects: taps ask for projectiles at him, a timed loop throws bombs near heroes, and
 * Hit reports what strikes him. An accepted hit breaks off the attack loop through hits, and
 * restarts begins a new one when his reaction is over. The third hit ends in Vanish, whose
 * vanished signal is both the mission trigger and the start of the countdown after which he can be
 * hit again.
 */
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Missions;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Projectiles;

/// <summary>
/// The villain on his perch. He taunts whoever brings him into view, and every few seconds he throws a bomb at the nearest
/// hero. Taps make heroes throw back; the third hit drives him off for a while.
/// </summary>
public sealed class CacklorStationaryTarget : BusyActivity, IProjectileTarget, IMissionTriggerSource
{
    private const int HitsInSeries = 3;
    private const float SecondsBetweenAttacks = 8;
    private const float SecondsAway = 20;
    private const float BombSpread = 3;

    [Required] public SceneObject? touchComponentObject;

    /// <summary>Where projectiles fly to, in turn.</summary>
    [Required] public Transform[] targetPositions = [];
    [Required] public Transform? feetPosition;
    [Required] public MonoActor? targetActor;
    [Required] public MonoSnapPeg? snapPeg;

    /// <summary>Carries the <see cref="IActorFilter"/> that knows heroes.</summary>
    [Required] public SceneObject? heroActorFilter;
    public Trait? humanoidTrait = Traits.Humanoid;
    public BehaviourDescriptor turnToBehaviour = Can.TurnTo;
    public BehaviourDescriptor tauntBehaviour = Can.Taunt;
    public BehaviourDescriptor threatenBehaviour = Can.Threaten;
    public BehaviourDescriptor onHitBehaviour = Can.Hit;

    /// <summary>Throws a bomb at a place and emits when it bursts.</summary>
    public BehaviourDescriptor onFinalHitBehaviour = new();
    public BehaviourDescriptor freakoutBehaviour = Can.FreakOut;
    public SceneObject? hitModel;
    public SceneObject? hitModelDestructionEffect;
    public string bombThrowSoundGroup = "sfx_Zbv_pumpkin_bomb_throw_01";
    public string bombHitSoundGroup = "sfx_Zbv_pumpkin_bomb_hit_01";
    public string cacklorDisappearSoundGroup = "sfx_Zbv_cacklor_smoke_bomb";

    /// <summary>He moves away or comes back.</summary>
    public DesignerEvent teleport = new();
    [Required] public Transform? hiddenPosition;

    private readonly Subject<int> hits = new();
    private readonly Subject<Unit> restarts = new();
    private readonly Subject<Unit> frights = new();
    private readonly Subject<Unit> vanished = new();
    private readonly List<SceneObject> hitEffects = [];
    private List<IActor> heroes = [];
    /// <summary>
    /// Both the number of hits in the running series and the index of the place to aim at next, so
    /// targetPositions needs at least HitsInSeries entries. It goes 0, 1, 2 and back to 0.
    /// </summary>
    private int shotIndex;

    /// <summary>From the third hit until he comes back.</summary>
    private bool isBeaten;

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    [Inject]
    private readonly IProjectileController projectileController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    public Vector3 Position => targetPositions[shotIndex].Position;

    /// <summary>He has been driven off.</summary>
    public Observable<Unit> Triggered => vanished;

    public void FireAtTarget() => projectileController.FireAtTarget(this);

    public void CouldNotFireAt()
    {
    }

    /// <summary>Further hits would only keep him from leaving.</summary>
    public void Hit()
    {
        if (isBeaten)
        {
            return;
        }

        int hit = shotIndex;
        // Set before hits is raised, so that its subscribers already see him beaten. It becomes
        // true at index 2, the third hit.
        isBeaten = hit == HitsInSeries - 1;
        hits.OnNext(hit);
        if (hitModel != null)
        {
            hitEffects.Add(hitModel.Spawn(targetPositions[hit].Position, targetPositions[hit].Rotation, targetPositions[hit]));
        }

        shotIndex = (hit + 1) % HitsInSeries;
    }

    public bool TargetOnScreen(Vector3 position) => mainCamera.Sees(position);

    protected override void OnStart()
    {
        TakeIn(targetActor!);
        var heroFilter = heroActorFilter!.Get<IActorFilter>()!;
        // Taken once: actors registered later are not attacked, and those gone since are passed
        // over in Attacks.
        heroes = [.. CastingService.AllActors.Where(heroFilter.IsAllowed)];
        snapPeg!.PegActor(targetActor!, "base", true);

        touchComponentObject!.Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => FireAtTarget()).AddTo(this);
        heroes.WhenComesIntoView(() => TargetOnScreen(Transform.Position))
            .Where(_ => !isBeaten)
            .SelectMany(_ => tauntBehaviour.Play(targetActor!).Until(hits))
            .Subscribe()
            .AddTo(this);
        // SelectMany lets the reactions to quick hits overlap. Each raises restarts in the end,
        // and the Switch over restarts keeps only the loop begun last.
        hits.SelectMany(React).Subscribe(_ => restarts.OnNext(Unit.Default)).AddTo(this);
        vanished.Select(_ => After.Seconds(SecondsAway)).Switch().Subscribe(_ =>
        {
            isBeaten = false;
            teleport.Raise();
        }).AddTo(this);
        frights.Select(_ => Panic()).Switch().Subscribe().AddTo(this);
        // StartWith begins the first loop without a hit. A hit stops the loop even in the middle
        // of an attack, and the interval counts afresh after the reaction.
        restarts.StartWith(Unit.Default).Select(_ => Attacks().Until(hits)).Switch().Subscribe(_ => FinishAttack()).AddTo(this);
    }

    /// <summary>
    /// Switch abandons an attack that is still running when the next tick finds him on screen.
    /// Ticks while he is out of view are dropped before that and disturb nothing.
    /// </summary>
    private Observable<Unit> Attacks() => Every.Seconds(SecondsBetweenAttacks)
        .Where(_ => TargetOnScreen(Transform.Position))
        .Select(_ => heroes.Where(hero => hero.Exists()).Nearest(targetActor!.Place()) is { } victim ? Attack(victim) : Observable.Empty<Unit>())
        .Switch();

    /// <summary>
    /// Emits only after he has turned back to the camera, and that is what leads to FinishAttack.
    /// </summary>
    private Observable<Unit> Attack(IActor victim) => turnToBehaviour.Turn(targetActor!, victim.Place())
        .SelectMany(_ => threatenBehaviour.Play(targetActor!))
        .SelectMany(_ => ThrowNear(victim))
        .Do(_ =>
        {
            cameraShaker.ShakeCamera(0.5f, 0.25f, true, Ease.Linear);
            audioService.PlaySoundGroup(bombHitSoundGroup, feetPosition!.Position);
        })
        .SelectMany(_ => turnToBehaviour.Turn(targetActor!, mainCamera.Transform.Position));

    private Observable<Unit> ThrowNear(IActor victim)
    {
        Vector2 aside = Rng.InDisc() * BombSpread;
        Vector3 place = victim.Place() + new Vector3(aside, 0);
        audioService.PlaySoundGroup(bombThrowSoundGroup, place);
        return Throw(place);
    }

    /// <summary>
    /// Without such a behaviour it emits at once, so that attacks still finish and a beaten villain
    /// still vanishes.
    /// </summary>
    private Observable<Unit> Throw(Vector3 place) =>
        onFinalHitBehaviour.Run<IAimedBehaviour>(targetActor!).Behaviour?.Activate(place) ?? Observable.Return(Unit.Default);

    private void FinishAttack()
    {
        // Zero means that no hit counts in the running series: he bursts a bomb at his own feet
        // and raises teleport. After one or two hits he taunts instead. Neither isBeaten nor
        // vanished changes here, so this starts no countdown and triggers no mission.
        if (shotIndex == 0)
        {
            Throw(feetPosition!.Position).Subscribe(_ =>
            {
                audioService.PlaySoundGroup(cacklorDisappearSoundGroup, feetPosition!.Position);
                cameraShaker.ShakeCamera(0.5f, 0.5f, true, Ease.Linear);
                teleport.Raise();
            }).AddTo(this);
        }
        else
        {
            tauntBehaviour.Play(targetActor!).Subscribe().AddTo(this);
        }

        frights.OnNext(Unit.Default);
    }

    /// <summary>
    /// The list is complete before the first reaction is subscribed to, so a reaction that changes
    /// the cast cannot disturb the enumeration.
    /// </summary>
    private Observable<Unit> Panic() => Observable.Merge(CastingService.AllActors
        .Where(actor => actor.GetTrait(humanoidTrait!).Value && actor != (IActor)targetActor! && TargetOnScreen(actor.Place()))
        .Select(actor => freakoutBehaviour.Suggest(CastingService, actor))
        .ToList());

    private Observable<Unit> React(int hit) => onHitBehaviour.Play(targetActor!)
        .SelectMany(_ => threatenBehaviour.Play(targetActor!))
        .Do(_ =>
        {
            if (hit == HitsInSeries - 1)
            {
                // Subscribed apart from the reaction, so that restarts does not wait for the bomb
                // to burst.
                Throw(feetPosition!.Position).Subscribe(_ => Vanish()).AddTo(this);
            }
        });

    private void Vanish()
    {
        audioService.PlaySoundGroup(cacklorDisappearSoundGroup, feetPosition!.Position);
        foreach (SceneObject effect in hitEffects)
        {
            hitModelDestructionEffect?.Spawn(effect.Transform.Position, Quaternion.Identity);
            effect.Destroy();
        }

        hitEffects.Clear();
        // Moved before vanished is raised. Attacks and taunts check this position, so he keeps
        // quiet while it is out of view.
        Transform.Position = hiddenPosition!.Position;
        vanished.OnNext(Unit.Default);
    }
}
