/*
 * Builds the upper end of the sea and lets the hero jump through it. AddTo puts up sky, clouds,
 * waves and a duck. The one ProceduralWater is shared by FloatsOnWaves, LiesOnWaves and
 * BreaksSurface, so it has to be made before them. BreaksSurface watches the hero: it splashes at
 * each crossing, and when he is left in the air it lets him fall and then offers him to the
 * SplashDownActivity. That one has LiesOnWaves as the next to offer him to, which keeps him at the
 * height of the waves.
 */
using Bravonauts.Behaviours;
using Bravonauts.Steps;
using Bravonauts.Weather;
using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>Where the sea ends and the sky begins: waves, clouds, a duck, and water to jump into.</summary>
internal static class SeaSurface
{
    /// <summary>
    /// Other classes count from this: the highest eye of the camera, the tops of the giant weeds,
    /// the highest jellyfish and the limit of the shoal's leader. The maxY of 52 in Shoal is a
    /// number of its own and has to be changed along with it.
    /// </summary>
    public const float Height = 53;

    /// <summary>Behind all who swim.</summary>
    private const float Depth = 3.9f;
    private const float Width = 120;

    private static readonly Color Foam = Color.FromHex("E8FFFB");

    private static readonly Model Sky = new("Sky over the sea", make =>
    {
        (make.Finish, make.IsOffGround, make.CastsShadow) = (Finish.Heavenly, true, false);
        // The sheet's X is shifted by half, so that it reaches from -60 to 60. Y goes from the
        // surface to 9 above it.
        make.Sheet(static at => new Vector3((at.X - 0.5f) * Width, at.Y * 9, 0), 1, 8, Color.FromHex("5FBDF5"), low: Color.FromHex("EFFBF0"));
    });

    private static readonly Model Cloud = new("Cloud over the sea", make =>
    {
        (make.Finish, make.IsOffGround, make.CastsShadow) = (Finish.Heavenly, true, false);
        Color shade = Color.FromHex("CFE9F8");
        make.Ball(new Vector3(1.5f, 0.34f, 0.2f), default, Color.White, low: shade);
        make.Ball(new Vector3(0.72f, 0.6f, 0.2f), new Vector3(-0.35f, 0.28f, 0.05f), Color.White, low: shade);
        make.Ball(new Vector3(0.55f, 0.44f, 0.2f), new Vector3(0.5f, 0.22f, 0.1f), Color.White, low: shade);
    });

    private static readonly Model Duck = new("Duck", make =>
    {
        (make.IsOffGround, make.Finish, make.CastsShadow) = (true, Finish.Glowing, false);
        make.Ball(new Vector3(0.95f, 0.6f, 0.65f), new Vector3(0, 0.4f, 0), Bright.Sun);
        make.Ball(new Vector3(0.34f, 0.3f, 0.3f), new Vector3(0.95f, 0.75f, 0), Bright.Sun);
        make.Ball(0.46f, new Vector3(-0.6f, 1.15f, 0), Bright.Sun);
        make.Ball(new Vector3(0.26f, 0.09f, 0.2f), new Vector3(-1.08f, 1.1f, 0), Bright.Tangerine);
        make.Ball(new Vector3(0.09f, 0.11f, 0.06f), new Vector3(-0.78f, 1.26f, -0.44f), Bright.Ink);
        make.Ball(new Vector3(0.4f, 0.26f, 0.12f), new Vector3(0.15f, 0.5f, -0.58f), Bright.Honey);
    });

    public static void AddTo(Scene scene, MonoActor hero)
    {
        Sky.AddTo(scene, new Vector3(0, Height, Depth));
        AddClouds(scene);
        ProceduralWater waves = AddWaves(scene);
        SceneObject duck = Duck.AddTo(scene, new Vector3(-5.5f, Height, Depth - 0.9f));
        duck.AnswerTouch("sfx_quack", Particles.Splash, new Vector3(0, 0.2f, -0.7f), swing: 14);
        duck.Add<FloatsOnWaves>(it => it.waves = waves);
        AddDiving(scene, hero, waves);
    }

