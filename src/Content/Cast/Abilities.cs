/*
 * Builds the behaviours that characters can be asked for by tag and, in Author, appends them to a
 * scene's dashboard in groups, each keyed by one trait. Everyones is made once, when the type
 * initialises, and the same list object goes to both humanoids and animals, so a change to it
 * reaches both. Hold and Play are the factories for arm poses and for moves that run once; Tags
 * turns plain names into the tag objects on which they and other classes' groups rely. Author adds
 * without looking at what is there, so a second call on one dashboard would list all the groups
 * twice.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Modelling;
using Bravonauts.Older;

namespace Bravonauts.Content.Cast;

/// <summary>Who can do what. Characters get it by their traits as soon as the casting service knows them.</summary>
public static class Abilities
{
    /// <summary>The layer of what somebody runs over whom a finger drags. Everywhere else he is lifted.</summary>
    internal static readonly int GroundToRunOn = Layers.Named("GroundToRunOn");

    /// <summary>
    /// A mask, where GroundToRunOn is a layer's number: the shift sets the one bit that stands for
    /// the layer, so number 3 would become 8, binary 1000. The shift works on an int, so only
    /// numbers from 0 to 31 have a bit of their own; 32 would wrap round to bit 0. Several layers
    /// are joined with |, never by adding numbers before the shift. It has to stand above
    /// Everyones, because static fields are filled in the order of the text: further down, the
    /// "Bob" behaviour would be given 0, a mask without any layer.
    /// </summary>
    private static readonly int Ground = 1 << Layers.Default;

    /// <summary>Ouch, and then: that was fun!</summary>
    private static readonly FacialExpressionSequencePresetSo Relief = new()
    {
        Name = nameof(Relief),
        sequence = new()
        {
            expressions = [new() { expression = Expressions.Landing, duration = 0.35f },
            new() { expression = Expressions.Laughing, duration = 0.9f }]
        },
    };

    /// <summary>Everyone whom a finger can lift.</summary>
    private static readonly List<BehaviourAdder> Everyones =
    [
        new TargetedDragBehaviourSo { Tags = Tags("Drag", "Air"), groundLayers = 1 << GroundToRunOn },
        new EphemeralFallBehaviourSo
        {
            Tags = Tags("Fall", "Air"),
            landAnimation = Leaps.Land.Trigger,
            optionalFallSoundIds = [SoundIds.Falling],
            landFacialExpressionSequence = Relief,
            optionalParticleSystems = [Particles.DustPuff.Get<ParticleSystem>()!],
        },
        new SimpleFloatingFallBehaviourSo { Tags = Tags("SlowFall"), baseFallSpeed = 1.1f, traitsToAdd = [Traits.InAir] },
        new TargetedEphemeralFloatToBehaviourSo { Tags = Tags("FloatTo") },
        new SimpleBobbingFloatBehaviourSo { Tags = Tags("Bob"), maxBobbingDistance = 0.35f, minBobbingDuration = 1.1f, layerMask = Ground },
        new SimpleTraitBehaviourSo { Tags = Tags("Sit"), traits = [Traits.Sitting] },
        new SimpleTraitBehaviourSo { Tags = Tags("Recline"), traits = [Traits.Reclining] },
        new TargetedEphemeralTurnToBehaviourSo { Tags = Tags("TurnTo"), jumpAnimation = Leaps.JumpInstantly.Trigger, soundId = SoundIds.Turn },
        new SimpleRunInPlaceBehaviourSo { Tags = Tags("RunInPlace") },
        new TargetedPegBehaviourSo { Tags = Tags("Peg") },
        new LookAtBehaviourSo { Tags = Tags("LookAt") },
        new SimpleSleepBehaviourSo
        {
            Tags = Tags("Sleep"),
            sleepStateId = BaseCharacter.Sleeping,
            particleEmissionNormalizedTime = BaseCharacter.Puff,
            sleepParticlePrefab = Particles.SleepPuff.Get<ParticleSystem>(),
        },
        new ComposableBlendTreeAnimationBehaviourSo { Tags = Tags("KeepDancing"), blendTreeParameter = Dances.Choice, maxParameterValue = 2,
            traits = [Traits.DancingOn] },
        .. new[] { Dances.Bounce, Dances.Sway, Dances.Twist }
            .Select(dance => new SimpleDanceBehaviourSo { Tags = Tags("Dance", dance.Tag), animationTrigger = dance.Trigger }),
        new TargetedEphemeralEdibleBehaviourSo
        {
            Tags = Tags("Eat"),
            animTrigger = Actions.Eat.Trigger,
            normalizedTimes = [.. Actions.Eat.Clip.MarksNamed("bite")],
            eatParticle = Particles.Mouthful,
            anchor = "face",
            anchorOffset = new Vector3(0, -0.16f, 0),
            foodList = [new() { type = Traits.Cupcake, colors = [Bright.Rose] }, new() { type = Traits.Pizza, colors = [Bright.Sun] }],
        },
        new DrinkBehaviourSo
        {
            Tags = Tags("Drink"),
            animTrigger = Actions.Drink.Trigger,
            normalizedTimes = [.. Actions.Drink.Clip.MarksNamed("sip")],
        },
        Powers.MakeHighFlip(),
        Hold("HoldRight", Traits.RightHand, HoldPresetSo.Arms.Right),
        Hold("HoldLeft", Traits.LeftHand, HoldPresetSo.Arms.Left),
        Hold("PointRight", Traits.RightHand, HoldPresetSo.Arms.Right, vertical: 50, horizontal: 50),
        Hold("PointLeft", Traits.LeftHand, HoldPresetSo.Arms.Left, vertical: 50, horizontal: 50),
        .. BaseCharacter.Moves.Where(move => !move.Clip.Loops && move != Actions.Eat && move != Actions.Drink).Select(Play),
    ];

    /// <summary>Gives a scene's characters all that they can do.</summary>
    public static void Author(Dashboard dashboard) => dashboard.actorBehaviourGroups.AddRange(
    [
        new ActorTraitBehavioursGroupVo { actorTrait = Traits.Humanoid, behaviours = Everyones },
        new ActorTraitBehavioursGroupVo { actorTrait = Traits.Animal, behaviours = Everyones },
        new ActorTraitBehavioursGroupVo
        {
            actorTrait = Traits.Shield,
            behaviours =
            [
                new FlyingShieldBehaviourSo { Tags = Tags("FlyLoop") },
                new ShieldAppearBehaviourSo { Tags = Tags("Appear") },
                new ShieldHideBehaviourSo { Tags = Tags("Vanish") },
            ],
        },
        new ActorTraitBehavioursGroupVo
        {
            actorTrait = Traits.Hero,
            behaviours =
            [
                new ThrowShieldBehaviourSo { Tags = Tags("ThrowShield"), throwEffortVO = SoundIds.Effort },
                new CatchShieldBehaviourSo { Tags = Tags("CatchShield"), catchShieldYayVO = SoundIds.Yay },
            ],
        },
        new ActorTraitBehavioursGroupVo
        {
            actorTrait = Traits.Bird,
            behaviours =
            [
                Play(MusicMaking.SingNote, "Birdsong",
                    new ParticleAnchorMapping { particle = Particles.Note.Get<ParticleSystem>(), anchor = "drag" }),
            ],
        },
        new ActorTraitBehavioursGroupVo { actorTrait = Traits.Fish, behaviours = [new TargetedFollowTargetBehaviourSo { Tags = Tags("SwimAfter") }] },
        new ActorTraitBehavioursGroupVo { actorTrait = Traits.LineSlinger, behaviours = LineSlingers.Behaviours },
        .. HeroicFalls.Groups,
        .. HeroicLeaps.Groups,
        .. Flyers.Groups,
        .. Powers.Groups,
        .. Electricity.Groups,
    ]);

    /// <param name="vertical">How the arm stands, as in <see cref="Holding"/>, from 0 to 100. Usually out to the side, so that nothing is
    /// before the body.</param>
    private static TargetedHoldBehaviourSo Hold(string tag, Trait hand, HoldPresetSo.Arms arm, int vertical = 38, int horizontal = 72) => new()
    {
        Tags = Tags(tag, "Hold"),
        pegToHoldMapping = new PegToHoldMapping
        {
            holdId = hand,
            holdAnimPreset = new HoldPresetSo
            {
                Name = tag,
                whichArms = arm,
                rightArmVerticalPercent = vertical,
                leftArmVerticalPercent = vertical,
                rightArmHorizontalPercent = horizontal,
                leftArmHorizontalPercent = horizontal,
                rightArmVerticalParam = "rightArmVertical",
                rightArmHorizontalParam = "rightArmHorizontal",
                leftArmVerticalParam = "leftArmVertical",
                leftArmHorizontalParam = "leftArmHorizontal",
            },
        },
    };

    /// <summary>Plays a move to its end in the character's own voice, and tells the moments that its clip marks.</summary>
    private static EphemeralAnimationDrivenBehaviourSo Play(Move move) => Play(move, move.Tag);

    /// <summary>
    /// Lists what happens in each phase of the animation. The start carries the sound, if the move
    /// has one, and the effects; then comes one entry for each mark in the clip that bears the name
    /// of a moment, and last the three ways to end, which carry nothing but their phase. A clip
    /// with two such marks gives 1 + 2 + 3 = 6 entries. Marks of any other name are passed over
    /// silently. Entries follow the order of Moments.All, so their times needn't rise. The tag is
    /// separate from the move's own so that birds can sing SingNote as "Birdsong".
    /// </summary>
    private static EphemeralAnimationDrivenBehaviourSo Play(Move move, string tag, params List<ParticleAnchorMapping> effects) => new()
    {
        Name = tag,
        Tags = Tags(tag),
        animationTrigger = move.Trigger,
        behaviourEmissionMappings =
        [
            new AnimationToBehaviourEmissionMapping { animationPhase = AnimationPhase.Started,
                playSounds = move.Sound is { } sound ? [sound] : [], spawnParticles = effects },
            .. Moments.All.SelectMany(moment => move.Clip.MarksNamed(moment.Name).Select(time => new AnimationToBehaviourEmissionMapping
            {
                animationPhase = AnimationPhase.Update,
                emitNormalizedTime = true,
                normalizedTime = time,
                emitEvent = moment,
            })),
            new AnimationToBehaviourEmissionMapping { animationPhase = AnimationPhase.EndedNaturally },
            new AnimationToBehaviourEmissionMapping { animationPhase = AnimationPhase.EndedEarly },
            new AnimationToBehaviourEmissionMapping { animationPhase = AnimationPhase.CouldNotActivate },
        ],
    };

    /// <summary>
    /// Makes one new tag for each name, in the given order: Tags("Fall", "Air") gives two, and no
    /// names give an empty list. Nothing is looked up or shared between calls, so the "Air" of the
    /// drag and the "Air" of the fall are two objects that have only their name in common. Repeated
    /// names are kept. Names are plain strings, so a slip in one still compiles and simply makes a
    /// tag with another name; change a name here only together with whoever asks for it. It is
    /// public because other groups, such as those in Flyers, build their tags with it.
    /// </summary>
    public static List<ScriptableBehaviourTag> Tags(params string[] names) => [.. names.Select(name => new ScriptableBehaviourTag { Name = name })];
}
