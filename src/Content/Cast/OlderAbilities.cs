/*
 * Keeps a table of behaviours that older activities ask for and adds it to the Dashboard of a
 * scene. AddTo appends Groups and may be called repeatedly; GiveManners calls it, then puts
 * Manners in front and extends the idle activity. Both tables are static, so different scenes get
 * the very same behaviour objects. Groups are tied to traits, and one character can match several:
 * Kippo, with Hero, Humanoid and LineSlinger, matches three of them.
 */
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Props;
using Bravonauts.Older;
using Bravonauts.Sounds;

namespace Bravonauts.Content.Cast;

/// <summary>
/// What older activities ask characters for, on top of what everybody can do. A place that has such activities adds it to its services.
/// </summary>
public static class OlderAbilities
{
    /// <summary>Fast enough to hit what they aim at.</summary>
    private const float SpeedOfLines = 24;

    /// <summary>Nobody gobbles: then it is gone.</summary>
    private const float SecondsOfMeal = 2.4f;

    /// <summary>
    /// Has to stand above Groups, which hands it to Twirlo's TransparencyAdder while the static
    /// fields are being filled.
    /// </summary>
    private static readonly Material Fading = MakeFading();

    /// <summary>
    /// AddTo recognizes the whole table by its first group, so that one must not be put on a
    /// dashboard by itself. EatBehaviourSo and the staged Eat share a tag, and EatBehaviourSo comes
    /// first. Its tempo stretches or squeezes the clip to SecondsOfMeal: a clip of 1.2 seconds
    /// gives 1.2 / 2.4 = 0.5, which is half speed. Thudd's two falls are separate objects from
    /// Smash that differ only in their dust.
    /// </summary>
    private static readonly IReadOnlyList<ActorTraitBehavioursGroupVo> Groups =
    [
        For(
            Traits.Humanoid,
            new SimpleFallBehaviourSo { Tags = Abilities.Tags("Fall", "Air"), landAnimation = Leaps.Land.Trigger },
            new EatBehaviourSo
            {
                Tags = Abilities.Tags("Eat"),
                tempo = Actions.Eat.Clip.Length / SecondsOfMeal,
                eatingTrait = Traits.Eating,
            },
            Staged("Eat", Actions.Eat, "bite", Traits.Eating, SoundIds.Yum),
            Staged("Drink", Actions.Drink, "sip", Traits.Drinking, SoundIds.Yum),
            Staged("ThrowProp", Actions.Throw, "release", Traits.Throwing, isGesture: true),
            Staged("Lift", Actions.Lift, "lifted", Traits.Lifting),
            Staged("MaterializeProp", Actions.Conjure, "shown", Traits.Conjuring),
            new SmashGroundBehaviourSo
            {
                Tags = Abilities.Tags("Smash"),
                animTrigger = Actions.Smash.Trigger,
                normalizedTimes = [Actions.Smash.When("impact")],
                smashParticle = Particles.Impact.Get<ParticleSystem>(),
                smashingTrait = Traits.Smashing,
            },
            new ThrowAwayBehaviourSo { Tags = Abilities.Tags("ThrowAway"), gesture = Leaps.Jump.Trigger },
            new DragSpinBehaviourSo { Tags = Abilities.Tags("Spin", "Drag", "Air"), spinningTrait = Traits.Windblown },
            new PunchRotationBehaviourSo { Tags = Abilities.Tags("PunchRotation") },
            new ServePropBehaviourSo { Tags = Abilities.Tags("ServeProp") },
            new PegBehaviourSo { Tags = Abilities.Tags("Peg") },
            new SuggestUnpeggingBehaviourSo { Tags = Abilities.Tags("Unpeg") },
            new InventoryView()),

        // To keep an eye on a villain while they run.
        For(
            Traits.Hero,
            new TargetedFaceTargetBehaviourSo { Tags = Abilities.Tags("FaceTarget") },
            new SimpleWalkWithoutFacingBehaviourSo { Tags = Abilities.Tags("WalkWithoutFacing"), walkSpeedParam = "walkSpeed" }),
        For(
            Traits.LineSlinger,
            new WebShootingBehaviourSo
            {
                Tags = Abilities.Tags("ShotAt"),
                shootRight = LineTricks.ShootRight.Trigger,
                shootLeft = LineTricks.ShootLeft.Trigger,
                shootingVelocity = SpeedOfLines,
            },
            new HoldCacklorWithWebBehaviourSo { Tags = Abilities.Tags("HoldWithWeb") }),
        For(Traits.Driftwing, new SimpleGlideFallBehaviourSo { Tags = Abilities.Tags("Fall", "Air", "Glide"), jumpAnimTrigger = Leaps.Land.Trigger }),
        For(Traits.Thudd, new SuperJumpBehaviourSo
        {
            Tags = Abilities.Tags("SuperJump"),
            takeOffAnim = Smashing.TakeOff.Until("take-off"),
            explosionEffect = Particles.DustPuff.Get<ParticleSystem>(),
            fall = HeroicFalls.Smash(),
            lightFall = HeroicFalls.Smash(Particles.DustPuff),
        }),
        For(Traits.Twirlo, new TransparencyAdder { material = Fading }),
        For(Traits.Balloon, new FloatAwayBehaviourSo { Tags = Abilities.Tags("FloatAway") }),
        For(Traits.Cacklor, new ThrowSmokeBombBehaviourSo
        {
            Tags = Abilities.Tags("ThrowBomb"),
            smokeBombPrefab = Toys.PumpkinBomb.Make(),
            smokeCoverExplosion = Particles.Smoke,
        }),
    ];