    private static void AddClouds(Scene scene)
    {
        var dice = new RandomSource(6);
        for (int i = 0; i < 9; i++)
        {
            // Nine clouds stand 9 apart from -36 to 36, each moved by up to 2. They are 0.4 nearer
            // than the sky, which would cover them otherwise.
            SceneObject cloud = Cloud.AddTo(scene,
                new Vector3(-36 + (i * 9) + dice.Range(-2f, 2f), Height + dice.Range(2.4f, 3.8f), Depth - 0.4f), 0, dice.Range(0.7f, 1.1f));
            cloud.AddTouchBox(new Vector3(0, 0.2f, 0), new Vector3(3, 1.2f, 0.4f));
            cloud.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_balloon_rub", new Vector3(0.16f, -0.24f, 0.1f)));
        }
    }

    private static ProceduralWater AddWaves(Scene scene)
    {
        // Stands 0.1 in front of the sky, and the duck is another 0.8 nearer, so neither is hidden
        // by what is behind it.
        SceneObject front = scene.Create("Waves", new Vector3(0, Height + 0.15f, Depth - 0.1f));
        front.Add<MeshRenderer>(it => it.castsShadow = false);
        return front.Add<ProceduralWater>(it =>
        {
            it.waterSize = new Vector2(90, 0.5f);
            it.extraEdge = 20;
            it.widthSegSpacing = 0.3f;
            it.waterEdgeHeight = 0.16f;
            (it.idleWaveHeight, it.idleWaveLength, it.waveSpeed) = (0.3f, 2.4f, 1);
            it.waterStiffness = 0.5f;
            it.damping = 0.05f;
            it.spread = 0.14f;
            it.splashMultiplier = 0.4f;
            it.waterEdgeMaterial = new Material("Waves", Shaders.UnlitTransparent) { Color = Foam.WithAlpha(0.85f) };
        });
    }

    private static void AddDiving(Scene scene, MonoActor hero, ProceduralWater waves)
    {
        SceneObject diving = scene.Create("Diving");
        // Made before the splash-down, which takes its SceneObject as the next one to offer the
        // hero to.
        LiesOnWaves lying = scene.Create("Lying on the waves").Add<LiesOnWaves>(it => it.waves = waves);
        SplashDownActivity splashes = diving.Add<SplashDownActivity>(it =>
        {
            it.resurfaceAction = diving.Add<ResurfaceActorAction>(static dive =>
            {
                dive.submergeDepth = 2.6f;
                dive.submergeSpeed = 6;
                // The same 0.85 as Draught in LiesOnWaves. Change both together, or his height may
                // jump when he is handed on.
                dive.surfaceOffset = -0.85f;
                dive.resurfaceSpeed = 2;
                (dive.submergeVfx, dive.submergeSoundGroups) = ([Particles.Splash], ["sfx_splash_big"]);
            });
            it.optionalNextOfferableActivityObject = lying.SceneObject;
        });
        diving.Add<BreaksSurface>(it => (it.hero, it.waves, it.splashes) = (hero, waves, splashes));
    }
}

/// <summary>Up and down with the waves under it.</summary>
internal sealed class FloatsOnWaves : Component
{
    [Required] public ProceduralWater? waves;

    protected override void OnUpdate()
    {
        // While the waves are out of sight the duck keeps its last height. It catches up in the
        // first frame in which they are visible again.
        if (waves!.isVisible)
        {
            Transform.Position = Transform.Position with { Y = waves.HeightAt(Transform.Position.X) - 0.25f };
        }
    }
}

/// <summary>Whoever comes up lies there until somebody wants him.</summary>
internal sealed class LiesOnWaves : Activity, IOfferableActivity
{
    private const float Draught = 0.85f;

    [Required] public ProceduralWater? waves;

