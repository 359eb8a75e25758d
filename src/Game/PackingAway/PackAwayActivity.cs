using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.PackingAway;

/// <summary>
/// Toys lie about before an open box. Tapped, one is pulled in by the nearest hero; the child can also put it in by hand.
/// When all are away the box shuts, and everybody cheers.
/// </summary>
public sealed class PackAwayActivity : BusyActivity
{
    private const float SecondsBetweenPrompts = 8;
    private const float SecondsOfPull = 0.5f;
    private const float SecondsOfDrop = 0.4f;

    /// <summary>From there toys fall, so far to either side at most, and no farther behind the stage's middle line than this.</summary>
    private const float Height = 2;
    private const float Aside = 4;
    private const float Depth = 3;

    public Trait? heroTrait = Traits.Hero;

    /// <summary>They fall down to its left and right.</summary>
    [Required] public Transform? spawnPointTransform;
    [Required] public SceneObject? junkDestroyParticles;

    /// <summary>Carries the <see cref="IActorSource"/> of what can be tapped.</summary>
    [Required] public SceneObject? junkActorSource;

    /// <summary>Carries the <see cref="IActorSource"/> of what a finger holds over the box.</summary>
    [Required] public SceneObject? draggedActorAreaSource;

    /// <summary>Templates. There will be one of each.</summary>
    [Required] public List<MonoActor> junkItems = [];

    /// <summary>Whatever else has it is a toy, too, and may be put into the box as long as that is open.</summary>
    public Trait? toyTrait = Traits.Bouncy;

    /// <summary>In the box.</summary>
    [Required] public Transform? packPoint;
    public BehaviourDescriptor turnToBehaviour = Can.TurnTo;
    public BehaviourDescriptor webGrabBehaviour = Can.Do("WebGrab");
    public BehaviourDescriptor celebrateBehaviour = Can.Cheer;

    /// <summary>Carries the <see cref="IActorFilter"/> of those who cheer along, if their owners let them.</summary>
    [Required] public SceneObject? celebrationActorFilter;

    /// <summary>What a line leaves on the toy that it caught.</summary>
    [Required] public SceneObject? webAttachModel;

    /// <summary>Open as it stands in the scene, and shut without any turn.</summary>
    [Required] public SceneObject? toyboxLid;

    private readonly List<Junk> currentJunk = [];
    private readonly Subject<Unit> onJunkRemoved = new();
    private readonly SerialDisposable timeout = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IActorFilter heroFilter = null!;
    private IActorFilter celebrationFilter = null!;

    /// <summary>What still lies about.</summary>
    public IReadOnlyList<Junk> CurrentJunk => currentJunk;

    protected override PersistentBehavioursHelper? Keeps => null;

    protected override void OnWake()
    {
        heroFilter = Get<IActorFilter>()!;
        celebrationFilter = celebrationActorFilter!.Get<IActorFilter>()!;
    }

    protected override void OnStart()
    {
        timeout.AddTo(this);
        ScatterJunk();
        junkActorSource!.Get<IActorSource>()!.WhileGiven(this, item => item.Clicks().Where(_ => IsJunk(item)).Subscribe(_ => Fetch(item)));
        draggedActorAreaSource!.Get<IActorSource>()!.Actors.Where(MayBePutIn).Subscribe(DropIn).AddTo(this);
        onJunkRemoved.Subscribe(_ => Timeout()).AddTo(this);
        onJunkRemoved.Where(_ => currentJunk.Count == 0).Subscribe(_ => Finish()).AddTo(this);
        Timeout();
    }

    private static void Wiggle(Transform junk) => junk.ShakeRotation(new Vector3(15), 0.2f, vibrato: 20);

    private bool IsJunk(IActor actor) => currentJunk.Exists(junk => junk.Actor == actor);

    private bool MayBePutIn(IActor actor) => IsJunk(actor) || (currentJunk.Count > 0 && actor.Has(toyTrait));

    private void ScatterJunk()
    {
        foreach (MonoActor template in junkItems)
        {
            Vector3 place = new(spawnPointTransform!.Position.X + Rng.Range(-Aside, Aside), Height, Rng.Range(0, Depth));
            MonoActor actor = template.Spawn(place, Quaternion.Identity);
            currentJunk.Add(new Junk(actor, actor.Transform));
            CastingService.RegisterActor(actor);
        }
    }