    /// <summary>
    /// Kept apart from Groups because it goes in front of what a dashboard already has, while
    /// Groups goes behind.
    /// </summary>
    private static readonly ActorTraitBehavioursGroupVo Manners = For(
        Traits.Humanoid,
        new TurnBodyToBehaviourSo { Tags = Abilities.Tags("TurnTo") },
        new LookAliveSo { Tags = Abilities.Tags("Idle") },
        new BlinksUnevenly());

    /// <summary>Several toys of a place may ask for it.</summary>
    public static void AddTo(Scene scene)
    {
        // Dashboards that are switched off count too, and Single throws unless there is exactly
        // one.
        Dashboard dashboard = scene.FindAll<Dashboard>(includeInactive: true).Single();
        // The first group is the same object at each call, so a second toy that asks finds it here
        // and adds nothing.
        if (!dashboard.actorBehaviourGroups.Contains(Groups[0]))
        {
            // They go to the end, so by the rule noted in GiveManners whatever was there before
            // them comes first.
            dashboard.actorBehaviourGroups.AddRange(Groups);
        }
    }

    /// <summary>For places where all is done in the older way: people turn with small steps, their heads wander, and they blink unevenly.</summary>
    /// <param name="services">The object of <see cref="Kits.PlaySetServices"/>.</param>
    public static void GiveManners(SceneObject services)
    {
        // The services must be in a scene by now, and must themselves carry the Dashboard and the
        // IdleActivity that are read from them below. Call this once for a scene: only AddTo looks
        // for an earlier call, while Manners and the idle entry are added each time.
        AddTo(services.Scene!);

        // First: of two ways to turn the first one is taken.
        services.Get<Dashboard>()!.actorBehaviourGroups.Insert(0, Manners);
        // This is the tag that LookAliveSo carries in Manners, so the two words must be changed
        // together.
        services.Get<IdleActivity>()!.simpleBehaviours.simpleBehaviourDescirptiors.Add(Can.Do("Idle"));
    }

    private static ActorTraitBehavioursGroupVo For(Trait who, params List<BehaviourAdder> behaviours) =>
        new() { actorTrait = who, behaviours = behaviours };

    /// <summary>The whole of a figure, and not only what a dissolve leaves of it.</summary>
    private static Material MakeFading()
    {
        var fading = new Material("Fading", Shaders.Dissolve);
        fading.Values.SetFloat(new ShaderProperty("_NoiseCutoff"), -9);
        return fading;
    }

    /// <summary>
    /// The tag serves as name and as tag. Every mark of the given name becomes a time, so a clip
    /// with three bites yields three times; SmashGroundBehaviourSo above takes just one. The mark
    /// must be spelled as in the clip. Without a reaction the sound stays null, as for Lift.
    /// </summary>
    private static StagedMoveSo Staged(string tag, Move move, string mark, Trait trait, SoundId? reaction = null, bool isGesture = false) => new()
    {
        Name = tag,
        Tags = Abilities.Tags(tag),
        animTrigger = move.Trigger,
        normalizedTimes = [.. move.Clip.MarksNamed(mark)],
        trait = trait,
        reactionSoundId = reaction,
        isGesture = isGesture,
    };
}