    public bool Offer(IActor actor)
    {
        // Null means that he can't be had now. The caller learns it from the false, and he is
        // neither laid down nor moved.
        if (Borrow(actor) is not { } stay)
        {
            return false;
        }

        stay.Activate(Can.Recline);
        IAnchoringComponent body = actor.GetActorComponent<IAnchoringComponent>()!;
        // Bound to the stay, so it ends when he is taken away. X is read anew in each frame, so he
        // gets the height of the wave under him even if he drifts. On a wave at 53.1 his base is
        // at 52.25.
        Every.Frame.Subscribe(_ => body.SetPosition(actor.Place() with { Y = waves!.HeightAt(actor.Place().X) - Draught }, "base")).AddTo(stay);
        return true;
    }

    protected override bool MaySuggest(IActor actor, IActorBehaviour behaviour) => true;
}

/// <summary>
/// The hero leaps out of the water with a splash. Whoever lets go of him up there sees him fall back in, and lie on the waves at his ease.
/// </summary>
internal sealed class BreaksSurface : Activity
{
    private const float Push = 9;

    /// <summary>So high he is in the air.</summary>
    private const float InAir = -0.2f;
    private const float FallingSpeed = 5;
    private const float SecondsBetweenLooks = 0.3f;

    [Required] public MonoActor? hero;
    [Required] public ProceduralWater? waves;
    [Required] public SplashDownActivity? splashes;

    /// <summary>
    /// On which side of the surface he was in the last frame. False, which is under water, fits the
    /// place where the scene puts him at first.
    /// </summary>
    private bool wasAbove;

    private MonoActor Hero => hero!;

    /// <summary>
    /// He falls if this activity doesn't hold him yet, no finger is down, he isn't reclining, he is
    /// above 52.8, and he either idles or is flying to somewhere above 53. On his way from 55 to 40
    /// he is left alone. Looking at intervals means that a fall may begin up to 0.3 seconds late.
    /// </summary>
    protected override void OnStart() => Every.Seconds(SecondsBetweenLooks).Where(_ => IsLeftInAir()).Subscribe(_ => Drop()).AddTo(this);

    protected override void OnUpdate()
    {
        bool isAbove = Hero.Place().Y > SeaSurface.Height;
        // One splash for each crossing, not one for each frame in the air. The push is upward on
        // his way out and downward on his way in, and it is put at the surface even if he is
        // already well past it.
        if (isAbove != wasAbove)
        {
            wasAbove = isAbove;
            Vector3 place = Hero.Place() with { Y = SeaSurface.Height };
            waves!.Splash(place, new Vector2(0, isAbove ? Push : -Push));
            Particles.Splash.Spawn(place, Quaternion.Identity);
            Hero.Transform.PlaySound("sfx_Zbv_splash");
        }
    }

    /// <summary>Whoever is on his way down needs no fall.</summary>
    private bool IsLeftInAir() =>
        !Has(Hero) && !Stage.Get<Pointers>().IsAnyHeld && !Hero.Has(Traits.Reclining) && Hero.Place().Y > SeaSurface.Height + InAir
        && (Hero.Has(Traits.Idle) || Hero.Get<FlyComponent>()!.Destination.Y > SeaSurface.Height);

    private void Drop()
    {
        if (Borrow(Hero) is not { } stay)
        {
            return;
        }

        stay.Mark(Traits.Falling);
        // Straight down: his own anchor keeps its X and depth, and just the height becomes that of
        // the surface.
        Vector3 water = Hero.Place(AnchoringComponent.OwnAnchor) with { Y = SeaSurface.Height };
        IAnchoringComponent body = Hero.GetActorComponent<IAnchoringComponent>()!;

        // So that one sees all of him when he lies there.
        body.RotateToTarget(Rotations.Look(new Vector3(1, 0, -0.3f)), 0.4f, Ease.InOutSine).Subscribe().AddTo(stay);
        // As it is speedBased, the 5 counts units per second, so a fall from 55.5 takes about half
        // a second. The offer to the splash-down waits for its end. The chain hangs on the stay:
        // if he is taken away in the air, this fall stops and no splash-down follows from it.
        body.MoveAnchorTo(water, FallingSpeed, Ease.InQuad, speedBased: true, AnchoringComponent.OwnAnchor, PathType.Linear, lookAhead: false)
            .Take(1).WhenEnded().Subscribe(_ => splashes!.Offer(Hero)).AddTo(stay);
    }
}