    private void Fetch(IActor item)
    {
        if (Borrow(item) is not { } junk)
        {
            return;
        }

        if (GetNearbyHero(item.Place(AnchoringComponent.OwnAnchor)) is not { } hero)
        {
            Wiggle(currentJunk.Find(it => it.Actor == item)!.JunkTransform);
            junk.Free();
            return;
        }

        junk.Undo(() => Dismiss(hero));
        hero.Undo(junk.Free);
        Transform.PlaySound("sfx_Zbv_brick_click_01");
        Cold.Attempt(() => turnToBehaviour.Turn(hero.Actor, item.Place(AnchoringComponent.OwnAnchor))
            .SelectMany(_ => WebGrab(hero.Actor, item)), this)
            .WhenEnded()
            .Subscribe(_ => Pack(item))
            .AddTo(junk);
    }

    private Stay? GetNearbyHero(Vector3 place) => BorrowFirst(CastingService.AllActors
        .Where(heroFilter.IsAllowed)
        .OrderBy(actor => Vector3.DistanceSquared(actor.Place(AnchoringComponent.OwnAnchor), place)));

    private Observable<Unit> WebGrab(IActor hero, IActor item)
    {
        IAnchoringComponent anchoring = item.GetActorComponent<IAnchoringComponent>()!;
        Vector3 place = item.Place(AnchoringComponent.OwnAnchor);
        anchoring.SetChild(webAttachModel!.Spawn(place, Quaternion.Identity).Transform, "hold");
        Transform.PlaySound("sfx_Zbv_webShootStickMix");
        Observable<Unit> jump = PackAwayJunkItem(item, SecondsOfPull);
        Observable<Unit> grab = webGrabBehaviour.Run<ILineGrabBehaviour>(hero).Behaviour?.Activate((place,
            anchoring.GetPostionStream(AnchoringComponent.OwnAnchor), jump)) ?? jump;
        return Join.AllEnded([grab, turnToBehaviour.Turn(hero, packPoint!.Position)]);
    }

    private Observable<Unit> PackAwayJunkItem(IActor item, float seconds) => Cold.Defer(() =>
        item.GetActorComponent<IAnchoringComponent>()!.JumpToTarget(packPoint!.Position, 1, seconds, Ease.InOutCubic));

    private void DropIn(IActor item)
    {
        if (Borrow(item) is { } junk)
        {
            PackAwayJunkItem(item, SecondsOfDrop).WhenEnded().Subscribe(_ => Pack(item)).AddTo(junk);
        }
    }

    private void Pack(IActor item)
    {
        junkDestroyParticles!.Spawn(item.Place(AnchoringComponent.OwnAnchor), Quaternion.Identity).Get<ParticleSystem>()!.Play();
        Transform.PlaySound("sfx_Zbv_bricks_drop_container");
        if (currentJunk.RemoveAll(junk => junk.Actor == item) > 0)
        {
            onJunkRemoved.OnNext(Unit.Default);
        }

        item.DestroyIt();
    }

    /// <summary>Who has packed the last one cheers before it goes.</summary>
    private void Dismiss(Stay hero)
    {
        if (currentJunk.Count == 0 && hero.Actor.Has(heroTrait))
        {
            hero.FreeAfter(celebrateBehaviour.Play(hero.Actor));
        }
        else
        {
            hero.Free();
        }
    }

    private void Finish()
    {
        Transform.PlaySound("sfx_Zbv_toybox_close");
        toyboxLid!.Transform.RotateLocalTo(Vector3.Zero, 1).Ease(Ease.OutBounce);
        audioService.PlaySoundGroup("sfx_Zbv_crowd_wild_cheers", Transform.Position);
        foreach (IActor guest in CastingService.AllActors.Where(actor => !Has(actor) && celebrationFilter.IsAllowed(actor)).ToList())
        {
            celebrateBehaviour.Suggest(CastingService, guest).Subscribe().AddTo(this);
        }
    }

    /// <summary>Shows what is left to do. Where the child sees nothing of it, the next toy has to be put away first.</summary>
    private void Timeout() => timeout.Disposable = After.Seconds(SecondsBetweenPrompts).Subscribe(_ =>
    {
        if (currentJunk.Exists(junk => mainCamera.Sees(junk.JunkTransform.Position)))
        {
            Transform junk = Rng.Pick(currentJunk).JunkTransform;
            audioService.PlayPrompt(junk);
            Wiggle(junk);
            Timeout();
        }
    });

    public sealed record Junk(IActor Actor, Transform JunkTransform);
}
